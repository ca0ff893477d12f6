/*
 * Opens the detail popup of a map and binds the objects that the popup's work needs into the main
 * scene. ShowAsync asks for the makers of the map and the room in one request, opens the popup
 * only when the answer is there, and then fills it.
 */
#include "Features/PlaySquare/Detail/PlayMapDetailPopupOpener.h"

#include <algorithm>

#include "Engine/Injection/Container.h"
#include "Features/PlaySquare/Detail/DeletedFavoritePlayMapNotifyPopup.h"
#include "Features/PlaySquare/Detail/GonePlayMapNotice.h"
#include "Features/PlaySquare/Detail/PlayMapDetailPopupServant.h"
#include "Features/PlaySquare/Detail/UIPlayMapDetailPopupPresenter.h"
#include "Features/PlaySquare/Rating/PlayMapEvaluatePopup.h"
#include "Features/PlaySquare/Rating/PlayMapReviewer.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/PopupViews.h"
#include "Network/Player/UserQueryApi.h"

namespace Nimb::Game {

namespace {

// A maker who is gone leaves his maps behind.
std::optional<UserInfoRecord> FindUser(const std::vector<UserInfoRecord>& users, const Mid& mid) {
    // The user is copied out of the list. A missing one gives nullopt, for which the popup hides
    // the portrait.
    const auto found = std::ranges::find(users, mid, &UserInfoRecord::Mid);
    return found == users.end() ? std::nullopt : std::optional(*found);
}

void BindDetails(Container& container) {
    container.BindSingle<GonePlayMapNotice>();
    container.BindSingle<PlayMapReviewer>();
    container.BindSingle<PlayMapEvaluatePopupOpener>();
    container.BindSingle<PlayMapDetailPopupServant>();
    container.BindSingle<PlayMapDetailPopupOpener>();
    container.BindSingle<DeletedFavoritePlayMapNotifyPopupOpener>();
}

const Framework::RegisterMainScenePart registeredPlayMapDetails("PlayMapDetails", &BindDetails);

}

Task<> PlayMapDetailPopupOpener::ShowAsync(Room room, Map map) {
    std::vector<Mid> mids{map->OwnerMid};
    // The map's owner stays in front. Owners 7 and 9 give the list 7, 9; if both are 7, the list
    // is just 7, and front and back are the same person.
    if (room && room->OwnerMid != map->OwnerMid) mids.push_back(room->OwnerMid);
    const auto users = co_await _userQueryApi.GetUserInfoListAsync(Network::GetUserInfoReqKindFlag::All, mids);
    auto* popup = co_await PopupViews::OpenAsync<UIPlayMapDetailPopupPresenter>(_popupOpener, "UIPlayMapDetailPopup");
    // The map goes in before the room, because LoadRoom reads the map and its owner from what
    // LoadContents has stored.
    popup->LoadContents(std::move(map), FindUser(users, mids.front()));
    if (room) popup->LoadRoom(std::move(room), FindUser(users, mids.back()));
}

}
