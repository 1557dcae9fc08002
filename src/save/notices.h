// What the player sees of saving: words that drift down from the top edge, and the icon in the corner.
#pragma once
#include <string>

#include "frame/drifting_words.h"
#include "frame/text8.h"

namespace tavrelo {

// Made together with the call that saves. It shows only once the game has been saved, and gives way to a notice of
// another kind when that failed.
struct save_notice : drifting_words {
    std::string detail;  // a second line
    bool shown = false;

    void draw_screen() override;

  protected:
    virtual const text8& words() const = 0;
};

struct alert_save : save_notice {
    enum {
        progress = 1,
        exported,
        not_saved,
        not_exported,
        not_imported,
        unreadable,
        imported,
        new_game,
        saved_elsewhere,
        no_picker,
        none_in_cloud
    };
    int type = progress;

    const text8& words() const override;
};

struct alert_escape_save : save_notice {
    void created() override;
    const text8& words() const override;
};

struct alert_plot_save : save_notice {
    void created() override;
    const text8& words() const override;
};

// On the layer "System".
alert_save& show_save_notice(int type, std::string detail = "");

struct jogo_salvo : object {
    double size = 0;      // grows to 1
    double presence = 0;  // it goes when this is back at 0
    bool closing = false;

    void created() override;
    void alarm(int) override { closing = true; }
    void step() override;
    void draw() override {}
    void draw_screen() override;
};

// While one exists, a new player car does not take over the selected record.
struct load_delay : object {
    double left = 1;

    void step() override;
    void draw() override {}
};

}  // namespace tavrelo
