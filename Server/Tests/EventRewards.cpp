/*
 * Takes the rewards of four events in the course of a year and compares them with what the tables
 * promise. All missions are first marked as done in the saved player; then time moves on from
 * event to event, and each page is emptied with double taps. The expected amounts are worked out
 * before the first tap, from what is owned and what the rows pay. At the end a new login must show
 * the same belongings.
 */
#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Flows/Rewards/UIRewardBubblePresenter.h"
#include "Model/Records/Items/Inventories.h"
#include "Network/Requests/ISender.h"
#include "Server/Tests/EventTest.h"

namespace Nimb::Server {

// Somebody who has done all that events ask for takes their rewards through a year.
class EventRewards : public EventTest {
protected:
    using Purse = std::unordered_map<ItemKey, std::int64_t>;

    // Writes a count of 5000 for every mission in the table, whether its event has begun or not.
    // Nothing in the running game changes through this, so what is on the server has to reach it
    // later.
    void DoAllMissions() {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
            Saves::LiveOps& events = *player.mutable_liveops();
            for (const auto& mission : Tables().EventMissionMemberTable) {
                Saves::EventCount& counted = *events.add_eventcounts();
                counted.set_mission(mission.Key.ToString());
                counted.set_count(5000);
            }
        });
    }
    static const Data::EventTableContainer& Tables() { return Services().Resolve<Data::EventTableContainer>(); }

    // All that is paid, by a train on its first day.
    static Purse RewardsOf(const char* event) {
        // Amounts of the same item add up: a group that pays 10 and two missions that pay 5 each
        // make 20.
        Purse rewards;
        const auto add = [&](const RewardGroup& group) {
            for (const RewardPair& reward : group) rewards[reward.Key] += reward.Amount;
        };
        const Data::EventDataInfo& info = Tables().EventDataTable[EventKey(event)];
        for (const EventGroupKey& group : info.EventReferenceKeys) {
            // Events for attendance pay by the day, so the first day of each group is counted and
            // its missions are passed over.
            if (info.EventReferenceType == Data::EventReferenceType::AttendanceGroup) {
                const auto& days = Tables().EventAttendanceGroupTable[group].EventAttendanceMemberKeys;
                add(Tables().EventAttendanceMemberTable[days.front()].RewardItems());
                continue;
            }
            add(Tables().EventMissionGroupTable[group].RewardItems());
            for (const EventMissionKey& mission : Tables().EventMissionGroupTable[group].EventMissionMemberKeys)
                add(Tables().EventMissionMemberTable[mission].RewardItems());
        }
        return rewards;
    }
    static std::int64_t CountOwned(const ItemKey& item) {
        // Blocks and functional items have inventories of their own. What is neither must be a
        // currency, so that cast comes last and is not asked first.
        if (const auto key = item.TryCast<BlockKey>()) return Services().Resolve<Model::SpecialBlockInventory>()[*key];
        if (const auto key = item.TryCast<FunctionalItemKey>())
            return Services().Resolve<Model::FunctionalItemInventory>()[*key];
        return Model::WalletRecordUtils::GetAmount(Services().Resolve<Model::WalletRecord>(),
                                                   item.Cast<ItemCurrencyType>());
    }
    // Keeps the items and replaces their amounts with what is owned now, so that two purses taken
    // at different times can be compared as a whole.
    static Purse CountOwned(Purse items) {
        for (auto& [item, amount] : items) amount = CountOwned(item);
        return items;
    }

    // Through whatever comes up when the server has answered, one thing after the other.
    static void GoOn() {
        const auto& popups = Services().Resolve<Framework::PopupStack>();
        int quiet = 0;
        // Ends after three rounds in a row without a popup, since one gift may bring up the next.
        // A hundred rounds are the limit.
        for (int round = 0; quiet < 3; ++round) {
            ASSERT_LT(round, 100) << "Something does not close.";
            const auto answered = Services().Resolve<Network::ISender>().WaitCompleteAllAsync({});
            ASSERT_TRUE(StepUntil([&] { return answered.IsCompleted(); }));
            for (int i = 0; i < 5; ++i) FrameLoop::Run(0.1f);
            // Some popups close by Escape and others by a tap beside them, so the second is tried
            // if the first has not helped.
            if (popups.Count() > 0) SyntheticInput::Strike(Key::Escape);
            for (int i = 0; i < 5; ++i) FrameLoop::Run(0.1f);
            if (popups.Count() > 0) SyntheticInput::Tap({60, 60});
            quiet = popups.Count() > 0 ? 0 : quiet + 1;
        }
    }
    static void TapTwice(const std::function<void()>& tap) {
        for (int i = 0; i < 2; ++i) {
            tap();
            FrameLoop::Run(0.02f);
        }
        GoOn();
    }
    void TakeAll(const char* event) {
        SCOPED_TRACE(event);
        Open(event);
        const Purse rewards = RewardsOf(event);
        // Must be counted before the first tap: with 30 owned and 20 to be paid, 50 are expected,
        // and a double payment would make 70.
        Purse expected = CountOwned(rewards);
        for (const auto& [item, amount] : rewards) expected[item] += amount;
        for (const auto& bubble :
             Scenes::FindObject("UIEventPanel")->GetComponentsInChildren<UIRewardBubblePresenter>()) {
            // The first tap may rebuild the page and take the bubble with it, so the second asks
            // whether it is still there.
            const Handle still(bubble);
            TapTwice([&] {
                if (still) still->HandleOnClickReward();
            });
        }
        const auto take = [] {
            if (Fingers::Find("Take")) Fingers::Tap("Take");
        };
        // Nine rounds at most, so that a button that never goes away cannot hold up the test.
        for (int i = 0; i < 9 && Fingers::Find("Take"); ++i) TapTwice(take);
        EXPECT_EQ(expected, CountOwned(rewards));
        // Merging moves entries out of its source, hence the copy. An item already there keeps its
        // old amount, which does no harm, since just the keys are used later.
        _owned.merge(Purse(rewards));
        LeavePanel();
    }

    // Of all that was paid.
    Purse _owned;
};

TEST_F(EventRewards, ArePaidOnceAsTheirRowsSay) {
    Login();
    DoAllMissions();
    // Counted from the middle of January.
    int today = 0;
    // Takes days counted from the start and passes the difference: 65 after 0 is 65 days, 110
    // after that is 45. The days have to rise.
    const auto goTo = [&](int day) { Pass(Seconds::_1Day * (day - std::exchange(today, day))); };
    goTo(65);
    TakeAll("Essence2027Winter");
    goTo(110);
    TakeAll("Coupons2027");
    goTo(202);
    TakeAll("Train2027");
    goTo(283);
    TakeAll("Costumes2027");
    const Purse owned = CountOwned(_owned);
    Login();
    EXPECT_EQ(owned, CountOwned(_owned));
}

}
