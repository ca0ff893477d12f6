#pragma once

#include "Model/Events/Fwd.h"
#include "World/Pipos/Fwd.h"

// What features ask of each other without knowing each other.
namespace Nimb::Game {

using namespace Model;

class UserProfileServant;
enum class EmptyCellType;
struct IAcquisitionGuideService;
struct IAnnouncementPopupOpener;
struct IBadgeRewardPopupOpener;
struct IBlockRewardPopups;
struct IBlueprintBuildEnterFlow;
struct IBuildCompleteFlow;
struct IBuildingCatalogOpener;
struct IBuildingDetailPanelOpener;
struct ICashShopOpener;
struct ICreatorLicensePresenter;
struct IEarthRestoreCenterPopupOpener;
struct IExploreWorldEnterFlow;
struct IFollowService;
struct IGlobalTabBar;
struct IGlobalUIActiveStackCollection;
struct IGoToMySignatureBuildingService;
struct ILevelUpFlow;
struct IMyVillageBuildingRouter;
struct IMyVillageModeStarter;
struct INotEnoughOpener;
struct INoticeNewBlueprintAcquiredService;
struct IPerkPipoRewardFlow;
struct IRenovationBuildEnterFlow;
struct IRepresentativeImageRepo;
struct IRewardReceiveFlow;
struct IRoamingWorldEnterFlow;
struct IShareAttractionPopupOpener;
struct ITimelapsePanelOpener;
struct ITopLeftGroupManager;
struct IUnreadMailStatusUpdater;
struct IVillageRoamingStartService;

}
