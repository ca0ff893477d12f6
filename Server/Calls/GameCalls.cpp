/*
 * Takes each call from the transport through a fixed row of checks to a handler, and turns
 * whatever goes wrong on the way into a refusal. Answer holds one mutex for the whole call, so the
 * counts, the rooms and the handlers meet a single call at a time. For a known player the saved
 * bytes are read into a fresh object, the handler changes that object, and it is written back only
 * when its bytes differ. An exception skips the write, which is how a refused call leaves the save
 * as it was.
 */
#include "Server/Calls/GameCalls.h"

#include <fmt/format.h>

#include "Engine/Core/Log.h"
#include "Saves.pb.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Calls/Repeats.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Rooms/RoomCalls.h"
#include "Server/Rooms/RunningRooms.h"

namespace Nimb::Server {

namespace {

constexpr const char* duplicateLogin = "SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED";
constexpr const char* allKicked = "SVR_ERROR_10013_ALL_USERS_KICKED";
constexpr const char* unknownPlayer = "SVR_ERROR_50003_NOT_EXIST_USER";

// Begins a session, whatever was before. Its long answer is no loss, since the next one serves as well.
bool IsLogin(const IncomingCall& call) { return call.Rpc == Protocol::Rpcs::EnterWorld2.Path; }

// What the game asks before somebody has registered. Whoever leaves may ask again, when the answer got lost.
bool IsForStrangers(const IncomingCall& call) {
    using namespace Protocol::Rpcs;
    // Asked only when nothing is saved under the id. The same rpcs from a registered player take
    // the path of all others.
    return call.Rpc == GetServerTimeInfo.Path || call.Rpc == IsExistAccount.Path || call.Rpc == Register.Path ||
           call.Rpc == QuitGameAccount.Path;
}

// Calls before the login carry an empty token.
bool IsFromOlderLogin(const IncomingCall& call, const Saves::Player& player) {
    const std::string token = call.Header("session-token");
    // An empty token passes, and so does a login with an old token, since it is about to replace
    // that token anyway.
    return !token.empty() && token != player.world().sessiontoken() && !IsLogin(call);
}

}

// The name must match exactly, including its case. A missing header and an empty one look the same
// to the caller.
std::string IncomingCall::Header(const std::string& name) const {
    const auto found = Headers.find(name);
    return found == Headers.end() ? std::string() : found->second;
}

// Creates the world and the village when they are missing. For a stranger this alone makes
// has_world() true, and AnswerStranger then saves the player.
Protocol::ProtoVillageDetail& Caller::Village() const { return *Player.mutable_world()->mutable_villagedetailinfo(); }

Protocol::ProtoSegment& Caller::Segment(const std::string& guidBytes) const {
    for (Protocol::ProtoSegment& segment : *Village().mutable_segments()) {
        if (segment.segmentguidbytes() == guidBytes) return segment;
    }
    throw Refusal();
}

GameCalls::GameCalls(CallTable calls, PlayerStore& players, RunningRooms& rooms, const GameRules& rules,
                     const Credentials* credentials, ServerClock clock, std::string address)
    : _calls(std::move(calls)),
      _players(players),
      _rooms(rooms),
      _rules(rules),
      _credentials(credentials),
      _clock(std::move(clock)),
      _address(std::move(address)) {}

// The closed flag is read before the lock, so a closed server refuses at once instead of queueing
// behind a running call.
OutgoingAnswer GameCalls::Answer(const IncomingCall& call) {
    if (_isClosed) return {{}, Outcome::Refused, allKicked};
    const std::lock_guard lock(_mutex);
    const CallTable::Handler* handler = _calls.Find(call.Rpc);
    try {
        _rooms.Refresh(_clock());
        // Calls from a room go first and never reach the table, even when it has a handler for the
        // same rpc.
        if (RoomCalls::IsFromRoom(call)) return RoomCalls::Answer(call, _rooms, _players);
        return handler ? AnswerPlayer(*handler, call) : AnswerEmpty(call);
    } catch (const Refusal& refusal) {
        Log::Info(fmt::format("[Server] {} is refused: {}", call.Rpc, refusal.Message()));
        return {{}, Outcome::Refused, refusal.Message()};
    } catch (const std::exception&) {
        // The log gets the details. The client only gets the name for an invalid parameter.
        Log::Exception(std::current_exception());
        return {{}, Outcome::Refused, Refusal().Message()};
    }
}

OutgoingAnswer GameCalls::AnswerEmpty(const IncomingCall& call) {
    // Only the first call is logged. An rpc asked 500 times gives one line and a count of 500.
    if (++_unanswered[call.Rpc] == 1) Log::Info("[Server] Nothing answers " + call.Rpc + " yet.");
    return {};
}

OutgoingAnswer GameCalls::AnswerPlayer(const CallTable::Handler& handler, const IncomingCall& call) {
    const std::string mid = call.Header("mid");
    if (mid.empty() && call.Rpc == Protocol::Rpcs::GetServerTimeInfo.Path) return AnswerStranger(handler, call);
    if (mid.empty()) return {{}, Outcome::Unauthenticated, "The call does not say who makes it."};
    if (_credentials && !_credentials->IsGameToken(mid, call.Header("authorization"))) {
        return {{}, Outcome::Unauthenticated, "The access token belongs to nobody or to somebody else."};
    }
    OutgoingAnswer answer;
    // From the reading on: pages change players as well, and what is saved here must not undo it.
    _players.WriteTogether([&] { answer = AnswerKnown(handler, call, mid); });
    return answer;
}

OutgoingAnswer GameCalls::AnswerKnown(const CallTable::Handler& handler, const IncomingCall& call,
                                      const std::string& mid) {
    const std::string saved = _players.Load(mid);
    if (saved.empty() && IsForStrangers(call)) return AnswerStranger(handler, call);
    if (saved.empty()) throw Refusal(unknownPlayer);

    Saves::Player player;
    player.ParseFromString(saved);
    // Repeats come before the token check, so a request sent again still gets its answer when
    // another login has happened in between.
    if (const std::string* repeated = Repeats::Find(player, call)) return {*repeated};
    if (IsFromOlderLogin(call, player)) throw Refusal(duplicateLogin);

    Caller caller{player, mid, _players, _rooms, _rules, _address, _clock()};
    std::string answer = handler(caller, call.Request);
    // Equal bytes mean that the handler only read, so there is nothing to save, and a repeat may
    // simply run again.
    if (player.SerializeAsString() == saved) return {std::move(answer)};
    // Must come after the comparison, because it changes the player itself, and before Save, so
    // that a change and its answer are stored in one write.
    if (!IsLogin(call)) Repeats::Keep(player, call, answer);
    _players.Save(mid, player);
    return {std::move(answer)};
}

// Keeps what a registration answers as well, in case it gets lost.
OutgoingAnswer GameCalls::AnswerStranger(const CallTable::Handler& handler, const IncomingCall& call) {
    Saves::Player player;
    Caller caller{player, call.Header("mid"), _players, _rooms, _rules, _address, _clock()};
    std::string answer = handler(caller, call.Request);
    // Without a world nobody has registered, and nothing is saved. After a registration, a second
    // try finds a saved player, and AnswerKnown returns the answer kept here.
    if (!player.has_world()) return {std::move(answer)};
    Repeats::Keep(player, call, answer);
    _players.Save(caller.Mid, player);
    return {std::move(answer)};
}

std::map<std::string, int> GameCalls::UnansweredRpcs() const {
    const std::lock_guard lock(_mutex);
    return _unanswered;
}

}
