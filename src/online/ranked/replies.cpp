/*
 * Turns what the game server sends into the game's own records. A procedure's reply is unwrapped
 * from its text payload and match data from base64; the readers then take the fields one by one,
 * each number with its bounds, so an absent field leaves a default instead of ending the read. An
 * answer can be missing altogether from payload_of() and read_result(), and their callers must
 * check for that.
 */
#include "online/ranked/replies.h"

#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/numbers.h"
#include "frame/text8.h"
#include "race/distances.h"

namespace tavrelo {

namespace {

// Points may fall below zero, so their lower bound is -plenty, while counts start at 0. The bound
// is far inside the range of int.
constexpr int plenty = 99999999;
constexpr std::size_t longest_ranking = 100;

// The order is the ladder: online_rank_name() uses the tier number as the index, and the sixth row
// is the top, which has no levels.
constexpr text8 tiers[] = {
    {"Bronze", "Bronze", "Bronce", "Bronzo", "Bronze", "青铜", "Бронза", "ブロンズ"},
    {"Prata", "Silver", "Plata", "Argento", "Argent", "白银", "Серебро", "シルバー"},
    {"Ouro", "Gold", "Oro", "Oro", "Or", "黄金", "Золото", "ゴールド"},
    {"Platina", "Platinum", "Platino", "Platino", "Platine", "铂金", "Платина", "プラチナ"},
    {"Diamante", "Diamond", "Diamante", "Diamante", "Diamant", "钻石", "Алмаз", "ダイヤ"},
    {"Global", "Global", "Global", "Globale", "Mondial", "全球", "Мировой", "グローバル"},
};

}  // namespace

std::optional<json> payload_of(const json& reply) {
    const std::string text = text_in(reply, "payload");
    if (text.empty()) return json::object();
    return parse_json(text);
}

int op_code_of(const json& match_data) {
    const double code = to_number(text_in(match_data, "op_code")).value_or(whole_in(match_data, "op_code", 0, 99));
    // A code that came as text has not been through the 0 to 99 bounds yet, and a double too large
    // for int must not be converted. "250" gives 0.
    return code >= 0 && code <= 99 ? int(code) : 0;
}

json data_of(const json& match_data) {
    return parse_json(from_base64(text_in(match_data, "data")).value_or("")).value_or(json::object());
}

// What the reply leaves out stays as it is, since the present value is the fallback: {"pts": 900}
// changes the points and nothing else.
void merge_profile(const json& reply, OnlineProfile& profile) {
    if (member(reply, "nome").is_string()) profile.nome = name_in(reply, "nome");
    profile.pts = whole_in(reply, "pts", -plenty, plenty, profile.pts);
    profile.v = whole_in(reply, "v", 0, plenty, profile.v);
    profile.d = whole_in(reply, "d", 0, plenty, profile.d);
    profile.online = whole_in(reply, "online", 0, plenty, profile.online);
    profile.avatar = whole_in(reply, "avatar", -1, 99, profile.avatar);
    if (auto chosen = number_in(reply, "nick_definido", 0, 1)) profile.nick_definido = *chosen == 1;
    // No "team" key means no news. With the key the old team goes first, so a null says that the
    // player has left it.
    if (!reply.contains("team")) return;
    profile.team.reset();
    if (const json& team = member(reply, "team"); team.is_object())
        profile.team = {name_in(team, "nome"), whole_in(team, "pts", -plenty, plenty), whole_in(team, "v", 0, plenty),
                        whole_in(team, "d", 0, plenty)};
}

RankReply read_ranking(const json& reply) {
    RankReply ranking{.em_breve = flag_in(reply, "em_breve"), .minha_pos = whole_in(reply, "minha_pos", 0, plenty)};
    const json& rows = member(reply, "lista");
    // Indexing a value that is not an array would throw, hence the test before each row.
    for (std::size_t i = 0; rows.is_array() && i < std::min(rows.size(), longest_ranking); i++)
        ranking.lista.push_back(
            {name_in(rows[i], "nome"), whole_in(rows[i], "valor", -plenty, plenty), flag_in(rows[i], "eu")});
    return ranking;
}

match_start read_match_start(const json& payload) {
    // The option counts from 1 in the order of the distances table; a distance that is not in it
    // gives option 1.
    auto distance = std::ranges::find(distances, whole_in(payload, "dist", 0, 9999), &race_distance::metres);
    return {.drag_option = distance == std::end(distances) ? 1 : int(distance - distances) + 1,
            .speedway = flag_in(payload, "mapa"),
            .oponente = name_in(member(payload, "oponente"), "nome")};
}

std::optional<match_result> read_result(const json& payload) {
    // The outcome is the one field that cannot be missing; -1 lies outside its range and marks
    // that.
    const int r = whole_in(payload, "r", 0, 2, -1);
    if (r < 0) return {};
    return match_result{outcome(r), number_in(payload, "op_et", 0, 3.6e6).value_or(0),
                        number_in(payload, "op_kmh", 0, 2000).value_or(0), flag_in(payload, "ranked"),
                        whole_in(payload, "delta", -plenty, plenty)};
}

std::string online_rank_name(int points) {
    // A level is 250 points and a tier three levels: 1000 points are level 4, so tier 1 and
    // numeral II, "Silver II". From 3750 on it is the top tier, without a numeral. Negative points
    // count as 0.
    const int level = std::max(points, 0) / 250, tier = level / 3;
    if (tier >= 5) return tiers[5]();
    return tiers[tier]() + (" " + std::string(level % 3 + 1, 'I'));
}

}  // namespace tavrelo
