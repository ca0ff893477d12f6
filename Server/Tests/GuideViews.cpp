#include "Base/Time/ClockUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Stories.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// What stories and guides do with the village.
class GuidesInTheVillage : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
    }
    static Base::UtcTime Now() { return Base::ClockUtils::Now(Services().Resolve<Base::IClock>()); }
    // To the first site, for a moment.
    static void SendRobot() {
        auto& robots = Services().Resolve<Model::CleanRobotRecordSet>();
        robots.SetWork(robots.begin()->Id(), Model::WorkStateType::SiteClean, 0, Now() + Base::Seconds(1), Now());
    }
    static int PopupCount() { return Services().Resolve<Framework::PopupStack>().Count(); }
};

TEST_F(GuidesInTheVillage, ShowARobotUntilItIsDone) {
    SendRobot();
    Services().Resolve<Framework::PopupOpener>().OpenAsync("CleanSiteView");
    ASSERT_TRUE(StepUntil([] { return PopupCount() == 1; }));
    ASSERT_TRUE(StepUntil([] { return PopupCount() == 0; }));
    EXPECT_TRUE(Services().Resolve<Model::CleanRobotRecordSet>().begin()->IsWorkCompleted(Now()));
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
}

// Others wait for the end of what a story has begun.
TEST_F(GuidesInTheVillage, TellHowEventsOfStoriesEnd) {
    using Framework::DialogueEventType;
    Task<> heard;
    const Subscription listening = Services().Resolve<SignalBus>().Subscribe<Framework::DialogueEventStartSignal>(
        [&](const auto& signal) { heard = signal.Task; });
    auto& runner = Services().Resolve<Nimb::Game::IDialogueEventRunner>();
    EXPECT_EQ(TaskStatus::Succeeded, runner.RunAsync(DialogueEventType::BlueprintBuildHelp).Status());
    EXPECT_EQ(TaskStatus::Succeeded, heard.Status());
    // Nothing does that yet.
    EXPECT_EQ(TaskStatus::Faulted, runner.RunAsync(DialogueEventType::CityTourPickupPerkPipoPopup).Status());
    EXPECT_EQ(TaskStatus::Faulted, heard.Status());
}

}
