/*
 * Carries changes to city tours and city ratings to their committer. The two list commands keep
 * the server's answer itself, while the others hold a few plain values.
 */
#pragma once

#include <memory>

#include "Base/Types/Amounts.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Model/Transactions/Command.h"

// Tours through the cities of others, and their ratings.
namespace Nimb::Model {

struct UpdateCityTourResetDayCommand : ICommand {
    explicit UpdateCityTourResetDayCommand(UtcTime resetTime) : ResetTime(resetTime) {}
    UtcTime ResetTime;
};
struct UpdateCityTourEntryListCommand : ICommand {
    using Message = std::shared_ptr<const Protocol::ProtoGetCityTourRecommendListRes>;
    // The shared pointer keeps the answer alive until the commit, so nothing is copied; being
    // const, it can't be changed through the command.
    explicit UpdateCityTourEntryListCommand(Message message) : Proto(std::move(message)) {}
    Message Proto;
};
struct UpdateCityTourEntryStateCommand : ICommand {
    // The host's Mid picks the entry, and the state is the new one and not a step.
    UpdateCityTourEntryStateCommand(Mid hostMid, Model::CityTourState state) : HostMid(hostMid), CityTourState(state) {}
    Mid HostMid;
    Model::CityTourState CityTourState;
};

struct UpdateCityRatingRecommendListCommand : ICommand {
    using Message = std::shared_ptr<const Protocol::ProtoGetCityRatingInfos2Res>;
    // Shares the answer in the same way as the tour list.
    explicit UpdateCityRatingRecommendListCommand(Message message) : Proto(std::move(message)) {}
    Message Proto;
};
struct UpdateCityRatingProgressCommand : ICommand {
    explicit UpdateCityRatingProgressCommand(int round) : LastCycleForReceiveRewards(round) {}
    // Receives the round given to the constructor.
    int LastCycleForReceiveRewards;
};
// One vote: the slot says which city of the round, the score how it was rated.
struct AddCityRatingVoteCommand : ICommand {
    AddCityRatingVoteCommand(CityRatingSlotIndex index, CityRatingScore score) : Index(index), Score(score) {}
    CityRatingSlotIndex Index;
    CityRatingScore Score;
};

}
