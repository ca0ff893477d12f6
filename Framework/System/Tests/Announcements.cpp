/*
 * Checks how news gets from one service to others that don't know it: new game days, signals and
 * play events, and red dots that pass through nested groups. A last test covers preferences and
 * the types in which they can be read back. Time moves here just when a test changes its
 * FixedClock and ticks the scheduler, and complaints are read from the log with TakeLog.
 */
#include "Base/Time/Calendar.h"
#include "Engine/Injection/SignalBus.h"
#include "Framework/System/Badges/RedDotFlag.h"
#include "Framework/System/Preference.h"
#include "Framework/System/Signals/GameDateChangeDaemon.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class Announcements : public SystemTest {};

TEST_F(Announcements, TellOfNewDays) {
    // Hour 47 lies in day 1, one hour before day 2 begins. The steps lead to hour 48 (day 2), 71
    // (still day 2) and 72 (day 3), so the step of 23 hours must add nothing to the list.
    FixedClock clock(UtcTime().After(Hours(47)));
    const Calendar calendar(clock, GameDateConverter(Milliseconds(0)));
    Scheduler scheduler(clock);
    GlobalEventBus bus;
    std::vector<GameDate> days;
    const Subscription heard = bus.OnGameDatePassed.Subscribe([&](GameDate day) { days.push_back(day); });
    GameDateChangeDaemon daemon(scheduler, calendar, bus);
    const auto advance = [&](int hours) {
        clock.Time = clock.Time.After(Hours(hours));
        scheduler.Tick();
    };
    // Starting up is no new day, so the first tick has to stay silent.
    scheduler.Tick();
    EXPECT_TRUE(days.empty());
    advance(1);
    advance(23);
    EXPECT_EQ(std::vector{GameDate(2)}, days);
    advance(1);
    EXPECT_EQ((std::vector{GameDate(2), GameDate(3)}), days);
    daemon.Dispose();
    // Hour 96 would be day 4, but a disposed daemon no longer tells of it.
    advance(24);
    EXPECT_EQ(2U, days.size());
}

TEST_F(Announcements, NeedNoListener) {
    SignalBus signals;
    GlobalSignalInstaller::DeclareSignals(signals);
    // Neither signal has a listener, yet just the second leaves something in the log.
    signals.Fire<UIGreenEssenceChangedSignal>();
    EXPECT_EQ("", TakeLog());
    signals.Fire(SelectedCollectingBookBlockCellSignal{BlockKey(2)});
    EXPECT_NE("", TakeLog());

    GlobalEventBus bus;
    bus.InvokePlayEvent({}, 7);
    EXPECT_EQ("7", PlayEventArgs(7).ToString());
    EXPECT_EQ("abc", PlayEventArgs(std::string("abc")).ToString());
    EXPECT_EQ("", PlayEventArgs(PlayEventArgs::NoNumber).ToString());
}

TEST_F(Announcements, OfBadgesAreMadeOnce) {
    RedDotFlag mail, shop;
    // A group is on while at least one member is on, and it tells of changes to that sum alone.
    // When mail goes off, shop still holds the group on; "off" follows when shop goes too.
    RedDotFlagGroup menu({&mail, &shop}), outer({&menu});
    std::string heard;
    const Subscription subscription = outer.OnChange.Subscribe([&](bool value) { heard += value ? "on " : "off "; });
    mail.SetValueAndNotify(true);
    mail.SetValueAndNotify(true);
    shop.SetValueAndNotify(true);
    mail.SetValueAndNotify(false);
    EXPECT_EQ("on ", heard);
    shop.SetValueAndNotify(false);
    EXPECT_EQ("on off ", heard);

    int count = 0;
    const Subscription counting = mail.OnChange.Subscribe([&](bool) { ++count; });
    // The value stays false, and Always sends the notice all the same. SetValue below does the
    // opposite: it changes the value and tells nobody, though a group made afterwards reads it.
    mail.SetValueAndNotify(false, RedDotNotify::Always);
    EXPECT_EQ(1, count);
    mail.SetValue(true);
    EXPECT_EQ(1, count);
    EXPECT_TRUE(RedDotFlagGroup({&mail}).Value());
    menu.Dispose();
    // A group keeps its own value and updates it on notices, so after Dispose it stays false even
    // though mail is on.
    mail.SetValueAndNotify(true, RedDotNotify::Always);
    EXPECT_FALSE(menu.Value());
}

using Preferences = SystemTest;

TEST_F(Preferences, KeepTheirTypes) {
    const Preference preference;
    EXPECT_TRUE(preference.Get("flag", true));
    preference.Set("flag", 2);
    // The key exists, so the default of true doesn't apply, and a stored 2 doesn't count as true.
    // A stored true reads back as the integer 1.
    EXPECT_FALSE(preference.Get("flag", true));
    preference.Set("flag", true);
    EXPECT_EQ(1, preference.TryGet<int>("flag"));
    preference.Set("name", "Mypo");
    EXPECT_EQ("Mypo", preference.Get("name", std::string()));
    preference.Set("volume", 0.5f);
    EXPECT_EQ(0.5f, preference.TryGet<float>("volume"));

    // JSON is kept as text and can be read as a string too. A missing key gives nullopt, while
    // text that doesn't parse as the wanted type throws.
    preference.SetJson("blocks", std::vector{BlockKey(1), BlockKey(2)});
    EXPECT_EQ("[1,2]", preference.Get("blocks", std::string()));
    EXPECT_EQ((std::vector{BlockKey(1), BlockKey(2)}), preference.TryGetJson<std::vector<BlockKey>>("blocks"));
    EXPECT_EQ(std::nullopt, preference.TryGetJson<int>("other"));
    EXPECT_THROW(preference.TryGetJson<std::vector<int>>("name"), JsonException);
    preference.Delete("name");
    EXPECT_EQ(std::nullopt, preference.TryGet<std::string>("name"));
}

}
