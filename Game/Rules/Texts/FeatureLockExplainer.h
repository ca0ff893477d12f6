#pragma once

#include "Base/Types/FeatureType.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
class ManagedFeatureTable;
class QuestGroupTable;
class QuestMemberTable;
}

namespace Nimb::Game {

// Tells players what opens a part of the game that is still locked.
class FeatureLockExplainer : public Object {
public:
    FeatureLockExplainer(const ManagedFeatureTable& features, const QuestGroupTable& questGroups,
                         const QuestMemberTable& quests)
        : _features(features), _questGroups(questGroups), _quests(quests) {}

    FormattedTextKey Explain(FeatureType feature) const;

private:
    // Its title. Empty where no wish with a title does.
    TextKey FindWishThatOpens(FeatureType feature) const;

    const ManagedFeatureTable& _features;
    const QuestGroupTable& _questGroups;
    const QuestMemberTable& _quests;
};

}
