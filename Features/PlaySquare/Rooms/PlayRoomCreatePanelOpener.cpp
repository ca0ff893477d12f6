/*
 * Looks up the map's owner first and pushes the panel only with that answer in hand, so that the
 * new panel is filled with map and maker in one step.
 */
#include "Features/PlaySquare/Rooms/PlayRoomCreatePanelOpener.h"

#include "Features/PlaySquare/Rooms/UIPlayRoomCreatePanelPresenter.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"
#include "Network/Player/UserQueryApi.h"

namespace Nimb::Game {

Task<> PlayRoomCreatePanelOpener::PushAsync(std::shared_ptr<PlayMapInfoRecord> map) {
    const UserInfoRecord maker = co_await _userQueryApi.GetSimpleUserAsync(map->OwnerMid);
    auto* panel =
        co_await _panelOpener.PushAsync<UIPlayRoomCreatePanelPresenter>("UIPlayRoomCreatePanel", _diContainer);
    panel->LoadContents(std::move(map), maker);
}

}
