/*
 * Stores picture groups in a binary file and reads them back: the format mark, the facts, the
 * packed silhouettes of the pages, then their packed pixels. This order lets read_picture_group()
 * stop as soon as it has the parts asked for. The index holds the facts of many groups through the
 * same pack_facts() and unpack_facts(), which must agree field by field. Numbers are stored as
 * they lie in memory, so writer and reader need the same byte order and type sizes. Failures are
 * thrown as std::runtime_error with the path.
 */
#include "engine/picture_file.h"

#include <fmt/format.h>
#include <zstd.h>

#include <cstring>
#include <fstream>
#include <stdexcept>
#include <type_traits>

namespace tavrelo {

namespace {

constexpr std::uint32_t format_mark = 0x31435054;  // "TPC1": another layout gets another mark
constexpr int most_pixels = 4096;                  // a side of a page
constexpr int barely_visible = 16;                 // of 255

class packer {
  public:
    // The type of the argument decides how many bytes are written, so it is part of the format;
    // sizes are cast to 32 bits for that reason.
    void number(auto value) {
        static_assert(std::is_arithmetic_v<decltype(value)>);
        bytes_.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    void text(const std::string& value) {
        number(std::uint32_t(value.size()));
        bytes_ += value;
    }
    void compressed(const std::vector<std::uint8_t>& data) {
        // Room for the worst case, cut to the real length afterwards. text() puts that length in
        // front, which tells the reader where the block ends.
        std::string packed(ZSTD_compressBound(data.size()), '\0');
        packed.resize(ZSTD_compress(packed.data(), packed.size(), data.data(), data.size(), 9));
        text(packed);
    }
    void write(const std::string& path) const {
        std::ofstream file{path, std::ios::binary};
        file.write(bytes_.data(), std::streamsize(bytes_.size()));
        // Closing flushes what is still buffered, so that a full disk shows in the test below; the
        // destructor would swallow the failure.
        file.close();
        if (!file) throw std::runtime_error(fmt::format("{}: cannot be written", path));
    }

  private:
    std::string bytes_;
};

class unpacker {
  public:
    explicit unpacker(const std::string& path) : path_{path}, file_{path, std::ios::binary | std::ios::ate} {
        if (!file_) throw std::runtime_error(fmt::format("{}: cannot be opened", path));
        // The file was opened at its end, so the position is its size. left_ then counts down with
        // each read.
        left_ = std::size_t(file_.tellg());
        file_.seekg(0);
        check(number<std::uint32_t>() == format_mark, "is no picture file of this version");
    }

    void check(bool sound, const char* fault) const {
        if (!sound) throw std::runtime_error(fmt::format("{}: {}", path_, fault));
    }
    void read(void* target, std::size_t size) {
        check(size <= left_ && file_.read(static_cast<char*>(target), std::streamsize(size)), "ends too early");
        left_ -= size;
    }
    template <class Number>
    Number number() {
        Number value;
        read(&value, sizeof value);
        return value;
    }
    // How many things of at least so many bytes each follow.
    std::size_t count(std::size_t size_of_each) {
        auto value = number<std::uint32_t>();
        // Checked before anybody allocates, so a damaged count cannot ask for gigabytes. With 100
        // bytes left and 40 for each, 2 pass and 3 throw. Dividing avoids a product that might
        // overflow.
        check(value <= left_ / size_of_each, "ends too early");
        return value;
    }
    std::string text() {
        std::string value(count(1), '\0');
        read(value.data(), value.size());
        return value;
    }
    std::vector<std::uint8_t> compressed(std::size_t size) {
        std::string packed = text();
        std::vector<std::uint8_t> data(size);
        // Must fill the buffer exactly. The error codes of zstd are huge values of size_t, so they
        // fail this comparison as well.
        check(ZSTD_decompress(data.data(), size, packed.data(), packed.size()) == size, "is damaged");
        return data;
    }

  private:
    std::string path_;
    std::ifstream file_;
    std::size_t left_;
};

void pack_facts(packer& out, const picture_group& group) {
    out.text(group.name);
    out.number(std::uint32_t(group.pages.size()));
    for (auto& page : group.pages) out.number(page.width), out.number(page.height);
    out.number(std::uint32_t(group.pictures.size()));
    for (auto& each : group.pictures) {
        out.text(each.name);
        out.number(each.width), out.number(each.height);
        out.number(each.origin_x), out.number(each.origin_y), out.number(each.detail);
        out.number(std::uint32_t(each.frames.size()));
        for (auto& frame : each.frames)
            for (int value : {frame.page, frame.x, frame.y, frame.width, frame.height, frame.left, frame.top})
                out.number(value);
    }
}

picture_group unpack_facts(unpacker& in) {
    picture_group group{.name = in.text()};
    auto number = [&] {
        int value = in.number<int>();
        // Multiplying after each number makes the mark depend on their order too. Page sizes and
        // the numbers of frames go in; names, picture sizes, origins and detail do not, so a
        // change in those alone leaves the mark as it was.
        group.mark = (group.mark ^ unsigned(value)) * 0x100000001b3;
        return value;
    };
    group.pages.resize(in.count(8));
    for (auto& page : group.pages) {
        page.width = number(), page.height = number();
        // The limit also bounds what is unpacked later: 4096 x 4096 pixels of 4 bytes are 64 MiB a
        // page.
        in.check(page.width > 0 && page.height > 0 && page.width <= most_pixels && page.height <= most_pixels,
                 "has a page of impossible size");
    }
    // The least a picture takes: 4 bytes for the length of its name, 8 for its size, 24 for three
    // doubles and 4 for the number of frames.
    group.pictures.resize(in.count(40));
    for (auto& each : group.pictures) {
        each.name = in.text();
        each.width = in.number<int>(), each.height = in.number<int>();
        each.origin_x = in.number<double>(), each.origin_y = in.number<double>(), each.detail = in.number<double>();
        each.frames.resize(in.count(sizeof(picture_frame)));
        in.check(!each.frames.empty() && each.detail > 0, "has a sprite without frames");
        for (auto& frame : each.frames) {
            for (int* value : {&frame.page, &frame.x, &frame.y, &frame.width, &frame.height, &frame.left, &frame.top})
                *value = number();
            in.check(frame.page >= 0 && std::size_t(frame.page) < group.pages.size(), "has a frame without a page");
            auto& page = group.pages[std::size_t(frame.page)];
            // Subtracting from the page's side cannot overflow as x + width could. On a page 100
            // wide, a frame 30 wide may begin at 70 at most.
            in.check(frame.x >= 0 && frame.y >= 0 && frame.width >= 0 && frame.height >= 0 &&
                         frame.x <= page.width - frame.width && frame.y <= page.height - frame.height,
                     "has a frame beyond its page");
        }
    }
    return group;
}

}  // namespace

// Packs one bit a pixel, row after row without a gap between rows, lowest bit first: pixel 10 is
// bit 2 of byte 1. An opacity of 16 stays empty, 17 is solid. The pixels must be there, 4 bytes
// each with opacity last.
void find_silhouettes(picture_page& page) {
    std::size_t count = std::size_t(page.width) * std::size_t(page.height);
    // Rounded up to whole bytes: 10 pixels take 2. read_picture_group() expects the same size.
    page.solid.assign((count + 7) / 8, 0);
    for (std::size_t i = 0; i < count; i++)
        page.solid[i / 8] |= std::uint8_t((page.pixels[i * 4 + 3] > barely_visible) << i % 8);
}

void write_picture_group(const std::string& folder, picture_group& group) {
    packer out;
    out.number(format_mark);
    pack_facts(out, group);
    for (auto& page : group.pages) {
        // Worked out anew from the pixels, so the stored silhouettes match them; this is why the
        // group is not const.
        find_silhouettes(page);
        out.compressed(page.solid);
    }
    for (auto& page : group.pages) out.compressed(page.pixels);
    out.write(folder + "/" + group.name);
}

picture_group read_picture_group(const std::string& folder, const std::string& name, picture_parts parts) {
    unpacker in{folder + "/" + name};
    picture_group group = unpack_facts(in);
    if (parts == picture_parts::facts) return group;
    for (auto& page : group.pages)
        page.solid = in.compressed((std::size_t(page.width) * std::size_t(page.height) + 7) / 8);
    if (parts == picture_parts::silhouettes) return group;
    for (auto& page : group.pages) page.pixels = in.compressed(std::size_t(page.width) * std::size_t(page.height) * 4);
    return group;
}

void write_picture_index(const std::string& folder, const std::vector<picture_group>& groups) {
    packer out;
    out.number(format_mark);
    out.number(std::uint32_t(groups.size()));
    for (auto& each : groups) pack_facts(out, each);
    out.write(folder + "/index");
}

std::vector<picture_group> read_picture_index(const std::string& folder) {
    unpacker in{folder + "/index"};
    // The least a group takes: the length of its name, the number of pages and that of pictures, 4
    // bytes each.
    std::vector<picture_group> groups(in.count(12));
    for (auto& each : groups) each = unpack_facts(in);
    return groups;
}

}  // namespace tavrelo
