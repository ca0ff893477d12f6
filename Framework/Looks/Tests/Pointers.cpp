/*
 * Drives pointer components with synthetic fingers and checks which layer, button or callback
 * reacts. The shared fixture gives the tests two touch layers, a small one in front of a large
 * one, and binds the flags, event bus and back key handler before a test builds its component. A
 * test then acts through Press, MoveTo, Release or Tap, or calls the component directly, and runs
 * Frames so that the frame loop carries the input on before the outcome is read. Tests that need
 * real canvas hits call ShowCanvas first, or set up a camera and raycaster themselves.
 */
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/HastyTapFilter.h"
#include "Engine/Interface/ScreenPoints.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/Looks/Pointers/DragButton.h"
#include "Framework/Looks/Pointers/ICustomTapHandlerChain.h"
#include "Framework/Looks/Pointers/InvokeBackKeyOnTouchScreenBehaviour.h"
#include "Framework/Looks/Pointers/MovingDetectBehaviour.h"
#include "Framework/Looks/Pointers/ObserverLongPointUpDownAndTouchTrigger.h"
#include "Framework/Looks/Pointers/RedispatchPointer.h"
#include "Framework/Looks/Pointers/UILayerPressSensor.h"
#include "Framework/Looks/Pointers/UITapOnlyHandleBehaviour.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/RedispatchPointerWhenOffLayerIgnoreFlag.h"

namespace Nimb::Framework {

using namespace SyntheticInput;

namespace {

// Has one object, which lies everywhere.
struct AreaLayer : TouchLayer {
    // Wide enough for the points touched here, so a layer is hit unless a test shrinks its area.
    Rect Area{0, 0, 10000, 10000};
    Handle<SceneObject> Content;
    bool IsHit(Vector2 position, Handle<SceneObject>& target) override {
        // The target is filled in even on a miss, so the return value alone tells whether the
        // layer was hit.
        target = Content;
        return Area.Contains(position);
    }
};
// Lets a further finger land on an object that already has one. It takes effect on the object a
// layer reports as its target, which for the front layer is the button.
struct Preview : Component, IAllowMultiTouch {};

// Lies in the front layer's 100 by 100 area and also in the world's, so here the front layer has
// to win. The other point, at x = 600, lies in the world alone.
constexpr Vector2 onInterface{50, 50};
constexpr Vector2 onWorld{600, 300};

// Fingers take x and y only, so the depth of the projected point is dropped.
Vector2 OnScreen(const Camera& camera, Vector3 place) {
    const Vector3 point = camera.WorldToScreenPoint(place);
    return {point.x, point.y};
}

}

class Pointers : public LooksTest {
protected:
    Pointers() {
        container.BindSingle(ignoreFlag);
        container.BindSingle(bus);
        container.BindSingle(backKeyIgnoreFlag);
        container.BindSingle(backKey);
        front.Area = {0, 0, 100, 100};
        // What the front layer reports as touched is the button's object. Marking or reparenting
        // the button therefore changes what a finger on that layer is taken to have hit.
        front.Content = button.Owner();
        // Under this name the JSON fields of the tests refer to the layer.
        objects["front"] = &front;
        button.Owner().Layer = InterfaceLayer;
    }
    void TearDown() override {
        // The tests number their fingers 1 to 3. TouchManager is one shared instance, so they are
        // lifted, and a frame is run to carry that out, before the base class takes the scene
        // down. Otherwise a press could reach into the next test.
        for (int finger = 1; finger < 4; ++finger) Release(onWorld, finger);
        Frames(1);
        LooksTest::TearDown();
    }
    // From here on, fingers reach what lies on the canvas. Gives its middle on the screen.
    Vector2 ShowCanvas() {
        auto& camera = SceneObject::Create<Camera>("camera");
        camera.IsOrthographic = true;
        // The canvas lies around z = 0, so the camera has to stand off that plane to see it.
        camera.GetTransform().SetPosition({0, 0, -10});
        canvas.SetWorldCamera(&camera);
        canvas.Owner().AddComponent<GraphicRaycaster>();
        SceneObject::Create<EventSystem>("events");
        return OnScreen(camera, Vector3::Zero);
    }
    // The fingers on the layer.
    std::vector<int> FingersOn(const TouchLayer& layer) const {
        std::vector<int> fingers;
        for (const TouchPointer* pointer : TouchManager::Instance().PressedPointers()) {
            // PressLayer names the layer that has the press now, so a finger that was handed on
            // counts for the layer it was handed to.
            if (pointer->PressLayer == &layer) fingers.push_back(pointer->Id);
        }
        return fingers;
    }

    RedispatchPointerWhenOffLayerIgnoreFlag ignoreFlag;
    GlobalEventBus bus;
    BackKeyIgnoreFlag backKeyIgnoreFlag;
    BackKeyHandler backKey;
    // These are made by member initializers, so they exist when the constructor body links the
    // front layer to the button.
    TouchInput& input = SceneObject::Create<TouchInput>("input");
    Button& button = Add<Button>("button");
    AreaLayer& front = SceneObject::Create<AreaLayer>("front");
    AreaLayer& world = SceneObject::Create<AreaLayer>("world");
};

using testing::ElementsAre;
using testing::IsEmpty;

// Finger 1 starts on the front layer. Once finger 2 is down beside it, the front layer is switched
// off and finger 1 is pressed again on the world. The front layer must stay off until the last
// finger is up, even though the one that began on it leaves first.
TEST_F(Pointers, FollowOthersToTheWorld) {
    Make<RedispatchPointerWhenOffLayerPointerExists>(R"({"_targetLayer": "front"})");
    Press(onInterface, 1);
    Frames(1);
    Press(onWorld, 2);
    Frames(2);
    EXPECT_FALSE(front.IsEnabled());
    EXPECT_THAT(FingersOn(world), testing::UnorderedElementsAre(1, 2));
    Release(onInterface, 1);
    Frames(1);
    EXPECT_FALSE(front.IsEnabled());
    Release(onWorld, 2);
    Frames(1);
    EXPECT_TRUE(front.IsEnabled());

    // With the ignore flag set, the same two fingers stay where they were put.
    ignoreFlag.Set(this);
    Press(onInterface, 1);
    Press(onWorld, 2);
    Frames(2);
    EXPECT_THAT(FingersOn(front), ElementsAre(1));
}

// Fingers 1 and 2 touch the same object and the second is refused. Once the button carries the
// marker, finger 3 is accepted, but finger 2, still down, is not taken up afterwards.
TEST_F(Pointers, KeepOneFingerOnTheInterface) {
    Make<RedispatchPointerWhenOffLayerPointerExists>(R"({"_targetLayer": "front"})");
    Press(onInterface, 1);
    Press(onInterface, 2);
    Frames(2);
    EXPECT_THAT(FingersOn(front), ElementsAre(1));
    button.Owner().AddComponent<Preview>();
    Press(onInterface, 3);
    Frames(1);
    EXPECT_THAT(FingersOn(front), ElementsAre(1, 3));
}

TEST_F(Pointers, AreNotFollowedOnWindowsOfTheDevice) {
    auto& window = SceneObject::Create<InterfaceTouchLayer>("window");
    // A layer whose object is kept this way does not count as the interface layer, so the search
    // finds nothing until the plain one is made.
    Scenes::Keep(window.Owner());
    TouchManager::Instance().AddLayer(window, 0);
    EXPECT_FALSE(FindInterfaceLayer());
    auto& interfaceLayer = SceneObject::Create<InterfaceTouchLayer>("interface");
    EXPECT_EQ(&interfaceLayer, FindInterfaceLayer());
    // The test removes the kept window itself instead of relying on the scene's cleanup.
    Destroy(&window.Owner());
}

// The flag heard with each press on the front layer comes from a count of open popups. Two
// openings and one close leave one open, so the second press hears true. Closing all brings the
// count to zero and the third hears false. The tap on the world is not reported, hence four values
// for five taps.
TEST_F(Pointers, TellWhatWasOpenWhenTheInterfaceWasPressed) {
    Make<UILayerPressSensor>(R"({"_UILayer": "front"})");
    std::vector<bool> heard;
    const Subscription hearing =
        bus.OnPressUILayer.Subscribe([&](bool isOverlayOpen, const auto&) { heard.push_back(isOverlayOpen); });
    Frames(1);
    const auto tap = [](Vector2 position) {
        Tap(position);
        Frames(2);
    };
    tap(onWorld);
    tap(onInterface);
    bus.OnPopupOpen(button.Owner());
    bus.OnPopupOpen(button.Owner());
    bus.InvokePlayEvent(PlayEventType::PopupClosed);
    tap(onInterface);
    bus.OnPopupCloseAll();
    tap(onInterface);
    // A close with nothing open must not count below zero. From -1 the next opening would reach
    // only 0, and the last press would hear false.
    bus.InvokePlayEvent(PlayEventType::PopupClosed);
    bus.OnPopupOpen(button.Owner());
    tap(onInterface);
    EXPECT_THAT(heard, ElementsAre(false, true, false, true));
}

TEST_F(Pointers, CloseByATouchBesideTheControls) {
    int count = 0;
    // Pushed once but run by several taps, so running the handler does not take it off.
    backKey.Push(*this->objects["front"], [&] { ++count; });
    Transform& box = AddObject("box").GetTransform();
    auto& closer = Make<InvokeBackKeyOnTouchScreenBehaviour>("{}");
    const auto tap = [&](Vector2 position) {
        Tap(position);
        Frames(2);
        // Hands out the count and sets it back to 0, so each expectation sees its own tap alone.
        return std::exchange(count, 0);
    };
    EXPECT_EQ(1, tap(onInterface));
    // The box is still empty, so the button counts as lying beside the controls and a touch on it
    // closes.
    closer.SetContainer(&box);
    EXPECT_EQ(1, tap(onInterface));
    // Now the touched object is inside the container, and the touch no longer closes. A touch on
    // the world still does.
    button.GetTransform().SetParent(&box);
    EXPECT_EQ(0, tap(onInterface));
    EXPECT_EQ(1, tap(onWorld));
    backKeyIgnoreFlag.Set(this);
    EXPECT_EQ(0, tap(onWorld));
}

TEST_F(Pointers, TellLongTouchesFromShortOnes) {
    SceneObject& down = AddObject("down");
    SceneObject& up = AddObject("up");
    SceneObject& touch = AddObject("touch");
    objects["downSwitch"] = &down.AddComponent<SimpleFSMController>();
    objects["upSwitch"] = &up.AddComponent<SimpleFSMController>();
    objects["touchSwitch"] = &touch.AddComponent<SimpleFSMController>();
    const auto call = [](const std::string& name) {
        // Each event moves the switch it names to state 1. A 1 thus proves that the event ran,
        // while -1 means that the switch was never set.
        return R"({"calls": [{"target": ")" + name + R"(", "operation": "TransitionToState", "argument": 1}]})";
    };
    auto& trigger = Make<ObserverLongPointUpDownAndTouchTrigger>(R"({"_longPointDownEvent": )" + call("downSwitch") +
                                                                 R"(, "_longPointUpEvent": )" + call("upSwitch") +
                                                                 R"(, "_touchEvent": )" + call("touchSwitch") + "}");
    const auto stateOf = [](const SceneObject& object) {
        return object.GetComponent<SimpleFSMController>()->CurrentState();
    };
    PointerEventData data;
    // The component is called directly, so the length of the touch is just the frames between down
    // and up: one frame is short, three are long.
    trigger.OnPointerDown(data);
    Frames(1);
    trigger.OnPointerUp(data);
    trigger.OnPointerClick(data);
    EXPECT_EQ(1, stateOf(touch));
    EXPECT_EQ(-1, stateOf(up));

    // Back to 0, so that a click wrongly passed on after the long touch would show up as 1.
    touch.GetComponent<SimpleFSMController>()->SetStateWithoutTransition(0);
    trigger.OnPointerDown(data);
    Frames(3);
    EXPECT_EQ(1, stateOf(down));
    EXPECT_EQ(-1, stateOf(up));
    trigger.OnPointerUp(data);
    // The click that ends a long touch has to be swallowed; the long up event takes its place.
    trigger.OnPointerClick(data);
    EXPECT_EQ(1, stateOf(up));
    EXPECT_EQ(0, stateOf(touch));
}

TEST_F(Pointers, TapsComeBackFromTheWorldToWhatIsInFront) {
    // Keeps handlers by the address of their key, so Remove finds what Add stored. The number
    // passed to Add is not used: handlers are asked in the order they came.
    struct Chain : Object, ICustomTapHandlerChain {
        void Add(const Object& key, int, Handler added) override { handlers.emplace_back(&key, std::move(added)); }
        void Remove(const Object& key) override {
            std::erase_if(handlers, [&](const auto& handler) { return handler.first == &key; });
        }
        std::vector<std::pair<const Object*, Handler>> handlers;
    } chain;
    auto& camera = SceneObject::Create<Camera>("camera");
    camera.GetTransform().SetPosition({0, 0, -300});
    container.BindSingle<ICustomTapHandlerChain>(chain);
    container.BindSingle(camera).WithId("WorldCamera");
    canvas.Owner().AddComponent<GraphicRaycaster>();
    // Gives the tap at x = 100 something to lie over that belongs to neither of the two
    // behaviours.
    Add<UIImage>("background", {400, 300});
    std::string heard;
    const auto add = [&](const char* name) {
        auto& taps = Make<UITapOnlyHandleBehaviour>("{}");
        auto& touch = Add<Button>(name);
        touch.Owner().AddComponent<UIImage>();
        touch.GetTransform().SetParent(&taps.GetTransform());
        touch.OnClick.AddListener([&heard, name] { heard += name; });
        return Handle(taps);
    };
    const auto back = add("back "), front = add("front ");
    const auto tapAt = [&](Vector3 place) {
        // Handlers take a ray, so the place is projected to the screen and sent back out from
        // there.
        const Ray ray = ScreenPointToRay(&camera, OnScreen(camera, place));
        // Asking stops at the first handler that takes the ray. Whichever comes first, the one
        // that is covered has to decline, or the button in front would not be heard.
        return std::ranges::any_of(chain.handlers, [&](const auto& handler) { return handler.second(ray); });
    };
    EXPECT_TRUE(tapAt(Vector3::Zero));
    EXPECT_EQ("front ", std::exchange(heard, ""));
    EXPECT_FALSE(tapAt({100, 0, 0}));
    // The group lets ordinary raycasts through, so the button gets its click by way of the chain.
    EXPECT_FALSE(front->GetComponent<CanvasGroup>()->BlocksRaycasts);
    front->GetComponentInChildren<Button>()->Owner().AddComponent<HastyTapFilter>();
    // Waiting 5 frames after the last tap is too soon, while 8 are enough again.
    for (const auto& [frames, bought] : {std::pair{20, "front "}, {5, ""}, {8, "front "}}) {
        Frames(frames);
        Tap(OnScreen(camera, Vector3::Zero));
        Frames(1);
        // A tap that the filter holds back still counts as taken. Were it declined, it would go on
        // to whatever lies behind.
        EXPECT_TRUE(tapAt(Vector3::Zero));
        EXPECT_EQ(bought, std::exchange(heard, "")) << frames;
    }
    front->Owner().SetActive(false);
    EXPECT_TRUE(tapAt(Vector3::Zero));
    EXPECT_EQ("back ", heard);
    // The chain is a local and is gone before TearDown. Destroying both at once makes them remove
    // their handlers while it still exists.
    DestroyImmediate(&back->Owner());
    DestroyImmediate(&front->Owner());
    EXPECT_TRUE(chain.handlers.empty());
}

// A single frame of movement is not reported yet; the second in a row gives the start and later
// ones stay silent. A step of 0.001 is too small to count as movement and gives the end.
TEST_F(Pointers, MovementsBeginAndEnd) {
    auto& detector = Make<MovingDetectBehaviour>("{}");
    std::string heard;
    detector.OnStartMoving = [&] { heard += "start "; };
    detector.OnEndMoving = [&] { heard += "end "; };
    Frames(1);
    const auto move = [&](float distance) {
        detector.GetTransform().SetPosition(detector.GetTransform().Position() + Vector3{distance, 0, 0});
        Frames(1);
        return std::exchange(heard, "");
    };
    EXPECT_EQ("", move(2));
    EXPECT_EQ("start ", move(2));
    EXPECT_EQ("", move(1));
    EXPECT_EQ("end ", move(0.001f));
}

// The filter lets a tap through only after a calm stretch, which starts anew when the button comes
// into view and with each tap on its place, whether or not that tap was let through.
TEST_F(Pointers, PayForNothingInHaste) {
    const Vector2 center = ShowCanvas();
    auto& group = canvas.Owner().AddComponent<CanvasGroup>();
    button.Owner().AddComponent<UIImage>();
    int clicks = 0;
    button.OnClick.AddListener([&] { ++clicks; });
    auto& filter = Make<HastyTapFilter>("{}", &button.Owner());
    SceneObject::Create<InterfaceTouchLayer>("interface");
    // Empties both test layers, so that taps get through to the interface layer made above.
    front.Area = world.Area = {};
    // What a tap does after so many tenths of a second.
    const auto tapAfter = [&](int frames) {
        Frames(frames);
        Tap(center);
        Frames(1);
        // A tap that is held back must not leave the button pressed either.
        EXPECT_FALSE(button.IsPressed());
        return std::exchange(clicks, 0);
    };
    EXPECT_EQ(0, tapAfter(3));
    // More than 15 frames pass in this loop, yet no tap clicks, because the wait is measured from
    // the last tap and not from the first.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(0, tapAfter(5)) << "Whoever taps on has not looked.";
    for (int i = 0; i < 3; ++i) EXPECT_EQ(1, tapAfter(8)) << "Once a second is slow enough.";
    EXPECT_EQ(0, tapAfter(5)) << "It has just been paid for.";
    Frames(10);
    Tap(center);
    Frames(2);
    Tap({1, 1});
    // Nothing resets the clicks after the first tap on the center, so the 1 is the sum of two taps
    // there: the one after ten frames, and this one, which comes too soon.
    EXPECT_EQ(1, tapAfter(2)) << "One beside it in between changes nothing.";
    Frames(10);
    front.Area = {0, 0, 10000, 10000};
    EXPECT_EQ(0, tapAfter(0)) << "Something lies over it.";
    front.Area = {};
    // The tap that hit the cover started the wait anew, though the button never got it.
    EXPECT_EQ(0, tapAfter(5)) << "The tap before was for what has gone.";
    for (int i = 0; i < 2; ++i) {
        for (int frame = 0; frame < 3; ++frame) FrameLoop::Run(3);
        Tap(center);
    }
    // The sum for three taps: the two from the loop click, and the third follows too closely.
    EXPECT_EQ(2, tapAfter(1)) << "On a slow machine, whoever has seen it need not tap twice.";
    // The second number is what a tap right after the movement does. Going 60 away makes a drag,
    // which leaves the wait alone, so the tap clicks. Going 20 away still counts as a tap, so the
    // next one is too soon.
    for (const auto& [distance, bought] : {std::pair{60.0f, 1}, {20.0f, 0}}) {
        Frames(10);
        Press(center);
        Frames(1);
        MoveTo(center + Vector2{0, distance});
        Frames(1);
        Release(center);
        Frames(1);
        // Drops whatever the press itself did, as the tap after it is what matters.
        clicks = 0;
        EXPECT_EQ(bought, tapAfter(1)) << "Drags are no taps, but fingers tremble.";
    }
    Frames(10);
    Fill(filter, R"({"_pause":0})");
    for (int i = 0; i < 3; ++i) EXPECT_EQ(1, tapAfter(1)) << "Here each tap is meant.";
    Fill(filter, R"({"_rest":1.6})");
    group.Alpha = 0;
    // Hidden time must not count towards the rest of 1.6 seconds. A frame is a tenth, so with
    // these ten the first tap would come after 1.8 seconds and click. Counted from when it shows,
    // that is 0.8, and the second tap comes after 8 + 1 + 8 frames, or 1.7.
    Frames(10);
    group.Alpha = 1;
    EXPECT_EQ(0, tapAfter(8)) << "It could not be seen before.";
    EXPECT_EQ(1, tapAfter(8));
}

TEST_F(Pointers, DragAHandleOrClickIt) {
    const Vector2 center = ShowCanvas();
    std::string heard;
    const auto add = [&](const std::string& fields) {
        auto& handle = Make<DragButton>(fields);
        handle.Owner().AddComponent<UIImage>();
        handle.BeginDragCallback = [&](PointerEventData&) { heard += "begin "; };
        handle.DragCallback = [&](PointerEventData&) { heard += "drag "; };
        handle.EndDragCallback = [&](PointerEventData&) { heard += "end "; };
        handle.ClickCallback = [&](PointerEventData&) { heard += "click "; };
        return Handle(&handle);
    };
    const auto moveBy = [&](float distance) {
        Press(center);
        Frames(1);
        MoveTo(center + Vector2{distance, 0});
        Frames(1);
        Release(center + Vector2{distance, 0});
        Frames(1);
        return std::exchange(heard, "");
    };
    // With clicks accepted, a movement of 1 is still a click and one of 30 a drag. A drag must not
    // end in a click as well.
    const Handle<DragButton> button = add(R"({"_acceptClick": true})");
    EXPECT_EQ("click ", moveBy(0));
    EXPECT_EQ("click ", moveBy(1));
    EXPECT_EQ("begin drag end ", moveBy(30));
    Press(center);
    Frames(1);
    MoveTo(center + Vector2{30, 0});
    Frames(1);
    // Switched off in the middle of a drag. After it comes back, the next press must give a plain
    // click, with nothing left over from the broken drag.
    button->Owner().SetActive(false);
    Release(center);
    Frames(1);
    button->Owner().SetActive(true);
    heard.clear();
    EXPECT_EQ("click ", moveBy(0));

    // Gone at once, so that the next handle is alone at the center.
    DestroyImmediate(&button->Owner());
    // Without accepted clicks there is no leeway: a movement of 1 already drags, and a press that
    // stays in place reports nothing.
    add("{}");
    EXPECT_EQ("", moveBy(0));
    EXPECT_EQ("begin drag end ", moveBy(1));
}

}
