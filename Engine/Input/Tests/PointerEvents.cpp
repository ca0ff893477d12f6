/*
 * Tests how posted fingers and wheel turns become calls of the pointer handlers. The components
 * below note each call in the journal of the Stage as the object's name and a word for the event,
 * and a test runs frames and compares the text, which checks the order too. Taking the journal
 * also empties it, so a bare TakeJournal drops what the test is not about. Most objects fill one
 * of two neighbouring squares, with x = 50 inside the left one and x = 150 inside the right one.
 */
#include "Engine/Input/Tests/Stage.h"

namespace Nimb::Engine {

using namespace SyntheticInput;

namespace {

struct Button : Component,
                IPointerDownHandler,
                IPointerUpHandler,
                IPointerClickHandler,
                ISelectHandler,
                IDeselectHandler {
    void OnPointerDown(PointerEventData& data) override {
        Press = &data;
        Stage::Note(*this, "down");
    }
    void OnPointerUp(PointerEventData&) override { Stage::Note(*this, "up"); }
    void OnPointerClick(PointerEventData&) override { Stage::Note(*this, "click"); }
    void OnSelect() override { Stage::Note(*this, "select"); }
    void OnDeselect() override { Stage::Note(*this, "deselect"); }

    // A handle rather than a pointer, so that a test can see that the data is gone after the
    // press.
    Handle<PointerEventData> Press;
};

struct ScrollArea : Component,
                    IInitializePotentialDragHandler,
                    IBeginDragHandler,
                    IDragHandler,
                    IEndDragHandler,
                    IDropHandler,
                    IScrollHandler {
    void OnInitializePotentialDrag(PointerEventData& data) override {
        Stage::Note(*this, "potential");
        // Set before any movement is judged, as this event comes together with the press.
        data.UseDragThreshold = UsesThreshold;
    }
    void OnBeginDrag(PointerEventData&) override { Stage::Note(*this, "begin"); }
    void OnDrag(PointerEventData&) override { Stage::Note(*this, "drag"); }
    void OnEndDrag(PointerEventData& data) override {
        Stage::Note(*this, "end");
        // Keeps the movement reported at the end of the drag, which the tests read as the speed of
        // a fling.
        LastDelta = data.Delta;
    }
    void OnDrop(PointerEventData&) override { Stage::Note(*this, "drop"); }
    void OnScroll(PointerEventData& data) override {
        Stage::Note(*this, "scroll");
        LastDelta = data.ScrollDelta;
    }

    bool UsesThreshold = true;
    Vector2 LastDelta;
};

struct Sensor : Component, IPointerEnterHandler, IPointerExitHandler {
    void OnPointerEnter(PointerEventData&) override { Stage::Note(*this, "enter"); }
    void OnPointerExit(PointerEventData&) override { Stage::Note(*this, "exit"); }
};

// Fails on the click alone. Its other events would have no handler here.
struct Faulty : Component, IPointerClickHandler {
    void OnPointerClick(PointerEventData&) override { throw InvalidOperationException("broken"); }
};

// Handles nothing, so events that hit it must find their way to a parent.
struct Label : Component {};

constexpr Rect left{0, 0, 100, 100};
constexpr Rect right{100, 0, 100, 100};

}

class PointerEventsTest : public Stage {
protected:
    // Made anew for each test, before its body adds any objects.
    EventSystem& events = SceneObject::Create<EventSystem>("events");
};

TEST_F(PointerEventsTest, ATapSelectsPressesAndClicks) {
    Button& button = Add<Button>("button", left);
    // Covers the same square as its parent, the button, which must get the events all the same.
    Add<Label>("label", left, 1, &button);
    Tap({50, 50});
    Frame();
    EXPECT_EQ("button.select button.down button.up button.click ", TakeJournal());
    EXPECT_FALSE(button.Press);
    // Nothing lies there, so the tap only takes the selection away.
    Tap({150, 50});
    Frame();
    EXPECT_EQ("button.deselect ", TakeJournal());
    EXPECT_EQ(nullptr, events.SelectedObject());
}

TEST_F(PointerEventsTest, TheReleaseGoesToThePressedObjectWhereverTheFingerIs) {
    Add<Button>("a", left);
    Add<Button>("b", right);
    Press({50, 50});
    // The finger lifts over b, so a gets no click, and b hears nothing since it was not pressed.
    Release({150, 50});
    Frame();
    EXPECT_EQ("a.select a.down a.up ", TakeJournal());
}

TEST_F(PointerEventsTest, AScrollAreaTakesOverTheDragOfItsButton) {
    ScrollArea& area = Add<ScrollArea>("area", left);
    Add<Button>("button", left, 1, &area);
    Press({50, 50});
    // 5 pixels are not yet a drag. The button handles no drags, so the potential one goes to its
    // parent.
    MoveTo({50, 55});
    Frame();
    EXPECT_EQ("button.select button.down area.potential ", TakeJournal());
    // Now 20 pixels from the press. The area takes over, and the button gets its release at once,
    // without a click.
    MoveTo({50, 70});
    Frame();
    EXPECT_EQ("area.begin button.up area.drag ", TakeJournal());
    Release({50, 70});
    Frame();
    EXPECT_EQ("area.drop area.end ", TakeJournal());
    // The finger went from 55 to 70 in the frame before and lifted at 70 in the next, so those 15
    // pixels still count.
    EXPECT_EQ(Vector2(0, 15), area.LastDelta) << "the speed of a fling";

    Press({50, 50});
    MoveTo({50, 52});
    Release({50, 52});
    Frame();
    // No select this time, since the button is still selected from the first press. 2 pixels stay
    // below the threshold, so the click comes.
    EXPECT_EQ("button.down area.potential button.up button.click ", TakeJournal()) << "a finger that trembles";
}

TEST_F(PointerEventsTest, AFingerThatRestedBeforeItLiftsHasNoSpeed) {
    ScrollArea& area = Add<ScrollArea>("area", left);
    Press({10, 10});
    MoveTo({60, 10});
    Frame();
    // A whole frame without movement sets the delta back to zero before the release.
    Frame();
    Release({60, 10});
    Frame();
    EXPECT_EQ(Vector2(), area.LastDelta);
}

TEST_F(PointerEventsTest, WithoutThresholdTheFirstMovementDrags) {
    // The area passes this on to the press when it hears of the potential drag.
    Add<ScrollArea>("stick", left).UsesThreshold = false;
    Press({50, 50});
    Frame();
    TakeJournal();
    // A single pixel is enough.
    MoveTo({51, 50});
    Frame();
    EXPECT_EQ("stick.begin stick.drag ", TakeJournal());
}

TEST_F(PointerEventsTest, AHandlerMayHandThePressToAnotherObject) {
    ScrollArea& area = Add<ScrollArea>("area", left);
    Button& row = Add<Button>("row", left, 1, &area);
    Button& proxy = Add<Button>("proxy", right);
    Press({50, 50});
    Frame();
    // The data is changed from outside any handler, between two frames. What follows must go to
    // the proxy, although the finger stays over the row.
    row.Press->PressTarget = row.Press->DragTarget = proxy.Owner();
    TakeJournal();
    MoveTo({50, 90});
    Frame();
    // The press counts as dragged even though the proxy handles no drags.
    EXPECT_TRUE(row.Press->IsDragging);
    Release({50, 90});
    Frame();
    // The drop goes by the place of the finger, where the area is the nearest parent of the row
    // that takes it. The proxy gets no click, as the finger is not over it.
    EXPECT_EQ("proxy.up area.drop ", TakeJournal());
}

TEST_F(PointerEventsTest, ObjectsUnderAFingerHearOfItWhileAnotherHoldsThePress) {
    // Button and sensor sit on one object, so both note under the name "jump".
    Add<Button>("jump", left).Owner().AddComponent<Sensor>();
    Sensor& run = Add<Sensor>("run", right);
    Press({50, 50});
    // Press and movement fall into one frame, yet are worked off in turn: jump is entered and
    // pressed before it is left. Entering run does not press it.
    MoveTo({150, 50});
    Frame();
    EXPECT_EQ("jump.enter jump.select jump.down jump.exit run.enter ", TakeJournal());
    // The object moves and no input is posted, so the system has to look below resting fingers in
    // each frame.
    run.GetComponent<Box>()->Area = left;
    Frame();
    EXPECT_EQ("run.exit ", TakeJournal()) << "moved away below a finger that rests";
    Release({150, 50});
    Frame();
    EXPECT_EQ("jump.up ", TakeJournal());
}

TEST_F(PointerEventsTest, EachFingerHasAPressOfItsOwn) {
    Button& a = Add<Button>("a", left);
    Button& b = Add<Button>("b", right);
    Press({50, 50}, 1);
    Press({150, 50}, 2);
    Frame();
    EXPECT_EQ(1, a.Press->PointerId);
    EXPECT_EQ(2, b.Press->PointerId);
    // Drops the selection changes as well, which came from pressing two buttons in turn.
    TakeJournal();
    // Finger 2 stays down, and its press must not notice.
    Release({50, 50}, 1);
    Frame();
    EXPECT_EQ("a.up a.click ", TakeJournal());
    Release({150, 50}, 2);
    Frame();
    EXPECT_EQ("b.up b.click ", TakeJournal());
}

TEST_F(PointerEventsTest, OnlyTheCurrentSystemSendsEvents) {
    Add<Button>("button", left);
    Press({50, 50});
    Frame();
    TakeJournal();
    // A new system becomes the current one, which ends the press of the old one with a release but
    // no click. No frame is needed for that.
    EventSystem& silent = SceneObject::Create<EventSystem>("silent");
    silent.SendsEvents = false;
    EXPECT_EQ("button.up ", TakeJournal()) << "a press does not survive its system";
    // The finger from before lifts and another tap follows, both while the current system sends
    // nothing.
    Release({50, 50});
    Tap({50, 50});
    Frame();
    EXPECT_EQ("", TakeJournal());
    events.MakeCurrent();
    Tap({50, 50});
    Frame();
    // No select is noted, as the button has been selected since the first press.
    EXPECT_EQ("button.down button.up button.click ", TakeJournal());
    silent.MakeCurrent();
    // Once the current system is disabled, the remaining one takes its place.
    silent.SetEnabled(false);
    EXPECT_EQ(&events, EventSystem::Current());
}

TEST_F(PointerEventsTest, AFailureOfOneHandlerDoesNotKeepTheEventFromTheOthers) {
    // The faulty component comes first on the object, so it throws before the button's turn to be
    // clicked.
    Add<Faulty>("button", left).Owner().AddComponent<Button>();
    Tap({50, 50});
    Frame();
    EXPECT_EQ("button.select button.down button.up button.click ", TakeJournal());
}

TEST_F(PointerEventsTest, TheWheelScrollsWhatLiesBelowTheMouse) {
    ScrollArea& area = Add<ScrollArea>("area", left);
    Scroll({50, 50}, {0, -2});
    // Over the empty right half, so only one scroll is noted.
    Scroll({150, 50}, {0, -2});
    Frame();
    EXPECT_EQ("area.scroll ", TakeJournal());
    EXPECT_EQ(Vector2(0, -2), area.LastDelta);
}

TEST_F(PointerEventsTest, LosingTheFocusEndsPressesWithoutAClick) {
    Add<Button>("button", left);
    Add<ScrollArea>("area", right);
    Press({50, 50}, 1);
    Press({150, 50}, 2);
    // Finger 2 drags by 40 pixels while finger 1 rests, so both kinds of press are open when the
    // focus goes.
    MoveTo({150, 90}, 2);
    Frame();
    TakeJournal();
    Application::OnFocusChanged()(false);
    Frame();
    // The drag ends without a drop, just as the press ends without a click.
    EXPECT_EQ("button.up area.end ", TakeJournal());
    // The finger lifts only now, but its press is already over and nobody hears of it.
    Release({50, 50}, 1);
    Frame();
    EXPECT_EQ("", TakeJournal());
}

}
