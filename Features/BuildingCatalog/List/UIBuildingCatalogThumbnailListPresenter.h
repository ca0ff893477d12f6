#pragma once

#include "Engine/Interface/UIText.h"
#include "Features/BuildingCatalog/List/BuildingCatalogThumbnailListDecorator_Blueprint.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Game {

// The row of the catalog, and which of its cells is chosen.
class UIBuildingCatalogThumbnailListPresenter : public Component, public Framework::ISceneObjectResolver {
public:
    // The first one is in sight, and chosen without any signal.
    void LoadContents_BuildingList(std::vector<BuildingItem> itemList, const BuildingItem& firstSelected,
                                   BuildingType catalogType);
    void LoadContents_BlueprintList(BlueprintItemSortType sortType);
    // After entries have come, gone or changed.
    void RefreshChangeBlueprints(ListPosition position);
    bool HasItems() const { return !_decorator->Items().empty(); }
    void UnSelect() { Select(std::nullopt); }
    BlueprintItemSortType CurrentBlueprintItemSortType() const;

    // Scrolls to the cell of a building, of a blueprint by its source, or of a row.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;

    void OnAwake() override;
    void OnStart() override;
    static void Describe(ComponentRecord<UIBuildingCatalogThumbnailListPresenter>& record);

private:
    void SelectBuildingItem(const BuildingItem& item);
    void SelectSuggestionItem();
    void Select(std::optional<int> index);
    void HandleOnChangeSortRule(BlueprintItemSortType sortType);
    void SetCountTexts() const;
    ListViewItem* GetItem(int index) const;
    // -1 when there is none.
    int FindRow(const std::string& argument) const;

    Handle<ListView> _loopView;
    // These may be missing.
    Handle<UIText> _currentCount, _maxCount;
    Handle<UIBuildingThumbnailSortRule> _sortRule;
    float _posOffset = 0;
    const BuildingCatalogThumbnailListDecorator::Services* _services = nullptr;
    const BuildingCatalogThumbnailListDecorator_Blueprint::BlueprintServices* _blueprintServices = nullptr;
    SignalBus* _signalBus = nullptr;
    const BlueprintSettings* _blueprintSettings = nullptr;

    // That of the suggestions is the one behind the last entry.
    std::optional<int> _currentIndex;
    Owned<BuildingCatalogThumbnailListDecorator> _decorator;
    // The same one while it shows blueprints.
    Handle<BuildingCatalogThumbnailListDecorator_Blueprint> _blueprints;
    Subscription _sortRuleChange;
};

}
