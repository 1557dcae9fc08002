// What the places that the player drives out to have in common.
#pragma once
#include "frame/hotspot.h"
#include "frame/text8.h"

namespace tavrelo {

// A painted scene: by day or by night, as it was when the player came.
struct backdrop : object {
    void created() override;
};

inline constexpr text8 city_label{"Cidade", "City", "Ciudad", "Città", "Ville", "城市", "Город", "都市"};
void drive_to_city();  // behind the curtain, with the sound of the starter

// A hotspot that is painted into the scene and lit by its picture. Those of a room share one selection.
struct painted_stop : hotspot {
    static bool listening();  // no screen covers the room, and the curtain is not closing

    void pointer_entered() override;

  protected:
    explicit painted_stop(int& selection) : _selection{selection} {}

    bool selected() const { return _selection == _type; }
    // The player has confirmed it, or pressed on it, while it is selected. A tap selects and presses at once.
    bool chosen();
    void draw_label(double xoffset, const text8& name) const;  // of the selected one, or of all when help is asked for

  private:
    int& _selection;
};

void select_stop(int& selection, int which);  // with a tick when that is another one

// A cross and CLOSE on a dark plate. True when it was clicked.
bool close_button(const box& area);

}  // namespace tavrelo
