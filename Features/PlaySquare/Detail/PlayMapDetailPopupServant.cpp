/*
 * Carries out what the player asks for in the map detail popup: liking a map, keeping it or giving
 * it up, and joining a room. Each request waits for the server, changes the local records only
 * after a success, and turns an error code into an alert, a popup or a guide. The results tell the
 * popup what to show next. Joining also takes an exit step, so that this code can close the popup
 * without knowing it.
 */
#include "Features/PlaySquare/Detail/PlayMapDetailPopupServant.h"

#include "Data/Preferences/Likes.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Features/PlaySquare/Detail/GonePlayMapNotice.h"
#include "Features/PlaySquare/Rating/PlayMapReviewer.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/IAlert.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/PlayMaps/FavoritePlayMapRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Keys = Data::PlaySquareTextKeys;

bool PlayMapDetailPopupServant::IsLike(PlayMapGuid map) const { return _services.Likes.IsLike(map); }
bool PlayMapDetailPopupServant::IsFavorite(PlayMapGuid map) const { return _services.Favorites.Has(map); }

Task<bool> PlayMapDetailPopupServant::LikeAsync(Map map) {
    // The record is shared, so its count may change during the wait. If it was 10 and is still 10
    // after a successful review, it becomes 11 here; if it is 11 by then, it is left alone.
    const std::int64_t before = map->LikeCount;
    const bool isLiked = co_await _services.Reviewer.ReviewAsync(map->PlayMapGuid, true);
    // It has been counted already where lists show the map, too.
    if (isLiked && map->LikeCount == before) ++map->LikeCount;
    co_return isLiked;
}

Task<bool> PlayMapDetailPopupServant::ToggleFavoriteAsync(Map map) {
    const PlayMapGuid guid = map->PlayMapGuid;
    // Read once, before any wait, so that the question and the request that follows agree on the
    // direction even if the favourites change meanwhile.
    const bool wasFavorite = IsFavorite(guid);
    if (wasFavorite) {
        const auto question = Format(Keys::FavoriteCancelConfirmPopupDesc, map->MapName);
        if (!co_await _services.Popups.OpenYesNoPopupAsync(Keys::FavoriteCancelConfirmPopupTitle, question))
            co_return false;
    }
    // Both branches give true only when the server has accepted the change, so a refusal is not
    // reported as a play event.
    const bool hasChanged = co_await (wasFavorite ? RemoveFavoriteAsync(guid) : AddFavoriteAsync(guid));
    // Sent for adding and for removing alike.
    if (hasChanged) _services.Events.InvokePlayEvent(PlayEventType::EnterPlayBlueprintBookmark);
    co_return hasChanged;
}

Task<bool> PlayMapDetailPopupServant::AddFavoriteAsync(PlayMapGuid map) {
    using enum Network::AddMultiModePlayMapFavoriteError;
    // A full list is refused without asking the server, with the same message that the server's
    // own refusal would bring. With a limit of 30, the 30th map still goes through and the 31st
    // stops here.
    if (_services.Favorites.Count() >= _services.Settings.PlayMapMaxFavoritesCount) {
        ShowFavoriteErrorMessage(map, SVR_ERROR_56013_MULTI_MODE_FAVORITE_PLAY_MAP_EXCEEDED_MAXIMUM);
        co_return false;
    }
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.AddMultiModePlayMapFavoriteAsync(map));
    if (const auto error = answer.TryGetError()) {
        ShowFavoriteErrorMessage(map, *error);
        co_return false;
    }
    const auto& favorite = answer.TryGetResponse()->multimodefavoriteplaymapinfo();
    // The time comes from the server's answer, in milliseconds, and not from the clock of the
    // device.
    _services.Favorites.Add({map, UtcTime(favorite.createunixtimemillisec())});
    co_return true;
}

void PlayMapDetailPopupServant::ShowFavoriteErrorMessage(PlayMapGuid map,
                                                         Network::AddMultiModePlayMapFavoriteError error) const {
    using enum Network::AddMultiModePlayMapFavoriteError;
    // A map that no longer exists is more than a failed request: the notice also takes it out of
    // the gone maps' lists and explains it in a popup, while other errors get a passing alert.
    if (error == SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO) {
        _services.GoneMaps.Tell(map, Keys::FavoriteMapError_NotExistPlayMapAlertPopupTitle,
                                Keys::FavoriteMapError_NotExistMultiModePlayMapInfo);
    } else if (error == SVR_ERROR_56013_MULTI_MODE_FAVORITE_PLAY_MAP_EXCEEDED_MAXIMUM) {
        _services.Alert.Pop(Keys::FavoriteMapError_MultiModeFavoritePlayMapExceededMaximum);
    } else {
        _services.Alert.Pop(Keys::FavoriteMapError_DefaultExceptionMessage);
    }
}

Task<bool> PlayMapDetailPopupServant::RemoveFavoriteAsync(PlayMapGuid map) {
    using enum Network::DeleteMultiModePlayMapFavoriteError;
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.DeleteMultiModePlayMapFavoriteAsync(map));
    const auto error = answer.TryGetError();
    if (!error) {
        // The local set follows the server, so a failed request leaves the map a favourite here.
        _services.Favorites.Remove(map);
    } else if (*error == SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO) {
        _services.GoneMaps.Tell(map, Keys::AlreadyDeletedPlayMapErrorTitle, Keys::AlreadyDeletedPlayMapErrorDesc);
    } else {
        _services.Alert.Pop(Keys::FavoriteMapError_DefaultExceptionMessage);
    }
    co_return !error;
}

Task<> PlayMapDetailPopupServant::JoinRoomAsync(Room room, Step exit) {
    using enum Network::JoinMultiModePlayRoomError;
    // Input is ignored for as long as the request runs, with this object as the one that asks for
    // it. The exit step is handed on to the room manager for the way into the game.
    const auto answer = co_await Framework::InputIgnoreFlagUtils::WithInputIgnore(
        _services.Rooms.JoinRoomAsync(room, {}, exit), _services.Input, this);
    const auto error = answer.TryGetError();
    if (!error) co_return;
    if (*error == SVR_ERROR_56006_NOT_EXIST_MULTI_MODE_PLAY_ROOM) {
        // The room is gone, so the popup that shows it is closed before the notice opens. The
        // other errors leave it open, and the player can try again.
        exit();
        _services.Popups.OpenOkPopupAsync(Keys::JoinRoomError_NotExistPlayRoomAlertPopupTitle,
                                          Keys::JoinRoomError_NotExistMultiModePlayRoomInfo);
    } else if (*error == SVR_ERROR_56009_MULTI_MODE_FULL_PLAY_ROOM) {
        _services.Alert.Pop(Keys::JoinRoomError_MultiModeFullPlayRoom);
    } else if (*error == SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY) {
        OpenMultiPlayTokenAcquisitionGuide();
    } else {
        _services.Alert.Pop(Keys::JoinRoomError_DefaultExceptionMessage);
    }
}

// True means that the caller has nothing more to do, not that the player has joined: errors that
// were already shown give true as well.
Task<bool> PlayMapDetailPopupServant::JoinRoomByMapGuidAsync(PlayMapGuid map, Step exit) {
    using enum Network::JoinMultiModePlayRoomByMapGuidError;
    const auto answer = co_await Framework::InputIgnoreFlagUtils::WithInputIgnore(
        _services.Rooms.JoinRoomByMapGuidAsync(map, exit), _services.Input, this);
    const auto error = answer.TryGetError();
    if (!error) co_return true;
    if (*error == SVR_ERROR_56017_NO_AVAILABLE_PLAY_ROOM) {
        // The answer is turned round. Yes, open a room, gives false, and the popup goes on to
        // create one; no gives true, and everything stays as it is.
        co_return !co_await _services.Popups.OpenYesNoPopupAsync(
            Keys::JoinRoomByGuidError_NoAvailablePlayRoomAlertPopupTitle,
            Keys::JoinRoomByGuidError_NoAvailablePlayRoom);
    }
    if (*error == SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY) {
        OpenMultiPlayTokenAcquisitionGuide();
    } else {
        _services.Alert.Pop(Keys::JoinRoomError_DefaultExceptionMessage);
    }
    co_return true;
}

void PlayMapDetailPopupServant::OpenMultiPlayTokenAcquisitionGuide() const {
    // The guide is looked up in the row of the play token, so the table decides where the player
    // is led.
    _services.AcquisitionGuides.ExecuteOrCommonErrorAlertAsync(
        _services.TimeCurrencies[TimeCurrencyType::MultiPlayToken].AcquisitionGuide);
}

}
