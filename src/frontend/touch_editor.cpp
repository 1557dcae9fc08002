/*
 * Lets the player drag, resize and fade the touch buttons on a layer over the screen. The buttons
 * are changed directly in controls_mobile and the opacity in frontend.alpha_ctrl, so what is drawn
 * is what is being edited. draw_screen() handles input as well as drawing: pick() grabs a button,
 * move() follows the finger while it is held, and drop() ends the drag or counts it as a tap.
 * controls_init() runs on opening and again on cancel, controls_save() on saving.
 */
#include "frontend/touch_editor.h"

#include <algorithm>
#include <cmath>

#include "engine/numbers.h"
#include "frame/colours.h"
#include "frame/menu_input.h"
#include "frame/panel.h"
#include "frame/screens.h"
#include "frame/text.h"
#include "frame/words.h"
#include "frontend/state.h"
#include "save/touch_layout.h"

namespace tavrelo {

namespace {

// Openness is read from the existence of the editor, so there is no separate variable to keep in
// step.
const screen_flag is_open{[] { return bool(first<control_editor>()); }, holds::pause_menu, {}};

constexpr text8 alpha_label{"ALPHA", "ALPHA", "ALPHA", "ALPHA", "ALPHA", "阿尔法", "АЛЬФА", "アルファ"};
constexpr text8 save_label{"SALVAR", "SAVE", "GUARDAR", "SALVA", "ENREGISTRER", "保存", "СОХРАНИТЬ", "保存"};
constexpr text8 hint{"Arraste os botões  |  Toque para mudar o tamanho",
                     "Drag the buttons  |  Tap to change size",
                     "Arrastra los botones  |  Toca para cambiar el tamaño",
                     "Trascina i pulsanti  |  Tocca per cambiare dimensione",
                     "Faites glisser les boutons  |  Touchez pour changer la taille",
                     "拖动按钮  |  点击更改大小",
                     "Перетащите кнопки  |  Нажмите, чтобы изменить размер",
                     "ボタンをドラッグ  |  タップしてサイズ変更"};

constexpr double sizes[] = {0.5, 1, 1.5};
constexpr value_range opacities{.least = 0.2, .most = 1, .step = 0.05};
constexpr box opacity_bar = box::around(canvas_width / 2, canvas_height / 2, 350, 50);

double half_width(const TouchButton& button) { return button.picture.width() * button.scale / 2; }
double half_height(const TouchButton& button) { return button.picture.height() * button.scale / 2; }
box area_of(const TouchButton& button) {
    return box::around(button.x, button.y, 2 * half_width(button), 2 * half_height(button));
}

void keep_on_screen(TouchButton& button) {
    // std::clamp needs its lower bound not above the upper one, so a button must not be larger
    // than the canvas at its present scale.
    double width = half_width(button), height = half_height(button);
    button.x = std::clamp(button.x, width, canvas_width - width);
    button.y = std::clamp(button.y, height, canvas_height - height);
}

// Out of the other one, over the nearer edge.
void push_away(TouchButton& button, const TouchButton& other) {
    double right = button.x - other.x, down = button.y - other.y;
    // The two overlaps decide the way out. With half sizes of 50 for both buttons, 30 px apart
    // across and 80 down, the overlaps are 70 and 20, so the button moves 20 px vertically and
    // then just touches the other. With equal middles it goes right or down.
    double sideways = half_width(button) + half_width(other) - std::abs(right);
    double upright = half_height(button) + half_height(other) - std::abs(down);
    if (sideways <= 0 || upright <= 0) return;
    if (sideways < upright) button.x += right >= 0 ? sideways : -sideways;
    else button.y += down >= 0 ? upright : -upright;
}

int size_of(const TouchButton& button) {
    for (int i = 0; i < int(std::size(sizes)); i++)
        if (std::abs(button.scale - sizes[i]) < 0.01) return i;
    return -1;
}

}  // namespace

void open_touch_editor() {
    if (!first<control_editor>()) create<control_editor>(0, 0, "System");
}

void control_editor::created() { controls_init(); }

// The last one lies on top.
void control_editor::pick() {
    point at = canvas_pointer();
    for (int i = int(controls_mobile.size()) - 1; i >= 0; i--) {
        auto& button = controls_mobile[i];
        if (!take_click(area_of(button))) continue;
        dragging = i;
        _from = at;
        _moved = false;
        // Keeping this distance stops the button from jumping to the finger: grabbed at (210, 95)
        // with its middle at (200, 100), it keeps an offset of (10, -5).
        _offset = {at.x - button.x, at.y - button.y};
        return;
    }
}

void control_editor::move() {
    point at = canvas_pointer();
    // Below 8 px the press still counts as a tap: (5, 6) is 7.8 px, (6, 6) is 8.5. Once set, the
    // flag stays, so dragging a button back to its start does not resize it.
    _moved = _moved || std::hypot(at.x - _from.x, at.y - _from.y) >= 8;
    if (!_moved) return;
    auto& button = controls_mobile[dragging];
    // Worked out from the finger afresh in each frame, so pushes from earlier frames do not add
    // up.
    button.x = at.x - _offset.x;
    button.y = at.y - _offset.y;
    keep_on_screen(button);
    for (auto& other : controls_mobile)
        if (&other != &button) push_away(button, other);
    // A push may have carried the button over the edge, so the canvas has the last word.
    keep_on_screen(button);
}

void control_editor::drop() {
    auto& button = controls_mobile[dragging];
    // The reference above must be taken first, since the index is lost here.
    dragging = -1;
    if (_moved) return;
    int size = size_of(button);
    // The sizes go round: 0.5, 1, 1.5 and back to 0.5. An unknown size starts again at 1.
    button.scale = size < 0 ? 1 : sizes[(size + 1) % std::size(sizes)];
    // A button near the edge may have grown beyond it.
    keep_on_screen(button);
}

void control_editor::draw_buttons() const {
    for (int i = 0; i < int(controls_mobile.size()); i++) {
        auto& button = controls_mobile[i];
        box area = area_of(button);
        if (i == dragging) fill_box(area.grown(6), amber, 0.4, 10);
        draw_sprite(button.picture, 0, button.x, button.y,
                    {.xscale = button.scale, .yscale = button.scale, .alpha = frontend.alpha_ctrl});
        for (int dot = 0; dot < int(std::size(sizes)); dot++) {
            // The dots run from right to left, so the rightmost one stands for the smallest size.
            double x = area.right - 4 - 10 * dot, y = area.top + 4;
            fill_circle(x, y, 4.5, ink);
            fill_circle(x, y, 3, dot == size_of(button) ? amber : faded);
        }
    }
}

void control_editor::draw_opacity() {
    draw_text_outline_ext(canvas_width / 2, opacity_bar.top - 25, alpha_label(), black, white, 2);
    draw_bar(opacity_bar, opacities.share_of(frontend.alpha_ctrl), amber);
}

void control_editor::draw_choices() {
    constexpr double y = 0.7 * canvas_height;
    // The panel button comes before || so that it is drawn in every frame; the key is asked when
    // the button was not pressed.
    bool cancelled = panel_button(canvas_width / 2 - 116, y, cancel_label(), button_look::idle) || take_back();
    bool saved = panel_button(canvas_width / 2 + 116, y, save_label(), button_look::selected) || take_confirm();
    draw_text_outline_ext(canvas_width / 2, canvas_height - 30, hint(), black, white, 2, {.alpha = 0.7, .width = 620});
    if (saved) controls_save();
    if (cancelled) controls_init();
    if (saved || cancelled) remove();
}

void control_editor::draw_screen() {
    fill_box(whole_canvas, black, 0.5);
    // The opacity bar is asked before the buttons, so a press that it accepts does not also grab a
    // button lying over it.
    if (dragging < 0 && !_opacity.drag(opacity_bar, opacities, frontend.alpha_ctrl)) pick();
    step_by_keys(opacities, frontend.alpha_ctrl);
    // This follows pick() in the same frame, so a press already released by now is dropped at once
    // and counts as a tap.
    if (dragging >= 0) held(key::left_click) ? move() : drop();
    draw_buttons();
    draw_opacity();
    draw_choices();
}

}  // namespace tavrelo
