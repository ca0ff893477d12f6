/*
 * Checks when the dot that calls the player to rate villages is on, and which words the result of
 * a round gets. The dot depends on stored preferences and on the current game day, so the tests
 * run with a clock that stands still until they move it.
 */
#include "Base/Time/Calendar.h"
#include "Base/Time/Clock.h"
#include "Base/Time/Tests/Device.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Features/Showcase/Rating/Result/UICityRatingResultPanelPresenter.h"
#include "Features/Showcase/Rating/Service/CityRatingNewDotFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

class RatingDot : public DeviceTest {
protected:
    void TearDown() override {
        // The collection goes before its stored preferences are deleted, so no test leaves any to
        // the next.
        account.reset();
        PreferenceCollection::TryDelete(Mid("me"));
        DeviceTest::TearDown();
    }
    int Today() const { return calendar.Today().GetValue(); }

    std::unique_ptr<PreferenceCollection> account = std::make_unique<PreferenceCollection>(Mid("me"));
    FixedClock clock{UtcTime(1'800'000'000'000)};
    const Calendar calendar{clock, GameDateConverter(UtcTime(0))};
    Framework::DumbFeatureLock nothingLocked;
    Framework::GlobalEventBus events;
};

TEST_F(RatingDot, CallsUntilThePlayerHasLookedOrIsDone) {
    // The days are relative to today: 0 is today, -1 yesterday. The third and the fourth case
    // differ only in IsOnTheWay: after today's reward the dot stays on only for a player who is in
    // the middle of more villages.
    const struct {
        const char* Name;
        int LastList, LastLook;
        bool HasStamp, IsOnTheWay, IsOn;
    } cases[] = {{"new villages", -1, -1, false, false, true},
                 {"looked today", -1, 0, false, true, false},
                 {"paid today", 0, -1, true, false, false},
                 {"on the way to more", 0, -1, true, true, true},
                 {"paid yesterday", -1, -1, true, false, true}};
    for (const auto& [name, lastList, lastLook, hasStamp, isOnTheWay, isOn] : cases) {
        // The offsets become real days here. With an offset of -1 the preference holds the day
        // before the fixed clock's.
        account->LastResetCityRatingListDay.Set(Today() + lastList);
        account->LastDisableCityRatingNewDot.Set(Today() + lastLook);
        account->IsReceivedCityRatingStamp.Set(hasStamp);
        account->IsProgressingCityRating.Set(isOnTheWay);
        // A new flag for each case, made after the preferences are set, so nothing is left over
        // from the case before.
        EXPECT_EQ(isOn, CityRatingNewDotFlag(*account, calendar, nothingLocked, events).Value()) << name;
    }
}

TEST_F(RatingDot, ComesBackWithTheDay) {
    CityRatingNewDotFlag flag(*account, calendar, nothingLocked, events);
    flag.SwitchOff();
    EXPECT_FALSE(flag.Value());
    // The clock moves first, because the calendar takes today from it. The event then makes the
    // same flag, switched off a moment ago, count again.
    clock.Time = clock.Time.AddDays(1);
    events.OnGameDatePassed(calendar.Today());
    EXPECT_TRUE(flag.Value());
}

TEST(ResultOfRatings, PraisesTheBest) {
    using Keys = CityRatingTextKeys;
    const auto textFor = [](int score, int villages) {
        return UICityRatingResultPanelPresenter::GetResultTextKey(CityRatingScore(score), villages);
    };
    EXPECT_EQ(TextKey(Keys::TwoVillagesWin_ScoreFive), textFor(5, 2));
    EXPECT_EQ(TextKey(Keys::ThreeVillagesWin_ScoreFour), textFor(4, 3));
    EXPECT_EQ(TextKey(Keys::OneVillageWin_ScoreThree), textFor(3, 1));
    // A low score gets the same comfort even with three villages, while from three up the text
    // depends on their number.
    EXPECT_EQ(TextKey(Keys::BetterVillagesNextTime), textFor(2, 3));
    // No text exists for a good score without villages, so zero must throw.
    EXPECT_THROW(textFor(4, 0), ArgumentOutOfRangeException);
}

}
