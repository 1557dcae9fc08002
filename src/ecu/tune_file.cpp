/*
 * Turns a car's tune into text and back, and carries it to and from files for the player. An
 * export is done in one call. An import has two halves: ft_import_map() notes the car in
 * ecu.ft_picker_veh and opens the picker, and ft_saf_async() takes the car from there when the
 * answer comes. The format goes by position, so writing and reading walk the same lists,
 * each_map() and single_values, in the same order. Reading fills a copy, which replaces the record
 * if tune_reader has met no fault.
 */
#include "ecu/tune_file.h"

#include <fmt/format.h>

#include <cmath>
#include <utility>
#include <vector>

#include "car/mixture.h"
#include "ecu/state.h"
#include "engine/files.h"
#include "engine/game.h"
#include "engine/numbers.h"
#include "frame/drifting_words.h"
#include "frame/text8.h"
#include "save/state.h"

namespace tavrelo {

namespace {

constexpr text8 exported{"Mapa exportado!\nArquivo salvo em Downloads:\n",
                         "Map exported!\nFile saved in Downloads:\n",
                         "¡Mapa exportado!\nArchivo guardado en Descargas:\n",
                         "Mappa esportata!\nFile salvato in Download:\n",
                         "Carto exportée !\nFichier enregistré dans Téléchargements :\n",
                         "MAP图已导出！\n文件已保存到下载：\n",
                         "Карта экспортирована!\nФайл сохранён в папке загрузок:\n",
                         "マップを書き出しました！\nダウンロードに保存：\n"};
constexpr text8 not_written{"Erro ao criar o arquivo de mapa.",
                            "The map file could not be created.",
                            "No se pudo crear el archivo del mapa.",
                            "Impossibile creare il file della mappa.",
                            "Impossible de créer le fichier de la carto.",
                            "无法创建MAP图文件。",
                            "Не удалось создать файл карты.",
                            "マップファイルを作成できませんでした。"};
constexpr text8 not_copied{"Erro ao copiar o arquivo de mapa.",
                           "The map file could not be copied.",
                           "No se pudo copiar el archivo del mapa.",
                           "Impossibile copiare il file della mappa.",
                           "Impossible de copier le fichier de la carto.",
                           "无法复制MAP图文件。",
                           "Не удалось скопировать файл карты.",
                           "マップファイルをコピーできませんでした。"};
constexpr text8 not_found{"Arquivo temporário não encontrado.", "Temporary file not found.",
                          "Archivo temporal no encontrado.",    "File temporaneo non trovato.",
                          "Fichier temporaire introuvable.",    "找不到临时文件。",
                          "Временный файл не найден.",          "一時ファイルが見つかりません。"};
constexpr text8 not_opened{"Erro ao abrir o arquivo de mapa.",
                           "The map file could not be opened.",
                           "No se pudo abrir el archivo del mapa.",
                           "Impossibile aprire il file della mappa.",
                           "Impossible d'ouvrir le fichier de la carto.",
                           "无法打开MAP图文件。",
                           "Не удалось открыть файл карты.",
                           "マップファイルを開けませんでした。"};
constexpr text8 imported{"Mapa importado com sucesso!",   "Map imported successfully!",   "¡Mapa importado con éxito!",
                         "Mappa importata con successo!", "Carto importée avec succès !", "MAP图导入成功！",
                         "Карта импортирована!",          "マップを読み込みました！"};

constexpr std::size_t most_bytes = 1 << 20;
// Keeps a damaged size from demanding a huge table: 1000 entries pass, 1001 spoil the whole tune.
constexpr double most_entries = 1000;
constexpr double largest_number = 1e9;  // that a saved car can hold
constexpr std::string_view first_version = "[VKMAP_V1]", second_version = "[VKMAP_V2]", size_mark = "size=";

// The sections in the order of the file. The first version has only the maps.
template <class Record, class Visit>
void each_map(Record& record, Visit visit) {
    // Record is const for writing and not for reading, so one list serves both ways. The reader
    // counts on this order: a map put in between would shift the later sections of files already
    // saved.
    visit("vinjecao", record.vinjecao);
    visit("vignicao", record.vignicao);
    visit("compensacao_map", record.compensacao_map);
    visit("compensacao_rpm", record.compensacao_rpm);
}
constexpr std::pair<const char*, double CarData::*> single_values[] = {{"ajuste_ignicao", &CarData::ajuste_ignicao},
                                                                       {"ajuste_injecao", &CarData::ajuste_injecao},
                                                                       {"twostep_rpm", &CarData::twostep_rpm},
                                                                       {"twostep_ign", &CarData::twostep_ign}};

// Sections are known by their place: their names are not compared.
class tune_reader {
  public:
    explicit tune_reader(std::string_view text) : rest_{text} {}

    // Falls at the first fault and never rises again. From then on numbers and sizes come out as
    // 0, so the caller may read on to the end and ask once.
    bool whole() const { return whole_; }

    // Asking beyond the end is a fault, an empty line is not. The last line may lack its line
    // break: for a lone "5" the cut of 2 is held to the 1 character left. A carriage return is
    // taken off after the cut, since it counts in the line's length.
    std::string_view line() {
        if (rest_.empty()) whole_ = false;
        std::string_view read = rest_.substr(0, rest_.find('\n'));
        rest_.remove_prefix(std::min(read.size() + 1, rest_.size()));
        if (read.ends_with('\r')) read.remove_suffix(1);
        return read;
    }

    std::vector<double> table() {
        // The first line is the section's name. After it "size=2", "0.5" and "1" give {0.5, 1}; a
        // faulty size gives an empty table.
        line();
        std::vector<double> values(size_in(trimmed(line())));
        for (double& each : values) each = number_in(trimmed(line()));
        return values;
    }

    // A table in its place counts as 0.
    double single() {
        line();
        std::string_view value = trimmed(line());
        if (!value.starts_with(size_mark)) return number_in(value);
        // Steps over the entries, three for "size=3", so that the next section is still found in
        // its place.
        for (std::size_t left = size_in(value); left > 0; left--) line();
        return 0;
    }

  private:
    double number_in(std::string_view text) {
        std::optional<double> value = to_number(text);
        // NaN and the infinities would fail this comparison too. A text that is no number makes
        // whole_ false, which keeps the next line from looking into an empty optional.
        whole_ = whole_ && value && std::abs(*value) <= largest_number;
        return whole_ ? *value : 0;
    }
    std::size_t size_in(std::string_view text) {
        // Cuts off five characters without comparing them, so "size=16" gives 16. The min is
        // needed because substr() throws when it starts beyond the end of a shorter line.
        double size = number_in(text.substr(std::min(size_mark.size(), text.size())));
        whole_ = whole_ && size >= 0 && size <= most_entries && size == std::floor(size);
        return whole_ ? std::size_t(size) : 0;
    }

    std::string_view rest_;
    bool whole_ = true;
};

// A map of another size covers the same axis.
void spread(const std::vector<double>& values, std::span<double> map) {
    // An empty table leaves the map as it was. One of the same size is copied untouched by
    // interpolation; otherwise place i is looked up on an axis from 0 to the last place.
    if (values.empty()) return;
    for (std::size_t i = 0; i < map.size(); i++)
        map[i] = values.size() == map.size() ? values[i]
                                             : interpolar_mapa_linear(values, double(i), 0, double(map.size() - 1));
}

struct tune_notice : drifting_words {
    std::string says;

    void draw_screen() override { draw_words(says); }
};
void tell(std::string words) {
    for (auto* older : all<tune_notice>()) older->remove();
    create<tune_notice>(0, 0, "System").says = std::move(words);
}

}  // namespace

// For car 7 the text begins with "[VKMAP_V2]" and "vehicle=7". Maps, single values and boosts must
// follow in this order, because ft_read_file() takes them so; it passes over the car number and
// stops before "[END]".
std::string ft_write_saf(const CarData& record, int car) {
    std::string text = fmt::format("{}\nvehicle={}\n", second_version, car);
    auto write_table = [&](const char* name, std::span<const double> values) {
        text += fmt::format("[{}]\n{}{}\n", name, size_mark, values.size());
        for (double each : values) text += number_text(each) + '\n';
    };
    each_map(record, write_table);
    for (auto [name, value] : single_values) text += fmt::format("[{}]\n{}\n", name, number_text(record.*value));
    write_table("turbo_vk", record.turbo_vk);
    return text + "[END]\n";
}

bool ft_read_file(std::string_view text, CarData& record) {
    tune_reader file{text};
    std::string_view version = file.line();
    if (version != first_version && version != second_version) return false;
    file.line();  // the car that it came from

    CarData tuned = record;
    each_map(tuned, [&](const char*, std::span<double> map) { spread(file.table(), map); });
    // A file of the first version ends here, so the car keeps its own adjustments, launch values
    // and boosts.
    if (version == second_version) {
        for (auto [name, value] : single_values) tuned.*value = file.single();
        std::vector<double> caps = file.table();  // the last one holds for all further gears
        // With 3 caps for 6 gears, places 0 to 2 take their own and 3 to 5 take caps[2]. An empty
        // table leaves the boosts alone, and the test also keeps caps.size() - 1 from wrapping
        // round.
        for (std::size_t gear = 0; !caps.empty() && gear < tuned.turbo_vk.size(); gear++)
            tuned.turbo_vk[gear] = caps[std::min(gear, caps.size() - 1)];
    }
    if (file.whole()) record = tuned;
    return file.whole();
}

void ft_export_map(int car) {
    make_folder(downloads_folder());
    const std::string path = free_path(fmt::format("{}mapa_veh{}.txt", downloads_folder(), car));
    if (write_file(path, ft_write_saf(save.car_data[car], car))) tell(exported() + path.substr(path.rfind('/') + 1));
    else tell(not_written());
}

void ft_import_map(int car, object& asker) {
    if (ecu.ft_picker_veh != -1) return;  // the picker is open already
    // Set before asking, so that the answer finds it however soon it comes.
    ecu.ft_picker_veh = car;
    ask_for_file(asker, "VelkaroTech", {"*.txt", "*.vkmap"});
}

bool ft_saf_async(const answer& picked) {
    // Emptied first, so that a new import can begin whatever becomes of this one. An answer that
    // nobody waits for finds -1 and ends in the next line, as does a car that is not in the save.
    int car = std::exchange(ecu.ft_picker_veh, -1);
    if (car < 0 || car >= int(save.car_data.size())) return true;
    file_content file = read_file(picked.result, most_bytes);
    if (picked.result.empty()) tell(not_copied());
    else if (file.state == file_state::missing) tell(not_found());
    else if (file.state == file_state::unreadable) tell(not_opened());
    else if (file.state == file_state::read && ft_read_file(file.bytes, save.car_data[car])) tell(imported());
    else return false;
    return true;
}

}  // namespace tavrelo
