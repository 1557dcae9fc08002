/*
 * Hands out the title or synopsis of a story chapter by its number, from a constant table of
 * translations. Both lookups make the same range check first, because the number can be one for
 * which there is no entry. Such a number gives an empty view instead of a read outside the table,
 * so a caller can use the result without a check of its own. No state is kept here, and the calls
 * can come in any order.
 */
#include "story/chapters.h"

#include <iterator>

#include "frame/text8.h"

namespace tavrelo {

namespace {

// The position in this array is the chapter number, so the order must not change: an entry put in
// at the front would give a stored chapter 1 the texts that now belong to chapter 0. A new chapter
// goes at the end. The size follows from the entries, and exists() takes it from there, so the
// range check grows with the table.
constexpr struct {
    // Each text lists its translations in one fixed order: Portuguese, English, Spanish, Italian,
    // French, Chinese, Russian, Japanese. They are told apart by position alone, so two swapped
    // ones still compile and appear in the wrong language. A text may contain a line break, as the
    // Portuguese synopsis of the first entry does and its translations do not. Code that draws a
    // synopsis has to cope with both.
    text8 title, synopsis;
} chapters[] = {
    {{"Aventura Noturna", "Night Adventure", "Aventura Nocturna", "Avventura Notturna", "Aventure nocturne", "夜间冒险",
      "Ночное приключение", "夜の冒険"},
     {"Cabeludo te chama pra um rolê de madrugada,\ne jura que nada pode dar errado.",
      "Cabeludo invites you to a night out, and swears that nothing can go wrong.",
      "Cabeludo te invita a salir de noche y jura que nada puede salir mal.",
      "Cabeludo ti invita a una notte fuori e giura che niente può andare storto.",
      "Cabeludo vous invite à une virée nocturne et jure que rien ne peut mal tourner.",
      "Cabeludo约你夜里出去兜风，还发誓绝不会出事。",
      "Cabeludo зовёт вас на ночную вылазку и клянётся, что всё будет гладко.",
      "Cabeludoが夜遊びに誘い、何も起きないと言い張る。"}},
    {{"O erro de milhões", "A Million Dollar Mistake", "El error millonario", "Un errore da milioni",
      "Une erreur à un million", "百万级失误", "Ошибка на миллион", "百万ドルの失敗"},
     {"Depois daquela noite, Vezirori te oferece um caminho de volta às corridas.",
      "After that night, Vezirori offers you a way back into racing.",
      "Después de aquella noche, Vezirori te ofrece un camino de vuelta a las carreras.",
      "Dopo quella notte, Vezirori ti offre un modo per tornare a correre.",
      "Après cette nuit-là, Vezirori vous propose de revenir dans la course.",
      "那一夜之后，Vezirori给了你一条重返赛场的路。", "После той ночи Vezirori предлагает вам вернуться в гонки.",
      "あの夜のあと、Veziroriがレースに戻る道を持ちかける。"}},
    {{"Um empurrãozinho (lá ele)", "A Little Push (sus)", "Un empujoncito (ejem)", "Una spintarella (ehm)",
      "Un petit coup de pouce (hum)", "推你一把（别想歪）", "Лёгкий толчок (кхм)", "ちょっと一押し（意味深）"},
     {"Seu primo Roberval te desafia para um evento que ele mesmo organizou.",
      "Your cousin Roberval challenges you to an event that he organized himself.",
      "Tu primo Roberval te reta a un evento que ha organizado él mismo.",
      "Tuo cugino Roberval ti sfida a un evento che ha organizzato lui stesso.",
      "Votre cousin Roberval vous défie à une course qu'il a organisée lui-même.",
      "表哥Roberval邀你在他亲手操办的比赛里一较高下。", "Кузен Roberval вызывает вас на заезд, который сам и устроил.",
      "いとこのRobervalが、自分で開いた大会で勝負を挑んでくる。"}},
    {{"O reconhecimento de uma lenda", "Recognition from a Legend", "El reconocimiento de una leyenda",
      "Il rispetto di una leggenda", "Le respect d'une légende", "传奇的认可", "Признание легенды", "伝説に認められて"},
     {"Sua fama chega aos ouvidos de um dos maiores pilotos da cidade.",
      "Your reputation catches the eye of one of the best racers in town.",
      "Tu fama llega a oídos de uno de los mejores pilotos de la ciudad.",
      "La tua fama arriva all'orecchio di uno dei migliori piloti della città.",
      "Votre réputation attire l'attention d'un des meilleurs pilotes de la ville.",
      "你的名声引起了城里一位顶尖车手的注意。", "Ваша слава доходит до одного из лучших гонщиков города.",
      "評判を聞きつけ、街のトップレーサーが目をつける。"}},
    {{"Um irmão levemente esticado", "A Slightly Stretched Brother", "Un hermano algo estirado",
      "Un fratello un po' allungato", "Un frère un peu étiré", "有点被拉长的兄弟", "Слегка вытянутый брат",
      "少し伸びた兄弟"},
     {"Seu irmão Zerev volta à cidade com notícias do seu Busca.",
      "Your brother Zerev is back in town with news of your Busca.",
      "Tu hermano Zerev vuelve a la ciudad con noticias de tu Busca.",
      "Tuo fratello Zerev torna in città con notizie della tua Busca.",
      "Votre frère Zerev revient en ville avec des nouvelles de votre Busca.",
      "你的兄弟Zerev回城了，还带来了你那辆Busca的消息。",
      "Ваш брат Zerev возвращается в город с вестями о вашей Busca.",
      "兄弟のZerevが、あのBuscaの知らせを持って街に戻る。"}},
    {{"Patrocinado por encomenda", "Custom Sponsored", "Patrocinado por encargo", "Sponsorizzato su ordinazione",
      "Sponsorisé sur commande", "定制赞助", "Спонсор на заказ", "特注スポンサー"},
     {"O frentista talvez tenha visto um Busca, mas só conta em troca de um favor.",
      "The gas station attendant may have seen a Busca, but only talks in return for a favor.",
      "El de la gasolinera quizá haya visto un Busca, pero solo habla a cambio de un favor.",
      "Il benzinaio forse ha visto una Busca, ma parla solo in cambio di un favore.",
      "Le pompiste a peut-être vu une Busca, mais il ne parlera que contre un service.",
      "加油员也许见过一辆Busca，不过你得先帮他个忙。", "Заправщик вроде бы видел Busca, но расскажет только за услугу.",
      "ガソリンスタンドの店員がBuscaを見たらしいが、話すのは頼みと引き換えだ。"}},
    {{"Fofoqueiro da vizinhança", "Neighborhood Gossip", "El chismoso del barrio", "Il pettegolo del quartiere",
      "La commère du quartier", "街坊八卦王", "Районный сплетник", "町内のうわさ好き"},
     {"O frentista não sabia de nada e te manda falar com o Vadi.",
      "The attendant knew nothing after all, and sends you to Vude.",
      "El de la gasolinera no sabía nada y te manda a hablar con Vude.",
      "Il benzinaio non sapeva niente e ti manda da Vude.", "Le pompiste ne savait rien et vous envoie chez Vude.",
      "加油员其实什么都不知道，打发你去找乌德。", "Заправщик ничего не знал и отправляет вас к Вуде.",
      "店員は何も知らず、ヴーデに聞けと言う。"}},
    {{"O verdadeiro fofoqueiro da vizinhança", "The Real Neighborhood Gossip", "El verdadero chismoso del barrio",
      "Il vero pettegolo del quartiere", "La vraie commère du quartier", "真正的街坊八卦王",
      "Настоящий районный сплетник", "本物の町内のうわさ好き"},
     {"Marcuz, o dono do lava-rápido, tem uma bomba sobre o Busca do seu avô.",
      "Marcuz, who owns the car wash, has big news about your grandfather's Busca.",
      "Marcuz, el dueño del autolavado, tiene un notición sobre el Busca de tu abuelo.",
      "Marcuz, il padrone dell'autolavaggio, ha grosse novità sulla Busca di tuo nonno.",
      "Marcuz, le patron du lavage auto, a un scoop sur la Busca de votre grand-père.",
      "洗车店老板Marcuz有你爷爷那辆Busca的重磅消息。",
      "У Marcuz, хозяина автомойки, большие новости о Busca вашего деда.",
      "洗車場の主人Marcuzが、祖父のBuscaの大ニュースを握っている。"}},
    {{"Descer pra PC", "Heading Down to PC", "Bajando a PC", "Si scende a PC", "On descend à PC", "南下PC", "Едем в PC",
      "PCへ繰り出せ"},
     {"Cabeludo avisa que o clube se encontra na beira-mar às 02:33 da madrugada.",
      "Cabeludo says that the club meets on the beach front at 02:33 at night.",
      "Cabeludo avisa de que el club se reúne en el paseo marítimo a las 02:33 de la madrugada.",
      "Cabeludo avvisa che il club si raduna sul lungomare alle 02:33 di notte.",
      "Cabeludo annonce que le club se retrouve sur le front de mer à 02:33 du matin.",
      "Cabeludo说，车友会凌晨02:33在海滨聚会。", "Cabeludo говорит, что клуб собирается на набережной в 02:33 ночи.",
      "Cabeludoによると、クラブは深夜02:33に海沿いに集まる。"}},
};

// With nine entries, 0 to 8 pass, and -1 and 9 fail. The lower bound is needed because the number
// is signed, and a negative index would read in front of the table. The size is cast to int
// because std::size() is unsigned, and comparing a signed number with it would turn a negative one
// into a huge one.
bool exists(int chapter) { return chapter >= 0 && chapter < int(std::size(chapters)); }

}  // namespace

// The table is indexed after the check has passed, since the conditional evaluates just the branch
// it chooses. In English, 2 gives "A Little Push (sus)", while 9 gives an empty view. The view
// points at constant text that lives as long as the program, but it stays in the language in which
// it was fetched.
std::string_view get_chapter_title(int chapter) { return exists(chapter) ? chapters[chapter].title() : ""; }
// It shares exists() with get_chapter_title(), so the two agree on which chapters there are.
std::string_view get_story_text(int chapter) { return exists(chapter) ? chapters[chapter].synopsis() : ""; }

}  // namespace tavrelo
