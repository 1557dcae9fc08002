// What Vezirori says, and the words of his panel.
#pragma once
#include "engine/audio.h"
#include "frame/text8.h"

namespace tavrelo::owner_says {

// Keeps a voice clip and its subtitle together, so that one index picks both. The talk plays the
// voice once, when the line begins, but asks for the words again on each frame that it draws them.
struct line {
    // Handed to play_vezirori(), the same function that vezirori_object gives to its speaker base.
    sound voice;
    // The place in the list decides the language: Portuguese, English, Spanish, Italian, French,
    // Chinese, Russian, Japanese. A wording put in the wrong place would show up in another
    // language.
    text8 words;
};

// Indexed by vezirori_saudacao, which created() and buy() draw with random_int(0, 2). Those bounds
// are written out there, so a fourth greeting would not come up until both are raised, and with
// fewer than three the index could run past the end. In English, Spanish, Italian and French the
// three wordings are the same, and only the voice tells them apart.
constexpr line greetings[] = {
    {"snd_vezirori_fala_15",
     {"Eita! Olha quem chegou!", "Hey, old friend! What do you need?", "¡Hola, viejo amigo! ¿Qué necesitas?",
      "Ehi, vecchio mio! Che ti serve?", "Salut, mon vieux ! Qu'est-ce qu'il te faut ?", "哟！看看谁来了！",
      "Ого! Кто к нам пришёл!", "よう！よく来たな！"}},
    {"snd_vezirori_fala_16",
     {"E aí, meu velho? O que vai ser?", "Hey, old friend! What do you need?", "¡Hola, viejo amigo! ¿Qué necesitas?",
      "Ehi, vecchio mio! Che ti serve?", "Salut, mon vieux ! Qu'est-ce qu'il te faut ?", "老朋友，要点什么？",
      "Ну что, старина? Чего тебе?", "よう、何にする？"}},
    {"snd_vezirori_fala_24",
     {"Aaaaaaê! Meu campeão voltou!", "Hey, old friend! What do you need?", "¡Hola, viejo amigo! ¿Qué necesitas?",
      "Ehi, vecchio mio! Che ti serve?", "Salut, mon vieux ! Qu'est-ce qu'il te faut ?", "欢迎光临本酒吧……哎，是你啊！",
      "Добро пожаловать в бар... А, это ты!", "いらっしゃい…なんだ、お前か！"}},
};

// buy() takes the upper bound from std::size, so an added tip joins the draw without any other
// change. vezirori_dialogo counts from 1: a 1 gives the first entry here, a 6 the last. show_tip()
// uncovers the words at 3 units of frame.dt a letter, so a tip of 90 letters takes 270 unless the
// player skips ahead.
constexpr line tips[] = {
    {"snd_vezirori_fala_10",
     {"Ó, vai por mim: se misturar peça de aspirado em motor turbo, é bum na certa, e você volta pra casa catando "
      "pistão.",
      "Take it from me: mix naturally aspirated parts into a turbo engine and it goes boom, and you walk home picking "
      "up pistons.",
      "Hazme caso: si mezclas piezas de atmosférico en un motor turbo, hace bum y vuelves a casa recogiendo pistones.",
      "Dammi retta: se metti pezzi da aspirato in un motore turbo fa bum, e torni a casa raccogliendo pistoni.",
      "Crois-moi : mets des pièces d'atmo dans un moteur turbo, ça fait boum, et tu rentres à pied en ramassant tes "
      "pistons.",
      "听我一句：把自然吸气的零件混进涡轮发动机，准得炸，到时候你就一路捡着活塞走回家吧。",
      "Поверь мне: поставишь атмосферные детали в турбомотор — он бахнет, и пойдёшь домой, собирая поршни.",
      "いいか、ターボエンジンにNA用のパーツを混ぜたらドカンだ、ピストンを拾いながら歩いて帰ることになるぞ。"}},
    {"snd_vezirori_fala_8",
     {"Mais pressão nem sempre é vitória, meu filho: quanto mais você aperta o turbo, mais eficiência ele perde.",
      "More boost ain't always a win, kid: the harder you squeeze that turbo, the more efficiency it loses.",
      "Más presión no siempre es victoria, chaval: cuanto más aprietas el turbo, más eficiencia pierde.",
      "Più pressione non vuol dire sempre vittoria, ragazzo: più spremi il turbo, più perde efficienza.",
      "Plus de pression, c'est pas toujours gagné, petit : plus tu pousses le turbo, plus il perd en efficacité.",
      "小子，增压高不一定就能赢：涡轮压得越狠，效率掉得越多。",
      "Больше наддува — не всегда победа, дружок: чем сильнее давишь турбину, тем ниже её эффективность.",
      "ブーストを上げれば勝てるってもんじゃない、圧をかけるほどターボの効率は落ちるんだ。"}},
    {"snd_vezirori_fala_9",
     {"Todo motor tem um limite de força que aguenta, viu? Passou dali, as peças começam a se gastar que nem sola de "
      "chinelo.",
      "Every engine can only take so much, see: push it past its strength and the parts start wearing like cheap "
      "flip-flops.",
      "Todo motor aguanta hasta cierto punto: si pasas de su resistencia, las piezas se gastan como chanclas baratas.",
      "Ogni motore regge fino a un certo punto: se superi la sua resistenza, i pezzi si consumano come ciabatte da due "
      "soldi.",
      "Chaque moteur a sa limite, tu vois : dépasse sa résistance et les pièces s'usent comme des tongs à deux sous.",
      "每台发动机的强度都有上限，一旦超过，零件就会像便宜拖鞋一样越磨越薄。",
      "У каждого мотора свой предел прочности: перейдёшь его — и детали начнут стираться, как дешёвые тапки.",
      "どのエンジンにも強度の限界がある、超えたらパーツが安物のサンダルみたいにすり減っていくぞ。"}},
    {"snd_vezirori_fala_14",
     {"Carro é que nem freguês: cada um reage de um jeito a certos combustíveis, e tem uns que não descem de jeito "
      "nenhum.",
      "Cars are like my regulars: each one acts different on certain fuels, and some won't swallow the stuff at all.",
      "Los coches son como mis clientes: cada uno reacciona distinto a ciertos combustibles, y algunos ni los tragan.",
      "Le auto sono come i miei clienti: ognuna reagisce a modo suo a certi carburanti, e qualcuna non li manda "
      "proprio giù.",
      "Les voitures, c'est comme mes habitués : chacune réagit à sa façon à certains carburants, et y en a qui ne les "
      "avalent pas du tout.",
      "车就跟我的老主顾一样：喝了某些燃料反应各不相同，有的根本一口都咽不下。",
      "Машины как мои завсегдатаи: каждая по-своему ведёт себя на разном топливе, а иные его вовсе не принимают.",
      "車はうちの常連と同じさ、燃料によって調子が変わるし、まったく受けつけないやつもいる。"}},
    {"snd_vezirori_fala_12",
     {"Botou uma VelkaroTech e saiu andando sem configurar? Então já chama o guincho, que esse motor vai quebrar.",
      "If you fit a VelkaroTech and drive off without setting it up, call the tow truck first, 'cause that engine's "
      "gonna break.",
      "Si montas una VelkaroTech y sales sin configurarla, ve llamando a la grúa, porque ese motor se va a romper.",
      "Se monti una VelkaroTech e parti senza configurarla, chiama subito il carro attrezzi, perché quel motore si "
      "rompe.",
      "Si tu montes une VelkaroTech et que tu pars sans la régler, appelle tout de suite la dépanneuse : ton moteur va "
      "casser.",
      "装了VelkaroTech不调校就上路？那先叫好拖车吧，发动机肯定得坏。",
      "Поставил VelkaroTech и поехал без настройки — сразу зови эвакуатор, потому что мотору конец.",
      "VelkaroTechを付けて設定せずに走るなら先にレッカーを呼んどけ、エンジンが壊れるからな。"}},
    {"snd_vezirori_fala_13",
     {"Não fui eu que contei, mas dizem por aí que uma VelkaroTech bem acertada dá até 40% a mais de resistência base "
      "pro motor.",
      "You didn't hear it from me, but word is a well-tuned VelkaroTech gives an engine up to 40% more base strength.",
      "Yo no te he dicho nada, pero cuentan que una VelkaroTech bien ajustada da al motor hasta un 40% más de "
      "resistencia base.",
      "Io non ti ho detto niente, ma pare che una VelkaroTech ben regolata dia al motore fino al 40% di resistenza "
      "base in più.",
      "Je t'ai rien dit, mais il paraît qu'une VelkaroTech bien réglée donne au moteur jusqu'à 40 % de résistance de "
      "base en plus.",
      "别说是我讲的，听说调校到位的VelkaroTech能让发动机的基础强度最多提高40%。",
      "Я тебе ничего не говорил, но ходит слух, что хорошо настроенный VelkaroTech даёт мотору до 40% базовой "
      "прочности сверху.",
      "ここだけの話、うまく設定したVelkaroTechはエンジンの基本強度を最大40%も上げるって噂だ。"}},
};

// write_money() puts the formatted cash straight after this, with nothing in between, so the
// closing space or sign has to be part of the label.
constexpr text8 your_money{"Seu dinheiro: $", "Your money: $", "Tu dinero: $",   "I tuoi soldi: $",
                           "Ton argent : $",  "你的钱: $",     "Твои деньги: $", "あなたのお金: "};
// The label of the menu's left entry. When the cash is short, show_entry() adds a dash and
// too_poor, which gives "Buy Tips - Insufficient money", so the button has to hold both.
constexpr text8 buy_tips{"Comprar Dicas",    "Buy Tips", "Comprar Consejos", "Acquista Consigli",
                         "Acheter Conseils", "购买提示", "Купить Советы",    "ヒントを購入"};
// Stands on the right entry as long as can_read() is false. That includes a player who has bought
// the almanac before but no longer has the item in the inventory.
constexpr text8 buy_almanac{"Comprar Almanaque VK", "Buy VK Almanac", "Comprar Almanaque VK", "Acquista Almanacco VK",
                            "Acheter Almanach VK",  "购买VK年鉴",     "Купить Альманах VK",   "VKアルマナックを購入"};
// Takes the place of buy_almanac on the same button once can_read() is true. Reading needs no
// cash, so this label is never followed by too_poor.
constexpr text8 view_almanac{"Ver Almanaque VK", "View VK Almanac", "Ver Almanaque VK",     "Vedi Almanacco VK",
                             "Voir Almanach VK", "查看VK年鉴",      "Просмотр Альманах VK", "VKアルマナックを見る"};
// Follows the full price and not the sponsor's. With 600 in cash the almanac shows this even to a
// sponsored player who would pay 525, because 1025 is asked for.
constexpr text8 too_poor{"Dinheiro insuficiente", "Insufficient money", "Dinero insuficiente", "Denaro insufficiente",
                         "Argent insuffisant",    "资金不足",           "Недостаточно денег",  "資金不足"};
// Only the heading of the question. What is being bought, and for how much, stands in the line
// below it, made from tips_for or almanac_for.
constexpr text8 sure{"Você tem certeza?", "Are you sure?", "¿Estás seguro?", "Sei sicuro?",
                     "Es-tu sûr ?",       "你确定吗?",     "Ты уверен?",     "本当によろしいですか?"};
// show_question() adds the price and a question mark at the end, so in every language the wording
// must be built to have the amount last.
constexpr text8 tips_for{"Comprar Dicas por $",     "Buy Tips for $",          "Comprar Consejos por $",
                         "Acquista Consigli per $", "Acheter Conseils pour $", "购买提示 $",
                         "Купить Советы за $",      "ヒントを購入 $"};
// Completed in the same way as tips_for. show_question() uses it for whatever option is not tips,
// so the option must still be set while the question is open.
constexpr text8 almanac_for{"Comprar Almanaque VK (permanente) por $", "Buy VK Almanac (permanent) for $",
                            "Comprar Almanaque VK (permanente) por $", "Acquista Almanacco VK (permanente) per $",
                            "Acheter Almanach VK (permanent) pour $",  "购买VK年鉴(永久) $",
                            "Купить Альманах VK (навсегда) за $",      "VKアルマナック(永久)を購入 $"};
// Appears only when the last letter of the tip is out. Pressing it sets vezirori_dialogo back to
// 0, which brings the menu back with nothing highlighted.
constexpr text8 got_it{"ENTENDI", "GOT IT", "ENTENDIDO", "CAPITO", "COMPRIS", "明白了", "ПОНЯЛ", "分かりました"};
// Shown while letters are still missing. The click it asks for fills in the rest of the tip and
// does not leave it; got_it takes over on the next frame.
constexpr text8 click_on{"Clique para avançar",  "Click to advance", "Haz clic para avanzar",   "Clicca per avanzare",
                         "Cliquez pour avancer", "点击继续",         "Нажмите для продолжения", "クリックして進む"};

}  // namespace tavrelo::owner_says
