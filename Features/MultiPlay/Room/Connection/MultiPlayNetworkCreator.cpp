/*
 * Holds at most one connection object, makes it on demand, and tries to log the player in over it.
 * The connecting method starts the client, waits over several frames for the outcome, and sends
 * the login message only once it is connected. Close can run during that wait, so the handle is
 * tested again afterwards.
 */
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"

namespace Nimb::Game {

namespace {

// "abc" of "http://127.0.0.1:7000/maps/1?seat=abc".
std::string SeatOf(const std::string& mapUrl) {
    constexpr std::string_view name = "?seat=";
    const std::size_t start = mapUrl.find(name);
    // Takes everything up to the end of the address, so the seat has to be its last part. Without
    // the marker the seat is empty.
    return start == std::string::npos ? "" : mapUrl.substr(start + name.size());
}

}

MultiPlayNetworkManager& MultiPlayNetworkCreator::GetMultiPlayNetworkManager() {
    if (!_multiPlayNetworkManager) {
        _multiPlayNetworkManager = SceneObject::Create<MultiPlayNetworkManager>("MultiPlayNetworkManager");
    }
    return *_multiPlayNetworkManager;
}

void MultiPlayNetworkCreator::Close() {
    // The field is emptied before anything is stopped, so a later call makes a new manager instead
    // of finding the one that is being destroyed.
    const Handle<MultiPlayNetworkManager> room = std::exchange(_multiPlayNetworkManager, {});
    if (!room) return;
    room->Stop();
    Destroy(&room->Owner());
}

Task<bool> MultiPlayNetworkCreator::IsConnectableClientWithCreateNetworkManager(std::string ip,
                                                                                std::optional<std::uint16_t> port,
                                                                                std::string mapUrl) {
    const Handle<MultiPlayNetworkManager> room = GetMultiPlayNetworkManager();
    room->ConnectGameByClient(ip, port);
    // The clock counts in seconds: a timeout of 5000 milliseconds sets the limit 5 seconds from
    // now.
    const double limit = Time::RealNow() + room->TimeoutMilliseconds / 1000.0;
    // The handle is tested first, since the other tests go through it.
    co_await WaitUntil([room, limit] {
        return !room || !room->IsClientActive() || room->IsClientConnected() || Time::RealNow() >= limit;
    });
    if (!room) co_return false;
    if (!room->IsClientConnected()) {
        room->Stop();
        co_return false;
    }
    LoginMessage login = _multiPlayLoginMessageProvider->Get();
    login.Seat = SeatOf(mapUrl);
    room->Client()->Send(login);
    co_return true;
}

}
