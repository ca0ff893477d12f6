#pragma once

#include <memory>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// What creators and their blueprints need of each other's screens.
namespace Nimb::Game {

// Tells the player of blueprints that came to him.
struct INoticeNewBlueprintAcquiredService {
    virtual ~INoticeNewBlueprintAcquiredService() = default;
    // Without a way to them.
    virtual void NoticeNewBlueprintAcquiredNotShortCut(int count) = 0;
};

// The card by which a creator is known, as a part of other screens.
struct ICreatorLicensePresenter {
    virtual ~ICreatorLicensePresenter() = default;
    virtual void LoadContents(const UserInfoRecord& creator, const CreatorBlueprintSummaryRecord& summary) = 0;
    // Without counts.
    virtual void LoadContents(const UserInfoRecord& creator) = 0;
    // Says that it is the player's own.
    virtual void PlayYouMarkTweenAnimation() = 0;
};

// All that there is to know of a blueprint, and what the player can do with it.
enum class NameEditable { No, Yes };
struct IBlueprintDetailPopupOpener {
    virtual ~IBlueprintDetailPopupOpener() = default;
    // Ends when the popup is open.
    virtual Task<> OpenAsync(std::shared_ptr<BlueprintRecord> blueprint, UserInfoRecord originMaker,
                             NameEditable nameEditable) = 0;
};

// Where players get blueprints.
struct IBlueprintMagazineBridgePanelOpener {
    virtual ~IBlueprintMagazineBridgePanelOpener() = default;
    // Gives the panel.
    virtual Task<SceneObject*> OpenAsync() = 0;
    // Ends when the panel is closed.
    virtual Task<> PromptAsync() = 0;
};

// Shows a blueprint where its maker sells it, or as it is when he does not.
struct IGoToBlueprintInfoService {
    virtual ~IGoToBlueprintInfoService() = default;
    virtual Task<> GoAsync(const UserInfoRecord& maker, BlueprintGuid blueprintGuid, bool forceOpenMarket) = 0;
};

// Players become creators by it.
struct ICreatorChallengeFlow {
    virtual ~ICreatorChallengeFlow() = default;
    // Ends when the player has been asked.
    virtual Task<> StartAsync(bool checkFeatureLock) = 0;
};

// Plots of all sizes, for attractions without a blueprint.
struct IEmptyAttractionCatalogPanelOpener {
    virtual ~IEmptyAttractionCatalogPanelOpener() = default;
    virtual Task<SceneObject*> OpenAsync() = 0;
};

// What each grade brings.
struct ICreatorBenefitPanelOpener {
    virtual ~ICreatorBenefitPanelOpener() = default;
    virtual Task<> OpenAsync(const CreatorGradeInfo& focus) = 0;
};

struct IShareBlueprintPopupOpener {
    virtual ~IShareBlueprintPopupOpener() = default;
    virtual Task<> OpenAsync(const BlueprintRecord& blueprint, const UserInfoRecord& maker) = 0;
};

}
