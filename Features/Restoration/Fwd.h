#pragma once

#include "Game/Openers/Fwd.h"
#include "Game/Roaming/Fwd.h"

// Wild land becomes the player's: robots clear its sites, clouds give way to more of it, and the home grows.
namespace Nimb::Game {

class CleanRobotUIInfoProvider;
class EarthRestoreCenterStateProvider;
class GoToCleanRobotService;
class ResourceSiteBubbleManager;
class SiteCleanApiProcessor;
class SiteCleanWorldEventProcessor;
class UITimeTicketPopupOpener;
struct IResourceSiteBubbleManager;
struct ISiteCleanFlowForResourceProp;

}
