/*
 * Checks the gates that hold back touches, the back key, interface events and the keyboard, and
 * the sign that tells the player to wait. Several callers can shut the touch or loading gate at
 * once, and it opens when the last of them has let go; a component can force it open in the
 * meantime without losing their wishes. The helpers look at a gate from more than one side, at the
 * object on screen and at the state behind it, so a test also fails when the two disagree.
 */
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/TouchManager.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/GateBehaviours.h"
#include "Framework/System/Gates/KeyboardOwnership.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/InputFlagInstaller.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class InputFlags : public SystemTest {
protected:
    InputFlags() { InputFlagInstaller::InstallBindings(container); }
};

class Gates : public InputFlags {
protected:
    static bool IsShown(std::string_view name) {
        // Looks just at the roots of the active scene, and a layer that exists but is switched off
        // counts as not shown.
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            if (root->Name == name && root->IsActiveInHierarchy()) return true;
        }
        return false;
    }
    static bool IsTouchIgnored() {
        const bool isShown = IsShown("TouchIgnoreLayer");
        EXPECT_EQ(isShown, !TouchManager::Instance().Layers().empty());
        return isShown;
    }
    bool IsWaiting() {
        const bool isShown = IsShown("LoadingIndicator");
        // The loading sign has to bring the back key to a stop along with it, so all three are
        // compared at each call.
        EXPECT_EQ(isShown, container.Resolve<BackKeyIgnoreFlag>().Get());
        EXPECT_EQ(isShown, loading.IsActive());
        return isShown;
    }

    // These members are resolved before the body of a Gates constructor could run. That is why the
    // bindings are made in the base class, whose constructor comes first.
    ILoadingFlag& loading = container.Resolve<ILoadingFlag>();
    TouchIgnoreFlag& touch = container.Resolve<TouchIgnoreFlag>();
};

TEST_F(Gates, IgnoreTouchesWhileAnybodyWantsSo) {
    SceneObject& first = Make<TouchIgnoreBehaviour>().Owner();
    // This one shuts both touches and the back key, so after the first has gone the touch gate is
    // still held by the second.
    SceneObject& second = Make<InputIgnoreBehaviour>().Owner();
    EXPECT_TRUE(container.Resolve<BackKeyIgnoreFlag>().Get());
    first.SetActive(false);
    EXPECT_TRUE(IsTouchIgnored());
    second.SetActive(false);
    EXPECT_FALSE(IsTouchIgnored());
    EXPECT_FALSE(container.Resolve<BackKeyIgnoreFlag>().Get());
    EXPECT_EQ("", TakeLog());
}

TEST_F(Gates, StayOpenForWhatMustBeTouched) {
    SceneObject& open = Make<ForceUnsetTouchIgnoreBehaviour>().Owner();
    Frames(1);
    // The wish is noted even while the gate is forced open, and it takes effect as soon as the
    // forcing component is destroyed.
    touch.Set("guide");
    EXPECT_FALSE(IsTouchIgnored());
    DestroyImmediate(&open);
    EXPECT_TRUE(IsTouchIgnored());
    // Made and destroyed without a frame in between: forcing has to be undone properly in that
    // case too, or the gate would stay open.
    DestroyImmediate(&Make<ForceUnsetTouchIgnoreBehaviour>().Owner());
    EXPECT_TRUE(IsTouchIgnored());
    EXPECT_EQ("", TakeLog());
}

TEST_F(Gates, ShowThatThePlayerHasToWait) {
    loading.Set();
    loading.Set();
    // Calls are counted: two Set and one Unset leave one, so the player still waits.
    loading.Unset();
    EXPECT_TRUE(IsWaiting());
    SceneObject& force = Make<ForceUnsetLoadingIndicatorBehaviour>().Owner();
    Frames(1);
    EXPECT_FALSE(IsWaiting());
    DestroyImmediate(&force);
    EXPECT_TRUE(IsWaiting());
    loading.Unset();
    EXPECT_FALSE(IsWaiting());
    EXPECT_EQ("", TakeLog());
    // One Unset too many is reported in the log and doesn't take the count below zero. At -1, the
    // next Set would come to just 0 and show nothing.
    loading.Unset();
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Set / Unset이 쌍으로"));
    loading.Set();
    EXPECT_TRUE(IsWaiting());
}

TEST_F(Gates, OpenWhenTheirTaskEndsHoweverItEnds) {
    auto& input = container.Resolve<InputIgnoreFlag>();
    CompletionSource<int> request;
    // Two gates around one task, the loading sign inside and the input gate outside. The checks
    // after SetResult follow without a frame, so both have to open as part of finishing the task.
    const Task<int> task = InputIgnoreFlagUtils::WithInputIgnore(
        LoadingFlagUtils::WithLoading(request.GetTask(), loading), input, "request");
    EXPECT_TRUE(IsWaiting());
    EXPECT_TRUE(IsTouchIgnored());
    request.SetResult(7);
    EXPECT_EQ(7, task.GetResult());
    EXPECT_FALSE(IsWaiting());
    EXPECT_FALSE(IsTouchIgnored());

    CompletionSource<> failing;
    const Task<> failed =
        TouchIgnoreFlagUtils::WithTouchIgnore(LoadingFlagUtils::WithLoading(failing.GetTask(), loading), touch, "b");
    EXPECT_TRUE(IsTouchIgnored());
    // A failure must open the gates just as a result does, and the exception still reaches whoever
    // awaits the outer task.
    failing.SetException(std::make_exception_ptr(TimeoutException("late")));
    EXPECT_FALSE(IsWaiting());
    EXPECT_FALSE(IsTouchIgnored());
    EXPECT_THROW(failed.GetResult(), TimeoutException);
}

TEST_F(Gates, KeepEventsFromTheInterface) {
    auto& events = SceneObject::Create<EventSystem>("events");
    SceneObject& disable = Make<EventSystemDisableBehaviour>().Owner();
    // Switched on again after the disabling component is there. A frame later the current event
    // system must still be another one, which sends no events.
    events.SetEnabled(true);
    Frames(1);
    EXPECT_NE(&events, EventSystem::Current());
    EXPECT_FALSE(EventSystem::Current()->SendsEvents);
    disable.SetActive(false);
    EXPECT_EQ(&events, EventSystem::Current());
}

TEST_F(Gates, GiveTheKeyboardToTheLastWhoAsked) {
    struct Typist : IKeyboardHandler {
        void Update() override { ++count; }
        int count = 0;
    } typist;
    container.BindInterfacesSingle<KeyboardOwnership>();
    container.BindSingle<DoNothingKeyboardHandler>();
    // The typist is updated once per frame while it owns the keyboard. It gets the first frame,
    // the quiet handler takes the second, so the count stays at 1, and when that one leaves, the
    // keyboard falls back to the typist.
    container.Resolve<IKeyboardOwnership>().GiveTo(typist);
    Frames(1);
    SceneObject& quiet = Make<DoNothingKeyboardHandlerAutoRegister>().Owner();
    Frames(1);
    EXPECT_EQ(1, typist.count);
    quiet.SetActive(false);
    Frames(1);
    EXPECT_EQ(2, typist.count);
}

}
