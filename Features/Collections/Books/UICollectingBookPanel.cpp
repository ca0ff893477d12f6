/*
 * Shows the collecting books in a grid, one cell for each row of the book table, with a count of
 * the completed ones. OnStart sets up the grid, subscribes to the refresh signal, refreshes once
 * and then scrolls to a book of interest. The grid asks GetCell for its cells by index, so an
 * index here is a position in the table. A tap on a cell goes through OpenDetailAsync to the
 * detail popup, and GetAsync finds a cell by its group key.
 */
#include "Features/Collections/Books/UICollectingBookPanel.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Books/CollectingBookDetailPopupOpener.h"
#include "Features/Collections/Books/CollectionSignals.h"
#include "Features/Collections/Books/UICollectingBookGroupCell.h"
#include "Framework/Widgets/Lists/ListViews.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"

namespace Nimb::Game {

void UICollectingBookPanel::OnStart() {
    // Comes first, because Refresh and FocusFirst below both work on the initialized grid.
    _loopGridView->Initialize(_collectingBookTable->Count(),
                              [this](GridView&, int index, int, int) { return GetCell(index); });
    _refresh = _signalBus->Subscribe<CollectionPanelRefresh>([this](const auto&) { Refresh(); });
    Refresh();
    FocusFirst();
}

ListViewItem* UICollectingBookPanel::GetCell(int index) {
    ListViewItem& item = _loopGridView->NewListViewItem();
    auto& cell = *item.GetComponent<UICollectingBookGroupCell>();
    // The handler is set only when InjectOnce injects. It takes the key from the cell and captures
    // no index, so it stays right when the item is loaded with another book.
    if (item.InjectOnce(*_diContainer)) {
        cell.SetOnClickDetailOpenButton(
            [this](BlockGroupKey key) { _opening.Run([=, this] { return OpenDetailAsync(key); }); });
    }
    cell.LoadContents(_collectingBookTable->begin()[index].Key);
    return &item;
}

void UICollectingBookPanel::ShowCount() const {
    const auto completed = std::ranges::count_if(*_collectingBookTable, [this](const CollectingBookInfo& book) {
        return _collectingBookChecker->IsCompletedByGroup(book.Key);
    });
    _groupCountText->Text = fmt::format("{} / {}", completed, _collectingBookTable->Count());
}

void UICollectingBookPanel::FocusFirst() const {
    const CollectingBookTable& books = *_collectingBookTable;
    // The whole table is searched for a reward before new blocks count at all. With a new block in
    // row 2 and a reward in row 5, the grid moves to 5. With neither, it isn't moved.
    auto first = std::ranges::find_if(
        books, [this](const CollectingBookInfo& book) { return _collectingBookChecker->CanGetReward(book.Key); });
    if (first == books.end()) {
        first = std::ranges::find_if(books, [this](const CollectingBookInfo& book) {
            return std::ranges::any_of(
                (*_collectingBookRichTable)[book.Key].GroupMemberInfos,
                [this](const auto& member) { return _newBlockRegistry->Contains(member.first); });
        });
    }
    if (first != books.end()) _loopGridView->MoveToItem(static_cast<int>(first - books.begin()));
}

void UICollectingBookPanel::Refresh() {
    _preference->EnableCollectionBookBridgeBlockNewDot.Set(false);
    ShowCount();
    _loopGridView->RefreshAllShownItems();
}

Task<> UICollectingBookPanel::OpenDetailAsync(BlockGroupKey key) {
    // The signal goes out only once the opener's task is done. The code after the wait reads a
    // member, so IfAlive ties the wait to this panel.
    co_await IfAlive(*this, _detailPopupOpener->OpenAsync(key));
    _signalBus->Fire<OpenCollectionDetailPopupSignal>();
}

Task<SceneObject*> UICollectingBookPanel::GetAsync(std::optional<std::string> argument) {
    int key = 0;
    // A missing argument, or one that doesn't begin with a number, leaves the key at 0, which is
    // then looked up like any other. "12" gives 12.
    if (argument) std::from_chars(argument->data(), argument->data() + argument->size(), key);
    const int index = _collectingBookTable->IndexOf(BlockGroupKey(key));
    if (index < 0) return Task<SceneObject*>::FromResult(static_cast<SceneObject*>(nullptr));
    Framework::MovePanelToItemCenterByIndex(*_loopGridView, index);
    // Only shown items can be found, so the grid has to move first. If the cell still isn't there,
    // the answer is null, as for an unknown key.
    const ListViewItem* cell = _loopGridView->FindShownItem(index);
    return Task<SceneObject*>::FromResult(cell ? &cell->Owner() : nullptr);
}

void UICollectingBookPanel::Describe(ComponentRecord<UICollectingBookPanel>& record) {
    using Self = UICollectingBookPanel;
    record.Fields<&Self::_loopGridView, &Self::_groupCountText>();
    record.Injects<&Self::_diContainer, &Self::_collectingBookTable, &Self::_collectingBookRichTable,
                   &Self::_newBlockRegistry, &Self::_collectingBookChecker, &Self::_preference,
                   &Self::_detailPopupOpener, &Self::_signalBus>();
}

namespace {
const RegisterComponent<UICollectingBookPanel> registeredUICollectingBookPanel;
}

}
