#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"
#include "Features/BuildMode/Editing/Effects/BuildModeMagnetRenderModeDaemon.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"

namespace Nimb::Game {

class MagnetGuidesTest : public EditingTest {
protected:
    std::size_t Squares() { return MagnetGuides::OfHardMagnets(Get<EntityManager>()).size(); }
    std::size_t Dots() {
        return MagnetGuides::OfSoftMagnets(Get<EntityManager>(), Get<MagnetOccupancySystem>(),
                                           Get<SpaceOccupancySystem>())
            .size();
    }
};

TEST_F(MagnetGuidesTest, ShowOnlyWhatIsFree) {
    Place(Cube, {2, 2, 0});
    EXPECT_EQ(5u, Squares());
    EXPECT_EQ(80u, Dots());
    Place(Lamp, {3, 3, 4});
    EXPECT_EQ(79u, Dots());
    const Entity beside = Place(Cube, {6, 2, 0});
    EXPECT_EQ(8u, Squares()) << "Two of them hold each other.";
    EXPECT_EQ(80u + 79 - 32, Dots()) << "Nothing fits between the cubes.";
    Select(beside);
    EXPECT_EQ(5u, Squares()) << "What is moved guides nobody.";
    EXPECT_EQ(79u, Dots());
}

TEST_F(MagnetGuidesTest, FollowWhatThePlayerDoes) {
    using enum MagnetRenderMode;
    std::vector<MagnetRenderMode> told;
    auto& bus = Get<SignalBus>();
    const Subscription listening =
        bus.Subscribe<MagnetRenderModeChangedSignal>([&](const auto& signal) { told.push_back(signal.RenderMode); });
    container.BindSingle<BuildModeMagnetRenderModeDaemon>();
    Get<BuildModeMagnetRenderModeDaemon>();
    const auto drag = std::make_shared<Subject<PointerEventData*>>();
    bus.Fire(BlockDragSignal{drag, BlockItem(Lamp)});
    Select(Place(Cube, {2, 2, 0}));
    drag->Complete();
    bus.Fire(BuildActionChangedSignal{BuildActionType::Remove, Remove});
    Get<BlockGroupSystem>().Deselect();
    bus.Fire(BuildActionChangedSignal{BuildActionType::Edit, Selected});
    EXPECT_THAT(told, testing::ElementsAre(Deco, Building, Remove, None));
}

}
