/*
 * Shows a long list of map ids page by page in a grid. LoadContents takes the ids, LoadPageAsync
 * gets the records for the next ones and appends those that can be shown to _savedMapList, and
 * GetCell draws from there and asks for another page at the last cell. _savedMapList has to stay
 * the beginning of _playMapGuidList, because its size is the place where the next page starts.
 * _listCount tells a page that is still on its way that the list has been replaced.
 */
#include "Features/PlaySquare/Lists/UIPlaySquareMapListPresenter.h"

#include <algorithm>

#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PlaySquare/Detail/PlayMapDetailPopupOpener.h"
#include "Features/PlaySquare/Rooms/GonePlayMaps.h"
#include "Model/Transactions/Commands/PlayMapCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

void UIPlaySquareMapListCellPresenter::SetFavorite(bool isFavorite) {
    _favoriteFSMController->SetStateWithoutTransition(isFavorite);
}

void UIPlaySquareMapListCellPresenter::Describe(ComponentRecord<UIPlaySquareMapListCellPresenter>& record) {
    record.Extends<UIPlayMapCellBasePresenter>();
    record.Fields<&UIPlaySquareMapListCellPresenter::_favoriteFSMController>();
}

void UIPlaySquareMapListPresenter::OnAwake() {
    // Takes whatever arguments come, so that one handler serves both the subscriptions by
    // transaction type and the one by command.
    const auto refresh = [this](const auto&...) { RefreshCellsAsync(); };
    using enum Model::TransactionType;
    _subscriptions += _transactionNotifier->Subscribe(AddFavoritePlayMap, refresh);
    _subscriptions += _transactionNotifier->Subscribe(DeleteFavoritePlayMap, refresh);
    _subscriptions += _transactionNotifier->Subscribe<Model::LikePlayMapCommand>(refresh);
    _subscriptions += _playSquareEventBus->OnNotifyNotExistPlayMap.Subscribe(
        [this](PlayMapGuid guid) { HandleOnNotifyNotExistPlayMap(guid); });
    _loopGridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
}

// Whoever changes what the cells show does so right after the commit.
Task<> UIPlaySquareMapListPresenter::RefreshCellsAsync() {
    co_await IfAlive(*this, NextFrame());
    _loopGridView->RefreshAllShownItems();
}

void UIPlaySquareMapListPresenter::LoadContents(std::vector<PlayMapGuid> guids) {
    // A page still loading for the former list sees the new number after its wait and gives up.
    ++_listCount;
    _playMapGuidList = std::move(guids);
    _savedMapList.clear();
    // Has to be cleared here, since a load that gives up leaves the flag as it is, and GetCell
    // would then ask for no further page.
    _isRequestMapInfos = false;
    Show(ListPosition::Reset);
    if (HasMore()) LoadPageAsync();
}

void UIPlaySquareMapListPresenter::Show(ListPosition position) {
    _loopGridView->SetItemCount(static_cast<int>(_savedMapList.size()), position);
    _loopGridView->RefreshAllShownItems();
    // Goes by the ids and not by the maps fetched so far, so a list whose first page is still
    // loading does not look empty.
    _listFSMController->SetStateWithoutTransition(!_playMapGuidList.empty());
}

// A map without a record counts as gone too, so this tells something about an id only after
// FetchAsync has asked for it.
bool UIPlaySquareMapListPresenter::IsGone(PlayMapGuid guid) const {
    const auto map = _maps->Get(guid);
    return !map || map->Status == Model::PlayMapStatus::Deleted;
}

// Goes on at once when all maps of a page are gone, since there is no cell to ask for the next one.
Task<> UIPlaySquareMapListPresenter::LoadPageAsync() {
    // Has the type of an iterator difference, which std::min below needs. With 70 ids and none
    // gone, the pages hold 30, 30 and 10.
    constexpr std::ptrdiff_t pageSize = 30;
    const int list = _listCount;
    const std::size_t shown = _savedMapList.size();
    // Set before the first wait, so that a last cell drawn again meanwhile does not start a second
    // load.
    _isRequestMapInfos = true;
    // The list that asks for more is still being filled.
    if (shown > 0) co_await IfAlive(*this, NextFrame());
    if (list != _listCount) co_return;
    while (HasMore() && _savedMapList.size() == shown) {
        // Worked out anew in each round, since ids may have been erased during the wait and older
        // iterators would be invalid.
        const auto next = _playMapGuidList.begin() + std::ssize(_savedMapList);
        std::vector<PlayMapGuid> page(next, next + std::min(pageSize, _playMapGuidList.end() - next));
        co_await IfAlive(*this, FetchAsync(page));
        if (list != _listCount) co_return;
        std::erase_if(page, [this](PlayMapGuid guid) { return IsGone(guid); });
        _savedMapList.insert(_savedMapList.end(), page.begin(), page.end());
    }
    _isRequestMapInfos = false;
    // The first page starts at the top, while a later one must not move the player from where he
    // has scrolled to.
    Show(shown == 0 ? ListPosition::Reset : ListPosition::Kept);
}

// What the server does not know any more leaves all lists.
Task<> UIPlaySquareMapListPresenter::FetchAsync(std::vector<PlayMapGuid> page) {
    // Maps that are in the repo already cost no request.
    const std::vector<PlayMapGuid> missing = _maps->GetNotExistsGuids(page);
    if (!missing.empty()) {
        const auto answer = co_await IfAlive(*this, _multiPlayApi->GetMultiModePlayMapInfoListByGuidAsync(missing));
        _maps->AddOrUpdate(answer->playmapinfolist());
    }
    for (const PlayMapGuid guid : page) {
        if (IsGone(guid)) _goneMaps->Remove(guid);
    }
}

ListViewItem* UIPlaySquareMapListPresenter::GetCell(int index) {
    if (index >= std::ssize(_savedMapList)) return nullptr;
    ListViewItem& shown = _loopGridView->NewListViewItem();
    shown.InjectOnce(*_container);
    auto& cell = *shown.GetComponent<UIPlaySquareMapListCellPresenter>();
    const PlayMapGuid guid = _savedMapList[static_cast<std::size_t>(index)];
    cell.Init([this](const auto& map) { SelectItem(map->PlayMapGuid); });
    cell.LoadContents(_maps->Get(guid));
    cell.SetFavorite(_favorites->Has(guid));
    // With 30 of 70 maps shown, drawing index 29 asks for the page that starts at index 30.
    if (index + 1 == std::ssize(_savedMapList) && HasMore() && !_isRequestMapInfos) LoadPageAsync();
    return &shown;
}

void UIPlaySquareMapListPresenter::SelectItem(PlayMapGuid guid) { _detail->OpenAsync(_maps->Get(guid)); }

void UIPlaySquareMapListPresenter::HandleOnNotifyNotExistPlayMap(PlayMapGuid guid) {
    // Erased from both lists, so that the shorter one remains the beginning of the longer. During
    // a load the grid is left alone, as LoadPageAsync shows the result when it ends.
    if (std::erase(_playMapGuidList, guid) == 0) return;
    std::erase(_savedMapList, guid);
    if (!_isRequestMapInfos) Show(ListPosition::Kept);
}

void UIPlaySquareMapListPresenter::Describe(ComponentRecord<UIPlaySquareMapListPresenter>& record) {
    using Self = UIPlaySquareMapListPresenter;
    record.Fields<&Self::_loopGridView, &Self::_listFSMController>();
    record.Injects<&Self::_container, &Self::_favorites, &Self::_maps, &Self::_goneMaps, &Self::_playSquareEventBus,
                   &Self::_multiPlayApi, &Self::_transactionNotifier, &Self::_detail>();
}

namespace {
const RegisterComponent<UIPlaySquareMapListCellPresenter> registeredUIPlaySquareMapListCellPresenter;
const RegisterComponent<UIPlaySquareMapListPresenter> registeredUIPlaySquareMapListPresenter;
}

}
