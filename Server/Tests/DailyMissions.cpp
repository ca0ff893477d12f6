/*
 * Plays daily missions and the season pass through the game's own buttons, against the server of
 * the fixture. Missions are fulfilled by requests or written as done into the save; then a test
 * taps, runs frames until the client's records show the result, and compares pieces and exp.
 * Changes to the save reach the client only with a login or a new request. The server's clock and
 * the client's offset are moved separately where a test is about the end of a day or season.
 */
#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Animation/Animator.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListPanelServant.h"
#include "Features/LiveOps/Season/Missions/DailyMissionPanelOpener.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Network/Player/SocialApi.h"
#include "Network/Player/VeskPassApi.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BuildingManagementApi.h"
#include "Network/World/ShopProductionApi.h"
#include "Saves.pb.h"
#include "Server/Tests/Game.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/ShopTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;
using namespace Network;

// The missions of a day, as players fulfil and claim them.
class DailyMissions : public ShopTest {
protected:
    // The Transactor is resolved with each call, like the records below, so nothing is held over a
    // Login.
    template <class Result>
    static void Do(const Task<Result>& request) {
        Server::Game::Do(Services().Resolve<Model::Transactor>(), request);
    }
    static std::int64_t Pieces() { return Services().Resolve<Model::WalletRecord>().BlockPiece.GetTotalValue(); }
    static VeskPassExp Exp() { return Services().Resolve<Model::VeskPassRecord>().VeskPassExp; }
    // Counts on the greeting of a new season, so it suits only the first opening in one.
    static void Open() {
        Scenes::FindObject("Mission")->GetComponent<Button>()->Click();
        // The first time in a season.
        Touch("Tap to go on");
    }
    // As quick as fingers are.
    static void Tap(const char* shown, int times) {
        // A fatal failure only leaves this function. Callers wrap it in ASSERT_NO_FATAL_FAILURE,
        // or their test would go on.
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(shown); })) << shown;
        for (int tap = 0; tap < times; ++tap) {
            Fingers::Tap(shown);
            // Six frames of 0.02 s make 0.12 s between taps, and no answer is awaited. The text is
            // looked for only before the first tap.
            for (int frame = 0; frame < 6; ++frame) FrameLoop::Run(0.02f);
        }
    }

    // All missions are done, and so much was earned for the pass.
    void Prepare(int exp, bool hasPass) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [=](Saves::Player& player) {
            // Changes the missions that the save already lists and adds none.
            for (auto& mission : *player.mutable_dailymissions()->mutable_progresslist()) mission.set_completecount(99);
            player.mutable_veskpass()->set_veskpassexp(exp);
            player.mutable_veskpass()->set_isactivatedveskpass(hasPass);
        });
        // The client keeps records of its own and would not notice the changed save without this.
        Login();
    }

    void Visit() {
        // Each visit makes a new player, so two visits lead to two different homes.
        Do(Services().Resolve<ISocialApi>().VisitHomeAsync(Mid(NewPlayer().Enter().simpleuserinfo().mid())));
    }
    void CollectFromShop() {
        const auto& shop = Services().Resolve<Model::VillageRecord>().SegmentRecordSet.First(BuildingKey("sBakery"));
        Do(Services().Resolve<IShopProductionApi>().AllCollectProfitFromShopSegmentAsync({shop.Guid}));
    }
    static void LikeBlueprint() {
        // The list comes asynchronously, and its result may be read only after frames have run
        // until it is complete. If it were empty, at(0) would throw.
        const auto page = Services().Resolve<BlueprintListPanelServant>().GetBlueprintRankInfosAsync(
            BlueprintMagazineCategoryKey::Popular, 15, "");
        ASSERT_TRUE(StepUntil([&] { return page.IsCompleted(); }));
        Do(Services().Resolve<IBlueprintApi>().LikeBlueprintAsync(page.GetResult().Blueprints.at(0)->Guid, {}));
    }
    void CollectFromFountain() {
        // Ten minutes go by before each collection, so that something has gathered again.
        Pass(Seconds(600));
        Do(Services().Resolve<IBuildingManagementApi>().CollectResidenceAsync());
    }
    // Eight requests fulfil four missions: two visits, one like, two collections from the fountain
    // and three from the shop.
    void FulfilAll() {
        Visit();
        Visit();
        LikeBlueprint();
        CollectFromFountain();
        CollectFromFountain();
        for (int i = 0; i < 3; ++i) CollectFromShop();
    }
};

TEST_F(DailyMissions, PayForEachDeedAndForAll) {
    ASSERT_NO_FATAL_FAILURE(FulfilAll());
    // Read after the deeds, which may bring pieces themselves, so that only the claims are
    // measured.
    const std::int64_t pieces = Pieces();
    ASSERT_NO_FATAL_FAILURE(Open());
    // Each counts, though the server has not answered the one before.
    ASSERT_NO_FATAL_FAILURE(Tap("Take", 4));
    // Four missions at 10 exp each.
    EXPECT_TRUE(StepUntil([] { return Exp() == VeskPassExp(40); }));
    // Until the buttons for all of them are there.
    Rest();
    Rest();
    // The single missions pay exp alone; pieces come with the reward for all of them.
    EXPECT_EQ(pieces, Pieces());
    // The last of them is for those who watch an advertisement, and brings the free one along.
    ASSERT_NO_FATAL_FAILURE(Tap("300", 2));
    EXPECT_TRUE(StepUntil([&] { return Pieces() == pieces + 600; }));
    Rest();
    EXPECT_EQ(VeskPassExp(40), Exp());
    ExpectLoginToAgree();
    EXPECT_EQ(pieces + 600, Pieces());
}

TEST_F(DailyMissions, PayPlayersWhoLeaveAtOnce) {
    Prepare(0, false);
    ASSERT_NO_FATAL_FAILURE(Open());
    Fingers::Tap("Take");
    // One frame lets the game take notice of the tap, and Escape follows before the claim has had
    // time to settle. The 10 exp must arrive all the same.
    FrameLoop::Run(0.02f);
    SyntheticInput::Strike(Key::Escape);
    EXPECT_TRUE(StepUntil([] { return Exp() == VeskPassExp(10) && !Fingers::Find("Take"); }));
    EXPECT_EQ("", WaitForRest());
}

// The clocks of the server and the game differ a little.
TEST_F(DailyMissions, CountUntilTheMorningAndAreNewThen) {
    Prepare(0, false);
    ASSERT_NO_FATAL_FAILURE(Open());
    const Seconds day(Services().Resolve<Calendar>().GetBeginTimeOfTomorrow() - now);
    // Leaves the server 20 s after the change of day and the client 20 s before it. With 3600 s
    // left, both move by 3580 s, then the server alone by 40 s.
    Pass(day - Seconds(20));
    Wait(Seconds(40));
    ASSERT_NO_FATAL_FAILURE(Tap("Take", 1));
    EXPECT_TRUE(StepUntil([] { return Exp() == VeskPassExp(10); }));
    EXPECT_FALSE(Fingers::Find("OK"));

    // The client catches up with the 40 s the server is ahead. Now it too has passed the morning,
    // and the next claim is for missions that are over.
    Services().Resolve<IClockAdjustable>().AdjustOffsetMs += 40'000;
    Rest();
    ASSERT_NO_FATAL_FAILURE(Tap("Take", 1));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("These missions are over."); }));
    ASSERT_NO_FATAL_FAILURE(Touch("OK"));
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Take"); }));
    EXPECT_FALSE(Fingers::Find("OK"));
    EXPECT_TRUE(Fingers::Find("0/4"));
    EXPECT_EQ(VeskPassExp(10), Exp());
}

// The last level takes 1740, and each hundred more pays 100 pieces.
TEST_F(DailyMissions, PayOwnersOfThePassForMoreThanItsLastLevel) {
    // 1735 and the 10 of one mission make 1745, which is 5 beyond the last level and is shown as
    // 5/100.
    Prepare(1735, true);
    const std::int64_t pieces = Pieces();
    ASSERT_NO_FATAL_FAILURE(Open());
    // What is offered from now on is shown even if nothing says when.
    Scenes::FindObject("UIVeskPassBanner")->GetComponentInChildren<Animator>()->SetEnabled(false);
    ASSERT_NO_FATAL_FAILURE(Tap("Take", 1));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("5/100"); }));

    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                 [](Saves::Player& player) { player.mutable_veskpass()->set_veskpassexp(1825); });
    // Fetches the exp that was just written into the save behind the client's back.
    Do(Services().Resolve<IVeskPassApi>().GetVeskPassInfoAsync(false));
    ASSERT_NO_FATAL_FAILURE(Tap("Take", 1));
    // 1825 + 10 = 1835 is 95 beyond the last level, so nothing is paid yet. The next claim reaches
    // 1845, pays 100 pieces and takes 100 exp off, which leaves 1745.
    EXPECT_TRUE(StepUntil([] { return Exp() == VeskPassExp(1835); }));
    // Gives a payment made by mistake the time to show up before the pieces are compared.
    Rest();
    Rest();
    EXPECT_EQ(pieces, Pieces());
    ASSERT_NO_FATAL_FAILURE(Tap("Take", 1));
    EXPECT_TRUE(StepUntil([] { return Exp() == VeskPassExp(1745); }));
    EXPECT_EQ(pieces + 100, Pieces());
}

// Three levels were reached and never taken. Whichever page is open.
TEST_F(DailyMissions, GoOnWithTheNextSeason) {
    // When a season ends, which page is open then, a text that page must show afterwards, and the
    // key of the season that follows.
    const struct {
        const char *End, *Page, *Shown;
        int Next;
    } seasons[] = {{"2027-04-01-00", "Today", "0/4", 20272}, {"2027-07-01-00", "Season", "Free", 20273}};
    const std::string me = Services().Resolve<Model::UserRecord>().Mid.ToString();
    for (const auto& season : seasons) {
        SCOPED_TRACE(season.Page);
        now = ClockUtils::ParsePSTToUtcTime(season.End) - Seconds(60);
        Login();
        // Set after a login within this season, because a new season starts at 0 exp and would
        // wipe what was written earlier. The second login brings it to the client.
        ChangePlayer(me, [](Saves::Player& player) { player.mutable_veskpass()->set_veskpassexp(120); });
        Login();
        int before = 0, after = 0;
        // Only reads: the number of letters is taken from the save, not from the client.
        ChangePlayer(me, [&](const Saves::Player& player) { before = player.mails_size(); });
        Scenes::FindObject("Mission")->GetComponent<Button>()->Click();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Season"); }));
        Rest();
        // The greeting comes once in a season, so it may be missing here.
        if (Fingers::Find("Tap to go on")) ASSERT_NO_FATAL_FAILURE(Touch("Tap to go on"));
        // It ends soon.
        ASSERT_NO_FATAL_FAILURE(Touch("OK"));
        ASSERT_NO_FATAL_FAILURE(Touch(season.Page));
        // The season has 60 s left, so 62 s put the server 2 s past its end. The client follows
        // with the next line.
        Wait(Seconds(62));
        Services().Resolve<IClockAdjustable>().AdjustOffsetMs += 62'000;
        const auto& told = Services().Resolve<Data::PreferenceCollection>().LastCheckedVeskPassKeyStartPopup;
        // Once this is stored, the game counts the greeting as shown. It must therefore still be
        // on the screen at that moment.
        ASSERT_TRUE(StepUntil([&] { return told.TryGet() == season.Next; }));
        EXPECT_TRUE(Fingers::Find("Tap to go on")) << "Whoever leaves now would never see it.";
        ASSERT_NO_FATAL_FAILURE(Touch("Tap to go on"));
        EXPECT_EQ(VeskPassKey(season.Next), Services().Resolve<Model::VeskPassRecord>().VeskPassKey);
        EXPECT_EQ(VeskPassExp(0), Exp());
        ChangePlayer(me, [&](const Saves::Player& player) { after = player.mails_size(); });
        EXPECT_EQ(before + 1, after) << "One letter brings all three.";
        EXPECT_TRUE(Fingers::Find("0/60"));
        EXPECT_TRUE(Fingers::Find(season.Shown));
        EXPECT_FALSE(Fingers::Find("OK"));
    }
}

}
