// Wraps from the player's own pictures: PNG files in the folder plotagens/ beside his saves.
//
// A car remembers its file by name (plot_filename). Pictures are loaded when they are first asked
// for, and leave memory again when many others were since.
#pragma once
#include <string>
#include <vector>

#include "engine/sprite.h"
#include "frame/text8.h"
#include "save/car_data.h"

namespace tavrelo {

class object;

constexpr int no_decal = 0, own_picture = -1;  // as plot_index

std::string get_plot_path();  // the folder, with a slash at its end

const std::vector<std::string>& plot_imported();  // names of the files that were there at the last look
void scan_plot_imports();                         // looks again; cars whose file is gone lose their wrap
void plot_delete_png(const std::string& name);    // for good; cars that wear it lose it

// What the car wears, its own picture or the sheet of ready-made ones: draw the frame plot_index. Empty: nothing.
sprite plot_sprite(const CarData& car);
sprite plot_thumbnail(const std::string& name);    // at most 256 px a side; empty when the file is no good
bool has_thumbnail(const std::string& name);       // at hand: asking for it reads no file
const text8* plot_fault(const std::string& name);  // why no car can wear this file, or nullptr

// Lets the player choose a file. The object that asked gets the answer and passes its result on to plot_picked, which
// puts a copy into the folder or gives the notice that tells why not, otherwise nullptr.
int plot_import_png(object& who);
const text8* plot_picked(const std::string& path);

// Labels of the decal page.
namespace plot_text {
constexpr text8 plotagens{"Plotagens",    "Wraps", "Calcomanías", "Adesivi",
                          "Autocollants", "贴纸",  "Наклейки",    "ステッカー"};
constexpr text8 importar{"Importar", "Import", "Importar", "Importa", "Importer", "导入", "Импорт", "インポート"};
constexpr text8 importar_btn{"Importar PNG", "Import PNG", "Importar PNG", "Importa PNG",
                             "Importer PNG", "导入PNG",    "Импорт PNG",   "PNGを読込"};
constexpr text8 pasta_vazia{
    "Pasta vazia! Coloque PNGs em:",  "Empty folder! Place PNGs in:",           "¡Carpeta vacía! Coloca PNGs en:",
    "Cartella vuota! Metti PNG in:",  "Dossier vide ! Placez les PNG dans :",   "文件夹为空！请将PNG放入：",
    "Пустая папка! Поместите PNG в:", "フォルダが空です！PNGを入れてください："};
constexpr text8 atualizar{"Atualizar", "Refresh", "Actualizar", "Aggiorna", "Actualiser", "刷新", "Обновить", "更新"};
constexpr text8 excluir{"Excluir", "Delete", "Eliminar", "Elimina", "Supprimer", "删除", "Удалить", "削除"};
}  // namespace plot_text

}  // namespace tavrelo
