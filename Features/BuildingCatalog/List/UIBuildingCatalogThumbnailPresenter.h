#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Features/BuildingCatalog/BuildingItem.h"

// The cells of the row.
namespace Nimb::Game {

struct IUIBuildingCatalogThumbnail {
    virtual ~IUIBuildingCatalogThumbnail() = default;
    virtual bool Selected() const = 0;
    virtual void SetSelected(bool isSelected) = 0;
};

// A building or a blueprint, and what it takes.
class UIBuildingCatalogThumbnailPresenter : public Component, public IUIBuildingCatalogThumbnail {
public:
    using OnClickItem = std::function<void(const BuildingItem&)>;

    void LoadContents(const BuildingItem& item, const BuildingConstructionSummary& construction,
                      const BuildingUnlockConditionSummary& unlock, OnClickItem onClick, BuildingType catalogType);
    bool Selected() const override { return _selectedGo->IsActiveSelf(); }
    void SetSelected(bool isSelected) override { _selectedGo->SetActive(isSelected); }
    void OnClick();
    static void Describe(ComponentRecord<UIBuildingCatalogThumbnailPresenter>& record);

private:
    void ShowBlueprint(const BlueprintItemRecord& blueprint);
    void ShowBuilding();
    // False when there is no word for it.
    bool ShowRequirement(const BuildingUnlockConditionSummary& unlock);
    bool ShowUnlockCondition(const BuildingUnlockConditionSummary& unlock);
    bool IsNew(const BuildingUnlockConditionSummary& unlock) const;

    Handle<UIText> _buildingTitle;
    // Its states: none, some, as many as there may be, and some without a limit.
    Handle<Framework::SimpleFSMController> _countFSMController;
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    Handle<BuildingPreviewSettings> _blueprintPreviewSettings, _buildingPreviewSettings;
    Handle<UIElementBuildRequirementPresenter> _requirementPresenter, _requirementPresenterLockComplete;
    Handle<SceneObject> _newDot, _selectedGo;
    Handle<UIBlueprintGrade> _blueprintGrade;
    // Attractions, residences, shops and special buildings.
    Handle<Framework::SimpleFSMController> _catalogTypeFSMController;
    // Its states: neither, the grade, and the sign of who has made it.
    Handle<Framework::SimpleFSMController> _useGradeFSMController;
    Handle<Framework::UIElementHjwIcon> _hjwIcon;
    const BuildingTable* _buildingTable = nullptr;
    const BlueprintItemRecordSet* _blueprintItemRecordSet = nullptr;
    const Network::StructureModelRecordRepo* _structureModelRecordRepo = nullptr;
    HappinessPointRecord* _happinessPointRecord = nullptr;
    const TextRepo* _textRepo = nullptr;
    const BuildingRedDotStateRegistry* _buildingRedDotStateRegistry = nullptr;
    const NewBlueprintRegistry* _newBlueprintRegistry = nullptr;
    const CreatorGradeTable* _creatorGradeTable = nullptr;

    BuildingItem _buildingItem;
    OnClickItem _onClick;
};

// Leads to other ways to build, behind the blueprints.
class UIBuildingCatalogSuggestionThumbnailPresenter : public Component, public IUIBuildingCatalogThumbnail {
public:
    void LoadContents(std::function<void()> onClick) { _onClick = std::move(onClick); }
    bool Selected() const override { return _selectedGo->IsActiveSelf(); }
    void SetSelected(bool isSelected) override { _selectedGo->SetActive(isSelected); }
    void HandleOnClick();
    static void Describe(ComponentRecord<UIBuildingCatalogSuggestionThumbnailPresenter>& record);

private:
    Handle<SceneObject> _selectedGo;
    std::function<void()> _onClick;
};

}
