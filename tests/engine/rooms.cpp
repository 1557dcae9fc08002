/*
 * Runs a game of five small object kinds without a window and checks how rooms are loaded, played,
 * drawn and left. The kinds are registered under the names that a room file gives as type, and
 * their listed fields can be set by the file's properties. Input goes through the headless game
 * and is seen by the objects in step() during the next frames. Some tests use the yard file,
 * others write a room of their own to the temporary folder first.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "../errors.h"
#include "engine/files.h"
#include "engine/room.h"
#include "engine/room_file.h"
#include "engine/screen.h"
#include "engine/testing.h"
#include "frontend/state.h"

namespace tavrelo {
namespace {

// A small game: a cart collects crates in a yard.

sprite make_block(int side) {
    // Four bytes for each pixel, all 255, give an opaque white square. Its origin is the middle,
    // so a block of 40 reaches 20 to either side of its x.
    std::vector<std::uint8_t> pixels(std::size_t(side * side * 4), 255);
    return sprite_from_pixels(side, side, pixels.data(), side / 2, side / 2);
}

// Shared by all tests of the file: whoever compares it has to clear it right before the frame in
// question.
std::string order;  // in which the objects draw

struct yard_object : object {
    void draw() override { order += kind_name() + " "; }
};

struct pedal : yard_object {
    bool down = false;
    void created() override { picture = make_block(80); }
    void step() override {
        // Worked out afresh in each step, so the pedal comes up as soon as no finger is on it. The
        // loop goes through all finger numbers, because those in use need not follow each other.
        down = false;
        for (int finger = 0; finger < touch_points; finger++)
            down = down || (touch_held(finger) && holds(canvas_to_room(touch_at(finger))));
    }
};
const object_kind<pedal> pedal_kind{"pedal"};

struct cart : yard_object {
    double pace = 1;
    void created() override { picture = make_block(40); }
    void step() override {
        // Key, stick and pedal are alternatives and do not add up: two at once still move the cart
        // by one pace. The pedal is looked at last, and a room with a cart needs one.
        if (held(key::right) || axis(pad::left_x) > 0.4 || first<pedal>()->down) x += pace;
    }
};
const object_kind<cart> cart_kind{"cart", {{"pace", &cart::pace}}};

struct crate : yard_object {
    std::string content;
    bool heavy = false;
    void created() override { picture = make_block(20); }
    void touching(object&) override {
        // A heavy crate stays where it is when touched, unless the space bar is down in that
        // moment.
        if (!heavy || held(key::space)) remove();
    }
};
const object_kind<crate> crate_kind{"crate", {{"content", &crate::content}, {"heavy", &crate::heavy}}};
// Without this pair the engine has no reason to call touching() when the cart meets a crate.
const watch_collisions<cart, crate> watched;

struct lamp : yard_object {
    bool lit = false;
    int colour = 1;
    void created() override { picture = make_block(30); }
    void step() override {
        // The place is tested before the click is taken. The other way round, a lamp that is not
        // under the pointer would use up the click meant for another one.
        if (holds(pointer()) && take(key::left_click)) lit = !lit;
    }
};
const object_kind<lamp> lamp_kind{"lamp", {{"colour", &lamp::colour, 1, 3}}};

// Goes with the player from yard to yard.
struct referee : yard_object {
    int yards = 0, cleared = 0;
    // Keeps the object and its counts when the room starts again. The room file has a referee too,
    // and the first test makes sure that there are not two of them afterwards.
    void created() override { persistent = true; }
    void room_started() override { yards++; }
    void step() override {
        // Both halves of the comma belong to the condition: an empty yard is counted once and
        // started again.
        if (count<crate>() == 0) cleared++, restart_room();
    }
};
const object_kind<referee> referee_kind{"referee"};

constexpr const char* yard = "tests/engine/yard.tmj";

TEST(rooms, can_be_played_with_keys_pad_mouse_and_fingers) {
    headless game{yard};
    // Stops at the wanted number of crates or after 100 frames, so a cart that is stuck fails the
    // test and does not hang it.
    auto play_until = [&](int crates) {
        for (int i = 0; i < 100 && count<crate>() != crates; i++) game.frame();
        EXPECT_EQ(count<crate>(), crates);
    };
    game.press(key::right);
    play_until(2);
    game.release(key::right);
    // The edges are 20 from the middle of the cart and 10 from that of a crate, so they meet when
    // the two are 30 apart.
    EXPECT_EQ(first<cart>()->x, 180) << "they touch when their edges pass each other";

    game.connect_pad(0);
    game.tilt(pad::left_x, 1);
    play_until(1);
    game.tilt(pad::left_x, 0);

    game.click(905, 80);
    auto lamps = all<lamp>().begin();
    EXPECT_TRUE((*lamps)->lit);
    ++lamps;
    EXPECT_FALSE((*lamps)->lit) << "one click, one lamp";

    // The finger numbers 0 and 3 leave a gap, which the pedal's loop has to cope with.
    game.touch(0, 30, 30);
    game.touch(3, 1210, 650);
    game.frames(30);
    EXPECT_EQ(first<crate>()->content, "a horn") << "too heavy without the space bar";
    first<cart>()->x = 500;
    game.press(key::space);
    play_until(0);
    // Time for the referee to see the empty yard and for the room to start again, with its three
    // crates and the cart back at 100.
    game.frames(2);
    EXPECT_EQ(count<crate>(), 3) << "the next yard";
    EXPECT_EQ(first<cart>()->x, 100);
    ASSERT_EQ(count<referee>(), 1) << "the same one as before";
    EXPECT_EQ(first<referee>()->yards, 2);
    EXPECT_EQ(first<referee>()->cleared, 1);
}

TEST(rooms, keep_clicks_from_what_a_screen_covers) {
    headless game{yard};
    lamp& covered = *first<lamp>();
    frontend.esc = 1;
    game.click(905, 80);
    EXPECT_FALSE(covered.lit);
    // A smaller depth lies further in front, so -1 lifts the lamp's layer over the open screen and
    // the same click now reaches it.
    find_layer(covered.layer)->depth = -1;
    game.click(905, 80);
    EXPECT_TRUE(covered.lit) << "now it lies above the screen";
}

TEST(rooms, give_their_objects_place_values_and_depth) {
    headless game{yard};
    order.clear();
    game.frame();
    EXPECT_EQ(order, "lamp lamp cart crate crate crate pedal referee ");
    EXPECT_EQ(room_width(), 1280);
    EXPECT_EQ(room_height(), 720);
    // Depth 1000 sends the controls to the back, and hiding the yard takes its lamps, cart and
    // crates out of the drawing. The referee is still drawn because it has changed its layer; the
    // one lamp in the result is the new one from the attic.
    find_layer("Controls")->depth = 1000;
    find_layer("Yard")->visible = false;
    first<referee>()->layer = "Controls";
    create<lamp>(0, 0, "Attic");
    order.clear();
    game.frame();
    EXPECT_EQ(order, "referee pedal lamp ") << "a layer that the room lacks is above all others";
    auto crates = all<crate>().begin();
    ++crates;
    EXPECT_EQ((*crates)->content, "tyres");
    EXPECT_EQ((*crates)->how.angle, -90);
    EXPECT_EQ((*crates)->x, 400);
}

// Tiled turns and mirrors a tile about its lower left corner, here at (100, 200).
TEST(rooms, show_tiles_where_the_editor_does) {
    headless game;
    std::vector<std::uint8_t> pixels(40 * 20 * 4, 255);
    const std::string path = testing::TempDir() + "tiles.tmj",
                      name = sprite_from_pixels(40, 20, pixels.data(), 10, 5).name();
    // Tile 7 is id 2 of a set that begins at 5, and its picture has the origin (10, 5). Unturned
    // it covers (100, 180) to (140, 200), which puts the origin at (110, 185). Turned by 90
    // degrees, the offset (10, -15) from the corner becomes (15, 10), hence (115, 210); the editor
    // counts clockwise, the engine the other way. The two large numbers are 7 with bit 31 or bit
    // 30 set, by which Tiled marks a tile mirrored sideways or upside down.
    struct {
        const char* tile;
        double x, y, xscale, yscale, angle;
    } cases[] = {
        {R"("gid": 7, "width": 40, "height": 20)", 110, 185, 1, 1, 0},
        {R"("gid": 7, "width": 80, "height": 10)", 120, 192.5, 2, 0.5, 0},
        {R"("gid": 7, "width": 40, "height": 20, "rotation": 90)", 115, 210, 1, 1, -90},
        {R"("gid": 2147483655, "width": 40, "height": 20)", 130, 185, -1, 1, 0},
        {R"("gid": 1073741831, "width": 40, "height": 20)", 110, 195, 1, -1, 0},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.tile);
        // The stream is a temporary and closes at the end of the statement, so the whole room is
        // on disk before it is loaded.
        std::ofstream{path}
            << R"({"width": 64, "height": 36, "tilewidth": 20, "tileheight": 20, "tilesets": [)"
            << R"({"firstgid": 5, "tiles": [{"id": 2, "imagewidth": 40, "imageheight": 20, "image": "../art/)" << name
            << R"(.svg"}]}], "layers": [{"type": "objectgroup", "name": "L", "objects": [)"
            << R"({"type": "object", "x": 100, "y": 200, )" << each.tile << "}]}]}";
        go_to_room(path);
        game.frame();
        ASSERT_EQ(count<object>(), 1);
        object& tile = *first<object>();
        EXPECT_EQ(tile.picture.name(), name);
        EXPECT_NEAR(tile.x, each.x, 1e-9);
        EXPECT_NEAR(tile.y, each.y, 1e-9);
        EXPECT_EQ(tile.how.xscale, each.xscale);
        EXPECT_EQ(tile.how.yscale, each.yscale);
        EXPECT_EQ(tile.how.angle, each.angle);
    }
}

TEST(rooms, name_what_is_wrong_and_go_on) {
    const std::string path = testing::TempDir() + "broken.tmj";
    // Puts a good layer with lamp 9 behind the given ones. If that lamp is there afterwards,
    // loading went on past the mistake. The text passed in has to end with a comma.
    auto room_with = [](std::string layers) {
        return R"({"width": 64, "height": 36, "tilewidth": 20, "tileheight": 20, "layers": [)" + layers +
               R"({"type": "objectgroup", "name": "L", "objects": [{"id": 9, "type": "lamp", "x": 1, "y": 2}]}]})";
    };
    auto object_with = [&](std::string facts) {
        return room_with(R"({"type": "objectgroup", "name": "L", "objects": [{"id": 7, )" + facts + "}]},");
    };
    // The lamps tell how much a mistake costs. Unreadable JSON or a room without a width leaves
    // none. A bad layer or object leaves lamp 9 alone. A property that cannot be set leaves its
    // object in the room, which makes two, but a colour outside 1 to 3 takes the object out again.
    struct {
        std::string file, message;
        int lamps = 1;
    } cases[] = {
        {"{\n  \"width\": oops", "line 2, column 12", 0},
        {"{}", "key 'width' not found", 0},
        {room_with(R"({"type": "tilelayer", "name": "T"},)"),
         "layer T: a room has object layers and image layers, no tilelayer"},
        {room_with(R"({"type": "imagelayer", "name": "T", "image": "../art/spr_no.svg"},)"),
         "layer T: there is no picture spr_no"},
        {room_with(R"({"type": "objectgroup", "name": "T", "opacity": "much"},)"), "layer T: type must be number"},
        {room_with(R"({"type": "objectgroup", "name": "T", "properties": [{"name": "deep", "value": 1}]},)"),
         "layer T: cannot set deep to 1"},
        {object_with(R"("type": "ghost", "x": 1, "y": 2)"), "object 7 (ghost): there is no such kind"},
        {object_with(R"("type": "lamp", "x": 1)"), "object 7 (lamp): key 'y' not found"},
        {object_with(R"("type": "lamp", "x": 1, "y": 2, "properties": [{"name": "lit", "value": 1}])"),
         "object 7 (lamp): cannot set lit to 1", 2},
        {object_with(R"("type": "lamp", "x": 1, "y": 2, "properties": [{"name": "picture", "value": "spr_no"}])"),
         "object 7 (lamp): cannot set picture to spr_no", 2},
        {object_with(R"("type": "lamp", "x": 1, "y": 2, "properties": [{"name": "colour", "value": 4}])"),
         "object 7 (lamp): is left out, its colour must be from 1 to 3"},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.message);
        std::ofstream{path} << each.file;
        headless game{path};
        EXPECT_TRUE(logged_error(path, each.message)) << log_lines().back().text;
        EXPECT_EQ(count<lamp>(), each.lamps);
        game.frame();
        EXPECT_TRUE(game.running());
    }
}

TEST(rooms, of_the_game_hold_only_what_it_knows) {
    for (const std::string& room : all_rooms()) headless{room}.frame();  // anything else is an error in the log
}

TEST(rooms, begin_anew_when_the_next_one_cannot_be_entered) {
    headless game{yard};
    // One crate less marks the room as played. Three crates at the end show that it was begun anew
    // and not merely kept.
    first<crate>()->remove();
    go_to_room("Nowhere");
    game.frame();
    EXPECT_TRUE(logged_error("Nowhere.tmj cannot be read"));
    EXPECT_TRUE(in_room(yard));
    EXPECT_EQ(count<crate>(), 3);
    end_game();
    game.frame();
    EXPECT_FALSE(game.running());
    EXPECT_EQ(count<object>(), 0);
}

}  // namespace
}  // namespace tavrelo
