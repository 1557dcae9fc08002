// The pages of the unit's screen. Each draws itself and answers the player; its targets are where the focus of a
// gamepad can rest.
#pragma once
#include <span>

#include "ecu/controls.h"

namespace tavrelo {

using targets = std::span<const box>;

// menu.cpp
void menu_page(velkarotech_object& unit);
void reset_page(velkarotech_object& unit);
targets menu_targets();

// settings.cpp
void launch_page(velkarotech_object& unit);
void settings_pages(velkarotech_object& unit);
targets launch_targets();
targets settings_targets(const velkarotech_object& unit);

// maps.cpp
void ignition_pages(velkarotech_object& unit);
void injection_pages(velkarotech_object& unit);
void boost_page(velkarotech_object& unit);
void nitrous_gears_page(velkarotech_object& unit);
inline constexpr text8 nitrous_title{"Ajuste de Nitro por Marcha",   "Gear-Based Nitro Tuning",
                                     "Ajuste de Nitro por Marcha",   "Regolazione Nitro per Marcia",
                                     "Réglage du Nitro par Vitesse", "各档氮气调节",
                                     "Настройка нитро по передачам", "ギア別ニトロ調整"};

// logger.cpp
void logger_page(velkarotech_object& unit);
void log_viewer_page(velkarotech_object& unit);
targets logger_targets();
targets log_viewer_targets();
constexpr box log_back_button{267, 210, 382, 241};
void record_log();  // in every frame in which the engine runs

}  // namespace tavrelo
