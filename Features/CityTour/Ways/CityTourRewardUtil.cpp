/*
 * Gathers the rewards of a tour from up to three sources: a JSON string, the item update for a
 * Pipo and the key of a received Pipo. Both kinds of server answer pass through one template into
 * the overload that joins them.
 */
#include "Features/CityTour/Ways/CityTourRewardUtil.h"

#include "Base/Types/LevelKeys.h"
#include "Protocol/Rewards.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

namespace {

// Works for each message that has these accessors. An absent item update becomes null, since the
// accessor alone would give a default message.
template <class Answer>
RewardGroup CollectFrom(const Answer& answer) {
    return CityTourRewardUtil::CollectRewardGroup(
        answer.receivedrewardjsonstr(),
        answer.has_duplicateperkpiporeward() ? &answer.duplicateperkpiporeward() : nullptr,
        PerkKey(answer.receivedperkpipokey()));
}

RewardGroup CollectPipoReward(const Protocol::ProtoItemUpdateResult& reward) {
    RewardGroup group = Protocol::Parse(reward);
    if (reward.perkpipoaddresults().empty()) return group;
    const auto& pipo = reward.perkpipoaddresults(0);
    // Both levels must be the highest. If that were 5, going from 5 to 5 removes the Pipo, while
    // going from 4 to 5 keeps him.
    const bool wasHighest = Level(pipo.beforepipolevel()).IsMaxLevel() && Level(pipo.afterpipolevel()).IsMaxLevel();
    if (wasHighest) group.Remove(PerkKey(pipo.perkpipokey()));
    return group;
}

}

RewardGroup CityTourRewardUtil::CollectRewardGroup(const Protocol::ProtoDiscardCityTourRes& answer) {
    return CollectFrom(answer);
}
RewardGroup CityTourRewardUtil::CollectRewardGroup(const Protocol::ProtoGetCityTourRewardHistoryRes& answer) {
    return CollectFrom(answer);
}
RewardGroup CityTourRewardUtil::CollectRewardGroup(const std::string& receivedRewardJsonStr,
                                                   const Protocol::ProtoItemUpdateResult* pipoReward,
                                                   PerkKey receivedPerkPipoKey) {
    RewardGroup group = RewardGroup::Parse(receivedRewardJsonStr);
    if (pipoReward) group = RewardGroup::Concat(group, CollectPipoReward(*pipoReward));
    // A default key means that no Pipo was received. Otherwise he is added once, after the removal
    // above, which does not touch him.
    if (receivedPerkPipoKey != PerkKey()) group = RewardGroup::Concat(group, RewardPair(receivedPerkPipoKey, 1));
    return group;
}

}
