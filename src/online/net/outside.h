// What comes from another machine is believed only as far as it has been checked. Nothing here throws.
#pragma once
#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace tavrelo {

constexpr int longest_name = 32;  // letters

// The first so many letters that are sound UTF-8 and neither control characters nor turn the writing round.
std::string clean_text(std::string_view text, int most);
bool is_word(std::string_view text, std::string_view signs);  // not empty; only Latin letters, digits and these

// Members of a record. What is missing, of another type or out of range is not there.
using json = nlohmann::json;
const json& member(const json& record, std::string_view key);                                          // or null
std::optional<double> number_in(const json& record, std::string_view key, double least, double most);  // true is 1
int whole_in(const json& record, std::string_view key, int least, int most, int otherwise = 0);
std::string text_in(const json& record, std::string_view key);
std::string name_in(const json& record, std::string_view key);  // fit to be shown
bool flag_in(const json& record, std::string_view key);
std::string json_text(const json& value);

// From the system's secure source: the game's own dice can be foretold.
std::string secret_bytes(int count);
std::uint64_t secret_number();  // 63 bits, never 0
std::string to_hex(std::string_view bytes);

}  // namespace tavrelo
