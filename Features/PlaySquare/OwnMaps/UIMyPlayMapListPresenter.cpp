/*
 * Shows the player's maps and free places as a list, and hides the button to it from players who
 * do not meet the condition. The servant supplies the items and does the work, while the list
 * presenter keeps a copy of the items, hands out cells and connects their clicks. Four kinds of
 * transaction lead back to LoadContents, so the handlers here need not refresh the list
 * themselves. Deleting a map and unlocking a place share one flow.
 */
#include "Features/PlaySquare/OwnMaps/UIMyPlayMapListPresenter.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PlaySquare/OwnMaps/UIMyPlayMapCells.h"
#include "Features/PlaySquare/Registration/PlayMapRegisterPopupOpener.h"
#include "Game/Quests/Conditions/AccountPlayConditionCheckerUtils.h"
#include "Model/Transactions/Commands/PlayMapCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void UIMyPlayMapListPresenter::OnStart() {
    // Starts with no cells, as there are no items yet. It must come before LoadContents can run,
    // which sets the count on this list.
    _listView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    const auto load = [this] { LoadContents(); };
    _subscriptions += _transactionNotifier->Subscribe<Model::PublishPlayMapCommand>(load);
    _subscriptions += _transactionNotifier->Subscribe<Model::IncreasePlayMapUnlockSlotCountCommand>(load);
    _subscriptions += _transactionNotifier->Subscribe<Model::DeletePlayMapCommand>(load);
    _subscriptions += _transactionNotifier->Subscribe<Model::UpdatePlayMapCommand>(load);
    // Not awaited: the list stays empty until the servant has refreshed.
    RefreshAsync();
}

Task<> UIMyPlayMapListPresenter::RefreshAsync() {
    co_await IfAlive(*this, _servant->RefreshAsync());
    LoadContents();
}

void UIMyPlayMapListPresenter::LoadContents() {
    // Replaced before the list is touched, because GetCell reads _items by index while the list
    // refreshes.
    _items = _servant->BuildItems();
    _listView->SetItemCount(static_cast<int>(_items.size()), ListPosition::Kept);
    _listView->RefreshAllShownItems();
    const auto [owned, total] = _servant->GetSlotCount();
    // Two maps in five places read "2/5".
    _slotCountText->Text = std::to_string(owned) + "/" + std::to_string(total);
}

ListViewItem* UIMyPlayMapListPresenter::GetCell(int index) {
    const auto& [state, map] = _items.at(static_cast<std::size_t>(index));
    // The number of the state selects the kind of cell, so the order of PlayMapCellState and that
    // of the list's templates belong together.
    ListViewItem& cell = _listView->NewListViewItem(static_cast<int>(state));
    // The exchange gives the old flag and sets it in one step: false the first time, so InitCell
    // runs, and true whenever the same cell is used again.
    if (!std::exchange(cell.IsInitialized, true)) InitCell(cell.Owner(), state);
    // Found by the base type, which serves published and edited maps alike. Items without a map
    // skip this.
    if (map) cell.GetComponent<UIPlayMapCellBasePresenter>()->LoadContents(map);
    // Must follow InitCell, which gives the locked cell the servant it asks for the price.
    if (auto* locked = cell.GetComponent<UIMyPlayMapLockedCellPresenter>()) locked->LoadContents();
    return &cell;
}

// Runs once for a cell, not once for an item. So no callback may capture a map or an index; each
// gets the map from the cell when it is clicked.
void UIMyPlayMapListPresenter::InitCell(SceneObject& cell, PlayMapCellState state) {
    Inject(cell, *_container);
    const auto remove = [this](const Map& map) { Delete(map); };
    switch (state) {
        case PlayMapCellState::Published:
            cell.GetComponent<UIMyPlayMapCellPresenter>()->Init(
                [this](const Map& map) { _playMapRegisterPopupOpener->OpenAsCompleteAsync(map); }, remove);
            break;
        case PlayMapCellState::Editing:
            cell.GetComponent<UIMyPlayMapEditingCellPresenter>()->Init(
                [this](const Map& map) { _playMapRegisterPopupOpener->OpenAsync(map); },
                [this](const Map& map) { _servant->ContinueEdit(*map); }, remove);
            break;
        case PlayMapCellState::Empty:
            cell.GetComponent<UIMyPlayMapEmptyCellPresenter>()->Init([this] { _servant->CreatePlayMap(); });
            break;
        case PlayMapCellState::Locked:
            cell.GetComponent<UIMyPlayMapLockedCellPresenter>()->Init(
                *_servant, *_enoughChecker, [this] { _flow.Run([this] { return _servant->UnlockCellAsync(); }); });
    }
}

void UIMyPlayMapListPresenter::Delete(const Map& map) {
    _flow.Run([&] { return _servant->DeletePlayMapAsync(map); });
}

void UIMyPlayMapListPresenter::Describe(ComponentRecord<UIMyPlayMapListPresenter>& record) {
    using Self = UIMyPlayMapListPresenter;
    record.Fields<&Self::_listView, &Self::_slotCountText>();
    record.Injects<&Self::_container, &Self::_servant, &Self::_playMapRegisterPopupOpener, &Self::_transactionNotifier,
                   &Self::_enoughChecker>();
}

void UIMyPlayMapButtonPresenter::OnStart() {
    // Checked once at the start. A condition met later shows only when the component starts again.
    _button->SetActive(AccountPlayConditionCheckerUtils::All(*_accountConditionChecker,
                                                             _multiPlaySettings->PlayMapCreateUserCondition));
}

void UIMyPlayMapButtonPresenter::Describe(ComponentRecord<UIMyPlayMapButtonPresenter>& record) {
    using Self = UIMyPlayMapButtonPresenter;
    record.Fields<&Self::_button>();
    record.Injects<&Self::_multiPlaySettings, &Self::_accountConditionChecker>();
}

namespace {
const RegisterComponent<UIMyPlayMapListPresenter> registeredUIMyPlayMapListPresenter;
const RegisterComponent<UIMyPlayMapButtonPresenter> registeredUIMyPlayMapButtonPresenter;
}

}
