/*
 * Packs blueprints into rows, tells the list view how many cells there are, and fills a cell when
 * the view asks for its index. Larger blueprints get a row of their own, while Half ones can share
 * a row of two. When HasMore is true, one index behind the last row stands for the loading cell,
 * and serving it calls RequestMore. Initialize has to run before anything that touches _list.
 */
#include "Features/BlueprintCatalog/Lists/BlueprintListDecorator.h"

#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintMarketCellPresenter.h"
#include "Framework/Widgets/Lists/ListViews.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"

namespace Nimb::Game {

namespace {

// Of the list. Those before it are the sizes of rows.
constexpr int loadingCell = 3;

}

void BlueprintListDecorator::Initialize(ListView& list) {
    _list = list;
    // The view starts with no items and gets its real count from RefreshListView below. The
    // callback holds a Handle, so a view that outlives this object gets null.
    list.Initialize(
        0, [self = Handle(this)](ListView&, int index) { return self ? self->OnGetItemByIndex(index) : nullptr; });
    _refresh = _services.Events.OnRefresh.Subscribe([this](BlueprintGuid) { _list->RefreshAllShownItems(); });
    RefreshListView(ListPosition::Reset);
}

// Each entry is the index of a cell kind: five rows with more to come give six entries, the last
// being loadingCell.
void BlueprintListDecorator::RefreshListView(ListPosition position) const {
    std::vector<int> cells;
    for (const BlueprintListItem& row : _rows) cells.push_back(static_cast<int>(row.ButtonSize));
    if (HasMore()) cells.push_back(loadingCell);
    _list->SetItemCount(static_cast<int>(cells.size()), position);
    Framework::SetFullContentsSize(*_list, cells);
}

void BlueprintListDecorator::AddInfo(Record blueprint) {
    const BlueprintButtonSize size = GetBlueprintButtonSize(*blueprint);
    if (_order == BlueprintOrder::Kept) return _rows.Append(std::move(blueprint), size);
    // For Half A, a larger B and Half C, A waits, B becomes row 0, and A with C becomes row 1.
    // Kept order would give three rows instead.
    if (size != BlueprintButtonSize::Half) {
        _rows.emplace_back(std::move(blueprint), size);
    } else if (_unpairedHalf) {
        _rows.emplace_back(std::vector{std::exchange(_unpairedHalf, nullptr), std::move(blueprint)});
    } else {
        _unpairedHalf = std::move(blueprint);
    }
}

// The row stays single: in Paired order a later Half starts to wait anew instead of joining it.
void BlueprintListDecorator::AppendUnpairedHalf() {
    if (_unpairedHalf) _rows.emplace_back(std::vector{std::exchange(_unpairedHalf, nullptr)});
}

BlueprintButtonSize BlueprintListDecorator::GetBlueprintButtonSize(const BlueprintRecord& blueprint) const {
    return ButtonSizeOf(blueprint, _services.Attractions);
}

BlueprintListDecorator::Record BlueprintListDecorator::Find(BlueprintGuid guid) const {
    return _unpairedHalf && _unpairedHalf->Guid == guid ? _unpairedHalf : _rows.Find(guid);
}

std::size_t BlueprintListDecorator::Count() const { return _rows.GetAllBlueprint().size() + (_unpairedHalf ? 1 : 0); }

SceneObject* BlueprintListDecorator::GetCell(int itemIndex) const {
    const ListViewItem* item = _list->FindShownItem(itemIndex);
    return item ? &item->Owner() : nullptr;
}

ListViewItem* BlueprintListDecorator::OnGetItemByIndex(int index) {
    // This has to come before the range check, which would turn the same index away. The view may
    // ask for this cell repeatedly, so RequestMore must bear repeated calls.
    if (index == std::ssize(_rows) && HasMore()) {
        RequestMore();
        return &_list->NewListViewItem(loadingCell);
    }
    if (index < 0 || index >= std::ssize(_rows)) return nullptr;
    const BlueprintListItem& row = _rows[static_cast<std::size_t>(index)];
    ListViewItem& item = _list->NewListViewItem(static_cast<int>(row.ButtonSize));
    item.InjectOnce(_services.DiContainer);
    item.GetComponent<UIBlueprintMarketGroupCellPresenter>()->LoadContents(row);
    return &item;
}

}
