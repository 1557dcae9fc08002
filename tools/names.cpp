// names LIST PICTURES SOUNDS FOLDER...: writes one list of all pictures and sounds, and finds every name of a picture
// or sound in the code, rooms and tables of the folders that has no source.
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <regex>
#include <set>

namespace fs = std::filesystem;

namespace {

// The first column of each line is a name, "#" begins a comment.
void add_names(const fs::path& table, const char* kind, std::set<std::string>& names, std::ostream& list) {
    std::ifstream in(table);
    for (std::string line; std::getline(in, line);) {
        if (line.empty() || line[0] == '#') continue;
        names.insert(line.substr(0, line.find('\t')));
        list << kind << '\t' << line << '\n';
    }
}

// A name that ends with "_" begins others that the code puts together.
bool has_source(const std::set<std::string>& names, const std::string& name) {
    auto found = names.lower_bound(name);
    return found != names.end() && (name.ends_with('_') ? found->starts_with(name) : *found == name);
}

int missing_names(const fs::path& file, const std::set<std::string>& names) {
    static const std::regex quoted(R"re("([^"\\]|\\.)*")re"), name(R"(\b(spr|rua|flag|snd|msc|rnc)_\w+)"),
        object_kind(R"re(object_kind<\w+> \w+\{"\w+"|"type": "\w+")re");
    std::ifstream in(file);
    int missing = 0, number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        if (file.extension() != ".tmj") line = line.substr(0, line.find("//"));
        if (line.find('"') == line.npos) continue;
        line = std::regex_replace(line, object_kind, "");  // may be called like a picture
        for (std::sregex_iterator text(line.begin(), line.end(), quoted), end; text != end; ++text) {
            std::string inside = text->str();
            for (std::sregex_iterator found(inside.begin(), inside.end(), name); found != end; ++found) {
                if (has_source(names, found->str())) continue;
                std::cerr << fmt::format("{}:{}: there is no source for {}\n", file.string(), number, found->str());
                ++missing;
            }
        }
    }
    return missing;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 5) {
        std::cerr << "usage: names LIST PICTURES SOUNDS FOLDER...\n";
        return 2;
    }
    std::set<std::string> names;
    {
        std::ofstream list(arguments[1]);
        add_names(arguments[2], "picture", names, list);
        add_names(arguments[3], "sound", names, list);
    }
    int missing = 0;
    for (int i = 4; i < count; ++i)
        for (const auto& entry : fs::recursive_directory_iterator(arguments[i]))
            if (std::ranges::count(std::initializer_list<fs::path>{".cpp", ".h", ".tmj"}, entry.path().extension()))
                missing += missing_names(entry.path(), names);
    return missing ? 1 : 0;
}
