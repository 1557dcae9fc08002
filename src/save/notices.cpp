/*
 * Tells the player how saving went. A notice may be created before the save is written, but it
 * draws nothing until save.due is back at none, and save_now() removes the ones still waiting when
 * writing fails. The words come from tables with eight languages in a fixed order. The icon runs
 * by itself: it grows, waits for its alarm, shrinks and goes. load_delay draws nothing and only
 * counts down.
 */
#include "save/notices.h"

#include <algorithm>

#include "engine/numbers.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "save/state.h"

namespace tavrelo {

namespace {

const object_kind<alert_save> save_kind{"alert_save", {{"type", &alert_save::type}}};
const object_kind<alert_escape_save> exhaust_kind{"alert_escape_save"};
const object_kind<alert_plot_save> wrap_kind{"alert_plot_save"};
const object_kind<jogo_salvo> icon_kind{"jogo_salvo"};
const object_kind<load_delay> delay_kind{"load_delay"};

// The enum starts at 1, so type n has its words at index n - 1: not_saved is 3 and finds them at
// index 2. A kind put into the middle of the enum needs its row at the same place here. Within a
// row the order is Portuguese, English, Spanish, Italian, French, Chinese, Russian, Japanese.
constexpr text8 save_words[] = {
    // by alert_save::type
    {"[!] PROGRESSO SALVO COM SUCESSO", "[!] PROGRESS SAVED SUCCESSFULLY", "[!] PROGRESO GUARDADO CON ÉXITO",
     "[!] PROGRESSO SALVATO CON SUCCESSO", "[!] PROGRÈS ENREGISTRÉ AVEC SUCCÈS", "[!] 进度已成功保存",
     "[!] ПРОГРЕСС УСПЕШНО СОХРАНЁН", "[!] 進行状況が正常に保存されました"},
    {"[!] PROGRESSO EXPORTADO COM SUCESSO", "[!] PROGRESS EXPORTED SUCCESSFULLY", "[!] PROGRESO EXPORTADO CON ÉXITO",
     "[!] PROGRESSO ESPORTATO CON SUCCESSO", "[!] PROGRÈS EXPORTÉ AVEC SUCCÈS", "[!] 进度已成功导出",
     "[!] ПРОГРЕСС УСПЕШНО ЭКСПОРТИРОВАН", "[!] 進行状況が正常にエクスポートされました"},
    {"[!] NÃO FOI POSSÍVEL SALVAR O PROGRESSO", "[!] PROGRESS COULD NOT BE SAVED", "[!] NO SE PUDO GUARDAR EL PROGRESO",
     "[!] IMPOSSIBILE SALVARE IL PROGRESSO", "[!] IMPOSSIBLE D'ENREGISTRER LA PROGRESSION", "[!] 进度保存失败",
     "[!] НЕ УДАЛОСЬ СОХРАНИТЬ ПРОГРЕСС", "[!] 進行状況を保存できませんでした"},
    {"[!] NÃO FOI POSSÍVEL EXPORTAR O PROGRESSO", "[!] PROGRESS COULD NOT BE EXPORTED",
     "[!] NO SE PUDO EXPORTAR EL PROGRESO", "[!] IMPOSSIBILE ESPORTARE IL PROGRESSO",
     "[!] IMPOSSIBLE D'EXPORTER LA PROGRESSION", "[!] 进度导出失败", "[!] НЕ УДАЛОСЬ ЭКСПОРТИРОВАТЬ ПРОГРЕСС",
     "[!] 進行状況をエクスポートできませんでした"},
    {"[!] ESTE ARQUIVO NÃO CONTÉM UM JOGO SALVO", "[!] THIS FILE HOLDS NO SAVED GAME",
     "[!] ESTE ARCHIVO NO CONTIENE NINGUNA PARTIDA", "[!] QUESTO FILE NON CONTIENE UN SALVATAGGIO",
     "[!] CE FICHIER NE CONTIENT AUCUNE SAUVEGARDE", "[!] 此文件中没有有效的存档", "[!] В ЭТОМ ФАЙЛЕ НЕТ СОХРАНЕНИЯ",
     "[!] このファイルにはセーブデータがありません"},
    {"[!] JOGO SALVO DANIFICADO: PODE FALTAR ALGO", "[!] SAVED GAME DAMAGED: SOME OF IT MAY BE MISSING",
     "[!] PARTIDA GUARDADA DAÑADA: PUEDE FALTAR ALGO", "[!] SALVATAGGIO DANNEGGIATO: POTREBBE MANCARE QUALCOSA",
     "[!] SAUVEGARDE ENDOMMAGÉE : ELLE PEUT ÊTRE INCOMPLÈTE", "[!] 存档已损坏，部分内容可能丢失",
     "[!] СОХРАНЕНИЕ ПОВРЕЖДЕНО: ЧАСТЬ ДАННЫХ МОГЛА ПРОПАСТЬ",
     "[!] セーブデータが破損しています：一部が失われた可能性があります"},
    {"[!] PROGRESSO IMPORTADO COM SUCESSO", "[!] PROGRESS IMPORTED SUCCESSFULLY", "[!] PROGRESO IMPORTADO CON ÉXITO",
     "[!] PROGRESSO IMPORTATO CON SUCCESSO", "[!] PROGRÈS IMPORTÉ AVEC SUCCÈS", "[!] 进度已成功导入",
     "[!] ПРОГРЕСС УСПЕШНО ИМПОРТИРОВАН", "[!] 進行状況が正常にインポートされました"},
    {"JOGO RESETADO", "GAME RESET", "JUEGO REINICIADO", "PARTITA AZZERATA", "JEU RÉINITIALISÉ", "游戏已重置",
     "ИГРА СБРОШЕНА", "ゲームをリセットしました"},
    {"[!] NÃO SALVO: HÁ UM JOGO MAIS RECENTE DE OUTRA JANELA", "[!] NOT SAVED: ANOTHER WINDOW HAS SAVED A LATER GAME",
     "[!] NO GUARDADO: OTRA VENTANA GUARDÓ UNA PARTIDA POSTERIOR",
     "[!] NON SALVATO: UN'ALTRA FINESTRA HA SALVATO PIÙ DI RECENTE",
     "[!] NON ENREGISTRÉ : UNE AUTRE FENÊTRE A ENREGISTRÉ DEPUIS", "[!] 未保存：另一个窗口已保存了更新的进度",
     "[!] НЕ СОХРАНЕНО: В ДРУГОМ ОКНЕ ЕСТЬ БОЛЕЕ НОВОЕ СОХРАНЕНИЕ",
     "[!] 保存できません：別のウィンドウに新しいセーブがあります"},
    {"[!] PARA ESCOLHER UM ARQUIVO, INSTALE zenity OU kdialog", "[!] TO CHOOSE A FILE, INSTALL zenity OR kdialog",
     "[!] PARA ELEGIR UN ARCHIVO, INSTALA zenity O kdialog", "[!] PER SCEGLIERE UN FILE, INSTALLA zenity O kdialog",
     "[!] POUR CHOISIR UN FICHIER, INSTALLEZ zenity OU kdialog", "[!] 要选择文件，请安装zenity或kdialog",
     "[!] ЧТОБЫ ВЫБРАТЬ ФАЙЛ, УСТАНОВИТЕ zenity ИЛИ kdialog", "[!] ファイルを選ぶにはzenityかkdialogが必要です"},
    {"Nenhum save encontrado na nuvem.", "No saved game was found in the cloud.", "No hay ninguna partida en la nube.",
     "Nessun salvataggio trovato nel cloud.", "Aucune sauvegarde trouvée dans le cloud.", "云端没有存档。",
     "В облаке нет сохранений.", "クラウドにセーブデータがありません。"},
};

constexpr text8 exhaust_words{
    "[!] ESCAPAMENTO SALVO COM SUCESSO", "[!] EXHAUST SAVED SUCCESSFULLY",         "[!] ESCAPE GUARDADO CON ÉXITO",
    "[!] SCARICO SALVATO CON SUCCESSO",  "[!] ÉCHAPPEMENT ENREGISTRÉ AVEC SUCCÈS", "[!] 排气已成功保存",
    "[!] ВЫХЛОП УСПЕШНО СОХРАНЁН",       "[!] 排気が正常に保存されました"};

constexpr text8 wrap_words{"[!] PLOTAGEM SALVA COM SUCESSO",
                           "[!] DECALS SAVED SUCCESSFULLY",
                           "[!] VINILOS GUARDADOS CON ÉXITO",
                           "[!] DECALCOMANIE SALVATE CON SUCCESSO",
                           "[!] AUTOCOLLANTS ENREGISTRÉS AVEC SUCCÈS",
                           "[!] 贴花已成功保存",
                           "[!] ВИНИЛЫ УСПЕШНО СОХРАНЕНЫ",
                           "[!] バイナルが正常に保存されました"};

}  // namespace

void save_notice::draw_screen() {
    // The save is still to come. As shown stays false, save_now() can tell this notice from those
    // already seen and take it back if writing fails.
    if (save.due != save_wish::none) return;
    shown = true;
    std::string text = words()();
    if (!detail.empty()) text += "\n" + detail;
    draw_words(text);
}

// A type outside the table gets the words at its nearer end: 0 those of type 1, and 12 those of
// type 11, the last.
const text8& alert_save::words() const { return save_words[std::clamp(type, 1, int(std::size(save_words))) - 1]; }
const text8& alert_escape_save::words() const { return exhaust_words; }
const text8& alert_plot_save::words() const { return wrap_words; }

// Overriding replaces the base's created(), so it has to be called here. The sound does not wait
// for the save, unlike the words.
void alert_escape_save::created() {
    save_notice::created();
    play_audio("snd_blip");
}
void alert_plot_save::created() {
    save_notice::created();
    play_audio("snd_blip");
}

alert_save& show_save_notice(int type, std::string detail) {
    // type and detail are set only after create() has returned, so created() cannot rely on them.
    // Drawing can, because it looks the words up anew each time.
    auto& notice = create<alert_save>(0, 0, "System");
    notice.type = type;
    notice.detail = std::move(detail);
    return notice;
}

// At the standard 60 frames per second this is 180. The alarm then sets closing, which turns both
// targets in step() to 0.
void jogo_salvo::created() { alarms[0] = 3 * frontend.game_fps; }

void jogo_salvo::step() {
    // 0.1 is a fifth of 0.5, as 0.2 is of 1, so presence and size arrive together in both
    // directions.
    presence = approach(presence, closing ? 0 : 0.5, 0.1 * frame.dt);
    size = approach(size, closing ? 0 : 1, 0.2 * frame.dt);
    // presence starts at 0 as well, so without closing a first step with a frame.dt of 0 would
    // remove the icon. The exact comparison needs approach() to stop right at its target.
    if (closing && presence == 0) remove();
}

void jogo_salvo::draw_screen() {
    // Two thirds of the sprite's size at most. The icon comes and goes by its size alone, as the
    // alpha is fixed.
    draw_sprite("spr_save", 0, 40, 680, {.xscale = size / 1.5, .yscale = size / 1.5, .alpha = 0.5});
}

void load_delay::step() {
    // Without frame.dt, the delay is counted in steps, about twenty from 1 to 0, however long a
    // frame takes.
    left = approach(left, 0, 0.05);
    if (left == 0) remove();
}

}  // namespace tavrelo
