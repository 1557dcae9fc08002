#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "recipe.h"

namespace tavrelo::sound_maker {

std::vector<source_line> read_source(const std::string& folder, const std::string& name) {
    std::ifstream file(folder + "/" + name);
    if (!file) throw std::runtime_error("cannot read sound/" + name);
    std::vector<source_line> lines;
    int number = 0;
    for (std::string text; std::getline(file, text);) {
        ++number;
        if (text.starts_with('#')) continue;
        text = text.substr(0, text.find(" #"));
        if (text.find_first_not_of(" \t") == std::string::npos) continue;
        lines.push_back({fmt::format("sound/{}:{}", name, number), text});
    }
    return lines;
}

std::vector<std::string> list_sources(const std::string& folder, const std::string& subfolder) {
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(folder + "/" + subfolder))
        names.push_back(subfolder + entry.path().filename().string());
    std::ranges::sort(names);
    return names;
}

}  // namespace tavrelo::sound_maker
