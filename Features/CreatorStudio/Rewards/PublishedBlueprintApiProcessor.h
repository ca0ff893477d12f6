#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintReward.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Asks the server for what the player's blueprints have earned. What each entry pays follows from the settings.
class PublishedBlueprintApiProcessor : public Object {
public:
    using Rewards = std::vector<PublishedBlueprintReward>;

    PublishedBlueprintApiProcessor(Network::IBlueprintApi& blueprintApi, Transactor& transactor,
                                   const BlueprintSettings& blueprintSettings,
                                   const BlueprintGradeTable& blueprintGradeTable,
                                   const CreatorSettings& creatorSettings)
        : _blueprintApi(blueprintApi),
          _transactor(transactor),
          _blueprintSettings(blueprintSettings),
          _blueprintGradeTable(blueprintGradeTable),
          _creatorSettings(creatorSettings) {}

    // All that waits.
    Task<Rewards> GetRewardListAsync();
    // These give what the player has now.
    Task<Rewards> ReceiveRewardAsync(BlueprintGuid blueprintGuid, BlueprintRewardType rewardType);
    Task<Rewards> ReceiveRewardAllAsync();
    // Throws an ArgumentOutOfRangeException for an unknown kind.
    PublishedBlueprintReward CreatePublishedBlueprintReward(
        const Protocol::ProtoBlueprintReceivableReward& reward) const;

private:
    template <class Response>
    Rewards RewardsOf(const Response& response) const;
    CreatorExp ExpOf(const Protocol::ProtoBlueprintReceivableReward& reward, BlockPiece price) const;

    Network::IBlueprintApi& _blueprintApi;
    Transactor& _transactor;
    const BlueprintSettings& _blueprintSettings;
    const BlueprintGradeTable& _blueprintGradeTable;
    const CreatorSettings& _creatorSettings;
};

}
