/*
 * Turns SVG files that hold a strip of frames into cropped pixels for each frame. Reading a
 * drawing checks its size and gathers a cache key from what decides its pixels, including the
 * files it links to. Drawing renders the frames in batches, or one at a time where each is an SVG
 * element of its own, and then cuts them apart. Drawings with a night look are rendered a second
 * time with another style sheet, and those frames follow the day ones.
 */
#include "drawing.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <fstream>
#include <memory>
#include <pugixml.hpp>
#include <regex>
#include <set>
#include <sstream>
#include <stdexcept>

namespace tavrelo {
namespace {

namespace fs = std::filesystem;
using namespace std::string_view_literals;

constexpr const char* version = "1";  // raise it when the same source gives other pixels

std::string content_of(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error(path.string() + ": cannot be read");
    std::ostringstream content;
    content << file.rdbuf();
    return content.str();
}

// Read at the first call and kept, so a later change to the file is not seen by a running program.
std::string night_style() {
    static const std::string style = content_of(ART_FOLDER "/night.css");
    return style;
}

// The file and every file whose shapes it uses.
void add_with_parts(cache_key& key, const fs::path& path, std::set<fs::path>& seen) {
    // Files that link to each other would recurse without end, and a file linked twice would be
    // added twice.
    if (!seen.insert(path).second) return;
    std::string content = content_of(path);
    key.add(content);
    // Finds links into other files, as in href="parts.svg#door", and captures "parts.svg". A link
    // within the same file has nothing before the hash and does not match.
    static const std::regex part(R"re((?:href="|url\()([^"#()]+\.svg)#)re");
    // Links are relative to the file that holds them, not to the drawing that reading began with.
    for (std::sregex_iterator found(content.begin(), content.end(), part), end; found != end; ++found)
        add_with_parts(key, path.parent_path() / (*found)[1].str(), seen);
}

drawing read_drawing(const fs::path& path) {
    auto fail = [&](const std::string& why) { throw std::runtime_error(path.string() + ": " + why); };
    pugi::xml_document document;
    // The parser drops comments by default, and the search for made.shows below needs them.
    auto result = document.load_file(path.c_str(), pugi::parse_default | pugi::parse_comments);
    if (!result) fail(result.description());
    pugi::xml_node root = document.child("svg");

    drawing made{.file = path, .name = path.stem()};
    int frames = root.attribute("data-frames").as_int();
    // Without data-frames the drawing goes back before its size is set, and drawings_in keeps only
    // those with a width above zero.
    if (!frames) return made;
    made.night = root.attribute("data-night");
    // Four frames in the file make eight: 0 to 3 by day and 4 to 7 by night.
    made.frames = made.night ? 2 * frames : frames;
    made.width = root.attribute("width").as_double() / frames;
    made.height = root.attribute("height").as_double();
    made.detail = root.attribute("data-detail").as_double(made.detail);
    // With exactly one inner svg element for each frame, a frame can be drawn without the others.
    made.apart = std::ranges::distance(root.children("svg")) == frames;
    std::istringstream origin(root.attribute("data-origin").value());
    if (!(origin >> made.origin_x >> made.origin_y)) fail("data-origin must be two numbers, x y inside a frame");
    if (made.width <= 0 || made.height <= 0) fail("width and height must be given, in pixels");
    // Frames must start on whole units: 304 over 4 frames gives 76, while 300 over 7 is refused.
    if (made.width != std::floor(made.width)) fail(fmt::format("its width does not divide by its {} frames", frames));
    // The first comment directly under the root, trimmed of space at both ends, says what the
    // drawing shows.
    for (pugi::xml_node node : root)
        if (node.type() == pugi::node_comment) {
            made.shows = std::regex_replace(std::string(node.value()), std::regex(R"(^\s+|\s+$)"), "");
            break;
        }

    // The key rests on content, not on file times. Detail is added because it sets the size in
    // pixels, and the night style only where it is used.
    std::set<fs::path> seen;
    made.key.add(version).add(std::to_string(made.detail));
    add_with_parts(made.key, path, seen);
    if (made.night) made.key.add(night_style());
    return made;
}

// The drawing library ends the program at some faults; say at least in which picture.
thread_local const char* drawing_now = "";
// Runs inside a signal handler, where little is allowed, so it calls write and no streams or
// formatting. When it returns, abort still ends the program.
void name_the_picture(int) {
    for (std::string_view part : {std::string_view(drawing_now), ": the drawing library gave up. A clipPath of "sv,
                                  "several boxes needs a slanted edge: add \"M0 0 l1 1 h-1 Z\" to it.\n"sv})
        if (write(STDERR_FILENO, part.data(), part.size()) < 0) break;
}

using canvas = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using drawable = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;

drawable open_strip(const drawing& source) {
    GError* error = nullptr;
    drawable made(rsvg_handle_new_from_file(source.file.c_str(), &error), g_object_unref);
    if (!made) throw std::runtime_error(source.file.string() + ": " + error->message);
    return made;
}

// Cuts the document down to one frame before the library sees it: the other frames go, this one
// moves to the left edge, and the root becomes one frame wide.
drawable open_frame(const drawing& source, int frame) {
    pugi::xml_document document;
    document.load_file(source.file.c_str());
    pugi::xml_node root = document.child("svg");
    // The frames are listed first, because removing nodes while walking over them would break the
    // walk.
    std::vector<pugi::xml_node> frames(root.children("svg").begin(), root.children("svg").end());
    for (std::size_t i = 0; i < frames.size(); ++i)
        if (int(i) != frame) root.remove_child(frames[i]);
    frames[std::size_t(frame)].remove_attribute("x");
    root.attribute("width").set_value(source.width);
    std::ostringstream text;
    document.save(text, "", pugi::format_raw);

    std::string bytes = text.str();
    // The edited text comes from memory, so the library is told the original path to find relative
    // links.
    std::unique_ptr<GFile, decltype(&g_object_unref)> place(g_file_new_for_path(source.file.c_str()), g_object_unref);
    std::unique_ptr<GInputStream, decltype(&g_object_unref)> stream(
        g_memory_input_stream_new_from_data(bytes.data(), gssize(bytes.size()), nullptr), g_object_unref);
    GError* error = nullptr;
    drawable made(rsvg_handle_new_from_stream_sync(stream.get(), place.get(), RSVG_HANDLE_FLAGS_NONE, nullptr, &error),
                  g_object_unref);
    if (!made) throw std::runtime_error(source.file.string() + ": " + error->message);
    return made;
}

// Some frames from the strip, in one picture.
canvas draw_strip(const drawing& source, bool night, int first, int count, int frame_width, int height) {
    // A static is set up once, so the handler is installed at the first drawing only, even with
    // several threads.
    static const auto watch = std::signal(SIGABRT, name_the_picture);
    (void)watch;
    // Set before the file is opened, so that a fault while loading is named as well.
    drawing_now = source.file.c_str();
    drawable handle = source.apart ? open_frame(source, first) : open_strip(source);
    GError* error = nullptr;
    std::string style = night_style();
    if (night) rsvg_handle_set_stylesheet(handle.get(), (const guint8*)style.data(), style.size(), &error);

    canvas made(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, count * frame_width, height), cairo_surface_destroy);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> brush(cairo_create(made.get()), cairo_destroy);
    // The file holds the day frames only; night ones are the same shapes in another style.
    int strip = source.night ? source.frames / 2 : source.frames;
    // The document from open_frame has a single frame, already at the left edge.
    if (source.apart) first = 0, strip = 1;
    // The whole strip is laid out at full size and pushed left until the first wanted frame is at
    // 0; the canvas cuts off the rest. A frame of 76 at detail 1.25 is 95 px, so starting from
    // frame 8 gives -760.
    RsvgRectangle area{-double(first * frame_width), 0, source.width * source.detail * strip,
                       source.height * source.detail};
    if (!rsvg_handle_render_document(handle.get(), brush.get(), &area, &error))
        throw std::runtime_error(source.file.string() + ": " + error->message);
    // Cairo asks for this before its pixels are read directly.
    cairo_surface_flush(made.get());
    return made;
}

// Crops a frame to what is visible in it and keeps the offset of the crop, so that it can be put
// back in place.
frame_pixels cut_frame(cairo_surface_t* strip, int x0, int width, int height) {
    const std::uint8_t* bytes = cairo_image_surface_get_data(strip);
    int stride = cairo_image_surface_get_stride(strip);
    // Rows are stride bytes apart, which may be more than the width needs. A pixel is one 32-bit
    // word with alpha in its top byte.
    auto pixel = [&](int x, int y) { return (const std::uint32_t*)(bytes + y * stride) + x0 + x; };

    int left = width, top = height, right = -1, bottom = -1;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (*pixel(x, y) >> 24) {
                left = std::min(left, x), right = std::max(right, x);
                // Rows come in rising order, so the latest one with a visible pixel is the bottom.
                top = std::min(top, y), bottom = y;
            }
    // An entirely clear frame has no pixels, but still takes its place in the list, so later
    // frames keep their numbers.
    if (right < 0) return {};
    // Leaves one pixel around the shape where the frame has room: columns 10 to 19 become 9 to 20,
    // 12 wide.
    left = std::max(left - 1, 0), top = std::max(top - 1, 0);
    right = std::min(right + 1, width - 1), bottom = std::min(bottom + 1, height - 1);

    frame_pixels made{left, top, right - left + 1, bottom - top + 1, {}};
    made.pixels.reserve(std::size_t(made.width) * made.height * 4);
    for (int y = top; y <= bottom; ++y)
        for (int x = left; x <= right; ++x) {
            std::uint32_t argb = *pixel(x, y);
            // Writes the bytes as red, green, blue, alpha: 0x80402010 becomes 40 20 10 80. The
            // colours stay multiplied by alpha, as Cairo stores them.
            for (int shift : {16, 8, 0, 24}) made.pixels.push_back(std::uint8_t(argb >> shift));
        }
    return made;
}

}  // namespace

std::vector<drawing> drawings_in(const fs::path& folder) {
    std::vector<drawing> found;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.path().extension() == ".svg")
            if (drawing made = read_drawing(entry.path()); made.width > 0) found.push_back(std::move(made));
    // A folder is listed in no fixed order, so the names decide it.
    std::ranges::sort(found, {}, &drawing::name);
    return found;
}

std::vector<frame_pixels> draw_frames(const drawing& source) {
    constexpr int widest = 16000;  // px; the library draws at most 32767 in one go
    int width = int(std::lround(source.width * source.detail));
    int height = int(std::lround(source.height * source.detail));
    int by_day = source.night ? source.frames / 2 : source.frames;
    // Frames of 95 px go 168 at a time; 200 of them take batches of 168 and 32. A frame wider than
    // the limit would give 0, so at least one is drawn.
    int at_once = source.apart ? 1 : std::max(widest / width, 1);
    std::vector<frame_pixels> made;
    for (bool night : {false, true}) {
        if (night && !source.night) break;
        for (int first = 0; first < by_day; first += at_once) {
            int count = std::min(at_once, by_day - first);
            canvas strip = draw_strip(source, night, first, count, width, height);
            for (int i = 0; i < count; ++i) made.push_back(cut_frame(strip.get(), i * width, width, height));
        }
    }
    return made;
}

}  // namespace tavrelo
