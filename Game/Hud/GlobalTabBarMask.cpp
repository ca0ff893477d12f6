/*
 * Switches button groups of the tab bar by request, with one ActiveStack for each group. Each
 * change of a request is followed by another pass over the active groups, because groups can share
 * buttons.
 */
#include "Game/Hud/GlobalTabBarMask.h"

#include "Base/Scenes/SceneObjectGroup.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"

namespace Nimb::Game {

GlobalTabBarMask::GlobalTabBarMask(const HudViews& views)
    : _groups{ActiveStack(*views.TabBar->MyVillageGroup, false), ActiveStack(*views.TabBar->SomeoneVillageGroup, false),
              ActiveStack(*views.TabBar->CityRatingVillageGroup, false),
              ActiveStack(*views.TabBar->EmptyCellGroup, false),
              ActiveStack(*views.TabBar->UnknownWaitingGroup, false)} {
    // A group that shares a button with the one before it was only half off by then.
    for (const ActiveStack& group : _groups) group.Apply();
}

void GlobalTabBarMask::SetActive(TabBarGroup group, const FlagOwner& key, bool active) {
    Of(group).Set(key, active);
    ShowActiveGroups();
}
void GlobalTabBarMask::UnsetActive(TabBarGroup group, const FlagOwner& key) {
    Of(group).Unset(key);
    ShowActiveGroups();
}

// Switching one group off may take along a button that another still needs, and applying the
// active ones again brings it back. Inactive groups are left out, since applying them could hide a
// shared button once more.
void GlobalTabBarMask::ShowActiveGroups() const {
    for (const ActiveStack& group : _groups) {
        if (group.IsActive()) group.Apply();
    }
}

}
