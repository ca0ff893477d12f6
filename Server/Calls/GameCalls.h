#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <mutex>
#include <string>

#include "Base/Types/TimeValues.h"
#include "Server/Calls/CallTable.h"

namespace Nimb::Server {

struct IncomingCall {
    std::string Rpc;
    std::map<std::string, std::string> Headers;
    std::string Request;

    // Empty when it is missing.
    std::string Header(const std::string& name) const;
};

enum class Outcome { Answered, Refused, Unauthenticated };

struct OutgoingAnswer {
    std::string Bytes;
    Server::Outcome Outcome = Outcome::Answered;
    // The name of the error, when there is one.
    std::string Error;
};

using ServerClock = std::function<UtcTime()>;

// Answers the game's rpcs, one at a time. Those that nothing handles yet get an empty answer, which every message can
// be read from, and are counted.
class GameCalls {
public:
    GameCalls(CallTable calls, PlayerStore& players, RunningRooms& rooms, const GameRules& rules,
              const Credentials* credentials, ServerClock clock, std::string address);

    OutgoingAnswer Answer(const IncomingCall& call);
    // Throws out all players, and lets none in until it is opened again.
    void Close(bool isClosed) { _isClosed = isClosed; }
    std::map<std::string, int> UnansweredRpcs() const;

private:
    OutgoingAnswer AnswerEmpty(const IncomingCall& call);
    OutgoingAnswer AnswerPlayer(const CallTable::Handler& handler, const IncomingCall& call);
    OutgoingAnswer AnswerKnown(const CallTable::Handler& handler, const IncomingCall& call, const std::string& mid);
    OutgoingAnswer AnswerStranger(const CallTable::Handler& handler, const IncomingCall& call);

    const CallTable _calls;
    PlayerStore& _players;
    RunningRooms& _rooms;
    const GameRules& _rules;
    // Null when players need not prove who they are.
    const Credentials* _credentials;
    const ServerClock _clock;
    const std::string _address;
    std::atomic<bool> _isClosed = false;
    mutable std::mutex _mutex;
    std::map<std::string, int> _unanswered;
};

}
