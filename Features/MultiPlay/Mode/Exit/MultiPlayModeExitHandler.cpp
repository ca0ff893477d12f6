/*
 * Carries a player out of a play room, by one of two ways. Events of the room and exit requests
 * only set flags; ExitAsync starts once there is both a request and an arrival, whichever comes
 * last. A tested map leads back to the editor, while a room of the server is left and the way goes
 * home and on to the square. The flags gathered on the way tell the square how the stay ended.
 */
#include "Features/MultiPlay/Mode/Exit/MultiPlayModeExitHandler.h"

#include "Base/Types/KeySets.h"
#include "Data/Preferences/Likes.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Network/World/MultiPlayApi.h"

namespace Nimb::Game {

MultiPlayModeExitHandler::MultiPlayModeExitHandler(const Services& services) : _services(services) {
    _news += services.EventBus.OnServerKickPlayer.Subscribe([this] { _isServerKickExit = true; });
    // Whoever leaves anyway loses the connection as well.
    _news += services.EventBus.OnDisconnectClient.Subscribe([this] { _isConnectionLost |= !_isExitRequest; });
}

void MultiPlayModeExitHandler::Open() {
    _hasArrived = true;
    // A request that came during the arrival was only remembered, so it is carried out here.
    if (_isExitRequest) ExitAsync();
}

void MultiPlayModeExitHandler::HandleExitRequest(const GameModeKey&) {
    // The exchange lets only the first request through. One before Open finds _hasArrived false
    // and is left to Open; one after it starts the exit at once; a second one finds true and does
    // nothing.
    if (!std::exchange(_isExitRequest, true) && _hasArrived) ExitAsync();
}

Task<> MultiPlayModeExitHandler::ExitAsync() {
    if (_playMapEditInfo) co_return co_await ReturnToEditorAsync();
    // Not awaited, so the way home does not depend on the server's answer.
    _services.MultiPlayApi.LeaveMultiModePlayRoomAsync();
    co_await _services.Cover.PlayExitAsync([this] { return GoHomeAsync(); });
}

Task<> MultiPlayModeExitHandler::GoHomeAsync() {
    // The square asks the server, which may not answer.
    constexpr double patience = 5;
    co_await _services.Moves.GoHomeAsync(BuildingKeys::SpacePort);
    // FindWhatIsNext reads the map record without a check of its own, so this test has to come
    // before it.
    if (!_playMapInfoRecord || !_services.PlaySquare) co_return;
    // Whichever ends first lets the cover go on: a square that opens after 2 seconds ends the wait
    // then, a silent one after 5.
    co_await WhenAny({_services.PlaySquare->OpenAsync(FindWhatIsNext()), Delay(patience, DelayClock::RealTime)});
}

// The editor covers its way by itself.
Task<> MultiPlayModeExitHandler::ReturnToEditorAsync() {
    if (_services.Editor) {
        try {
            co_return co_await _services.Editor->ReturnAsync(*_playMapEditInfo);
        } catch (...) {
            // A failed return is only logged, and control falls through to the way home below.
            // That way stands outside the handler because C++ allows no co_await within one.
            Log::Exception(std::current_exception());
        }
    }
    co_await _services.Cover.PlayExitAsync([this] { return _services.Moves.GoHomeAsync(); });
}

// Nobody judges his own map, or one twice.
AfterPlayRoom MultiPlayModeExitHandler::FindWhatIsNext() const {
    AfterPlayRoom after{.WasKicked = _isServerKickExit, .WasDisconnected = _isConnectionLost};
    const bool isOwn = _playMapInfoRecord->OwnerMid == *_services.Player;
    // ToRate stays unset for the player's own map and for one already among his likes.
    if (!isOwn && !_services.Likes.Contains(_playMapInfoRecord->PlayMapGuid)) after.ToRate = _playMapInfoRecord;
    return after;
}

}
