#pragma once

#include "Base/Types/LocalPushNotificationType.h"
#include "Data/Tables/Interface/PushNotificationTable.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/Mail/Fwd.h"
#include "Game/Openers/Players.h"

// Why the device may call the player back.
namespace Nimb::Game {

struct IPushNotificationWrap;

struct IPushNotificationHandler {
    virtual ~IPushNotificationHandler() = default;
    virtual LocalPushNotificationType NotificationType() const = 0;
    // Plans it, if there is a reason to.
    virtual void TryReserveNotification() = 0;
    // It has come, and so what it told of has to happen, unless it has since that time.
    virtual Task<> ConsumeNotificationAsync(UtcTime reserveTime) = 0;
};

// The robot has finished the next level of the home.
class HomeLevelUpNotificationHandler : public Object, public IPushNotificationHandler {
public:
    using Interfaces = Types<IPushNotificationHandler>;
    HomeLevelUpNotificationHandler(IPushNotificationWrap& notifications, const UserRecord& user, const IClock& clock,
                                   const Data::PushNotificationTable& table, const CleanRobotRecordSet& robots,
                                   TransactionNotifier& notifier);

    LocalPushNotificationType NotificationType() const override { return LocalPushNotificationType::Push_HomeLevelUp; }
    void TryReserveNotification() override;
    Task<> ConsumeNotificationAsync(UtcTime) override { return {}; }

private:
    void ReserveAt(UtcTime time);

    IPushNotificationWrap& _notifications;
    const UserRecord& _user;
    const IClock& _clock;
    const Data::PushNotificationInfo& _info;
    const CleanRobotRecordSet& _robots;
    Subscriptions _subscriptions;
};

// A neighbour thinks of the player, some time from now.
class SocialNotificationHandler : public Object, public IPushNotificationHandler {
public:
    using Interfaces = Types<IPushNotificationHandler>;
    struct Services {
        IPushNotificationWrap& Notifications;
        const UserRecord& User;
        const IClock& Clock;
        const Data::PushNotificationTable& Table;
        const SocialLogRecordRepo& Logs;
        Network::ISocialApi& Api;
        Optional<ISocialLogCollector> Collector;
    };

    explicit SocialNotificationHandler(const Services& services) : _services(services) {}
    void TryReserveNotification() override;
    Task<> ConsumeNotificationAsync(UtcTime reserveTime) override;

protected:
    // Under which the player reads of it.
    virtual SocialLogTypeKey LogType() const = 0;
    // Whether the server did so.
    virtual Task<bool> LetNeighbourActAsync(Network::ISocialApi& api) = 0;

private:
    const Services& _services;
};

class LikeVillageNotificationHandler : public SocialNotificationHandler {
public:
    using SocialNotificationHandler::SocialNotificationHandler;
    LocalPushNotificationType NotificationType() const override { return LocalPushNotificationType::Push_VillageLike; }

protected:
    SocialLogTypeKey LogType() const override;
    Task<bool> LetNeighbourActAsync(Network::ISocialApi& api) override;
};

class VoteCityRatingNotificationHandler : public SocialNotificationHandler {
public:
    using SocialNotificationHandler::SocialNotificationHandler;
    LocalPushNotificationType NotificationType() const override {
        return LocalPushNotificationType::Push_CityRatingVote;
    }

protected:
    SocialLogTypeKey LogType() const override;
    Task<bool> LetNeighbourActAsync(Network::ISocialApi& api) override;
};

}
