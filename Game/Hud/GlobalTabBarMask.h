#pragma once

#include <array>

#include "Base/Scenes/ActiveStack.h"
#include "Game/Hud/HudViews.h"

namespace Nimb::Game {

// Where the player looks. The tab bar has buttons of its own for each.
enum class TabBarGroup { MyVillage, SomeoneVillage, CityRatingVillage, EmptyCell, UnknownWaiting };

// Shows those buttons of the tab bar that somebody asks for.
class GlobalTabBarMask : public Object {
public:
    explicit GlobalTabBarMask(const HudViews& views);

    void SetActive(TabBarGroup group, const FlagOwner& key, bool active);
    void UnsetActive(TabBarGroup group, const FlagOwner& key);

private:
    // Groups share buttons, which one of them may have hidden from another.
    void ShowActiveGroups() const;
    ActiveStack& Of(TabBarGroup group) { return _groups[static_cast<std::size_t>(group)]; }

    std::array<ActiveStack, 5> _groups;
};

}
