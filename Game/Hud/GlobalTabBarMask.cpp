#include "Game/Hud/GlobalTabBarMask.h"

#include "Base/Scenes/SceneObjectGroup.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"

namespace Nimb::Game {

GlobalTabBarMask::GlobalTabBarMask(const HudViews& views)
    : _groups{ActiveStack(*views.TabBar->MyVillageGroup, false), ActiveStack(*views.TabBar->SomeoneVillageGroup, false),
              ActiveStack(*views.TabBar->CityRatingVillageGroup, false),
              ActiveStack(*views.TabBar->EmptyCellGroup, false),
              ActiveStack(*views.TabBar->UnknownWaitingGroup, false)} {}

void GlobalTabBarMask::SetActive(TabBarGroup group, const FlagOwner& key, bool active) {
    Of(group).Set(key, active);
    ShowActiveGroups();
}
void GlobalTabBarMask::UnsetActive(TabBarGroup group, const FlagOwner& key) {
    Of(group).Unset(key);
    ShowActiveGroups();
}

void GlobalTabBarMask::ShowActiveGroups() const {
    for (const ActiveStack& group : _groups) {
        if (group.IsActive()) group.Apply();
    }
}

}
