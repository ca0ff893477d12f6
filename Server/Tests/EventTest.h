/*
 * Lets tests shift the time, seed a mission's count and go in and out of an event's panel, with
 * Count before Open because it logs in anew.
 */
#pragma once

#include "Base/Time/Clock.h"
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

// An event by the tabs and buttons of its panel.
class EventTest : public WholeGameTest {
protected:
    // So many days after the middle of January.
    explicit EventTest(int days = 0) { Wait(Seconds::_1Day * days); }

    // The same span goes to Wait and to the clock's offset, there in milliseconds and on top of
    // what earlier calls added: two calls of 5 seconds leave 10'000 more.
    void Pass(Seconds time) {
        Wait(time);
        Services().Resolve<IClockAdjustable>().AdjustOffsetMs += Milliseconds(time).GetValue();
        Rest();
    }
    void Count(const char* mission, int count) {
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), [=](Saves::Player& player) {
            // This appends, so a second call for the same mission leaves two entries and does not
            // change the first.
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
    // One panel in the stack still counts as closed; it takes a second one to be open.
    static bool IsOpen() { return Services().Resolve<Framework::PanelStack>().Count() > 1; }
    static std::int64_t Crystals() { return Services().Resolve<Model::WalletRecord>().Crystal.Total().GetValue(); }
    static void LeavePanel() {
        for (int i = 0; i < 3 && IsOpen(); ++i) {
            SyntheticInput::Strike(Key::Escape);
            Rest();
        }
        EXPECT_EQ("", WaitForRest());
    }
};

}
