/*
 * Checks that a tap is left unhandled while no interruption is waiting and is taken as handled
 * once one is reserved. The same handler is tapped twice, and only the interruption manager
 * changes in between.
 */
#include "Game/Modes/Tests/ModesTest.h"
#include "Game/Roaming/Buildings/MyVillageBuildingRouter.h"
#include "Game/Roaming/Tests/BuildingTapsOfTest.h"

namespace Nimb::Game {

namespace {

struct QuietInterruption : Object, IInterruptionHandler {
    void OnReserved(const SharedInterruptionArgument&) override {}
    Task<> PlayAsync() override { return {}; }
};

// The using-declaration makes the inherited HandleTap callable from the test.
struct TapHandler : MyVillageSegmentTapHandler {
    using MyVillageSegmentTapHandler::HandleTap;
    static void Describe(ComponentRecord<TapHandler>& record) { record.Extends<MyVillageSegmentTapHandler>(); }
};

}

class BuildingTaps : public ModesTest {};

TEST_F(BuildingTaps, NobodyHearsOfThemWhileSomethingIsAboutToComeUp) {
    const BuildingTapsOfTest taps(container);
    auto& handler = SceneObject::Create("taps").AddComponent<TapHandler>();
    Inject(handler.Owner(), container);
    EXPECT_FALSE(handler.HandleTap({}));
    auto& interruptions = Get<InterruptionManager>();
    // The bound handler does nothing, so the second answer rests on the reservation alone.
    interruptions.BindHandler<QuietInterruption>(InterruptionType::VeskMasterLevelUp);
    interruptions.Reserve(InterruptionType::VeskMasterLevelUp);
    EXPECT_TRUE(handler.HandleTap({}));
}

}
