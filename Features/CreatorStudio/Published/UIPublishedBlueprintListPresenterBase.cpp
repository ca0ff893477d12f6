/*
 * Runs a list of published blueprints whose rows, templates and cell contents come from a derived
 * class. RefreshList builds the rows and hands them to the list view, which calls back into
 * OnGetItemByIndex for its cells. Blueprints in the shown cells whose structures are not at hand
 * are then requested, and the cells are drawn again once these arrive.
 */
#include "Features/CreatorStudio/Published/UIPublishedBlueprintListPresenterBase.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintListShownIndexPresenter.h"
#include "Framework/Looks/Pointers/MovingDetectBehaviour.h"
#include "Framework/Widgets/Lists/ListViews.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

void UIPublishedBlueprintListPresenterBase::OnAwake() {
    // Starts with no items, as there are no rows until LoadContents.
    _listView->Initialize(0, [this](ListView&, int index) { return OnGetItemByIndex(index); });
    _endMovingDetectBehaviour->OnEndMoving = [this] { RequestAndRefreshAsync(); };
}

void UIPublishedBlueprintListPresenterBase::LoadContents(BlueprintListSortType sortType, RewardsFirst rewardsFirst) {
    _sortType = sortType;
    _rewardsFirst = rewardsFirst;
    RefreshList(Rows::Anew, ListPosition::Reset);
}

void UIPublishedBlueprintListPresenterBase::RefreshList(Rows rows, ListPosition position) {
    // The position is ignored here, as neither the rows nor their count change.
    if (rows == Rows::Kept) return _listView->RefreshAllShownItems();
    // The rows come first because the list view's callback reads them. The request comes last
    // because it looks at the cells shown for the new rows.
    _rows = MakeRows(*_provider, _sortType, _rewardsFirst);
    _shownIndexPresenter->SetRecords(_rows);
    _listView->SetItemCount(static_cast<int>(_rows.size()), position);
    Framework::SetFullContentsSize(*_listView, _rows, [this](const auto& row) { return TemplateOf(row); });
    RequestAndRefreshAsync();
}

bool UIPublishedBlueprintListPresenterBase::FocusBlueprint(BlueprintGuid guid) {
    const int index = _rows.FindIndex(guid);
    // Leaves a quarter of this component's width as the offset: 200 for a width of 800.
    if (index >= 0) _listView->MoveToItem(index, GetRectTransform(*this).Size().x / 4);
    return index >= 0;
}

std::vector<BlueprintGuid> UIPublishedBlueprintListPresenterBase::ListMissing() const {
    std::vector<BlueprintGuid> missing;
    for (int i = 0; i < _listView->ShownItemCount(); ++i) {
        // Shown items carry row indices, so this holds only while the list view and _rows describe
        // the same rows.
        const auto index = static_cast<std::size_t>(_listView->ShownItem(i).ItemIndex);
        for (const auto& blueprint : _rows[index].All()) {
            if (!_structures->TryGetStructure(blueprint->Guid)) missing.push_back(blueprint->Guid);
        }
    }
    return missing;
}

Task<> UIPublishedBlueprintListPresenterBase::RequestAndRefreshAsync() {
    std::vector<BlueprintGuid> missing = ListMissing();
    // Ends the cycle: once nothing in the shown cells is missing, no request and no redraw follow.
    if (missing.empty()) co_return;
    co_await IfAlive(*this, _structures->GetBlueprintAsync(std::move(missing)));
    // The list may have been hidden during the request.
    if (Owner().IsActiveInHierarchy()) _listView->RefreshAllShownItems();
}

ListViewItem* UIPublishedBlueprintListPresenterBase::OnGetItemByIndex(int index) {
    if (index < 0 || index >= std::ssize(_rows)) return nullptr;
    const BlueprintListItem& row = _rows[static_cast<std::size_t>(index)];
    // Must be the same template that RefreshList measured for this row, or the contents' size
    // would not fit the cells.
    ListViewItem& item = _listView->NewListViewItem(TemplateOf(row));
    // Comes before LoadCell, so that the cell has its services when it is filled.
    item.InjectOnce(*_container);
    LoadCell(item, row);
    return &item;
}

void UIPublishedBlueprintListPresenterBase::Describe(ComponentRecord<UIPublishedBlueprintListPresenterBase>& record) {
    using Self = UIPublishedBlueprintListPresenterBase;
    record.Fields<&Self::_listView, &Self::_endMovingDetectBehaviour, &Self::_shownIndexPresenter>();
    record.Injects<&Self::_container, &Self::_provider, &Self::_structures>();
}

}
