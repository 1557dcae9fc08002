// Results of slow work, kept under the key of all that they were made from: whoever builds the same thing again, in
// another folder or after a clean, gets it at once. In the folder named by TAVRELO_CACHE, or .cache/ in the project.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace tavrelo {

// Add everything that the result depends on, the version of the program that makes it included.
class cache_key {
  public:
    cache_key& add(std::string_view content);
    std::string str() const;  // 32 hexadecimal digits

  private:
    unsigned __int128 sum_ = (unsigned __int128)(0x6c62272e07bb0142) << 64 | 0x62b821756295c58d;
};

std::optional<std::string> load_from_cache(const cache_key& key);
void save_to_cache(const cache_key& key, std::string_view result);

}  // namespace tavrelo
