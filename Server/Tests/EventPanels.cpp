#include "Base/Time/Clock.h"
#include "Features/LiveOps/Events/Notices/EventDotService.h"
#include "Features/LiveOps/Events/Panel/EventPanelOpener.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// By the tabs and buttons of the events of May, when players are asked for a design of their own.
class EventPanels : public WholeGameTest {
protected:
    EventPanels() { Wait(Seconds::_1Day * 122); }

    void Pass(Seconds time) {
        Wait(time);
        Services().Resolve<IClockAdjustable>().AdjustOffsetMs += Milliseconds(time).GetValue();
        Rest();
    }
    void Count(const char* mission, int count) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [=](Saves::Player& player) {
            Saves::EventCount& counted = *player.mutable_liveops()->add_eventcounts();
            counted.set_mission(mission);
            counted.set_count(count);
        });
        Login();
    }
    static void Open(const char* event) {
        const auto opening = Services().Resolve<EventPanelOpener>().OpenAsync(EventKey(event));
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        opening.GetResult();
        Rest();
    }
    static bool IsOpen() { return Services().Resolve<Framework::PanelStack>().Count() > 1; }
    static std::int64_t Crystals() { return Services().Resolve<Model::WalletRecord>().Crystal.Total().GetValue(); }

    static constexpr const char* design = "Design2027";
};

TEST_F(EventPanels, PayOnceForTwoTaps) {
    Login();
    Count("Design2027.1", 1);
    const auto& dots = Services().Resolve<EventDotService>();
    EXPECT_TRUE(dots.ContainsGreenDot(EventKey(design)));
    EXPECT_TRUE(dots.ContainsNewDot(EventKey(design)));
    const std::int64_t before = Crystals();
    Open(design);
    EXPECT_FALSE(dots.ContainsNewDot(EventKey(design)));
    for (int tap = 0; tap < 2; ++tap) {
        Fingers::Tap("Take");
        FrameLoop::Run(0.02f);
    }
    ASSERT_TRUE(StepUntil([=] { return Crystals() == before + 20; }));
    Rest();
    EXPECT_FALSE(dots.ContainsGreenDot(EventKey(design)));
    for (int i = 0; i < 3 && IsOpen(); ++i) {
        SyntheticInput::Strike(Key::Escape);
        Rest();
    }
    EXPECT_EQ("", WaitForRest());
    ExpectLoginToAgree();
    EXPECT_EQ(before + 20, Crystals());
}

TEST_F(EventPanels, CloseWhenTheirEventEnds) {
    Login();
    Open(design);
    EXPECT_TRUE(Fingers::Find("Your own design"));
    Pass(Seconds::_1Day * 20);
    Touch("OK");
    EXPECT_TRUE(StepUntil([] { return !IsOpen(); }));
    EXPECT_FALSE(Services().Resolve<EventDotService>().ContainsNewDot(EventKey(design)));
    EXPECT_EQ("", WaitForRest());
}

}
