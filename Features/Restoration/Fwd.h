#pragma once

#include "Engine/Core/Object.h"
#include "Game/Openers/Fwd.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Data {
struct FunctionalItemInfo;
}

// Wild land becomes the player's: robots clear its sites, clouds give way to more of it, and the home grows.
namespace Nimb::Game {

class CleanRobotUIInfoProvider;
class EarthRestoreCenterStateProvider;
class GoToCleanRobotService;
class ResourceSiteBubbleManager;
class RestrictAreaChecker;
class SiteCleanApiProcessor;
class SiteCleanCatalog;
class SiteCleanWorldEventProcessor;
class SiteGroupUnlockConditionChecker;
class SiteGroupUnlockFlow;
class SiteGroupWorldEventProcessor;
class SiteSelection;
class SiteWorkCosts;
class SiteWorkStarter;
class SpendItemEffectPlayer;
class UITimeTicketPopupOpener;
enum class ResourceSiteBubbleMode;
struct IResourceSiteBubbleManager;
struct ISiteCleanCellCoordProvider;
struct ISiteCleanFlowForResourceProp;
struct IVillageBuffValueCalculator;
struct SiteGroupUnlockEventBus;

}
