#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>

#include "Base/Types/TimeValues.h"
#include "Engine/Core/Errors.h"
#include "Protocol/Rpcs.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// What a handler may use besides the request.
struct Caller {
    // Kept when the handler returns, and forgotten when it refuses.
    Saves::Player& Player;
    // Whoever is not registered yet has an id, and nothing else.
    const std::string Mid;
    PlayerStore& Players;
    RunningRooms& Rooms;
    const GameRules& Rules;
    // Of the pages: "http://127.0.0.1:7000".
    const std::string& Address;
    UtcTime Now;

    Protocol::ProtoVillageDetail& Village() const;
    // Throws a Refusal when the player has no such building.
    Protocol::ProtoSegment& Segment(const std::string& guidBytes) const;
};

// The player may not do that now. The message is the error's name as clients know it.
struct Refusal : Exception {
    using Exception::Exception;
    // For a request that no honest client sends.
    Refusal() : Refusal("SVR_ERROR_10009_INVALID_PARAMETER") {}
};

// What a question names. Games name 200 at most, and all other players wait for the answer.
template <class List>
const List& Bounded(const List& named) {
    constexpr int most = 200;
    if (named.size() > most) throw Refusal();
    return named;
}

// The game's rpcs with what answers them, one line for each:
//     calls.On(Rpcs::GetMailList, [](Caller& caller, const auto& request, auto& answer) { ... });
class CallTable {
public:
    using Handler = std::function<std::string(Caller& caller, const std::string& request)>;

    // Throws an ArgumentException when something else answers it already.
    template <class Request, class Response, class Handle>
    void On(const Protocol::Rpc<Request, Response>& rpc, Handle handle) {
        Handler handler = [handle](Caller& caller, const std::string& bytes) {
            Request request;
            if (!request.ParseFromString(bytes)) throw FormatException("The request cannot be read.");
            // Parts of it are kept and shown to others, with whatever else they bring.
            request.DiscardUnknownFields();
            Response answer;
            handle(caller, std::as_const(request), answer);
            return answer.SerializeAsString();
        };
        if (!_handlers.emplace(rpc.Path, std::move(handler)).second) {
            throw ArgumentException("Two answer " + std::string(rpc.Path));
        }
    }
    // Null for an rpc that nothing answers yet.
    const Handler* Find(std::string_view path) const {
        const auto found = _handlers.find(path);
        return found == _handlers.end() ? nullptr : &found->second;
    }

private:
    std::map<std::string, Handler, std::less<>> _handlers;
};

}
