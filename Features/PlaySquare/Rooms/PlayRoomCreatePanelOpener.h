/*
 * Opens the panel for creating a room, running each opening through a single OneFlow member. The
 * panel opener, container and user query are held by reference and must outlive this object.
 */
#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/Fwd.h"

namespace Nimb::Framework {
class PanelOpener;
}
namespace Nimb::Network {
struct IUserQueryApi;
}

namespace Nimb::Game {

// Lets the player open a room for a map.
class PlayRoomCreatePanelOpener : public Object {
public:
    PlayRoomCreatePanelOpener(Framework::PanelOpener& panelOpener, Container& diContainer,
                              Network::IUserQueryApi& userQueryApi)
        : _panelOpener(panelOpener), _diContainer(diContainer), _userQueryApi(userQueryApi) {}

    // Ends when the panel is there.
    Task<> OpenAsync(std::shared_ptr<PlayMapInfoRecord> map) {
        // PushAsync takes the map by value, so its coroutine keeps the record alive while it
        // waits.
        return _open.Run([&] { return PushAsync(std::move(map)); });
    }

private:
    Task<> PushAsync(std::shared_ptr<PlayMapInfoRecord> map);

    Framework::PanelOpener& _panelOpener;
    Container& _diContainer;
    Network::IUserQueryApi& _userQueryApi;
    OneFlow _open;
};

}
