/*
 * Joins named files into one string and takes such a string apart again. unpack_files() cuts each
 * part off the front of its view as it reads, and returns either all the files or nothing.
 */
#include "save/package.h"

#include <algorithm>
#include <cstdint>

namespace tavrelo {

namespace {

constexpr std::size_t most_files = 100;

void append_number(std::string& bytes, std::size_t number) {
    // Lowest byte first: 258 becomes 2, 1, 0, 0.
    for (int shift = 0; shift < 32; shift += 8) bytes += char(number >> shift);
}

std::optional<std::uint32_t> take_number(std::string_view& bytes) {
    if (bytes.size() < 4) return {};
    std::uint32_t number = 0;
    // Without the cast, a byte from 0x80 up could be negative and overwrite the higher bits with
    // ones.
    for (int i = 3; i >= 0; i--) number = number << 8 | std::uint8_t(bytes[i]);
    bytes.remove_prefix(4);
    return number;
}

}  // namespace

const std::string* find_packed(const std::vector<named_bytes>& files, std::string_view name) {
    auto found = std::ranges::find(files, name, &named_bytes::name);
    return found == files.end() ? nullptr : &found->bytes;
}

std::string pack_files(const std::vector<named_bytes>& files) {
    std::string package;
    append_number(package, files.size());
    for (auto& [name, bytes] : files) {
        package += name;
        package += '\0';
        append_number(package, bytes.size());
        package += bytes;
    }
    return package;
}

std::optional<std::vector<named_bytes>> unpack_files(std::string_view package) {
    std::vector<named_bytes> files;
    auto count = take_number(package);
    if (!count || *count == 0 || *count > most_files) return {};
    for (std::uint32_t i = 0; i < *count; i++) {
        auto end = package.find('\0');
        if (end == package.npos) return {};
        std::string name{package.substr(0, end)};
        package.remove_prefix(end + 1);
        auto size = take_number(package);
        // substr() would quietly return less than the stated size, and remove_prefix() beyond the
        // end is undefined.
        if (!size || *size > package.size()) return {};
        files.push_back({std::move(name), std::string{package.substr(0, *size)}});
        package.remove_prefix(*size);
    }
    // Bytes after the last file mean that the count or a size is wrong.
    if (!package.empty()) return {};
    return files;
}

}  // namespace tavrelo
