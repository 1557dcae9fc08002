/*
 * Checks the store that saved files are built on: named values, each with a kind and a first
 * value, that are set, written in one of three protection modes and read back. make_store()
 * declares one value of every kind and fill() replaces them all, so a value that was not read
 * shows up as the filled one. The last test builds file contents by hand with header() and passes
 * them straight to read(), without the disk.
 */
#include "save/vaulk.h"

#include <gtest/gtest.h>

#include <limits>

#include "../errors.h"
#include "engine/files.h"

using namespace tavrelo;

namespace {

Vaulk make_store(Vaulk::protection mode = Vaulk::scrambled) {
    Vaulk store{"test", mode};
    store.add_value("name", Vaulk::text, "USER");
    store.add_value("cash", Vaulk::number, 35500);
    store.add_value("won", Vaulk::flag, false);
    store.add_value("list", Vaulk::array, nlohmann::json::array());
    store.add_value("map", Vaulk::record, nlohmann::json::object());
    store.add_value("raw", Vaulk::buffer, nlohmann::json::binary({}));
    return store;
}

void fill(Vaulk& store) {
    store.set("name", "Ação 車");
    store.set("cash", 0.1);
    store.set("won", 1);
    store.set("list", {1, "two", {3}});
    store.set("map", {{"a", -7}});
    store.set("raw", nlohmann::json::binary({0, 255, 10}));
}

// Six bytes of name, the version, a zero and the mode, filled up to 64. With a version of five
// characters the mode is byte 12. A version of 70 is cut off by the resize and leaves neither its
// zero nor the mode.
std::string header(std::string_view version, char mode) {
    std::string bytes = "VAULK" + std::string(1, '\0') + std::string{version} + '\0' + mode;
    bytes.resize(64, 'x');
    return bytes;
}

}  // namespace

TEST(vaulk, every_protection_mode_brings_every_kind_of_value_back) {
    for (auto mode : {Vaulk::plain, Vaulk::base64, Vaulk::scrambled}) {
        // The reading store is scrambled each time, so it must take the mode from the file and not
        // from itself.
        Vaulk written = make_store(mode), read = make_store();
        fill(written);
        ASSERT_TRUE(written.save());
        ASSERT_TRUE(read.load());
        for (auto* name : {"name", "cash", "won", "list", "map", "raw"}) EXPECT_EQ(read.get(name), written.get(name));
        EXPECT_EQ(read_file(save_folder() + "test.vaulk").bytes[12], mode);
    }
}

TEST(vaulk, a_value_of_another_kind_is_refused) {
    Vaulk store = make_store();
    fill(store);
    // Text and infinity are refused and leave 0.1 in place. The flag does take 0.99, but as false,
    // although fill() had set it to true.
    store.set("cash", "much");
    store.set("cash", std::numeric_limits<double>::infinity());
    store.set("won", 0.99);
    EXPECT_EQ(store.get("cash"), 0.1);
    EXPECT_EQ(store.get("won"), false);
    EXPECT_THROW(store.get("csah"), std::logic_error);
    EXPECT_THROW(store.add_value("x", Vaulk::text, 1), std::logic_error);
}

TEST(vaulk, files_of_other_builds_load) {
    struct {
        std::string file;
        bool loads;
        double cash;
    } cases[] = {
        {header("1.4.0", 0) + R"({"cash": 7})", true, 7},
        {header("1.0.0", 3) + R"({"cash": 7, "name": 5})", true, 7},
        {header("9.1", 1) + to_base64(R"({"cash": 7})"), true, 7},
        {header("1.4.0", 0) + R"({"cash": 7, "future": 1})", false, 0.1},
        {header("1.4.0", 0) + R"([7])", false, 0.1},
        {header("1.4.0", 0) + R"({"cash": 7)", false, 0.1},
        {header("1.4.0", 1) + "e30", false, 0.1},
        {header("1.4.0", 2) + "e30", false, 0.1},
        {header(std::string(70, '1'), 0) + "{}", false, 0.1},
        {"VAULK", false, 0.1},
        {"", false, 0.1},
    };
    // A refused file must change nothing, so cash stays at 0.1 even where the text holds a 7. In a
    // file that loads, a missing name or one of the wrong kind keeps its value, while an unknown
    // name refuses the whole file.
    for (auto& each : cases) {
        Vaulk store = make_store();
        fill(store);
        EXPECT_EQ(store.read(each.file), each.loads) << each.file;
        EXPECT_EQ(logged_error("error loading file"), !each.loads);
        EXPECT_EQ(store.get("cash"), each.cash) << each.file;
        EXPECT_EQ(store.get("name"), "Ação 車") << each.file;
    }
}
