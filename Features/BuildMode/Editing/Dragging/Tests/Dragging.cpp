/*
 * Checks the manipulator with rays that fall straight down onto the plot: where blocks go, what
 * one undo takes back, what is refused, and how the wheel's events drive the same moves. Expected
 * places follow from cubes four metres wide, and UMeter3 has the height last, while in the rays it
 * is y.
 */
#include "Features/BuildMode/Editing/Dragging/Tests/DraggingTest.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"

namespace Nimb::Game {

class Dragging : public EditingTest {
protected:
    // Creates the manipulator before a test places or selects anything, as it learns of changes
    // through its subscriptions. The parts exist by then, since members are made before this body
    // runs.
    Dragging() { Get<BlockManipulator>(); }
    // Straight down.
    static DragRays Above(float x, float z) {
        const Ray ray{{x, 50, z}, {0, -1, 0}};
        return {ray, ray};
    }

    DraggingParts parts{container};
};

TEST_F(Dragging, BlocksFollowTheFingerAndComeBackAtOnce) {
    const Entity base = Place(Cube, {2, 2, 0}), cube = Place(Cube, {6, 14, 0});
    auto& manipulator = Get<BlockManipulator>();
    auto& recorder = Get<IBuildCommandRecorder>();
    // The move and the turn find this record open and join it, which is why the single Undo below
    // takes back both.
    const auto record = recorder.StartRecord();
    Get<BlockSelection>().SelectMinimum(cube);
    manipulator.StartMove();
    manipulator.MoveAlong(Above(7.5f, 7.5f));
    // The point 7.5 falls into the cube's place from 6 to 10.
    EXPECT_EQ(UMeter3(6, 6, 0), PoseOf(cube).PosMin);
    manipulator.MoveAlong(Above(3.5f, 4.5f));
    EXPECT_EQ(UMeter3(2, 2, 4), PoseOf(cube).PosMin) << "On top of the other one.";
    manipulator.MoveAlong(Above(-30, 4));
    EXPECT_EQ(UMeter3(2, 2, 4), PoseOf(cube).PosMin) << "Beyond the plot it stays where it was.";
    manipulator.EndMove();
    manipulator.Rotate(1);
    EXPECT_EQ(FixedAngle(1), PoseOf(cube).Rotation.Angle);
    Get<BlockSelection>().ForceDeselect();
    recorder.EndRecord(*record);

    recorder.Undo();
    EXPECT_EQ(BlockTransform({6, 14, 0}, {}), PoseOf(cube));
    EXPECT_EQ(UMeter3(2, 2, 0), PoseOf(base).PosMin);
}

TEST_F(Dragging, ATurnThatIsRefusedIsNone) {
    // Neither of the expected values, so that a signal that fails to come is noticed.
    int direction = 5;
    const Subscription turns = Get<SignalBus>().Subscribe<AfterBlockRotateSignal>(
        [&](const AfterBlockRotateSignal& signal) { direction = signal.Direction; });
    // The second cube hangs at 8 while the first ends at 4, so it touches nothing and its turn is
    // refused.
    for (const auto& [height, expected] : {std::pair{0, -1}, {8, 0}}) {
        Get<BlockSelection>().SelectMinimum(Place(Cube, {6, 6, height}));
        Get<BlockManipulator>().Rotate(-1);
        EXPECT_EQ(expected, direction) << height;
    }
}

TEST_F(Dragging, TellsBeforehandWhereABlockWouldFit) {
    Place(Cube, {2, 2, 0});
    const auto& manipulator = Get<BlockManipulator>();
    // The top of the cube for both kinds, then free ground, then a point beyond the plot.
    EXPECT_TRUE(manipulator.CanAttach(Cube, true, Above(3, 3)));
    EXPECT_TRUE(manipulator.CanAttach(Lamp, false, Above(3, 3)));
    EXPECT_TRUE(manipulator.CanAttach(Cube, true, Above(7, 15)));
    EXPECT_FALSE(manipulator.CanAttach(Cube, true, Above(40, 3)));
}

TEST_F(Dragging, BlocksFitOntoADraftThatHasJustBeenLoaded) {
    Place(Cube, {2, 2, 0});
    auto& model = Get<BuildModeModel>();
    const StructureModel draft({BlockNode(Cube, BlockTransform({6, 6, 0}, {}).ToPlacement({{4, 4, 4}, {}, true}))});
    model.DestroyAll();
    // This makes the manipulator recalculate. Below, 8, 8 lies over the draft's cube and 3, 3 over
    // the ground that the destroyed one has left.
    model.AddStructure(draft);
    const auto& manipulator = Get<BlockManipulator>();
    EXPECT_TRUE(manipulator.CanAttach(Cube, true, Above(8, 8)));
    EXPECT_TRUE(manipulator.CanAttach(Cube, true, Above(3, 3)));
}

TEST_F(Dragging, TheWheelMovesAndCancels) {
    const Entity cube = Place(Cube, {2, 2, 0});
    auto& wheel = Get<EditWheelWidgetEventBus>();
    auto& recorder = Get<IBuildCommandRecorder>();
    // Hands back the stream, so that each case can complete it or go on with it.
    const auto drag = [&](float x, float z) {
        const auto rays = std::make_shared<Subject<DragRays>>();
        wheel.StartMove(rays);
        rays->Next(Above(x, z));
        return rays;
    };
    Get<BlockSelection>().SelectMinimum(cube);
    drag(7, 7)->Complete();
    EXPECT_EQ(UMeter3(6, 6, 0), PoseOf(cube).PosMin);
    EXPECT_FALSE(recorder.IsRecording());
    recorder.Undo();
    EXPECT_EQ(UMeter3(2, 2, 0), PoseOf(cube).PosMin);

    // Now the drag joins a record that is already open, and the cancel puts the block back.
    recorder.StartRecord();
    Get<BlockSelection>().SelectMinimum(cube);
    drag(7, 15)->Complete();
    wheel.OnCancel();
    EXPECT_FALSE(Get<BlockGroupSystem>().Selected());
    EXPECT_EQ(UMeter3(2, 2, 0), PoseOf(cube).PosMin);

    Get<BlockSelection>().SelectMinimum(cube);
    const auto rays = drag(7, 7);
    wheel.CancelMove();
    rays->Next(Above(3, 15));
    EXPECT_EQ(UMeter3(6, 6, 0), PoseOf(cube).PosMin) << "Nobody drags it any more.";
}

TEST_F(Dragging, BlocksDoNotFlickerAtABorder) {
    const Entity cube = Place(Cube, {2, 2, 0});
    auto& manipulator = Get<BlockManipulator>();
    Get<BlockSelection>().SelectMinimum(cube);
    manipulator.StartMove();
    const auto placeFor = [&](float x) {
        manipulator.MoveAlong(Above(x, 4));
        return PoseOf(cube).PosMin.X;
    };
    // From 5.9 the square is 5 to 6 and holds up to 6.25, so 6.2 changes nothing and 6.3 does.
    // Then it is 6 to 7 and holds down to 5.75: 5.8 stays, 5.7 goes back.
    EXPECT_EQ(UMeter(2), placeFor(5.9f));
    EXPECT_EQ(UMeter(2), placeFor(6.2f));
    EXPECT_EQ(UMeter(6), placeFor(6.3f));
    EXPECT_EQ(UMeter(6), placeFor(5.8f));
    EXPECT_EQ(UMeter(2), placeFor(5.7f));
    manipulator.EndMove();
}

}
