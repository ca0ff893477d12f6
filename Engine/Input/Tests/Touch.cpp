/*
 * Plays synthetic fingers and wheel turns against a scene with one button, an interface layer and
 * a world layer, and checks which layer keeps a press and which states the gestures pass through.
 * Press, MoveTo, Release and Scroll queue input that takes effect in the next Frame, so several
 * calls before one Frame arrive together. The button reports through the journal of the stage,
 * while gestures on the world report through a list of state names. Taking either one empties it,
 * so every check covers the time since the one before.
 */
#include "Engine/Input/PressGestures.h"
#include "Engine/Input/Tests/Stage.h"
#include "Engine/Input/TouchLayer.h"
#include "Engine/Input/TransformGestures.h"
#include "Engine/Rendering/Camera.h"

namespace Nimb::Engine {

using namespace SyntheticInput;
using testing::ElementsAre;

namespace {

// Tells a finished press from a cancelled one: a cancelled press notes just "up", a finished one
// "up" and then "click".
struct Button : Component, IPointerUpHandler, IPointerClickHandler {
    void OnPointerUp(PointerEventData&) override { Stage::Note(*this, "up"); }
    void OnPointerClick(PointerEventData&) override { Stage::Note(*this, "click"); }
};

// Covers 0 to 100 both ways, so onButton lies inside it and onWorld outside.
constexpr Rect left{0, 0, 100, 100};
constexpr Vector2 onButton{50, 50};
constexpr Vector2 onWorld{600, 300};

std::vector<int> IdsOf(const TouchPointers& pointers) {
    std::vector<int> ids;
    for (const TouchPointer* pointer : pointers) ids.push_back(pointer->Id);
    return ids;
}

}

// A button in front of a world that a camera sees from above.
class Touch : public Stage {
protected:
    // The members below are created before this body runs, so the world object is there to get its
    // camera. The camera is 100 above the ground and looks straight down. The interface layer is
    // created after the world but still ends up in front of it, because a layer that wakes is
    // inserted before the first world layer.
    Touch() {
        SceneObject::Create<EventSystem>("events");
        world.Owner().AddComponent<Camera>();
        world.GetTransform().SetPosition({0, 100, 0});
        world.GetTransform().SetEulerAngles({90, 0, 0});
        Add<Button>("button", left);
    }

    template <class T>
    T& Watch() {
        T& gesture = world.Owner().AddComponent<T>();
        // Notes the new state and not the old one, so the Idle that a gesture starts from does not
        // appear in the list.
        watched += gesture.StateChanged.Subscribe(
            [this](GestureState, GestureState state) { states.push_back(EnumName(state)); });
        return gesture;
    }
    std::vector<std::string> TakeStates() { return std::exchange(states, {}); }

    TouchManager& manager = TouchManager::Instance();
    TouchInput& input = SceneObject::Create<TouchInput>("input");
    WorldTouchLayer& world = SceneObject::Create<WorldTouchLayer>("world");
    InterfaceTouchLayer& interfaceLayer = SceneObject::Create<InterfaceTouchLayer>("interface");
    Subscriptions watched;
    std::vector<std::string> states;
};

TEST_F(Touch, TheFirstLayerThatIsHitKeepsThePointer) {
    Press(onButton, 1);
    Press(onWorld, 2);
    Frame();
    // Finger 1 now lies over the world, yet it stays with the layer it was pressed on. Its
    // previous position is the button, as the update copies the old position before it applies the
    // move.
    MoveTo(onWorld, 1);
    Frame();
    const TouchPointers pointers = manager.PressedPointers();
    ASSERT_THAT(IdsOf(pointers), ElementsAre(1, 2));
    EXPECT_EQ(&interfaceLayer, pointers[0]->PressLayer.Get());
    EXPECT_EQ("button", pointers[0]->PressTarget->Name);
    EXPECT_EQ(onButton, pointers[0]->PreviousPosition);
    EXPECT_EQ(&world, pointers[1]->PressLayer.Get());
    // The world layer takes the press without naming an object.
    EXPECT_EQ(nullptr, pointers[1]->PressTarget.Get());
}

TEST_F(Touch, TellsWhichPointersChangedTogether) {
    std::vector<std::vector<int>> heard;
    const auto note = [&](const TouchPointers& pointers) { heard.push_back(IdsOf(pointers)); };
    watched += manager.PointersPressed.Subscribe(note);
    watched += manager.PointersUpdated.Subscribe(note);
    watched += manager.PointersReleased.Subscribe(note);
    Press(onWorld, 1);
    Press(onButton, 2);
    MoveTo(onButton, 1);
    Release(onButton, 1);
    // The releases add no second update, because both fingers lift where they already are. So the
    // three events are heard once each: 1 and 2 pressed, 1 moved, 1 and 2 released.
    Release(onButton, 2);
    Frame();
    EXPECT_THAT(heard, ElementsAre(ElementsAre(1, 2), ElementsAre(1), ElementsAre(1, 2)));
}

TEST_F(Touch, AFullScreenLayerInFrontSwallowsEverything) {
    TapGesture& tap = Watch<TapGesture>();
    FullScreenTouchLayer& cover = SceneObject::Create<FullScreenTouchLayer>("cover");
    // On waking, the cover was placed behind the interface. Adding it again at index 0 moves it to
    // the front.
    manager.AddLayer(cover, 0);
    Tap(onButton);
    Tap(onWorld);
    Frame();
    EXPECT_EQ("", TakeJournal());
    // PreviousState shows that the gesture never left Idle, which State alone could not tell after
    // a finished tap.
    EXPECT_EQ(GestureState::Idle, tap.PreviousState());
    // The search for a layer skips those that are not active, so the next tap reaches the button
    // again.
    cover.Owner().SetActive(false);
    Tap(onButton);
    Frame();
    EXPECT_EQ("button.up button.click ", TakeJournal());
}

// Lets a gesture of two fingers work although one of them began on a button.
TEST_F(Touch, AReturnedPointerIsPressedAnewOnTheLayersThatRemain) {
    Watch<PressGesture>();
    watched += manager.PointersPressed.Subscribe([&](const TouchPointers& pointers) {
        // Goes on just for a press on the world while the interface is enabled. The returned
        // finger is itself reported as a press on the world, and by then the second condition
        // stops it here.
        if (pointers.front()->PressLayer != &world || !interfaceLayer.IsEnabled()) return;
        // The returned press looks for its layer anew, and with the interface disabled it finds
        // the world.
        interfaceLayer.SetEnabled(false);
        // PressedPointers gives a copy, so cancelling inside the loop does not upset it.
        for (const TouchPointer* pointer : manager.PressedPointers()) {
            if (pointer->PressLayer == &interfaceLayer) manager.CancelPointer(pointer->Id, AfterCancel::Returned);
        }
    });
    Press(onButton, 1);
    Frame();
    Press(onWorld, 2);
    Frame();
    EXPECT_EQ("button.up ", TakeJournal()) << "no click";
    const TouchPointers pointers = manager.PressedPointers();
    // Finger 1 now comes second, since its return counts as a later press than that of finger 2.
    ASSERT_THAT(IdsOf(pointers), ElementsAre(2, 1));
    EXPECT_EQ(&world, pointers[1]->PressLayer.Get());
    // Two presses reached the world, but the gesture ended once; the second finger does not start
    // it again.
    EXPECT_THAT(TakeStates(), ElementsAre("Ended"));
    Tap(onButton, 3);
    Release(onButton, 1);
    Frame();
    EXPECT_EQ("", TakeJournal()) << "the interface is closed";
}

TEST_F(Touch, AReturnedPointerMayPressTheSameButtonAgain) {
    Press(onButton);
    Frame();
    // The button hears "up" at once, without a frame. The next frame presses the finger on the
    // button again, which is why the later release makes a click.
    manager.CancelPointer(FirstFinger, AfterCancel::Returned);
    EXPECT_EQ("button.up ", TakeJournal());
    Frame();
    Release(onButton);
    Frame();
    EXPECT_EQ("button.up button.click ", TakeJournal());

    Press(onButton);
    Frame();
    // Without the second argument the finger is ignored until it lifts, so its release adds
    // neither "up" nor "click".
    manager.CancelPointer(FirstFinger);
    Frame();
    Release(onButton);
    Frame();
    EXPECT_EQ("button.up ", TakeJournal()) << "not returned";
}

TEST_F(Touch, ReplacingTheInputDropsAllPointers) {
    Watch<ReleaseGesture>();
    Press(onWorld);
    Frame();
    // Disabling the input cancels every pointer on the spot, so the gesture passes through
    // Cancelled to Idle without another frame.
    DestroyImmediate(&input);
    SceneObject::Create<TouchInput>("input");
    EXPECT_THAT(manager.PressedPointers(), ElementsAre());
    EXPECT_THAT(TakeStates(), ElementsAre("Possible", "Cancelled", "Idle"));
    // The new input knows no pointer with this id, so the move and the release of the old finger
    // find nothing to change.
    MoveTo(onButton);
    Release(onWorld);
    Frame();
    EXPECT_THAT(TakeStates(), ElementsAre());
}

TEST_F(Touch, ATapIsAShortTouchOfOneFingerThatRests) {
    TapGesture& tap = Watch<TapGesture>();
    std::vector<Vector2> taps;
    watched += tap.Tapped.Subscribe([&](Vector2 position) { taps.push_back(position); });
    Tap(onWorld);
    Frame();
    EXPECT_THAT(taps, ElementsAre(onWorld));

    Press(onWorld);
    // The finger goes 100 pixels away and comes back to where it began. Having moved too far once
    // is enough to spoil the tap, even though it lifts at the start.
    MoveTo({700, 300});
    Frame();
    MoveTo(onWorld);
    Release(onWorld);
    Frame();
    Press(onWorld, 1);
    Press({700, 300}, 2);
    Release({700, 300}, 2);
    Release(onWorld, 1);
    Frame();
    Press(onWorld);
    // Six frames of 0.1 seconds hold the finger for about 0.6 seconds, too long for a tap.
    for (int i = 0; i < 6; ++i) Frame(0.1f);
    Release(onWorld);
    Frame();
    Tap(onButton);
    Frame();
    EXPECT_EQ(1u, taps.size()) << "neither a drag, two fingers, a long touch nor one of the interface";
}

TEST_F(Touch, ALongPressWaitsForItsTime) {
    LongPressGesture& gesture = Watch<LongPressGesture>();
    gesture.TimeToPress = 0.3f;
    Press(onWorld);
    Frame(0.2f);
    // The frame that brings the press does not count towards the time. After this one 0.2 of the
    // 0.3 seconds have passed, and after the third frame 0.4, so the gesture ends there and not
    // earlier.
    Frame(0.2f);
    EXPECT_THAT(TakeStates(), ElementsAre("Possible"));
    Frame(0.2f);
    EXPECT_THAT(TakeStates(), ElementsAre("Ended"));
    Release(onWorld);
    Frame();
    EXPECT_THAT(TakeStates(), ElementsAre("Idle"));
    // Pressed and lifted within one frame, so the time cannot run out and the gesture fails.
    Tap(onWorld);
    Frame();
    EXPECT_THAT(TakeStates(), ElementsAre("Possible", "Failed", "Idle"));
}

TEST_F(Touch, AListenerMayCancelThePress) {
    PressGesture& press = Watch<PressGesture>();
    watched += press.StateChanged.Subscribe([&](GestureState, GestureState state) {
        // The cancellation happens inside the notification of the recognition. Nothing that runs
        // after the listener may overwrite the state it has set.
        if (state == GestureState::Recognized) press.Cancel();
    });
    Press(onWorld);
    Frame();
    EXPECT_EQ(GestureState::Cancelled, press.State());
}

TEST_F(Touch, AGestureThatIsDisabledByThePressForgetsIt) {
    PressGesture& press = Watch<PressGesture>();
    PanGesture& pan = world.Owner().AddComponent<PanGesture>();
    // Whether or not the pan has been given the finger by the time it is disabled, it must end up
    // Idle and hold no pointer.
    watched += press.StateChanged.Subscribe([&](GestureState, GestureState) { pan.SetEnabled(false); });
    Press(onWorld);
    Frame();
    EXPECT_THAT(pan.ActivePointers(), testing::IsEmpty());
    EXPECT_EQ(GestureState::Idle, pan.State());
}

TEST_F(Touch, APanMovesTheGroundWithTheFinger) {
    PanGesture& pan = Watch<PanGesture>();
    std::vector<Vector3> steps;
    watched += pan.Transformed.Subscribe([&] { steps.push_back(pan.WorldDisplacement()); });
    Press({640, 360});
    // These 20 pixels are more than a resting finger may travel, so the pan begins. That raises
    // TransformStarted and not Transformed, hence the single step that is counted below.
    MoveTo({660, 360});
    Frame();
    EXPECT_EQ(GestureState::Began, pan.State());
    MoveTo({660, 720});
    Frame();
    ASSERT_EQ(1u, steps.size());
    // Half the height of the view, 30 degrees off the vertical, from 100 metres above.
    EXPECT_NEAR(0, steps[0].x, 0.01f);
    // The finger goes from the middle of the view to its upper edge, so the ground moves by 100 *
    // tan(30°) = 57.735. The screen is 720 pixels high, and 360 / 720 gives the 0.5 of the next
    // check.
    EXPECT_NEAR(57.735f, steps[0].z, 0.01f);
    EXPECT_NEAR(0.5f, pan.NormalizedScreenPosition().y - pan.PreviousNormalizedScreenPosition().y, 0.001f);
    Release({660, 720});
    Frame();
    EXPECT_THAT(TakeStates(), ElementsAre("Possible", "Began", "Changed", "Ended", "Idle"));
}

TEST_F(Touch, TwoFingersTurnAndPinch) {
    RotateGesture& rotate = world.Owner().AddComponent<RotateGesture>();
    PinchGesture& pinch = Watch<PinchGesture>();
    int completed = 0;
    watched += pinch.TransformCompleted.Subscribe([&] { ++completed; });
    Press({600, 300}, 1);
    Press({700, 300}, 2);
    // The distance grows from 100 to 120 pixels, which is enough for the pinch. The line between
    // the fingers does not turn, so the rotation stays Possible.
    MoveTo({720, 300}, 2);
    Frame();
    EXPECT_EQ(GestureState::Began, pinch.State());
    EXPECT_EQ(GestureState::Possible, rotate.State());
    // The line between the fingers goes from (120, 0) to (0, 180): the scale is 180 / 120 = 1.5
    // and the turn 90 degrees. The next move gives 90 / 180 = 0.5, as each delta is measured
    // against the frame before.
    MoveTo({600, 480}, 2);
    Frame();
    EXPECT_EQ(GestureState::Began, pinch.PreviousState());
    EXPECT_NEAR(1.5f, pinch.DeltaScale(), 0.001f);
    EXPECT_NEAR(90, rotate.DeltaAngle(), 0.001f);
    MoveTo({600, 390}, 2);
    Frame();
    EXPECT_EQ(GestureState::Changed, pinch.PreviousState());
    EXPECT_NEAR(0.5f, pinch.DeltaScale(), 0.001f);
    Release({600, 390}, 2);
    Frame();
    EXPECT_EQ(1, completed);
    EXPECT_EQ(GestureState::Idle, rotate.State());
}

TEST_F(Touch, TheWheelPinchesTheWorldButNotTheInterface) {
    PinchGesture& pinch = Watch<PinchGesture>();
    float scale = 1;
    watched += pinch.Transformed.Subscribe([&] {
        // The first change after the start carries a scale of 1 and is passed over, as real
        // listeners may do, without losing any of the turn.
        if (pinch.PreviousState() == GestureState::Began) return;
        EXPECT_EQ(onWorld, pinch.ActivePointers().front()->Position);
        scale *= pinch.DeltaScale();
    });
    Scroll(onButton, {0, 1});
    Frame();
    EXPECT_THAT(TakeStates(), ElementsAre());
    Scroll(onWorld, {0, 2});
    // The state is still Idle before the first frame, hence the exception for frame 0. The limit
    // of 60 keeps a pinch that does not end from hanging the test.
    for (int frame = 0; frame < 60 && (frame == 0 || pinch.State() != GestureState::Idle); ++frame) Frame();
    EXPECT_THAT(TakeStates(), ElementsAre("Began", "Changed", "Ended", "Idle"));
    // Two notches make 1.1 * 1.1 = 1.21. The small rest that is dropped at the end lies within the
    // tolerance.
    EXPECT_NEAR(1.21f, scale, 0.01f);

    Scroll(onWorld, {0, 2});
    Press({600, 300}, 1);
    Press({700, 300}, 2);
    MoveTo({750, 300}, 2);
    Frame();
    // The wheel begins the pinch, the fingers end it and make it Possible anew, and their distance
    // growing from 100 to 150 begins it again.
    EXPECT_THAT(TakeStates(), ElementsAre("Began", "Ended", "Idle", "Possible", "Began")) << "fingers come first";
}

}
