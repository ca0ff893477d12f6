#pragma once

#include "Data/Preferences/NewMarks.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildingCatalog/BuildingItem.h"
#include "Features/BuildingCatalog/Detail/UIBuildingCatalogDetailPresenter.h"
#include "Framework/Screens/Panels/PanelContext.h"

namespace Nimb::Game {

// Each panel has signals and a memory of its own.
class BuildingCatalogPanelInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

// One of the four catalogs: a row of buildings, and all that there is to know of the chosen one.
class UIBuildingCatalogPanelPresenter : public Component, public Framework::IPanelRefresh {
public:
    struct Tables {
        const BuildingUnlockFlagTable& Unlocks;
        const BuildingTable& Buildings;
        const TextRepo& Texts;
    };
    // What the player has not looked at yet.
    struct Marks {
        IBuildingRedDotFlagRepo& BuildingFlags;
        BlueprintItemRedDotFlag& BlueprintFlag;
        BuildingRedDotStateRegistry& Buildings;
        NewBlueprintRegistry& Blueprints;
    };

    // Attractions have a first one of their own. Throws an InvalidOperationException for a building of another type.
    void LoadContents(BuildingType buildingType, std::optional<BuildingKey> firstSelectBuildingKey);
    void Refresh() override;

    void HandleOnClickStartCreatorRegister();
    void HandleOnClickMoveEmptyAttractionCatalog();
    void HandleOnClickMoveBlueprintMagazineBridge();

    void Construct(SignalBus& signals, DisplayRecordValue& display);
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIBuildingCatalogPanelPresenter>& record);

private:
    // The states of the controller.
    enum class Side { Entry, ChallengeToCome, ChallengeCompleted, Nothing };

    void SetTitleText(BuildingType buildingType) const;
    void LoadContentsAsBlueprint(BlueprintItemSortType sortType);
    void LoadContentsAsOtherTypes(BuildingType buildingType, std::optional<BuildingKey> firstSelectBuildingKey);
    void SetBlueprintListUI(ListPosition position);
    void SelectBuilding(const BuildingItem& item, UIBuildingCatalogDetailPresenter::Update update);
    void UpdateRegistry(const BuildingItem& item);
    void HandleUnlock(const BuildingItem& item);
    void SetSuggestionDetailView();
    void Show(Side side) const;
    void RefreshBuildButton() const;

    Handle<UIBuildingCatalogDetailPresenter> _detail;
    Handle<UIBuildingCatalogThumbnailListPresenter> _thumbnailList, _blueprintList;
    Handle<SceneObject> _emptyBlueprintList, _buildingPreviewGo;
    Handle<Framework::SimpleFSMController> _suggestionDetailController;
    Handle<SceneObject> _challengeButton, _emptyPlotsButton, _magazineButton;
    // Its states are the types of buildings.
    Handle<Framework::SimpleFSMController> _titleSignController;
    Handle<UICommonTitlePresenter> _titlePresenter;
    const Tables* _tables = nullptr;
    const Marks* _marks = nullptr;
    BuildingUnlockConditionSummaryRepo* _summaryRepo = nullptr;
    BlueprintItemRecordRepo* _blueprintItemRecordRepo = nullptr;
    const CreatorChallengeRecord* _creatorChallengeRecord = nullptr;
    const BuildingCatalogSuggestions* _suggestions = nullptr;
    Subscriptions _subscriptions;
};

}
