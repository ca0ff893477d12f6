#pragma once

#include "Framework/Widgets/Fwd.h"
#include "Game/Openers/Fwd.h"
#include "Model/Transactions/Fwd.h"

// What frames the world: whose place it is, what the player has, and the buttons along the edges.
namespace Nimb::Game {

class GlobalTabBarActiveStack;
class GlobalTabBarMask;
class GlobalUIActiveStackCollection;
class HudViews;
class TopLeftGroupActiveStack;
class TopRightGroupActiveStack;
class UIBlueprintMarketButton;
class UICreatorStudioButton;
class UIGlobalTabBar;
class UISocialInteractionButtonController;
class UITopLeftGroup;
class UITopLeftThumb;
class UITopRightGroup;
class UIUserProfilePresenter;

}
