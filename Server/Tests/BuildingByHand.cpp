/*
 * Builds with synthetic fingers on the real screen: cubes are dragged out of the bar, put down,
 * moved, taken back and confirmed by their buttons. The PlaceOf helpers turn parts of the
 * interface and points of the plot into screen points, and Drag, TakeCubeTo and PutCube are made
 * from them. A screen point for the plot holds only until the camera moves, so it is computed
 * right before it is used. The later tests break off in the middle of a drag, at a question or by
 * a crash, and look at what is left of the building.
 */
#include "Base/Time/Clock.h"
#include "Data/Preferences/BlockFavoriteRegistry.h"
#include "Engine/Input/InputEvents.h"
#include "Features/BuildMode/Editing/Lists/UIBlockInventoryCellDrag.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Modes/GameModeExits.h"
#include "Server/Tests/BuildingTest.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// By fingers alone, with cubes in the bar.
class BuildingByHand : public BuildingTest {
protected:
    static constexpr const char* slot = "Slot0";

    // The cube goes into the bar before build mode is entered, so that it lies there when the bar
    // is first shown.
    void SetUp() override {
        BuildingTest::SetUp();
        Services().Resolve<Data::BlockFavoriteRegistry>().Add(cube);
        EnterBuildMode();
    }

    static Vector2 PlaceOf(const char* part) {
        const SceneObject* found = Scenes::FindObject(part);
        // Ends the test with the name of the part, where a null pointer would only crash it.
        if (!found) throw KeyNotFoundException(std::string(part) + " is not shown.");
        return PlaceOf(*found);
    }
    // Aims at the middle of the shape and not at its own position, which follows the pivot and may
    // lie on an edge.
    static Vector2 PlaceOf(const SceneObject& part) {
        const RectTransform& shape = part.GetRectTransform();
        const Vector2 middle = shape.GetRect().Center();
        return PlaceOn(*Services().Resolve<Framework::SystemServiceContainer>().UICamera,
                       shape.TransformPoint({middle.x, middle.y, 0}));
    }
    // In metres of the plot.
    static Vector2 PlaceOf(const Vector3& onPlot) {
        return PlaceOn(*Services().Resolve<Framework::SystemServiceContainer>().WorldCamera,
                       Edit().Resolve<IStructureRootProvider>().Get().TransformPoint(onPlot));
    }
    static Vector2 PlaceOn(const Camera& camera, const Vector3& place) {
        const Vector3 point = camera.WorldToScreenPoint(place);
        return {point.x, point.y};
    }
    static void Tap(Vector2 place) {
        SyntheticInput::Tap(place);
        Rest();
    }
    // Needs a finger that is already down and leaves it down. The first step is already a part of
    // the way, and the last one, 20 / 20, is exactly the goal. Over 100 pixels each frame moves
    // the finger by 5.
    static void Drag(Vector2 from, Vector2 to) {
        constexpr int frames = 20;
        for (int i = 1; i <= frames; ++i) {
            SyntheticInput::MoveTo(from + (to - from) * (static_cast<float>(i) / frames));
            FrameLoop::Run(0.02f);
        }
    }
    // The finger stays down. It holds the cube by a handle below it.
    static Vector2 TakeCubeTo(const Vector3& onPlot) {
        SyntheticInput::Press(PlaceOf(slot));
        FrameLoop::Run(0.02f);
        // The cube is drawn at the wheel while the finger holds the handle, so the finger has to
        // aim beside the goal by the distance between the two. If the handle is 80 pixels below
        // the wheel, the finger goes 80 pixels below the goal. Both exist only once the drag has
        // begun, hence the frame before.
        const Vector2 finger = PlaceOf(onPlot) + PlaceOf("Handle") - PlaceOf("SimpleWheel");
        Drag(PlaceOf(slot), finger);
        return finger;
    }
    static void LetGo(Vector2 place) {
        SyntheticInput::Release(place);
        Rest();
    }
    // Without the tap on Confirm the cube would stay selected, with its buttons around it.
    static void PutCube(const Vector3& onPlot) {
        LetGo(TakeCubeTo(onPlot));
        Tap(PlaceOf("Confirm"));
    }
    // As other flows end the mode, whatever the player is doing.
    static void EndAtOnce() {
        Modes().CurrentGameModeEnvironment()->DiContainer().Resolve<IGameModeExit>().RequestExit();
        // A failed assertion in here ends only this helper, and the test goes on.
        ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    }
};

TEST_F(BuildingByHand, ABlockThatIsTakenBackMovesNoOther) {
    PutCube({8, 0, 8});
    const Base::StructureModel built = Structure().AnalyzeStructureModel();
    ASSERT_EQ(1, built.Count());
    const Vector2 finger = TakeCubeTo({16, 0, 8});
    EXPECT_EQ(2, CountBlocks());
    // Back over its slot the cube leaves the plot at once, while the finger is still down.
    Drag(finger, PlaceOf(slot));
    EXPECT_EQ(1, CountBlocks());
    LetGo(PlaceOf(slot));

    Tap(PlaceOf(built.begin()->Placement.Pos.ToUnit()));
    EXPECT_TRUE(Structure().Groups().Selected());
    // Undo takes back just the selection. If the cube that was returned had left a step behind,
    // the first one would move or vanish here.
    Tap(PlaceOf("Undo"));
    EXPECT_FALSE(Structure().Groups().Selected());
    EXPECT_EQ(built, Structure().AnalyzeStructureModel());
    LeaveAndSave();
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    EXPECT_EQ(built, site->Structure);
}

TEST_F(BuildingByHand, ABlockCanBeDraggedOutOfTheOpenList) {
    Tap(PlaceOf("Blocks"));
    ASSERT_TRUE(Scenes::FindObject("Inventory")->IsActiveInHierarchy());
    const SceneObject& block =
        Scenes::FindObject("Inventory")->GetComponentInChildren<UIBlockInventoryCellDrag>()->Owner();
    const Vector2 place = PlaceOf(block);
    // Starts on the block in the list, leaves the finger down and gives back where it is, so the
    // caller can lift it or lead it on.
    const auto drag = [&](Vector2 way) {
        SyntheticInput::Press(place);
        FrameLoop::Run(0.02f);
        Drag(place, place + way);
        return place + way;
    };
    // A drag that goes mostly upwards or downwards belongs to the list, which scrolls and stays
    // open.
    LetGo(drag({10, 150}));
    EXPECT_TRUE(block.IsActiveInHierarchy()) << "The list has scrolled.";
    const Vector2 plot = PlaceOf(Vector3(8, 0, 8));
    // A drag that goes mostly sideways takes the block out, and the list closes to show the plot.
    const Vector2 beside = drag({-150, 10});
    EXPECT_FALSE(block.IsActiveInHierarchy());
    Rest();
    // The finger rests meanwhile. If the view drifted, the place that is aimed at next would be
    // wrong.
    EXPECT_NEAR(plot.x, PlaceOf(Vector3(8, 0, 8)).x, 1) << "It stays where the finger is led to.";
    // The same sum as in TakeCubeTo, which cannot be used here because it begins at the bar.
    const Vector2 finger = PlaceOf(Vector3(8, 0, 8)) + PlaceOf("Handle") - PlaceOf("SimpleWheel");
    Drag(beside, finger);
    LetGo(finger);
    EXPECT_EQ(1, CountBlocks());
}

TEST_F(BuildingByHand, ABlockThatLeavesTheViewTakesItsButtonsAlong) {
    // Let go but not confirmed, so the cube stays selected and shows its five buttons.
    LetGo(TakeCubeTo({8, 0, 8}));
    const Vector2Int size = Graphics::ScreenSize();
    const Rect screen(0, 0, static_cast<float>(size.x), static_cast<float>(size.y));
    // A button counts if its middle is on the screen. One that is missing altogether throws in
    // PlaceOf.
    const auto countButtons = [&] {
        return std::ranges::count_if(std::array{"Cancel", "Remove", "TurnLeft", "TurnRight", "Move"},
                                     [&](auto name) { return screen.Contains(PlaceOf(name)); });
    };
    EXPECT_EQ(5, countButtons());
    const auto pan = [](Vector2 from, Vector2 to) {
        SyntheticInput::Press(from);
        FrameLoop::Run(0.02f);
        Drag(from, to);
        LetGo(to);
    };
    const Vector2 left{300, 500}, right{1000, 500};
    // The plot itself stays in view, unless it is near.
    SyntheticInput::Scroll(right, {0, 20});
    Rest();
    // Two pans of 700 pixels take the cube out of view, and a single one back brings it in again
    // together with its buttons.
    pan(left, right);
    pan(left, right);
    EXPECT_FALSE(screen.Contains(PlaceOf(Vector3(8, 0, 8))));
    EXPECT_EQ(0, countButtons());
    pan(right, left);
    EXPECT_EQ(5, countButtons());
}

// However high he builds, and wherever his hand is.
TEST_F(BuildingByHand, TurningTheViewKeepsWhatItShows) {
    ICameraArmTweener& camera = *CameraHandlerUtils::ToTweener(&Services().Resolve<CameraOwnership>().CurrentHandler());
    // Lifts the point at which the camera looks to a height of 30, the height of both points that
    // are compared below.
    camera.ResetCameraState(camera.GetCameraState().MutateElbowHeight(30));
    Rest();
    const Vector3 middle{12, 30, 12}, corner{0, 30, 0};
    const Vector2 middleBefore = PlaceOf(middle), cornerBefore = PlaceOf(corner);
    Vector2 hand{300, 400};
    // The button goes down at x = 300, and the hand is at 500 when it moves and when it lets go.
    // The whole turn comes from these 200 pixels.
    for (const FingerPhase phase : {FingerPhase::Pressed, FingerPhase::Moved, FingerPhase::Released}) {
        Input::Post(RightButtonEvent{phase, hand});
        FrameLoop::Run(0.02f);
        hand.x = 500;
    }
    Rest();
    // The corner has to travel while the middle stays. Either check alone would also pass if the
    // view were shifted or had not turned at all.
    EXPECT_GT(Distance(cornerBefore, PlaceOf(corner)), 100);
    EXPECT_LT(Distance(middleBefore, PlaceOf(middle)), 5);
}

// Whatever others touch meanwhile.
TEST_F(BuildingByHand, ABlockStaysWithTheFingerThatDragsIt) {
    // A second finger touches the screen elsewhere and leaves again, while the first one is
    // holding its block.
    const auto rest = [] {
        constexpr int other = SyntheticInput::FirstFinger + 1;
        SyntheticInput::Press({1000, 500}, other);
        Rest(5);
        SyntheticInput::Release({1000, 500}, other);
        Rest(5);
    };
    // Reads the first block of the structure, so there has to be one on the plot.
    const auto column = [] { return Structure().AnalyzeStructureModel().begin()->Placement.Pos.ToUnit().x; };
    // The way is what 8 metres along x look like on the screen, so the cube should go from 8 to
    // 16. Anything above 13 shows that it has followed its finger to the end.
    const Vector2 finger = TakeCubeTo({8, 0, 8}), way = PlaceOf(Vector3(16, 0, 8)) - PlaceOf(Vector3(8, 0, 8));
    rest();
    Drag(finger, finger + way);
    LetGo(finger + way);
    EXPECT_GT(column(), 13);

    const Vector2 handle = PlaceOf("Move");
    SyntheticInput::Press(handle);
    FrameLoop::Run(0.02f);
    // Now the cube is led back by its own button, with the other finger coming in after a quarter
    // of the way. From about 16 it should return to about 8, hence the limit of 11.
    Drag(handle, handle - way / 4);
    rest();
    Drag(handle - way / 4, handle - way);
    LetGo(handle - way);
    EXPECT_LT(column(), 11);
}

TEST_F(BuildingByHand, MayEndInTheMiddleOfAnything) {
    TakeCubeTo({8, 0, 8});
    EXPECT_EQ(1, CountBlocks());
    EndAtOnce();
    // The finger is lifted only after the mode has gone, and must not find anything of it left to
    // act upon.
    LetGo({300, 300});
    EXPECT_EQ("", WaitForRest()) << "In a drag.";

    EnterBuildMode();
    PutCube({8, 0, 8});
    for (const char* button : {"Save", "Open"}) Press(button);
    // Closes the question for a name, and the one before it, which comes back.
    for (int question = 0; question < 2; ++question) {
        SyntheticInput::Strike(Key::Escape);
        Rest();
    }
    LeaveWithoutSaving();
    EXPECT_EQ("", WaitForRest()) << "After a question.";
    EXPECT_FALSE(site->IsRunning());

    EnterBuildMode();
    PutCube({8, 0, 8});
    Leave();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
    EndAtOnce();
    // The question belongs to the mode and has to go with it, unanswered.
    EXPECT_FALSE(Fingers::Find("Save your changes?"));
    EXPECT_EQ("", WaitForRest()) << "At a question.";
}

TEST_F(BuildingByHand, GoesOnAfterACrash) {
    PutCube({8, 0, 8});
    // Putting the clock forward by 40 seconds makes the next draft due, and the frames of Rest let
    // it be written with the first cube in it.
    Services().Resolve<Base::IClockAdjustable>().AdjustOffsetMs += 40'000;
    Rest();
    const Base::StructureModel kept = Structure().AnalyzeStructureModel();
    // This cube comes too soon after the last draft to be in it, so the crash loses it.
    PutCube({16, 0, 8});
    EXPECT_EQ(2, CountBlocks());

    // A new login without leaving the mode stands for the crash. The old records go with it, so
    // site is looked up again.
    Enter();
    site = Buildings().TryGet(site->Guid);
    EnterBuildMode();
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Draft found"); }));
    // The draft is only offered. Nothing of it is placed before the player says yes.
    EXPECT_EQ(0, CountBlocks());
    Press("Yes");
    EXPECT_EQ(kept, Structure().AnalyzeStructureModel()) << "All but the last half minute.";
}

// The question comes by itself, while he may still tap what lay there before.
TEST_F(BuildingByHand, AsksWhoeverLacksBlocksForHisDraftUntilHeHasRead) {
    PutCube({8, 0, 8});
    Services().Resolve<Base::IClockAdjustable>().AdjustOffsetMs += 40'000;
    Rest();
    // Takes all block pieces from the player, free ones included, and leaves the other currencies
    // alone. The cube in the draft can then no longer be paid for.
    ChangeMe([](Saves::Player& player) {
        for (auto& currency : *player.mutable_world()->mutable_currencyinfos()) {
            if (currency.currencytype() != Protocol::ProtoCurrencyType::BlockPiece) continue;
            currency.set_totalamount(0);
            currency.set_freeamount(0);
        }
    });
    constexpr const char* question = "You lack blocks for the saved draft.";
    Services().Resolve<IMyVillageBuildingRouter>().RouteAsync(site->Guid);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(question); }));
    // Each answer is tapped right after the question has appeared, and none may count yet.
    // Otherwise a tap meant for something beneath could delete the draft.
    for (const char* answer : {"\u00D7", "Delete", "Leave for now"}) {
        Fingers::Tap(answer);
        Rest(8);
    }
    const Vector2 beside{60, 300};
    SyntheticInput::Tap(beside);
    Rest();
    EXPECT_TRUE(Fingers::Find(question));
    // By now there has been time to read, so the same answer that was ignored before is taken.
    Press("Leave for now");
    EXPECT_TRUE(WaitFor(Base::GameModeKeys::MyVillage));
}

}
