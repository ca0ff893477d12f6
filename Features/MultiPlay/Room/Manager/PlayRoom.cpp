/*
 * Answers for the room that was entered last, and still gives usable answers when there is none:
 * the local clock for Time, and no effect for Send and HidePlayers.
 */
#include "Features/MultiPlay/Room/Manager/PlayRoom.h"

#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"

namespace Nimb::Game {

bool PlayRoom::IsConnected() const {
    const RoomManager* room = RoomManager::Running();
    return _room && room && (room->IsServerActive() || room->IsClientConnected());
}

// A process that is server and client at once takes the server branch and reads its own unscaled
// clock. Client() is reached only after IsConnected has found a connected client.
double PlayRoom::Time() const {
    if (!IsConnected()) return Engine::Time::Now();
    const RoomManager& room = *RoomManager::Running();
    return room.IsServerActive() ? Engine::Time::UnscaledNow() : room.Client()->Time();
}

void PlayRoom::Send(std::shared_ptr<BaseNetworkMessage> message) {
    if (_room) _room->SendNetworkMessage(std::move(message));
}

void PlayRoom::HidePlayers(bool hidden) {
    if (!_room) return;
    for (const Handle<MultiPlayPipoController>& player : _room->PlayerPipos()) {
        auto* look = player ? player->GetComponent<MultiPlayMypoSyncBehaviour>() : nullptr;
        if (look) look->SetHide(hidden);
    }
}

}
