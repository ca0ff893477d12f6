/*
 * Tells whether the player follows somebody, from changes noted in a shared cache and from answers
 * fetched here. FetchAsync has to be awaited before IsFollowing is asked. Requests under way are
 * kept in _reqDict, so overlapping calls wait for the same answer.
 */
#include "Features/MultiPlay/Room/Display/MultiPlayFollowUserCache.h"

#include "Base/Types/DebugLogger.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Network/Player/SocialApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger followLogger("MultiPlayFollowUserCache");

}

bool MultiPlayFollowUserCache::IsCached(const Mid& mid) const {
    return _followUserUpdateCache.TryGet(mid) || _isFollowingDict.contains(mid);
}

bool MultiPlayFollowUserCache::IsFollowing(const Mid& mid) const {
    // A noted change wins, because a fetched answer is not asked for again and may be older.
    if (const auto changed = _followUserUpdateCache.TryGet(mid)) return *changed;
    const auto fetched = _isFollowingDict.find(mid);
    if (fetched == _isFollowingDict.end()) throw InvalidOperationException("FetchAsync를 먼저 호출해주어야 합니다.");
    return fetched->second;
}

Task<> MultiPlayFollowUserCache::FetchAsync(std::vector<Mid> midList) {
    std::vector<Mid> unknown;
    for (const Mid& mid : midList) {
        if (!IsCached(mid) && !_reqDict.contains(mid)) unknown.push_back(mid);
    }
    if (!unknown.empty()) co_await RequestAsync(unknown);
    for (const Mid& mid : midList) {
        // Looked up anew for each id, since entries vanish while this method waits.
        const auto running = _reqDict.find(mid);
        if (running != _reqDict.end()) co_await Task<>(running->second);
    }
}

Task<> MultiPlayFollowUserCache::RequestAsync(std::vector<Mid> midList) {
    CompletionSource<> end;
    // Entered before the request is awaited, so that a call made meanwhile finds them.
    for (const Mid& mid : midList) _reqDict.emplace(mid, end.GetTask());
    const auto answer =
        co_await _socialApi.GetProfileInfoListByTypeIndirectAsync(midList, Protocol::ProtoProfileType::C);
    if (answer.Success()) {
        for (const auto& profile : answer.TryGetResponse()->typec().profilelist()) {
            // Whoever the answer leaves out stays unknown, and IsFollowing throws for him.
            _isFollowingDict[Mid(profile.mid())] = profile.followtheuser();
        }
    } else {
        followLogger.Error("GetProfileInfoListByTypeIndirectAsync 요청에 실패했습니다.");
    }
    // Erased after a failure too, so the next FetchAsync can ask again, and before SetResult, so
    // that those who wake up do not find a finished request.
    for (const Mid& mid : midList) _reqDict.erase(mid);
    end.SetResult();
}

}
