#pragma once

#include <optional>
#include <vector>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintReward.h"

namespace Nimb::Game {

// All that waits for a creator, as the server said it last.
class PublishedBlueprintRewardRecord : public Object {
public:
    Event<> OnUpdate;

    PublishedBlueprintRewardRecord(const std::vector<PublishedBlueprintReward>& rewards,
                                   Framework::RedDotFlag& rewardFlag)
        : _rewardFlag(rewardFlag) {
        Update(rewards);
    }

    // Takes the place of all that was there.
    void Update(const std::vector<PublishedBlueprintReward>& rewards);

    // The one that the blueprint's cell shows. Null when there is none, here and below.
    const PublishedBlueprintReward* TryGet(BlueprintGuid guid) const { return _visibleRewards.Find(guid); }
    const PublishedBlueprintReward* Find(BlueprintGuid guid, BlueprintRewardType type) const;
    bool Any() const { return !_visibleRewards.empty(); }

    struct Sum {
        CreatorExp Exp;
        Base::CreatorCredit CreatorCredit;
    };
    Sum CalculateSum() const;

private:
    Framework::RedDotFlag& _rewardFlag;
    Dictionary<BlueprintGuid, PublishedBlueprintReward> _visibleRewards;
    Dictionary<BlueprintGuid, Dictionary<BlueprintRewardType, PublishedBlueprintReward>> _allRewards;
};

}
