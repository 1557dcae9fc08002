// What the racing team's screens and its log say.
#pragma once
#include "frame/text8.h"
#include "frame/words.h"

namespace tavrelo::qrbn_txt {

// --- At the door.

inline constexpr text8 no_team_yet{"Você ainda não possui uma equipe!",
                                   "You don't have a team yet!",
                                   "¡Aún no tienes un equipo!",
                                   "Non hai ancora una scuderia!",
                                   "Vous n'avez pas encore d'écurie !",
                                   "你还没有车队！",
                                   "У вас ещё нет команды!",
                                   "まだチームがありません！"};
// The eight texts are told apart by position alone: Portuguese, English, Spanish, Italian, French,
// Chinese, Russian, Japanese. Nothing marks the language, so two swapped texts still compile, and
// each is then shown to the other's readers. Where several share a line, read across first, then
// down.
inline constexpr text8 needs_warehouse{
    "Para ter uma equipe é necessário ter um Galpão para guardar os carros e abrigar os corredores",
    "To have a team, you need a Warehouse to store the cars and house the racers",
    "Para tener un equipo necesitas un Almacén donde guardar los coches y alojar a los pilotos",
    "Per avere una scuderia ti serve un Capannone per le auto e per i piloti",
    "Pour avoir une écurie, il vous faut un Hangar pour les voitures et les pilotes",
    "组建车队需要一座仓库，用来停放赛车、安置车手",
    "Команде нужен ангар, чтобы хранить машины и разместить гонщиков",
    "チームには、車とレーサーのための倉庫が必要です"};
inline constexpr text8 rent_or_buy{"Você pode alugar ou comprar o Galpão",   "You can rent or buy the Warehouse",
                                   "Puedes alquilar o comprar el Almacén",   "Puoi affittare o comprare il Capannone",
                                   "Vous pouvez louer ou acheter le Hangar", "仓库可以租，也可以买",
                                   "Ангар можно арендовать или купить",      "倉庫は借りることも買うこともできます"};
inline constexpr text8 team_name{"Nome da equipe",  "Team name", "Nombre del equipo", "Nome della scuderia",
                                 "Nom de l'écurie", "车队名称",  "Название команды",  "チーム名"};
// The capitals are written into the text, as in the other buttons and headings. Upper-casing a
// small-letter text byte by byte would miss É, Ñ and the Cyrillic letters, which take more than
// one byte in UTF-8; Chinese and Japanese have no capitals.
inline constexpr text8 buy_warehouse{"COMPRAR GALPÃO",    "BUY WAREHOUSE", "COMPRAR ALMACÉN", "ACQUISTA CAPANNONE",
                                     "ACHETER LE HANGAR", "购买仓库",      "КУПИТЬ АНГАР",    "倉庫を買う"};
inline constexpr text8 rent_warehouse{"ALUGAR GALPÃO",   "RENT WAREHOUSE", "ALQUILAR ALMACÉN", "AFFITTA CAPANNONE",
                                      "LOUER LE HANGAR", "租用仓库",       "АРЕНДОВАТЬ АНГАР", "倉庫を借りる"};
// Goes straight behind a price: $500 becomes $500/day. The slash is part of the text, and no blank
// stands before it.
inline constexpr text8 a_day{"/dia", "/day", "/día", "/giorno", "/jour", "/天", "/день", "/日"};
inline constexpr text8 welcome_back{"Bem-vindo de volta Chefe!", "Welcome back, Boss!",   "¡Bienvenido de nuevo, jefe!",
                                    "Bentornato, capo!",         "Bon retour, patron !",  "欢迎回来，老板！",
                                    "С возвращением, босс!",     "おかえりなさい、ボス！"};
inline constexpr text8 team_waits{"A sua equipe lhe aguarda ansiosamente",
                                  "Your team is eagerly waiting for you",
                                  "Tu equipo te espera con ganas",
                                  "La tua scuderia non vede l'ora di vederti",
                                  "Votre écurie vous attend avec impatience",
                                  "车队正盼着你呢",
                                  "Команда ждёт вас с нетерпением",
                                  "チームのみんなが待っています"};
// The marks follow the habits of the language: Spanish opens the question as well as closing it,
// French has a blank before the mark, Chinese and Japanese use the full-width one. Punctuation
// that is added or trimmed in code would spoil some of the eight.
inline constexpr text8 what_now{"O que deseja fazer?",     "What would you like to do?",
                                "¿Qué quieres hacer?",     "Cosa vuoi fare?",
                                "Que voulez-vous faire ?", "你想做什么？",
                                "Что будем делать?",       "どうしますか？"};
inline constexpr text8 enter{"ENTRAR NO GALPÃO", "ENTER SHED", "ENTRAR AL ALMACÉN", "ENTRA NEL CAPANNONE",
                             "ENTRER AU HANGAR", "进入仓库",   "ВОЙТИ В АНГАР",     "倉庫に入る"};
inline constexpr text8 delete_team{"DELETAR EQUIPE",     "DELETE TEAM", "ELIMINAR EQUIPO", "ELIMINA SCUDERIA",
                                   "SUPPRIMER L'ÉCURIE", "解散车队",    "УДАЛИТЬ КОМАНДУ", "チームを削除"};
// Names no deed, so it can stand before whatever needs a second yes. The questions that do name
// theirs are ask_hire, ask_fire, ask_add and ask_remove.
inline constexpr text8 are_you_sure{"Você tem certeza?", "Are you sure?", "¿Estás seguro?", "Sei sicuro?",
                                    "Êtes-vous sûr ?",   "你确定吗？",    "Вы уверены?",    "よろしいですか？"};
inline constexpr text8 irreversible{"Essa ação é irreversível",      "This action is irreversible",
                                    "Esta acción es irreversible",   "Questa azione è irreversibile",
                                    "Cette action est irréversible", "此操作无法撤销",
                                    "Это действие необратимо",       "この操作は取り消せません"};
inline constexpr text8 accept{"ACEITAR", "ACCEPT", "ACEPTAR", "ACCETTA", "ACCEPTER", "确定", "ПОДТВЕРДИТЬ", "決定"};

// --- The dashboard.

inline constexpr text8 employees{"FUNCIONÁRIOS", "EMPLOYEES", "EMPLEADOS",  "DIPENDENTI",
                                 "EMPLOYÉS",     "员工",      "СОТРУДНИКИ", "スタッフ"};
inline constexpr text8 cars{"CARROS", "CARS", "COCHES", "AUTO", "VOITURES", "车辆", "МАШИНЫ", "車両"};
inline constexpr text8 history{"HISTÓRICO",  "HISTORY",  "HISTORIAL", "STORICO",
                               "HISTORIQUE", "历史记录", "ИСТОРИЯ",   "履歴"};
inline constexpr text8 hr_room{"SALA DO RH", "HR ROOM", "SALA DE RR. HH.", "UFFICIO PERSONALE",
                               "BUREAU RH",  "人事部",  "ОТДЕЛ КАДРОВ",    "人事室"};
inline constexpr text8 manage{"GERENCIAR", "MANAGE", "GESTIONAR", "GESTISCI", "GÉRER", "管理", "УПРАВЛЯТЬ", "管理"};
inline constexpr text8 wins{"Vitórias", "Wins", "Victorias", "Vittorie", "Victoires", "胜场", "Победы", "勝利"};
inline constexpr text8 losses{"Derrotas", "Losses", "Derrotas", "Sconfitte", "Défaites", "负场", "Поражения", "敗北"};
inline constexpr text8 win_rate{"% de vitória",   "Win %", "% de victorias", "% vittorie",
                                "% de victoires", "胜率",  "% побед",        "勝率"};
inline constexpr text8 no_employees{"Nenhum funcionário", "No employees", "Sin empleados",   "Nessun dipendente",
                                    "Aucun employé",      "暂无员工",     "Нет сотрудников", "スタッフなし"};
// The negative word agrees with its noun, so it can't be cut off and used again: Italian has
// Nessun dipendente but Nessuna auto, French Aucun employé but Aucune voiture.
inline constexpr text8 no_cars{"Nenhum carro",   "No cars",  "Sin coches", "Nessuna auto",
                               "Aucune voiture", "暂无车辆", "Нет машин",  "車両なし"};
inline constexpr text8 no_records{"Nenhum registro", "No records", "Sin registros", "Nessun evento",
                                  "Aucun événement", "暂无记录",   "Нет записей",   "記録なし"};
inline constexpr text8 paused{"PAUSADO", "PAUSED", "EN PAUSA", "IN PAUSA", "EN PAUSE", "已暂停", "НА ПАУЗЕ", "停止中"};
inline constexpr text8 running{"EM FUNCIONAMENTO", "RUNNING", "EN MARCHA", "IN ATTIVITÀ",
                               "EN ACTIVITÉ",      "运营中",  "РАБОТАЕТ",  "稼働中"};
inline constexpr text8 sponsor{"Patrocínio", "Sponsor", "Patrocinador", "Sponsor",
                               "Sponsor",    "赞助商",  "Спонсор",      "スポンサー"};
// Masculine in Portuguese, Spanish, Italian and French, to go with their words for the sponsor. It
// would be wrong for a car in Italian and French, where the car is feminine; no_cars has the right
// form.
inline constexpr text8 none{"Nenhum", "None", "Ninguno", "Nessuno", "Aucun", "无", "Нет", "なし"};

// --- Warehouse and sponsor.

inline constexpr text8 owned_warehouse{"Galpão Próprio",         "Owned Warehouse", "Almacén Propio",
                                       "Capannone di Proprietà", "Hangar Acheté",   "自有仓库",
                                       "Собственный ангар",      "所有の倉庫"};
inline constexpr text8 rented_warehouse{"Galpão Alugado",       "Rented Warehouse", "Almacén Alquilado",
                                        "Capannone in Affitto", "Hangar Loué",      "租用的仓库",
                                        "Арендованный ангар",   "賃貸の倉庫"};
// The sponsor's mood, not to be mixed up with satisfaction, which is the employee's. Portuguese
// and English have two different nouns for them; the other six languages use the same noun and
// tell them apart by naming the sponsor.
inline constexpr text8 happiness{
    "Felicidade do Patrocínio", "Sponsor Happiness", "Satisfacción del Patrocinador", "Soddisfazione dello Sponsor",
    "Satisfaction du Sponsor",  "赞助商满意度",      "Удовлетворённость спонсора",    "スポンサー満足度"};
inline constexpr text8 total_cars{"Total de Carros",    "Total Cars", "Total de Coches", "Totale Auto",
                                  "Total des Voitures", "车辆总数",   "Всего машин",     "車両数"};
inline constexpr text8 total_employees{"Total de Funcionários", "Total Employees",    "Total de Empleados",
                                       "Totale Dipendenti",     "Total des Employés", "员工总数",
                                       "Всего сотрудников",     "スタッフ数"};
inline constexpr text8 status{"STATUS", "STATUS", "ESTADO", "STATO", "ÉTAT", "状态", "СТАТУС", "状態"};
inline constexpr text8 terminate{"ROMPER CONTRATO",    "TERMINATE CONTRACT",
                                 "ROMPER CONTRATO",    "ROMPI CONTRATTO",
                                 "ROMPRE LE CONTRAT",  "解约",
                                 "РАЗОРВАТЬ КОНТРАКТ", "契約解除"};
inline constexpr text8 renew{"RENOVAR CONTRATO",      "RENEW CONTRACT", "RENOVAR CONTRATO",  "RINNOVA CONTRATTO",
                             "RENOUVELER LE CONTRAT", "续约",           "ПРОДЛИТЬ КОНТРАКТ", "契約更新"};
// Asking is not getting: this is for a request that has no answer yet. The answer is told by
// sponsor_renewed or sponsor_refused in the log, so this text must not promise a new contract.
inline constexpr text8 renewal_requested{"Renovação solicitada", "Renewal requested",      "Renovación solicitada",
                                         "Rinnovo richiesto",    "Renouvellement demandé", "已申请续约",
                                         "Продление запрошено",  "更新を申請済み"};
inline constexpr text8 offers{"PROPOSTAS DE PATROCÍNIO", "SPONSOR OFFERS",      "OFERTAS DE PATROCINIO",
                              "OFFERTE DEGLI SPONSOR",   "OFFRES DE SPONSORS",  "赞助邀约",
                              "ПРЕДЛОЖЕНИЯ СПОНСОРОВ",   "スポンサーのオファー"};
inline constexpr text8 tap_to_accept{"Toque para aceitar",     "Tap to accept",         "Toca para aceptar",
                                     "Tocca per accettare",    "Touchez pour accepter", "点击接受",
                                     "Нажмите, чтобы принять", "タップで契約"};

// --- Money.

inline constexpr text8 company_cash{
    "Dinheiro da Empresa",    "Company Cash", "Dinero de la Empresa", "Cassa dell'Azienda",
    "Caisse de l'Entreprise", "公司资金",     "Деньги компании",      "会社の資金"};
inline constexpr text8 company_morale{
    "Moral da Empresa",           "Company Morale", "Reputación de la Empresa", "Reputazione dell'Azienda",
    "Réputation de l'Entreprise", "公司声望",       "Репутация компании",       "会社の評判"};
inline constexpr text8 total_trophies{"Total de Troféus",   "Total Trophies", "Total de Trofeos", "Totale Trofei",
                                      "Total des Trophées", "奖杯总数",       "Всего трофеев",    "トロフィー数"};
// Seen from the company's cash: withdrawing takes money out of it, depositing puts money in. From
// the player's own pocket the two words would mean the opposite.
inline constexpr text8 withdraw{"SACAR DINHEIRO",      "WITHDRAW MONEY", "RETIRAR DINERO", "PRELEVA DENARO",
                                "RETIRER DE L'ARGENT", "取款",           "СНЯТЬ ДЕНЬГИ",   "引き出す"};
inline constexpr text8 deposit{"DEPOSITAR DINHEIRO",  "DEPOSIT MONEY", "DEPOSITAR DINERO", "DEPOSITA DENARO",
                               "DÉPOSER DE L'ARGENT", "存款",          "ВНЕСТИ ДЕНЬГИ",    "預け入れる"};
inline constexpr text8 withdrawing{"SACANDO DINHEIRO", "WITHDRAWING MONEY", "RETIRANDO DINERO", "PRELIEVO DI DENARO",
                                   "RETRAIT D'ARGENT", "正在取款",          "СНЯТИЕ ДЕНЕГ",     "引き出し"};
inline constexpr text8 depositing{"DEPOSITANDO DINHEIRO", "DEPOSITING MONEY", "DEPOSITANDO DINERO",
                                  "DEPOSITO DI DENARO",   "DÉPÔT D'ARGENT",   "正在存款",
                                  "ВНЕСЕНИЕ ДЕНЕГ",       "預け入れ"};
inline constexpr text8 amount{"Valor", "Amount", "Cantidad", "Importo", "Montant", "金额", "Сумма", "金額"};

// --- Employees.

inline constexpr text8 hire{"CONTRATAR CORREDOR", "HIRE RACER", "CONTRATAR PILOTO", "ASSUMI PILOTA",
                            "RECRUTER UN PILOTE", "招募车手",   "НАНЯТЬ ГОНЩИКА",   "レーサーを雇う"};
inline constexpr text8 view_employees{"VER FUNCIONÁRIOS",  "VIEW EMPLOYEES", "VER EMPLEADOS",      "VEDI DIPENDENTI",
                                      "VOIR LES EMPLOYÉS", "查看员工",       "СПИСОК СОТРУДНИКОВ", "スタッフ一覧"};
inline constexpr text8 set_strategies{
    "DEFINIR ESTRATÉGIAS",    "SET STRATEGIES", "DEFINIR ESTRATEGIAS", "IMPOSTA STRATEGIE",
    "DÉFINIR LES STRATÉGIES", "制定策略",       "ЗАДАТЬ СТРАТЕГИИ",    "作戦を決める"};
// All eight texts say today, so they hold out the hope of another day. They would mislead where
// hiring is impossible for a lasting reason, such as a team with no room left.
inline constexpr text8 nobody_interested{"Nenhum corredor interessado hoje",
                                         "No racers interested today",
                                         "Hoy no hay pilotos interesados",
                                         "Nessun pilota interessato oggi",
                                         "Aucun pilote intéressé aujourd'hui",
                                         "今天没有车手应聘",
                                         "Сегодня желающих нет",
                                         "今日は応募がありません"};
inline constexpr text8 rating{"Nota Geral",   "Overall Rating", "Nota General",  "Voto Complessivo",
                              "Note Globale", "综合评分",       "Общий рейтинг", "総合評価"};
inline constexpr text8 ask_hire{
    "Deseja contratar este corredor?", "Do you want to hire this racer?",  "¿Quieres contratar a este piloto?",
    "Vuoi assumere questo pilota?",    "Voulez-vous recruter ce pilote ?", "要招募这名车手吗？",
    "Нанять этого гонщика?",           "このレーサーを雇いますか？"};
inline constexpr text8 ask_fire{"Deseja demitir este funcionário?",    "Do you want to fire this employee?",
                                "¿Quieres despedir a este empleado?",  "Vuoi licenziare questo dipendente?",
                                "Voulez-vous licencier cet employé ?", "要解雇这名员工吗？",
                                "Уволить этого сотрудника?",           "このスタッフを解雇しますか？"};
// With care_is and analysis_is, the skills as headings. The texts driving, care and analysis are
// the same skills in small letters, for the log line that improved begins. English differs by more
// than its capitals: MAINTENANCE here, Care there.
inline constexpr text8 driving_is{"CONDUÇÃO", "DRIVING", "CONDUCCIÓN", "GUIDA", "CONDUITE", "驾驶", "ВОЖДЕНИЕ", "運転"};
inline constexpr text8 care_is{"CUIDADOS", "MAINTENANCE", "CUIDADO", "CURA", "ENTRETIEN", "养护", "УХОД", "ケア"};
inline constexpr text8 analysis_is{"ANÁLISE", "ANALYSIS", "ANÁLISIS", "ANALISI", "ANALYSE", "分析", "АНАЛИЗ", "分析"};
// What suits the racer, as against workplace, which is where he drives. Japanese spells the
// difference out: 得意な場所 is the place he is good at, 走る場所 the place where he runs.
inline constexpr text8 preference{"PREFERÊNCIA", "PREFERENCE", "PREFERENCIA",  "PREFERENZA",
                                  "PRÉFÉRENCE",  "偏好",       "ПРЕДПОЧТЕНИЕ", "得意な場所"};
inline constexpr text8 workplace{"LOCAL DE TRABALHO", "WORKPLACE", "LUGAR DE TRABAJO", "LUOGO DI LAVORO",
                                 "LIEU DE TRAVAIL",   "工作地点",  "МЕСТО РАБОТЫ",     "走る場所"};
// This noun sets the gender of safe, aggressive and alternating. Portuguese condução is feminine,
// hence Segura and Agressiva; Spanish estilo, Italian stile and French style are masculine, hence
// Agresivo, Aggressivo and Agressif. A new noun here may need new endings there.
inline constexpr text8 handling{"CONDUÇÃO DO VEÍCULO", "VEHICLE HANDLING", "ESTILO DE CONDUCCIÓN", "STILE DI GUIDA",
                                "STYLE DE PILOTAGE",   "驾驶风格",         "СТИЛЬ ВОЖДЕНИЯ",       "走り方"};
inline constexpr text8 salary{"SALÁRIO", "SALARY", "SALARIO", "STIPENDIO", "SALAIRE", "工资", "ЗАРПЛАТА", "給料"};
inline constexpr text8 satisfaction{"Satisfação",   "Satisfaction", "Satisfacción",      "Soddisfazione",
                                    "Satisfaction", "满意度",       "Удовлетворённость", "満足度"};
inline constexpr text8 track{"Autódromo", "Racetrack", "Autódromo", "Autodromo",
                             "Autodrome", "赛道",      "Автодром",  "サーキット"};
inline constexpr text8 highway{"Rodovia",   "Highway",  "Autopista", "Autostrada",
                               "Autoroute", "高速公路", "Шоссе",     "ハイウェイ"};
// Russian answers with adverbs here and in the next two, Осторожно, Агрессивно, Попеременно, so
// those have no gender to match.
inline constexpr text8 safe{"Segura", "Safe", "Seguro", "Prudente", "Prudent", "稳健", "Осторожно", "安全"};
inline constexpr text8 aggressive{"Agressiva", "Aggressive", "Agresivo",   "Aggressivo",
                                  "Agressif",  "激进",       "Агрессивно", "攻め"};
inline constexpr text8 alternating{"Alternada", "Alternating", "Alternado",   "Alternato",
                                   "Alterné",   "交替",        "Попеременно", "交互"};

// --- Cars.

inline constexpr text8 add_car{"ADICIONAR CARRO",     "ADD CAR",  "AÑADIR COCHE",    "AGGIUNGI AUTO",
                               "AJOUTER UNE VOITURE", "添加车辆", "ДОБАВИТЬ МАШИНУ", "車を追加"};
inline constexpr text8 view_cars{"VER CARROS",        "VIEW CARS", "VER COCHES",   "VEDI AUTO",
                                 "VOIR LES VOITURES", "查看车辆",  "СПИСОК МАШИН", "車両一覧"};
inline constexpr text8 assign_car{"ATRIBUIR CARRO",        "ASSIGN CAR", "ASIGNAR COCHE",    "ASSEGNA AUTO",
                                  "ATTRIBUER UNE VOITURE", "分配车辆",   "НАЗНАЧИТЬ МАШИНУ", "車を割り当て"};
inline constexpr text8 add{"ADICIONAR", "ADD", "AÑADIR", "AGGIUNGI", "AJOUTER", "添加", "ДОБАВИТЬ", "追加"};
// Adding lends a car to the team, assigning gives a car of the team to a racer: two steps, so two
// verbs. A car that has been added but not assigned is free, the case where driver_of gives
// nullptr.
inline constexpr text8 assign{"ATRIBUIR", "ASSIGN", "ASIGNAR", "ASSEGNA", "ATTRIBUER", "分配", "НАЗНАЧИТЬ", "割り当て"};
inline constexpr text8 remove_vehicle{"REMOVER VEÍCULO",     "REMOVE VEHICLE", "QUITAR VEHÍCULO", "RIMUOVI VEICOLO",
                                      "RETIRER LE VÉHICULE", "移除车辆",       "УБРАТЬ МАШИНУ",   "車を外す"};
// {0} is the car and {1} the team in all eight texts, and both must stay in a reworded one, with
// their numbers. With Cavaco and Trovão the English reads "Do you want to add Cavaco to your team
// Trovão?". The names go in as they are, without endings.
inline constexpr text8 ask_add{"Deseja adicionar {0} na sua equipe {1}?",
                               "Do you want to add {0} to your team {1}?",
                               "¿Quieres añadir {0} a tu equipo {1}?",
                               "Vuoi aggiungere {0} alla tua scuderia {1}?",
                               "Voulez-vous ajouter {0} à votre écurie {1} ?",
                               "要把 {0} 加入车队 {1} 吗？",
                               "Добавить {0} в вашу команду {1}?",
                               "{0} をチーム {1} に追加しますか？"};
// The warning that goes with ask_add. A lent car stays in the garage's list but is marked as the
// team's, and this tells the player what that costs him. It also names the way back, which is to
// remove the car.
inline constexpr text8 unusable{"O veículo ficará impossibilitado de usar, ao menos que você remova da equipe",
                                "The vehicle will be unusable unless you remove it from the team",
                                "No podrás usar el vehículo hasta que lo quites del equipo",
                                "Non potrai usare il veicolo finché non lo togli dalla scuderia",
                                "Le véhicule sera inutilisable tant que vous ne le retirez pas de l'écurie",
                                "移出车队之前，你将无法使用这辆车",
                                "Вы не сможете ездить на машине, пока не уберёте её из команды",
                                "チームから外すまで、この車には乗れません"};
inline constexpr text8 ask_remove{"Deseja remover este veículo da equipe?",
                                  "Do you want to remove this vehicle from the team?",
                                  "¿Quieres quitar este vehículo del equipo?",
                                  "Vuoi togliere questo veicolo dalla scuderia?",
                                  "Voulez-vous retirer ce véhicule de l'écurie ?",
                                  "要把这辆车移出车队吗？",
                                  "Убрать эту машину из команды?",
                                  "この車をチームから外しますか？"};
// Differs from no_cars: that is an empty team, this an empty choice. A garage full of cars can
// still lead here when none of them could be lent, since qrbn_car_available_list holds just those
// that could.
inline constexpr text8 no_vehicle{
    "Nenhum veículo disponível", "No vehicle available", "Ningún vehículo disponible", "Nessun veicolo disponibile",
    "Aucun véhicule disponible", "没有可用车辆",         "Нет доступных машин",        "使える車がありません"};
// For a racer without a car, the case where car_of gives nullptr. Such a racer can't be watched
// either: qrbn_watch_start returns at once for him.
inline constexpr text8 no_car_assigned{"Sem carro atribuído",    "No car assigned",          "Sin coche asignado",
                                       "Nessuna auto assegnata", "Aucune voiture attribuée", "未分配车辆",
                                       "Машина не назначена",    "車の割り当てなし"};
// A name follows. Chinese, Russian and Japanese bring their own colon, while the other five read
// straight on into the name, so a colon added in code would be doubled in three languages. A free
// car, for which driver_of gives nullptr, has no name to put here, and the phrase can't stand
// alone.
inline constexpr text8 in_use_by{"Em uso por",   "In use by", "En uso por",  "In uso da",
                                 "Utilisée par", "使用者：",  "Использует:", "使用者："};
// Needs a number in front: 3 gives "3 个改装件" and "3 点の改造パーツ", which without it begin in mid-phrase.
// Russian shortens the noun to дет. because its ending would change with the number: 1 деталь, 2
// детали, 5 деталей.
inline constexpr text8 modified_parts{"Peças modificadas", "Modified parts", "Piezas modificadas", "Pezzi modificati",
                                      "Pièces modifiées",  "个改装件",       "дет. изменено",      "点の改造パーツ"};
inline constexpr text8 no_modifications{
    "Sem modificações",    "No modifications", "Sin modificaciones", "Nessuna modifica",
    "Aucune modification", "未改装",           "Без доработок",      "改造なし"};
// Comes after a number, like modified_parts. There is one form for each language and no plural to
// pick, so the (s) in Portuguese, English, Spanish and French covers both cases: "1 damaged
// part(s)", "2 damaged part(s)".
inline constexpr text8 damaged_parts{"peça(s) danificada(s)", "damaged part(s)",        "pieza(s) dañada(s)",
                                     "pezzi danneggiati",     "pièce(s) endommagée(s)", "个损坏零件",
                                     "дет. повреждено",       "点の故障パーツ"};

// --- Watching.

inline constexpr text8 watch_race{"ASSISTIR ARRANCADA", "WATCH RACE", "VER CARRERA",    "GUARDA LA GARA",
                                  "REGARDER LA COURSE", "观看比赛",   "СМОТРЕТЬ ГОНКУ", "レースを観戦"};
inline constexpr text8 nobody_races{"Nenhum corredor está correndo no momento", "No racers are racing right now",
                                    "Ningún piloto está corriendo ahora",       "Nessun pilota sta correndo adesso",
                                    "Aucun pilote ne court en ce moment",       "现在没有车手在比赛",
                                    "Сейчас никто не участвует в гонках",       "今は誰も走っていません"};
// The waiting time follows. The blank between them is not in the text, unlike the one in
// chooses_rival, so whoever joins the two has to bring it.
inline constexpr text8 next_run{"Próxima arrancada em",  "Next run in", "Próxima carrera en",    "Prossima gara tra",
                                "Prochaine course dans", "距下一场",    "Следующая гонка через", "次のレースまで"};
// Begins with a blank in all eight texts because the racer's name goes right before it: "X" and "
// is choosing the rival" give "X is choosing the rival". Don't trim it or add another. The pieces
// of the log work the other way: they have no blanks at their ends, since the joining puts them
// in.
inline constexpr text8 chooses_rival{
    " está escolhendo o rival", " is choosing the rival", " está eligiendo al rival", " sta scegliendo il rivale",
    " choisit son rival",       " 正在挑选对手",          " выбирает соперника",      " がライバルを選んでいます"};

// --- The log. Its pieces are joined by blanks.

inline constexpr text8 rent_paid{"Pagamento Aluguel $10.000", "Rent Payment $10,000",      "Pago de Alquiler $10.000",
                                 "Pagamento Affitto $10.000", "Paiement du Loyer $10 000", "租金支付 $10,000",
                                 "Оплата аренды $10 000",     "家賃の支払い $10,000"};
// Ends in the dollar sign, so the sum that follows must not bring its own. The other pieces that
// lead to a sum, such as won, lost and and_spent, have none.
inline constexpr text8 salaries_paid{"Pagamento de Salários $", "Salary Payment $",        "Pago de Salarios $",
                                     "Pagamento Stipendi $",    "Paiement des Salaires $", "工资支付 $",
                                     "Выплата зарплаты $",      "給料の支払い $"};
// The racer's name stands before this and the place after it; the Japanese が marks the name as the
// subject and needs it there. A Russian verb in the past tense would show whether the racer is a
// man or a woman. The log's lines about racers avoid that with a noun, as here and in won, or with
// the present tense, as in refueled.
inline constexpr text8 raced_at{"correu em",   "raced at", "corrió en", "ha corso su",
                                "a couru sur", "出战",     "— заезд:",  "が出走："};
// The car follows. Japanese would put its word for "with" behind the car, which a piece that
// stands before the car can't do, so it has a label in brackets instead; Chinese says "driving".
// Together with raced_at it makes "raced at", a place, "with", a car.
inline constexpr text8 with{"com", "with", "con", "con", "avec", "驾驶", "на", "（車両）"};
inline constexpr text8 won{"GANHOU", "WON", "GANÓ", "HA VINTO", "A GAGNÉ", "赢得", "ВЫИГРЫШ", "獲得"};
inline constexpr text8 lost{"PERDEU", "LOST", "PERDIÓ", "HA PERSO", "A PERDU", "输掉", "ПРОИГРЫШ", "損失"};
// First half of a phrase that and_spent completes: the racer, "refueled", the car, "and spent",
// the sum. French ends in de and so needs the car at once. The Russian halves must keep the same
// tense, заправляет and тратит.
inline constexpr text8 refueled{"abasteceu",          "refueled", "repostó",    "ha rifornito",
                                "a fait le plein de", "加满了",   "заправляет", "が給油："};
inline constexpr text8 and_spent{"e gastou",     "and spent", "y gastó",  "e ha speso",
                                 "et a dépensé", "花费",      "и тратит", "費用"};
// Complete but for the racer's name in front, hence the small letter at the start.
// qrbn_watch_finish hands it to drop_out when the engine ends a watched race with more broken
// parts than it had at the start.
inline constexpr text8 broke_engine{"quebrou o motor tentando usar nitro",    "broke the engine trying to use nitrous",
                                    "rompió el motor al intentar usar nitro", "ha rotto il motore provando il nitro",
                                    "a cassé le moteur en tentant la nitro",  "想用氮气，结果弄坏了发动机",
                                    "ломает мотор, пытаясь включить нитро",   "がニトロでエンジンを壊した"};
// qrbn_watch_finish tests for this one before broke_engine, so a watched race that broke both
// gearbox and engine is logged as a missed shift. A gearbox that was already broken at the start
// doesn't count.
inline constexpr text8 broke_gearbox{"errou a marcha e quebrou o câmbio",   "missed a gear shift and broke the gearbox",
                                     "falló un cambio y rompió la caja",    "ha sbagliato marcia e ha rotto il cambio",
                                     "a raté un rapport et cassé la boîte", "挂错档，弄坏了变速箱",
                                     "путает передачу и ломает КПП",        "がシフトミスでミッションを壊した"};
inline constexpr text8 won_championship{"venceu o campeonato",    "won the championship",   "ganó el campeonato",
                                        "ha vinto il campionato", "a gagné le championnat", "赢得了锦标赛",
                                        "выигрывает чемпионат",   "が選手権で優勝："};
inline constexpr text8 lost_championship{"perdeu no campeonato",   "lost the championship",  "perdió el campeonato",
                                         "ha perso il campionato", "a perdu le championnat", "输掉了锦标赛",
                                         "проигрывает чемпионат",  "が選手権で敗退："};
// A skill follows as a bare label, without article or ending: "improved their skill in Driving".
// The Japanese text begins with の, which ties it to the racer's name before it.
inline constexpr text8 improved{"aprimorou a habilidade de",
                                "improved their skill in",
                                "mejoró su habilidad de",
                                "ha migliorato l'abilità di",
                                "a progressé en",
                                "提升了技能",
                                "улучшает навык",
                                "のスキルが上達："};
inline constexpr text8 driving{"Condução", "Driving", "Conducción", "Guida", "Conduite", "驾驶", "Вождение", "運転"};
inline constexpr text8 care{"Cuidados", "Care", "Cuidado", "Cura", "Soin", "养护", "Уход", "ケア"};
inline constexpr text8 analysis{"Análise", "Analysis", "Análisis", "Analisi", "Analyse", "分析", "Анализ", "分析"};
// The colon lets the broken part follow as a bare name, whatever its gender: "suffered a failure:
// Engine block". The blank before the French colon belongs there.
inline constexpr text8 failure{"teve pane:",       "suffered a failure:", "sufrió una avería:", "ha avuto un guasto:",
                               "a eu une panne :", "遇到故障：",          "— поломка:",         "の車が故障："};
// Plural, while head, block and turbo are singular. Behind the colon of failure both fit, as no
// verb has to agree with them.
inline constexpr text8 rods{"Bielas", "Connecting rods", "Bielas", "Bielle", "Bielles", "连杆", "Шатуны", "コンロッド"};
inline constexpr text8 head{"Cabeçote", "Cylinder head", "Culata", "Testata",
                            "Culasse",  "气缸盖",        "ГБЦ",    "シリンダーヘッド"};
inline constexpr text8 block{"Bloco",       "Engine block", "Bloque",         "Blocco motore",
                             "Bloc moteur", "缸体",         "Блок двигателя", "エンジンブロック"};
inline constexpr text8 turbo{"Turbina", "Turbo", "Turbo", "Turbo", "Turbo", "涡轮", "Турбо", "ターボ"};
// A whole sentence with the sponsor as its subject, so it starts with a capital and takes no
// racer's name in front. Russian can use the past tense here and in the next two because its word
// for sponsor is masculine, whoever the sponsor is.
inline constexpr text8 sponsor_left{"O patrocinador rescindiu o contrato por insatisfação",
                                    "The sponsor terminated the contract due to dissatisfaction",
                                    "El patrocinador rescindió el contrato por insatisfacción",
                                    "Lo sponsor, insoddisfatto, ha rescisso il contratto",
                                    "Le sponsor, mécontent, a rompu le contrat",
                                    "赞助商因不满而解除了合同",
                                    "Недовольный спонсор разорвал контракт",
                                    "スポンサーが不満で契約を解除した"};
inline constexpr text8 sponsor_refused{
    "O patrocinador recusou renovar o contrato",     "The sponsor refused to renew the contract",
    "El patrocinador se negó a renovar el contrato", "Lo sponsor ha rifiutato di rinnovare il contratto",
    "Le sponsor a refusé de renouveler le contrat",  "赞助商拒绝续约",
    "Спонсор отказался продлить контракт",           "スポンサーが契約更新を断った"};
inline constexpr text8 sponsor_renewed{"O patrocinador renovou o contrato",  "The sponsor renewed the contract",
                                       "El patrocinador renovó el contrato", "Lo sponsor ha rinnovato il contratto",
                                       "Le sponsor a renouvelé le contrat",  "赞助商已续约",
                                       "Спонсор продлил контракт",           "スポンサーが契約を更新した"};

}  // namespace tavrelo::qrbn_txt
