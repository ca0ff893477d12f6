/*
 * Declares the flow that receives one reward or all of them and shows the gain. It owns none of
 * its collaborators, so they must all outlive it.
 */
#pragma once

#include <functional>

#include "Features/CreatorStudio/Rewards/PublishedBlueprintApiProcessor.h"

namespace Nimb::Game {

class GainEffectPlayer;
class GainFlow;
class InterruptionLock;

// Gives the player what his blueprints have earned, and celebrates it.
class PublishedBlueprintRewardFlow : public Object {
public:
    using Rewards = std::vector<PublishedBlueprintReward>;
    using Cell = Handle<UIPublishedBlueprintCellRewardPresenter>;
    struct Services {
        PublishedBlueprintApiProcessor& Api;
        const UserRecord& User;
        Network::StructureModelRecordRepo& Structures;
        GainEffectPlayer& Effects;
        GainFlow& Gains;
        Framework::PopupOpener& Popups;
        InterruptionLock& InterruptionLock;
    };

    PublishedBlueprintRewardFlow(const Services& services, PublishedBlueprintRewardRecord& rewardRecord,
                                 const PublishedBlueprintRecordSet& blueprints)
        : _services(services), _rewardRecord(rewardRecord), _blueprints(blueprints) {}

    // Both give what was received. The cell may show another blueprint before it is over.
    Task<Rewards> ReceiveRewardAsync(PublishedBlueprintReward reward, Cell cell,
                                     std::function<void()> onExpRewardReceived);
    Task<Rewards> ReceiveAllRewardsAsync();

private:
    // Reward and cell come by value so that they survive the awaits inside. The cell is still to
    // be tested before each use.
    Task<> CelebrateAsync(PublishedBlueprintReward reward, Cell cell);
    Task<> PlayGainEffectAsync(CreatorExp exp, CreatorCredit credit, Vector2 position,
                               std::function<void()> onExpRewardReceived);

    // Refers to the caller's bundle instead of copying it, so a temporary passed to the
    // constructor would leave this dangling.
    const Services& _services;
    // Not const: both ways of receiving write the rewards that still wait into it.
    PublishedBlueprintRewardRecord& _rewardRecord;
    const PublishedBlueprintRecordSet& _blueprints;
};

}
