/*
 * Fixed lists of colours and names for characters, each offered whole as a span and as one random
 * pick. The names are also searched the other way round, to tell from a name's position whether it
 * is a woman's.
 */
#include "frame/npc.h"

#include <algorithm>

#include "engine/numbers.h"

namespace tavrelo {

namespace {

// Some colours stand here more than once, such as rgb(192, 192, 192) three times, and each entry
// can be picked by itself. Removing repeats changes the mix and shifts the index of what follows.
constexpr color body_colors[] = {
    rgb(0, 0, 0),       rgb(255, 255, 255), rgb(255, 0, 0),     rgb(0, 128, 0),     rgb(0, 0, 255),
    rgb(128, 128, 128), rgb(192, 192, 192), rgb(64, 64, 64),    rgb(255, 160, 64),  rgb(128, 0, 0),
    rgb(0, 255, 0),     rgb(0, 0, 128),     rgb(0, 128, 128),   rgb(0, 255, 255),   rgb(192, 192, 192),
    rgb(128, 128, 0),   rgb(255, 0, 255),   rgb(0, 50, 0),      rgb(139, 0, 0),     rgb(220, 20, 60),
    rgb(255, 20, 147),  rgb(255, 105, 180), rgb(199, 21, 133),  rgb(255, 0, 127),   rgb(178, 34, 34),
    rgb(75, 0, 130),    rgb(138, 43, 226),  rgb(148, 0, 211),   rgb(153, 50, 204),  rgb(186, 85, 211),
    rgb(221, 160, 221), rgb(238, 130, 238), rgb(128, 0, 128),   rgb(0, 0, 139),     rgb(0, 0, 205),
    rgb(25, 25, 112),   rgb(0, 71, 171),    rgb(65, 105, 225),  rgb(30, 144, 255),  rgb(0, 191, 255),
    rgb(70, 130, 180),  rgb(100, 149, 237), rgb(176, 224, 230), rgb(0, 100, 0),     rgb(34, 139, 34),
    rgb(0, 128, 0),     rgb(60, 179, 113),  rgb(46, 139, 87),   rgb(0, 139, 139),   rgb(32, 178, 170),
    rgb(72, 209, 204),  rgb(64, 224, 208),  rgb(127, 255, 212), rgb(255, 69, 0),    rgb(255, 99, 71),
    rgb(255, 127, 80),  rgb(139, 69, 19),   rgb(160, 82, 45),   rgb(205, 133, 63),  rgb(210, 105, 30),
    rgb(101, 67, 33),   rgb(47, 79, 79),    rgb(112, 128, 144), rgb(119, 136, 153), rgb(105, 105, 105),
    rgb(169, 169, 169), rgb(192, 192, 192), rgb(75, 0, 75),     rgb(0, 75, 75),     rgb(139, 0, 139),
    rgb(85, 107, 47),   rgb(107, 142, 35),  rgb(188, 143, 143), rgb(250, 128, 114), rgb(233, 150, 122),
    rgb(240, 128, 128), rgb(205, 92, 92)};

constexpr color green = rgb(0, 128, 0), blue = rgb(0, 0, 255), grey = rgb(128, 128, 128), silver = rgb(192, 192, 192),
                dark_grey = rgb(64, 64, 64);
// Silver fills two of the eight places, at index 5 and 7.
constexpr color tints[] = {black, white, green, blue, grey, silver, dark_grey, silver};

// Must match the order of names: index 39 is "Audrey", the last woman, and 40 is "Carlos". A
// woman's name added to the list belongs before "Carlos" and raises this number by one.
constexpr int women = 40;  // who come first
constexpr const char* names[] = {
    "Adriana", "Camila",   "Larissa",  "Juliana", "Fernanda", "Beatriz", "Gabriela", "Mariana",  "Bruna",   "Renata",
    "Vanessa", "Tatiana",  "Carolina", "Luana",   "Isadora",  "Rafaela", "Mônica",   "Débora",   "Simone",  "Viviane",
    "Emily",   "Olivia",   "Sophie",   "Chloe",   "Grace",    "Hannah",  "Megan",    "Ashley",   "Brooke",  "Jessica",
    "Lauren",  "Amber",    "Heather",  "Kelly",   "Rachel",   "Molly",   "Abigail",  "Scarlett", "Holly",   "Audrey",
    "Carlos",  "Pedro",    "Lucas",    "Mateus",  "Rafael",   "Gustavo", "Felipe",   "Thiago",   "Rodrigo", "Marcelo",
    "Renato",  "Henrique", "Leandro",  "Murilo",  "Danilo",   "Samuel",  "Júlio",    "César",    "James",   "Oliver",
    "Ethan",   "Mason",    "Logan",    "Tyler",   "Dylan",    "Connor",  "Wyatt",    "Austin",   "Travis",  "Marcus",
    "Derek",   "Brandon",  "Jason",    "Kevin",   "Walter",   "Frank",   "Harold",   "Dennis"};

}  // namespace

// This span and the two like it below view constant arrays that live as long as the program, so
// callers may keep them.
std::span<const color> NpcColors() { return body_colors; }
color RandomNpcColor() { return random_of(body_colors); }

std::span<const color> InsufilmIAColor() { return tints; }
color RandomIAColor() { return random_of(tints); }

std::span<const char* const> NpcNames() { return names; }
const char* RandomNpcName() { return random_of(names); }
bool is_womans_name(std::string_view name, bool otherwise) {
    // Compares the text, not the pointers, since name is a string_view. Case and accents must
    // match exactly: "Monica" does not find "Mônica".
    auto found = std::ranges::find(names, name);
    // A name outside the list gets the caller's own answer, so otherwise decides for names from
    // elsewhere.
    return found == std::end(names) ? otherwise : found - names < women;
}

}  // namespace tavrelo
