#pragma once

#include "Base/Types/BlockKeys.h"
#include "Data/Tables/Creators/CreatorSettings.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Features/BuildMode/CreatorChallenge/Fwd.h"

namespace Nimb::Data {
class CreatorChallengeBlockListTable;
}

namespace Nimb::Game {

// How many blocks the building has of each list that the challenge names. A block counts for the first of its lists.
class CreatorChallengeBuildProgress : public Object {
public:
    using Condition = Data::CreatorChallengeInfo::CreatorChallengeCompleteConditionInfo;

    // To be made before the structure is loaded.
    CreatorChallengeBuildProgress(StructureManagerSystem& blocks, const CreatorSettings& settings,
                                  const CreatorChallengeBlockListTable& blockLists);

    const std::vector<Condition>& Conditions() const { return _settings.CreatorChallenge.CompleteCondition; }
    bool CheckComplete(const Condition& condition) const;
    bool IsComplete() const;

    Event<bool> OnUpdateComplete;

private:
    void ApplyBlockCount(BlockKey block, int change);

    const CreatorSettings& _settings;
    const CreatorChallengeBlockListTable& _blockLists;
    Dictionary<CreatorChallengeBlockListKey, int> _currentCount;
    Subscriptions _subscriptions;
};

}
