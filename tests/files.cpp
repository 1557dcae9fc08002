/*
 * Checks the helpers for files and their formats at the edges: base64, packed text, JSON, ini
 * files, and reading and writing on disk. Damaged or oversized input has to come back as an empty
 * result, a default or a state, not as an exception. The last test makes the system itself refuse
 * a write.
 */
#include "engine/files.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>

#include <nlohmann/json.hpp>

#include "errors.h"

using namespace tavrelo;

TEST(files, base64_is_the_common_kind) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {{"\xff\xfe\0", 3}, "//4A"}};
    for (auto& [bytes, text] : cases) {
        EXPECT_EQ(to_base64(bytes), text);
        EXPECT_EQ(from_base64(text), bytes);
    }
    // Padding that is missing, too long or in the middle, data after the padding, and a byte
    // outside the alphabet.
    for (auto* damaged : {"Zg=", "Zg", "Z===", "Z=g=", "Zg==Zg==", "Z\xffg="}) EXPECT_FALSE(from_base64(damaged));
}

TEST(files, packed_text_has_a_greatest_size) {
    std::string zeros(1 << 20, '0');
    std::string packed = deflate(zeros);
    EXPECT_LT(packed.size(), 2000u);
    EXPECT_EQ(inflate(packed, zeros.size()), zeros);
    // The limit is inclusive: 1048576 bytes pass with exactly that limit and fail with one less.
    EXPECT_FALSE(inflate(packed, zeros.size() - 1));
    EXPECT_FALSE(inflate(packed.substr(0, packed.size() / 2), zeros.size()));
    EXPECT_FALSE(inflate("", 100));
}

TEST(files, hostile_json_gives_nothing) {
    EXPECT_EQ(parse_json(R"({"a": [1, "[[", {}]})")->dump(), R"({"a":[1,"[[",{}]})");
    // Too deep with 65 brackets, and too many with 1250001 numbers. Brackets inside a string, as
    // in the line above, do not count as depth.
    std::string deep(65, '['), many = "[0";
    for (int i = 0; i < 1'250'000; i++) many += ",0";
    for (auto& text : {std::string{}, std::string{"{"}, std::string{"[1e999]"}, std::string{"\"\xff\""},
                       deep + std::string(65, ']'), many + "]"})
        EXPECT_FALSE(parse_json(text));
}

TEST(files, ini_keeps_numbers_exact_and_unknown_keys_alive) {
    // Quotes around a number are taken off, lines that make no sense are skipped, and "1,5" and
    // "nan" are no numbers, so the default 3 comes back.
    ini_file file{
        "; drawn by hand\r\n[meta]\r\nlayout_version = \"1.000\"\nfuture=7\n[bad\nnonsense\n[b]\nx=1,5\ny=nan"};
    EXPECT_EQ(file.number("meta", "layout_version", 0), 1);
    EXPECT_EQ(file.number("b", "x", 3), 3);
    EXPECT_EQ(file.number("b", "y", 3), 3);
    file.set("meta", "time", 1234567890.1);
    // Written as it is, the line break would begin a section [b] in the file. It comes back as a
    // blank, while quotes and outer blanks are kept.
    file.set("meta", "name", " \"a\"\n[b] = ");
    ini_file again{file.str()};
    EXPECT_EQ(again.number("meta", "time", 0), 1234567890.1);
    EXPECT_EQ(again.text("meta", "name", ""), " \"a\" [b] = ");
    EXPECT_EQ(again.number("meta", "future", 0), 7);
}

TEST(files, a_write_that_fails_leaves_the_old_file) {
    const std::string path = save_folder() + "file";
    EXPECT_TRUE(write_file(path, "old"));
    // By default this signal ends the process when a file grows past the limit. Ignored, it lets
    // the write return an error instead.
    signal(SIGXFSZ, SIG_IGN);
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // Only the soft limit goes down to 10 bytes. With the hard one untouched, the old value can be
    // set again, which happens before anything is checked.
    rlimit small{10, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    bool written = write_file(path, std::string(100, 'x'));
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_FALSE(written);
    EXPECT_TRUE(logged_error("File too large"));
    EXPECT_EQ(read_file(path).bytes, "old");
    // Whatever the failed write had begun must not lie around beside the old file.
    EXPECT_EQ(list_files(save_folder(), ""), std::vector<std::string>{"file"});
    EXPECT_EQ(read_file(path, 2).state, file_state::too_large);
    EXPECT_EQ(read_file("/dev/zero").state, file_state::unreadable);
}
