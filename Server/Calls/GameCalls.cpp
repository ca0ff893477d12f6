#include "Server/Calls/GameCalls.h"

#include <fmt/format.h>

#include "Engine/Core/Log.h"
#include "Saves.pb.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Calls/Repeats.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

namespace {

constexpr const char* duplicateLogin = "SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED";

// Begins a session, whatever was before. Its long answer is no loss, since the next one serves as well.
bool IsLogin(const IncomingCall& call) { return call.Rpc == Protocol::Rpcs::EnterWorld2.Path; }

// Calls before the login carry an empty token.
bool IsFromOlderLogin(const IncomingCall& call, const Saves::Player& player) {
    const std::string token = call.Header("session-token");
    return !token.empty() && token != player.world().sessiontoken() && !IsLogin(call);
}

}

std::string IncomingCall::Header(const std::string& name) const {
    const auto found = Headers.find(name);
    return found == Headers.end() ? std::string() : found->second;
}

Protocol::ProtoVillageDetail& Caller::Village() const { return *Player.mutable_world()->mutable_villagedetailinfo(); }

Protocol::ProtoSegment& Caller::Segment(const std::string& guidBytes) const {
    for (Protocol::ProtoSegment& segment : *Village().mutable_segments()) {
        if (segment.segmentguidbytes() == guidBytes) return segment;
    }
    throw Refusal();
}

GameCalls::GameCalls(CallTable calls, PlayerStore& players, const GameRules& rules, const Credentials* credentials,
                     ServerClock clock)
    : _calls(std::move(calls)), _players(players), _rules(rules), _credentials(credentials), _clock(std::move(clock)) {}

OutgoingAnswer GameCalls::Answer(const IncomingCall& call) {
    const std::lock_guard lock(_mutex);
    const CallTable::Handler* handler = _calls.Find(call.Rpc);
    try {
        return handler ? AnswerPlayer(*handler, call) : AnswerEmpty(call);
    } catch (const Refusal& refusal) {
        Log::Info(fmt::format("[Server] {} is refused: {}", call.Rpc, refusal.Message()));
        return {{}, Outcome::Refused, refusal.Message()};
    } catch (const std::exception&) {
        Log::Exception(std::current_exception());
        return {{}, Outcome::Refused, Refusal().Message()};
    }
}

OutgoingAnswer GameCalls::AnswerEmpty(const IncomingCall& call) {
    if (++_unanswered[call.Rpc] == 1) Log::Info("[Server] Nothing answers " + call.Rpc + " yet.");
    return {};
}

OutgoingAnswer GameCalls::AnswerPlayer(const CallTable::Handler& handler, const IncomingCall& call) {
    const std::string mid = call.Header("mid");
    const UtcTime now = _clock();
    if (mid.empty() && call.Rpc == Protocol::Rpcs::GetServerTimeInfo.Path) {
        Saves::Player nobody;
        Caller caller{nobody, _players, _rules, now};
        return {handler(caller, call.Request)};
    }
    if (mid.empty()) return {{}, Outcome::Unauthenticated, "The call does not say who makes it."};
    if (_credentials && !_credentials->IsGameToken(mid, call.Header("authorization"))) {
        return {{}, Outcome::Unauthenticated, "The access token belongs to nobody or to somebody else."};
    }

    const std::string saved = _players.LoadOrCreate(mid, now);
    Saves::Player player;
    player.ParseFromString(saved);
    if (const std::string* repeated = Repeats::Find(player, call)) return {*repeated};
    if (IsFromOlderLogin(call, player)) throw Refusal(duplicateLogin);

    std::string answer;
    _players.WriteTogether([&] {
        Caller caller{player, _players, _rules, now};
        answer = handler(caller, call.Request);
        if (player.SerializeAsString() == saved) return;
        if (!IsLogin(call)) Repeats::Keep(player, call, answer);
        _players.Save(mid, player);
    });
    return {std::move(answer)};
}

std::map<std::string, int> GameCalls::UnansweredRpcs() const {
    const std::lock_guard lock(_mutex);
    return _unanswered;
}

}
