/*
 * Shows messages, yes-or-no questions and text prompts on a panel, one at a time. Each call
 * creates a dialog object, and the one that first<dialog>() finds is shown while the rest wait for
 * it to be removed. Which callback is set decides its form; with neither it is a message with an
 * OK button. step moves the panel and reads the typing, while draw also handles the buttons, so
 * the callbacks are called from draw.
 */
#include "online/dialogs.h"

#include "engine/object.h"
#include "frame/panel.h"
#include "frame/question.h"
#include "frame/screens.h"
#include "frame/text_entry.h"
#include "frame/transition.h"
#include "frame/words.h"
#include "online/rooms.h"
#include "online/widgets.h"

namespace tavrelo {

namespace {

struct dialog : object {
    std::string text;
    std::function<void(bool)> decided;
    std::function<void(const std::string&)> typed;
    int most_letters = 0;
    bool secret = false;

    void created() override { persistent = true; }
    // Who has asked is gone. A message stays until it could be read.
    void room_started() override {
        const bool asks = decided || typed;
        // A question that has not begun to appear, with fade still 0, is kept for the next room.
        // Outside the online rooms everything is dropped.
        if (!in_online_room() || (asks ? plate_.fade > 0 : plate_.ready())) remove();
    }
    bool shows() const { return first<dialog>() == this && !in_online_race_room() && !leaving_room(); }

    void step() override {
        if (!shows()) return;
        // A waiting dialog returns above, so its entry begins when its turn comes. This stands
        // before the panel's step, while fade is still 0.
        if (plate_.fade == 0 && typed) entry_.emplace(most_letters).begin("");
        plate_.step(true);
        if (!entry_ || !plate_.ready()) return;
        // Set afresh in each step; draw_entry then adds its own cancel button to it.
        cancelled_ = pressed(key::escape) || pressed(pad::b);
        entry_->read(answer_);
    }

    void draw() override {
        if (!shows()) return;
        plate_.draw(640, 360, 0.8);
        if (plate_.ready()) draw_text_in({325, 225, 955, typed ? 320. : 400.}, text, cream, typed ? 1 : 1.3);
        if (decided) return ask();
        if (!plate_.ready()) return;
        if (typed) draw_entry();
        else if (notice_button(640, 470, "OK")) remove();
    }

  private:
    panel plate_;
    question asked_;
    std::optional<text_entry> entry_;
    std::string answer_;
    bool cancelled_ = false;

    void ask() {
        asked_.open();
        const reply said = asked_.ask({530, 470}, {750, 470}, {.shown = plate_.ready()});
        if (said == reply::none) return;
        // The callback may raise the next dialog, so this one is taken away first. It is a member,
        // so the object must outlive remove until the call is over.
        remove();
        decided(said == reply::yes);
    }

    void draw_entry() {
        constexpr box field{400, 340, 880, 396};
        fill_box(field, ink, 1, 10);
        draw_box(field, amber, 1, 2, 10);
        const std::string shown = secret ? std::string(answer_.size(), '*') : answer_;
        draw_label(field.left + 16, field.middle().y, shown + (entry_->cursor_shows(field) ? "_" : ""), white, 1.25,
                   field.width() - 32, halign::left);
        const bool ok = panel_button(530, 470, "OK", button_look::selected);
        cancelled_ |= panel_button(750, 470, cancel_label(), button_look::idle);
        // An entry that has ended without either button counts as OK, unless it was cancelled.
        if (!ok && !cancelled_ && entry_->active()) return;
        entry_->end();
        remove();
        if (!cancelled_) typed(answer_);
    }
};
// Asks shows, so a dialog that waits during a race does not hold the pause menu. dialog_is_open
// counts waiting ones too.
const screen_flag is_open{[] { return first<dialog>() && first<dialog>()->shows(); }, holds::pause_menu, {}};

// The caller adds its callback to the returned dialog at once, before a step or draw could take it
// for a plain message.
dialog& raise(std::string text) {
    dialog& made = create<dialog>();
    made.text = std::move(text);
    return made;
}

}  // namespace

void show_message(std::string text) { raise(std::move(text)); }

void ask_yes_or_no(std::string text, std::function<void(bool)> answered) {
    interrupt_presses();
    raise(std::move(text)).decided = std::move(answered);
}

void ask_text(std::string prompt, int most_letters, std::function<void(const std::string&)> answered, bool secret) {
    dialog& made = raise(std::move(prompt));
    made.typed = std::move(answered), made.most_letters = most_letters, made.secret = secret;
}

bool dialog_is_open() { return first<dialog>(); }

}  // namespace tavrelo
