// Which key and which button of the gamepad does what. overlays.edit_controls shows it, in any room.
#include <algorithm>

#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/sounds.h"
#include "frame/state.h"
#include "frame/text.h"
#include "frame/text8.h"
#include "frame/words.h"
#include "overlays/state.h"
#include "save/bindings.h"
#include "world/velkaro.h"

namespace tavrelo {

namespace {

// The values are also positions in column_of, so their order must match it.
enum device { gamepad, keyboard };

// The actions stand in the order of controls and gamepad_controls: one index picks the label, the
// key and the button of a row.
constexpr struct {
    text8 title;
    std::array<text8, action::count> actions;
    text8 waiting, navigate, edit, close, reset, save, keyboard, gamepad, detected, none;
} control_translations{
    .title = {"CONFIGURAÇÃO DE CONTROLES", "CONTROL SETTINGS", "CONFIGURACIÓN DE CONTROLES",
              "CONFIGURAZIONE DEI CONTROLLI", "CONFIGURATION DES CONTRÔLES", "控制设置", "НАСТРОЙКИ УПРАВЛЕНИЯ",
              "コントロール設定"},
    .actions = {{
        {"Acelerador", "Accelerator", "Acelerador", "Acceleratore", "Accélérateur", "加速", "Газ", "アクセル"},
        {"Freio", "Brake", "Freno", "Freno", "Frein", "刹车", "Тормоз", "ブレーキ"},
        {"Freio de Mão", "Handbrake", "Freno de Mano", "Freno a Mano", "Frein à Main", "手刹", "Ручной тормоз",
         "ハンドブレーキ"},
        clutch_label,
        {"Subir Marcha", "Shift Up", "Subir Marcha", "Marcia Su", "Monter Vitesse", "升档", "Повысить передачу",
         "シフトアップ"},
        {"Descer Marcha", "Shift Down", "Bajar Marcha", "Marcia Giù", "Rétrograder", "降档", "Понизить передачу",
         "シフトダウン"},
        {"Ligar/Desligar Motor", "Engine On/Off", "Encender/Apagar Motor", "Accendi/Spegni Motore",
         "Allumer/Éteindre Moteur", "启动/关闭引擎", "Вкл/Выкл двигатель", "エンジン ON/OFF"},
        nitro_label,
    }},
    .waiting = {"Pressione uma tecla...", "Press a key...", "Presiona una tecla...", "Premi un tasto...",
                "Appuyez sur une touche...", "按任意键...", "Нажмите клавишу...", "キーを押してください..."},
    .navigate = {"SETAS / D-PAD - Navegar", "ARROWS / D-PAD - Navigate", "FLECHAS / D-PAD - Navegar",
                 "FRECCE / D-PAD - Navigare", "FLÈCHES / D-PAD - Naviguer", "箭头 / D-PAD - 导航",
                 "СТРЕЛКИ / D-PAD - Навигация", "矢印 / D-PAD - 移動"},
    .edit = {"ENTER / A - Editar", "ENTER / A - Edit", "ENTER / A - Editar", "ENTER / A - Modifica",
             "ENTRÉE / A - Modifier", "回车 / A - 编辑", "ENTER / A - Изменить", "ENTER / A - 編集"},
    .close = {"ESC / B - Fechar", "ESC / B - Close", "ESC / B - Cerrar", "ESC / B - Chiudi", "ÉCHAP / B - Fermer",
              "ESC / B - 关闭", "ESC / B - Закрыть", "ESC / B - 閉じる"},
    .reset = {"R / X - Resetar", "R / X - Reset", "R / X - Restablecer", "R / X - Ripristina", "R / X - Réinitialiser",
              "R / X - 重置", "R / X - Сброс", "R / X - リセット"},
    .save = {"S / START - Salvar", "S / START - Save", "S / START - Guardar", "S / START - Salva",
             "S / START - Sauvegarder", "S / START - 保存", "S / START - Сохранить", "S / START - 保存"},
    .keyboard = {"TECLADO", "KEYBOARD", "TECLADO", "TASTIERA", "CLAVIER", "键盘", "КЛАВИАТУРА", "キーボード"},
    .gamepad = {"CONTROLE", "GAMEPAD", "MANDO", "CONTROLLER", "MANETTE", "手柄", "ГЕЙМПАД", "コントローラー"},
    .detected = {"CONTROLE DETECTADO", "DETECTED CONTROLLER", "MANDO DETECTADO", "CONTROLLER RILEVATO",
                 "MANETTE DÉTECTÉE", "检测到的手柄", "ОБНАРУЖЕН ГЕЙМПАД", "検出されたコントローラー"},
    .none = {"NENHUM CONTROLE DETECTADO", "NO CONTROLLER DETECTED", "NINGÚN MANDO DETECTADO",
             "NESSUN CONTROLLER RILEVATO", "AUCUNE MANETTE DÉTECTÉE", "未检测到手柄", "ГЕЙМПАД НЕ ОБНАРУЖЕН",
             "コントローラー未検出"},
};
constexpr auto& texts = control_translations;

constexpr double row_height = 36;
constexpr double cell_width = 190;
constexpr double column_of[] = {110, 310};  // px right of the middle, by device

bool has_pad() { return active_pad() >= 0; }

// The editor is either moving about or waiting for a press. begin_capture() starts the waiting,
// from a click on a cell or from confirming the selected one, and capture() ends it through done()
// or by giving up. draw() handles the input along with the drawing, so the order of its calls
// decides who gets a press.
struct key_editor : world_part {
    panel plate;
    int selected_index = 0;  // an action
    int selected_col = keyboard;
    bool waiting = false;  // for the key or button that the selected cell is to hold

    void step() override {
        plate.step(overlays.edit_controls);
        // When the gamepad goes away while its column is selected, the selection moves to the
        // keyboard and a pending capture is dropped, since no button could end it.
        if (!has_pad() && selected_col == gamepad) selected_col = keyboard, waiting = false;
    }

    void draw() override {
        auto [x, y] = middle_of_view();
        plate.draw(x, y, 1.1);
        if (!plate.ready()) return;
        // Runs before the table, so a new binding is shown in the same frame. It may clear
        // waiting, and then the buttons and move_by_keys() listen again in this very frame. That
        // is why capture() takes the press it uses instead of merely looking at it.
        if (waiting) capture();
        draw_table(x, y);
        draw_buttons(x, y + 168);
        if (!waiting) move_by_keys();
    }

    void begin_capture(int action, int column) {
        selected_index = action;
        selected_col = column;
        waiting = true;
        // Otherwise the key that opened the cell, such as Enter, could still be the last key and
        // be read as the new binding.
        clear_last_key();
    }

    // Escape, a click and the arrows of the pad end it without a change.
    void capture() {
        // Tested first and for both columns, so Escape and the four directions of the pad cannot
        // be bound here.
        if (take_any({key::escape, key::left_click, pad::up, pad::down, pad::left, pad::right})) {
            waiting = false;
        } else if (selected_col == gamepad) {
            // The selected index and column say where the button goes, and they stay put while
            // waiting because move_by_keys() is not called.
            if (button now = gamepad_capture_button(); take(now)) gamepad_controls[selected_index] = now, done();
        } else if (take(pressed_key()) && can_drive(last_key())) {
            // Reached only by a key that can_drive() accepts. Another key is taken as well, but
            // the cell goes on waiting. Other actions keep what they hold, even if it is the same
            // key.
            controls[selected_index] = last_key();
            done();
        }
    }
    void done() {
        waiting = false;
        // Only the set that has just changed is written, and selected_col tells which one. A new
        // binding is thus saved at once, without the save button.
        selected_col == gamepad ? gamepad_controls_save() : save_controls();
        play_audio("snd_apply_menu");
    }

    void move_by_keys() {
        // Down adds one and up takes one off. The selection stops at the first and last rows
        // instead of going round.
        selected_index = std::clamp(selected_index + take_down() - take_up(), 0, action::count - 1);
        // The press is taken before the check for a gamepad, so without one it is used up and the
        // selection stays on the keyboard.
        if (take_left() && has_pad()) selected_col = gamepad;
        if (take_right()) selected_col = keyboard;
        // Comes last in the frame, so the capture it starts first looks for a press in the next
        // one.
        if (take_confirm()) begin_capture(selected_index, selected_col);
    }

    void draw_table(double x, double y) {
        lettering heading{.face = &by_language(Montserrat_Italic2), .width = cell_width};
        draw_text_in(panel::part(x, y, -240, -195), texts.title(), amber, 0.8, heading);
        draw_text_outline_transformed(x + column_of[gamepad], y - 170, texts.gamepad(), black,
                                      has_pad() ? cream : faded, 2, 0.5, 0.5, heading);
        draw_text_outline_transformed(x + column_of[keyboard], y - 170, texts.keyboard(), black, cream, 2, 0.5, 0.5,
                                      heading);
        for (int action = 0; action < action::count; action++) {
            // The rows start 135 px above the middle and are 36 px apart, so the third one lies at
            // y - 63.
            double line = y - 135 + row_height * action;
            draw_text_outline_transformed(x - 400, line, texts.actions[action](), black,
                                          action == selected_index ? amber : cream, 2, 0.9, 0.9,
                                          {.h = halign::left, .width = 390});
            draw_cell(x, line, action, gamepad, gamepad_button_name(gamepad_controls[action]));
            draw_cell(x, line, action, keyboard, get_key_name_translated(controls[action], language()));
        }
    }

    // Draws one cell and also handles its click. x is the middle of the panel, not of the cell,
    // while y is already that of the row.
    void draw_cell(double x, double y, int action, device column, std::string name) {
        // 5 px less than the row height leave a gap between the cells, so a click never falls on
        // two rows.
        box area = box::around(x + column_of[column], y, cell_width, row_height - 5);
        bool usable = column == keyboard || has_pad();
        bool selected = action == selected_index && column == selected_col;
        if (selected && waiting) name = texts.waiting();
        fill_box(area, selected ? amber : ink, selected ? 0.25 : 0.5, 6);
        if (selected) draw_box(area, amber, 1, 2, 6);
        draw_text_outline_transformed(x + column_of[column], y, name, black, usable ? cream : faded, 2, 0.8, 0.8,
                                      {.alpha = usable ? 1 : 0.5, .width = cell_width - 14});
        // While waiting the click belongs to capture(), which gives up on it. In the gamepad
        // column nothing can be clicked without a gamepad.
        if (usable && !waiting && take_click(area)) begin_capture(action, column);
    }

    void draw_buttons(double x, double y) {
        std::string pad = texts.none();
        // The name a gamepad reports may be long, so it is cut to 60 bytes to help the line fit.
        if (has_pad()) pad = labelled(texts.detected(), pad_description(active_pad()).substr(0, 60));
        draw_text_outline_transformed(x, y + 45, std::string{texts.navigate()} + "  |  " + texts.edit() + "  |  " + pad,
                                      black, faded, 2, 0.7, 0.7, {.width = 860});
        constexpr double width = 270;
        // All three are drawn before the return below, so they stay in view during a capture.
        bool reset = panel_button(x - width - 10, y, texts.reset(), button_look::idle, width);
        bool save = panel_button(x, y, texts.save(), button_look::idle, width);
        bool close = panel_button(x + width + 10, y, texts.close(), button_look::selected, width);
        // While waiting, their answers and shortcuts do not count. R, S or the X button can
        // therefore be chosen for an action without resetting or saving anything.
        if (waiting) return;
        if (reset || take_any({'R', pad::x})) {
            // Resets only the device whose column is selected, whereas saving below writes both.
            selected_col == gamepad ? gamepad_controls_reset() : reset_controls();
            play_audio("snd_apply_menu");
        }
        if (save || take_any({'S', pad::start})) {
            save_controls();
            gamepad_controls_save();
            play_audio("snd_computer_confirm");
        }
        if (close || take_back()) overlays.edit_controls = false;
    }
};
const world_part_kind<key_editor> kind{turn::key_bindings};
const screen_flag is_open{overlays.edit_controls, holds::pause_menu};

}  // namespace

}  // namespace tavrelo
