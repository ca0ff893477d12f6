#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/CityKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Game {

// What players ask and tell the server when they rate villages. The list that they work on is a record.
class CityRatingApiService : public Object {
public:
    CityRatingApiService(Network::ICityRatingApi& api, Transactor& transactor, const PreferenceCollection& preference,
                         const Calendar& calendar)
        : _api(api), _transactor(transactor), _preference(preference), _calendar(calendar) {}

    // The villages that the player saw last are those of another day.
    static bool IsListOfFormerDay(const PreferenceCollection& preference, const Calendar& calendar);

    // Whether it asked for new villages, as it does once a day. The old list stays when there are too few others.
    Task<bool> UpdateCityRatingRecommendListAsync();
    // Of all rounds up to that one.
    Task<ItemUpdateCommitResult> ReceiveCityRatingCycleRewardAsync(int lastCycleForReceiveRewards);
    Task<> RateCityAsync(CityRatingSlotIndex index, CityRatingScore score);

private:
    Network::ICityRatingApi& _api;
    Transactor& _transactor;
    const PreferenceCollection& _preference;
    const Calendar& _calendar;
};

}
