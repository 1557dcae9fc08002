// pictures OUT LIST FOLDER...: every folder of drawings becomes a group of pictures in OUT, and LIST names them all
// with their facts. What has not changed stays as it is.
#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <iostream>
#include <map>

#include "for_all.h"
#include "pages.h"

using namespace tavrelo;
namespace fs = std::filesystem;

namespace {

// The four fields stand in a row at the start of frame_pixels, so one copy from left takes them
// all, 16 bytes. Both functions below rely on that order.
constexpr std::size_t box_size = 4 * sizeof(std::int32_t);  // left, top, width, height

// Each frame becomes its box and then its pixels, without a count or a length. A frame of 3 x 2
// takes 16 + 24 = 40 bytes, an empty one just 16.
std::string to_bytes(const std::vector<frame_pixels>& frames) {
    std::string bytes;
    for (const frame_pixels& each : frames) {
        bytes.append(reinterpret_cast<const char*>(&each.left), box_size);
        bytes.append(each.pixels.begin(), each.pixels.end());
    }
    return bytes;
}

std::vector<frame_pixels> from_bytes(const std::string& bytes) {
    std::vector<frame_pixels> frames;
    // The box tells how many pixel bytes follow, 4 for each pixel, and so where the next frame
    // begins. If a frame held more or fewer, those after it would be read from the wrong place.
    for (std::size_t at = 0; at < bytes.size();) {
        frame_pixels& each = frames.emplace_back();
        std::memcpy(&each.left, &bytes[at], box_size);
        auto first = bytes.begin() + long(at + box_size);
        each.pixels.assign(first, first + 4L * each.width * each.height);
        at += box_size + each.pixels.size();
    }
    return frames;
}

// A folder of drawings becomes a group of pictures.
struct folder_of_drawings {
    std::string name;
    std::vector<drawing> drawings;
    std::string key;  // changes when any of its pictures does

    // Cars come in the middle of a drive, and small pages can be taken in one by one without a hitch.
    int page_size() const {
        bool is_car = std::ranges::any_of(drawings, [](const drawing& each) { return each.name.ends_with("_vidros"); });
        return is_car ? 256 : usual_page;
    }
};

// Names must be unique in all the folders together, as source_of is shared by them. A folder
// without drawings is left out, so main treats its former group as gone.
std::vector<folder_of_drawings> read_folders(const std::vector<fs::path>& paths) {
    std::vector<folder_of_drawings> folders;
    std::map<std::string, std::string> source_of;
    for (const fs::path& path : paths) {
        folder_of_drawings folder{path.filename(), drawings_in(path), {}};
        cache_key key;
        for (const drawing& each : folder.drawings) {
            // With the name in the key, a group is packed again when a picture is renamed, even if
            // its pixels stay as they are.
            key.add(each.name).add(each.key.str());
            auto [known, fresh] = source_of.try_emplace(each.name, each.file);
            if (!fresh) throw std::runtime_error(each.file.string() + ": the same name as " + known->second);
        }
        folder.key = key.add(std::to_string(folder.page_size())).str();
        if (!folder.drawings.empty()) folders.push_back(std::move(folder));
    }
    return folders;
}

// "NAME KEY" lines: from what each group in OUT was made.
std::map<std::string, std::string> read_keys(const fs::path& file) {
    // Without the file the map stays empty, and main makes every group anew.
    std::map<std::string, std::string> keys;
    std::ifstream in(file);
    for (std::string name, key; in >> name >> key;) keys[name] = key;
    return keys;
}

// Has to run before write_group, which takes every frame from the cache. The list goes across all
// the folders, so each missing drawing is a job of its own.
bool draw_missing(const std::vector<const folder_of_drawings*>& folders) {
    std::vector<const drawing*> missing;
    for (const auto* folder : folders)
        for (const drawing& each : folder->drawings)
            if (!load_from_cache(each.key)) missing.push_back(&each);
    return for_all(missing.size(),
                   [&](std::size_t i) { save_to_cache(missing[i]->key, to_bytes(draw_frames(*missing[i]))); });
}

// The whole group is packed anew even when a single drawing has changed; the frames of the others
// come from the cache.
void write_group(const fs::path& out, const folder_of_drawings& folder) {
    std::vector<drawn_picture> pictures;
    for (const drawing& each : folder.drawings)
        pictures.push_back({each, from_bytes(load_from_cache(each.key).value())});
    picture_group group = pack_pages(folder.name, pictures, folder.page_size());
    write_picture_group(out, group);
}

void write_list(const fs::path& file, const std::vector<folder_of_drawings>& folders) {
    std::ofstream list(file);
    list << "# name\tgroup\tframes\tsize\torigin\tsource\tshows\n";
    for (const auto& folder : folders)
        for (const drawing& each : folder.drawings)
            list << fmt::format("{}\t{}\t{}\t{}x{}\t{} {}\t{}\t{}\n", each.name, folder.name, each.frames, each.width,
                                each.height, each.origin_x, each.origin_y, each.file.string(), each.shows);
}

}  // namespace

int main(int count, char** arguments) try {
    if (count < 4) {
        std::cerr << "usage: pictures OUT LIST FOLDER...\n";
        return 2;
    }
    fs::path out = arguments[1];
    fs::create_directories(out);
    auto folders = read_folders({arguments + 3, arguments + count});
    auto keys = read_keys(out / "keys");
    std::vector<const folder_of_drawings*> changed;
    // Looking up a new group adds an empty key to the map. The loop below erases it again, or the
    // group would be removed as gone.
    for (const auto& folder : folders)
        if (keys[folder.name] != folder.key || !fs::exists(out / folder.name)) changed.push_back(&folder);
    // On a failure here or in the next step the old keys stay, so the next run takes up the
    // changed groups once more.
    if (!draw_missing(changed)) return 1;
    if (!for_all(changed.size(), [&](std::size_t i) { write_group(out, *changed[i]); })) return 1;

    std::vector<picture_group> groups;
    std::ofstream new_keys(out / "keys");
    for (const auto& folder : folders) {
        // Read back from OUT, since the index needs the unchanged groups as well.
        groups.push_back(read_picture_group(out, folder.name, picture_parts::facts));
        new_keys << folder.name << ' ' << folder.key << '\n';
        keys.erase(folder.name);
    }
    // What is left belongs to no folder of this run, so every folder must be given each time.
    for (const auto& [gone, key] : keys) fs::remove(out / gone);
    write_picture_index(out, groups);
    write_list(arguments[2], folders);
} catch (const std::exception& fault) {
    std::cerr << fault.what() << '\n';
    return 1;
}
