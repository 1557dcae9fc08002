// Every row of eight texts in the code, held against the mistakes that are easily made in one of them.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <regex>

#include "engine/files.h"

using namespace tavrelo;

namespace {

using texts = std::vector<std::string>;  // pt, en, es, it, fr, zh, ru, ja

// Calls it with every {"...", "...", ...} of eight.
template <class Visit>
void each_row(const std::string& code, Visit visit) {
    texts row;
    bool only_texts = false, goes_on = false;  // after a text without a comma the next literal continues it
    for (std::size_t at = 0; at < code.size(); at++) {
        const char now = code[at];
        // An inner brace drops what the outer one had collected, and its end clears only_texts, so
        // a list with lists inside is no row itself.
        if (now == '{') row.clear(), only_texts = true, goes_on = false;
        else if (now == '}' && std::exchange(only_texts, false) && row.size() == 8) visit(row);
        else if (now == ',') goes_on = false;
        else if (code.compare(at, 2, "//") == 0) at = code.find('\n', at);
        else if (now == '"') {
            // A backslash takes the next character with it, so an escaped quote does not end the
            // literal. Escapes stay undecoded in the text.
            const std::size_t begin = at + 1;
            while (code[++at] != '"') at += code[at] == '\\';
            if (!std::exchange(goes_on, true)) row.emplace_back();
            row.back() += code.substr(begin, at - begin);
        } else if (!std::isspace(static_cast<unsigned char>(now))) only_texts = false;
    }
}

int count(const std::string& text, const std::string& part) {
    int found = 0;
    for (std::size_t at = text.find(part); at != text.npos; at = text.find(part, at + 1)) found++;
    return found;
}

// The rules run in order and the first that fails names the mistake; an empty answer means that
// none did.
std::string mistake_in(const texts& row) {
    // no_blank finds "Prix:" but not "Prix :", and passes 12:30, where a digit stands before the
    // mark.
    static const std::regex no_blank{R"([^ {}\d\\\[][?!:]($|[ \\]))"}, asks{"^(do|are|would) you ", std::regex::icase},
        no_accent{"([aiu]cao|veiculo|voce|nao)\\b", std::regex::icase};
    if (row[0] == "pt" || row[0] == row[1]) return "";
    if (std::regex_search(row[4], no_blank)) return "French has a blank before ? ! :";
    // A bracketed [!] has no opening sign, so "¡Hola! [!]" balances: two ! against one ¡ and one
    // [!].
    if (count(row[2], "?") != count(row[2], "¿") || count(row[2], "!") != count(row[2], "¡") + count(row[2], "[!]"))
        return "Spanish opens with ¿ and ¡";
    if (std::regex_search(row[0], no_accent)) return "Portuguese without its accents";
    // The count includes the English text itself. As row[0] is known to differ here, seven means
    // all but the Portuguese.
    if (std::ranges::count(row, row[1]) == 7) return "English for everybody else";
    for (auto& text : row) {
        if (count(text, "{") != count(row[0], "{")) return "a value is missing";
        if (std::regex_search(row[1], asks) && !count(text, "?") && !count(text, "？"))
            return "a question without its mark";
    }
    return "";
}

}  // namespace

TEST(texts, have_no_mistake_that_a_rule_can_find) {
    int rows = 0;
    for (auto& entry : std::filesystem::recursive_directory_iterator{asset_path("rooms/../src")}) {
        if (!entry.is_regular_file()) continue;
        each_row(read_file(entry.path().string()).bytes, [&](const texts& row) {
            rows++;
            EXPECT_EQ(mistake_in(row), "") << entry.path().filename() << ": " << row[1];
        });
    }
    // Without a floor, a scanner that recognises no rows would pass.
    EXPECT_GT(rows, 900);
}
