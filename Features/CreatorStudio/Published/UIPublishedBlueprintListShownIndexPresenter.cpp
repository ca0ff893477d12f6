/*
 * Shows a running number on a plate while a list is dragged. SetRecords turns the rows into
 * running totals, and each late update looks up the total of the last row in view. The totals must
 * belong to the rows that the list view shows, so they are set anew whenever the rows are.
 */
#include "Features/CreatorStudio/Published/UIPublishedBlueprintListShownIndexPresenter.h"

#include "Base/Interface/RectTransformUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListItems.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedBlueprintListShownIndexPresenter>
    registeredUIPublishedBlueprintListShownIndexPresenter;
}

void UIPublishedBlueprintListShownIndexPresenter::OnAwake() {
    _subscriptions += _listView->OnBeginDragList.Subscribe([this] { _plate->SetActive(true); });
    _subscriptions += _listView->OnEndDragList.Subscribe([this] { _plate->SetActive(false); });
}

void UIPublishedBlueprintListShownIndexPresenter::SetRecords(const BlueprintListItems& rows) {
    _positions.clear();
    int position = 0;
    // Rows of 2, 1 and 2 blueprints give 2, 3 and 5.
    for (const BlueprintListItem& row : rows) _positions.push_back(position += row.Count());
}

int UIPublishedBlueprintListShownIndexPresenter::FindLastPosition() const {
    const Rect view = RectTransformUtils::GetWorldRect(_listView->Viewport());
    // Goes backwards, so the first overlap found is the last row in view. A row that is only
    // partly visible counts in full.
    for (int i = _listView->ShownItemCount() - 1; i >= 0; --i) {
        const ListViewItem& cell = _listView->ShownItem(i);
        // Those beyond the edge are only being prepared.
        if (view.Overlaps(RectTransformUtils::GetWorldRect(GetRectTransform(cell)))) {
            return _positions.at(static_cast<std::size_t>(cell.ItemIndex));
        }
    }
    return 0;
}

void UIPublishedBlueprintListShownIndexPresenter::OnLateUpdate() {
    // Late, so that the number follows what the frame's updates did to the list. Nothing is
    // measured while the plate is hidden.
    if (_plate->IsActiveSelf()) _countText->Text = std::to_string(FindLastPosition());
}

void UIPublishedBlueprintListShownIndexPresenter::Describe(
    ComponentRecord<UIPublishedBlueprintListShownIndexPresenter>& record) {
    using Self = UIPublishedBlueprintListShownIndexPresenter;
    record.Fields<&Self::_listView, &Self::_plate, &Self::_countText>();
}

}
