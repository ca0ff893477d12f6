#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

// Buttons of the creator studio, and the dots over them.
namespace Nimb::Game {

class CreatorRewardRedDotFlag;
class PublishedBlueprintNewRedDotFlag;

// What is most urgent. The numbers are the states of the dots.
enum class PublishedBlueprintDot { None, AlmostFull, Full, New, Reward };
PublishedBlueprintDot FindPublishedBlueprintDot(const BlueprintSettings& settings, int count, bool hasNew,
                                                bool hasReward);

// How many blueprints the player has published. Warns before there is no room left.
class UIBlueprintTotalCountDotPresenter : public Component {
public:
    void Refresh();
    bool IsShowWarning() const;
    // Explains a warning.
    void HandleOnClick();

    void OnStart() override;
    static void Describe(ComponentRecord<UIBlueprintTotalCountDotPresenter>& record);

private:
    // May be missing.
    Handle<UIText> _totalCount;
    Handle<RectTransform> _tooltipTarget;
    Handle<Framework::SimpleFSMController> _fsmController;
    bool _showNew = false, _showReward = false;
    const PublishedBlueprintRecordSet* _publishedBlueprints = nullptr;
    const BlueprintSettings* _blueprintSettings = nullptr;
    Framework::UICommonTooltipOpener* _commonTooltipOpener = nullptr;
    PublishedBlueprintNewRedDotFlag* _newDotFlag = nullptr;
    PublishedBlueprintRewardFlag* _rewardFlag = nullptr;
    Subscriptions _flags;
};

// Leads to the player's blueprints, and shows the latest one.
class UIBlueprintManageButtonPresenter : public Component {
public:
    void Refresh();
    void HandleOnClick();
    static void Describe(ComponentRecord<UIBlueprintManageButtonPresenter>& record);

private:
    Handle<UIPublishedBlueprintPicture> _picture;
    Handle<UIBlueprintTotalCountDotPresenter> _totalCountDotPresenter;
    const PublishedBlueprintRecordSet* _publishedBlueprints = nullptr;
    PublishedBlueprintManagementPanelOpener* _managementPanelOpener = nullptr;
};

// Leads to empty plots.
class UIBuildNewAttractionButtonPresenter : public Component {
public:
    void Refresh();
    void HandleOnClickButton();
    static void Describe(ComponentRecord<UIBuildNewAttractionButtonPresenter>& record);

private:
    Handle<UIBlueprintTotalCountDotPresenter> _totalCountDotPresenter;
    Handle<SceneObject> _newDot;
    Optional<IBuildingRedDotFlagRepo> _buildingRedDotFlagRepo;
    Optional<IEmptyAttractionCatalogPanelOpener> _emptyAttractionCatalogPanelOpener;
    Framework::Alert* _alert = nullptr;
    OneFlow _open;
};

// Over the way to the studio. Says nothing to those who are no creators yet.
class CreatorStudioBridgeButtonRedDotPresenter : public Component {
public:
    void OnEnable() override { Refresh(); }
    void OnStart() override;
    static void Describe(ComponentRecord<CreatorStudioBridgeButtonRedDotPresenter>& record);

private:
    void Refresh();
    PublishedBlueprintDot FindDot() const;

    Handle<Framework::SimpleFSMController> _fsmController;
    const CreatorChallengeRecord* _creatorChallengeRecord = nullptr;
    const PublishedBlueprintRecordSet* _publishedBlueprints = nullptr;
    const BlueprintSettings* _blueprintSettings = nullptr;
    PublishedBlueprintNewRedDotFlag* _newDotFlag = nullptr;
    PublishedBlueprintRewardFlag* _rewardFlag = nullptr;
    CreatorRewardRedDotFlag* _creatorRewardFlag = nullptr;
    Optional<IBuildingRedDotFlagRepo> _buildingRedDotFlagRepo;
    Subscriptions _flags;
};

}
