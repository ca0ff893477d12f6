/*
 * Opens popups, guides and stories in a running village and checks that they come to an end and
 * leave nothing behind. SetUp enters the village and waits until no interruption is reserved, so
 * that nothing else opens over what a test starts. Most tests then open something without awaiting
 * it and turn the game with StepUntil until a condition holds. The robots, popups and signals they
 * look at are all resolved from the services of the running game.
 */
#include <filesystem>

#include "Base/Time/ClockUtils.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/Stories.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// What stories and guides do with the village.
class GuidesInTheVillage : public WholeGameTest {
protected:
    void SetUp() override {
        // A fatal failure here keeps the body of the test from running, so the tests can count on
        // a village at rest.
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    static Base::UtcTime Now() { return Base::ClockUtils::Now(Services().Resolve<Base::IClock>()); }
    // To the first site, for a moment.
    static void SendRobot(Base::Seconds duration = Base::Seconds(1)) {
        // It takes the first robot of the set, so the player must own one. The end is counted from
        // the game's clock: with the usual duration the work is done one second after now.
        auto& robots = Services().Resolve<Model::CleanRobotRecordSet>();
        robots.SetWork(robots.begin()->Id(), Model::WorkStateType::SiteClean, 0, Now() + duration, Now());
    }
    static int PopupCount() { return Services().Resolve<Framework::PopupStack>().Count(); }
};

TEST_F(GuidesInTheVillage, ShowARobotUntilItIsDone) {
    SendRobot();
    Services().Resolve<Framework::PopupOpener>().OpenAsync("CleanSiteView");
    // The popup must be seen open first. No popup is open before the view comes up either, so
    // waiting for zero alone could end at once.
    ASSERT_TRUE(StepUntil([] { return PopupCount() == 1; }));
    ASSERT_TRUE(StepUntil([] { return PopupCount() == 0; }));
    EXPECT_TRUE(Services().Resolve<Model::CleanRobotRecordSet>().begin()->IsWorkCompleted(Now()));
    // The result of this wait is not looked at, because the comparison below fails with the names
    // of what is left, which says more than a timeout.
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
}

TEST_F(GuidesInTheVillage, DoNotWaitForARobotByAClockThatWasSetBack) {
    // By the clock the robot has an hour of work before it. The view must close all the same, long
    // before that work is done.
    SendRobot(Base::Seconds(3600));
    Services().Resolve<Framework::PopupOpener>().OpenAsync("CleanSiteView");
    ASSERT_TRUE(StepUntil([] { return PopupCount() == 1; }));
    EXPECT_TRUE(StepUntil([] { return PopupCount() == 0; }));
    EXPECT_EQ("", WaitForRest());
}

TEST_F(GuidesInTheVillage, LetARoadGrow) {
    Services().Resolve<Framework::PopupOpener>().OpenAsync("RoadView");
    int longest = 0;
    // The road is looked at on each step and the highest count is kept, since it may be gone by
    // the time the popup has closed. Asking for more than zero keeps the wait from ending before
    // the road has appeared.
    EXPECT_TRUE(StepUntil([&] {
        if (const SceneObject* road = Scenes::FindObject("Road")) {
            longest = std::max(longest, road->GetTransform().ChildCount());
        }
        return longest > 0 && PopupCount() == 0;
    }));
    EXPECT_EQ(6, longest);
}

TEST_F(GuidesInTheVillage, LeaveTheVillageAsItWas) {
    // The flag tells whether the view goes away without help. The others are closed by the test,
    // again on each step until none is left.
    const std::pair<const char*, bool> views[] = {
        {"NewbieBaseView", true}, {"CosmoView", false}, {"MoveTutorial", false}};
    for (const auto& [view, closesByItself] : views) {
        Services().Resolve<Framework::PopupOpener>().OpenAsync(view);
        ASSERT_TRUE(StepUntil([] { return PopupCount() == 1; })) << view;
        Rest();
        EXPECT_TRUE(StepUntil([closesByItself = closesByItself] {
            if (!closesByItself) Services().Resolve<Framework::PopupStack>().CloseAll();
            Rest();
            return PopupCount() == 0;
        })) << view;
        StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", Nimb::Game::FindLeftovers(Services())) << view;
    }
}

// Each points at what the one before has opened.
TEST_F(GuidesInTheVillage, LeadToThePlansForSale) {
    // One coroutine opens the three guides in turn, each only after the one before has finished.
    // The test does not await it but taps in the meantime, so the words below must stand in the
    // same order as these keys.
    const auto lead = []() -> Task<> {
        for (const char* key : {"MoreBuildings", "Attractions", "Magazine"}) {
            co_await Services().Resolve<Nimb::Game::ITouchGuideOpener>().OpenAsync(key);
        }
    };
    const Task<> end = lead();
    for (const char* words : {"All buildings are in here.", "Buildings of your own.", "Plans for sale."}) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(words); })) << words;
        TapWhereAFingerPoints();
    }
    EXPECT_TRUE(StepUntil([&] { return end.IsCompleted(); }));
}

TEST_F(GuidesInTheVillage, TellAllStoriesToTheirEnds) {
    std::string faults, story;
    // Errors are gathered instead of failing at once, so that one run lists the faults of all
    // stories. The listener reads the name of the story by reference and so charges an error to
    // the one being told at that moment.
    const Log::Listener listener([&](const LogLine& line) {
        if (line.Kind >= LogKind::Error) faults += story + ": " + line.Text + "\n";
    });
    const auto cosmo = Services().Resolve<Nimb::Game::ICharacterFactory>().Npc(Base::NpcKey("Cosmo"));
    for (const auto& file :
         std::filesystem::directory_iterator(FindResource("SampleWorld") / "PatchData/InkDialogueLocalized")) {
        if (file.path().extension() != ".ink") continue;
        story = file.path().stem();
        // They go on with a rocket that only the village of the practice has, and with somebody who is met on tours.
        if (story == "DoctorPHello" || story == "TourPipo") continue;
        const Task<> told = Services().Resolve<Nimb::Game::IStoryPlayer>().PlayAsync(story, cosmo);
        // The tap at a fixed place moves the talk on. Where a story asks for something, the
        // refusal is tapped, so that it goes on to its end without the player doing what it asks.
        EXPECT_TRUE(StepUntil([&] {
            SyntheticInput::Tap({200, 60});
            for (const char* refusal : {"I can do it.", "Not now"}) {
                if (Fingers::Find(refusal)) Fingers::Tap(refusal);
            }
            Rest();
            return told.IsCompleted();
        })) << story;
    }
    EXPECT_EQ("", faults);
}

// Others wait for the end of what a story has begun.
TEST_F(GuidesInTheVillage, TellHowEventsOfStoriesEnd) {
    using Framework::DialogueEventType;
    // The handler keeps the task that the signal carries. No frame runs between the call and the
    // checks, so the signal must be sent, and both tasks finished, by the time RunAsync returns.
    Task<> heard;
    const Subscription listening = Services().Resolve<SignalBus>().Subscribe<Framework::DialogueEventStartSignal>(
        [&](const auto& signal) { heard = signal.Task; });
    auto& runner = Services().Resolve<Nimb::Game::IDialogueEventRunner>();
    EXPECT_EQ(TaskStatus::Succeeded, runner.RunAsync(DialogueEventType::BlueprintBuildHelp).Status());
    EXPECT_EQ(TaskStatus::Succeeded, heard.Status());
    // Nobody waits for that outside of a tour.
    EXPECT_EQ(TaskStatus::Faulted, runner.RunAsync(DialogueEventType::CityTourPickupPerkPipoPopup).Status());
    // Whoever listens must learn of the failure too, and not only the caller.
    EXPECT_EQ(TaskStatus::Faulted, heard.Status());
}

}
