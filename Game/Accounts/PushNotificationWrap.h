#pragma once

#include <vector>

#include "Base/Time/Scheduler.h"
#include "Base/Types/LocalPushNotificationType.h"
#include "Data/Preferences/PushNotificationRegistry.h"
#include "Engine/Core/Event.h"
#include "Game/Accounts/Fwd.h"

namespace Nimb::Game {

// Notifications that the game plans on the device, one of each type.
struct IPushNotificationWrap {
    virtual ~IPushNotificationWrap() = default;

    // When the time of one has come while the game runs.
    Event<LocalPushNotificationType, UtcTime> OnNotification;

    // The player's consent to advertising.
    virtual bool AgreeAdDayPush() const = 0;
    virtual void SetAgreeAdDayPush(bool agrees) = 0;
    virtual bool AgreeAdNightPush() const = 0;
    virtual void SetAgreeAdNightPush(bool agrees) = 0;

    virtual std::vector<PushNotificationEntry> ReadNotifications() const = 0;
    virtual void ClearNotifications() = 0;
    // Takes the place of one of the same type. Only the earliest two are kept.
    virtual void TryAddNotification(UtcTime fireTime, LocalPushNotificationType notificationType) = 0;
    virtual void TryCancelNotification(LocalPushNotificationType notificationType) = 0;
};

class PushNotificationWrap : public Object, public IPushNotificationWrap, public IDisposable {
public:
    using Interfaces = Types<IPushNotificationWrap, IDisposable>;

    PushNotificationWrap(PushNotificationRegistry& registry, const PushNotificationTable& table,
                         const PreferenceCollection& preference, const TextRepo& textRepo, IScheduler& scheduler)
        : _registry(registry), _table(table), _preference(preference), _textRepo(textRepo), _scheduler(scheduler) {}

    bool AgreeAdDayPush() const override;
    void SetAgreeAdDayPush(bool agrees) override;
    bool AgreeAdNightPush() const override;
    void SetAgreeAdNightPush(bool agrees) override;
    std::vector<PushNotificationEntry> ReadNotifications() const override;
    void ClearNotifications() override;
    void TryAddNotification(UtcTime fireTime, LocalPushNotificationType notificationType) override;
    void TryCancelNotification(LocalPushNotificationType notificationType) override;
    // What is planned on the device stays.
    void Dispose() override;

private:
    struct ReservedNotification {
        ScheduledItemToken ScheduleToken;
        int NotificationId;
        UtcTime FireTime;
        LocalPushNotificationType NotificationType;
    };

    ReservedNotification Reserve(UtcTime fireTime, LocalPushNotificationType notificationType);
    void Cancel(const ReservedNotification& reserved);
    void HandleTime(int notificationId);
    void ShowOnDevice(const ReservedNotification& reserved) const;

    PushNotificationRegistry& _registry;
    const PushNotificationTable& _table;
    const PreferenceCollection& _preference;
    const TextRepo& _textRepo;
    IScheduler& _scheduler;
    // The earliest first.
    std::vector<ReservedNotification> _reservedList;
};

// Takes what the device still shows away when the player comes back.
class PushNotificationBadgeReset : public Object {
public:
    explicit PushNotificationBadgeReset(EngineApp& engineApp);

private:
    Subscription _focusChanged;
};

}
