/*
 * Turns the server's buyer list for a blueprint into BlueprintBuyer values, in the order of the
 * response.
 */
#include "Game/Rules/Blueprints/BlueprintInteractionApiService.h"

#include "Model/Events/FollowUserUpdateCache.h"
#include "Network/World/BlueprintApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<std::vector<BlueprintBuyer>> BlueprintInteractionApiService::GetBuyerList(BlueprintGuid blueprint) {
    const auto response = co_await _blueprintApi.GetBlueprintBuyerListAsync(blueprint);
    std::vector<BlueprintBuyer> buyers;
    for (const auto& buyer : response->buyerlist()) {
        UserInfoRecord user(buyer.userinfo());
        // A follow state in the cache wins over the one in the response. It is looked up before
        // user is moved from below.
        const bool isFollowed = _follows.TryGet(user.Mid()).value_or(buyer.followtheuser());
        buyers.push_back({std::move(user), isFollowed});
    }
    co_return buyers;
}

}
