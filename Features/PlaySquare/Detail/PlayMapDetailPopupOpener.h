#pragma once

#include <memory>

#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"
#include "Model/Records/PlayMaps/PlayMapInfoRecord.h"

namespace Nimb::Framework {
class PopupOpener;
}
namespace Nimb::Network {
struct IUserQueryApi;
}

namespace Nimb::Game {

class UIPlayMapDetailPopupPresenter;

// Shows all that there is to know of a map, alone or with one of the rooms where it is played.
class PlayMapDetailPopupOpener : public Object {
public:
    using Map = std::shared_ptr<PlayMapInfoRecord>;
    using Room = IPlaySquareRoomManager::Room;

    PlayMapDetailPopupOpener(Framework::PopupOpener& popupOpener, Network::IUserQueryApi& userQueryApi)
        : _popupOpener(popupOpener), _userQueryApi(userQueryApi) {}

    // Both end when the popup is open.
    Task<> OpenAsync(Map playMapInfoRecord) { return OpenAsync(nullptr, std::move(playMapInfoRecord)); }
    Task<> OpenAsync(Room playRoomInfoRecord, Map playMapInfoRecord) {
        return _opening.Run([&] { return ShowAsync(std::move(playRoomInfoRecord), std::move(playMapInfoRecord)); });
    }

private:
    Task<> ShowAsync(Room room, Map map);

    Framework::PopupOpener& _popupOpener;
    Network::IUserQueryApi& _userQueryApi;
    OneFlow _opening;
};

}
