/*
 * Runs a room's life against the game server's API. Calls to it go one at a time through the queue
 * in TellAsync. Tick sends pings, warns of the end and starts CloseAsync, which sends the players
 * away and at last sets _isClosed.
 */
#include "Features/MultiPlay/Room/Program/DedicatedRoom.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/World/DedicatedApi.h"

namespace Nimb::Game {

namespace {

constexpr double secondsPerMinute = 60;
constexpr double secondsPerPing = 10;
constexpr int mostMissedPings = 3;
constexpr double longestEmptyTime = 60;
// In which the players hear that they have to go, over however poor a line.
constexpr double longestFarewell = 5;

// Ten million ticks make a second. Fractions are cut first: 90.5 seconds give 900'000'000.
std::int64_t TicksOf(double seconds) { return static_cast<std::int64_t>(seconds) * 10'000'000; }

}

// _nextPing and _lastPlayerTime are set from _start, which therefore has to stay declared before
// them.
DedicatedRoom::DedicatedRoom(Network::IDedicatedApi& api, Network::MetadataProvider& headers, MultiPlayManager& room,
                             MultiPlayEventBus& eventBus, const MultiPlaySettings& settings)
    : _api(api),
      _headers(headers),
      _room(room),
      _longestTime(settings.MultiModePlayRoomMaxMaintainTimeMin * secondsPerMinute),
      _warningTime(settings.MultiModePlayRoomKickWarningTimeMin * secondsPerMinute),
      _start(Time::UnscaledNow()),
      _nextPing(_start + secondsPerPing),
      _lastPlayerTime(_start),
      _counting(eventBus.OnChangedMaxPlayerConnection.Subscribe([this](int most) { _maxPlayerCount = most; })) {}

// Each call puts its own end into _lastCall before waiting for the previous one, so later calls
// line up behind it. An Exception is caught here, or the end would never be set and the queue
// would stand still.
Task<bool> DedicatedRoom::TellAsync(std::function<Task<bool>()> call) {
    const Task<> previous = _lastCall;
    CompletionSource<> end;
    _lastCall = end.GetTask();
    co_await previous;
    bool isDone = false;
    try {
        isDone = co_await call();
    } catch (const Exception&) {
        Log::Exception(std::current_exception());
    }
    end.SetResult();
    co_return isDone;
}

Task<bool> DedicatedRoom::OpenAsync() {
    return TellAsync([this]() -> Task<bool> { co_return (co_await _api.DediStartNewGameIndirectAsync()).Success(); });
}

// The word of his seat travels in the place of a player's session.
Task<bool> DedicatedRoom::AdmitAsync(LoginMessage login) {
    return TellAsync([this, login]() -> Task<bool> {
        // Set inside the queued call, since _headers is shared and a call still ahead in the queue
        // would otherwise carry this seat.
        _headers.SetSessionTokenEntry(login.Seat);
        const auto answer = co_await _api.OnUserConnectedIndirectAsync(Mid(login.Mid), _maxPlayerCount);
        _headers.SetSessionTokenEntry({});
        co_return answer.Success();
    });
}

void DedicatedRoom::Leave(const Mid& player) {
    // The id is captured by value because the call may run long after Leave has returned.
    TellAsync([this, player]() -> Task<bool> {
        co_return (co_await _api.OnUserDisconnectedIndirectAsync(player, _maxPlayerCount)).Success();
    });
}

void DedicatedRoom::Tick() {
    const double now = Time::UnscaledNow();
    if (!_room.PlayerPipos().empty()) _lastPlayerTime = now;
    if (_isClosing) return;
    if (now >= _nextPing) {
        _nextPing = now + secondsPerPing;
        PingAsync();
    }
    // With 120 minutes and a warning time of 10, this is due after 7200 - 600 = 6600 seconds. The
    // flag is touched only once that time has come, so the warning goes out once.
    if (now >= _start + _longestTime - _warningTime && !std::exchange(_isWarned, true)) WarnOfEnd();
    // An untouched room counts as empty from _start, so it closes after 60 seconds without a
    // player.
    const bool isOver = now >= _start + _longestTime || now >= _lastPlayerTime + longestEmptyTime;
    if (isOver || _missedPings >= mostMissedPings) CloseAsync();
}

Task<> DedicatedRoom::PingAsync() {
    const bool isHeard =
        co_await TellAsync([this]() -> Task<bool> { co_return (co_await _api.AuthPingIndirectAsync()).Success(); });
    // Only misses in a row count, since one answer sets them back to 0.
    _missedPings = isHeard ? 0 : _missedPings + 1;
}

void DedicatedRoom::WarnOfEnd() {
    auto notice = std::make_shared<DedicatedServerNoticeTimeLimitApproachingMessage>();
    notice->CloseRoomTime = TicksOf(_longestTime);
    notice->RemainTime = TicksOf(_warningTime);
    _room.SendNetworkMessage(std::move(notice));
}

Task<> DedicatedRoom::CloseAsync() {
    // Set before the first wait, so that the next Tick does not close again.
    _isClosing = true;
    _room.SendNetworkMessage(std::make_shared<DedicatedServerKickAllUser>());
    const Task<bool> farewell = TellAsync([this]() -> Task<bool> {
        co_return (co_await _api.DediCloseRoomIndirectAsync(_maxPlayerCount, "{}")).Success();
    });
    const double end = Time::UnscaledNow() + longestFarewell;
    // Waits until the players are gone or five seconds are over, then for the API call. A refused
    // call closes the room as well.
    co_await WaitUntil([&] { return _room.PlayerPipos().empty() || Time::UnscaledNow() > end; });
    co_await farewell;
    _isClosed = true;
}

}
