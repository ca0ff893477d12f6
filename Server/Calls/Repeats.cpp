#include "Server/Calls/Repeats.h"

#include <fmt/format.h>

#include <functional>

#include "Engine/Core/Base64.h"
#include "Engine/Core/Errors.h"
#include "Saves.pb.h"
#include "Server/Calls/GameCalls.h"

namespace Nimb::Server::Repeats {

namespace {

constexpr int keptAnswers = 64;
// Where the client's log context holds the id of the request.
constexpr std::size_t idStart = 90, idLength = 36;

std::string IdInLogContext(const std::string& logContext) {
    try {
        const auto bytes = Base64::Decode(logContext);
        if (bytes.size() < idStart + idLength) return {};
        const std::string id(bytes.begin() + idStart, bytes.begin() + idStart + idLength);
        return id.find_first_not_of(std::string_view("\0 ", 2)) == std::string::npos ? std::string() : id;
    } catch (const FormatException&) {
        return {};
    }
}

// Empty for a call that cannot be told from others.
std::string IdOf(const IncomingCall& call) {
    const std::string id = IdInLogContext(call.Header("log-context")), time = call.Header("request-time");
    // The request itself can be as long as a map, and would be read and written with each call.
    return !id.empty() || time.empty() ? id : fmt::format("{} {}", time, std::hash<std::string>()(call.Request));
}

}

const std::string* Find(const Saves::Player& player, const IncomingCall& call) {
    const std::string id = IdOf(call);
    if (id.empty()) return nullptr;
    for (const Saves::Answer& answer : player.lastanswers()) {
        if (answer.rpc() == call.Rpc && answer.requestid() == id) return &answer.bytes();
    }
    return nullptr;
}

void Keep(Saves::Player& player, const IncomingCall& call, const std::string& answer) {
    const std::string id = IdOf(call);
    if (id.empty()) return;
    auto& answers = *player.mutable_lastanswers();
    if (answers.size() == keptAnswers) answers.DeleteSubrange(0, 1);
    Saves::Answer& kept = *answers.Add();
    kept.set_rpc(call.Rpc);
    kept.set_requestid(id);
    kept.set_bytes(answer);
}

}
