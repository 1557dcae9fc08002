// Words that many screens say.
#pragma once
#include "frame/text8.h"

namespace tavrelo {

// Holds the shared texts as constants, each with its eight translations in one fixed order:
// Portuguese, English, Spanish, Italian, French, Chinese, Russian, Japanese. The position alone
// tells the language, so a new text must keep this order and fill all eight places, even where two
// languages share a word. Being inline, each constant is one object for all sources that include
// it. Capitals are part of the text, and some words exist in two spellings for that reason.
inline constexpr text8 yes_label{"SIM", "YES", "SÍ", "SÌ", "OUI", "是", "ДА", "はい"};
inline constexpr text8 no_label{"NÃO", "NO", "NO", "NO", "NON", "否", "НЕТ", "いいえ"};
inline constexpr text8 are_you_sure_label{"VOCÊ TEM CERTEZA?", "ARE YOU SURE?", "¿ESTÁS SEGURO?", "SEI SICURO?",
                                          "ÊTES-VOUS SÛR ?",   "你确定吗？",    "ВЫ УВЕРЕНЫ?",    "よろしいですか？"};
// The line breaks in these lists only follow the width of the texts; read the entries on from line
// to line to find a language.
inline constexpr text8 irreversible_label{"ESSA AÇÃO É IRREVERSÍVEL!",       "THIS ACTION IS IRREVERSIBLE!",
                                          "¡ESTA ACCIÓN ES IRREVERSIBLE!",   "QUESTA AZIONE È IRREVERSIBILE!",
                                          "CETTE ACTION EST IRRÉVERSIBLE !", "此操作无法撤销！",
                                          "ЭТО ДЕЙСТВИЕ НЕОБРАТИМО!",        "この操作は取り消せません！"};
inline constexpr text8 cancel_label{"CANCELAR", "CANCEL", "CANCELAR", "ANNULLA",
                                    "ANNULER",  "取消",   "ОТМЕНА",   "キャンセル"};
inline constexpr text8 apply_label{"APLICAR", "APPLY", "APLICAR", "APPLICA", "APPLIQUER", "应用", "ПРИМЕНИТЬ", "適用"};
// The Portuguese, Spanish, Italian and French forms are masculine singular, so they do not suit a
// feminine noun beside them.
inline constexpr text8 unknown_label{"Desconhecido", "Unknown", "Desconocido", "Sconosciuto",
                                     "Inconnu",      "未知",    "Неизвестно",  "不明"};
inline constexpr text8 back_label{"Voltar", "Back", "Volver", "Indietro", "Retour", "返回", "Назад", "戻る"};
// The same words as in back_label, but in capitals. Chinese and Japanese have no capitals and are
// equal in both, so a change to one of the two labels usually concerns the other.
inline constexpr text8 back_button_label{"VOLTAR", "BACK", "VOLVER", "INDIETRO", "RETOUR", "返回", "НАЗАД", "戻る"};
inline constexpr text8 close_label{"FECHAR", "CLOSE", "CERRAR", "CHIUDI", "FERMER", "关闭", "ЗАКРЫТЬ", "閉じる"};
inline constexpr text8 sell_label{"VENDER", "SELL", "VENDER", "VENDI", "VENDRE", "出售", "ПРОДАТЬ", "売る"};
inline constexpr text8 buy_label{"COMPRAR", "BUY", "COMPRAR", "ACQUISTA", "ACHETER", "购买", "КУПИТЬ", "購入"};
// No colon or space is included; whoever puts an amount behind it must add the separator.
inline constexpr text8 price_label{"Preço", "Price", "Precio", "Prezzo", "Prix", "价格", "Цена", "価格"};
// Four of the first five texts are equal and must all stay: without one of them, every later
// language would move up a place.
inline constexpr text8 total_label{"Total", "Total", "Total", "Totale", "Total", "合计", "Итого", "合計"};
inline constexpr text8 confirm_label{"CONFIRMAR", "CONFIRM", "CONFIRMAR",   "CONFERMA",
                                     "CONFIRMER", "确认",    "ПОДТВЕРДИТЬ", "確認"};
inline constexpr text8 restart_label{"Reiniciar",  "Restart", "Reiniciar",     "Riavvia",
                                     "Redémarrer", "重启",    "Перезапустить", "再起動"};
// Chinese and Russian use their usual word for settings here, not a literal "options".
inline constexpr text8 options_label{"Opções",  "Options", "Opciones",  "Opzioni",
                                     "Options", "设置",    "Настройки", "オプション"};
// Leaving the game, as a verb in Portuguese, Spanish and French. English has "Exit" both here and
// in way_out_label, but the other languages differ, so the two cannot stand in for each other.
inline constexpr text8 leave_game_label{"Sair", "Exit", "Salir", "Esci", "Quitter", "退出", "Выход", "終了"};
inline constexpr text8 insufficient_funds_label{
    "DINHEIRO INSUFICIENTE", "INSUFFICIENT FUNDS", "DINERO INSUFICIENTE",  "FONDI INSUFFICIENTI",
    "FONDS INSUFFISANTS",    "资金不足",           "НЕДОСТАТОЧНО СРЕДСТВ", "資金不足"};
inline constexpr text8 distance_heading{"DISTÂNCIA", "DISTANCE", "DISTANCIA", "DISTANZA",
                                        "DISTANCE",  "距离",     "ДИСТАНЦИЯ", "距離"};
inline constexpr text8 condition_label{"Condição",  "Condition", "Condición", "Condizione",
                                       "Condition", "状态",      "Состояние", "状態"};
inline constexpr text8 championships_label{"Campeonatos",  "Championships", "Campeonatos", "Campionati",
                                           "Championnats", "锦标赛",        "Чемпионаты",  "選手権"};
// Only the English text says "sandbox"; the others speak of a free mode.
inline constexpr text8 free_mode_label{"MODO LIVRE", "SANDBOX MODE", "MODO LIBRE",      "MODALITÀ LIBERA",
                                       "MODE LIBRE", "自由模式",     "СВОБОДНЫЙ РЕЖИМ", "フリーモード"};
inline constexpr text8 coming_soon_label{"EM BREVE", "COMING SOON", "PRÓXIMAMENTE", "PROSSIMAMENTE",
                                         "BIENTÔT",  "敬请期待",    "СКОРО",        "近日公開"};

// Places.
inline constexpr text8 garage_label{"Garagem", "Garage", "Garaje", "Garage", "Garage", "车库", "Гараж", "ガレージ"};
// Just the noun "city", without a "to", despite the constant's name.
inline constexpr text8 to_town_label{"Cidade", "City", "Ciudad", "Città", "Ville", "城市", "Город", "街"};
inline constexpr text8 abandoned_street_label{"Rua Abandonada",     "Abandoned Street", "Calle Abandonada",
                                              "Strada Abbandonata", "Rue Abandonnée",   "废弃街道",
                                              "Заброшенная улица",  "廃墟ストリート"};
// The exit as a place, a noun in all languages; Japanese has 出口 here but 終了 for leaving the game.
inline constexpr text8 way_out_label{"Saída", "Exit", "Salida", "Uscita", "Sortie", "出口", "Выход", "出口"};

// Cars and their parts.
inline constexpr text8 original_vehicle_label{"Veículo Original",        "Original Vehicle",  "Vehículo Original",
                                              "Veicolo Originale",       "Véhicule Original", "原始车辆",
                                              "Оригинальный автомобиль", "オリジナル車両"};
inline constexpr text8 piston_label{"Pistão", "Piston", "Pistón", "Pistone", "Piston", "活塞", "Поршень", "ピストン"};
// "Comando" is the Portuguese workshop word for the camshaft, though it also means "command"; do
// not take it for a mix-up.
inline constexpr text8 camshaft_label{"Comando",       "Camshaft", "Árbol de levas", "Albero a camme",
                                      "Arbre à cames", "凸轮轴",   "Распредвал",     "カムシャフト"};
inline constexpr text8 crankshaft_label{"Virabrequim", "Crankshaft", "Cigüeñal", "Albero motore",
                                        "Vilebrequin", "曲轴",       "Коленвал", "クランクシャフト"};
// ГБЦ is the common Russian abbreviation for the cylinder head, which is what "head" means here.
inline constexpr text8 polished_head_label{"Cabeçote Polido", "Polished Head", "Culata Pulida",    "Testata Lucidata",
                                           "Culasse Polie",   "抛光气缸盖",    "Полированная ГБЦ", "研磨ヘッド"};
inline constexpr text8 turbo_label{"Turbo", "Turbo", "Turbo", "Turbo", "Turbo", "涡轮", "Турбо", "ターボ"};
inline constexpr text8 intercooler_label{"Intercooler", "Intercooler", "Intercooler", "Intercooler",
                                         "Intercooler", "中冷器",      "Интеркулер",  "インタークーラー"};
inline constexpr text8 radiator_label{"Radiador",  "Radiator", "Radiador", "Radiatore",
                                      "Radiateur", "散热器",   "Радиатор", "ラジエーター"};
inline constexpr text8 clutch_label{"Embreagem", "Clutch", "Embrague",  "Frizione",
                                    "Embrayage", "离合器", "Сцепление", "クラッチ"};
// The boost, not the fuel: nitromethane_label is a separate text, and Chinese shows the difference
// with 氮气 against 硝基甲烷.
inline constexpr text8 nitro_label{"Nitro", "Nitro", "Nitro", "Nitro", "Nitro", "氮气", "Нитро", "ニトロ"};
inline constexpr text8 no_engine_label{"Sem motor",   "No engine", "Sin motor",     "Senza motore",
                                       "Sans moteur", "无发动机",  "Без двигателя", "エンジンなし"};
// VK stays in Latin letters in all eight languages.
inline constexpr text8 almanac_label{"Almanaque VK", "VK Almanac", "Almanaque VK", "Almanacco VK",
                                     "Almanach VK",  "VK年鉴",     "Альманах VK",  "VKアルマナック"};
// Chinese, Russian and Japanese use a word instead of the abbreviation, so the width differs
// between languages.
inline constexpr text8 rpm_label{"RPM", "RPM", "RPM", "RPM", "RPM", "转速", "Обороты", "回転数"};
inline constexpr text8 capacity_label{"Capacidade", "Capacity", "Capacidad", "Capacità",
                                      "Capacité",   "容量",     "Ёмкость",   "容量"};

// Fuels.
inline constexpr text8 gasoline_label{"Gasolina", "Gasoline", "Gasolina", "Benzina",
                                      "Essence",  "汽油",     "Бензин",   "ガソリン"};
// English and Spanish are spelled alike; Spanish has no accent here, unlike the Portuguese
// "Álcool".
inline constexpr text8 alcohol_label{"Álcool", "Alcohol", "Alcohol", "Alcol", "Alcool", "酒精", "Спирт", "アルコール"};
inline constexpr text8 methanol_label{"Metanol",  "Methanol", "Metanol", "Metanolo",
                                      "Méthanol", "甲醇",     "Метанол", "メタノール"};
inline constexpr text8 nitromethane_label{"Nitrometano",  "Nitromethane", "Nitrometano", "Nitrometano",
                                          "Nitrométhane", "硝基甲烷",     "Нитрометан",  "ニトロメタン"};
// The asterisk and the space behind it belong to each text, so a screen that shows it must not add
// its own. It is a whole sentence, far longer than the labels above, and has no full stop.
inline constexpr text8 discard_warning{
    "* O combustível atual será descartado", "* Current fuel will be discarded",
    "* Se desechará el combustible actual",  "* Il carburante attuale sarà scaricato",
    "* Le carburant actuel sera vidangé",    "* 现有燃料将被排空",
    "* Залитое сейчас топливо будет слито",  "* 今の燃料は抜き取られます"};

}  // namespace tavrelo
