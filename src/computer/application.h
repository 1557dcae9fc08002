// The programs of the in-game computer. Each draws what its window holds, and reads the pointer while it draws:
//
//     struct greeting : application {
//         void draw() override {
//             if (button({20, 40, 120, 80}, "HELLO")) play_audio("snd_computer_confirm");
//         }
//     };
//     const application_kind<greeting> kind{app::trash};  // that is all it takes to be opened by its icon
#pragma once
#include <functional>
#include <memory>

#include "engine/draw.h"
#include "frame/text8.h"

namespace tavrelo {

struct pc_window;

enum class app {  // also the frames of spr_computer_icons
    classifieds,
    parts_store,
    console,
    library,
    dashboard,
    trash,
    championships,
    engine_shop,
    web_mail,
};

struct app_facts {
    text8 label;             // of the icon
    text8 caption;           // of the window
    bool site = false;       // its window always fills the screen
    bool needs_car = false;  // the player must own one
    color page = white;      // what the program is drawn on
};
const app_facts& facts_of(app which);

struct application {
    pc_window* window = nullptr;

    virtual ~application() = default;
    virtual void shown() {}  // its window has opened or come back
    virtual void hidden() {}
    virtual void step() {}
    virtual bool go_back() { return false; }  // false: Escape is left to the start menu
    virtual void draw() = 0;  // coordinates begin at the window's upper left corner; the title bar lies over the page

  protected:
    // Only where the page can be seen.
    bool hovers(const box& area) const;
    bool clicked(const box& area) const;
    // Of a page that is laid out for 1280 x 720.
    double scale() const;
};

void register_application(app which, std::function<std::unique_ptr<application>()> make);
std::unique_ptr<application> make_application(app which);  // nullptr: there is no such program yet

template <class Application>
struct application_kind {
    explicit application_kind(app which) {
        register_application(which, [] { return std::make_unique<Application>(); });
    }
};

}  // namespace tavrelo
