/*
 * Plays the shop's offers through from catalogue to announcement, with the real checker, repo,
 * activation service and daemon. A purchase is committed through the transactor, time passes
 * through the scheduler, and deeds are reported through the player's event. The daemon hears of
 * these and has the repo judge the groups anew, and the tests then read the repo. Only the server,
 * the player and the feature lock are played by simple objects. All dates are parsed as PST, like
 * those of the calendar.
 */
#include "Base/Time/Calendar.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Features/Shop/Offers/MerchandiseActivateService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityDaemon.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Features/Shop/Offers/MerchandiseConditionChecker.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/IMembershipChecker.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace Rpcs = Protocol::Rpcs;
using Availability = MerchandiseAvailability;
using ClockUtils::ParsePSTToUtcTime;

namespace {

// One object plays three roles, so that a test can change what the player has done and whether he
// is a member in one place. Setting a field tells nobody: Notify has to follow for the deeds, and
// the repo must be asked to check again for the membership.
struct PlayerOfTest : IAccountConditionChecker, IPlayConditionRecalculateNotifier, IMembershipChecker {
    PlayConditionProgress GetProgress(const PlayCondition& condition) const override {
        // Every condition is measured against the same number, whatever kind it names. With Deeds
        // at 3, "BlueprintApplyCount >= 3" is met.
        return condition.CreateProgress(Deeds);
    }
    PlayConditionProgress GetProgress(const EventMissionKey&) const override { return {}; }
    void Notify(const PlayConditionKinds& changed) override { OnNeedRecalculate(changed); }
    int GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo&) const override { return 0; }
    std::optional<BlockUse> GetBlockUse() const override { return {}; }
    MembershipType GetLatestBenefitExpireMembershipType(BenefitType) const override { return {}; }
    bool CanPurchaseMembershipOnlyPackage() const override { return IsMember; }

    int Deeds = 0;
    bool IsMember = false;
};

// The using lines bring back the base's other overloads, which the overrides below would otherwise
// hide.
struct LockOfTest : Framework::IFeatureLock {
    using IFeatureLock::IsLocked;
    using IFeatureLock::SubscribeOneShot;
    bool IsLocked(const ManagedFeature&) const override { return IsClosed; }
    Subscription SubscribeOneShot(const ManagedFeature&, std::function<void()> callback) override {
        return OnUnlock.Subscribe(std::move(callback));
    }

    // Independent of OnUnlock: raising the event does not change this answer.
    bool IsClosed = false;
    Event<> OnUnlock;
};

// The manager creates the handler from its type, so a test never holds the instance. The count is
// therefore static, outlives a test and must be set to 0 before use.
struct Announcement : Object, IInterruptionHandler {
    void OnReserved(const SharedInterruptionArgument&) override { ++Count; }
    Task<> PlayAsync() override { return {}; }

    static inline int Count = 0;
};

// Builds one group for each rule under test. The tab names eight groups but only seven are
// defined: "Lost" is left out on purpose. The keys tie the three lists together, so a new package
// has to appear both in its group's PackageKey and in the package list.
CashShopScriptRecord Catalogue() {
    Protocol::ProtoGetCashShopScriptRes answer;
    answer.set_needupdate(true);
    auto& script = *answer.mutable_cashshopscript();
    script.set_tabinfojsonstr(R"([{"SortOrder":1,"Icon":"I","Name":"N","Key":"TimeDeal",
"MerchandiseGroup":["Gift","Railway","Roofs","Hourly","Spring","Fair","Club","Lost"]}])");
    // The order in PackageKey matters: Wagons cannot be bought before Tracks.
    script.set_merchandisegroupjsonstr(R"([
{"GroupKey":"Gift","PurchasableCountReset":{"Type":"StaticDaily"},"PackageKey":["Gift"]},
{"GroupKey":"Railway","PurchasableCountReset":{"Type":"StaticWeekly"},"PackageKey":["Tracks","Wagons"]},
{"GroupKey":"Roofs","PurchasableCountReset":{"Type":"None"},"PackageKey":["Roofs"]},
{"GroupKey":"Hourly","PurchasableCountReset":{"Type":"Dynamic","PeriodHour":5},"PackageKey":["Small","Endless"]},
{"GroupKey":"Spring","PurchasableCountReset":{"Type":"None"},"PackageKey":["Flowers"],
 "FixedAvailableTerm":{"Start":"2024-03-06-10","End":"2024-03-06-12"}},
{"GroupKey":"Fair","PurchasableCountReset":{"Type":"None"},"PackageKey":["Fair"],
 "ActivateTriggerCondition":["BlueprintApplyCount",">=","3"],"AvailableHourAfterActivated":24},
{"GroupKey":"Club","PurchasableCountReset":{"Type":"None"},"PackageKey":["Badge"],"IsMembershipOnly":true}])");
    // Endless, Flowers and Badge give no PurchasableCount, so they have no limit to reach. Roofs
    // can sell out in two ways, by its count of 1 or by the player having both blocks 1 and 2.
    script.set_merchandisepackagejsonstr(R"([{"Key":"Gift","PurchasableCount":1},{"Key":"Tracks","PurchasableCount":1},
{"Key":"Wagons","PurchasableCount":2},{"Key":"Roofs","PurchasableCount":1,"RewardItems":{"Block":[1,2]}},{"Key":"Small","PurchasableCount":1},
{"Key":"Endless"},{"Key":"Flowers"},{"Key":"Fair","PurchasableCount":1,"DetailPopupType":"HotDeal"},{"Key":"Badge"}])");
    script.set_merchandiseperiodicjsonstr("[]");
    script.set_merchandisemembershipjsonstr("[]");
    return CashShopScriptRecord(answer);
}

}

// The members are built in the order in which they are declared, and later ones take references to
// earlier ones. The daemon needs nearly all of them and so comes last.
class Offers : public Network::ApiTest {
protected:
    Offers() {
        // A Tuesday.
        clock.Time = ParsePSTToUtcTime("2024-03-05-12");
        // Bound before the loop, because the committers fetch these very records from the
        // container. The checker reads the same objects, so a commit shows at once in what it
        // answers.
        container.BindSingle(script);
        container.BindSingle(purchases);
        container.BindSingle(memberships);
        container.BindSingle(liteMemberships);
        container.BindSingle(blocks);
        container.BindSingle(blockDetails);
        for (const auto create : AllCommitters()) {
            try {
                transactor.RegisterCommandCommitter(create(container));
            } catch (const Exception&) {
                // Those of other records are not needed.
            }
        }
    }
    // Runs before any member is destroyed, so the daemon lets go while the repo, scheduler and
    // player it refers to still exist.
    ~Offers() override { daemon.Dispose(); }

    // Raises the recent count by one and stamps it with the present time. It goes through a
    // transaction and not straight into the record, since the notice of the commit is what makes
    // the repo's remembered answer change.
    void Buy(const char* package) {
        Protocol::ProtoPackagePurchaseInfo info;
        info.set_key(package);
        info.set_recentpurchasecount(purchases.GetPackagePurchaseInfo(MerchandiseKey(package)).RecentPurchaseCount + 1);
        info.set_lastpurchasetimemillisec(clock.Time.GetValue());
        TransactorUtils::Commit(
            transactor, Transaction::Of<UpdatePackagePurchaseInfoCommand>(TransactionType::BuyMerchandise, info));
    }
    // Jumps in one step and ticks once, so whatever came due on the way runs at the new time.
    void PassUntil(const char* time) {
        clock.Time = ParsePSTToUtcTime(time);
        scheduler->Tick();
    }
    Availability Of(const char* package) const { return repo.GetPackageAvailability(MerchandiseKey(package)); }
    Availability OfGroup(const char* group) const { return repo.GetGroupAvailability(MerchandiseGroupKey(group)); }
    std::string Shown(const char* group) const {
        return repo.GetPackageKeyToDisplay(MerchandiseGroupKey(group)).ToString();
    }

    CashShopScriptRecord script = Catalogue();
    CashShopPurchaseRecord purchases;
    MembershipRecord memberships;
    LiteMembershipRecord liteMemberships;
    BlockUnlockInfoRecord blocks;
    BlockDetailTable blockDetails{{}};
    MerchandiseLiteMembershipTable liteTable{{}};
    Container container;
    TransactionNotifier notifier;
    Transactor transactor{notifier};
    Network::CashShopApi api{*sender};
    PlayerOfTest player;
    Calendar calendar{clock, GameDateConverter::CreateBasePST()};
    Owned<Scheduler> scheduler = MakeOwned<Scheduler>(clock);
    // The player appears twice, first as condition checker and then as membership checker.
    MerchandiseConditionChecker checker{script, purchases, memberships, liteMemberships, liteTable,
                                        player, player,    calendar,    blocks};
    MerchandiseAvailabilityRepo repo{script, checker, purchases, liteTable};

    InterruptionEnvironmentState state;
    Framework::TouchIgnoreFlag touches;
    Framework::BackKeyIgnoreFlag backKey;
    Framework::InputIgnoreFlag ignore{touches, backKey};
    InterruptionLock lock{state, ignore};
    Owned<InterruptionManager> interruptions = MakeOwned<InterruptionManager>(container, lock);
    CashShopImageRepo images;
    LockOfTest locks;
    MerchandiseActivateService activation{clock, api, transactor, *interruptions, script, images, locks};
    MerchandiseAvailabilityDaemon daemon{repo,   *scheduler, player,      player, activation, transactor,
                                         script, checker,    memberships, clock,  liteTable};
};

// From Tuesday, March 5, the weekly reset is Monday the 11th at midnight. Tracks sells once, and
// buying it opens Wagons, which sells twice and so stays available after the first purchase.
TEST_F(Offers, ComeOneAfterTheOtherUntilTheyAreSoldOut) {
    EXPECT_EQ("Tracks", Shown("Railway"));
    EXPECT_EQ(Availability::PrevPackageNotPurchased(), Of("Wagons"));
    Buy("Tracks");
    const UtcTime monday = ParsePSTToUtcTime("2024-03-11-00");
    EXPECT_EQ("Wagons", Shown("Railway"));
    EXPECT_EQ(Availability::NeedWaitForReset(monday), Of("Tracks"));
    Buy("Wagons");
    EXPECT_TRUE(Of("Wagons").IsAvailable());
    Buy("Wagons");
    // With both sold out the display goes back to the first package. The group remains available
    // because its week will reset, whereas Roofs, which never resets, closes for good.
    EXPECT_EQ("Tracks", Shown("Railway"));
    EXPECT_TRUE(OfGroup("Railway").IsAvailable());

    Buy("Roofs");
    EXPECT_EQ(Availability::Closed(), OfGroup("Roofs")) << "Once is for ever.";
    EXPECT_EQ(Availability::Closed(), OfGroup("Lost")) << "The catalogue does not have it.";
}

TEST_F(Offers, OfBlocksThatThePlayerHasAreSoldOut) {
    const auto unlock = [this](int block) {
        TransactorUtils::Commit(transactor, Transaction::Of<UnlockBlockCommand>(TransactionType::BuyMerchandise,
                                                                                std::vector{BlockKey(block)}));
    };
    // One of its two blocks is not enough: Roofs sells out only when nothing in it is new to the
    // player, even though he never bought it.
    unlock(1);
    EXPECT_TRUE(Of("Roofs").IsAvailable());
    unlock(2);
    EXPECT_EQ(Availability::Closed(), OfGroup("Roofs"));
}

// A purchase raises both events and a reset only OnGroupUpdate, so whoever listens to purchases is
// not stirred by the calendar.
TEST_F(Offers, ReturnWithTheNewDayAndWeek) {
    std::vector<MerchandiseGroupKey> told, bought;
    const auto updates = repo.OnGroupUpdate.Subscribe([&](auto group) { told.push_back(group); });
    const auto purchased = repo.OnGroupUpdateByPurchase.Subscribe([&](auto group) { bought.push_back(group); });
    Buy("Gift");
    Buy("Tracks");
    EXPECT_EQ(told, bought);
    // Eleven hours later it is still the same day, so Gift stays sold out. One more hour brings
    // midnight.
    PassUntil("2024-03-05-23");
    EXPECT_FALSE(Of("Gift").IsAvailable());
    told.clear();
    bought.clear();
    PassUntil("2024-03-06-00");
    EXPECT_TRUE(Of("Gift").IsAvailable());
    // Only the daily group is told of. Tracks was bought too, but waits for its week.
    EXPECT_EQ(std::vector{MerchandiseGroupKey("Gift")}, told);
    EXPECT_TRUE(bought.empty());
    PassUntil("2024-03-10-23");
    EXPECT_FALSE(Of("Tracks").IsAvailable());
    PassUntil("2024-03-11-00");
    EXPECT_TRUE(Of("Tracks").IsAvailable());
}

TEST_F(Offers, ReturnHoursAfterTheLastOneWasBought) {
    Buy("Small");
    // The period does not start with Small. Until Endless, the last of the group, has been bought
    // there is no time to wait for, hence Closed.
    EXPECT_EQ(Availability::Closed(), Of("Small"));
    Buy("Endless");
    // Bought at 12 with a PeriodHour of 5, which gives 17.
    EXPECT_EQ(Availability::NeedWaitForReset(ParsePSTToUtcTime("2024-03-05-17")), Of("Small"));
    PassUntil("2024-03-05-17");
    EXPECT_TRUE(Of("Small").IsAvailable());
    int updates = 0;
    const auto counting = repo.OnGroupUpdate.Subscribe([&](auto) { ++updates; });
    // The purchase of 12 o'clock is still in the record and its reset time has passed. A second
    // tick at the same moment must not take that as due again, or the group would be updated on
    // every tick.
    scheduler->Tick();
    EXPECT_EQ(0, updates) << "The old purchase must not make the next reset due.";
}

// The start belongs to the term and the end does not: at 10 the offer is open until 12, and at 12
// it has ended.
TEST_F(Offers, LastForTheirTerm) {
    const UtcTime start = ParsePSTToUtcTime("2024-03-06-10"), end = ParsePSTToUtcTime("2024-03-06-12");
    EXPECT_EQ(Availability::NeedWaitForOpen(start), Of("Flowers"));
    PassUntil("2024-03-06-10");
    EXPECT_EQ(Availability::Available(end), Of("Flowers"));
    PassUntil("2024-03-06-12");
    EXPECT_EQ(Availability::AvailablePeriodEnded(), Of("Flowers"));
}

// Activation takes a met condition and the server's consent. The first request fails, so the offer
// stays shut although Deeds is 3, and the next notice tries again.
TEST_F(Offers, BeginOnceThePlayerHasDoneWhatTheyWaitFor) {
    EXPECT_EQ(Availability::Type::NeedPlayCondition, Of("Fair").Availability);
    // Set up before Notify, because it is Notify that sends the request.
    Fail(Rpcs::ActivateMerchandisePackage, Network::StatusCode::Internal);
    player.Deeds = 3;
    player.Notify({.Account = true});
    EXPECT_FALSE(Of("Fair").IsAvailable());

    // The day runs since then, although the server hears of it later.
    const UtcTime start = clock.Time;
    // Tells the two times apart: a retry that sent the present time would be an hour late in the
    // check below.
    clock.Time = clock.Time.AddHours(1);
    Protocol::ProtoActivateMerchandisePackageRes answer;
    auto& info = *answer.add_packagepurchaseinfo();
    info.set_key("Fair");
    info.set_isactivated(true);
    info.set_activatedstarttimemillisec(start.GetValue());
    Answer(Rpcs::ActivateMerchandisePackage, answer);
    player.Notify({.Account = true});
    EXPECT_EQ(start.GetValue(), Sent(Rpcs::ActivateMerchandisePackage).activatedstarttimemillisec());
    // The term counts from the first moment, March 5 at 12, so 24 hours end on March 6 at 12.
    EXPECT_EQ(Availability::Available(start.AddHours(24)), Of("Fair"));
    const int before = calls;
    // Once the record says activated, further notices send nothing.
    player.Notify({.Account = true});
    EXPECT_EQ(before, calls);
    PassUntil("2024-03-06-12");
    EXPECT_EQ(Availability::AvailablePeriodEnded(), OfGroup("Fair"));
}

TEST_F(Offers, AreAnnouncedOnceTheirTabIsOpen) {
    // Fair is announced through this type, so the handler must be bound before the offer
    // activates.
    interruptions->BindHandler<Announcement>(InterruptionType::TimeDealDetailPopup);
    Announcement::Count = 0;
    locks.IsClosed = true;
    // The answer names no package, so the record does not show Fair as activated. The second
    // notice still sends nothing, which means the service itself remembers having asked.
    Answer(Rpcs::ActivateMerchandisePackage, Protocol::ProtoActivateMerchandisePackageRes());
    player.Deeds = 3;
    player.Notify({.Account = true});
    const int before = calls;
    player.Notify({.Account = true});
    EXPECT_EQ(before, calls) << "One question is enough.";
    EXPECT_EQ(0, Announcement::Count);
    // The announcement was held back while the tab was locked, and the event alone releases it,
    // once.
    locks.OnUnlock();
    EXPECT_EQ(1, Announcement::Count);
}

// Others may see the group in the list but not buy from it, so the offer can advertise the
// membership.
TEST_F(Offers, OfMembersOpenWithTheirMembership) {
    EXPECT_TRUE(OfGroup("Club").ShouldShowGroupInList());
    EXPECT_FALSE(Of("Badge").IsAvailable());
    player.IsMember = true;
    // The repo still remembers its answer from before the membership, and no event has told it
    // otherwise.
    repo.CheckAvailabilityAll();
    EXPECT_TRUE(Of("Badge").IsAvailable());
}

}
