/*
 * Runs the catalog's row of thumbnails and keeps track of the selected one. A load installs a
 * decorator that supplies the cells, either for a fixed list of buildings or for blueprints, and
 * the list view reaches it through GetItem. Selecting fires a signal for the rest of the panel and
 * then updates the highlight. _currentIndex is shared by loading, refreshing and drawing, so it
 * has to be right before the list is refreshed.
 */
#include "Features/BuildingCatalog/List/UIBuildingCatalogThumbnailListPresenter.h"

#include <algorithm>
#include <charconv>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/BuildingCatalog/List/UIBuildingCatalogThumbnailPresenter.h"
#include "Features/BuildingCatalog/List/UIBuildingThumbnailSortRule.h"
#include "Framework/Looks/Selection/UIDropdown.h"
#include "Framework/Widgets/Lists/ListViews.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBuildingCatalogThumbnailListPresenter> registeredUIBuildingCatalogThumbnailListPresenter;

}

void UIBuildingCatalogThumbnailListPresenter::OnAwake() {
    // Starts with no items, since a decorator exists only after a load. Until then GetItem returns
    // null.
    _loopView->Initialize(0, [this](ListView&, int index) { return GetItem(index); });
}

void UIBuildingCatalogThumbnailListPresenter::OnStart() {
    // A row without a sort control is allowed and keeps the order it was loaded with.
    if (!_sortRule) return;
    _sortRuleChange = _sortRule->OnRuleChanged.Subscribe(
        [this](BlueprintItemSortType sortType) { HandleOnChangeSortRule(sortType); });
}

void UIBuildingCatalogThumbnailListPresenter::HandleOnChangeSortRule(BlueprintItemSortType sortType) {
    if (!_blueprints) return;
    // Goes back to the first entry before SetSortType, which fires the request to refresh, and
    // RefreshChangeBlueprints reads this index. An unset index stays unset, so a sort does not
    // turn no selection into one.
    if (_currentIndex) _currentIndex = 0;
    _blueprints->SetSortType(sortType);
}

BlueprintItemSortType UIBuildingCatalogThumbnailListPresenter::CurrentBlueprintItemSortType() const {
    return _blueprints ? _blueprints->CurrentSortType() : BlueprintItemSortType::Deselect;
}

void UIBuildingCatalogThumbnailListPresenter::LoadContents_BuildingList(std::vector<BuildingItem> itemList,
                                                                        const BuildingItem& firstSelected,
                                                                        BuildingType catalogType) {
    // Cleared first, because it points into the decorator that is about to be replaced.
    _blueprints = nullptr;
    _decorator = MakeOwned<BuildingCatalogThumbnailListDecorator>(
        *_services, *_loopView, catalogType, [this](const BuildingItem& item) { SelectBuildingItem(item); });
    _decorator->SetItems(std::move(itemList));
    // The items must be set before the search. No selection signal is fired here; the highlight
    // comes from GetItem comparing indices.
    _currentIndex = _decorator->IndexOf(firstSelected);
    _decorator->RefreshList(_currentIndex, _posOffset, ListPosition::Reset);
    SetCountTexts();
}

void UIBuildingCatalogThumbnailListPresenter::LoadContents_BlueprintList(BlueprintItemSortType sortType) {
    auto made = MakeOwned<BuildingCatalogThumbnailListDecorator_Blueprint>(
        *_services, *_blueprintServices, *_loopView, [this](const BuildingItem& item) { SelectBuildingItem(item); },
        [this] { SelectSuggestionItem(); }, sortType);
    // A plain pointer to what _decorator owns, taken before the move empties made. It gives access
    // to sorting and to the search by source.
    _blueprints = *made;
    _decorator = std::move(made);
    // The constructor has already filled the entries, so an empty list means that no blueprint has
    // its blocks yet.
    _currentIndex = _decorator->Items().empty() ? std::nullopt : std::optional(0);
    RefreshChangeBlueprints(ListPosition::Reset);
}

void UIBuildingCatalogThumbnailListPresenter::RefreshChangeBlueprints(ListPosition position) {
    const std::vector<BuildingItem>& items = _decorator->Items();
    // Signed, so an empty list gives -1 instead of wrapping round. If the last of five entries was
    // selected and deleted, index 4 becomes 3.
    const int last = static_cast<int>(std::ssize(items)) - 1;
    // Whatever stood at the end is gone.
    if (_currentIndex && last >= 0) _currentIndex = std::min(*_currentIndex, last);
    _decorator->RefreshList(_currentIndex, _posOffset, position);
    SetCountTexts();
    // With nothing selected or no entries, the suggestion is chosen if there is one. Without
    // suggestions the first entry is taken, and an empty list selects nothing.
    if (_decorator->UsedSuggestionCell() && (!_currentIndex || last < 0)) return SelectSuggestionItem();
    if (last >= 0) SelectBuildingItem(items[static_cast<std::size_t>(_currentIndex.value_or(0))]);
}

void UIBuildingCatalogThumbnailListPresenter::SetCountTexts() const {
    TrySetText(_currentCount, _decorator->TotalItemCount());
    TrySetText(_maxCount, _blueprintSettings->InventorySize);
}

ListViewItem* UIBuildingCatalogThumbnailListPresenter::GetItem(int index) const {
    ListViewItem* cell = _decorator ? _decorator->OnGetItemByRowColumn(index) : nullptr;
    auto* thumbnail = cell ? cell->GetComponent<IUIBuildingCatalogThumbnail>() : nullptr;
    // Cells are handed out while scrolling, so the highlight is set here as well; Select reaches
    // only those shown at the time. An unset index equals no cell.
    if (thumbnail) thumbnail->SetSelected(_currentIndex == index);
    return cell;
}

void UIBuildingCatalogThumbnailListPresenter::SelectBuildingItem(const BuildingItem& item) {
    _signalBus->Fire(BuildingCatalogBuildingItemSelectedSignal{item});
    Select(_decorator->IndexOf(item));
}

void UIBuildingCatalogThumbnailListPresenter::SelectSuggestionItem() {
    _signalBus->Fire(BuildingCatalogSuggestionItemSelectedSignal());
    // The suggestion sits one past the last entry, index 5 after five entries, just where the
    // decorator creates it.
    Select(static_cast<int>(std::ssize(_decorator->Items())));
}

void UIBuildingCatalogThumbnailListPresenter::Select(std::optional<int> index) {
    _currentIndex = index;
    for (int i = 0; i < _loopView->ShownItemCount(); ++i) {
        const ListViewItem& cell = _loopView->ShownItem(i);
        auto* thumbnail = cell.GetComponent<IUIBuildingCatalogThumbnail>();
        // Cells without a thumbnail component are passed over.
        if (thumbnail) thumbnail->SetSelected(cell.ItemIndex == index);
    }
}

// Tries the argument as a row number, then as a blueprint source, then as a building key. The
// number must use up the whole text: "12" is row 12, but "12a" moves on to the next attempts. A
// source has no row in a plain building list and gives -1.
int UIBuildingCatalogThumbnailListPresenter::FindRow(const std::string& argument) const {
    int row = -1;
    const char* const end = argument.data() + argument.size();
    if (const auto read = std::from_chars(argument.data(), end, row); read.ec == std::errc() && read.ptr == end) {
        return row;
    }
    if (const auto source = ParseEnum<BlueprintSource>(argument))
        return _blueprints ? _blueprints->IndexOf(*source) : -1;
    const auto& items = _decorator->Items();
    const auto found = std::ranges::find(items, BuildingKey(argument), &BuildingItem::BuildingKey);
    return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

// Scrolls to the row that the argument names and returns its cell, or null when there is no such
// row or it is not shown after the move.
Task<SceneObject*> UIBuildingCatalogThumbnailListPresenter::GetAsync(std::optional<std::string> argument) {
    constexpr float secondsForOneView = 0.6f;
    const int row = _decorator ? FindRow(argument.value_or("")) : -1;
    if (row < 0) co_return nullptr;
    co_await IfAlive(*this, NextFrame());
    const Vector2 place = Framework::CalculateFocusPosition(*_loopView, row);
    const float duration = Framework::CalculateFocusDuration(*_loopView, place, secondsForOneView);
    TweenLocalPosition(_loopView->Content(), {place.x, place.y, 0}, duration);
    // The tween is not awaited itself, so this waits for the same duration. The frame after it
    // lets the list catch up before the cell is looked for.
    co_await IfAlive(*this, Delay(duration));
    co_await IfAlive(*this, NextFrame());
    const ListViewItem* cell = _loopView->FindShownItem(row);
    co_return cell ? &cell->Owner() : nullptr;
}

void UIBuildingCatalogThumbnailListPresenter::Describe(
    ComponentRecord<UIBuildingCatalogThumbnailListPresenter>& record) {
    using Self = UIBuildingCatalogThumbnailListPresenter;
    record.Fields<&Self::_loopView, &Self::_currentCount, &Self::_maxCount, &Self::_sortRule, &Self::_posOffset>();
    // The decorators keep references to both service bundles, so these must outlive _decorator.
    record.Injects<&Self::_services, &Self::_blueprintServices, &Self::_signalBus, &Self::_blueprintSettings>();
}

}
