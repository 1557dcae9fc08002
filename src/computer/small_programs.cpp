// The programs that only make one smile: the dashboard, the trash and the library.
#include "computer/application.h"
#include "computer/window.h"
#include "frame/colours.h"
#include "frame/text.h"

namespace tavrelo {

namespace {

// The languages stand in the order Portuguese, English, Spanish, Italian, French, Chinese,
// Russian, Japanese, as in the other tables here. A text put in another place would show up under
// the wrong language.
constexpr text8 trash_is_empty{"A lixeira está vazia (por enquanto)",
                               "The trash is empty (for now)",
                               "La papelera está vacía (por ahora)",
                               "Il cestino è vuoto (per ora)",
                               "La corbeille est vide (pour l'instant)",
                               "回收站是空的（暂时）",
                               "Корзина пуста (пока что)",
                               "ゴミ箱は空です（今のところ）"};

// Keeps no state: icon and sentence are laid out anew from the window's present size in each draw,
// so they follow when the window is resized.
struct trash : application {
    void draw() override {
        double size = 3.5 * scale();
        // The app value doubles as the frame number in the icon sprite, so the order of the enum
        // and that of the frames have to agree.
        draw_sprite("spr_computer_icons", int(app::trash), window->win_w / 2, 0.36 * window->win_h,
                    {.xscale = size, .yscale = size});
        draw_text_in({10, 0.5 * window->win_h, window->win_w - 10, window->win_h - 4}, trash_is_empty(), white,
                     1.5 * scale(), {.face = &by_language(Montserrat_Italic2)});
    }
};
const application_kind<trash> trash_kind{app::trash};

// One line of the dashboard. Positions are shares rather than pixels, so the spacing stretches
// with the window: 0.2 lies at 40 px in a window 200 px high.
struct dashboard_line {
    double height;  // share of the window's
    double size;
    text8 text;
};
// The first entry is the heading, in smaller letters and with twice the gap below it; the others
// follow 0.1 apart. The drawing loop runs over the whole table, so a line can be added here
// without touching it.
constexpr dashboard_line about_the_computer[] = {
    {0.2,
     1.25,
     {"Informações básicas do computador", "Display basic computer information", "Información básica del equipo",
      "Informazioni di base sul computer", "Informations de base sur l'ordinateur", "查看电脑基本信息",
      "Основные сведения о компьютере", "コンピュータの基本情報"}},
    {0.4,
     1.5,
     {"Processador: Xintel Acelero X1 @ 2.69Ghz", "Processor: Xintel Acelero X1 @ 2.69Ghz",
      "Procesador: Xintel Acelero X1 @ 2.69Ghz", "Processore: Xintel Acelero X1 @ 2.69Ghz",
      "Processeur : Xintel Acelero X1 @ 2.69Ghz", "处理器：Xintel Acelero X1 @ 2.69Ghz",
      "Процессор: Xintel Acelero X1 @ 2.69Ghz", "プロセッサ：Xintel Acelero X1 @ 2.69Ghz"}},
    {0.5,
     1.5,
     {"Placa de Vídeo: XVIDIA Forçadin 690 GT", "Video Card: XVIDIA Forçadin 690 GT",
      "Tarjeta de Video: XVIDIA Forçadin 690 GT", "Scheda Video: XVIDIA Forçadin 690 GT",
      "Carte Graphique : XVIDIA Forçadin 690 GT", "显卡：XVIDIA Forçadin 690 GT", "Видеокарта: XVIDIA Forçadin 690 GT",
      "ビデオカード：XVIDIA Forçadin 690 GT"}},
    {0.6,
     1.5,
     {"Memória Instalada (SAPO): suficiente", "Installed Memory (SAPO): enough", "Memoria Instalada (SAPO): suficiente",
      "Memoria Installata (SAPO): abbastanza", "Mémoire Installée (SAPO) : assez", "已安装内存（SAPO）：够用",
      "Установленная память (SAPO): хватает", "実装メモリ（SAPO）：十分"}},
    {0.7,
     1.5,
     {"Tipo de Sistema: Sistema Operacional de 8 bits", "System Type: 8-bit Operating System",
      "Tipo de Sistema: Sistema Operativo de 8 bits", "Tipo di Sistema: Sistema Operativo a 8 bit",
      "Type du Système : Système 8 bits", "系统类型：8位操作系统", "Тип системы: 8-разрядная ОС",
      "システムの種類：8ビットOS"}},
    {0.8,
     1.5,
     {"Versão do SO (Orvows): a mais recente", "OS Version (Orvows): the latest", "Versión del SO (Orvows): la última",
      "Versione del SO (Orvows): l'ultima", "Version de l'OS (Orvows) : la dernière", "系统版本（Orvows）：最新",
      "Версия ОС (Orvows): последняя", "OSバージョン（Orvows）：最新"}},
};

struct dashboard : application {
    void draw() override {
        for (auto& line : about_the_computer) {
            double size = line.size * scale();
            // Each line is centred, so a width 20 px short of the window's leaves a margin of 10
            // px on either side.
            draw_text_outline_transformed(window->win_w / 2, line.height * window->win_h, line.text(), ink, white, 1,
                                          size, size,
                                          {.face = &by_language(Montserrat_Italic2), .width = window->win_w - 20});
        }
    }
};
const application_kind<dashboard> dashboard_kind{app::dashboard};

// The name is the same in all languages and only the description is translated. An entry's index
// is also the frame of its picture, and library::draw() counts to a fixed 6, so entries, frames
// and that number must change together.
constexpr struct {
    const char* nome;
    text8 descricao;
} biblioteca_images[] = {
    // in the order of spr_pc_images
    {"Pilotinho",
     {"gato que acelera não mia", "a cat at full throttle doesn't meow", "gato que acelera no maúlla",
      "gatto che accelera non miagola", "chat qui accélère ne miaule pas", "踩油门的猫不叫", "кот на газу не мяукает",
      "アクセル全開の猫は鳴かない"}},
    {"Bigodudo",
     {"faz 5 km por litro de creme", "does 5 km on a liter of cream", "hace 5 km por litro de nata",
      "fa 5 km con un litro di panna", "fait 5 km au litre de crème", "一升奶油跑5公里", "5 км на литре сливок",
      "クリーム1リットルで5km走る"}},
    {"Co-piloto",
     {"só late para radar", "only barks at speed cameras", "solo le ladra al radar", "abbaia solo agli autovelox",
      "n'aboie que sur les radars", "只对测速摄像头叫", "лает только на камеры", "オービスにだけ吠える"}},
    {"Redondinha",
     {"vive rodando por aí", "always rolling around", "siempre anda rodando", "sempre in giro",
      "toujours en train de rouler", "整天滚来滚去", "вечно где-то катается", "いつもどこかで転がってる"}},
    {"Tio da Pesca",
     {"o peixe era desse tamanho, juro", "the fish was this big, I swear", "el pez era así de grande, lo juro",
      "il pesce era grosso così, giuro", "le poisson était grand comme ça, juré", "鱼有这么大，真的",
      "рыба была вот такая, клянусь", "魚はこんなに大きかった、本当だ"}},
    {":)",
     {"torra pão e torra pneu", "burns toast and burns rubber", "quema el pan y quema rueda",
      "brucia il pane e brucia le gomme", "grille le pain et grille les pneus", "烤面包也烧轮胎",
      "жарит хлеб и жжёт резину", "パンも焼くしタイヤも焼く"}},
};

// Shows the pictures in two rows of three and writes the name and description under the one that
// the pointer is on. The choice is made afresh in each frame, so nothing has to be reset when the
// pointer leaves.
struct library : application {
    void draw() override {
        // Shares of the window's width and height. Picture 4 takes column 4 % 3 = 1 and row 4 / 3
        // = 1, the middle of the lower row; in a window of 607 by 433 that is about (303, 303).
        constexpr double columns[] = {1 / 5.0, 1 / 2.0, 1 / 1.3}, rows[] = {0.3, 0.7};
        constexpr sprite photos = "spr_pc_images";
        double size = scale();
        for (int i = 0; i < 6; i++) {
            double x = columns[i % 3] * window->win_w, y = rows[i / 3] * window->win_h;
            draw_sprite(photos, i, x, y, {.xscale = size, .yscale = size});
            // Built from the scaled size of the sprite, so the area that reacts to the pointer is
            // as large as the picture drawn.
            box photo = box::around(x, y, photos.width() * size, photos.height() * size);
            if (!hovers(photo)) continue;
            draw_box(photo.grown(4 * size), red, 1, 2, 4);
            lettering how{.width = 0.38 * window->win_w};
            // The distances are multiplied by the same scale as the picture, so both caption lines
            // keep their place relative to it at any window size.
            double below = photo.bottom + 32 * size, letters = 2 * size;
            draw_text_outline_transformed(x, below, biblioteca_images[i].nome, ink, white, 1, letters, letters, how);
            draw_text_outline_transformed(x, below + 46 * size, biblioteca_images[i].descricao(), ink,
                                          rgb(192, 192, 192), 1, letters, letters, how);
        }
    }
};
const application_kind<library> library_kind{app::library};

}  // namespace

}  // namespace tavrelo
