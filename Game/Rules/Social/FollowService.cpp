/*
 * Sends follow and unfollow requests and tells the player how they went. The public methods
 * remember the latest request of each kind and hand out its task again while it runs for the same
 * Mid. The private coroutines send through the social API, commit the answer with the transactor
 * and then show the alert.
 */
#include "Game/Rules/Social/FollowService.h"

#include "Base/Types/Value.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

namespace {

// An error without a case here throws, so a new one needs its text added before it can be shown.
const ClientTextKey& ToText(Network::FollowError error) {
    using enum Network::FollowError;
    switch (error) {
        case SVR_ERROR_53301_REACHED_FOLLOW_SEND_MAX: return SocialTextKeys::ErrorReachedFollowSendMax;
        case SVR_ERROR_53302_TARGET_USER_HAS_MAX_FOLLOWER: return SocialTextKeys::ErrorTargetUserHasMaxFollower;
        case SVR_ERROR_53305_CANNOT_FOLLOW_UNREGISTERED_USER: return SocialTextKeys::AlertCannotFollowUser;
    }
    ThrowOutOfRange("error", static_cast<int>(error));
}

template <class Request>
bool IsRunning(const std::optional<Request>& request, Mid mid) {
    // A completed request does not count, so the same player can be followed again later.
    return request && request->Mid == mid && !request->Answer.IsCompleted();
}

}

// An empty name suppresses the message of success; texts of errors do not pass through here.
void FollowService::Tell(const TextKey& format, const std::string& name) {
    if (!name.empty()) _alert.Pop(Format(format, name));
}

Task<Network::FollowApiResult> FollowService::FollowAsync(Mid mid, std::string name) {
    // There is one slot: following A, then B, then A again sends a third request even if the first
    // still runs.
    if (!IsRunning(_follow, mid)) _follow.emplace(mid, RequestFollowAsync(mid, std::move(name)));
    return _follow->Answer;
}

Task<Network::UnfollowApiResult> FollowService::UnfollowAsync(Mid mid, std::string name) {
    if (!IsRunning(_unfollow, mid)) _unfollow.emplace(mid, RequestUnfollowAsync(mid, std::move(name)));
    return _unfollow->Answer;
}

Task<Network::FollowApiResult> FollowService::RequestFollowAsync(Mid mid, std::string name) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _socialApi.FollowAsync(mid));
    if (const auto error = answer.TryGetError()) {
        _alert.Pop(ToText(*error));
    } else {
        Tell(SocialTextKeys::SuccessFollowMessage, name);
    }
    co_return answer;
}

Task<Network::UnfollowApiResult> FollowService::RequestUnfollowAsync(Mid mid, std::string name) {
    const auto [answer, commits] = co_await CommitAsync(_transactor, _socialApi.UnfollowAsync(mid));
    Tell(SocialTextKeys::SuccessUnfollowMessage, name);
    co_return answer;
}

}
