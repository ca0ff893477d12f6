/*
 * Runs a whole login as one call. The first request goes alone, since its answer gives the session
 * token and the player's id that the others need. The rest follow in groups, and the answers are
 * then gathered into a result that waits for TakeResult.
 */
#include "Network/Login/LoginContext.h"

#include "Engine/Tasks/Await.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Login/LoginRecords.h"
#include "Network/Login/LoginRequests.h"
#include "Network/Requests/Metadata.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

constexpr std::size_t mostAtOnce = 10;

Task<> RunGroup(std::span<const Owned<AnyRetryableRequest>> group, const LoginAttempt& attempt) {
    std::vector<Task<>> tasks;
    for (const auto& request : group) {
        // The group shares one headers object, so the id is replaced right before each request
        // starts.
        attempt.Headers->ReplaceRequestId(Guid::New());
        tasks.push_back(request->RunAsync(attempt));
    }
    return WhenAll(std::move(tasks));
}

}

LoginContext::LoginContext(std::shared_ptr<IServerChannel> channel)
    : _channel(std::move(channel)), _requests(std::make_unique<LoginRequests>()) {}

// Defined here because LoginRequests and LoginResult are incomplete in the header, and unique_ptr
// needs the full types to delete them.
LoginContext::~LoginContext() = default;

ServerCall LoginContext::MakeCall(Handle<const Object> game) {
    // The call captures this, so the context has to live until the call is done.
    return {"LoginAsync", nullptr, [this, game](const auto& headers, Deadline deadline, CancellationToken token) {
                return LoginAsync(game, headers, deadline, token);
            }};
}

LoginResult LoginContext::TakeResult() {
    if (!_result) throw InvalidOperationException("The login has not succeeded.");
    return std::move(*std::exchange(_result, nullptr));
}

Task<std::shared_ptr<const Message>> LoginContext::LoginAsync(Handle<const Object> game,
                                                              std::shared_ptr<Metadata> headers, Deadline deadline,
                                                              CancellationToken token) {
    const LoginAttempt attempt{_channel, headers, deadline, token, _notices};
    co_await _requests->All.front()->RunAsync(attempt);
    const auto& entered = *_requests->EnterWorld->Result();
    headers->Replace(Metadata::SessionTokenKey, entered.sessiontoken());
    _requests->AddThoseOfPlayer(entered.simpleuserinfo().mid());

    // Taken after the player's requests were added, so that the span covers them.
    const std::span all = _requests->All;
    // With 23 requests the groups are 10, 10 and 3, and each waits for the one before.
    for (std::size_t first = 0; first < all.size(); first += mostAtOnce) {
        if (!game) throw OperationCancelledException();
        co_await RunGroup(all.subspan(first, std::min(mostAtOnce, all.size() - first)), attempt);
    }
    _result = std::make_unique<LoginResult>(CreateLoginResult(*_requests));
    // The result is built from the requests' answers, so they are cleared only afterwards.
    for (const auto& request : all) request->Clear();
    co_return nullptr;
}

}
