/*
 * Sends rating requests to the server and commits the answers through the transactor, so callers
 * find the new state in the records instead of in a return value. The day of the last list decides
 * whether an update asks for new villages.
 */
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Tasks/Await.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CityRatingApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

bool CityRatingApiService::IsListOfFormerDay(const PreferenceCollection& preference, const Calendar& calendar) {
    const std::optional<int> last = preference.LastResetCityRatingListDay.TryGet();
    // Without a stored day the answer is false. A stored day 20 with today at 21 gives true, and
    // 21 with 21 gives false.
    return last && GameDate(*last).IsPastThan(calendar.Today());
}

Task<bool> CityRatingApiService::UpdateCityRatingRecommendListAsync() {
    // Taken before the request, so the caller learns what was asked for, whatever the commit
    // changes.
    const bool needReset = IsListOfFormerDay(_preference, _calendar);
    co_await WaitForEnd(CommitAsync(_transactor, _api.GetCityRatingInfos2Async(needReset)));
    co_return needReset;
}

Task<ItemUpdateCommitResult> CityRatingApiService::ReceiveCityRatingCycleRewardAsync(int lastCycleForReceiveRewards) {
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _api.ReceiveCityRatingCycleRewardsAsync(lastCycleForReceiveRewards));
    co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
}

Task<> CityRatingApiService::RateCityAsync(CityRatingSlotIndex index, CityRatingScore score) {
    return WaitForEnd(CommitAsync(_transactor, _api.RateCityAsync(index, score)));
}

}
