/*
 * Holds the lobby's chat: the latest lines, the line being typed and a filter for swear words.
 * step opens the box with T, reads the typing and counts down two delays. When a line is sent, it
 * goes through the filter into the log and is returned to the caller. draw is also part of the
 * control: a press on the input line opens the box, and a click outside it closes it.
 */
#include "online/lobby/chat.h"

#include <fmt/format.h>

#include "engine/input.h"
#include "engine/numbers.h"
#include "frame/text8.h"
#include "online/net/outside.h"
#include "online/widgets.h"

namespace tavrelo {

namespace {

// Portuguese, English, Spanish. Those that hide in everyday words are left out.
constexpr std::string_view palavroes[] = {
    "caralho",    "porra",     "merda",   "bosta",        "buceta",        "cacete", "putaria",   "foder",
    "fodase",     "fudido",    "cuzão",   "arrombado",    "otario",        "babaca", "vagabundo", "desgracado",
    "punheta",    "fdp",       "pqp",     "vtnc",         "filho da puta", "fuck",   "bullshit",  "shithead",
    "bitch",      "asshole",   "bastard", "cunt",         "dickhead",      "wanker", "dumbass",   "slut",
    "whore",      "douchebag", "jackass", "motherfucker", "mierda",        "joder",  "cabron",    "pendejo",
    "gilipollas", "chingar",   "culero",  "pelotudo",     "mamon",         "carajo", "malparido", "hijo de puta"};

constexpr text8 hint{"Pressione 'T' para abrir o chat", "Press 'T' to open the chat",    "Pulsa 'T' para abrir el chat",
                     "Premi 'T' per aprire la chat",    "Appuyez sur 'T' pour discuter", "按 T 打开聊天",
                     "Нажмите 'T', чтобы открыть чат",  "Tキーでチャットを開く"};

constexpr text8 open_chat{"Abrir o chat",   "Open the chat", "Abrir el chat", "Apri la chat",
                          "Ouvrir le chat", "打开聊天",      "Открыть чат",   "チャットを開く"};

constexpr std::size_t lines_kept = 50, lines_shown = 10;
constexpr box frame_of_box{20, 390, 440, 700}, input_line{30, 654, 430, 690};

}  // namespace

// Searches a copy in lower case without spaces, so "JO DER" is found as "joder". One hit replaces
// the whole text by stars, not just the word. Words in the table must be in lower case to match.
std::string FiltrarPalavroes(const std::string& text) {
    std::string compact;
    for (char each : text) {
        const auto code = std::uint8_t(each);
        // In UTF-8 the letters from À to Þ are the byte c3 and then 80 to 9e, and their small
        // forms lie 0x20 higher: Ã is c3 83, ã is c3 a3.
        const bool accented_capital = compact.ends_with('\xc3') && code >= 0x80 && code <= 0x9e;
        if (each != ' ') compact += accented_capital || (code >= 'A' && code <= 'Z') ? char(code + 0x20) : each;
    }
    std::string result = text;
    // The stars count letters, not bytes, by leaving out the UTF-8 continuation bytes: "cuzão" has
    // six bytes and gives five stars.
    for (std::string_view word : palavroes)
        if (compact.find(word) != compact.npos)
            result.assign(std::ranges::count_if(word, [](char each) { return (each & 0xc0) != 0x80; }), '*');
    return result;
}

void chat_box::add(std::string_view sender, std::string_view text, bool own) {
    chat_log.push_back({fmt::format("[{}]: {}", sender, text), own});
    if (chat_log.size() > lines_kept) chat_log.pop_front();
}

void chat_box::open() {
    // Begins with what chat_input still holds, so a line left unsent when the box was closed can
    // be continued.
    entry_.begin(chat_input);
    chat_delay = 1;
}

void chat_box::close() { entry_.end(); }

std::optional<std::string> chat_box::step() {
    chat_delay = approach(chat_delay, 0, 0.05);
    chat_send_delay = approach(chat_send_delay, 0, 0.05);
    if (!chat_visible()) {
        if (screen_listens() && take('T')) open();
        return {};
    }
    // For about 20 steps after opening, the typed text is set back to the old input. Otherwise the
    // T that opened the box would be read as its first letter.
    if (chat_delay > 0) set_typed_text(chat_input);
    const bool sends = take_any({key::enter, pad::a});
    entry_.read(chat_input);
    // The press is used up even during the delay after the last line, but the text stays in the
    // box to be sent later.
    if (!sends || chat_send_delay > 0) return {};
    const std::string line = FiltrarPalavroes(clean_text(trimmed(chat_input), int(chat_input.size())));
    // Clears the string and the typed text together; with one of them left, the sent line could
    // come back at the next read.
    set_typed_text(chat_input = "");
    if (line.empty()) return {};
    add(online.persona_name, line, true);
    chat_send_delay = 1;
    return line;
}

void chat_box::draw(button_field& buttons) {
    const std::size_t shown = std::min(chat_log.size(), lines_shown);
    box area = frame_of_box;
    // While closed, the card shrinks to its lines: three give a top of 654 - 10 - 72 - 6 = 566,
    // none give 644.
    if (!chat_visible()) area.top = input_line.top - 10 - 24 * double(shown) - (shown ? 6 : 0);
    const button_field::touch state = buttons.add(input_line);
    draw_card(area, state.selected);
    if (chat_visible()) draw_box(area, amber, 1, 3, 14);
    // Starts one line too high because the loop adds 24 before it draws. Three lines begin at 564
    // and are drawn at 588, 612 and 636.
    double y = input_line.top - 18 - 24 * double(shown);
    for (auto line = chat_log.end() - std::ptrdiff_t(shown); line != chat_log.end(); ++line)
        draw_label(input_line.left + 6, y += 24, line->text, line->own ? mint : white, 0.82, 388, halign::left);

    fill_box(input_line, ink, 1, 8);
    const double left = input_line.left + 10, middle = input_line.middle().y;
    if (!chat_visible()) {
        draw_label(left, middle, last_device() == played_with::keys ? hint() : open_chat(), faded, 0.85, 380, halign::left);
        return state.pressed ? open() : void();
    }
    draw_label(left, middle, chat_input + (entry_.cursor_shows(input_line) ? "_" : ""), white, 0.9, 380, halign::left);
    // The place is tested first, so a click inside the box is not taken from others that may want
    // it.
    if (!frame_of_box.contains(pointer()) && take(key::left_click)) close();
}

}  // namespace tavrelo
