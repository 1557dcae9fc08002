/*
 * Keeps the facts of all sprites for the whole run, but their pixels and silhouettes only by group
 * and while they are in use. A sprite is just a key and a name; the store finds its facts by the
 * key and from them its group. Drawing loads a group on the spot, unless fetch_group_of() has
 * brought it in piece by piece before. Each use notes the frame number in the group, and
 * rest_groups(), called once a frame, counts that number up and unloads what has gone unseen too
 * long. A sprite made while the game runs is a group of its own.
 */
#include "engine/sprite.h"

#include <fmt/format.h>
#include <png.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <future>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/files.h"
#include "engine/gpu.h"
#include "engine/log.h"
#include "engine/picture_file.h"
#include "engine/sprite_fetch.h"
#include "engine/sprite_store.h"

namespace tavrelo {

namespace {

constexpr int most_pixels = 4096;       // a side of a picture that comes from outside
constexpr int frames_unseen = 10 * 60;  // after which a group leaves
// While all textures together are larger than this, groups leave sooner: after so many frames, or with their room.
constexpr int plenty_of_bytes = 100 << 20, frames_unseen_when_full = 2 * 60;

template <class Item>
void free_memory(std::vector<Item>& list) {
    std::vector<Item>{}.swap(list);  // clearing it, or assigning {}, would keep the memory
}

// `frames` and `shown` run in step: the first holds places on the page in its pixels, for
// silhouettes, the second edges relative to the origin at scale 1, for drawing. Both are empty
// after release(), while the entry itself stays.
struct known_sprite {
    std::uint32_t key;
    std::string name;
    double width, height, origin_x, origin_y, detail;
    std::vector<picture_frame> frames;
    std::vector<shown_frame> shown;
};

// Of the build, or one sprite that was made while the game runs.
struct known_group {
    std::string name;
    std::uint64_t mark = 0;           // of the places on the pages, as the index tells them
    std::vector<picture_page> pages;  // silhouettes once somebody asked; pixels only between loading and drawing
    std::vector<std::uint32_t> textures;
    std::future<std::vector<slow_texture>> fetched;  // while it is read in the background
    std::vector<slow_texture> arriving;              // and after that
    bool has_silhouettes = false;
    bool loaded = false;  // ready to be drawn
    bool made = false;    // while the game runs
    // Once set, the group is not read again, so its fault is logged once and not in every frame.
    bool failed = false;
    // Above 0, neither age nor lack of space unloads the group.
    int holds = 0;
    int last_seen = 0;  // frame number
    int bytes = 0;      // in textures
};

// Runs in the background thread, too, so it must work from its arguments alone and leave the store
// untouched. A different mark means that the frames known from the index no longer fit the pages.
std::vector<picture_page> read_pages(const std::string& folder, const std::string& name, std::uint64_t mark,
                                     picture_parts parts = picture_parts::all) {
    picture_group read = read_picture_group(folder, name, parts);
    if (read.mark != mark)
        throw std::runtime_error(fmt::format("{}/{}: was built anew since the game started", folder, name));
    return std::move(read.pages);
}

// Holds the sprites and groups and a hash table over the keys. Sprites refer to their group by its
// number and the table points at the sprites, so entries of both deques are neither removed nor
// reordered.
class sprite_store {
  public:
    sprite_store() {
        slots_.resize(4096);
        try {
            for (auto& group : read_picture_index(asset_path("pictures"))) {
                // The group must be in place before its sprites, because add() divides by the
                // sizes of its pages.
                groups_.push_back({.name = group.name, .mark = group.mark, .pages = std::move(group.pages)});
                for (auto& each : group.pictures) add(each, int(groups_.size()) - 1);
            }
        } catch (const std::runtime_error& fault) { log_error("{}", fault.what()); }
    }

    // Begins at the slot given by the low bits of the key and walks on: with 4096 slots, key 4101
    // begins at 5. The walk ends because add() keeps at least half of the slots free. Key 0 marks
    // a free slot, so looking for 0 gives nullptr.
    known_sprite* find(std::uint32_t key) {
        for (std::size_t at = key & (slots_.size() - 1);; at = (at + 1) & (slots_.size() - 1)) {
            if (!slots_[at].key) return nullptr;
            if (slots_[at].key == key) return slots_[at].found;
        }
    }

    void add(picture& from, int group) {
        sprite handle = sprite::named(from.name);
        if (known_sprite* same = find(handle.key())) {
            log_error("the sprites {} and {} cannot be told apart: rename one", from.name, same->name);
            return;
        }
        sprites_.push_back({handle.key(),
                            std::move(from.name),
                            double(from.width),
                            double(from.height),
                            from.origin_x,
                            from.origin_y,
                            from.detail,
                            std::move(from.frames),
                            {}});
        known_sprite& added = sprites_.back();
        for (auto& frame : added.frames) {
            auto& page = groups_[std::size_t(group)].pages[std::size_t(frame.page)];
            // From pixels of the page to units at scale 1, counted from the origin: with a detail
            // of 2 and an origin of 3, pixel 10 lies at 10 / 2 - 3 = 2.
            auto place = [&](int at, double origin) { return float(at / added.detail - origin); };
            added.shown.push_back(
                {place(frame.left, added.origin_x),
                 place(frame.top, added.origin_y),
                 place(frame.left + frame.width, added.origin_x),
                 place(frame.top + frame.height, added.origin_y),
                 {float(frame.x) / float(page.width), float(frame.y) / float(page.height),
                  float(frame.x + frame.width) / float(page.width), float(frame.y + frame.height) / float(page.height)},
                 group,
                 frame.page});
        }
        // The 2049th sprite doubles 4096 slots to 8192. The slot of a key depends on the size of
        // the table, so all are entered anew, the added one among them.
        if (sprites_.size() * 2 > slots_.size()) {
            slots_.assign(slots_.size() * 2, {});
            for (auto& each : sprites_) enter(each);
        } else {
            enter(added);
        }
    }

    known_group& group(int number) { return groups_[std::size_t(number)]; }
    known_group* group_named(std::string_view name) {
        auto found = std::ranges::find(groups_, name, &known_group::name);
        return found == groups_.end() ? nullptr : &*found;
    }
    std::deque<known_group>& groups() { return groups_; }

    // Reads what is missing of the group; what cannot be read is empty from then on.
    void load(known_group& group, picture_parts parts) {
        // A made group has no file to read: its page came from memory.
        if (group.failed || group.made) return;
        try {
            group.pages = read_pages(asset_path("pictures"), group.name, group.mark, parts);
            group.has_silhouettes = true;
        } catch (const std::runtime_error& fault) {
            log_error("{}", fault.what());
            group.failed = true;
        }
    }

    // Reckons with the sizes of the pages, which are known before any pixels are read and stay
    // after unload().
    static int bytes_of(const known_group& group) {
        int sum = 0;
        for (auto& page : group.pages) sum += page.width * page.height * 4;
        return sum;
    }

    // One frame's share of the work.
    void fetch(known_group& group) {
        // Until the file is read there is nothing to do. After that the first texture whose
        // advance() returns true ends the share of this frame. The textures join the group only
        // when none does so any more, in the order of the pages, because frame_to_draw() picks
        // them by page number.
        if (group.arriving.empty() && !has_been_read(group)) return;
        for (slow_texture& each : group.arriving)
            if (each.advance()) return;
        for (slow_texture& each : std::exchange(group.arriving, {})) group.textures.push_back(each.texture);
        group.bytes = bytes_of(group);
        group.loaded = true;
    }

    // The first call starts the thread, later ones look without waiting whether it is done. The
    // thread gets copies of the folder, name and mark. get() also rethrows here what reading threw
    // there, so the fault is logged on the caller's side.
    static bool has_been_read(known_group& group) {
        if (!group.fetched.valid())
            group.fetched =
                std::async(std::launch::async, [folder = asset_path("pictures"), name = group.name, mark = group.mark] {
                    std::vector<slow_texture> pages;
                    for (auto& page : read_pages(folder, name, mark))
                        pages.emplace_back(page.width, page.height, std::move(page.pixels));
                    return pages;
                });
        if (group.fetched.wait_for(std::chrono::seconds{0}) != std::future_status::ready) return false;
        try {
            group.arriving = group.fetched.get();
        } catch (const std::runtime_error& fault) {
            log_error("{}", fault.what());
            group.failed = true;
        }
        return !group.failed;
    }

    // Letting go of a future from std::async waits for its thread, so this can take as long as the
    // rest of the reading. Textures in `arriving` are not yet in `textures` and must be deleted
    // here.
    static void stop_fetching(known_group& group) {
        group.fetched = {};
        for (slow_texture& each : std::exchange(group.arriving, {})) delete_texture(each.texture);
    }

    void load_textures(known_group& group) {
        if (group.loaded) return;
        // Set before the work, so that a group that cannot be read, or a game without graphics,
        // does not try again with each drawing.
        group.loaded = true;
        if (!gpu_started()) return;
        stop_fetching(group);
        // The group itself has no bytes yet, so make_room() cannot pick it.
        make_room(bytes_of(group));
        load(group, picture_parts::all);
        for (auto& page : group.pages) {
            // A page without pixels gets texture 0. That keeps the textures in step with the
            // pages, and frame_to_draw() then draws nothing.
            group.textures.push_back(
                page.pixels.empty() ? 0
                                    : make_texture(texture_kind::picture, page.width, page.height, page.pixels.data()));
            group.bytes += int(page.pixels.size());
            free_memory(page.pixels);
        }
    }

    sprite make(int width, int height, std::vector<std::uint8_t> pixels, double origin_x, double origin_y) {
        // The hold keeps the group from being unloaded for its age: its pixels are in no file and
        // could not be read again. They become a texture when the sprite is first drawn.
        groups_.push_back({.made = true, .holds = 1});
        picture_page page{width, height, std::move(pixels), {}};
        find_silhouettes(page);
        groups_.back().pages.push_back(std::move(page));
        groups_.back().has_silhouettes = true;
        picture made{fmt::format("made sprite {}", ++last_made_), width, height, origin_x, origin_y, 1,
                     {{.width = width, .height = height}}};
        sprite handle = sprite::named(made.name);
        add(made, int(groups_.size()) - 1);
        return handle;
    }

    // Needs a sprite that still has frames. Sprites of the build are left alone. The entry stays
    // in the table, so handles that are still about find a sprite without frames and sizes.
    void release(known_sprite& gone) {
        known_group& only = group(gone.shown[0].group);
        if (!only.made) return;
        unload(only);
        gone.frames = {}, gone.shown = {};
        gone.width = gone.height = gone.origin_x = gone.origin_y = 0;
    }

    void unload(known_group& group) {
        for (auto each : group.textures) drop_texture(each);
        group.textures = {}, group.bytes = 0;
        // The pages themselves remain, as their sizes are needed for the next loading.
        for (auto& page : group.pages) free_memory(page.pixels), free_memory(page.solid);
        group.loaded = group.has_silhouettes = false;
        stop_fetching(group);
    }

    // Those that have not been seen for the longest time go first, and of them the largest.
    void make_room(int needed) {
        auto rank = [](const known_group& each) { return std::pair{each.last_seen, -each.bytes}; };
        while (loaded_texture_bytes() + needed > plenty_of_bytes) {
            known_group* oldest = nullptr;
            for (auto& each : groups_)
                if (each.bytes && !each.holds && (!oldest || rank(each) < rank(*oldest))) oldest = &each;
            // The limit gives way to what is in use: when even the oldest group was seen within
            // the last 120 frames, the textures may take more. A group last seen in frame 300 can
            // go from frame 421 on.
            if (!oldest || oldest->last_seen + frames_unseen_when_full >= frame) return;
            // The numbers become 0, so that unload() does not pass on textures that are already
            // deleted.
            for (auto& each : oldest->textures) delete_texture(std::exchange(each, 0));
            unload(*oldest);
        }
    }

    int frame = 0;

  private:
    void enter(known_sprite& each) {
        std::size_t at = each.key & (slots_.size() - 1);
        while (slots_[at].key) at = (at + 1) & (slots_.size() - 1);
        slots_[at] = {each.key, &each};
    }

    struct slot {
        std::uint32_t key = 0;
        known_sprite* found = nullptr;
    };
    std::vector<slot> slots_;  // a power of two
    std::deque<known_sprite> sprites_;
    std::deque<known_group> groups_;
    int last_made_ = 0;
};

// The index is read at the first call, so the assets must be within reach by then. sprite::named()
// does not call this and can be used earlier.
sprite_store& store() {
    static sprite_store only;
    return only;
}

}  // namespace

// --- Facts.

sprite sprite::named(std::string_view name) {
    // The entries of a set never move, so the pointers into them stay good as more names come.
    static std::set<std::string, std::less<>> names;  // they must outlive every sprite
    sprite made;
    made.key_ = key_of(name);
    auto found = names.find(name);
    made.name_ = (found == names.end() ? names.emplace(name).first : found)->c_str();
    return made;
}

bool sprite::exists() const { return frames() > 0; }

int sprite::frames() const {
    const known_sprite* known = store().find(key_);
    return known ? int(known->frames.size()) : 0;
}
static double fact(std::uint32_t key, double known_sprite::*which) {
    const known_sprite* known = store().find(key);
    return known ? known->*which : 0;
}
double sprite::width() const { return fact(key_, &known_sprite::width); }
double sprite::height() const { return fact(key_, &known_sprite::height); }
double sprite::origin_x() const { return fact(key_, &known_sprite::origin_x); }
double sprite::origin_y() const { return fact(key_, &known_sprite::origin_y); }

// Wraps round in both directions: of 4 frames, 5.7 gives 1 and -0.5 gives 3. NaN, which also comes
// from an infinite frame or a count of 0, fails both comparisons and gives 0.
int frame_number(double frame, int count) {
    double number = std::fmod(std::floor(frame), count);
    return number >= 0 ? int(number) : number < 0 ? int(number) + count : 0;
}

// --- Pixels.

const shown_frame* frame_to_draw(sprite picture, double frame, std::uint32_t& texture) {
    known_sprite* known = store().find(picture.key());
    if (!known || known->shown.empty()) return nullptr;
    int count = int(known->shown.size());
    const shown_frame& shown = known->shown[std::size_t(count == 1 ? 0 : frame_number(frame, count))];
    // A frame without visible pixels has no width. It is passed over before the group would be
    // loaded for it.
    if (shown.left >= shown.right) return nullptr;
    known_group& group = store().group(shown.group);
    group.last_seen = store().frame;
    if (!group.loaded) store().load_textures(group);
    // Without graphics the frame is still returned, so that drawing can be listed; `texture` is
    // left as it was.
    if (!gpu_started()) return &shown;
    texture = group.textures.empty() ? 0 : group.textures[std::size_t(shown.page)];
    return texture ? &shown : nullptr;
}

void rest_groups() {
    store().frame++;
    store().make_room(0);
    // After 600 frames a group goes even when there is space, also one that has only silhouettes
    // or was fetched and never drawn.
    for (auto& each : store().groups())
        if (!each.holds && each.last_seen + frames_unseen < store().frame &&
            (each.loaded || each.has_silhouettes || each.fetched.valid() || !each.arriving.empty()))
            store().unload(each);
}

// Puts the clock ahead by 120 frames. A group seen in frame 1000 then counts as old at the next
// rest_groups(), in frame 1121, and goes if space is short, while those that the new room draws
// are marked with the new number.
void leave_groups_behind() { store().frame += frames_unseen_when_full; }

// Deletes nothing; the numbers are just dropped. A file that is still being read in the background
// stays of use for the next screen.
void forget_sprite_textures() {
    for (auto& each : store().groups()) each.textures = {}, each.arriving.clear(), each.bytes = 0, each.loaded = false;
}

void hold_group(std::string_view name) {
    known_group* group = store().group_named(name);
    if (!group) return log_warning("there is no group of pictures named {}", name);
    group->holds++;
    store().load_textures(*group);
}

// To be called in each frame until it returns true, since each call does one share and marks the
// group as seen. True means that there is nothing to wait for, which includes unknown sprites and
// failed groups, so waiting comes to an end.
bool fetch_group_of(sprite picture) {
    known_sprite* known = store().find(picture.key());
    if (!known || known->shown.empty() || !gpu_started()) return true;
    known_group& group = store().group(known->shown[0].group);
    group.last_seen = store().frame;
    if (!group.loaded && !group.failed && !group.made) store().fetch(group);
    return group.loaded || group.failed || group.made;
}

// Unloads nothing: the group only becomes subject to age and space again.
void release_group(std::string_view name) {
    known_group* group = store().group_named(name);
    if (group && group->holds) group->holds--;
}

bool group_loaded(std::string_view name) {
    known_group* group = store().group_named(name);
    return group && group->loaded;
}

int loaded_texture_bytes() {
    int sum = 0;
    for (auto& each : store().groups()) sum += each.bytes;
    return sum;
}

// --- Made while the game runs.

sprite sprite_from_premultiplied(int width, int height, std::vector<std::uint8_t> pixels, double origin_x,
                                 double origin_y) {
    return store().make(width, height, std::move(pixels), origin_x, origin_y);
}

sprite sprite_from_pixels(int width, int height, const std::uint8_t* pixels, double origin_x, double origin_y) {
    if (width <= 0 || height <= 0 || width > most_pixels || height > most_pixels) {
        log_error("a picture of {} x {} pixels cannot become a sprite", width, height);
        return {};
    }
    std::vector<std::uint8_t> premultiplied(pixels, pixels + std::size_t(width) * std::size_t(height) * 4);
    // Alpha itself stays as it is, since the three colours before it are multiplied by it. Adding
    // 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
    for (std::size_t i = 0; i < premultiplied.size(); i += 4)
        for (std::size_t part = i; part < i + 3; part++)
            premultiplied[part] = std::uint8_t((premultiplied[part] * premultiplied[i + 3] + 127) / 255);
    return sprite_from_premultiplied(width, height, std::move(premultiplied), origin_x, origin_y);
}

sprite sprite_from_png(const std::string& path, double origin_x, double origin_y) {
    file_content file = read_file(path);
    if (file.state != file_state::read || file.bytes.empty()) {
        log_error("{}: {}", path, file.state == file_state::missing ? "there is no such picture" : "cannot be read");
        return {};
    }
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    std::vector<std::uint8_t> pixels;
    // This reads only the header, so the size is checked before memory is taken for the pixels.
    // Leaving between the two steps needs png_image_free().
    if (png_image_begin_read_from_memory(&image, file.bytes.data(), file.bytes.size())) {
        if (image.width > most_pixels || image.height > most_pixels) {
            log_error("{}: {} x {} pixels are too many, {} a side are the most", path, image.width, image.height,
                      most_pixels);
            png_image_free(&image);
            return {};
        }
        image.format = PNG_FORMAT_RGBA;
        pixels.resize(PNG_IMAGE_SIZE(image));
        png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
    }
    // Catches a fault of either step, as both leave it in `image`.
    if (PNG_IMAGE_FAILED(image)) {
        log_error("{}: {}", path, image.message);
        return {};
    }
    return sprite_from_pixels(int(image.width), int(image.height), pixels.data(), origin_x, origin_y);
}

void release_sprite(sprite made) {
    known_sprite* known = store().find(made.key());
    if (known && !known->shown.empty()) store().release(*known);
}

// --- Silhouettes.

frame_shape::frame_shape(sprite picture, double frame) : picture_{picture}, number_{frame} {
    known_sprite* known = store().find(picture.key());
    if (!known || known->shown.empty()) return;
    const shown_frame& shown = known->shown[std::size_t(frame_number(frame, int(known->shown.size())))];
    // The edges are known from the index alone; the silhouettes are read only when solid() first
    // asks.
    around_ = {shown.left, shown.top, shown.right, shown.bottom};
}

// Takes a point relative to the origin at scale 1. With a left edge of 2 and a detail of 2, x =
// 5.5 is column 7. floor() keeps points just outside the left edge negative, where a plain cast
// would make them column 0, and the comparison with the frame's size keeps neighbours on the page
// out. The page is looked up once and kept, so a shape must not be used after its group was
// unloaded.
bool frame_shape::solid(point at) {
    if (!page_ && !find_page()) return false;
    int across = int(std::floor((at.x - around_.left) * detail_)),
        down = int(std::floor((at.y - around_.top) * detail_));
    return across >= 0 && down >= 0 && across < frame_->width && down < frame_->height &&
           page_->solid_at(frame_->x + across, frame_->y + down);
}

bool frame_shape::find_page() {
    known_sprite* known = store().find(picture_.key());
    if (!known || known->frames.empty()) return false;
    frame_ = &known->frames[std::size_t(frame_number(number_, int(known->frames.size())))];
    known_group& group = store().group(known->shown[0].group);
    group.last_seen = store().frame;
    // Reads no pixels, so a group that is only asked for collisions takes no texture memory. If
    // reading fails, `page_` stays null and no point is solid.
    if (!group.has_silhouettes) store().load(group, picture_parts::silhouettes);
    if (group.has_silhouettes) page_ = &group.pages[std::size_t(frame_->page)];
    detail_ = known->detail;
    return page_;
}

}  // namespace tavrelo
