// The pages of the parts store.
#include "computer/parts_store.h"

#include <fmt/format.h>

#include "catalogue/car_models.h"
#include "computer/state.h"
#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/words.h"
#include "parts/item_picture.h"
#include "parts/orders.h"
#include "parts/part_levels.h"
#include "player/state.h"
#include "save/cars.h"

namespace tavrelo {

namespace {

const application_kind<parts_store> kind{app::parts_store};

// Each text8 in these pages gives its texts in one order: Portuguese, English, Spanish, Italian,
// French, Chinese, Russian, Japanese. A new text must keep that order, since position alone tells
// the languages apart.
constexpr text8 slogan{"O universo dos gearheads está aqui!",
                       "The universe of gearheads is here!",
                       "¡El universo de los fierreros está aquí!",
                       "L'universo dei patiti di motori è qui!",
                       "L'univers des fous de mécanique est ici !",
                       "车迷的天地就在这里！",
                       "Вселенная автофанатов здесь!",
                       "クルマ好きの世界がここに！"};
constexpr text8 internal_parts{"PEÇAS INTERNAS",  "INTERNAL PARTS", "PIEZAS INTERNAS",   "PEZZI INTERNI",
                               "PIÈCES INTERNES", "内部零件",       "ВНУТРЕННИЕ ДЕТАЛИ", "内部パーツ"};
constexpr text8 external_parts{"PEÇAS EXTERNAS",  "EXTERNAL PARTS", "PIEZAS EXTERNAS", "PEZZI ESTERNI",
                               "PIÈCES EXTERNES", "外部零件",       "ВНЕШНИЕ ДЕТАЛИ",  "外部パーツ"};
constexpr text8 looking_for{"O que você está procurando?",
                            "What are you looking for?",
                            "¿Qué estás buscando?",
                            "Che cosa cerchi?",
                            "Que cherchez-vous ?",
                            "你在找什么？",
                            "Что вы ищете?",
                            "何をお探しですか？"};
// Ends with its own colon and space, because the banner joins it to the category name with nothing
// between. The Chinese and Japanese texts need no space after their wide colon.
constexpr text8 section{
    "Seção: ", "Section: ", "Sección: ", "Sezione: ", "Rayon : ", "分类：", "Раздел: ", "カテゴリ："};
constexpr text8 in_section{"Você está na seção: ", "You are in the section: ", "Estás en la sección: ",
                           "Sei nella sezione: ",  "Vous êtes au rayon : ",    "当前分类：",
                           "Вы в разделе: ",       "現在のカテゴリ："};
constexpr text8 aspirated{"ASPIRADO", "ASPIRATED", "ASPIRADO", "ASPIRATO", "ATMO", "自然吸气", "АТМО", "NA"};

// One category of the store: its position in the array is the category number, and the caption
// shows while the pointer is on its tile. In suits the character at index nivel decides the tag.
// With "-TTA", nivel 0 gets none, 1 and 2 get the turbo tag, 3 gets the aspirated one, and from 4
// on there is none because the string has ended.
struct shelf {
    text8 caption;
    std::string_view suits = "";  // a letter for each level: T for engines with a turbo, A for those without
};

// clang-format off
constexpr shelf internal_shelves[kinds_inside] = {
    {{"PISTÕES", "PISTONS", "PISTONES", "PISTONI", "PISTONS", "活塞", "ПОРШНИ", "ピストン"}, "-TTA"},
    {{"BIELAS", "RODS", "BIELAS", "BIELLE", "BIELLES", "连杆", "ШАТУНЫ", "コンロッド"}, "-TTAA"},
    {{"CABEÇOTE", "CYLINDER HEAD", "CULATA", "TESTATA", "CULASSE", "气缸盖", "ГБЦ", "シリンダーヘッド"}, "-TT"},
    {{"COMANDO", "CAMSHAFT", "ÁRBOL DE LEVAS", "ALBERO A CAMME", "ARBRE À CAMES",
      "凸轮轴", "РАСПРЕДВАЛ", "カムシャフト"}, "-TT"},
    {{"VIRABREQUIM", "CRANKSHAFT", "CIGÜEÑAL", "ALBERO MOTORE", "VILEBREQUIN",
      "曲轴", "КОЛЕНВАЛ", "クランクシャフト"}, "-TT"},
    {{"BLOCO", "ENGINE BLOCK", "BLOQUE", "BLOCCO MOTORE", "BLOC MOTEUR", "缸体", "БЛОК ДВИГАТЕЛЯ", "エンジンブロック"}},
};
// The position here is also the categoria of the part, so rows cannot be reordered or inserted
// freely: turbos, valves and wheelie_bars below, and the injectors and transmission numbers used
// for the cart, are indexes into this order.
constexpr shelf external_shelves[kinds_outside] = {
    {{"ADMISSÃO", "INTAKE", "ADMISIÓN", "ASPIRAZIONE", "ADMISSION", "进气", "ВПУСК", "インテーク"}, "-TTAA"},
    {{"FILTRO", "FILTER", "FILTRO", "FILTRO", "FILTRE", "滤清器", "ФИЛЬТР", "フィルター"}},
    {{"INTERCOOLER", "INTERCOOLER", "INTERCOOLER", "INTERCOOLER", "INTERCOOLER",
      "中冷器", "ИНТЕРКУЛЕР", "インタークーラー"}},
    {{"COLETOR", "MANIFOLD", "COLECTOR", "COLLETTORE", "COLLECTEUR", "歧管", "КОЛЛЕКТОР", "マニホールド"}, "-TA"},
    {{"EMBREAGEM", "CLUTCH", "EMBRAGUE", "FRIZIONE", "EMBRAYAGE", "离合器", "СЦЕПЛЕНИЕ", "クラッチ"}},
    {{"PNEUS", "TIRES", "NEUMÁTICOS", "PNEUMATICI", "PNEUS", "轮胎", "ШИНЫ", "タイヤ"}},
    {{"TRANSMISSÃO", "TRANSMISSION", "TRANSMISIÓN", "TRASMISSIONE", "TRANSMISSION",
      "变速箱", "ТРАНСМИССИЯ", "トランスミッション"}},
    {{"RADIADOR", "RADIATOR", "RADIADOR", "RADIATORE", "RADIATEUR", "散热器", "РАДИАТОР", "ラジエーター"}},
    {{"RADIADOR DE ÓLEO", "OIL RADIATOR", "RADIADOR DE ACEITE", "RADIATORE OLIO", "RADIATEUR D'HUILE",
      "机油散热器", "МАСЛЯНЫЙ РАДИАТОР", "オイルラジエーター"}},
    {{"NITRO", "NITRO", "NITRO", "NITRO", "NITRO", "氮气", "НИТРО", "ニトロ"}},
    {{"TURBO", "TURBO", "TURBO", "TURBO", "TURBO", "涡轮", "ТУРБО", "ターボ"}},
    {everywhere("VELKAROTECH")},
    {{"BOMBA", "PUMP", "BOMBA", "POMPA", "POMPE", "燃油泵", "НАСОС", "ポンプ"}},
    {{"BICOS", "INJECTORS", "INYECTORES", "INIETTORI", "INJECTEURS", "喷油嘴", "ФОРСУНКИ", "インジェクター"}},
    {{"VÁLVULA DE ALÍVIO", "BLOW-OFF VALVE", "VÁLVULA DE ALIVIO", "VALVOLA POP-OFF", "SOUPAPE DE DÉCHARGE",
      "泄压阀", "КЛАПАН СБРОСА", "ブローオフバルブ"}},
    {{"WHEELIE BAR", "WHEELIE BAR", "BARRA ANTI-CABALLITO", "BARRA ANTI-IMPENNATA", "BARRE ANTI-CABRAGE",
      "防翘轮杆", "ВИЛИБАР", "ウィリーバー"}},
    {{"TRAÇÃO", "DRIVETRAIN", "TRACCIÓN", "TRAZIONE", "TRACTION", "驱动系统", "ПРИВОД", "駆動"}},
    {{"CARBURADOR", "CARBURETOR", "CARBURADOR", "CARBURATORE", "CARBURATEUR", "化油器", "КАРБЮРАТОР", "キャブレター"}},
};
// clang-format on

constexpr int turbos = 10, valves = 14, wheelie_bars = 15;

// Slanted bars along the foot of a tile, one lit for each step above the stock part.
void draw_steps(const box& tile, int nivel, int levels, color lit) {
    // The stock part takes no bar, so a category of 5 levels has 4 bars, and nivel 2 lights the
    // first two. With a single level steps is 0 and the loop draws nothing.
    int steps = levels - 1;
    // Bars stand 22 apart until they would pass the tile's margins. A tile 172 wide leaves 148, so
    // 6 bars keep the full pitch and 7 are squeezed to about 21.1. The row is centred on the tile
    // in both cases.
    double pitch = std::min(22.0, (tile.width() - 24) / steps), left = tile.middle().x - pitch * steps / 2;
    for (int i = 0; i < steps; i++) {
        color fill = i < nivel ? lit : rgb(214, 204, 190);
        double from = left + i * pitch, to = from + pitch - 3, top = tile.bottom - 16, bottom = tile.bottom - 9;
        // The corners go top, bottom, top, bottom, as a triangle strip needs. Moving the two top
        // corners 3 to the right makes the slant.
        vertex corners[] = {{from + 3, top, fill}, {from, bottom, fill}, {to + 3, top, fill}, {to, bottom, fill}};
        fill_strip(corners);
    }
}

void draw_tag(const box& tile, std::string_view text, color fill) {
    box tag{tile.left + 6, tile.top + 6, tile.left + 80, tile.top + 23};
    fill_box(tag, fill, 1, 4);
    write_on_page(tag.middle().x, tag.middle().y, text, 0.55, white, {.face = &Montserrat_Italic, .width = 68});
}

}  // namespace

parts_store::parts_store() : shop{{"REZOVEV", "WWW.REZOVEV.VRUM", orange, rgb(226, 205, 170)}} {
    // Either count being zero or negative is enough to run GetPiston, and it runs before a page is
    // drawn.
    if (driving.piston <= 0 || save.n_pistao <= 0) GetPiston();
}

void parts_store::draw() {
    begin_page();
    // Rises by 0.1 a frame while a part is being asked about, and sinks by 0.025 otherwise. A
    // question opened soon after another therefore starts from what is left of the old fade
    // instead of from 0.
    _venture_buy_alpha = approach(_venture_buy_alpha, _venture_buy ? 1 : 0, (_venture_buy ? 0.1 : 0.025) * frame.dt);
    // The order of these tests matters. The cart hides everything else, and the count picker must
    // come before the question, because _venture_buy is still set while the player picks a count
    // and would otherwise bring the question back.
    if (_cart_open) draw_cart();
    else if (_piston_select_open) draw_count_picker();
    else if (_venture_buy) draw_confirmation();
    else if (_venture_menu == home) draw_home();
    else draw_shelves();
    draw_cart_button();
    end_page();
}

void parts_store::draw_home() {
    draw_front(slogan());
    if (door(0, "spr_venture_icons", 0, internal_parts())) _venture_menu = internal;
    if (door(1, "spr_venture_icons", 1, external_parts())) _venture_menu = external;
    if (_venture_menu != home) wait();
}

void parts_store::draw_shelves() {
    // Minus one means that no category is open and the grid of categories shows; other values are
    // the open category, counted from 0 on both the internal and the external side. It is read
    // once, so a tile chosen in the loop below changes the page only in the next frame and the
    // tile count stays right for this one.
    int open = desktop.venture_pecas;
    bool inner = _venture_menu == internal, grid = open == -1;
    int tiles = grid ? int(inner ? std::size(internal_shelves) : std::size(external_shelves))
                     : int((inner ? GetPartLevelsArray(open) : GetPartLevelsArray2(open)).size());
    // Scrolling comes before the drawing, so that the bar, the banner and the tiles all use the
    // same new offset. The limit depends on the number of tiles, which is why that is worked out
    // first.
    scroll(tiles);
    draw_scroll_bar(tiles);

    drawn_at moved{0, _y};
    if (grid) draw_banner(looking_for());
    else if (inner) draw_banner(fmt::format("{}{}", section(), VenturePecas()));
    else draw_banner(fmt::format("{}{}", in_section(), VenturePecasExterna()));
    for (int i = 0; i < tiles; i++) {
        if (grid) draw_category(i);
        else if (!DeliveryGetItemId(categoria_of(open), i).empty()) draw_level(categoria_of(open), i, tiles);
    }
    // The arrow comes first in the condition, so it is called even while the delay runs. One press
    // goes up one step: from the levels to the grid, or from the grid to the front page.
    if (!back_arrow() || _delay > 0) return;
    if (grid) _venture_menu = home;
    desktop.venture_pecas = -1;
    to_top();
}

void parts_store::draw_category(int category) {
    box tile = tile_area(category);
    auto [x, y] = tile.middle();
    bool lit = hovers(tile), inner = _venture_menu == internal;
    double size = lit ? 0.45 : 0.52;
    look how{.xscale = size, .yscale = size};
    // The picture shrinks and moves up to make room for the caption strip, which only a lit tile
    // has.
    if (lit) y -= 14;
    draw_tile(tile, lit);
    if (category == wheelie_bars) draw_sprite("spr_venture_wb", 0, x, y, how);
    else draw_sprite(inner ? sprite{"spr_venture_interna"} : sprite{"spr_venture_externa"}, category, x, y, how);
    if (!lit) return;

    fill_box({tile.left + 6, tile.bottom - 32, tile.right - 6, tile.bottom - 6}, orange, 1, 5);
    // The two arrays differ in length and so in type; taking the address of the first element
    // gives both branches the same pointer type.
    write_on_page(x, tile.bottom - 19, (inner ? internal_shelves : &external_shelves[0])[category].caption(), 0.44,
                  white, {.face = &by_language(Montserrat_Italic2), .width = tile.width() - 22});
    if (!chosen(tile)) return;
    desktop.venture_pecas = category;
    wait();
    to_top();
}

// Draws one level of a part. At rest the tile shows the picture and its steps; under the pointer
// it shows the name, price and tag instead, and can be chosen. Here categoria already includes the
// 100 of the internal parts, and the level must have an item.
void parts_store::draw_level(int categoria, int nivel, int levels) {
    const ItemData& item = *inventory_get_item_data(DeliveryGetItemId(categoria, nivel));
    box tile = tile_area(nivel);
    double x = tile.middle().x;
    bool lit = hovers(tile), inner = categoria >= inside;
    draw_tile(tile, lit);
    if (!lit) {
        draw_item(item, x, tile.top + 69, 146);
        return draw_steps(tile, nivel, levels, orange);
    }

    bool boosts = categoria == turbos && nivel > 0;
    lettering within{.width = tile.width() - 14};
    draw_item(item, x, tile.top + 48, 104);
    // A turbo above stock gets an extra line for its pressure, so its name ends 7 higher than that
    // of other parts.
    const double foot = tile.bottom - (boosts ? 36 : 29);
    draw_item_name({tile.left + 7, foot - 34, tile.right - 7, foot}, part_name(categoria, nivel),
                   {.face = &by_language(Montserrat_Italic), .xscale = 0.72, .yscale = 0.72, .fill = ink});
    if (boosts)
        write_on_page(x, tile.bottom - 33, fmt::format("{} KG / {} PSI", GetPressureTurbo(nivel), GetPsiTurbo(nivel)),
                      0.56, ink, within);
    // A counted part has no single price yet, as it depends on the number the player picks later,
    // so dots stand in its place.
    std::string price = !counted(categoria) ? labelled(total_label(), dollars(part_price(categoria, nivel)))
                        : inner             ? labelled(total_label(), "...")
                                            : std::string{total_label()} + " ...";
    write_on_page(x, tile.bottom - 16, price, 0.72, price_green, within);

    // Taking off inside turns the categoria back into an array index. For categoria 101 and nivel
    // 3 this reads internal_shelves[1], "-TTAA", whose character 3 is A, so the tile is tagged as
    // aspirated.
    std::string_view suits = (inner ? internal_shelves[categoria - inside] : external_shelves[categoria]).suits;
    char suited = nivel < int(suits.size()) ? suits[nivel] : '-';
    if (suited == 'T') draw_tag(tile, "TURBO", red);
    if (suited == 'A') draw_tag(tile, aspirated(), orange);

    if (!chosen(tile)) return;
    _venture_buy = {categoria, nivel};
    // The question must be opened along with the choice: ask() answers no for a closed one, and
    // draw_confirmation would then drop the choice in the next frame.
    _sure.open();
    wait(0.5);
    // Choosing a valve above stock also plays the sound with its number, unless that sound is
    // still running.
    if (categoria != valves || nivel == 0) return;
    if (sound sneeze = numbered_sound("snd_espirro_", nivel); !is_playing(sneeze)) play_audio(sneeze);
}

}  // namespace tavrelo
