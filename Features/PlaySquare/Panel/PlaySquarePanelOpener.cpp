/*
 * Opens the panel of the square on fresh data and, after a game, tells the player why the room
 * ended and asks for his verdict. The ways to open it differ in the function that they give to
 * PushAsync, which removes an old panel, loads maps, rooms and favorites, pushes a new panel and
 * then runs that function on it. SearchAsync serves both a panel that has just been pushed and one
 * that is already active.
 */
#include "Features/PlaySquare/Panel/PlaySquarePanelOpener.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Tasks/Await.h"
#include "Features/PlaySquare/OwnMaps/MyPlayMapListServant.h"
#include "Features/PlaySquare/Panel/UIPlaySquarePanelPresenter.h"
#include "Features/PlaySquare/Rating/PlayMapEvaluatePopup.h"
#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"
#include "Features/PlaySquare/Rooms/TemporaryPlayMapInfoRecordSetRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Model/Records/PlayMaps/FavoritePlayMapRecordSet.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<> PlaySquarePanelOpener::OpenAsync(PlaySquareTabType tabType) {
    return PushAsync([=](UIPlaySquarePanelPresenter& panel) {
        panel.LoadContents(tabType);
        return Task<>();
    });
}

Task<> PlaySquarePanelOpener::OpenAsync(AfterPlayRoom after) {
    co_await OpenAsync(PlaySquareTabType::Room);
    // Not awaited, so the caller goes on as soon as the panel is there, while the alerts and the
    // rating follow in their own time.
    PlayTaskAsync(std::move(after));
}

Task<> PlaySquarePanelOpener::OpenWithFocusMyPlayMapAsync(PlayMapGuid playMap) {
    return PushAsync([=](UIPlaySquarePanelPresenter& panel) {
        panel.LoadContentsWithFocusMyPlayMap(playMap);
        return Task<>();
    });
}

Task<> PlaySquarePanelOpener::OpenAndSearchAsync(PlayMapGuid playMap) {
    return PushAsync([=, this](UIPlaySquarePanelPresenter& panel) -> Task<> {
        panel.LoadContents(PlaySquareTabType::Map);
        // The result can be dropped: SearchAsync has told the player of a failure, and the panel
        // stays open on the Map tab either way.
        co_await SearchAsync(&panel, playMap);
    });
}

Task<bool> PlaySquarePanelOpener::TrySearchAsync(PlayMapGuid playMap) {
    const SceneObject* top = _services.Panels.PanelStack().GetActivePanel();
    auto* panel = top ? top->GetComponent<UIPlaySquarePanelPresenter>() : nullptr;
    // Leaves before any popup is closed and before anything is asked of the server.
    if (!panel) co_return false;
    _services.Popups.CloseAll();
    co_return co_await SearchAsync(panel, playMap);
}

Task<bool> PlaySquarePanelOpener::SearchAsync(Handle<UIPlaySquarePanelPresenter> panel, PlayMapGuid playMap) {
    const auto answer = co_await _services.Api.GetMultiModePlayMapInfoListByGuidAsync({playMap});
    // Stored before the lookup, since the record is read from the shared set and not from the
    // answer.
    _services.Maps.AddOrUpdate(answer->playmapinfolist());
    const auto map = _services.Maps.Get(playMap);
    // A deleted map may still come back as a record, so its status has to be checked besides its
    // presence.
    if (!map || map->Status == Model::PlayMapStatus::Deleted) {
        _services.Alert.Pop(PlaySquareTextKeys::PlayMapInfoError_NotExistMultiModePlayMapInfo);
        co_return false;
    }
    // The panel may have gone while the server was answering, so the handle is tested here. The
    // result is true even then, because it speaks of the map and not of the panel.
    if (panel) co_await panel->SetExternMapSearch(playMap);
    co_return true;
}

Task<> PlaySquarePanelOpener::PushAsync(Show show) {
    return _opening.Run([=, this]() -> Task<> {
        // Lives until the coroutine ends, so it covers the loading, the push and the show
        // function, also when one of them throws.
        const Framework::LoadingFlagScope loading(_services.Loading);
        // Has to end before the push, so that the panel never starts on the data of an earlier
        // visit.
        co_await InitAsync();
        auto* panel =
            co_await _services.Panels.PushAsync<UIPlaySquarePanelPresenter>("UIPlaySquarePanel", _services.Container);
        co_await show(*panel);
    });
}

Task<> PlaySquarePanelOpener::InitAsync() {
    // A square that is open somewhere below would lack its maps.
    _services.Panels.PanelStack().TryRemoveLastImmediate<UIPlaySquarePanelPresenter>();
    // Cleared before the requests start, because clearing later could wipe out what they bring.
    _services.Maps.Clear();
    // The three requests run side by side, and the task ends when the last of them has ended.
    return WhenAll(_services.OwnMaps.RefreshAsync(), _services.Rooms.GetRoomListAsync(false), LoadFavoritesAsync());
}

Task<> PlaySquarePanelOpener::LoadFavoritesAsync() {
    const auto answer = co_await _services.Api.GetMultiModePlayMapFavoriteInfosAsync();
    _services.Favorites.Init(answer->favoritemultimodeplaymapinfos());
}

void PlaySquarePanelOpener::TellOfKick() const {
    // Turns minutes into seconds: a setting of 90 gives 5400.
    const Seconds open(_services.Settings.MultiModePlayRoomMaxMaintainTimeMin * 60);
    _services.Alert.Pop(
        Format(PlaySquareTextKeys::ServerKickNotifyAlertText,
               _services.Times.Format(open, TimeSpanFormatStyle::WithUnitFixedCount1, LeadingZeros::Hidden)));
}

// Not while the screen is still covered.
Task<> PlaySquarePanelOpener::PlayTaskAsync(AfterPlayRoom after) {
    constexpr double timeToRead = 3;
    co_await WaitWhile([this] { return static_cast<bool>(_services.Input); });
    // A kick goes before a disconnect, so a player to whom both apply gets one alert and not two.
    if (after.WasKicked) {
        TellOfKick();
    } else if (after.WasDisconnected) {
        _services.Alert.Pop(EmbeddedTextRepo::Get(ErrorTextKeys::ServerRequestFailedDisconnectDesc));
    }
    // Gives the alert its time before the rating popup comes up. Without an alert there is no
    // pause.
    if (after.WasKicked || after.WasDisconnected) co_await Delay(timeToRead);
    if (after.ToRate) co_await _services.Verdicts.OpenAsync(*after.ToRate);
}

}
