/*
 * Checks that the daemon plans, consumes and clears notifications at the right moments, and that
 * the text of a notice is read into a target. The first part runs the real daemon and scheduler
 * against a clock that the test moves by hand, with a list in memory for the device's plans and a
 * handler that records what it is told to consume.
 */
#include "Base/Scenes/EngineApp.h"
#include "Base/Time/Clock.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Features/Mail/Notices/NoticeTarget.h"
#include "Features/Mail/Notifications/PushNotificationDaemon.h"
#include "Features/Mail/Notifications/PushNotificationHandlers.h"
#include "Game/Accounts/PushNotificationWrap.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {

struct NotificationsOfTest : IPushNotificationWrap {
    bool AgreeAdDayPush() const override { return true; }
    void SetAgreeAdDayPush(bool) override {}
    bool AgreeAdNightPush() const override { return true; }
    void SetAgreeAdNightPush(bool) override {}
    std::vector<PushNotificationEntry> ReadNotifications() const override { return Planned; }
    void ClearNotifications() override { Planned.clear(); }
    void TryAddNotification(UtcTime time, LocalPushNotificationType type) override {
        // The last value comes back as ReserveTime, which is why the test expects 7 from the
        // handler.
        Planned.push_back({1, static_cast<int>(type), time.GetValue(), 7});
    }
    void TryCancelNotification(LocalPushNotificationType) override {}

    std::vector<PushNotificationEntry> Planned;
};

// Plans to call the player in two hours.
struct HandlerOfTest : IPushNotificationHandler {
    HandlerOfTest(NotificationsOfTest& notifications, const IClock& clock)
        : Notifications(notifications), Clock(clock) {}
    LocalPushNotificationType NotificationType() const override { return LocalPushNotificationType::Push_VillageLike; }
    void TryReserveNotification() override {
        Notifications.TryAddNotification(Clock.TranslateDeviceTime({}).AddHours(2), NotificationType());
    }
    Task<> ConsumeNotificationAsync(UtcTime reserveTime) override {
        Consumed.push_back(reserveTime);
        return {};
    }

    NotificationsOfTest& Notifications;
    const IClock& Clock;
    std::vector<UtcTime> Consumed;
};

}

class Notifications : public FrameTest {
protected:
    void Wait(int hours) {
        // The clock has to move before the tick, which runs what has become due by then.
        clock.Time = clock.Time.AddHours(hours);
        scheduler.Tick();
    }
    std::vector<UtcTime> Times() const {
        std::vector<UtcTime> times;
        for (const PushNotificationEntry& entry : notifications.Planned) times.push_back(entry.FireTime());
        return times;
    }

    // The order matters: the scheduler and the handler are built with references to members above
    // them.
    FixedClock clock{UtcTime(1'000)};
    Scheduler scheduler{clock};
    NotificationsOfTest notifications;
    HandlerOfTest handler{notifications, clock};
    GameEventBus events;
    EngineApp& app = EngineApp::Instance();
};

TEST_F(Notifications, ComeTrueOnceAndOnlyForWhoHasBeenAway) {
    // Due at 500 while the clock stands at 1000, so the constructor consumes it, then clears it
    // and plans anew.
    notifications.TryAddNotification(UtcTime(500), LocalPushNotificationType::Push_VillageLike);
    PushNotificationDaemon daemon(notifications, scheduler, events, app, {{&handler}});
    EXPECT_EQ(std::vector{UtcTime(7)}, handler.Consumed) << "It has told him before the game began.";

    Wait(1);
    EXPECT_EQ(std::vector{clock.Time.AddHours(2)}, Times()) << "Who plays is called later each hour.";
    // With the focus still here this plans once more but consumes nothing.
    notifications.OnNotification(LocalPushNotificationType::Push_VillageLike, clock.Time);
    EXPECT_EQ(1u, handler.Consumed.size()) << "He sees for himself.";

    app.OnFocusChanged(false);
    // The hourly timer fires during the next wait too, but may not touch the plans of a player who
    // is away.
    const std::vector<UtcTime> planned = Times();
    Wait(1);
    EXPECT_EQ(planned, Times());
    // Now two hours have passed since the plan was made, so it is due exactly at this moment, and
    // the focus consumes it.
    Wait(1);
    app.OnFocusChanged(true);
    EXPECT_LT(1u, handler.Consumed.size());
    EXPECT_EQ(std::vector{clock.Time.AddHours(2)}, Times());

    events.OnChangeAgreeLocalPush(false);
    EXPECT_TRUE(Times().empty());
    daemon.Dispose();
}

TEST(Notices, LeadWhereTheyAreWrittenTo) {
    // Spaces before the key and before the colon do no harm.
    const auto guide = NoticeTarget::Parse(R"( AcquisitionGuide : [["CashShopGroup","DailyGift"]])");
    ASSERT_TRUE(guide);
    EXPECT_EQ(1u, guide->AcquisitionGuide.size());
    // Typographic quotes are read like plain ones, and of the two rows the English one is taken.
    const auto page = NoticeTarget::Parse("URL: [[“KO”,“더 보기”,“https://ko”],[“EN”,“More”,“https://en”]]");
    ASSERT_TRUE(page);
    EXPECT_EQ("More https://en", page->Label + " " + page->UrlAddress);
    // Each lacks something: the key, the colon, the value, the rest of a row, the address, a row
    // in the right language, an entry, the closing brackets or a known key.
    for (const char* broken :
         {"", "URL", "URL:", R"(URL: [["EN"]])", R"(URL: [["EN","More",""]])",
          R"(URL: [["KO","더 보기","https://ko"]])", "AcquisitionGuide: []", "AcquisitionGuide: {", "Film: 3"}) {
        EXPECT_FALSE(NoticeTarget::Parse(broken)) << broken;
    }
}

}
