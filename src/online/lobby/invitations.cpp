/*
 * Handles both ends of an invitation: the host picks somebody from a list of search results, and
 * whoever is invited is asked whether to join. The results and the incoming invitation are held by
 * platform(); the overlay keeps just the numbers it has invited, for the row labels and for
 * noticing that one of them has joined. The question is put from a call made once a frame, and its
 * answer is checked against the invitation that stands by then.
 */
#include "online/lobby/invitations.h"

#include <fmt/format.h>

#include "engine/room.h"
#include "online/dialogs.h"
#include "online/platform/service.h"

namespace tavrelo {

namespace {

constexpr text8 nobody_near{"Nenhum amigo à vista. Ele precisa estar nesta tela.",
                            "No friend in sight. They must be on this screen too.",
                            "Ningún amigo a la vista. Debe estar en esta pantalla.",
                            "Nessun amico in vista. Deve trovarsi in questa schermata.",
                            "Aucun ami en vue. Il doit aussi être sur cet écran.",
                            "没有找到好友，对方也需要打开此界面。",
                            "Друзей не видно. Им тоже нужно открыть этот экран.",
                            "フレンドが見つかりません。相手もこの画面を開いてください。"};
constexpr text8 invitation_sent{"Convite enviado!",        "Invitation sent!",     "¡Invitación enviada!",
                                "Invito inviato!",         "Invitation envoyée !", "邀请已发送！",
                                "Приглашение отправлено!", "招待を送りました！"};
// A format string whose one argument is the host's name. Each translation needs its {}, and a
// second one would make fmt throw when the question is built.
constexpr text8 invited_by{"{} chamou você pra um racha.\nVai encarar?",
                           "{} invites you to a race.\nJoin the lobby?",
                           "{} te invita a una carrera.\n¿Te apuntas?",
                           "{} ti invita a una gara.\nCi stai?",
                           "{} vous invite à une course.\nRejoindre le lobby ?",
                           "{} 邀请你比赛。\n要加入吗？",
                           "{} зовёт вас на гонку.\nВойти в лобби?",
                           "{}からレースの招待です。\n参加しますか？"};
constexpr text8 too_late{"O convite expirou.",    "The invitation has expired.", "La invitación ha caducado.",
                         "L'invito è scaduto.",   "L'invitation a expiré.",      "邀请已过期。",
                         "Приглашение устарело.", "招待の期限が切れました。"};

}  // namespace

invite_overlay::invite_overlay() { platform().request_players(); }

bool invite_overlay::draw(button_field& buttons) {
    // Only somebody invited from this overlay counts, so a member who was here before does not
    // close it.
    const bool has_come = std::ranges::any_of(invited_, [](user_number each) { return platform().is_member(each); });
    if (has_come || !platform().owns_lobby()) return false;
    const auto& near_by = platform().players();
    const int picked = list_.draw(buttons, invite_label(), nobody_near(), int(near_by.size()), [&](int row) {
        const LobbyMember& user = near_by[row].user;
        return list_row{user.steam_id, user.username,
                        invited_.contains(user.steam_id) ? invitation_sent() : invite_label()};
    });
    if (picked == search_results::again) platform().request_players();
    // insert() gives the place of the number whether it is new or already there, so picking a row
    // again sends another invitation while the set keeps one entry.
    if (picked >= 0) platform().invite(*invited_.insert(near_by[picked].user.steam_id).first);
    return true;
}

void ask_about_invitation() {
    const invitation* offer = platform().invited();
    if (!offer || !in_room("Online_Lobby") || !screen_listens()) return;
    // The answer comes in a later frame, when offer may no longer be valid, so the lobby number is
    // copied and the invitation fetched anew. If lobby A was offered and B has replaced it, a yes
    // shows the notice and does not join B; a no does nothing.
    ask_yes_or_no(fmt::format(fmt::runtime(invited_by()), offer->host.username), [id = offer->lobby_id](bool yes) {
        const invitation* still = platform().invited();
        if (still && still->lobby_id == id) platform().answer_invitation(yes);
        else if (yes) show_message(too_late());
    });
}

}  // namespace tavrelo
