/*
 * Declares the channels through which features signal each other without including each other. The
 * structs have no logic: a feature raises a member, and those who subscribed to it are called with
 * its arguments. They are grouped by subject, so that a listener depends only on the bus it needs.
 * Most members only tell something, while the ones of type Question wait for an answer from a
 * single listener.
 */
#pragma once

#include "Base/Records/CompositeKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Engine/Tasks/Task.h"
#include "Model/Events/GameModes.h"
#include "Model/Events/Question.h"

// Features raise these events, others subscribe. Everything happens on the main thread.
namespace Nimb::Model {

// Two members are Questions, PleaseOpenBuildingDetailPanelAsync and OnBeforeDeepLinkExecute. Check
// HasListeners before asking them, because the call takes the last callback of the list and an
// empty list has none.
struct GameEventBus {
    Event<const FCell2&> AfterCellShow;
    Event<> AfterEnterExploreToRoaming;
    Event<> AfterGoToSignatureBuilding;
    Event<> AfterManagedFeatureInit;
    // The village of another player. Whoever needs the record later keeps it.
    Event<const FCell2&, const std::shared_ptr<VillageRecord>&> AfterOwnedVillageCreated;
    Event<const FCell2&> BeforeCellDestroy;
    Event<const FCell2&> BeforeCellHide;
    Event<> BeforeExitRoaming;
    Event<const BuildingKey&, bool> OnActivateSegment;
    Event<bool> OnAttendanceEventStartable;
    // The value also gives the rank: DeepLink is 2 and comes before Announcement, which is 3.
    Event<InterruptionType> OnBeforeInterruptionPlay;
    Event<bool> OnChangeAgreeLocalPush;
    Event<const SegmentGuid&> OnClickBlueprintBubble;
    Event<> OnClosePipoGachaMainPanel;
    Event<> OnCloseSpecialBlockGachaShopPanel;
    Event<> OnCompleteCityTour;
    Event<> OnCompleteUITransition;
    Event<const ContentsGuideKey&> OnContentsGuideClose;
    Event<const ContentsGuideKey&> OnContentsGuideOpen;
    Event<> OnFireCreateTrainNode;
    Event<> OnFireResetTrain;
    Event<const SegmentGuid&> OnFocusSegment;
    Event<const Mid&> OnFootprintComplete;
    Event<> OnFootprintNoticeClose;
    // Carries a key each time, whereas ICurrentGameMode may have none to give between two modes.
    Event<const GameModeKey&> OnGameModeChanged;
    Event<const BlockKey&> OnGoToBlockAcquireContents;
    Event<const Level&> OnLevelChangeComplete;
    // Before and after.
    Event<CreatorGrade, CreatorGrade> OnCreatorGradeChangeComplete;
    Event<const Mid&, LogoutSource> OnLogout;
    Event<> OnOpenPipoGachaMainPanel;
    Event<> OnOpenPublishedBlueprintPanel;
    Event<> OnOpenRequirementItemPopup;
    Event<> OnPaidPassExpired;
    Event<> OnPutMannequin;
    Event<> OnPutRoad;
    Event<> OnRegisterCreator;
    // Shares the record itself, so a subscriber can keep it alive by copying the pointer.
    // OnSpawnedSegment passes only keys.
    Event<const std::shared_ptr<SegmentRecord>&> OnRespawnedSegment;
    Event<const SegmentGuid&> OnSetSegmentRenderer;
    Event<> OnShareAttraction;
    Event<> OnShareBlueprint;
    Event<> OnShareMyProfile;
    Event<> OnSharePlayMap;
    Event<const SegmentGuid&, const BuildingKey&> OnSpawnedSegment;
    Event<> OnSpecialBlockAmountUpdate;
    Event<> OnStartCleanRestrictSite;
    Event<> OnStartCleanSite;
    Event<const std::string&> OnTouchGuideDone;
    // Does not say which segment it was. A subscriber that needs to know must remember the one
    // from OnFocusSegment.
    Event<> OnUnfocusSegment;
    Event<> OnUnlockManagedFeature;
    Event<> PleaseCloseMenuPopup;
    // Opens it, and goes on when it is open.
    Question<Task<>(const SegmentGuid&)> PleaseOpenBuildingDetailPanelAsync;
    Event<RefreshRecordReason> RefreshDailyMissionUI;
    Event<bool> OnUserControlReversedValueChanged;
    // Whether the open editor may be left for it.
    Question<Task<bool>()> OnBeforeDeepLinkExecute;
    Event<> OnAfterOpenSpacePortPanel;
    Event<> OnCloseSpacePortPanel;
    Event<> OnEventPanelOpen;
    Event<const BuildingKey&, int> OnBuildTutorialGuideEnd;
    // The reference gives no ownership. Whoever stores the object beyond the call should use a
    // Handle, as the active flags do, since it can be destroyed meanwhile.
    Event<SceneObject&> OnBuildTutorialPopupOpen;
    Event<> OnLikeComplete;
    Event<> OnStampMissionComplete;
    Event<> OnTourEnd;
};

struct DialogueEventBus {
    // Unlike the story events, these two carry no name, so a listener cannot tell sequences apart.
    Event<> OnStartSequence;
    Event<> OnEndSequence;
    // With the name of the story.
    Event<const std::string&> OnStartStory;
    Event<const std::string&> OnEndStory;
};

// The layout comes with both the event before and the one after, so a listener to the second need
// not have heard the first.
struct SiteCleanEventBus {
    Event<const SiteLayout&> BeforeCollectSite;
    Event<const SiteLayout&> AfterCollectSite;
    Event<const CleanRobotGuid&> OnPlayBubbleDisableAnimation;
};

struct SocialEventBus {
    Event<> OnOpenSocialPopup;
    Event<const SocialLogSummary&> OnUpdateSummary;
};

struct VillageBuffEventBus {
    Event<const BuildingKey&> OnOpenedNewVillageBuffPopup;
};

}
