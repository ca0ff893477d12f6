/*
 * Puts three map lists behind tabs and keeps the counts on two of them. _mapListType holds the
 * open tab, and ReopenPanel sets the visible state from it and has OpenList fill the list. The
 * favourites and the player's own maps come from record sets at hand, while the recommendations
 * may first have to be asked for. Commits that change the favourites and notices of missing maps
 * bring the counts up to date.
 */
#include "Features/PlaySquare/Lists/UIPlaySquareMapPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PlaySquare/Rooms/GonePlayMaps.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void UIPlaySquareMapPresenter::OnAwake() {
    // The number of the tab becomes the list type directly, so the tabs in the scene and the
    // values of MapListType must keep the same order.
    _subscriptions += _tabButtonGroup->OnSelectTab.Subscribe([this](int tab) {
        _mapListType = static_cast<MapListType>(tab);
        ReopenPanel();
    });
    const auto updateFavorites = [this](const auto&...) { UpdateFavoritesAsync(); };
    _subscriptions += _transactionNotifier->Subscribe(Model::TransactionType::AddFavoritePlayMap, updateFavorites);
    _subscriptions += _transactionNotifier->Subscribe(Model::TransactionType::DeleteFavoritePlayMap, updateFavorites);
    // The counts are enough here, because the lists listen to the same event and drop the map
    // themselves.
    _subscriptions += _playSquareEventBus->OnNotifyNotExistPlayMap.Subscribe([this](PlayMapGuid) { SetCounts(); });
    // Marks the tab without running the handler above, so waking up loads no list. That is left to
    // ReopenPanel.
    _tabButtonGroup->SelectTabWithoutNotify(static_cast<int>(_mapListType));
    SetCounts();
}

// The set of them changes right after the commit.
Task<> UIPlaySquareMapPresenter::UpdateFavoritesAsync() {
    co_await IfAlive(*this, NextFrame());
    SetCounts();
    // Loading a list again takes it back to its top, so this is done just for the list whose
    // content has changed.
    if (_mapListType == MapListType::Favorite) ReopenPanel();
}

void UIPlaySquareMapPresenter::SetCounts() const {
    const auto show = [](UIText& text, std::size_t count, int most) {
        text.Text = fmt::format("({}/{})", count, most);
    };
    show(*_favoriteCountText, _favorites->GetGuids().size(), _multiPlaySettings->PlayMapMaxFavoritesCount);
    // Published maps are set against all places owned. With five places, two published maps and
    // one in the making, the text is "(2/5)".
    show(*_myPlayMapCountText, PublishedMaps().size(), _playMapInfoRecordSet->OwnedSlotCount);
}

// The newest first.
std::vector<PlayMapGuid> UIPlaySquareMapPresenter::PublishedMaps() const {
    // A copy of the list, so that filtering and sorting leave the record set as it was.
    auto maps = _playMapInfoRecordSet->List();
    std::erase_if(maps, [](const auto& map) { return map->Status != Model::PlayMapStatus::Published; });
    std::ranges::stable_sort(maps, std::greater(), [](const auto& map) { return map->PublishedTime; });
    std::vector<PlayMapGuid> guids;
    for (const auto& map : maps) guids.push_back(map->PlayMapGuid);
    return guids;
}

void UIPlaySquareMapPresenter::ReopenPanel() {
    _tabFSMController->SetStateWithoutTransition(static_cast<int>(_mapListType));
    // The loading flag covers the request for recommendations. The other two lists give back an
    // empty task and fetch their pages on their own.
    Framework::LoadingFlagUtils::WithLoading(OpenList(_mapListType), *_loadingFlag);
}

Task<> UIPlaySquareMapPresenter::OpenList(MapListType type) {
    switch (type) {
        case MapListType::Recommend: return _recommendMapListPresenter->OpenAsync();
        case MapListType::Favorite: _favoriteMapListPresenter->LoadContents(_favorites->GetGuids()); break;
        case MapListType::MyPlayMap: _myPlayMapListPresenter->LoadContents(PublishedMaps()); break;
    }
    return {};
}

Task<> UIPlaySquareMapPresenter::SetExternMapSearch(PlayMapGuid guid) {
    // Selected without notice, since the handler would open the list a second time beside the call
    // below. The type and the state are therefore set by hand.
    _tabButtonGroup->SelectTabWithoutNotify(static_cast<int>(MapListType::Recommend));
    _mapListType = MapListType::Recommend;
    _tabFSMController->SetStateWithoutTransition(static_cast<int>(_mapListType));
    // Has to end first, because it resets the search and would wipe out the single map set next.
    co_await IfAlive(*this, _recommendMapListPresenter->OpenAsync());
    // The record is dereferenced unchecked, so the caller must have put the map into _maps before.
    _recommendMapListPresenter->SetExternSearchMapList(*_maps->Get(guid));
    _recommendMapListPresenter->SelectItem(guid);
}

void UIPlaySquareMapPresenter::FocusMyPlayMap(PlayMapGuid guid) {
    _tabButtonGroup->SelectTab(static_cast<int>(MapListType::MyPlayMap));
    _myPlayMapListPresenter->SelectItem(guid);
}

void UIPlaySquareMapPresenter::Describe(ComponentRecord<UIPlaySquareMapPresenter>& record) {
    using Self = UIPlaySquareMapPresenter;
    record.Fields<&Self::_tabFSMController, &Self::_tabButtonGroup, &Self::_recommendMapListPresenter,
                  &Self::_favoriteMapListPresenter, &Self::_myPlayMapListPresenter, &Self::_favoriteCountText,
                  &Self::_myPlayMapCountText>();
    record.Injects<&Self::_favorites, &Self::_playMapInfoRecordSet, &Self::_maps, &Self::_playSquareEventBus,
                   &Self::_transactionNotifier, &Self::_multiPlaySettings, &Self::_loadingFlag>();
}

namespace {
const RegisterComponent<UIPlaySquareMapPresenter> registeredUIPlaySquareMapPresenter;
}

}
