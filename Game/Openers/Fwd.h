/*
 * Declares by name the interfaces, structs and enums through which features reach each other, so
 * that a header can mention them without including their definitions. Code that calls a method,
 * derives from an interface or builds one of the structs also needs the header that defines it.
 * Through the using directive, names from Model can be written unqualified inside Nimb::Game by
 * whoever includes this.
 */
#pragma once

#include "Model/Events/Fwd.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Data {
// Stands in its own namespace block, because a declaration inside Nimb::Game would introduce a
// different type.
struct CreatorGradeInfo;
}

// What features ask of each other without knowing each other.
namespace Nimb::Game {

using namespace Model;

class UserProfileServant;
// A scoped enum without a stated underlying type is an int, so these four can be passed by value
// from here on. Their enumerators need the defining header. A definition that chose another
// underlying type would no longer compile beside these lines.
enum class EmptyCellType;
enum class ResetUI;
enum class SettingPopupTabType;
enum class UserProfileTabType;
// May appear as a by-value parameter in a declaration while incomplete, but whoever defines or
// calls such a function needs the whole struct.
struct AfterPlayRoom;
struct Character;
struct CreatorChallengeBuildSummary;
struct EditedPlayMap;
struct IAccountAchievementDotService;
struct IAcquisitionGuideActionProvider;
struct IAcquisitionGuideService;
struct IAnnouncementPopupOpener;
struct IAttractionBuildCompleteFlow;
struct IBadgeDetailPopupOpener;
struct IBadgeRewardPopupOpener;
struct IBlockDetailPopupOpener;
struct IBlockListPopupOpener;
struct IBlockRewardPopups;
struct IBlueprintBuildEnterFlow;
struct IBlueprintDetailPopupOpener;
struct IBlueprintMagazineBridgePanelOpener;
struct IBlueprintMarketPanelOpener;
struct IBuildCompleteFlow;
struct IBuildModePromptExitHandler;
struct IBuildModeStarter;
struct IBuildingCatalogBridgePanelOpener;
struct IBuildingCatalogOpener;
struct IBuildingCatalogServant;
struct IBuildingDetailPanelOpener;
struct IBuildingRedDotFlagRepo;
struct ICashShopOpener;
struct ICharacterRegistry;
struct ICityRatingVillageModeStarter;
struct ICoinFountainDetailPanelOpener;
struct ICostumeDetailPopupOpener;
struct ICreatorBenefitPanelOpener;
struct ICreatorChallengeBuildAfterFlow;
struct ICreatorChallengeBuildModeStartFlow;
struct ICreatorChallengeBuildModeStarter;
struct ICreatorChallengeFlow;
struct ICreatorChallengeThemeSelection;
struct ICreatorLicensePresenter;
struct ICreditsPanelOpener;
struct IDialogueEvent;
struct IDialogueEventRunner;
struct IEarthRestoreCenterDirector;
struct IEarthRestoreCenterPopupOpener;
struct IEmptyAttractionCatalogPanelOpener;
struct IExploreWorldEnterFlow;
struct IFollowService;
struct IForceUIMoveService;
struct IGlobalTabBar;
struct IGlobalUIActiveStackCollection;
struct IGoToBlueprintInfoService;
struct IGoToMySignatureBuildingService;
struct IGuideDialogue;
struct IGuideReplay;
struct IImmediatelyVillageVisitService;
struct IInventoryPopupOpener;
struct ILevelUpFlow;
struct IMileageShopBlockPurchasePopupOpener;
struct IMyVillageBuildingRouter;
struct IMyVillageModeStarter;
struct IMypoCustomizePopupOpener;
struct INotEnoughOpener;
struct INoticeNewBlueprintAcquiredService;
struct IPackageRewardListPopupOpener;
struct IPerkPipoRewardFlow;
struct IPipoCollectionBookService;
struct IPlaceNewBuildingModeStarter;
struct IPlayMapEditorOpener;
struct IPlayMapTestStarter;
struct IPlaySquareOpener;
struct IPurchaseRestorer;
struct IRandomSituationDialogueService;
struct IRenovationBuildEnterFlow;
struct IRepresentativeImageListOpener;
struct IRepresentativeImageRepo;
struct IRepresentativeImageView;
struct IRewardReceiveFlow;
struct IRoamingWorldEnterFlow;
struct ISettingsPopupOpener;
struct IShareAttractionPopupOpener;
struct IShareBlueprintPopupOpener;
struct IShareHelpSpecialBlockPopupOpener;
struct ISpacePortBridgePanelOpener;
struct IStoryPlayer;
struct ITakeRepresentativeImageFlow;
struct ITimelapsePanelOpener;
struct ITopLeftGroupManager;
struct IUnreadMailStatusUpdater;
struct IUserProfilePopupOpener;
struct IVillageRoamingStartService;

}
