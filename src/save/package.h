// Several files in one: a 32-bit count, and for each file its name, a zero, its size in 32 bits and its bytes.
// Little-endian.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tavrelo {

struct named_bytes {
    std::string name, bytes;
};
const std::string* find_packed(const std::vector<named_bytes>& files, std::string_view name);  // nullptr: not there

std::string pack_files(const std::vector<named_bytes>& files);
std::optional<std::vector<named_bytes>> unpack_files(std::string_view package);  // nothing when it is none

}  // namespace tavrelo
