#pragma once

#include "Model/Events/Fwd.h"
#include "World/Pipos/Fwd.h"

// What features ask of each other without knowing each other.
namespace Nimb::Game {

using namespace Model;

class UserProfileServant;
enum class EmptyCellType;
enum class ResetUI;
enum class UserProfileTabType;
struct IAccountAchievementDotService;
struct IAcquisitionGuideService;
struct IAnnouncementPopupOpener;
struct IBadgeDetailPopupOpener;
struct IBadgeRewardPopupOpener;
struct IBlockDetailPopupOpener;
struct IBlockRewardPopups;
struct IBlueprintBuildEnterFlow;
struct IBlueprintMarketPanelOpener;
struct IBuildCompleteFlow;
struct IBuildingCatalogOpener;
struct IBuildingDetailPanelOpener;
struct ICashShopOpener;
struct ICreatorLicensePresenter;
struct IEarthRestoreCenterDirector;
struct IEarthRestoreCenterPopupOpener;
struct IExploreWorldEnterFlow;
struct IFollowService;
struct IGlobalTabBar;
struct IGlobalUIActiveStackCollection;
struct IGoToMySignatureBuildingService;
struct IGuideReplay;
struct IImmediatelyVillageVisitService;
struct IInventoryPopupOpener;
struct ILevelUpFlow;
struct IMyVillageBuildingRouter;
struct IMyVillageModeStarter;
struct IMypoCustomizePopupOpener;
struct INotEnoughOpener;
struct INoticeNewBlueprintAcquiredService;
struct IPerkPipoRewardFlow;
struct IPipoCollectionBookService;
struct IRenovationBuildEnterFlow;
struct IRepresentativeImageListOpener;
struct IRepresentativeImageRepo;
struct IRepresentativeImageView;
struct IRewardReceiveFlow;
struct IRoamingWorldEnterFlow;
struct ISettingsPopupOpener;
struct IShareAttractionPopupOpener;
struct ITimelapsePanelOpener;
struct ITopLeftGroupManager;
struct IUnreadMailStatusUpdater;
struct IUserProfilePopupOpener;
struct IVillageRoamingStartService;

}
