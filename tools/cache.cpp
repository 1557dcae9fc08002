/*
 * Keeps results as zstd files whose path is made from a 128-bit hash of what was added to the key.
 * Loading gives nothing when the file is absent or does not unpack, so the caller can do the work
 * again. Saving and loading meet only if the same contents were added in the same order.
 */
#include "cache.h"

#include <fmt/format.h>
#include <zstd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <random>
#include <sstream>
#include <stdexcept>

namespace tavrelo {
namespace {

std::filesystem::path file_of(const cache_key& key) {
    // Chosen at the first call and kept for the whole run. A variable that is set but empty counts
    // as not set.
    static const std::filesystem::path folder = [] {
        const char* chosen = std::getenv("TAVRELO_CACHE");
        return std::filesystem::path(chosen && *chosen ? chosen : PROJECT_FOLDER "/.cache");
    }();
    std::string name = key.str();
    // The first two digits name a subfolder, which spreads the entries over at most 256 of them.
    return folder / name.substr(0, 2) / name.substr(2);
}

}  // namespace

cache_key& cache_key::add(std::string_view content) {  // FNV-1a
    // The prime is 2^88 + 0x13b. The products wrap modulo 2^128, as the hash needs.
    constexpr auto prime = (unsigned __int128)(0x1000000) << 64 | 0x13b;
    for (unsigned char byte : content) sum_ = (sum_ ^ byte) * prime;
    sum_ = (sum_ ^ content.size()) * prime;  // "ab", "c" is not "a", "bc"
    return *this;
}

std::string cache_key::str() const {
    return fmt::format("{:016x}{:016x}", std::uint64_t(sum_ >> 64), std::uint64_t(sum_));
}

std::optional<std::string> load_from_cache(const cache_key& key) {
    std::ifstream file(file_of(key), std::ios::binary);
    if (!file) return {};
    std::ostringstream content;
    content << file.rdbuf();
    std::string packed = content.str();
    auto size = ZSTD_getFrameContentSize(packed.data(), packed.size());
    if (size == ZSTD_CONTENTSIZE_ERROR || size == ZSTD_CONTENTSIZE_UNKNOWN) return {};
    std::string result(size, '\0');
    // For a damaged or shortened file zstd returns an error code, which differs from the size.
    if (ZSTD_decompress(result.data(), size, packed.data(), packed.size()) != size) return {};
    return result;
}

void save_to_cache(const cache_key& key, std::string_view result) {
    std::filesystem::path path = file_of(key), part = path;
    // The random ending keeps two writers of the same key out of each other's unfinished file.
    part += fmt::format(".{}", std::random_device{}());
    std::filesystem::create_directories(path.parent_path());
    std::string packed(ZSTD_compressBound(result.size()), '\0');
    packed.resize(ZSTD_compress(packed.data(), packed.size(), result.data(), result.size(), 1));
    std::ofstream file(part, std::ios::binary);
    file.write(packed.data(), std::streamsize(packed.size()));
    // Closed before the test, so that a failure to write out the last buffered bytes is noticed
    // too.
    file.close();
    if (!file) throw std::runtime_error("cannot write " + part.string());
    std::filesystem::rename(part, path);  // whole or not at all, also when several builds share the folder
}

}  // namespace tavrelo
