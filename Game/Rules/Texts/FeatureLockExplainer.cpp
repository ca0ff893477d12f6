/*
 * Turns a locked feature into the text that names the quest opening it. Explain asks
 * FindWishThatOpens for a title and falls back to a general alert when that title is empty.
 */
#include "Game/Rules/Texts/FeatureLockExplainer.h"

#include <algorithm>

#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"

namespace Nimb::Game {

FormattedTextKey FeatureLockExplainer::Explain(FeatureType feature) const {
    const TextKey wish = FindWishThatOpens(feature);
    if (wish.IsNullOrEmpty()) return TutorialTextKeys::AlertFeatureLocked;
    return Data::Format(TextKey("$client.BuildingCatalog.OpensAfter"), wish);
}

TextKey FeatureLockExplainer::FindWishThatOpens(FeatureType feature) const {
    const ManagedFeatureKey key = _features.GetKeyByFeatureType(feature);
    // Groups and quests are walked in the order their tables yield them. The first quest that
    // lists the key decides, even if its title is empty.
    for (const QuestGroupInfo& group : _questGroups) {
        for (const QuestMemberInfo& quest : _quests.GetMembers(group.Name)) {
            if (std::ranges::count(quest.UnlockingManagedFeatureKeyList, key) > 0) return quest.Title;
        }
    }
    return {};
}

}
