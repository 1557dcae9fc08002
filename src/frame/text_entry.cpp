/*
 * Edits a short text that lives in two places: the caller's string and the typed text of the input
 * system. Each read() takes over what was typed, applies the gamepad's changes, cuts the result to
 * the limit and writes it back, so that both agree in the next frame. Lengths count UTF-8 letters,
 * not bytes.
 */
#include "frame/text_entry.h"

#include <cmath>
#include <string_view>

#include "engine/input.h"
#include "engine/system.h"

namespace tavrelo {

namespace {

constexpr std::string_view letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789 ";

// Bytes of the form 10xxxxxx continue a letter in UTF-8.
bool begins_letter(char byte) { return (byte & 0xc0) != 0x80; }

void take_last(std::string& text) {
    while (!text.empty() && !begins_letter(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
}

// Goes round the 37 letters: one step back from A gives the blank. An empty text, or a last letter
// outside the list, gets an A.
void change_last(std::string& text, int steps) {
    auto at = text.empty() ? letters.npos : letters.find(char(std::toupper(std::uint8_t(text.back()))));
    take_last(text);
    text += at == letters.npos ? letters[0] : letters[(at + steps + letters.size()) % letters.size()];
}

}  // namespace

std::string_view first_letters(std::string_view text, int most) {
    // Cuts where the letter after the last permitted one begins, so no letter is split.
    for (std::size_t at = 0; at < text.size(); at++)
        if (begins_letter(text[at]) && most-- == 0) return text.substr(0, at);
    return text;
}

void keep_letters(std::string& text, int most) { text.resize(first_letters(text, most).size()); }

void text_entry::begin(const std::string& text) {
    _active.begin();
    set_typed_text(text);
}

void text_entry::end() {
    // Without this, an idle entry would clear what is being typed elsewhere.
    if (!_active) return;
    _active.end();
    set_typed_text("");
}

void text_entry::read(std::string& text) {
    if (!_active) return;
    text = typed_text();
    if (take(pad::up)) change_last(text, 1);
    if (take(pad::down)) change_last(text, -1);
    if (take(pad::right)) text += letters[0];
    if (take(pad::left)) take_last(text);
    keep_letters(text, _most);
    set_typed_text(text);
    if (take_any({key::enter, key::escape, pad::a, pad::b, pad::start}) || _active.put_away()) end();
}

bool text_entry::cursor_shows(const box& field) const {
    // The field is reported in each call, also while the cursor is dark.
    _active.place(field);
    return _active && cursor_is_lit();
}

bool cursor_is_lit() { return std::fmod(now_ms(), 1000) < 500; }

}  // namespace tavrelo
