/*
 * Turns bytes, text and JSON from other machines into values the game can use, and draws random
 * bytes. clean_text walks through UTF-8 with first_letter and is_control and drops what they
 * refuse. The JSON readers rest on member, so a missing key and a value of the wrong type both end
 * as an empty or default value. secret_number takes its bytes from secret_bytes, which ends the
 * program when there are none to be had.
 */
#include "online/net/outside.h"

#include <fmt/format.h>
#include <openssl/rand.h>

#include <algorithm>
#include <bit>
#include <cstring>
#include <nlohmann/json.hpp>

namespace tavrelo {

namespace {

// Bytes of the letter that the text begins with, and its code; 0 bytes when it is none.
std::pair<std::size_t, char32_t> first_letter(std::string_view text) {
    const auto lead = std::uint8_t(text[0]);
    // The leading ones of the first byte tell the length: 0xC3 is 11000011, so 2 bytes. A single
    // leading one marks a byte from the middle of a letter, which cannot begin one.
    const auto length = std::size_t(std::countl_one(lead));
    if (length == 0) return {1, lead};
    if (length == 1 || length > 4 || length > text.size()) return {};
    // Keeps the payload bits of the first byte. For C3 A9 the mask is 0x7f >> 2 = 0x1f, which
    // leaves 3; the next byte adds 0x29, and 3 << 6 | 0x29 is 0xE9.
    char32_t code = lead & (0x7f >> length);
    for (char next : text.substr(1, length - 1)) {
        if ((next & 0xc0) != 0x80) return {};
        code = code << 6 | (next & 0x3f);
    }
    // Indexed by length: a code below the least for its length was written longer than needed. C0
    // AF gives 0x2F, under 0x80, and is refused, as are the surrogates.
    constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    if (code < least[length] || code > 0x10ffff || (code >= 0xd800 && code <= 0xdfff)) return {};
    return {length, code};
}

bool is_control(char32_t code) {
    return code < 0x20 || (code >= 0x7f && code <= 0x9f) || (code >= 0x2028 && code <= 0x202e) ||
           (code >= 0x2066 && code <= 0x2069);
}

}  // namespace

std::string clean_text(std::string_view text, int most) {
    std::string clean;
    while (!text.empty() && most > 0) {
        auto [length, code] = first_letter(text);
        if (length && !is_control(code)) clean += text.substr(0, length), most--;
        // A broken byte is skipped alone, so that a sound letter right after it is still found.
        // What is dropped does not count towards most.
        text.remove_prefix(std::max<std::size_t>(length, 1));
    }
    return clean;
}

bool is_word(std::string_view text, std::string_view signs) {
    return !text.empty() && std::ranges::all_of(text, [&](char each) {
        return (each >= '0' && each <= '9') || (each >= 'a' && each <= 'z') || (each >= 'A' && each <= 'Z') ||
               signs.find(each) != signs.npos;
    });
}

const json& member(const json& record, std::string_view key) {
    // Static, since the caller gets a reference. Otherwise the reference points into record and
    // lasts no longer than it. On a value that is no object, find gives end(), so that ends here
    // too.
    static const json none;
    auto found = record.find(key);
    return found == record.end() ? none : *found;
}

std::optional<double> number_in(const json& record, std::string_view key, double least, double most) {
    const json& value = member(record, key);
    if (!value.is_number() && !value.is_boolean()) return {};
    double number = value.is_boolean() ? value.get<bool>() : value.get<double>();
    if (number >= least && number <= most) return number;
    return {};
}

int whole_in(const json& record, std::string_view key, int least, int most, int otherwise) {
    // The range is checked before the fraction is cut off: 2.9 with most 2 gives otherwise, not 2.
    // otherwise itself is not checked against the range.
    return int(number_in(record, key, least, most).value_or(otherwise));
}

std::string text_in(const json& record, std::string_view key) {
    const json& value = member(record, key);
    return value.is_string() ? value.get<std::string>() : "";
}

std::string name_in(const json& record, std::string_view key) { return clean_text(text_in(record, key), longest_name); }

bool flag_in(const json& record, std::string_view key) { return number_in(record, key, 1, 1).has_value(); }

// With the default handler, dump throws on broken UTF-8; here such bytes become U+FFFD.
std::string json_text(const json& value) { return value.dump(-1, ' ', false, json::error_handler_t::replace); }

std::string secret_bytes(int count) {
    std::string bytes(std::size_t(count), 0);
    if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), count) != 1) std::abort();
    return bytes;
}

std::uint64_t secret_number() {
    std::uint64_t number;
    std::memcpy(&number, secret_bytes(sizeof number).data(), sizeof number);
    return std::max<std::uint64_t>(number >> 1, 1);
}

std::string to_hex(std::string_view bytes) {
    std::string digits;
    // The cast keeps bytes from 0x80 on from being formatted as negative numbers where char is
    // signed.
    for (char each : bytes) digits += fmt::format("{:02x}", std::uint8_t(each));
    return digits;
}

}  // namespace tavrelo
