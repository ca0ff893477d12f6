/*
 * Looks up restricted areas and plays the story that fits how many areas of a type the player has
 * reached. The count is taken from the unlock and ownership records at the time of the call, so an
 * area counts only if they already show it.
 */
#include "Game/Rules/Land/RestrictAreaChecker.h"

#include "Data/Tables/Village/RestrictAreaTables.h"
#include "Engine/Tasks/Await.h"
#include "Game/Openers/Stories.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

const RestrictPositionInfo& RestrictAreaChecker::operator[](RestrictAreaKey area) const { return _positions[area]; }
const RestrictAreaInfo& RestrictAreaChecker::operator[](const RestrictAreaType& type) const { return _areas[type]; }

int RestrictAreaChecker::CountReached(const RestrictAreaType& type, RestrictDialogue dialogue) const {
    return static_cast<int>(std::ranges::count_if(BySiteGroup(), [&](const auto& entry) {
        const auto& [group, area] = entry;
        if (_siteGroups.IsLocked(group) || _positions[area].AreaType != type) return false;
        // For discovery an unlocked site group is enough; for a reward the site of the core prop
        // must be owned too.
        return dialogue == RestrictDialogue::Discover || _sites.IsOwnedSite(GetCorePropSiteIndex(area));
    }));
}

Task<bool> RestrictAreaChecker::PlayDialogAsync(RestrictAreaKey area, RestrictDialogue dialogue) {
    const RestrictAreaType& type = _positions[area].AreaType;
    // With two areas of the type unlocked and one of their core sites owned, Discover looks up
    // number 2 and Reward number 1.
    const RestrictDialogueKey order{type, CountReached(type, dialogue)};
    const RestrictDialogueInfo* info = _dialogues.TryGetValue(order);
    // The story player is optional, and not every number needs a dialogue; both cases report that
    // nothing was told.
    if (!info || !_storyPlayer) co_return false;
    const std::string& story = dialogue == RestrictDialogue::Discover ? info->DiscoverDialogue : info->RewardDialogue;
    if (story.empty()) co_return false;
    co_await _storyPlayer->PlayAsync(story, "UIDialoguePopup");
    co_await NextFrame();
    co_return true;
}

}
