/*
 * Fills a grid with one cell for each row of the collection table and counts the sets whose Pipos
 * are all collected. The grid asks GetCell for an item by index, and a tap on that item opens the
 * detail popup at the same index. A CollectionPanelRefresh signal updates the shown cells and the
 * count.
 */
#include "Features/Collections/Pipos/UIPipoCollectionBookPanelPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Collections/Books/CollectionSignals.h"
#include "Features/Collections/Pipos/PipoCollectionBookService.h"
#include "Features/Collections/Pipos/UIPipoCollectionBookCellPresenter.h"
#include "Features/Collections/Pipos/UIPipoCollectionBookDetailPopupPresenter.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

void UIPipoCollectionBookPanelPresenter::OnStart() {
    SetGroupCount();
    // The number of items is taken from the table once here; Refresh redraws the items without
    // changing it.
    _gridView->Initialize(_pipoCollectionTable->Count(),
                          [this](GridView&, int index, int, int) { return GetCell(index); });
    _refresh = _signalBus->Subscribe<CollectionPanelRefresh>([this](const auto&) { Refresh(); });
}

ListViewItem* UIPipoCollectionBookPanelPresenter::GetCell(int index) {
    ListViewItem& item = _gridView->NewListViewItem();
    // Has to precede LoadContents, because the cell's services are null until they are injected.
    item.InjectOnce(*_diContainer);
    // The index is captured by value and the callback is set anew at each load, so an item handed
    // out again opens the collection it now shows.
    item.GetComponent<UIPipoCollectionBookCellPresenter>()->LoadContents(
        _pipoCollectionTable->begin()[index],
        [=, this] { _opening.Run([=, this] { return OpenDetailAsync(index); }); });
    return &item;
}

void UIPipoCollectionBookPanelPresenter::SetGroupCount() const {
    // Counts collected sets whether or not their reward has been taken: three full sets among
    // twelve read "3 / 12".
    const auto complete = std::ranges::count_if(*_pipoCollectionTable, [this](const PipoCollectionInfo& info) {
        return _pipoCollectionBookService->HasCollectedAllPipos(info.Key);
    });
    _groupCountText->Text = fmt::format("{} / {}", complete, _pipoCollectionTable->Count());
}

void UIPipoCollectionBookPanelPresenter::Refresh() const {
    _gridView->RefreshAllShownItems();
    SetGroupCount();
}

Task<> UIPipoCollectionBookPanelPresenter::OpenDetailAsync(int index) {
    using View = UIPipoCollectionBookDetailPopupPresenter;
    auto* popup =
        co_await IfAlive(*this, PopupViews::OpenAsync<View>(*_popupOpener, "UIPipoCollectionBookDetailPopup"));
    // The grid index doubles as the popup's position, as both count the rows of the collection
    // table.
    popup->LoadContents(index);
    // Fired after loading, so listeners find the popup already filled.
    _signalBus->Fire<OpenCollectionDetailPopupSignal>();
}

void UIPipoCollectionBookPanelPresenter::Describe(ComponentRecord<UIPipoCollectionBookPanelPresenter>& record) {
    using Self = UIPipoCollectionBookPanelPresenter;
    record.Fields<&Self::_gridView, &Self::_groupCountText>();
    record.Injects<&Self::_pipoCollectionTable, &Self::_pipoCollectionBookService, &Self::_popupOpener,
                   &Self::_diContainer, &Self::_signalBus>();
}

namespace {
const RegisterComponent<UIPipoCollectionBookPanelPresenter> registeredUIPipoCollectionBookPanelPresenter;
}

}
