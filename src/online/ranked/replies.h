// What the game server answers, checked and in the game's own terms.
#pragma once
#include <string>

#include "online/net/outside.h"
#include "online/outcome.h"
#include "online/state.h"

namespace tavrelo {

enum match_op {
    op_ready = 1,  // the player's, to the server
    op_telemetry,
    op_finish,
    op_match = 9,  // the server's
    op_start_time,
    op_opponent,
    op_result,
    op_end,
    op_false_start,
};

struct match_result {
    outcome r = outcome::draw;
    double op_et = 0;  // the opponent's time, ms
    double op_kmh = 0;
    bool ranked = false;
    int delta = 0;  // points
};

constexpr const char* rank_tipos[] = {"e_pts", "e_vit", "j_pts", "j_vit"};  // teams, players; by points, by wins

// A procedure's answer is JSON inside a text, "payload". Without one it is an empty record; nothing when it is garbled.
std::optional<json> payload_of(const json& reply);
int op_code_of(const json& match_data);  // 0: none
json data_of(const json& match_data);

void merge_profile(const json& reply, OnlineProfile& profile);
RankReply read_ranking(const json& reply);
match_start read_match_start(const json& payload);
std::optional<match_result> read_result(const json& payload);

std::string online_rank_name(int points);

}  // namespace tavrelo
