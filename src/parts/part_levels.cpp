/*
 * Prices and names the upgrade levels of car parts. The tables hold one row for each level, and
 * categories ties each table to a field of the car record, in an order that the rest of the code
 * counts on. Three numberings lead into it: list A uses the index as it is, list B starts
 * kinds_inside rows further on, and categoria is 100 plus the index for the inside kinds and the
 * list B id for the others. part_categoria() makes a categoria; part_price() and part_name() split
 * it again and call the functions of the list it belongs to.
 */
#include "parts/part_levels.h"

#include <fmt/format.h>

#include <algorithm>

#include "computer/state.h"
#include "frame/words.h"

namespace tavrelo {

namespace {

// clang-format off
constexpr part_level pistao[] = {
    {500, {"Pistão Original", "Original Piston", "Pistón Original", "Pistone Originale", "Piston Original",
           "原始活塞", "Оригинальный поршень", "オリジナルピストン"}},
    {3000, {"Pistões Destaxados", "Destroked Pistons", "Pistones Descomprimidos", "Pistoni Decompressi",
            "Pistons Décompressés", "降压活塞", "Декомпрессионные поршни", "低圧ピストン"}},
    {3000, {"Pistões Forjados", "Forged Pistons", "Pistones Forjados", "Pistoni Forgiati", "Pistons Forgés",
            "锻造活塞", "Кованые поршни", "鍛造ピストン"}},
    {4000, {"Pistões Taxados", "High-Compression Pistons", "Pistones Altas Compresiones", "Pistoni Alta Compressione",
            "Pistons Haute Compression", "高压缩活塞", "Поршни высокой компрессии", "高圧縮ピストン"}},
};
// Prices here are for one cylinder, because bielas is marked by_cylinder in categories: forged
// rods (level 2) for four cylinders cost 2000 * 4 = 8000. The position of a row is its level, and
// the item database refers to it as nivel, so a new row goes at the end.
constexpr part_level bielas[] = {
    {500, {"Bielas Originais", "Original Rods", "Bielas Originales", "Bielle Originali", "Bielles Originales",
           "原始连杆", "Оригинальные шатуны", "オリジナルコンロッド"}},
    {1000, {"Bielas Reforçadas", "Reinforced Rods", "Bielas Reforzadas", "Bielle Rinforzate", "Bielles Renforcées",
            "加固连杆", "Усиленные шатуны", "強化コンロッド"}},
    {2000, {"Bielas Forjadas", "Forged Rods", "Bielas Forjadas", "Bielle Forgiate", "Bielles Forgées",
            "锻造连杆", "Кованые шатуны", "鍛造コンロッド"}},
    {4000, {"Bielas Aço Leve", "Lightweight Rods", "Bielas de Acero Ligero", "Bielle Acciaio Leggero",
            "Bielles Acier Léger", "轻量钢连杆", "Легкие стальные шатуны", "軽量スチールコンロッド"}},
    {8000, {"Bielas Titânio", "Titanium Rods", "Bielas de Titanio", "Bielle Titanio", "Bielles Titane",
            "钛合金连杆", "Титановые шатуны", "チタンコンロッド"}},
};
// The price of a head is not multiplied: level 4 costs 12000 with four cylinders and with eight.
constexpr part_level cabecote[] = {
    {1000, {"Cabeçote Original", "Original Head", "Culata Original", "Testata Originale", "Culasse Originale",
            "原始气缸盖", "Оригинальная ГБЦ", "オリジナルヘッド"}},
    {2500, polished_head_label},
    {4000, {"Cabeçote Retrabalhado", "Reworked Head", "Culata Preparada", "Testata Lavorata", "Culasse Préparée",
            "强化气缸盖", "Доработанная ГБЦ", "加工ヘッド"}},
    {8000, {"Cabeçote Rebaixado", "Lowered Head", "Culata Rebajada", "Testata Ribassata", "Culasse Rabotée",
            "削薄气缸盖", "Заниженная ГБЦ", "面研ヘッド"}},
    {12000, {"Cabeçote Competição", "Race Head", "Culata de Competición", "Testata Competizione", "Culasse Compétition",
             "竞赛气缸盖", "Гоночная ГБЦ", "レーシングヘッド"}},
};
constexpr part_level comando[] = {
    {1000, {"Comando Original", "Original Cam", "Levas Originales", "Camme Originali", "Cames Originales",
            "原始凸轮", "Оригинальный распредвал", "オリジナルカム"}},
    {5000, {"Comando Baixa", "Low Cam", "Levas Baja", "Camme Basse", "Cames Basses",
            "低凸轮", "Низкий распредвал", "ロー カム"}},
    {6000, {"Comando Média", "Medium Cam", "Levas Media", "Camme Medie", "Cames Moyennes",
            "中凸轮", "Средний распредвал", "ミドル カム"}},
    {8000, {"Comando Graduado", "Graduated Cam", "Árbol de Levas Graduado", "Albero a Camme Graduato",
            "Arbre à Cames Réglable", "可调凸轮轴", "Регулируемый распредвал", "アジャスタブルカム"}},
};
// Paid for by the cylinder but not counted by it: level 4 with four cylinders costs 4000 * 4 =
// 16000, while value_of() in orders.cpp gives the slot a health of 100.
constexpr part_level vira[] = {
    {500, {"Virabrequim Original", "Original Crank", "Cigüeñal Original", "Albero Originale", "Vilebrequin Original",
           "原始曲轴", "Оригинальный коленвал", "オリジナルクランク"}},
    {1000, {"Virabrequim Reforçado", "Reinforced Crank", "Cigüeñal Reforzado", "Albero Rinforzato",
            "Vilebrequin Renforcé", "加固曲轴", "Усиленный коленвал", "強化クランク"}},
    {2000, {"Virabrequim Forjado", "Forged Crank", "Cigüeñal Forjado", "Albero Forgiato", "Vilebrequin Forgé",
            "锻造曲轴", "Кованый коленвал", "鍛造クランク"}},
    {3000, {"Virabrequim Aliviado", "Lightened Crank", "Cigüeñal Aligerado", "Albero Alleggerito", "Vilebrequin Allégé",
            "轻量曲轴", "Облегченный коленвал", "軽量クランク"}},
    {4000, {"Virabrequim Baixa Fricção", "Low-Friction Crank", "Cigüeñal Baja Fricción", "Albero Bassa Frizione",
            "Vilebrequin Basse Friction", "低摩擦曲轴", "Коленвал низкого трения", "低摩擦クランク"}},
};
// Also priced by the cylinder, so the original block for six cylinders costs 2000 * 6 = 12000.
// Unlike the crankshaft, an ordered block puts a count into its slot.
constexpr part_level bloco[] = {
    {2000, {"Bloco Original", "Original Block", "Bloque Original", "Blocco Originale", "Bloc Original",
            "原始缸体", "Оригинальный блок", "オリジナルブロック"}},
    {4000, {"Bloco Forjado", "Forged Block", "Bloque Forjado", "Blocco Forgiato", "Bloc Forgé",
            "锻造缸体", "Кованый блок", "鍛造ブロック"}},
    {6000, {"Bloco Reforçado", "Reinforced Block", "Bloque Reforzado", "Blocco Rinforzato", "Bloc Renforcé",
            "加固缸体", "Усиленный блок", "強化ブロック"}},
};
// A higher level is not always dearer: level 3 costs 3000 and level 2 costs 5000, so price and
// level cannot stand in for each other.
constexpr part_level admissao[] = {
    {1000, {"Admissão Original", "Original Intake", "Admisión Original", "Aspirazione Originale", "Admission Originale",
            "原始进气", "Оригинальный впуск", "オリジナルインテーク"}},
    {2500, {"Plenum 1 bancadas", "1-Bank Plenum", "Plenum 1 banco", "Plenum 1 bancata", "Plénum 1 banc",
            "单台歧管", "1-Баночный коллектор", "1バンクプラナム"}},
    {5000, {"Plenum 2 bancadas", "2-Bank Plenum", "Plenum 2 bancos", "Plenum 2 bancate", "Plénum 2 bancs",
            "双台歧管", "2-Баночный коллектор", "2バンクプラナム"}},
    {3000, {"ITB 1 bancadas", "1-Bank ITB", "ITB 1 banco", "ITB 1 bancata", "ITB 1 banc",
            "单台ITB", "1-Баночный ITB", "1バンクITB"}},
    {6000, {"ITB 2 bancadas", "2-Bank ITB", "ITB 2 bancos", "ITB 2 bancate", "ITB 2 bancs",
            "双台ITB", "2-Баночный ITB", "2バンクITB"}},
};
constexpr part_level filtro[] = {
    {100, {"Filtro de Ar Original", "Original Air Filter", "Filtro de Aire Original", "Filtro Aria Originale",
           "Filtre à Air Original", "原始空气滤清器", "Оригинальный фильтр", "オリジナルエアフィルター"}},
    {500, {"Filtro Esportivo", "Sport Filter", "Filtro Deportivo", "Filtro Sport", "Filtre Sport",
           "运动型滤清器", "Спортивный фильтр", "スポーツフィルター"}},
    {1000, {"Filtro Reforçado", "Reinforced Filter", "Filtro Reforzado", "Filtro Rinforzato", "Filtre Renforcé",
            "加固滤清器", "Усиленный фильтр", "強化フィルター"}},
    {2000, {"Filtro Desempenho", "Performance Filter", "Filtro de Rendimiento", "Filtro Prestazioni",
            "Filtre Performance", "性能滤清器", "Фильтр производительности", "パフォーマンスフィルター"}},
};
// Level 0 stands for having none and still has a price. The best one must stay in the last of the
// four places, because GetPartLevelsArray2() hides it by cutting the list after three rows.
constexpr part_level intercooler[] = {
    {500, {"Sem Intercooler", "No Intercooler", "Sin Intercooler", "Senza Intercooler", "Sans Intercooler",
           "无中冷器", "Без интеркулера", "インタークーラーなし"}},
    {1000, {"Intercooler Compacto", "Compact Intercooler", "Intercooler Compacto", "Intercooler Compatto",
            "Intercooler Compact", "紧凑型中冷器", "Компактный интеркулер", "コンパクトインタークーラー"}},
    {1500, {"Intercooler Grande", "Large Intercooler", "Intercooler Grande", "Intercooler Grande", "Intercooler Grand",
            "大型中冷器", "Большой интеркулер", "ラージインタークーラー"}},
    {2500, {"Intercooler Desempenho", "Performance Intercooler", "Intercooler Rendimiento", "Intercooler Prestazioni",
            "Intercooler Performance", "性能中冷器", "Интеркулер производительности",
            "パフォーマンスインタークーラー"}},
};
constexpr part_level pipe[] = {
    {500, {"Coletor Original", "Original Manifold", "Colector Original", "Collettore Originale", "Collecteur Original",
           "原始歧管", "Оригинальный коллектор", "オリジナルマニホールド"}},
    {2000, {"Downpipe", "Downpipe", "Downpipe", "Downpipe", "Downpipe", "下行管", "Даунпайп", "ダウンパイプ"}},
    {3000, {"Coletor Dimensionado", "Sized Manifold", "Colector a Medida", "Collettore Accordato", "Collecteur Accordé",
            "尺寸化歧管", "Коллектор Размерный", "等長マニホールド"}},
};
constexpr part_level embreagem[] = {
    {100, {"Embreagem Original", "Original Clutch", "Embrague Original", "Frizione Originale", "Embrayage Original",
           "原始离合器", "Оригинальное сцепление", "オリジナルクラッチ"}},
    {500, {"Embreagem Reforçada", "Reinforced Clutch", "Embrague Reforzado", "Frizione Rinforzata",
           "Embrayage Renforcé", "加固离合器", "Усиленное сцепление", "強化クラッチ"}},
    {2500, {"Embreagem Multidisco", "Multi-Plate Clutch", "Embrague Multidisco", "Frizione Multi-Disco",
            "Embrayage Multi-Disques", "多片离合器", "Многодисковое сцепление", "マルチプレートクラッチ"}},
    {5000, {"Embreagem Cerâmica", "Ceramic Clutch", "Embrague Cerámico", "Frizione Ceramica", "Embrayage Céramique",
            "陶瓷离合器", "Керамическое сцепление", "セラミッククラッチ"}},
};
// One price covers the purchase: price() knows no number of wheels, so level 3 costs 6050 and not
// four times that.
constexpr part_level pneu[] = {
    {250, {"Pneu Original", "Original Tire", "Neumático Original", "Pneumatico Originale", "Pneu Original",
           "原始轮胎", "Оригинальная шина", "オリジナルタイヤ"}},
    {1550, {"Pneu Semi-Slick", "Semi-Slick Tire", "Neumático Semi-Slick", "Pneumatico Semi-Slick", "Pneu Semi-Slick",
            "半光滑轮胎", "Полуслик", "セミスリックタイヤ"}},
    {3050, {"Pneu Slick", "Slick Tire", "Neumático Slick", "Pneumatico Slick", "Pneu Slick",
            "光滑轮胎", "Слик", "スリックタイヤ"}},
    {6050, {"Pneu de Arrancada", "Drag Tire", "Neumático Drag", "Pneumatico Drag", "Pneu Drag",
            "直线轮胎", "Драговая шина", "ドラッグタイヤ"}},
};
// The rows are of several sorts: 0 and 1 are the plain kinds, 2 is the forging of a gearbox, 3 to
// 5 are manuals and 6 to 8 automatics with four to six speeds, and 9 is the GSD. Level 7 is thus
// the 5-speed automatic at 23450. Level 2 costs 6500 here, but own_prices makes it 1500 for list
// A.
constexpr part_level transmissao[] = {
    {250, {"Transmissão Manual", "Manual Transmission", "Transmisión Manual", "Trasmissione Manuale",
           "Transmission Manuelle", "手动变速箱", "Механическая КПП", "マニュアルトランスミッション"}},
    {750, {"Transmissão Automática", "Automatic Transmission", "Transmisión Automática", "Trasmissione Automatica",
           "Transmission Automatique", "自动变速箱", "Автоматическая КПП", "オートマチックトランスミッション"}},
    {6500, {"Forjar Câmbio", "Forge Gearbox", "Forjar Caja", "Forgia Cambio", "Forger Boîte",
            "锻造变速箱", "Ковка КПП", "ギアボックスを鍛造"}},
    {6500, {"Manual 4 marchas", "4-speed Manual", "Manual 4 Marchas", "Manuale 4 Marce", "Boîte Manuelle 4",
            "4速手动", "4-ступ. МКПП", "4速マニュアル"}},
    {10500, {"Manual 5 marchas", "5-speed Manual", "Manual 5 Marchas", "Manuale 5 Marce", "Boîte Manuelle 5",
             "5速手动", "5-ступ. МКПП", "5速マニュアル"}},
    {17500, {"Manual 6 marchas", "6-speed Manual", "Manual 6 Marchas", "Manuale 6 Marce", "Boîte Manuelle 6",
             "6速手动", "6-ступ. МКПП", "6速マニュアル"}},
    {16750, {"Auto 4 marchas", "4-speed Auto", "Automático 4 Marchas", "Automatico 4 Marce", "Boîte Auto 4",
             "4速自动", "4-ступ. АКПП", "4速オートマ"}},
    {23450, {"Auto 5 marchas", "5-speed Auto", "Automático 5 Marchas", "Automatico 5 Marce", "Boîte Auto 5",
             "5速自动", "5-ступ. АКПП", "5速オートマ"}},
    {32500, {"Auto 6 marchas", "6-speed Auto", "Automático 6 Marchas", "Automatico 6 Marce", "Boîte Auto 6",
             "6速自动", "6-ступ. АКПП", "6速オートマ"}},
    {65000, {"GSD 6 marchas", "6-speed GSD", "GSD 6 Marchas", "GSD 6 Marce", "Boîte GSD 6",
             "6速GSD", "6-ступ. GSD", "6速GSD"}},
};
// Row 13 of categories, not to be mixed up with id 13 of list B, which is row 19, the injectors.
constexpr part_level radiador[] = {
    {250, {"Radiador Original", "Original Radiator", "Radiador Original", "Radiatore Originale", "Radiateur Original",
           "原始散热器", "Оригинальный радиатор", "オリジナルラジエーター"}},
    {2550, {"Radiador Esportivo", "Sport Radiator", "Radiador Deportivo", "Radiatore Sport", "Radiateur Sport",
            "运动型散热器", "Спортивный радиатор", "スポーツラジエーター"}},
    {5250, {"Radiador Desempenho", "Performance Radiator", "Radiador Rendimiento", "Radiatore Prestazioni",
            "Radiateur Performance", "性能散热器", "Производительный радиатор", "パフォーマンスラジエーター"}},
};
constexpr part_level oleo[] = {
    {100, {"Sem Radiador", "No Oil Cooler", "Sin Radiador Aceite", "Senza Radiatore Olio", "Sans Radiateur Huile",
           "无机油散热器", "Без радиатора масла", "オイルラジエーターなし"}},
    {3050, {"R.Óleo Compacto", "Compact Oil Cooler", "Radiador Aceite Compacto", "Radiatore Olio Compatto",
            "Radiateur d'Huile Compact", "紧凑型机油散热器", "Компактный радиатор масла",
            "コンパクトオイルラジエーター"}},
    {5050, {"R.Óleo Desempenho", "Performance Oil Cooler", "Rad. Aceite Rendimiento", "Rad. Olio Prestazioni",
            "Rad. d'Huile Performance", "性能机油散热器", "Радиатор масла производительности",
            "パフォーマンスオイルラジエーター"}},
};
constexpr part_level nitro[] = {
    {100, {"Sem Nitro", "No Nitro", "Sin Nitro", "Senza Nitro", "Sans Nitro", "无氮气", "Без нитро", "ニトロなし"}},
    {10000, {"Nitro Compacto", "Compact Nitro", "Nitro Compacto", "Nitro Compatto", "Nitro Compact",
             "紧凑型氮气", "Компактное нитро", "コンパクトニトロ"}},
    {20000, {"Nitro Grande", "Large Nitro", "Nitro Grande", "Nitro Grande", "Grand Nitro",
             "大型氮气", "Большое нитро", "ラージニトロ"}},
};
// The rows must stay in step with boost_limits, which is indexed by the same level and has 13
// entries too: level 4 is the 50/63 turbo at 2.6 bar, level 7 the first supercharger at 1.2, level
// 10 the first pair at 0.7. The build does not compare the two, so a row added here needs its
// limit at the same place there.
constexpr part_level turbo[] = {
    {100, {"Sem Turbina", "No Turbo", "Sin Turbina", "Senza Turbo", "Sans Turbo",
           "无涡轮", "Без турбины", "ターボなし"}},
    {9000, {"Turbo 42/36", "Turbo 42/36", "Turbo 42/36", "Turbo 42/36", "Turbo 42/36",
            "涡轮 42/36", "Турбо 42/36", "ターボ 42/36"}},
    {9000, {"Turbo 42/48", "Turbo 42/48", "Turbo 42/48", "Turbo 42/48", "Turbo 42/48",
            "涡轮 42/48", "Турбо 42/48", "ターボ 42/48"}},
    {9000, {"Turbo 50/48", "Turbo 50/48", "Turbo 50/48", "Turbo 50/48", "Turbo 50/48",
            "涡轮 50/48", "Турбо 50/48", "ターボ 50/48"}},
    {9000, {"Turbo 50/63", "Turbo 50/63", "Turbo 50/63", "Turbo 50/63", "Turbo 50/63",
            "涡轮 50/63", "Турбо 50/63", "ターボ 50/63"}},
    {9000, {"Turbo 70/70", "Turbo 70/70", "Turbo 70/70", "Turbo 70/70", "Turbo 70/70",
            "涡轮 70/70", "Турбо 70/70", "ターボ 70/70"}},
    {9000, {"Turbo 70/84", "Turbo 70/84", "Turbo 70/84", "Turbo 70/84", "Turbo 70/84",
            "涡轮 70/84", "Турбо 70/84", "ターボ 70/84"}},
    {15000, {"SC Compacto", "Compact SC", "SC Compacto", "SC Compatto", "SC Compact",
             "紧凑型SC", "Компактный SC", "コンパクトSC"}},
    {15000, {"SC Reforçado", "Reinforced SC", "SC Reforzado", "SC Rinforzato", "SC Renforcé",
             "加固SC", "Усиленный SC", "強化SC"}},
    {15000, {"SC Extremo", "Extreme SC", "SC Extremo", "SC Estremo", "SC Extrême",
             "极限SC", "Экстремальный SC", "エクストリームSC"}},
    {25000, {"Twin-Turbo 36/42", "Twin-Turbo 36/42", "Twin-Turbo 36/42", "Twin-Turbo 36/42", "Twin-Turbo 36/42",
             "双涡轮 36/42", "Твин-турбо 36/42", "ツインターボ 36/42"}},
    {25000, {"Twin-Turbo 42/48", "Twin-Turbo 42/48", "Twin-Turbo 42/48", "Twin-Turbo 42/48", "Twin-Turbo 42/48",
             "双涡轮 42/48", "Твин-турбо 42/48", "ツインターボ 42/48"}},
    {25000, {"Twin-Turbo 50/63", "Twin-Turbo 50/63", "Twin-Turbo 50/63", "Twin-Turbo 50/63", "Twin-Turbo 50/63",
             "双涡轮 50/63", "Твин-турбо 50/63", "ツインターボ 50/63"}},
};
// Level 0 is a job with a price of its own, the removal: 100 against 5000 for fitting it.
constexpr part_level velkarotech[] = {
    {100, {"Remover VelkaroTech", "Remove VelkaroTech", "Remover VelkaroTech", "Rimuovi VelkaroTech",
           "Retirer VelkaroTech", "移除 VelkaroTech", "УДАЛИТЬ VelkaroTech", "削除 VelkaroTech"}},
    {5000, everywhere("VelkaroTech + KIT")},
};
// Unlike in the nitro and turbo tables, level 0 is a real part here, the gasoline pump, so 0
// cannot be read as nothing fitted.
constexpr part_level bombas[] = {
    {550, {"Bomba Gasolina", "Gasoline Pump", "Bomba de Gasolina", "Pompa Benzina", "Pompe à Essence",
           "汽油泵", "Бензиновый насос", "ガソリンポンプ"}},
    {1750, {"Bomba Álcool", "Ethanol Pump", "Bomba Etanol", "Pompa Alcol", "Pompe Éthanol",
            "酒精泵", "Насос для этанола", "アルコールポンプ"}},
    {2550, {"Bomba Metanol", "Methanol Pump", "Bomba de Metanol", "Pompa Metanolo", "Pompe à Méthanol",
            "甲醇泵", "Метаноловый насос", "メタノールポンプ"}},
    {5750, {"Bomba Nitrometano", "Nitromethane Pump", "Bomba de Nitrometano", "Pompa Nitrometano",
            "Pompe à Nitrométhane", "硝基甲烷泵", "Нитрометановый насос", "ニトロメタンポンプ"}},
};
// Priced by the cylinder: level 1 with six cylinders costs 605 * 6 = 3630. This is the one
// by_cylinder table outside the inside kinds, so its categoria is 13 and not a number from 100 up.
constexpr part_level bicos[] = {
    {302, {"Bicos Originais", "Stock Injectors", "Inyectores Originales", "Iniettori Originali", "Injecteurs Originaux",
           "原始喷油嘴", "Оригинальные форсунки", "オリジナルインジェクター"}},
    {605, {"Bicos 90lb/h", "90lb/h Injectors", "Inyectores 90lb/h", "Iniettori 90lb/h", "Injecteurs 90lb/h",
           "90lb/h喷油嘴", "Форсунки 90lb/h", "90lb/hインジェクター"}},
    {925, {"Bicos 120lb/h", "120lb/h Injectors", "Inyectores 120lb/h", "Iniettori 120lb/h", "Injecteurs 120lb/h",
           "120lb/h喷油嘴", "Форсунки 120lb/h", "120lb/hインジェクター"}},
    {1525, {"Bicos 240lb/h", "240lb/h Injectors", "Inyectores 240lb/h", "Iniettori 240lb/h", "Injecteurs 240lb/h",
            "240lb/h喷油嘴", "Форсунки 240lb/h", "240lb/hインジェクター"}},
    {3125, {"Bicos 360lb/h", "360lb/h Injectors", "Inyectores 360lb/h", "Iniettori 360lb/h", "Injecteurs 360lb/h",
            "360lb/h喷油嘴", "Форсунки 360lb/h", "360lb/hインジェクター"}},
    {6155, {"Bicos 480lb/h", "480lb/h Injectors", "Inyectores 480lb/h", "Iniettori 480lb/h", "Injecteurs 480lb/h",
            "480lb/h喷油嘴", "Форсунки 480lb/h", "480lb/hインジェクター"}},
};
// The number in a name is not the level: the PVC pipes at levels 9 and 10 push the rest along, so
// Blow-off 9 is level 11 and Blow-off 17 is level 19. Prices do not climb all the way either, but
// drop from 2025 at level 8 to 299 at level 9.
constexpr part_level valvula[] = {
    {105, {"Sem Válvula", "No Blow-off", "Sin Válvula", "Senza Valvola", "Sans Soupape",
           "无泄压阀", "Без клапана", "バルブなし"}},
    {225, {"Válvula 1", "Blow-off 1", "Válvula 1", "Valvola 1", "Soupape 1", "泄压阀 1", "Клапан 1", "ブローオフ 1"}},
    {325, {"Válvula 2", "Blow-off 2", "Válvula 2", "Valvola 2", "Soupape 2", "泄压阀 2", "Клапан 2", "ブローオフ 2"}},
    {525, {"Válvula 3", "Blow-off 3", "Válvula 3", "Valvola 3", "Soupape 3", "泄压阀 3", "Клапан 3", "ブローオフ 3"}},
    {775, {"Válvula 4", "Blow-off 4", "Válvula 4", "Valvola 4", "Soupape 4", "泄压阀 4", "Клапан 4", "ブローオフ 4"}},
    {1050, {"Válvula 5", "Blow-off 5", "Válvula 5", "Valvola 5", "Soupape 5", "泄压阀 5", "Клапан 5", "ブローオフ 5"}},
    {1225, {"Válvula 6", "Blow-off 6", "Válvula 6", "Valvola 6", "Soupape 6", "泄压阀 6", "Клапан 6", "ブローオフ 6"}},
    {1775, {"Válvula 7", "Blow-off 7", "Válvula 7", "Valvola 7", "Soupape 7", "泄压阀 7", "Клапан 7", "ブローオフ 7"}},
    {2025, {"Válvula 8", "Blow-off 8", "Válvula 8", "Valvola 8", "Soupape 8", "泄压阀 8", "Клапан 8", "ブローオフ 8"}},
    {299, {"Cano de PVC 1", "PVC Pipe 1", "Tubo de PVC 1", "Tubo in PVC 1", "Tuyau PVC 1",
           "PVC 管 1", "ПВХ Труба 1", "PVCパイプ 1"}},
    {399, {"Cano de PVC 2", "PVC Pipe 2", "Tubo de PVC 2", "Tubo in PVC 2", "Tuyau PVC 2",
           "PVC 管 2", "ПВХ Труба 2", "PVCパイプ 2"}},
    {499, {"Válvula 9", "Blow-off 9", "Válvula 9", "Valvola 9", "Soupape 9", "泄压阀 9", "Клапан 9", "ブローオフ 9"}},
    {599, {"Válvula 10", "Blow-off 10", "Válvula 10", "Valvola 10", "Soupape 10",
           "泄压阀 10", "Клапан 10", "ブローオフ 10"}},
    {699, {"Cano de PVC 3", "Blow-off 11", "Válvula 11", "Valvola 11", "Soupape 11",
           "泄压阀 11", "Клапан 11", "ブローオフ 11"}},
    {799, {"Válvula 12", "Blow-off 12", "Válvula 12", "Valvola 12", "Soupape 12",
           "泄压阀 12", "Клапан 12", "ブローオフ 12"}},
    {899, {"Válvula 13", "Blow-off 13", "Válvula 13", "Valvola 13", "Soupape 13",
           "泄压阀 13", "Клапан 13", "ブローオフ 13"}},
    {999, {"Válvula 14", "Blow-off 14", "Válvula 14", "Valvola 14", "Soupape 14",
           "泄压阀 14", "Клапан 14", "ブローオフ 14"}},
    {1099, {"Válvula 15", "Blow-off 15", "Válvula 15", "Valvola 15", "Soupape 15",
            "泄压阀 15", "Клапан 15", "ブローオフ 15"}},
    {1299, {"Válvula 16", "Blow-off 16", "Válvula 16", "Valvola 16", "Soupape 16",
            "泄压阀 16", "Клапан 16", "ブローオフ 16"}},
    {1599, {"Válvula 17", "Blow-off 17", "Válvula 17", "Valvola 17", "Soupape 17",
            "泄压阀 17", "Клапан 17", "ブローオフ 17"}},
};
// List B reaches this as id 15, which is nitro in list A. The row for 15 in own_prices belongs to
// list A, so taking the bar off keeps its price of 100.
constexpr part_level wheeliebar[] = {
    {100, {"Remover WheelieBar", "Remove WheelieBar", "Quitar Anti-Caballito", "Rimuovi Anti-Impennata",
           "Retirer Anti-Cabrage", "移除防翘轮杆", "Убрать вилибар", "ウィリーバー削除"}},
    {12500, {"WheelieBar", "WheelieBar", "Barra Anti-Caballito", "Barra Anti-Impennata", "Barre Anti-Cabrage",
             "防翘轮杆", "Вилибар", "ウィリーバー"}},
};
constexpr part_level tracao[] = {
    {25000, {"Tração Dianteira", "Front-Wheel Drive", "Tracción Delantera", "Trazione Anteriore", "Traction Avant",
             "前轮驱动", "Передний привод", "前輪駆動"}},
    {50000, {"Tração Traseira", "Rear-Wheel Drive", "Tracción Trasera", "Trazione Posteriore", "Propulsion",
             "后轮驱动", "Задний привод", "後輪駆動"}},
    {150000, {"Tração 4x4", "4x4 Drive", "Tracción 4x4", "Trazione 4x4", "Transmission 4x4",
              "四轮驱动", "Полный привод 4x4", "4x4駆動"}},
};
// Prices do not follow the level: level 2 costs 950 after 1500 for level 1. This is row 23 of
// categories, so with six inside kinds list B has it as id 17.
constexpr part_level carburador[] = {
    {600, {"Corpo Simples 2E", "Single Body 2E", "Monocuerpo 2E", "Monocorpo 2E", "Simple Corps 2E",
           "单腔 2E", "Однокамерный 2E", "シングルバレル 2E"}},
    {1500, {"Corpo Simples 3E", "Single Body 3E", "Monocuerpo 3E", "Monocorpo 3E", "Simple Corps 3E",
            "单腔 3E", "Однокамерный 3E", "シングルバレル 3E"}},
    {950, {"Corpo Duplo VFD 446", "Dual Body VFD 446", "Doble Cuerpo VFD 446", "Doppio Corpo VFD 446",
           "Double Corps VFD 446", "双腔 VFD 446", "Двухкамерный VFD 446", "ツインバレル VFD 446"}},
    {1300, {"Corpo Duplo Vever h34", "Dual Body Vever h34", "Doble Cuerpo Vever h34", "Doppio Corpo Vever h34",
            "Double Corps Vever h34", "双腔 Vever h34", "Двухкамерный Vever h34", "ツインバレル Vever h34"}},
    {2600, {"Corpo Duplo Vever 40", "Dual Body Vever 40", "Doble Cuerpo Vever 40", "Doppio Corpo Vever 40",
            "Double Corps Vever 40", "双腔 Vever 40", "Двухкамерный Vever 40", "ツインバレル Vever 40"}},
    {3200, {"Corpo Duplo Vever 44", "Dual Body Vever 44", "Doble Cuerpo Vever 44", "Doppio Corpo Vever 44",
            "Double Corps Vever 44", "双腔 Vever 44", "Двухкамерный Vever 44", "ツインバレル Vever 44"}},
    {6600, {"Corpo Duplo Vever 48", "Dual Body Vever 48", "Doble Cuerpo Vever 48", "Doppio Corpo Vever 48",
            "Double Corps Vever 48", "双腔 Vever 48", "Двухкамерный Vever 48", "ツインバレル Vever 48"}},
    {9600, {"Corpo Duplo Vever 55", "Dual Body Vever 55", "Doble Cuerpo Vever 55", "Doppio Corpo Vever 55",
            "Double Corps Vever 55", "双腔 Vever 55", "Двухкамерный Vever 55", "ツインバレル Vever 55"}},
};

struct part_category {
    std::string_view field;  // of a car record
    // A view of one of the constexpr tables above, where the index is the level. Those tables have
    // static storage, so spans and pointers into them may be kept.
    std::span<const part_level> levels;
    text8 name;
    // True where the prices in levels are for one cylinder, so that price() multiplies them. False
    // unless a row says otherwise.
    bool by_cylinder = false;
};
// The order is part of the numbering. The first kinds_inside rows get categoria 100 and up, the
// rest count from 0, and the first list_a_size rows must match tuned_parts, as asserted below.
// Moving a row changes numbers written out elsewhere, such as 100, 101, 105 and 13 in value_of()
// of orders.cpp and the ids in own_prices.
constexpr part_category categories[kinds_inside + kinds_outside] = {
    {"pistao", pistao, {"Pistões", "Pistons", "Pistones", "Pistoni", "Pistons", "活塞", "Поршни", "ピストン"}, true},
    {"bielas", bielas, {"Bielas", "Rods", "Bielas", "Bielle", "Biellettes", "连杆", "Шатуны", "コンロッド"}, true},
    {"cabecote", cabecote, {"Cabeçote", "Cylinder Head", "Culata", "Testa cilindri", "Culasse",
                            "气缸盖", "Головка цилиндров", "シリンダーヘッド"}},
    {"comando", comando, camshaft_label},
    {"vira", vira, {"Virabrequim", "Crankshaft", "Cigüeñal", "Albero motore", "Vilebrequin",
                    "曲轴", "Коленчатый вал", "クランクシャフト"}, true},
    {"bloco", bloco, {"Bloco", "Engine Block", "Bloque del motor", "Blocco motore", "Bloc moteur",
                      "发动机缸体", "Блок двигателя", "エンジンブロック"}, true},
    {"admissao", admissao, {"Admissão", "Intake", "Admisión", "Aspirazione", "Admission",
                            "进气系统", "Впуск", "インテーク"}},
    {"filtro", filtro, {"Filtro de Ar", "Air Filter", "Filtro de aire", "Filtro aria", "Filtre à air",
                        "空气滤清器", "Воздушный фильтр", "エアフィルター"}},
    {"intercooler", intercooler, intercooler_label},
    {"pipe", pipe, {"Coletor", "Manifold", "Colector", "Collettore", "Collecteur",
                    "歧管", "Коллектор", "マニホールド"}},
    {"embreagem", embreagem, clutch_label},
    {"pneu", pneu, {"Pneus", "Tires", "Neumáticos", "Pneumatici", "Pneus", "轮胎", "Шины", "タイヤ"}},
    {"transmissao", transmissao, {"Transmissão", "Transmission", "Transmisión", "Trasmissione", "Transmission",
                                  "变速箱", "Трансмиссия", "トランスミッション"}},
    {"radiador", radiador, radiator_label},
    {"oleo", oleo, {"Radiador Óleo", "Oil Radiator", "Radiador de aceite", "Radiatore olio", "Radiateur d’huile",
                    "机油散热器", "Масляный радиатор", "オイルラジエーター"}},
    {"nitro", nitro, nitro_label},
    {"turbo", turbo, turbo_label},
    {"velkarotech", velkarotech, everywhere("VelkaroTech")},
    {"bombas", bombas, {"Bomba", "Fuel Pump", "Bomba de combustible", "Pompa carburante", "Pompe à carburant",
                        "燃油泵", "Топливный насос", "燃料ポンプ"}},
    {"bicos", bicos, {"Bicos Injetores", "Fuel Injectors", "Inyectores", "Iniettori", "Injecteurs",
                      "喷油嘴", "Форсунки", "インジェクター"}, true},
    {"valvula", valvula, {"Válvula de Alívio", "Blow-off Valve", "Válvula de alivio", "Valvola pop-off",
                          "Soupape de décharge", "泄压阀", "Клапан сброса давления", "ブローオフバルブ"}},
    {"wheeliebar", wheeliebar, everywhere("Wheelie Bar")},
    {"tracao", tracao, {"Tração", "Drivetrain", "Tracción", "Trazione", "Transmission", "驱动系统", "Привод", "駆動"}},
    {"carburador", carburador, {"Carburador", "Carburetor", "Carburador", "Carburatore", "Carburateur",
                                "化油器", "КАРБЮРАТОР", "キャブレター"}},
};

// Where part list A asks another price than part list B for the same thing.
constexpr struct {
    // id and level are those of list A. The row for 12 lowers the forging of a gearbox from 6500
    // to 1500, and the other three make level 0 of oleo, nitro and turbo free instead of 100.
    // These prices are final and are not multiplied by cylinders.
    int id, level, price;
} own_prices[] = {{12, 2, 1500}, {14, 0, 0}, {15, 0, 0}, {16, 0, 0}};
// clang-format on

constexpr int list_a_size = int(tuned_parts.size());
// The comparison looks at the field names alone and runs at compile time, so a row moved among the
// first ones stops the build instead of pairing ids with the wrong table.
static_assert(std::ranges::equal(tuned_parts, std::span{categories}.first(list_a_size), {}, {}, &part_category::field),
              "tuned_parts are the first categories");
// It leaves 0 to 99 for list B, so kinds_outside has to stay at 100 or below; otherwise a list B
// id would read as one of list A.
constexpr int inside = 100;  // added to part list A in categoria

// The result points into the table. nullptr stands for a level below 0 or past the last row, and
// price() and name() both accept it.
const part_level* find_in(std::span<const part_level> levels, int level) {
    return level >= 0 && level < int(levels.size()) ? &levels[level] : nullptr;
}

const part_level* find_in_a(int id, int level) {
    return id >= 0 && id < list_a_size ? find_in(categories[id].levels, level) : nullptr;
}

// List B starts after the inside kinds: with six of them, id 2 leads to row 8, the intercooler.
const part_level* find_in_b(int id, int level) {
    return id >= 0 && id < kinds_outside ? find_in(categories[id + kinds_inside].levels, level) : nullptr;
}

// An unknown level costs 0, which looks the same as a free one, so a caller that must tell them
// apart has to check the level first. Level 1 of bielas for six cylinders is 1000 * 6 = 6000; for
// kinds without by_cylinder the last argument has no effect.
int price(const part_level* level, const part_category& category, int cylinders) {
    if (!level) return 0;
    return category.by_cylinder ? level->price * cylinders : level->price;
}

const char* name(const part_level* level) { return level ? level->name() : invalid_part(); }

const char* category_name(int id) {
    return id >= 0 && id < int(std::size(categories)) ? categories[id].name() : unknown_label();
}

// In bar, by the level of the turbo: none, six turbos, three superchargers, three pairs of turbos.
constexpr double boost_limits[] = {0, 1.2, 1.5, 2, 2.6, 3.5, 4, 1.2, 1.8, 2.5, 0.7, 1.5, 2.5};
constexpr double psi_in_a_bar = 14.5;

// The upper bound is open at 13, so a fractional level such as 12.9 passes and is cut to 12 by
// turbo_limit(). NaN fails the test.
bool has_boost_limit(double level) { return level >= 0 && level < double(std::size(boost_limits)); }

}  // namespace

// clang-format off
const text8 invalid_part{"Peça Inválida", "Invalid Part", "Pieza Inválida", "Parte non valida", "Pièce invalide",
                         "无效零件", "Неверная деталь", "無効なパーツ"};
// clang-format on

std::vector<std::string_view> tuned_parts_between(std::initializer_list<std::string_view> first,
                                                  std::initializer_list<std::string_view> last) {
    // The result holds views, so the characters behind first and last have to outlive it; string
    // literals do.
    std::vector<std::string_view> fields{first};
    fields.insert(fields.end(), tuned_parts.begin(), tuned_parts.end());
    fields.insert(fields.end(), last);
    return fields;
}

// A bad id gives an empty span, so a loop over the result does nothing. Unlike
// GetPartLevelsArray2(), it hands out its tables in full.
std::span<const part_level> GetPartLevelsArray(int id) {
    if (id < 0 || id >= list_a_size) return {};
    return categories[id].levels;
}

std::span<const part_level> GetPartLevelsArray2(int id) {
    constexpr int intercoolers = 2;
    if (id < 0 || id >= kinds_outside) return {};
    auto levels = categories[id + kinds_inside].levels;
    // The cut affects the list alone: GetPartValue2() still answers 2500 for id 2, level 3, and
    // GetNamePartsVenture2() still has its name. first(3) needs at least three rows in the table.
    return id == intercoolers ? levels.first(3) : levels;  // the best one only turns up at the junkyard
}

// own_prices is searched first, so its rows win over the table and over the multiplication. After
// that, -1 means that the id is not in the list, and 0 can mean that the level is not. With four
// cylinders, (12, 2) gives 1500, (1, 2) gives 2000 * 4 = 8000, (1, 9) gives 0 and (-1, 0) gives
// -1.
int GetPartValue(int id, int level, int cylinders) {
    for (auto& row : own_prices)
        if (row.id == id && row.level == level) return row.price;
    return id >= 0 && id < list_a_size ? price(find_in_a(id, level), categories[id], cylinders) : -1;
}

// own_prices does not apply here: id 6, level 2 is the transmission row that list A sells for
// 1500, and it costs 6500. Id 13, level 0 for four cylinders gives 302 * 4 = 1208.
int GetPartValue2(int id, int level, int cylinders) {
    return id >= 0 && id < kinds_outside ? price(find_in_b(id, level), categories[id + kinds_inside], cylinders) : -1;
}

const char* GetNamePartsVenture(int id, int level) {
    const part_level* found = find_in_a(id, level);
    // own_part_name() is asked only once the row is known to exist, which also keeps
    // categories[id] within bounds. When it answers nullptr, the name from the table is used, or
    // the invalid_part text if there is no row.
    const char* own = found ? own_part_name(categories[id].field, level, in_list_a) : nullptr;
    return own ? own : name(found);
}
const char* GetNamePartsVenture2(int id, int level) { return name(find_in_b(id, level)); }

// desktop.venture_pecas is taken as a row of categories here and as a list B id in
// VenturePecasExterna(): a value of 2 names the cylinder head in the first and the intercooler in
// the second.
const char* VenturePecas() { return category_name(desktop.venture_pecas); }
const char* VenturePecasExterna() {
    // Without the check, -1 would become row 5 and name the engine block.
    return desktop.venture_pecas < 0 ? unknown_label() : category_name(desktop.venture_pecas + kinds_inside);
}

// "bloco" is row 5 and gives 105; "bicos" is row 19 and gives 13; "cambio" counts as
// "transmissao", row 12, and gives 6. An unknown field gives -1, which part_price() answers with
// -1 and part_name() with the invalid_part text.
int part_categoria(std::string_view field) {
    if (field == "cambio") field = "transmissao";  // gearboxes lie among the transmissions
    for (int id = 0; id < int(std::size(categories)); id++)
        if (categories[id].field == field) return id < kinds_inside ? inside + id : id - kinds_inside;
    return -1;
}

// 105 goes to list A as id 5, and 13 goes to list B as id 13. A negative categoria falls to list
// B, which returns -1 for it.
int part_price(int categoria, int nivel, int cylinders) {
    return categoria >= inside ? GetPartValue(categoria - inside, nivel, cylinders)
                               : GetPartValue2(categoria, nivel, cylinders);
}

const char* part_name(int categoria, int nivel, naming where) {
    int id = categoria >= inside ? categoria - inside : categoria + kinds_inside;
    // The test for categoria >= 0 matters because -1 + 6 is row 5: something that is not sold
    // could otherwise get the name of a block. In the store this step is left out, though list A
    // can still bring in a name of its own through GetNamePartsVenture().
    if (where != in_store && categoria >= 0 && id < int(std::size(categories)))
        if (const char* own = own_part_name(categories[id].field, nivel, where)) return own;
    return categoria >= inside ? GetNamePartsVenture(categoria - inside, nivel)
                               : GetNamePartsVenture2(categoria, nivel);
}

// Outside the table the answer is 0, the same as without a turbo, whereas the two texts below show
// -1. A fractional level is cut, so 4.7 gives 2.6 bar.
double turbo_limit(double level) { return has_boost_limit(level) ? boost_limits[int(level)] : 0; }

std::string GetPressureTurbo(int level) { return fmt::format("{}", has_boost_limit(level) ? boost_limits[level] : -1); }

// The product is cut, not rounded: 1.2 bar is 17.4 and shows as 17, and 3.5 bar is 50.75 and shows
// as 50.
std::string GetPsiTurbo(int level) {
    return fmt::format("{}", has_boost_limit(level) ? int(boost_limits[level] * psi_in_a_bar) : -1);
}

}  // namespace tavrelo
