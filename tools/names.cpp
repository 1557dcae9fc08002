// names LIST PICTURES SOUNDS ROOMS FOLDER...: writes one list of all pictures and sounds, and finds every name of a
// picture, sound or room in the code, rooms and tables of the folders that has no source.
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

std::set<std::string> room_names(const fs::path& folder) {
    std::set<std::string> rooms;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".tmj") rooms.insert(entry.path().stem());
    return rooms;
}

// A text names a room when it stands between the brackets of a call that takes rooms, is compared with room_name(), or
// has _room after it.
int missing_rooms(const fs::path& file, const std::set<std::string>& rooms) {
    static const std::regex token(R"re(//.*|'(?:[^'\\]|\\.)'|(room_name\(\) [!=]= )?"((?:[^"\\]|\\.)*)"(_room)?)re"
                                  R"re(|\b(in_room|in_any_room|go_to_room|change_room)\(|[()])re");
    enum { compared = 1, text, marked, call };
    std::ifstream in(file);
    int missing = 0, number = 0, open_brackets = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        if (!open_brackets && line.find("room") == line.npos) continue;
        for (std::sregex_iterator each(line.begin(), line.end(), token), end; each != end; ++each) {
            const std::smatch& found = *each;
            if (found[call].matched || (open_brackets && found[0] == '(')) ++open_brackets;
            if (open_brackets && found[0] == ')') --open_brackets;
            bool is_room = found.length(text) && (open_brackets || found[compared].matched || found[marked].matched);
            if (!is_room || rooms.contains(found[text])) continue;
            std::cerr << fmt::format("{}:{}: there is no room {}\n", file.string(), number, found.str(text));
            ++missing;
        }
    }
    return missing;
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 6) {
        std::cerr << "usage: names LIST PICTURES SOUNDS ROOMS FOLDER...\n";
        return 2;
    }
    std::set<std::string> names;
    {
        std::ofstream list(arguments[1]);
        add_names(arguments[2], "picture", names, list);
        add_names(arguments[3], "sound", names, list);
    }
    std::set<std::string> rooms = room_names(arguments[4]);
    int missing = 0;
    for (int i = 5; i < count; ++i)
        for (const auto& entry : fs::recursive_directory_iterator(arguments[i]))
            if (std::ranges::count(std::initializer_list<fs::path>{".cpp", ".h", ".tmj"}, entry.path().extension()))
                missing += missing_names(entry.path(), names) + missing_rooms(entry.path(), rooms);
    return missing ? 1 : 0;
}
