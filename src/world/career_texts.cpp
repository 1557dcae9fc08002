/*
 * Holds the wording of the career panel in eight languages and turns small numbers into Roman
 * numerals. Each text lists its translations in one fixed order: Portuguese, English, Spanish,
 * Italian, French, Chinese, Russian, Japanese. Two swapped entries still compile and show up only
 * as the wrong language on screen. Where two string literals follow each other without a comma
 * they are one translation, split for width: the space at the end of the first part belongs to the
 * sentence, and a comma between them would shift the languages after it. Nothing here changes at
 * run time, so no order of calls matters.
 */
#include "world/career_texts.h"

#include "frame/words.h"

namespace tavrelo {

// The header's extern declaration must come before this definition: constexpr alone would give it
// internal linkage, and other files could not link to it. The designators follow the order of the
// fields in CareerTexts, as C++20 demands. The two arrays go by position. camp has the order of
// shelf_order, not of championships: camp[0] is the race without turbo, and shelf_order[0] = 1
// leads to the row "(ASC)". benef goes by sponsor, so its two no_benefit_label entries, at 2 and
// 7, hold places and must stay. Labels before a value carry their own colon and spacing, which
// differ by language.
constexpr CareerTexts career_txt{
    // clang-format off
    .fechar = close_label,
    .titulo = {"Carreira no Tavrelo", "Career in Tavrelo", "Trayectoria en Tavrelo", "Carriera in Tavrelo",
               "Carrière dans Tavrelo", "Tavrelo生涯", "Карьера в Tavrelo", "Tavreloでのキャリア"},
    .nome = {"Nome: ", "Name: ", "Nombre: ", "Nome: ", "Nom : ", "姓名：", "Имя: ", "名前："},
    .genero = {"Gênero: ", "Gender: ", "Género: ", "Genere: ", "Genre : ", "性别：", "Пол: ", "性別："},
    .anonimo = {"Anônimo: ", "Anonymous: ", "Anónimo: ", "Anonimo: ", "Anonyme : ", "匿名：", "Анонимно: ", "匿名："},
    .dinheiro = {"Dinheiro: ", "Money: ", "Dinero: ", "Soldi: ", "Argent : ", "资金：", "Деньги: ", "所持金："},
    .moral = {"Moral: ", "Morale: ", "Reputación: ", "Reputazione: ", "Réputation : ", "声望：", "Репутация: ",
              "評判："},
    .dias = {"Dias no jogo: ", "Days in game: ", "Días de juego: ", "Giorni di gioco: ", "Jours de jeu : ",
             "游戏天数：", "Дней в игре: ", "プレイ日数："},
    .vitorias = {"Vitórias: ", "Wins: ", "Victorias: ", "Vittorie: ", "Victoires : ", "胜场：", "Победы: ", "勝利："},
    .derrotas = {"Derrotas: ", "Losses: ", "Derrotas: ", "Sconfitte: ", "Défaites : ", "负场：", "Поражения: ",
                 "敗北："},
    .homem = {"Homem", "Man", "Hombre", "Uomo", "Homme", "男", "Мужской", "男性"},
    .mulher = {"Mulher", "Woman", "Mujer", "Donna", "Femme", "女", "Женский", "女性"},
    .nao = {"Não", "No", "No", "No", "Non", "否", "Нет", "いいえ"},
    .sim = {"Sim", "Yes", "Sí", "Sì", "Oui", "是", "Да", "はい"},
    .principal = {"PRINCIPAL", "MAIN", "PRINCIPAL", "PRINCIPALE", "PRINCIPAL", "主页", "ГЛАВНОЕ", "メイン"},
    .patrocinio = {"PATROCÍNIO", "SPONSOR", "PATROCINADOR", "SPONSOR", "SPONSOR", "赞助商", "СПОНСОР", "スポンサー"},
    .history = {"HISTÓRIA", "STORY", "HISTORIA", "STORIA", "HISTOIRE", "剧情", "СЮЖЕТ", "ストーリー"},

    .camp_titulo = {"Vitórias em Campeonatos", "Championship Wins", "Victorias en Campeonatos",
                    "Vittorie nei Campionati", "Victoires en Championnat", "锦标赛胜场", "Победы в чемпионатах",
                    "選手権での勝利"},
    .camp = {{"Arrancadão sem Caracol: ", "No-Turbo Drag Race: ", "Drag sin Turbo: ", "Drag Race senza Turbo: ",
              "Drag Race sans Turbo : ", "无涡轮加速赛：", "Драг без турбо: ", "ターボなしドラッグレース："},
             {"Arrancadão dos Largados: ", "Turbo Drag Race: ", "Drag Turbo: ", "Drag Race Turbo: ",
              "Drag Race Turbo : ", "涡轮加速赛：", "Драг с турбо: ", "ターボドラッグレース："},
             {"Copa Pistão: ", "Piston Cup: ", "Copa Pistón: ", "Coppa Pistone: ", "Coupe Piston : ", "活塞杯：",
              "Кубок Поршня: ", "ピストンカップ："},
             {"Copa Mancos: ", "Bearings Cup: ", "Copa Cojinetes: ", "Coppa Bronzine: ", "Coupe Coussinets : ",
              "轴瓦杯：", "Кубок Вкладышей: ", "メタルカップ："},
             {"Camp. BR de Arrancada: ", "BR Drag Racing Champ.: ", "Camp. BR de Drag: ", "Camp. BR di Drag Race: ",
              "Champ. BR de Drag Race : ", "巴西直线加速锦标赛：", "Чемпионат BR по драгу: ", "BRドラッグ選手権："},
             {"Área A69: ", "Area A69: ", "Área A69: ", "Area A69: ", "Zone A69 : ", "A69区：", "Зона A69: ",
              "エリアA69："},
             {"Área A33: ", "Area A33: ", "Área A33: ", "Area A33: ", "Zone A33 : ", "A33区：", "Зона A33: ",
              "エリアA33："},
             {"Armageddon: ", "Armageddon: ", "Armagedón: ", "Armageddon: ", "Armageddon : ", "末日之战：",
              "Армагеддон: ", "アルマゲドン："},
             {"Bloco 7: ", "Block 7: ", "Bloque 7: ", "Blocco 7: ", "Bloc 7 : ", "7号街区：", "Блок 7: ",
              "ブロック7："}},

    .patro_header = {"Seu Patrocinador", "Your Sponsor", "Tu Patrocinador", "Il tuo Sponsor", "Votre Sponsor",
                     "你的赞助商", "Ваш спонсор", "契約中のスポンサー"},
    .patro_empresa = {"Empresa: ", "Company: ", "Empresa: ", "Azienda: ", "Entreprise : ", "公司：", "Компания: ",
                      "会社："},
    .patro_satisfacao = {"Satisfação: ", "Satisfaction: ", "Satisfacción: ", "Soddisfazione: ", "Satisfaction : ",
                         "满意度：", "Удовлетворённость: ", "満足度："},
    .bonus_corrida = {"Bônus por Corrida: $ +", "Bonus per Race: $ +", "Bono por Carrera: $ +", "Bonus per Gara: $ +",
                      "Bonus par Course : $ +", "每场比赛奖金：$ +", "Бонус за гонку: $ +", "レースごとのボーナス：$ +"},
    .bonus_camp = {"Bônus por Campeonato: $ +", "Bonus per Championship: $ +", "Bono por Campeonato: $ +",
                   "Bonus per Campionato: $ +", "Bonus par Championnat : $ +", "每次锦标赛奖金：$ +",
                   "Бонус за чемпионат: $ +", "選手権ごとのボーナス：$ +"},
    .bonus_multa = {"Bônus por Multa: $ +", "Bonus per Fine: $ +", "Bono por Multa: $ +", "Bonus per Multa: $ +",
                    "Bonus par Amende : $ +", "每次罚款补贴：$ +", "Бонус за штраф: $ +", "罰金ごとのボーナス：$ +"},
    .beneficio = {"Benefícios: ", "Benefits: ", "Ventajas: ", "Vantaggi: ", "Avantages : ", "福利：", "Выгода: ",
                  "特典："},
    .benef = {{"Desconto nas dicas", "Tips discount", "Descuento en consejos", "Sconto sui consigli",
               "Remise sur les conseils", "提示打折", "Скидка на советы", "ヒント割引"},
              free_dyno_label,
              no_benefit_label,
              {"Atualização de anúncios grátis", "Free ad updates", "Anuncios nuevos gratis", "Nuovi annunci gratis",
               "Nouvelles annonces gratuites", "免费更新车源", "Новые объявления бесплатно", "出品更新無料"},
              free_gas_label,
              fast_delivery_label,
              free_delivery_label,
              no_benefit_label},
    .obrig = {"Obrigatório: uso da plotagem oficial da empresa nas corridas",
              "Mandatory: use of the official company livery in races",
              "Obligatorio: usar la decoración oficial de la empresa en las carreras",
              "Obbligatorio: livrea ufficiale dell'azienda nelle gare",
              "Obligatoire : la livrée officielle de l'entreprise en course", "必须：比赛时使用公司的官方涂装",
              "Обязательно: официальная ливрея компании в гонках", "必須：レースでは会社の公式カラーリングを使用"},
    .sem_patro = {"Você não tem patrocinador\nConsulte seus emails no PC",
                  "You don't have a sponsor\nCheck your emails on the PC",
                  "No tienes patrocinador\nMira tu correo en el PC", "Non hai uno sponsor\nGuarda le email sul PC",
                  "Vous n'avez pas de sponsor\nConsultez vos e-mails sur le PC", "你还没有赞助商\n请在电脑上查看邮件",
                  "У вас нет спонсора\nПроверьте почту на ПК", "スポンサーがいません\nPCのメールを確認してください"},
    .romper = {"ROMPER\nCONTRATO", "BREAK\nCONTRACT", "ROMPER\nCONTRATO", "ROMPI\nCONTRATTO", "ROMPRE\nLE CONTRAT",
               "解约", "РАЗОРВАТЬ\nКОНТРАКТ", "契約解除"},
    .renovar = {"RENOVAR\nCONTRATO", "RENEW\nCONTRACT", "RENOVAR\nCONTRATO", "RINNOVA\nCONTRATTO",
                "RENOUVELER\nLE CONTRAT", "续约", "ПРОДЛИТЬ\nКОНТРАКТ", "契約更新"},
    .msg_renovar = {"Você sinalizou para o patrocinador que quer\nrenovar o contrato, você terá a resposta\naqui no "
                    "ano que vem",
                    "You signaled to the sponsor that you want\nto renew the contract, you'll get the\nanswer here next "
                    "year",
                    "Has avisado al patrocinador de que quieres\nrenovar el contrato, tendrás la respuesta\naquí el "
                    "año que viene",
                    "Hai detto allo sponsor che vuoi\nrinnovare il contratto, avrai la risposta\nqui l'anno prossimo",
                    "Vous avez dit au sponsor que vous voulez\nrenouveler le contrat, vous aurez la réponse\nici l'an "
                    "prochain",
                    "你已告诉赞助商想要续约，\n明年会在这里得到答复",
                    "Вы сообщили спонсору, что хотите\nпродлить контракт, ответ\nпоявится здесь в следующем году",
                    "契約更新の希望を\nスポンサーに伝えました。\n返事は来年ここに届きます"},
    .temp_renov = {"Temporada de Inverno possui isenção de multa", "Winter Season has a penalty exemption",
                   "En la Temporada de Invierno no hay multa", "Nella Stagione invernale non c'è penale",
                   "Pas de pénalité pendant la Saison d'hiver", "冬季免收违约金", "В Зимний сезон неустойки нет",
                   "冬シーズンは違約金が免除されます"},
    .confirm_titulo = {"Você tem certeza?\nEssa ação é irreversível!", "Are you sure?\nThis action is irreversible!",
                       "¿Estás seguro?\n¡Esta acción es irreversible!", "Sei sicuro?\nQuesta azione è irreversibile!",
                       "Êtes-vous sûr ?\nCette action est irréversible !", "你确定吗？\n此操作无法撤销！",
                       "Вы уверены?\nЭто действие необратимо!", "よろしいですか？\nこの操作は取り消せません！"},
    .confirm_multa = {"Você pagará uma multa de $", "You will pay a fine of $", "Pagarás una multa de $",
                      "Pagherai una penale di $", "Vous paierez une pénalité de $", "你需要支付违约金 $",
                      "Вы заплатите неустойку: $", "違約金：$"},
    .conf_sim = yes_label,
    .conf_nao = no_label,

    .hist_start = {"INICIAR\nHISTÓRIA", "START\nSTORY", "EMPEZAR\nHISTORIA", "INIZIA\nSTORIA", "COMMENCER\nL'HISTOIRE",
                   "开始\n剧情", "НАЧАТЬ\nСЮЖЕТ", "ストーリー\n開始"},
    .hist_cont = {"CONTINUAR\nHISTÓRIA", "CONTINUE\nSTORY", "CONTINUAR\nHISTORIA", "CONTINUA\nSTORIA",
                  "CONTINUER\nL'HISTOIRE", "继续\n剧情", "ПРОДОЛЖИТЬ\nСЮЖЕТ", "ストーリー\n再開"},
    .prologo = {"PRÓLOGO", "PROLOGUE", "PRÓLOGO", "PROLOGO", "PROLOGUE", "序章", "ПРОЛОГ", "プロローグ"},
    .capitulo = {"CAPÍTULO", "CHAPTER", "CAPÍTULO", "CAPITOLO", "CHAPITRE", "章节", "ГЛАВА", "チャプター"},
    // clang-format on
};

// Works from the largest step down, taking each as often as it fits and adding its letters: 14
// gives X, leaves 4, and IV completes XIV. The parameter is a copy, so counting it down does not
// touch the caller's number. Zero and negative numbers are below the smallest step and give an
// empty string. The upper limit of 89, LXXXIX, comes from the table, which has no step for 90:
// that number would come out as LXXXX.
std::string to_roman(int number) {
    // The steps must fall from large to small. The pairs that subtract, XL, IX and IV, are steps
    // of their own and stand before the smaller ones, so the loop never has to look back at
    // letters already written. With 5 ahead of 9, the number 9 would become VIIII; with 1 ahead of
    // 4, the number 4 would become IIII. A wider range needs its new steps in front, with the
    // subtracting pairs among them: 100 as C, then 90 as XC.
    constexpr struct {
        // Must be above zero: the inner loop subtracts it until the number is smaller, and with 0
        // it would never end for a number from 0 up.
        int value;
        // One or two letters, added as a whole each time the step fits.
        const char* letters;
    } steps[] = {{50, "L"}, {40, "XL"}, {10, "X"}, {9, "IX"}, {5, "V"}, {4, "IV"}, {1, "I"}};
    // Starts empty and stays so when no step fits. The longest result within the range is LXXXVIII
    // for 88, eight letters.
    std::string roman;
    for (auto& step : steps)
        for (; number >= step.value; number -= step.value) roman += step.letters;
    // A positive number has been counted down to exactly 0 by now, because the last step is 1.
    return roman;
}

}  // namespace tavrelo
