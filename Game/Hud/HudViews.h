#pragma once

#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// The objects of the interface over the world.
class HudViews : public Object {
public:
    HudViews(UITopLeftGroup& topLeft, UITopRightGroup& topRight, UIGlobalTabBar& tabBar);
    // From their templates, between what hides the world and the panels.
    static Owned<HudViews> Make(Container& container);

    const Handle<UITopLeftGroup> TopLeft;
    const Handle<UITopRightGroup> TopRight;
    const Handle<UIGlobalTabBar> TabBar;
};

}
