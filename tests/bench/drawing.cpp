/*
 * Times the engine's drawing from several sides: listing a frame with no screen behind it, drawing
 * one in memory with OpenGL, writing letters that are new to it, and reading picture files back
 * from disk. The small helpers lay out the same labels and sprites for listing and for drawing, so
 * the two costs can be compared. The benchmarks that need OpenGL are skipped with an error where
 * there is none. Those for files write their own input to the temporary folder and remove it
 * afterwards.
 */
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>
#include <sys/resource.h>

#include <filesystem>
#include <functional>
#include <string>

#include "engine/draw.h"
#include "engine/picture_file.h"
#include "engine/screen.h"
#include "engine/text.h"

using namespace tavrelo;

namespace {

constexpr font face{"text", 18, {"NotoSans-CondensedBlackItalic.ttf", "NotoSansCJK-Bold.ttc:2"}};

// All four channels are 200, so the square is partly transparent and has to be blended. Its origin
// is the middle, about which scatter turns it.
sprite square_sprite(int side) {
    std::vector<std::uint8_t> pixels(std::size_t(side * side) * 4, 200);
    return sprite_from_pixels(side, side, pixels.data(), side / 2, side / 2);
}

// Six columns, 210 apart, in rows of 14: 300 labels make 50 rows, the last one at y = 686.
void write_labels(int count) {
    for (int i = 0; i < count; i++)
        draw_text(i % 6 * 210 + 5, i / 6 * 14, "Twenty letters, 1250", {.face = &face, .outline_width = 2});
}

// Minor faults, those served without reading from disk. They are counted for the whole process, so
// other threads' faults are included.
double page_faults() {
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    return double(used.ru_minflt);
}

// Spreads 10,000 sprites over the canvas: x starts again after 1280, and y = i / 14 ends at 714.
// Angle and tint change with every sprite, so no two neighbours are alike.
void scatter(sprite picture, int count) {
    for (int i = 0; i < count; i++)
        draw_sprite(picture, 0, i % 1280, i / 14,
                    {.xscale = 0.5, .yscale = -0.7, .angle = double(i), .tint = color(i * 99), .alpha = 0.8});
}

// What the processor does for a frame; nobody draws it.
void list_sprites(benchmark::State& state) {
    open_screen(screen_kind::none);
    sprite picture = square_sprite(64);
    for (auto _ : state) {
        begin_frame();
        scatter(picture, 10000);
        end_frame();
    }
    release_sprite(picture);
}
BENCHMARK(list_sprites)->Name("list 10,000 tinted, scaled, turned sprites (below 1 ms)")->Unit(benchmark::kMillisecond);

void list_labels(benchmark::State& state) {
    open_screen(screen_kind::none);
    for (auto _ : state) {
        begin_frame();
        write_labels(300);
        end_frame();
    }
}
BENCHMARK(list_labels)->Name("list 300 outlined labels of 20 letters (below 0.5 ms)")->Unit(benchmark::kMillisecond);

// Without a graphics card this is work for all cores. A page fault is memory that the system had to hand out anew.
void draw_in_software(benchmark::State& state, const std::function<void()>& draw) {
    if (!open_screen(screen_kind::memory)) return state.SkipWithError("no OpenGL");
    auto draw_frame = [&] {
        begin_frame();
        draw_on_canvas();
        draw();
        end_frame();
        // OpenGL may return before anything is drawn. Without this wait the time would cover
        // little more than handing over the commands.
        glFinish();
    };
    for (int i = 0; i < 3; i++) draw_frame();  // loads what all others have
    // Read after the three frames above, so that their first use of memory is left out.
    const double faults = page_faults();
    for (auto _ : state) draw_frame();
    // kAvgIterations divides the difference by the number of frames, which gives faults per frame.
    state.counters["page faults"] = {page_faults() - faults, benchmark::Counter::kAvgIterations};
    close_screen();
}

void draw_labels(benchmark::State& state) {
    std::vector<std::uint8_t> pixels(1280 * 720 * 4, 90);
    // A picture of 1280 by 720 lies under the labels, so their edges are blended over it across
    // the whole canvas.
    sprite picture = sprite_from_pixels(1280, 720, pixels.data());
    draw_in_software(state, [&] {
        draw_sprite(picture, 0, 0, 0);
        write_labels(300);
    });
    release_sprite(picture);
}
// The processor time is that of all threads together, while the real time decides how long the
// benchmark runs.
BENCHMARK(draw_labels)
    ->Name("draw 300 labels over a picture in software (below 20 ms on 8 cores)")
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();

void draw_sprites(benchmark::State& state) {
    sprite picture = square_sprite(16);
    draw_in_software(state, [&] { scatter(picture, 10000); });
    release_sprite(picture);
}
BENCHMARK(draw_sprites)
    ->Name("draw 10,000 small sprites in software (below 20 ms on 8 cores)")
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();

// Every round writes a letter not used before, from U+4E00 on. The number of rounds is fixed at
// 2000, which ends at U+55CF, well inside the block of Chinese letters. All of them belong to one
// frame, so beginning and ending it is not timed.
void first_letters(benchmark::State& state) {
    if (!open_screen(screen_kind::memory)) return state.SkipWithError("no OpenGL");
    begin_frame();
    int letter = 0x4e00;
    for (auto _ : state) {
        // Puts the letter into UTF-8 by hand, in the three-byte form: 4, 6 and 6 bits. U+4E00
        // becomes E4 B8 80.
        std::string text{char(0xe0 | letter >> 12), char(0x80 | (letter >> 6 & 63)), char(0x80 | (letter & 63))};
        letter++;
        draw_text(0, 0, text, {.face = &face, .xscale = 2, .yscale = 2, .outline_width = 2});
    }
    end_frame();
    close_screen();
}
BENCHMARK(first_letters)
    ->Name("write a Chinese letter for the first time (below 0.3 ms)")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(2000);

// As large as a car's: its body kits, wheels and parts.
void load_group(benchmark::State& state) {
    // The page is written once, before the timing starts; just the reading is measured. It holds
    // 2048 x 2048 pixels of 4 bytes, about 16.8 MB.
    const std::string folder = std::filesystem::temp_directory_path();
    picture_group group{.name = "tavrelo-bench"};
    picture_page page{2048, 2048, std::vector<std::uint8_t>(2048 * 2048 * 4), {}};
    // i / 4 is the pixel and i / 8192 the row, so the four channels of a pixel are equal. The
    // largest value is 96 * 30 / 12 = 240, which fits a byte. The pattern varies, because a plain
    // area would pack unusually well if the file is compressed.
    for (std::size_t i = 0; i < page.pixels.size(); i++)
        page.pixels[i] = std::uint8_t(i / 4 % 97 * (i / 8192 % 31) / 12);
    group.pages.push_back(std::move(page));
    write_picture_group(folder, group);
    for (auto _ : state) benchmark::DoNotOptimize(read_picture_group(folder, group.name));
    std::filesystem::remove(folder + "/" + group.name);
}
BENCHMARK(load_group)->Name("read a car's pictures (below 50 ms)")->Unit(benchmark::kMillisecond);

// The index lists 1000 pictures with four frames each. The page is given a size but no pixels, as
// only the index is written and read.
void load_index(benchmark::State& state) {
    const std::string folder = std::filesystem::temp_directory_path();
    picture_group group{.name = "group", .pages = {{.width = 100, .height = 100}}};
    for (int i = 0; i < 1000; i++)
        group.pictures.push_back({"spr_picture_" + std::to_string(i), 10, 10, 5, 5, 1, std::vector<picture_frame>(4)});
    write_picture_index(folder, {group});
    for (auto _ : state) benchmark::DoNotOptimize(read_picture_index(folder));
    std::filesystem::remove(folder + "/index");
}
BENCHMARK(load_index)->Name("read the index of 1000 sprites (below 5 ms)")->Unit(benchmark::kMillisecond);

}  // namespace
