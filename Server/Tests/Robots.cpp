/*
 * Plays the village by taps and by calls to its services, and checks what cleaning robots and the
 * tickets that shorten their work cost and bring. One fixture edits the saved player and enters
 * again so that a known site can be cleaned; the other starts on a beginner's land and looks for a
 * free site when it needs one. A test notes a count or balance, acts, runs frames until a
 * condition holds and then compares. The order matters, since a number noted too late would
 * already hold the change that it should reveal.
 */
#include "Base/Types/KeySets.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleManager.h"
#include "Features/Restoration/Sites/SiteCleanApiProcessor.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Network/Requests/ISender.h"
#include "Server/Tests/LandTest.h"
#include "World/Land/SiteCleanConditionChecker.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Counts are read from the game's own inventory, while the land is prepared in the saved player.
// Each test then starts with a robot sent to the same site.
class TimeTickets : public LandTest {
protected:
    // The land beside the ship is no longer under clouds.
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        Change([](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(3);
            auto& village = *player.mutable_world()->mutable_villagedetailinfo();
            // The bit is added by OR, so groups that are open already stay open: 0b01 becomes
            // 0b11, and 0b11 stays as it is.
            village.set_unlockedsitegroupflags(village.unlockedsitegroupflags() | 0b10);
        });
        // The edit was made to the saved player, so the game has to enter again to show it.
        EnterAgain();
    }
    // Resolved anew at each call, so a condition that is asked frame after frame sees the current
    // number. Item 1003 is what the \"One minute\" choice uses up.
    static int Count() { return Get<Model::FunctionalItemInventory>()[Base::FunctionalItemKey(1003)]; }

    static constexpr VillageSiteIndex besideTheShip{1'000'007};
};

TEST_F(TimeTickets, QuickenRobots) {
    const int owned = Count();
    // Noted before the robot leaves, because the price of 95 is taken for sending it and not for
    // the tickets.
    const std::int64_t essence = Essence();
    SendRobotTo(besideTheShip);
    EXPECT_EQ(essence - 95, Essence());
    // Of three minutes a moment is over, so that two fit in.
    ASSERT_TRUE(TapUntil(besideTheShip, [] { return Fingers::Find("One minute") != nullptr; }));
    Touch("One minute");
    Touch("Use 2");
    EXPECT_TRUE(StepUntil([=] { return Count() == owned - 2; }));
    // Two minutes off a little less than three leave a little less than one, so the site must not
    // be finished yet. The third ticket covers that rest.
    EXPECT_FALSE(IsOwned(besideTheShip));
    Touch("One minute");
    EXPECT_TRUE(StepUntil([] { return IsOwned(besideTheShip); }));
    EXPECT_EQ(owned - 3, Count());
    EXPECT_EQ("", WaitForRest());
}

// Two of them fit into three minutes, and the third one ends the work.
TEST_F(TimeTickets, AreAllUsedByQuickTaps) {
    const int owned = Count();
    SendRobotTo(besideTheShip);
    ASSERT_TRUE(TapUntil(besideTheShip, [] { return Fingers::Find("One minute") != nullptr; }));
    Touch("One minute");
    // Four taps meet work that takes only three tickets. The last one must find nothing to pay
    // for, hence three fewer below and not four.
    TapFourTimes("Use 1", 10);
    EXPECT_TRUE(StepUntil([] { return IsOwned(besideTheShip); }));
    EXPECT_EQ(owned - 3, Count());
    LeaveScreens();
}

// The question is still open when the robot is done.
TEST_F(TimeTickets, AreKeptByWhoeverThinksForLong) {
    // Counts tickets of all kinds together, so that it would show if another kind were spent
    // instead of the chosen one.
    const auto count = [] { return Get<Model::FunctionalItemInventory>().TotalCount(); };
    SendRobotTo(besideTheShip);
    ASSERT_TRUE(TapUntil(besideTheShip, [] { return Fingers::Find("Ten minutes") != nullptr; }));
    Touch("Ten minutes");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Too many tickets"); }));
    // Noted while the question is open, so whatever a late answer might take is seen as a
    // difference.
    const int owned = count();
    Wait(Seconds(180));
    // The game's clock gets the same three minutes as the line above, 180 s being 180'000 ms. The
    // work is then over before the question is answered.
    Get<IClockAdjustable>().AdjustOffsetMs += 180'000;
    Touch("OK");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("This is done already."); }));
    EXPECT_EQ(owned, count());
    EXPECT_EQ("", WaitForRest());
}

// The two that each player has from the start.
class RobotsAtWork : public LandOfABeginner {
protected:
    static int CountAtWork() { return Get<Model::CleanRobotRecordSet>().GetWorkCount(); }
    static int CountAll() { return Get<Model::CleanRobotRecordSet>().Count(); }
    static bool IsOffered() { return Get<IResourceSiteBubbleManager>().IsOpened(); }
    static bool IsInFilm() { return Scenes::FindObject("ResourceSiteLongTake"); }
    // Where a robot could go next.
    static VillageSiteIndex FindWild(std::optional<VillageSiteIndex> except = {}) {
        const auto& sites = Get<Base::VillageLayout>().Sites();
        // A site counts as wild if it is not owned, passes the check of its neighbours and has no
        // robot on it. Without an argument the exception is an empty optional, which equals no
        // index and so excludes nothing.
        const auto isWild = [=](const SiteLayout& site) {
            return site.Index != except && !IsOwned(site.Index) &&
                   Get<SiteCleanConditionChecker>().CheckAdjacent(site) &&
                   !Get<Model::CleanRobotRecordSet>().TryGetCleanRobotWorkInSite(site.Index);
        };
        return std::ranges::find_if(sites, isWild)->Index;
    }
    static void Send(VillageSiteIndex site) {
        // Compared with the number before, not with zero, so that a robot can also be sent while
        // others are at work. TapUntil goes on past the offer until the robot has left.
        const int others = CountAtWork();
        ASSERT_TRUE(TapUntil(site, [=] { return CountAtWork() > others; })) << site.ToString();
    }
    static void PressSend() {
        // The list needs a name of its own, because the button found below is an iterator into it.
        // The button is known by the end of its kind and not by its text.
        const std::vector<Choice> choices = FindChoices();
        const auto button =
            std::ranges::find_if(choices, [](const Choice& choice) { return choice.Kind.ends_with("/Send/"); });
        ASSERT_NE(choices.end(), button);
        SyntheticInput::Tap(button->Place);
        Rest();
        const auto answered = Get<Network::ISender>().WaitCompleteAllAsync({});
        // A loading sign would take the next tap.
        ASSERT_TRUE(StepUntil([&] { return answered.IsCompleted() && !Get<Framework::ILoadingFlag>().IsActive(); }));
    }
};

// Fifteen frames of 0.02 s are 0.3 s, which is too soon to have read the price: the first press
// sends nobody and leaves the offer open. PressSend rests after its tap, so the second press comes
// late enough to count.
TEST_F(RobotsAtWork, LeaveOnceTheirPriceCouldBeRead) {
    ASSERT_TRUE(TapUntil(FindWild(), &IsOffered));
    // It grows to its size.
    for (int i = 0; i < 15; ++i) FrameLoop::Run(0.02f);
    PressSend();
    EXPECT_EQ(0, CountAtWork());
    ASSERT_TRUE(IsOffered());
    PressSend();
    EXPECT_TRUE(StepUntil([] { return CountAtWork() == 1; }));
}

// One strike of the key must close the offer and go no further, which is why the popups are
// counted as well.
TEST_F(RobotsAtWork, AreDeclinedByTheBackKey) {
    ASSERT_TRUE(TapUntil(FindWild(), &IsOffered));
    SyntheticInput::Strike(Key::Escape);
    Rest();
    EXPECT_FALSE(IsOffered());
    EXPECT_EQ(0, Get<Framework::PopupStack>().Count()) << "Nobody asks whether to leave the game.";
}

// The land would still shine in the streets.
TEST_F(RobotsAtWork, AreNoLongerOfferedToWhoeverGoesElsewhereAtOnce) {
    ASSERT_TRUE(TapUntil(FindWild(), &IsOffered));
    Touch("Walk");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Jump"); }));
    EXPECT_FALSE(IsOffered());
}

// A second tap on the land itself would agree to the price.
TEST_F(RobotsAtWork, AreNotSentByGuides) {
    // Nothing closes the offer between the rounds. The second guide therefore points at land whose
    // price is already shown, and following it must still not send a robot.
    for (int i = 0; i < 2; ++i) {
        Get<ITouchGuideOpener>().OpenAsync("Site", {});
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("TouchGuides")->GetTransform().ChildCount() > 0; }));
        Rest();
        TapWhereAFingerPoints();
        WaitForAnswers();
        EXPECT_TRUE(IsOffered());
        EXPECT_EQ(0, CountAtWork());
    }
}

// Wild land lies below the button, whose popup has closed by the second tap.
TEST_F(RobotsAtWork, AreNotSentByWhoeverTapsOn) {
    const auto crystals = [] { return Get<Model::WalletRecord>().Crystal.Total().GetValue(); };
    // The gap between the taps varies, so that later ones fall before, during or after the closing
    // of the popup.
    for (const int frames : {10, 20, 35}) {
        SCOPED_TRACE(frames);
        const VillageSiteIndex site = FindWild();
        Send(site);
        ASSERT_TRUE(TapUntil(site, [] { return Fingers::Find("Finish now") != nullptr; }));
        // Noted after Send, so its price is not counted. A robot sent by a stray tap would lower
        // the essence, and finishing twice would cost a second crystal.
        const std::int64_t before = Essence(), crystalsBefore = crystals();
        TapFourTimes("Finish now", frames);
        EXPECT_EQ(before, Essence());
        EXPECT_EQ(crystalsBefore - 1, crystals());
        EXPECT_EQ(0, CountAtWork());
        // Each round starts from a village entered anew, without anything that the taps have left
        // on the screen.
        EnterAgain();
    }
}

TEST_F(RobotsAtWork, CanBeAddedWhenAllAreAtWork) {
    constexpr int robotKit = 1009;
    Change([](Saves::Player& player) { Give(player, robotKit); });
    EnterAgain();
    Send(FindWild());
    // The first robot is on its way by now, so FindWild passes over its site and gives another
    // one.
    const VillageSiteIndex next = FindWild();
    // The offer is opened while one robot is still free. The call below then takes that robot to a
    // third site, with this one excluded, so the offer is out of date when it is tapped again.
    ASSERT_TRUE(TapUntil(next, &IsOffered));
    // The last one leaves meanwhile.
    Get<SiteCleanApiProcessor>().StartWorkResourceSiteAsync(FindWild(next));
    ASSERT_TRUE(StepUntil([] { return CountAtWork() == CountAll(); }));
    ASSERT_TRUE(TapUntil(next, [] { return Fingers::Find("Build it") != nullptr; }));
    // Tapped at once, without the waiting of Touch. A tap that was meant for the land must not
    // build a robot from the list that has just appeared, so there are still two.
    Fingers::Tap("Build it");
    Rest();
    EXPECT_EQ(2, CountAll()) << "The list has only just come.";
    Touch("Build it");
    ASSERT_TRUE(StepUntil([] { return CountAll() == 3; }));
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Go there"); })) << "The list has done its work.";
    // Building leads back to the offer from which the list came, and the new robot can be sent
    // from there.
    EXPECT_TRUE(IsOffered());
    Send(next);
    EXPECT_EQ("", WaitForRest());
}

TEST_F(RobotsAtWork, CanBeVisitedFromHighAbove) {
    Send(FindWild());
    // The list is opened from outside the village, so \"Go there\" has to change the game mode
    // before it can mark the site.
    const Task<> up = Get<IExploreWorldEnterFlow>().EnterAsync();
    ASSERT_TRUE(StepUntil([&] { return up.IsCompleted(); }));
    Get<Framework::PopupOpener>().OpenAsync("UICleanRobotListPopup");
    Touch("Go there");
    EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("SitePing"); }));
    EXPECT_EQ(Base::GameModeKeys::MyVillage, Get<GameModeManager>().CurrentGameModeKey());
    EXPECT_EQ("", WaitForRest());
}

// What they have won is there, whether the player has seen it or not.
TEST_F(RobotsAtWork, BringHomeWhatTheyHaveWhenTheirFilmIsCutOff) {
    Send(ruins);
    Wait(Seconds(9));
    EnterAgain();
    // Noted after entering and before the film, so that the 33 pieces can only come from the work
    // shown in it.
    const std::int64_t pieces = Pieces();
    ASSERT_TRUE(TapUntil(ruins, &IsInFilm));
    // Editing the village cuts the film off. The pieces must be there by the time the mode has
    // changed, without the film being seen to its end.
    Get<IVillageEditModeStarter>().StartAsync();
    const auto& modes = Get<GameModeManager>();
    ASSERT_TRUE(StepUntil([&] { return modes.CurrentGameModeKey() == Base::GameModeKeys::VillageEdit; }));
    EXPECT_EQ(pieces + 33, Pieces());
    Get<IVillageRoamingStartService>().StartAsync_MyVillage(false);
    ASSERT_TRUE(StepUntil([&] { return modes.CurrentGameModeKey() == Base::GameModeKeys::MyVillage; }));
    EXPECT_EQ("", WaitForRest());
    EXPECT_TRUE(StepUntil([] { return !IsInFilm(); }));

    // The same ruins a second time, now cut off by entering again instead of by another mode.
    // After this round the site must be owned.
    Send(ruins);
    Wait(Seconds(6));
    EnterAgain();
    ASSERT_TRUE(TapUntil(ruins, &IsInFilm));
    EnterAgain();
    EXPECT_TRUE(IsOwned(ruins));
    EXPECT_EQ("", WaitForRest());
}

}
