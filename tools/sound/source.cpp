// Reading the texts below sound/.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <istream>
#include <stdexcept>

#include "recipe.h"

namespace tavrelo::sound_maker {

// Reads the texts that scores and voices are made from. read_source drops blank lines and comments
// and gives each line its place, counting the dropped ones too, so that errors point to the right
// line. read_fields then writes name=value pairs through pointers into the caller's own fields.
std::vector<source_line> read_source(const std::string& folder, const std::string& name) {
    std::ifstream file(folder + "/" + name);
    if (!file) throw std::runtime_error("cannot read sound/" + name);
    std::vector<source_line> lines;
    int number = 0;
    for (std::string text; std::getline(file, text);) {
        ++number;
        if (text.starts_with('#')) continue;
        // A # needs a space before it here, so a chord such as F#m7 stays whole.
        text = text.substr(0, text.find(" #"));
        if (text.find_first_not_of(" \t") == std::string::npos) continue;
        lines.push_back({fmt::format("sound/{}:{}", name, number), text});
    }
    return lines;
}

void read_fields(std::istream& words, const std::string& place, std::string_view owner,
                 const std::map<std::string, double*>& fields) {
    for (std::string pair; words >> pair;) {
        const std::size_t equals = pair.find('=');
        // Without "=" the whole word is looked up and may well be found, so the test below asks
        // for both.
        const auto field = fields.find(pair.substr(0, equals));
        if (field == fields.end() || equals == pair.npos)
            throw std::runtime_error(fmt::format("{}: {} has no {}", place, owner, pair));
        *field->second = std::strtod(pair.c_str() + equals + 1, nullptr);
    }
}

std::vector<std::string> list_sources(const std::string& folder, const std::string& subfolder) {
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(folder + "/" + subfolder))
        names.push_back(subfolder + entry.path().filename().string());
    // The file system gives no fixed order.
    std::ranges::sort(names);
    return names;
}

}  // namespace tavrelo::sound_maker
