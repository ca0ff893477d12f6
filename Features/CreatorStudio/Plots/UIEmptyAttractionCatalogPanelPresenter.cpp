/*
 * Runs the panel in which a plot for an attraction is chosen. OnStart lists the attractions once,
 * and a position in _items then stands for the same building in the stage, the dots and the
 * selection. Arrows and the preview image go through Choose, which also reloads the thumbnail row,
 * whereas the signal of a selected catalog item goes straight to Select. Refresh reads the locks
 * anew and builds the plots again without changing the list.
 */
#include "Features/CreatorStudio/Plots/UIEmptyAttractionCatalogPanelPresenter.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/Toggle.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildingCatalog/List/BuildingCatalogEntries.h"
#include "Features/BuildingCatalog/List/UIBuildingCatalogThumbnailListPresenter.h"
#include "Features/BuildingCatalog/RedDots/BuildingRedDotFlags.h"
#include "Features/CreatorStudio/Plots/EmptyAttractionListLockBubblePresenter.h"
#include "Features/CreatorStudio/Plots/EmptyAttractionListPreviewImage.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

using Update = UIBuildingCatalogDetailPresenter::Update;

namespace {
const RegisterComponent<UIEmptyAttractionCatalogPanelPresenter> registeredUIEmptyAttractionCatalogPanelPresenter;
}

Task<SceneObject*> EmptyAttractionCatalogPanelOpener::OpenAsync() {
    return _panelOpener.PushAsync("UIEmptyAttractionCatalogPanel");
}

void UIEmptyAttractionCatalogPanelPresenter::Construct(SignalBus& signals, DisplayRecordValue& display) {
    _subscriptions += signals.Subscribe<BuildingCatalogBuildingItemSelectedSignal>([this](const auto& signal) {
        const auto found = std::ranges::find(_items, signal.BuildingItem);
        Select(static_cast<int>(found - _items.begin()), Move::Glide);
    });
    // The amount of block pieces may change before OnStart has filled the list, when the card has
    // no building yet.
    _subscriptions += display.BlockPiece.SubscribeChanges([this](const auto&) {
        if (!_items.empty()) _detail->RefreshBuildButton();
    });
}

// The order matters: the plots and dots are made from _items, and Select needs both of them.
// FindFirst must run before Select, which removes the new mark it looks for. The list must hold at
// least one attraction, since at() throws on an empty one.
void UIEmptyAttractionCatalogPanelPresenter::OnStart() {
    _subscriptions += _previewImage->OnSelect.Subscribe([this](int index) { Choose(index); });
    _items = BuildingCatalogEntries::ListBuildings(_tables->Unlocks, _tables->Buildings, BuildingType::Attraction);
    LoadPlots();
    AddDots();
    const int first = FindFirst();
    _thumbnailList->LoadContents_BuildingList(_items, _items.at(static_cast<std::size_t>(first)),
                                              BuildingType::Attraction);
    Select(first, Move::AtOnce);
}

// Prefers the first building marked as new, then the first that is not locked, then index 0. For
// locked, locked, open, new it gives 3; without the new mark it gives 2; if all four are locked,
// 0.
int UIEmptyAttractionCatalogPanelPresenter::FindFirst() const {
    auto first = std::ranges::find_if(_items, [this](const BuildingItem& item) {
        return _marks->Buildings.Contains(item.BuildingKey, DotFlagType::NewDot);
    });
    if (first == _items.end()) {
        first = std::ranges::find_if(
            _items, [this](const BuildingItem& item) { return !(*_summaryRepo)[item.BuildingKey].IsLocked(); });
    }
    return first == _items.end() ? 0 : static_cast<int>(first - _items.begin());
}

void UIEmptyAttractionCatalogPanelPresenter::LoadPlots() const {
    std::vector<EmptyAttractionListPreviewStage::Plot> plots;
    for (const BuildingItem& item : _items) {
        const BuildingInfo& building = _tables->Buildings[item.BuildingKey];
        plots.push_back(
            {building.SegmentSkinKeyOrDefault(), building.Size(), (*_summaryRepo)[item.BuildingKey].IsLocked()});
    }
    _previewImage->GetStage().LoadBuilding(plots);
    // The bubbles are tied to the transforms of the plots, which exist only once LoadBuilding has
    // run.
    for (int i = 0; i < static_cast<int>(_items.size()); ++i) ShowWhatIsMissing(i);
}

// Shows one reason at most: if both level and creator grade are lacking, the bubble tells the
// level. A building that lacks neither gets no bubble.
void UIEmptyAttractionCatalogPanelPresenter::ShowWhatIsMissing(int index) const {
    const BuildingUnlockConditionSummary& summary =
        (*_summaryRepo)[_items.at(static_cast<std::size_t>(index)).BuildingKey];
    const bool needsLevel = summary.IsLockedByLevel();
    const CreatorGradeInfo* grade = summary.IsLockedByCreatorGrade()
                                        ? _creatorGradeTable->GetInfoByIndex(summary.UnlockCondition->NeedValueAsInt())
                                        : nullptr;
    if (!needsLevel && !grade) return;
    auto& bubble = Templates::Instantiate(*_lockOriginal, &_previewImage->GetTransform(), *_container);
    const EmptyAttractionListPreviewStage& stage = _previewImage->GetStage();
    needsLevel ? bubble.LoadContents(summary.UnlockLevel, stage.GetPlot(index), stage.StageCamera())
               : bubble.LoadContents(*grade, stage.GetPlot(index), stage.StageCamera());
}

// The original toggle serves the first plot and is copied for the rest, so 4 items need 3 copies.
// Refresh keeps _items as it is, so the dots need not be made again.
void UIEmptyAttractionCatalogPanelPresenter::AddDots() {
    _dots = {_dot};
    while (_dots.size() < _items.size()) {
        _dots.emplace_back(Templates::Instantiate(*_dot, _dot->GetTransform().Parent(), *_container));
    }
}

void UIEmptyAttractionCatalogPanelPresenter::Choose(int index) {
    _thumbnailList->LoadContents_BuildingList(_items, _items.at(static_cast<std::size_t>(index)),
                                              BuildingType::Attraction);
    Select(index, Move::Glide);
}

// Does not touch the thumbnail row, which Choose loads beforehand. Selecting a building counts as
// having seen it, so its new mark goes and the flag for attractions is worked out again.
void UIEmptyAttractionCatalogPanelPresenter::Select(int index, Move move) {
    _selectedIndex = index;
    const BuildingItem& item = _items.at(static_cast<std::size_t>(index));
    _marks->Buildings.TryRemove(item.BuildingKey, DotFlagType::NewDot);
    _marks->BuildingFlags.UpdateAndNotify(BuildingType::Attraction);
    _previewImage->GetStage().MoveToIndex(index, move);
    _detail->LoadContent(item, Update::Always);
    _dots.at(static_cast<std::size_t>(index))->SetIsOn(true);
    // At either end the arrow that would leave the list is hidden. With 5 items, index 4 hides the
    // right one, as 4 + 1 < 5 is false.
    _leftButtonGo->SetActive(index > 0);
    _rightButtonGo->SetActive(index + 1 < static_cast<int>(_items.size()));
}

void UIEmptyAttractionCatalogPanelPresenter::Refresh() {
    // The lock states that LoadPlots reads come from this repo, so old summaries must go first.
    _summaryRepo->ClearCache();
    LoadPlots();
    // LoadPlots has replaced the stands, so selection and camera are set again for the same index.
    Choose(_selectedIndex);
}

// Removes the new marks of the whole list, also of buildings that were never selected, and updates
// the flag once after the loop.
void UIEmptyAttractionCatalogPanelPresenter::OnFinalize() {
    for (const BuildingItem& item : _items) _marks->Buildings.TryRemove(item.BuildingKey, DotFlagType::NewDot);
    _marks->BuildingFlags.UpdateAndNotify(BuildingType::Attraction);
}

void UIEmptyAttractionCatalogPanelPresenter::Describe(ComponentRecord<UIEmptyAttractionCatalogPanelPresenter>& record) {
    using Self = UIEmptyAttractionCatalogPanelPresenter;
    record.Fields<&Self::_previewImage, &Self::_thumbnailList, &Self::_detail, &Self::_leftButtonGo,
                  &Self::_rightButtonGo, &Self::_dot, &Self::_lockOriginal>();
    record.Operations<&Self::OnClickLeft, &Self::OnClickRight>();
    record.Injects<&Self::_tables, &Self::_marks, &Self::_summaryRepo, &Self::_creatorGradeTable, &Self::_container>();
    record.Construct(&Self::Construct);
}

}
