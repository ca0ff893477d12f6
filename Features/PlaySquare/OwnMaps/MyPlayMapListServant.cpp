/*
 * Carries out what a player does with his own maps: listing, creating, editing, deleting and
 * buying places. RefreshAsync fills the record set in _services.Maps from the server, and
 * BuildItems, GetSlotCount and TryGetUnlockPrice work from that set alone, so they are as fresh as
 * its last change. Creating and editing run through _flow and both end in TryEditAsync. Buying and
 * deleting ask the player first and then commit the server's answer through the transactor.
 */
#include "Features/PlaySquare/OwnMaps/MyPlayMapListServant.h"

#include <algorithm>

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/Container.h"
#include "Features/MapEditor/Editing/Areas/PlayMapCreator.h"
#include "Features/MapEditor/Editing/Areas/UIMultiPlayAreaEditorPresenter.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/PlaySquare/OwnMaps/UIPlayMapCreateBridgePanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Popups/CommonPopupPurchases.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<> MyPlayMapListServant::RefreshAsync() {
    // Holds the loading flag until the coroutine ends, also when a request throws.
    const Framework::LoadingFlagScope loading(_services.Loading);
    const auto maps = co_await _services.Api.GetMultiModePlayMyMapListAsync();
    const auto places = co_await _services.Api.GetMultiModeUserPlayMapInfoAsync();
    // Both answers are awaited before the set is touched, so a failed request leaves the old maps
    // and places together. With three default places and two bought ones, the player owns five.
    _services.Maps.Initialize(maps->playmapinfo(),
                              _services.Settings.PlayMapDefaultSlotCount + places->multimodepaymentplaymapslot());
}

std::pair<int, int> MyPlayMapListServant::GetSlotCount() const {
    const Data::MultiPlaySettings& settings = _services.Settings;
    return {_services.Maps.OwnedSlotCount, settings.PlayMapDefaultSlotCount + settings.PlayMapUnlockableSlotCount};
}

std::optional<Price> MyPlayMapListServant::TryGetUnlockPrice() const {
    const auto& prices = _services.Settings.PlayMapSlotUnlockCrystalPrice;
    // The number of places bought so far is the index of the next price. With three default places
    // and five owned it is 2, which picks the third price. There is no price once the list is used
    // up, nor when fewer places are owned than the default.
    const int bought = _services.Maps.OwnedSlotCount - _services.Settings.PlayMapDefaultSlotCount;
    if (bought < 0 || bought >= std::ssize(prices)) return {};
    return Price(prices[static_cast<std::size_t>(bought)]);
}

std::vector<MyPlayMapItem> MyPlayMapListServant::BuildItems() const {
    auto maps = _services.Maps.List();
    std::ranges::sort(
        maps, [](const auto& one, const auto& other) { return Model::PlayMapInfoRecordComparer()(*one, *other); });
    std::vector<MyPlayMapItem> items;
    for (const auto& map : maps) {
        // Whatever is not in the making is shown as published, whatever its status is otherwise.
        const bool isFinished = map->Status != Model::PlayMapStatus::Creating;
        items.push_back({isFinished ? PlayMapCellState::Published : PlayMapCellState::Editing, map});
    }
    // With three maps, five places owned and eight possible, this adds two empty cells and one
    // locked one, six in all. Owning all eight leaves out the locked cell, and more maps than
    // places simply add no empty ones.
    const auto [owned, total] = GetSlotCount();
    while (std::ssize(items) < owned) items.push_back({PlayMapCellState::Empty, nullptr});
    if (owned < total) items.push_back({PlayMapCellState::Locked, nullptr});
    return items;
}

void MyPlayMapListServant::CreatePlayMap() {
    _flow.Run([this] { return CreatePlayMapAsync(); });
}
void MyPlayMapListServant::ContinueEdit(const Model::PlayMapInfoRecord& map, PlayMapEditorStartOption option) {
    _flow.Run([&] { return TryEditAsync(map, option); });
}

// Takes the map by value, so the coroutine has its own copy while the record set may change during
// the wait.
Task<bool> MyPlayMapListServant::TryEditAsync(Model::PlayMapInfoRecord map, PlayMapEditorStartOption option) {
    try {
        co_await _services.Editor.EnterAsync(map, option);
        co_return true;
    } catch (const OperationCancelledException&) {
        // Passed on before the general handler can take it, so that a cancelled flow is not logged
        // and told to the player as a failure.
        throw;
    } catch (const std::exception&) {
        // Where the editor cannot begin, the way there has ended at home.
        Log::Exception(std::current_exception(), this);
    }
    _services.Alert.Pop(Data::TextKey("$client.MyMaps.LoadFailed"));
    co_return false;
}

Task<> MyPlayMapListServant::CreatePlayMapAsync() {
    auto* choices = co_await _services.Panels.PushAsync<UIPlayMapCreateBridgePanelPresenter>(
        "UIPlayMapCreateBridgePanel", _services.Container);
    // The raw pointer could outlive its panel during the waits below, so the handle is tested
    // before each use.
    const Handle<UIPlayMapCreateBridgePanelPresenter> panel(choices);
    while (true) {
        // A panel that has gone and a player who chooses nothing both end the flow, before
        // anything is created.
        const auto choice = panel ? co_await panel->WaitForResultAsync() : std::nullopt;
        if (!choice) co_return;
        const auto start = co_await _services.Starts.TryBeginAsync(*choice);
        // Without a start the player is back at the same panel and can choose again.
        if (!start) continue;
        auto* area = co_await _services.Panels.PushAsync<UIMultiPlayAreaEditorPresenter>("UIMultiPlayAreaEditorPanel",
                                                                                         _services.Container);
        // A start that brings no village of its own uses the player's. The reference may point
        // into start, which lives until the end of this round.
        const VillageRecord& village = start->Village ? *start->Village : _services.OwnVillage;
        const Price price(_services.Settings.PlayMapCreatePrice.Single());
        // Leaves the loop only when the map has been created. Otherwise the choice is offered once
        // more.
        if (co_await area->CreateAsync(village, start->Map, price, start->Source)) break;
    }
    if (panel) panel->ShowOpening();
    // The new map is there in any case, and the player finds it among his own.
    const bool isEditing =
        co_await TryEditAsync(*_services.Maps[_services.Creator.Created()], PlayMapEditorStartOption::None);
    // After a failed start of the editor the panel would go on showing the opening, so it is
    // closed. It may have gone already.
    if (!isEditing && panel) panel->Close();
}

Task<> MyPlayMapListServant::UnlockCellAsync() {
    const std::optional<Price> price = TryGetUnlockPrice();
    // Checked before the popup, so the player is not asked to confirm a price he cannot pay. The
    // check itself tells him what is missing.
    if (!price || _services.NotEnough.CheckAndAlertNotEnough(*price)) co_return;
    const CommonPopupBuilder popup = _services.Popups.Open(PlayMapTextKeys::UnlockSlotConfirmTitle)
                                         .ShowDescription(PlayMapTextKeys::UnlockSlotConfirmMessage);
    ShowTopCurrencyList(popup, _services.Currencies, UICurrencyType::Crystal, Alignment::UpperCenter);
    const bool isWanted =
        co_await ShowPrice(popup, *price).ShowActionButtonWithClose(TermTextKeys::OK, TermTextKeys::Cancel).WaitAsync();
    if (!isWanted) co_return;
    // The notice below comes after the commit, so a purchase that throws is not announced as done.
    co_await CommitAsync(_services.Transactor, _services.Api.BuyMultiModePlayMapSlotAsync());
    _services.Alert.Pop(PlayMapTextKeys::UnlockedPlayMapSlot);
}

// The shared pointer keeps the record alive while the popup is open, even if the set lets go of
// it. Its name and id are read from there.
Task<> MyPlayMapListServant::DeletePlayMapAsync(std::shared_ptr<Model::PlayMapInfoRecord> map) {
    using Keys = PlayMapTextKeys;
    const bool isWanted = co_await _services.Popups.Open(Keys::DeletePlayMapConfirmTitle)
                              .ShowDescription(Format(Keys::DeletePlayMapConfirmMessageFormat, map->MapName))
                              .ShowActionButtonWithClose(Keys::DeletePlayMapConfirmButton, TermTextKeys::Cancel)
                              .WaitAsync();
    if (!isWanted) co_return;
    co_await CommitAsync(_services.Transactor, _services.Api.DeleteMultiModePlayMapAsync(map->PlayMapGuid));
}

namespace {

// Registers through the constructor of a constant, so no other code has to name it. PlayMapStarts
// is bound along with the servant, whose Services refer to it.
const Framework::RegisterMainScenePart registeredOwnMaps("OwnPlayMaps", [](Container& container) {
    container.BindSingle<PlayMapStarts>();
    container.BindSingle<MyPlayMapListServant>();
});

}

}
