/*
 * Decides when each kind of notification is planned and what happens once it has come. The home's
 * level-up follows the robot's finishing time, from transactions as they happen and from the
 * record when plans are made anew. The social kinds choose a random time, and when consumed ask
 * the server to let a neighbour act, with the subclasses giving the log type and the request.
 */
#include "Features/Mail/Notifications/PushNotificationHandlers.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Engine/Core/Random.h"
#include "Game/Accounts/PushNotificationWrap.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/Player/SocialApi.h"

namespace Nimb::Game {

HomeLevelUpNotificationHandler::HomeLevelUpNotificationHandler(IPushNotificationWrap& notifications,
                                                               const UserRecord& user, const IClock& clock,
                                                               const Data::PushNotificationTable& table,
                                                               const CleanRobotRecordSet& robots,
                                                               TransactionNotifier& notifier)
    : _notifications(notifications),
      _user(user),
      _clock(clock),
      _info(table[LocalPushNotificationType::Push_HomeLevelUp]),
      _robots(robots) {
    _subscriptions +=
        notifier.Subscribe(TransactionType::StartWorkPlayerLevelUp, [this](const Transaction& transaction) {
            const auto build = transaction.TryGet<UpdateSegmentBuildCompleteTimeCommand>();
            // This reacts to the start of the work itself; a transaction without the command plans
            // nothing.
            if (build) ReserveAt(build->BuildCompleteTimeMilliSec);
        });
    _subscriptions += notifier.Subscribe<UpdateCleanRobotTimeCommand>([this](const UpdateCleanRobotTimeCommand& time) {
        const CleanRobotRecord* robot = _robots.TryGetCleanRobotWorkInLevelUp();
        // Other robots change their times too, so only the one that works on the level-up counts.
        if (robot && robot->Id() == time.CleanRobotId) ReserveAt(time.CompleteTime);
    });
}

void HomeLevelUpNotificationHandler::ReserveAt(UtcTime time) {
    // The minimum level itself is enough.
    if (_user.Level >= _info.PushNotificationMinLevel) _notifications.TryAddNotification(time, NotificationType());
}

void HomeLevelUpNotificationHandler::TryReserveNotification() {
    const CleanRobotRecord* robot = _robots.TryGetCleanRobotWorkInLevelUp();
    // Restores the plan after the daemon has cleared the list. A time that has passed is not
    // planned again.
    if (robot && robot->CompleteTime() > ClockUtils::Now(_clock)) ReserveAt(robot->CompleteTime());
}

void SocialNotificationHandler::TryReserveNotification() {
    const Data::PushNotificationInfo& info = _services.Table[NotificationType()];
    if (_services.User.Level < info.PushNotificationMinLevel) return;
    // With limits of 3600 and 7200, the call comes one to two hours from now.
    const int seconds = Random::Range(info.PushNotificationMinSec.GetValue(), info.PushNotificationMaxSec.GetValue());
    _services.Notifications.TryAddNotification(ClockUtils::Now(_services.Clock).AddSeconds(seconds),
                                               NotificationType());
}

Task<> SocialNotificationHandler::ConsumeNotificationAsync(UtcTime reserveTime) {
    const bool hasHappened = std::ranges::any_of(_services.Logs, [&](const SocialLogRecord& log) {
        // For a reserve time of 100, a log entry of 120 shows that it has happened, while one of
        // 100 or earlier does not count.
        return log.SocialLogTypeKey == LogType() && log.CreatedTime > reserveTime;
    });
    // The server is asked only if nothing has happened yet, and a refusal ends it here, without a
    // request for the log.
    if (hasHappened || !co_await LetNeighbourActAsync(_services.Api)) co_return;
    if (_services.Collector) co_await _services.Collector->RequestLogAsync();
}

// Has to name the same act as the request below, or the check above would look for the wrong
// entry.
SocialLogTypeKey LikeVillageNotificationHandler::LogType() const { return SocialLogTypeKeys::LikeMyCity; }
Task<bool> LikeVillageNotificationHandler::LetNeighbourActAsync(Network::ISocialApi& api) {
    co_return (co_await api.SocialBotLikeVillageIndirectAsync()).Success();
}

SocialLogTypeKey VoteCityRatingNotificationHandler::LogType() const { return SocialLogTypeKeys::VoteMyCity; }
Task<bool> VoteCityRatingNotificationHandler::LetNeighbourActAsync(Network::ISocialApi& api) {
    co_return (co_await api.SocialBotVoteCityRatingIndirectAsync()).Success();
}

}
