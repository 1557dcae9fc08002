// What the online hub says.
#pragma once
#include "frame/words.h"

namespace tavrelo::hub_text {

// The main screen.
constexpr text8 no_team{"Sem equipe",  "No team",  "Sin equipo",  "Nessuna scuderia",
                        "Sans écurie", "没有车队", "Нет команды", "チームなし"};
// The languages come in one order in all these texts: Portuguese, English, Spanish, Italian,
// French, Chinese, Russian, Japanese. Here three values go in, with the wins before the losses,
// and each translation must keep that order because the placeholders are not numbered.
constexpr text8 team_record{"({}) - {} V / {} D", "({}) - {} W / {} L", "({}) - {} V / {} D", "({}) - {} V / {} S",
                            "({}) - {} V / {} D", "({}) - {}胜 / {}负", "({}) - {} В / {} П", "({}) - {}勝 / {}敗"};
// Also the heading of the ranking panel, not just a word on the main screen.
constexpr text8 rank{"RANK", "RANK", "RANKING", "CLASSIFICA", "CLASSEMENT", "排行榜", "РЕЙТИНГ", "ランキング"};
// The short name of the mode; the settings panel has its own heading in ranked_title.
constexpr text8 ranked_drag{"Arrancada: Ranqueada", "Drag Race: Ranked", "Drag: Clasificatoria", "Drag: Classificata",
                            "Drag : Classée",       "直线赛：排位",      "Драг: рейтинговый",    "ドラッグ：ランク戦"};
// Takes the bare number, since the unit is part of the text: 402 becomes "Distance: 402m". An
// argument that already ends in m would show it twice.
constexpr text8 distance{"Distância: {}m", "Distance: {}m", "Distancia: {}m", "Distanza: {}m",
                         "Distance : {}m", "距离：{}m",     "Дистанция: {}m", "距離：{}m"};
// Says only that the map is random. map_is_drawn names the two candidates, so a change to the
// choice of maps concerns both texts.
constexpr text8 random_map{"Mapa: Aleatório",   "Map: Random", "Mapa: Aleatorio",  "Mappa: Casuale",
                           "Carte : Aléatoire", "地图：随机",  "Карта: случайная", "マップ：ランダム"};
// Written in capitals in the text itself where the script has them, as the other button words are.
constexpr text8 play{"JOGAR", "PLAY", "JUGAR", "GIOCA", "JOUER", "开始", "ИГРАТЬ", "プレイ"};
// The colon belongs to the text, with a space before it in French and a full-width one in Chinese
// and Japanese. Code that adds the car's name should not add another.
constexpr text8 your_car{"Seu carro:",      "Your car:", "Tu coche:",    "La tua auto:",
                         "Votre voiture :", "你的车：",  "Ваша машина:", "使用する車："};
// The position is the index, so changing the order changes which fuel a number names. The entries
// are the shared labels, so a new wording there shows here too.
constexpr text8 fuels[] = {gasoline_label, alcohol_label, methanol_label, nitromethane_label};
constexpr text8 enter{"ACESSAR", "ENTER", "ENTRAR", "ENTRA", "ENTRER", "进入", "ВОЙТИ", "参加"};
// Takes no arguments and holds no placeholder, so it can be drawn as it is.
constexpr text8 private_match{"Partida Privada", "Private Match", "Partida Privada", "Partita Privata",
                              "Partie Privée",   "私人比赛",      "Приватный матч",  "プライベート戦"};
constexpr text8 events{"EVENTOS", "EVENTS", "EVENTOS", "EVENTI", "ÉVÉNEMENTS", "活动", "СОБЫТИЯ", "イベント"};
// Ends in dots of its own, three in the Latin and Cyrillic texts and a single ellipsis character
// in Chinese and Japanese.
constexpr text8 searching{"Procurando partida...",     "Looking for a match...",    "Buscando partida...",
                          "Ricerca di una partita...", "Recherche d'une partie...", "正在匹配…",
                          "Ищем соперника...",         "対戦相手を検索中…"};

// By online_net::link.
constexpr text8 links[] = {
    {"Conectando...", "Connecting...", "Conectando...", "Connessione...", "Connexion...", "连接中…", "Подключение...",
     "接続中…"},
    {"Conectado", "Connected", "Conectado", "Connesso", "Connecté", "已连接", "Подключено", "接続済み"},
    {"O servidor não responde", "The server does not answer", "El servidor no responde", "Il server non risponde",
     "Le serveur ne répond pas", "服务器无响应", "Сервер не отвечает", "サーバーが応答しません"},
    {"O servidor recusou o login", "The server refused the login", "El servidor rechazó el acceso",
     "Il server ha rifiutato l'accesso", "Le serveur a refusé la connexion", "服务器拒绝登录",
     "Сервер отказал во входе", "ログインを拒否されました"},
    {"A conexão caiu", "Connection lost", "Conexión perdida", "Connessione persa", "Connexion perdue", "连接已断开",
     "Связь потеряна", "接続が切れました"}};
// Tells the player what to do, where links only names the state. It promises no automatic retry.
constexpr text8 try_later{"Volte à cidade e tente de novo.",          "Go back to town and try again.",
                          "Vuelve a la ciudad e inténtalo de nuevo.", "Torna in città e riprova.",
                          "Retournez en ville et réessayez.",         "请回到城市后重试。",
                          "Вернитесь в город и попробуйте снова.",    "街に戻ってやり直してください。"};

// The profile.
constexpr text8 profile{"PERFIL", "PROFILE", "PERFIL", "PROFILO", "PROFIL", "个人资料", "ПРОФИЛЬ", "プロフィール"};
// Wins go in first, then losses. draw_profile appends the percentage itself, so it does not belong
// in the translations.
constexpr text8 own_record{"V: {}   D: {}",   "W: {}   L: {}",   "V: {}   D: {}", "V: {}   S: {}",
                           "V : {}   D : {}", "胜：{}   负：{}", "В: {}   П: {}", "勝：{}   敗：{}"};
// The button's label as long as online.nick_definido is not true; afterwards change_nick takes its
// place.
constexpr text8 choose_nick{"ESCOLHER NICK",     "CHOOSE NICK", "ELEGIR NICK", "SCEGLI NICK",
                            "CHOISIR UN PSEUDO", "设置昵称",    "ВЫБРАТЬ НИК", "名前を決める"};
// Both labels lead to the same question, new_nick, so only the button differs.
constexpr text8 change_nick{"ALTERAR NICK",      "CHANGE NICK", "CAMBIAR NICK", "CAMBIA NICK",
                            "CHANGER DE PSEUDO", "修改昵称",    "СМЕНИТЬ НИК",  "名前を変える"};
// Pressing it deletes nothing yet: confirm_deletion is asked first.
constexpr text8 delete_account{"APAGAR CONTA",        "DELETE ACCOUNT", "BORRAR CUENTA",   "ELIMINA ACCOUNT",
                               "SUPPRIMER LE COMPTE", "删除账号",       "УДАЛИТЬ АККАУНТ", "アカウント削除"};
// Repeats the rule that new_nick and the "invalido" error also state. If the permitted length or
// letters change, all three need the change in every language.
constexpr text8 first_nick{"Escolha seu nick (3 a 16: letras, números e _)",
                           "Choose your nick (3 to 16: letters, digits and _)",
                           "Elige tu nick (3 a 16: letras, números y _)",
                           "Scegli il tuo nick (da 3 a 16: lettere, numeri e _)",
                           "Choisissez votre pseudo (3 à 16 : lettres, chiffres et _)",
                           "设置昵称（3到16位：字母、数字和_）",
                           "Выберите ник (3–16: латиница, цифры и _)",
                           "名前を入力（3～16文字：英数字と_）"};
// Passed to ask_for_nick as a text8 and turned into the current language only when the question is
// asked.
constexpr text8 new_nick{"Novo nick (3 a 16: letras, números e _)",
                         "New nick (3 to 16: letters, digits and _)",
                         "Nuevo nick (3 a 16: letras, números y _)",
                         "Nuovo nick (da 3 a 16: lettere, numeri e _)",
                         "Nouveau pseudo (3 à 16 : lettres, chiffres et _)",
                         "新昵称（3到16位：字母、数字和_）",
                         "Новый ник (3–16: латиница, цифры и _)",
                         "新しい名前（3～16文字：英数字と_）"};
// The word to type is APAGAR in every language, because ask_for_deletion compares with that word
// alone. Translating it would leave players of that language unable to confirm. Lower case is
// accepted, and the line break is part of the text.
constexpr text8 confirm_deletion{
    "Isso apaga sua conta online, com pontos, vitórias e nick.\nDigite APAGAR para confirmar.",
    "This deletes your online account: points, wins and nick.\nType APAGAR to confirm.",
    "Esto borra tu cuenta online, con puntos, victorias y nick.\nEscribe APAGAR para confirmar.",
    "Elimina il tuo account online, con punti, vittorie e nick.\nScrivi APAGAR per confermare.",
    "Votre compte en ligne sera supprimé, avec points, victoires et pseudo.\nTapez APAGAR pour confirmer.",
    "将删除在线账号及其积分、胜场和昵称。\n输入 APAGAR 以确认。",
    "Аккаунт будет удалён вместе с очками, победами и ником.\nВведите APAGAR для подтверждения.",
    "アカウントをポイント、勝利数、名前ごと削除します。\n確認のためAPAGARと入力してください。"};
// Shown in the profile when the typed word differs. Nothing has been sent by then, so the account
// is unchanged.
constexpr text8 not_confirmed{"Confirmação incorreta",  "Wrong confirmation",      "Confirmación incorrecta",
                              "Conferma errata",        "Confirmation incorrecte", "确认内容不正确",
                              "Неверное подтверждение", "確認の入力が違います"};
// For a nick request that got no reply at all. A reply that reports an error leads to erros_nick
// or not_saved instead.
constexpr text8 no_connection{"Falha de conexão",      "Connection failed", "Fallo de conexión", "Connessione fallita",
                              "Échec de la connexion", "连接失败",          "Ошибка связи",      "接続に失敗しました"};
// Shown when the reply has its "ok" flag set; the profile is loaded again at the same time.
constexpr text8 nick_saved{"Nick salvo!",         "Nick saved!",  "¡Nick guardado!", "Nick salvato!",
                           "Pseudo enregistré !", "昵称已保存！", "Ник сохранён!",   "名前を保存しました！"};
// The last resort for a refusal whose code is not in erros_nick, so a new code still gives the
// player an answer.
constexpr text8 not_saved{"Erro ao salvar",         "Could not be saved",        "Error al guardar",
                          "Errore nel salvataggio", "Échec de l'enregistrement", "保存失败",
                          "Не удалось сохранить",   "保存できませんでした"};
// Searched from the top by verdict_on_nick, and the first equal code wins. A new kind of refusal
// needs only another entry here.
constexpr struct {
    // Compared letter by letter with "erro" in the reply. It is part of the exchange with the
    // server and must not be translated.
    std::string_view code;
    text8 text;
} erros_nick[] = {
    {"invalido",
     {"Nick inválido: use 3 a 16 letras, números ou _", "Invalid nick: use 3 to 16 letters, digits or _",
      "Nick no válido: usa de 3 a 16 letras, números o _", "Nick non valido: usa da 3 a 16 lettere, numeri o _",
      "Pseudo invalide : 3 à 16 lettres, chiffres ou _", "昵称无效：请用3到16位字母、数字或_",
      "Неверный ник: нужно 3–16 латинских букв, цифр или _", "3～16文字の英数字と_を使ってください"}},
    {"em_uso",
     {"Esse nick já está em uso", "That nick is taken", "Ese nick ya está en uso", "Questo nick è già in uso",
      "Ce pseudo est déjà pris", "该昵称已被使用", "Этот ник уже занят", "その名前は使われています"}},
    {"igual",
     {"Esse já é o seu nick", "That is your nick already", "Ese ya es tu nick", "È già il tuo nick",
      "C'est déjà votre pseudo", "这已经是你的昵称", "Это и так ваш ник", "今と同じ名前です"}}};

// The rankings.
constexpr text8 rank_nomes[] = {
    {"Equipe PTS", "Team PTS", "Equipo PTS", "Scuderia PTI", "Écurie PTS", "车队积分", "Команды: очки", "チームPTS"},
    {"Equipe VIT", "Team WINS", "Equipo VIC", "Scuderia VIT", "Écurie VICT", "车队胜场", "Команды: победы",
     "チーム勝利"},
    {"Jogador PTS", "Player PTS", "Jugador PTS", "Giocatore PTI", "Joueur PTS", "玩家积分", "Игроки: очки", "個人PTS"},
    {"Jogador VIT", "Player WINS", "Jugador VIC", "Giocatore VIT", "Joueur VICT", "玩家胜场", "Игроки: победы",
     "個人勝利"}};
// Shown as long as online.rank has no entry for the open tab. A request that brings no entry
// leaves it standing.
constexpr text8 loading{"Carregando...", "Loading...", "Cargando...", "Caricamento...",
                        "Chargement...", "加载中…",    "Загрузка...", "読み込み中…"};
// Shown when the reply marks its ranking with em_breve. This is tested before the empty list, so
// such a ranking does not claim that nobody is ranked.
constexpr text8 soon{"Em breve", "Coming soon", "Próximamente", "Prossimamente",
                     "Bientôt",  "敬请期待",    "Скоро",        "近日公開"};
// For a ranking that has arrived and has no rows, as opposed to one that is still loading.
constexpr text8 nobody_yet{"Ninguém no ranking ainda",       "Nobody is ranked yet",
                           "Aún no hay nadie en el ranking", "Ancora nessuno in classifica",
                           "Personne n'est encore classé",   "暂无排名",
                           "В рейтинге пока никого",         "まだ誰もいません"};
// One number goes in, counted from 1. Place 3 reads "#3" in English, "n° 3" in French and "3位" in
// Japanese. It serves both the rows and the player's own place.
constexpr text8 place{"{}º", "#{}", "{}º", "{}º", "n° {}", "第{}", "№{}", "{}位"};
// The place is appended directly, so the space at the end is needed. Chinese and Japanese do
// without it, as their full-width colon brings its own gap.
constexpr text8 your_place{"Sua posição: ",  "Your position: ", "Tu posición: ", "La tua posizione: ",
                           "Votre place : ", "你的排名：",      "Ваше место: ",  "順位："};
// Stands in for your_place when minha_pos is 0. The 100 is fixed in the words and not taken from
// the reply, so it has to follow if the ranking's length changes.
constexpr text8 not_placed{"Fora do top 100", "Outside the top 100", "Fuera del top 100", "Fuori dalla top 100",
                           "Hors du top 100", "未进前100",           "Вне топ-100",       "トップ100圏外"};

// The race's settings.
constexpr text8 ranked_title{"ARRANCADA RANQUEADA", "RANKED DRAG RACE", "DRAG CLASIFICATORIA", "DRAG CLASSIFICATA",
                             "DRAG CLASSÉE",        "直线排位赛",       "РЕЙТИНГОВЫЙ ДРАГ",    "ドラッグ ランク戦"};
// Stands above the two choices, whose labels "402m" and "804m" are written in draw_race_settings
// and are the same in all languages.
constexpr text8 choose_distance{"Escolha a distância",    "Choose the distance",
                                "Elige la distancia",     "Scegli la distanza",
                                "Choisissez la distance", "选择距离",
                                "Выберите дистанцию",     "距離を選択"};
// Information only: the panel offers no choice of map. The two names are spelled out in each
// language, so another map means changing all eight.
constexpr text8 map_is_drawn{
    "Mapa sorteado: Rua Abandonada ou Autódromo",      "Random map: Abandoned Street or Speedway",
    "Mapa al azar: Calle Abandonada o Autódromo",      "Mappa casuale: Strada Abbandonata o Autodromo",
    "Carte au hasard : Rue Abandonnée ou Autodrome",   "随机地图：废弃街道或赛道",
    "Карта по жребию: заброшенная улица или автодром", "マップは抽選：廃墟ストリートかサーキット"};
// Describes how opponents are chosen, but nothing in the panel sets it; the distance is the only
// setting there.
constexpr text8 fair_opponent{"Adversário com patente e motor parecidos", "An opponent of similar rank and engine",
                              "Oponente con rango y motor parecidos",     "Avversario con grado e motore simili",
                              "Adversaire de rang et de moteur proches",  "对手的段位和发动机与你相近",
                              "Соперник с похожим рангом и мотором",      "ランクとエンジンが近い相手"};

}  // namespace tavrelo::hub_text
