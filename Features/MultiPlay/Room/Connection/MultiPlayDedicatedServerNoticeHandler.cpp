/*
 * Listens to the dedicated server's notices during multiplayer and acts on them for the player.
 * OnStart subscribes to three messages: the one about the time limit pops an alert, and the two
 * about kicks end in Leave. The subscriptions use the members that Describe lists for injection,
 * so these have to be set before OnStart runs.
 */
#include "Features/MultiPlay/Room/Connection/MultiPlayDedicatedServerNoticeHandler.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TimeSpanFormatter.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Modes/ModeParts.h"

namespace Nimb::Game {

namespace {

const RegisterModePart<MultiPlayDedicatedServerNoticeHandler> registeredRoomNotices(GameModeKeys::MultiPlay);

TimeSpan FromTicks(std::int64_t ticks) {
    // For example, 600,000,000 ticks are 60,000 milliseconds, or one minute. The division drops
    // what is less than a millisecond.
    constexpr std::int64_t ticksPerMillisecond = 10'000;
    return TimeSpan(ticks / ticksPerMillisecond);
}

}

void MultiPlayDedicatedServerNoticeHandler::OnStart() {
    // The callbacks capture this, which is why the subscriptions are kept in a member of the same
    // object.
    _notices += _room->Subscribe<DedicatedServerNoticeTimeLimitApproachingMessage>(
        [this](const auto& notice, const Mid&) { ShowTimeLimit(notice); });
    _notices += _room->Subscribe<DedicatedServerKickAllUser>([this](const auto&, const Mid&) { Leave(); });
    _notices += _room->Subscribe<DedicatedServerKickUser>([this](const auto&, const Mid& kicked) {
        // The Mid that comes with the notice says who has to go. Notices about other players are
        // ignored.
        if (kicked == _room->OwnMid()) Leave();
    });
}

void MultiPlayDedicatedServerNoticeHandler::ShowTimeLimit(
    const DedicatedServerNoticeTimeLimitApproachingMessage& notice) const {
    const auto format = [this](std::int64_t ticks) {
        return _timeSpanFormatter->Format(FromTicks(ticks), TimeSpanFormatStyle::WithUnitFixedCount1,
                                          LeadingZeros::Hidden);
    };
    // The closing time goes in first and the remaining time second, and the text has to take them
    // in that order.
    _alert->Pop(
        Format(MultiPlayTextKeys::TimeLimitApproachingDesc, format(notice.CloseRoomTime), format(notice.RemainTime)));
}

void MultiPlayDedicatedServerNoticeHandler::Leave() const {
    // Sent before the exit is requested, so that listeners know by then that it was a kick.
    _multiPlayEventBus->OnServerKickPlayer();
    _gameModeExit->RequestExit();
}

void MultiPlayDedicatedServerNoticeHandler::Describe(ComponentRecord<MultiPlayDedicatedServerNoticeHandler>& record) {
    using Self = MultiPlayDedicatedServerNoticeHandler;
    record.Injects<&Self::_room, &Self::_multiPlayEventBus, &Self::_timeSpanFormatter, &Self::_gameModeExit,
                   &Self::_alert>();
}

}
