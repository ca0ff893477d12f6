#pragma once

#include "Game/Flows/Fwd.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Data {
class VeskMasterLevelTable;
struct VeskMasterLevelRewardInfo;
}
namespace Nimb::Framework {
class MovingDetectBehaviour;
class ScrollRectCustomSnapBehaviour;
}
namespace Nimb::Network {
struct IUserApi;
}

// Whoever builds becomes a master, level by level, and is paid on the way.
namespace Nimb::Game {

class PanelExitWithUITransition;
class UIVeskMasterRewardBubblePresenter;
class UIVeskMasterRewardPagePresenter;
class VeskMasterExpCalculator;
class VeskMasterLevelUpPopupOpener;
class VeskMasterRewardPanelOpener;
class VeskMasterRewardPanelServant;

}
