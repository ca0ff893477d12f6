/*
 * Raises the level of the player's home by tapping through the game's popups, and checks when the
 * work starts, ends and shows. Start taps from the first page to a robot at work, Wait lets time
 * go by, Enter loads the village again and GoTo changes between village and edit. Finished work
 * does not raise the level by itself: in most tests the popup has to be opened once more for that.
 * Level and robot are read from the services anew at each call, so the helpers still hold after
 * another Enter.
 */
#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Base/Types/ShopKeys.h"
#include "Features/Restoration/Home/EarthRestoreCenterServant.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"

namespace Nimb::Server {

// The home of the sample village, whose missions for the second level are done.
class RestoringTheHome : public WholeGameTest {
protected:
    static constexpr Base::FunctionalItemKey minuteTicket{1003};

    void SetUp() override { Enter(); }
    void Enter() {
        ASSERT_TRUE(EnterVillage());
        // Interruptions still reserved could come between the first taps of a test, so they are
        // waited for.
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    static Base::Level HomeLevel() { return Services().Resolve<Model::UserRecord>().Level; }
    // Null when no robot works on the home. The tests take it as the sign that the work has begun,
    // and later that it has been settled.
    static const Model::CleanRobotRecord* FindRobot() {
        return Services().Resolve<Model::CleanRobotRecordSet>().TryGetCleanRobotWorkInLevelUp();
    }
    // By what shows in its place that it is done.
    static bool IsHomeHidden() {
        const auto& home = *Services().Resolve<Model::SegmentRecordSet>().Home;
        const auto* drawn = Services().Resolve<Nimb::Game::SegmentSceneObjectGetter>().TryGet(home.Guid);
        // False also when the home is not drawn at all.
        return drawn && drawn->GetComponent<Nimb::Game::SegmentSceneObject>()->IsHidden();
    }
    static void GoTo(const Base::GameModeKey& mode) {
        const auto& modes = Services().Resolve<Nimb::Game::GameModeManager>();
        // Only the edit has a branch of its own. Every other mode leads to the player's village,
        // so the wait below would fail for a third one.
        if (mode == Base::GameModeKeys::VillageEdit) {
            Services().Resolve<Nimb::Game::IVillageEditModeStarter>().StartAsync();
        } else {
            Services().Resolve<Nimb::Game::IVillageRoamingStartService>().StartAsync_MyVillage(false);
        }
        // Both are needed: the key of the mode alone does not tell that its activity is there.
        ASSERT_TRUE(StepUntil([&] { return modes.CurrentGameModeKey() == mode && modes.HasActivity(); }));
    }
    static void Open() { Services().Resolve<Nimb::Game::IEarthRestoreCenterPopupOpener>().OpenAsync(false); }
    static void Answer(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
        // Forty frames of 0.02 seconds, 0.8 seconds in all. A button that has just appeared does
        // not answer at once, as the first test below shows.
        for (int i = 0; i < 40; ++i) FrameLoop::Run(0.02f);
        Fingers::Tap(button);
    }
    static void Start() {
        Open();
        Answer("What comes next");
        // It tells its name when it is tapped.
        Answer("Residence");
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("Townhouse"); }));
        Answer("Level up");
        // The tap only asks for the work. It has begun when the robot is in the records.
        ASSERT_TRUE(StepUntil([] { return FindRobot(); }));
    }
};

// The button that begins it lies where the one that turned the page did.
TEST_F(RestoringTheHome, WaitsForWhoeverTapsTwice) {
    Open();
    Answer("What comes next");
    // Only 0.2 seconds, well below the 0.8 of Answer, and the tap is made directly for that
    // reason.
    for (int i = 0; i < 10; ++i) FrameLoop::Run(0.02f);
    Fingers::Tap("Level up");
    Rest();
    // The page is still open and no robot works, so the early tap had no effect.
    EXPECT_TRUE(Fingers::Find("Level up"));
    EXPECT_FALSE(FindRobot());
}

TEST_F(RestoringTheHome, RaisesItsLevel) {
    Start();
    // Long enough for the work on this level.
    Wait(Base::Seconds(6));
    Enter();
    ASSERT_TRUE(FindRobot()) << "Its work goes on without the player.";
    Open();
    EXPECT_TRUE(StepUntil([] { return HomeLevel() == Base::Level(2); }));
    EXPECT_FALSE(FindRobot());
    // Loads the village once more, to see that the new level was kept and not just shown.
    Enter();
    EXPECT_EQ(Base::Level(2), HomeLevel());
}

TEST_F(RestoringTheHome, IsFinishedDuringAnEdit) {
    Start();
    GoTo(Base::GameModeKeys::VillageEdit);
    Wait(Base::Seconds(6));
    const auto& clock = Services().Resolve<Base::IClock>();
    // The robot is dereferenced in each step, so it must stay in the records during the edit even
    // when its time is over.
    ASSERT_TRUE(StepUntil([&] { return FindRobot()->IsWorkCompleted(Base::ClockUtils::Now(clock)); }));
    GoTo(Base::GameModeKeys::MyVillage);
    EXPECT_EQ("", WaitForRest());
    Open();
    EXPECT_TRUE(StepUntil([] { return HomeLevel() == Base::Level(2); }));
}

// Otherwise it would stay there when the player takes the home into his hand.
TEST_F(RestoringTheHome, IsNoSightDuringAnEdit) {
    Start();
    Wait(Base::Seconds(6));
    Enter();
    ASSERT_TRUE(StepUntil([] { return IsHomeHidden(); }));
    GoTo(Base::GameModeKeys::VillageEdit);
    // Asked without waiting, so the sight must have changed by the time the mode has its activity.
    // The same holds on the way back.
    EXPECT_FALSE(IsHomeHidden());
    GoTo(Base::GameModeKeys::MyVillage);
    EXPECT_TRUE(IsHomeHidden());
}

TEST_F(RestoringTheHome, IsShortenedByTickets) {
    ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(),
                 [](Saves::Player& player) { player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(3); });
    Enter();
    const auto& tickets = Services().Resolve<Model::FunctionalItemInventory>();
    const int owned = tickets[minuteTicket];
    // Starts the work without the popup, as the taps are not the matter here.
    Services().Resolve<Nimb::Game::EarthRestoreCenterServant>().TryRestoreAsync({});
    ASSERT_TRUE(StepUntil([] { return FindRobot(); }));
    Open();
    // Two minutes, of which a moment is over.
    Answer("One minute");
    Answer("Use 1");
    // With, say, 119 seconds left the first ticket leaves 59, so the level must still be the old
    // one.
    ASSERT_TRUE(StepUntil([&] { return tickets[minuteTicket] == owned - 1; }));
    EXPECT_EQ(Base::Level(3), HomeLevel());
    // Less than a minute is left now, which the second ticket covers. This time no number is asked
    // for, and the level rises without opening the popup again.
    Answer("One minute");
    EXPECT_TRUE(StepUntil([] { return HomeLevel() == Base::Level(4); }));
    EXPECT_EQ(owned - 2, tickets[minuteTicket]);
}

}
