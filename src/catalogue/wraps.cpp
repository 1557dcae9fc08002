/*
 * Manages the player's own PNG wraps, from the chosen file to the picture on the car. An accepted
 * file is copied into the folder under a fresh name, and a scan then renews the list of names and
 * takes the wrap off cars whose file is gone. Drawing code asks for a picture by file name, which
 * loads a shrunk copy into memory or reuses the one that is there. Those copies share one memory
 * limit, and the one unused for longest goes first. Each scan drops them all, so changed files are
 * read anew.
 */
#include "catalogue/wraps.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/draw.h"
#include "engine/files.h"
#include "engine/game.h"
#include "engine/log.h"
#include "engine/system.h"
#include "save/state.h"

namespace tavrelo {

namespace {

constexpr int most_pixels = 4096;  // a side, of a file that is taken in
constexpr int full_size = 1024, thumbnail_size = 256;

constexpr text8 no_picture{"Não abre: precisa ser uma imagem PNG",
                           "Can't open it: it has to be a PNG picture",
                           "No se abre: tiene que ser una imagen PNG",
                           "Non si apre: deve essere un'immagine PNG",
                           "Impossible de l'ouvrir : il faut une image PNG",
                           "打不开：必须是PNG图片",
                           "Не открывается: нужна картинка PNG",
                           "開けません：PNG画像が必要です"};
constexpr text8 too_large{"Grande demais: no máximo 4096 px de lado",      "Too big: 4096 px per side at most",
                          "Demasiado grande: máximo 4096 px de lado",      "Troppo grande: al massimo 4096 px per lato",
                          "Trop grande : 4096 px de côté au maximum",      "图片太大：边长最多4096像素",
                          "Слишком большая: не больше 4096 px по стороне", "大きすぎます：一辺4096pxまで"};
constexpr text8 not_saved{"Não deu para salvar a imagem",        "The picture couldn't be saved",
                          "No se pudo guardar la imagen",        "Non è stato possibile salvare l'immagine",
                          "L'image n'a pas pu être enregistrée", "图片无法保存",
                          "Не удалось сохранить картинку",       "画像を保存できませんでした"};

constexpr text8 strange_name{"Nome de arquivo estranho: renomeie",   "Strange file name: rename it",
                             "Nombre de archivo raro: cámbialo",     "Nome del file strano: rinominalo",
                             "Nom de fichier bizarre : renommez-le", "文件名有问题：请重命名",
                             "Странное имя файла: переименуйте его", "ファイル名を変更してください"};

// Must be in ascending order, since names are looked up in it with binary_search.
std::vector<std::string> imported;

// A name may come from a file that somebody else made: it must not lead out of the folder. And a saved game holds only
// UTF-8, so with any other name the car would not find its picture again.
bool is_plain(const std::string& name) {
    using on_error = nlohmann::json::error_handler_t;
    // Bytes that are not UTF-8 turn into a replacement character in one dump and vanish in the
    // other, so the two are equal only when the name is valid. The default handling would throw
    // instead.
    auto saved = [&](on_error how) { return nlohmann::json(name).dump(-1, ' ', false, how); };
    return name.ends_with(".png") && name.find_first_of("/\\:") == name.npos &&
           saved(on_error::replace) == saved(on_error::ignore);
}

// --- Pictures in memory, those asked for last at the end.

struct loaded_wrap {
    // Name and size together are the key, so one file can be here twice, as a full picture and as
    // a thumbnail.
    std::string name;
    int size;
    sprite picture;
    double bytes() const { return picture.width() * picture.height() * 4; }
};
std::vector<loaded_wrap> loaded;
// This is 67,108,864 bytes. A full picture of 1024 x 1024 takes 4,194,304, so 16 of them fit.
constexpr double most_bytes = 64 << 20;

// Shrunk so that no side is longer than the size.
sprite load_png(const std::string& path, int size) {
    sprite whole = sprite_from_png(path);
    if (!whole) return {};
    // Counting the wanted size among the sides keeps small pictures from growing. For size 256,
    // 2048 x 1000 becomes 256 x 125, while 100 x 50 stays as it is. A very flat picture could
    // round down to 0, hence the minimum of 1 below.
    int width = int(whole.width()), height = int(whole.height()), longest = std::max({width, height, size});
    surface small{std::max(1, width * size / longest), std::max(1, height * size / longest)};
    small.clear();
    small.draw_on([&] {
        draw_sprite(whole, 0, 0, 0,
                    {.xscale = small.width() / whole.width(), .yscale = small.height() / whole.height()});
    });
    bool centred = size == full_size;
    sprite picture = small.to_sprite(centred ? small.width() / 2.0 : 0, centred ? small.height() / 2.0 : 0);
    release_sprite(whole);
    return picture;
}

// There must be at least one entry. The picture is released first, as erasing the entry would lose
// track of it.
void forget_oldest() {
    release_sprite(loaded.front().picture);
    loaded.erase(loaded.begin());
}

auto find_loaded(const std::string& name, int size) {
    return std::ranges::find_if(loaded, [&](auto& wrap) { return wrap.name == name && wrap.size == size; });
}

sprite find_picture(const std::string& name, int size) {
    auto found = find_loaded(name, size);
    if (found != loaded.end()) {
        // Moves the entry to the end and keeps the order of the rest: with A B C D, asking for B
        // leaves A C D B.
        std::rotate(found, found + 1, loaded.end());
        return loaded.back().picture;
    }
    // A failed load is stored as an empty picture, so a bad file is not read again at each
    // request.
    loaded.push_back({name, size, is_plain(name) ? load_png(get_plot_path() + name, size) : sprite{}});
    // The loop below drops entries from the front but spares the last, which is about to be
    // returned. Callers must not release or keep a picture from here, because a later request or a
    // scan may release it.
    double bytes = 0;
    for (auto& wrap : loaded) bytes += wrap.bytes();
    while (bytes > most_bytes && loaded.size() > 1) bytes -= loaded.front().bytes(), forget_oldest();
    return loaded.back().picture;
}

// Width and height stand in the first bytes of a PNG, each as four bytes, the highest first.
bool is_too_large(const file_content& file) {
    if (file.state == file_state::too_large) return true;
    const std::string& png = file.bytes;
    // The cast to an unsigned byte stops values from 128 up from turning negative. The bytes 0, 0,
    // 16, 1 give 16 * 256 + 1 = 4097, just over the limit.
    auto number = [&](int at) {
        unsigned value = 0;
        for (int i = 0; i < 4; i++) value = value << 8 | std::uint8_t(png[at + i]);
        return value;
    };
    // The length check comes first because the height reaches up to byte 23. A file that is no PNG
    // is not called too large here, and plot_picked then finds that it does not open.
    return png.size() >= 24 && png.starts_with("\x89PNG") && std::max(number(16), number(20)) > most_pixels;
}

}  // namespace

std::string get_plot_path() { return save_folder() + "plotagens/"; }

const std::vector<std::string>& plot_imported() { return imported; }

void scan_plot_imports() {
    while (!loaded.empty()) forget_oldest();
    make_folder(get_plot_path());
    imported = list_files(get_plot_path(), ".png");
    for (CarData& car : save.car_data)
        if (car.plot_index == own_picture && !std::ranges::binary_search(imported, car.plot_filename))
            car.plot_index = no_decal;
}

void plot_delete_png(const std::string& name) {
    // Only names from the last scan are deleted, so no other path can be passed in. The name may
    // be an element of that list, which the scan replaces, so it must not be used afterwards.
    if (std::ranges::binary_search(imported, name)) remove_file(get_plot_path() + name);
    scan_plot_imports();
}

sprite plot_sprite(const CarData& car) {
    if (car.plot_index == no_decal) return {};
    return car.plot_index == own_picture ? find_picture(car.plot_filename, full_size) : sprite{"spr_plotagens"};
}

sprite plot_thumbnail(const std::string& name) { return find_picture(name, thumbnail_size); }
bool has_thumbnail(const std::string& name) { return find_loaded(name, thumbnail_size) != loaded.end(); }

const text8* plot_fault(const std::string& name) {
    if (plot_thumbnail(name)) return nullptr;
    // The name is judged before the file is read, so that a path leading out of the folder is not
    // followed.
    if (!is_plain(name)) return &strange_name;
    return is_too_large(read_file(get_plot_path() + name)) ? &too_large : &no_picture;
}

int plot_import_png(object& who) { return ask_for_file(who, plot_text::importar_btn(), {"*.png"}); }

const text8* plot_picked(const std::string& path) {
    if (path.empty()) return nullptr;  // the player changed his mind
    file_content file = read_file(path);
    // The size is read from the header bytes before the picture is decoded, which spares the work
    // and memory of opening a huge one.
    if (is_too_large(file)) return &too_large;
    // Opened only as a test and released at once; the copy gets the file's original bytes.
    sprite picture = sprite_from_png(path);
    if (!picture) return &no_picture;
    release_sprite(picture);

    make_folder(get_plot_path());
    // The clock gives a starting number, and counting up from it skips names already taken, so no
    // earlier import is overwritten.
    auto number = std::int64_t(now_us());
    std::string name;
    do name = fmt::format("{}plotagem_{}.png", get_plot_path(), number++);
    while (file_exists(name));
    if (!write_file(name, file.bytes)) return &not_saved;
    scan_plot_imports();
    return nullptr;
}

}  // namespace tavrelo
