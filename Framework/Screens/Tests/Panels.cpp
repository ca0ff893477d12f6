/*
 * Tests the stack of panels: which one is shown, in what order panels are told that they open,
 * refresh, finalize and close, and what remains when making, leaving or listening fails. Small
 * components write their calls into the fixture's heard string, next to what is noted about the
 * stack, so one string proves the order across all of them. TakeHeard reads that string, and Shown
 * reads the state of the layer. Frames lets removed objects really vanish, so it comes before a
 * look at Shown wherever a removal must be complete.
 */
#include "Base/Scenes/SceneObjectPoolManager.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Text.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Records/Json.h"
#include "Framework/Screens/Panels/PanelBehaviours.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Panels/PanelStackInstaller.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"
#include "Framework/Screens/Panels/PersistentPanel.h"
#include "Framework/Screens/Popups/PopupStackInstaller.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/System/Gates/LoadingFlag.h"

namespace Nimb::Framework {

namespace {

// Points at the heard string of the running test. The constructor of Panels sets it, and Note
// dereferences it unchecked.
std::string* journal = nullptr;
void Note(const std::string& what) { *journal += journal->empty() ? what : " " + what; }

struct Noted : Component, IPanelRefresh, IPanelFinalize {
    void Refresh() override { Note("refresh:" + Name()); }
    void OnFinalize() override { Note("finalize:" + Name()); }
};

// Leaves when the test says so.
struct SlowExit : Component, IPanelExit {
    // Gets one source for each call of ExitAsync, so a test ends the exit it means by its index.
    static inline std::vector<CompletionSource<>> Exits;
    void ExitImmediate() override { Note("now:" + Name()); }
    Task<> ExitAsync() override { return Exits.emplace_back().GetTask(); }
};

// Wants to leave as soon as it is there.
struct Impatient : Component {
    // Has to be injected before OnAwake, which uses it unchecked.
    IPanelExit* Exit = nullptr;
    void OnAwake() override { Exit->ExitAsync(); }
    static void Describe(ComponentRecord<Impatient>& record) { record.Injects<&Impatient::Exit>(); }
};

// Wants a SlowExit that is not bound, so making it fails.
struct Broken : Component {
    SlowExit* Nobody = nullptr;
    static void Describe(ComponentRecord<Broken>& record) { record.Injects<&Broken::Nobody>(); }
};

// Notes whether the stack had been injected by the time the object awoke.
struct NeedsStack : Component {
    PanelStack* Stack = nullptr;
    void OnAwake() override { Note((Stack ? "awake:" : "too early:") + Name()); }
    static void Describe(ComponentRecord<NeedsStack>& record) { record.Injects<&NeedsStack::Stack>(); }
};

struct PageOfTest : Component {
    Handle<UIText> Title;
    void OnStart() override { Title->Text = "Page"; }
    static void Describe(ComponentRecord<PageOfTest>& record) { record.Field("_titleText", &PageOfTest::Title); }
};
// Puts a screen built in code under the address by which the tests push or load it, so they need
// no asset.
const RegisterScreen<PageOfTest> registeredPageOfTest("UIPageOfTestPanel");

}

class Panels : public ScreensTest {
protected:
    Panels() {
        journal = &heard;
        // The list is static and outlives a test. With leftovers in it, Exits[0] would belong to
        // an earlier one.
        SlowExit::Exits.clear();
    }
    SceneObject& Push(const std::string& name, const std::vector<const ComponentClass*>& classes = {}) {
        SceneObject& panel = stack.PushByInstantiate(MakeTemplate(name, classes));
        // Drops the notes about opening, so that a test sees only what follows.
        TakeHeard();
        return panel;
    }
    // The shown ones in capitals.
    std::string Shown() const {
        std::string names;
        const Transform& root = Root();
        for (int i = 0; i < root.ChildCount(); ++i) {
            const Transform& one = root.GetChild(i);
            // The children of the root are containers, each with its panel as first child. One
            // without a panel is passed over.
            if (one.ChildCount() == 0) continue;
            // The container tells whether the panel is shown, and the panel gives the name: a
            // hidden "a" below a shown "b" reads "aB".
            names += one.Owner().IsActiveSelf() ? ToUpper(one.GetChild(0).Name()) : one.GetChild(0).Name();
        }
        return names;
    }
    Transform& Root() const { return container.Resolve<UILayerManager>()[UILayerType::Panel]; }

    PanelStack& stack = Get<PanelStack>();
    const std::vector<const ComponentClass*> noted{&ComponentClass::Of<Noted>()};
    const std::vector<const ComponentClass*> slow{&ComponentClass::Of<Noted>(), &ComponentClass::Of<SlowExit>()};
};

TEST_F(Panels, ShowOnlyTheTopOne) {
    // Play events go into the same string, so their place among the other notes is checked too.
    Subscription plays = Get<GlobalEventBus>().OnPlayEvent.Subscribe(
        [this](PlayEventType type, const auto& args) { Hear(EnumName(type) + (args ? ":" + *args->ArgStr0 : "")); });
    SceneObject& a = stack.PushByInstantiate(MakeTemplate("a", noted));
    // "+a" notes that a has opened, "-a" that it has closed, and ">a" which panel is on top
    // afterwards. A bare ">" means that none is left.
    EXPECT_EQ("+a >a PanelOpen:a PanelContextChanged", TakeHeard());
    SceneObject& b = Push("b", noted);
    SceneObject& c = Push("c", noted);
    EXPECT_EQ("abC", Shown());

    stack.RemoveAsync(b);
    // b lay beneath c, so no panel comes into view and none is refreshed.
    EXPECT_EQ("finalize:b -b >c PanelClosed:b", TakeHeard());
    Frames();
    stack.RemoveActivatedPanel();
    // The panel beneath is refreshed before the upper one is reported closed.
    EXPECT_EQ("finalize:c refresh:a -c >a PanelClosed:c", TakeHeard());
    // c has been removed already but can still be referred to until the next Frames. Both calls
    // must do nothing.
    stack.RemoveImmediate(c);
    stack.RemoveAsync(c);
    EXPECT_EQ("", TakeHeard());
    Frames();
    EXPECT_EQ("A", Shown());
    EXPECT_EQ(&a, stack.GetActivePanel());
    stack.RemoveImmediate(a);
    EXPECT_EQ("finalize:a -a > PanelClosed:a", TakeHeard());
    EXPECT_FALSE(stack.GetActivePanel());
}

TEST_F(Panels, ReplaceTheirFormerSelf) {
    SceneObject& original = MakeTemplate("a", noted);
    stack.PushByInstantiate(original);
    Push("b");
    SceneObject& again = stack.PushByInstantiate(original);
    // The first a carries Noted too, yet no "finalize:a" is heard. It makes way for the new one
    // without being finalized or reported closed.
    EXPECT_EQ("+a >a", TakeHeard());
    Frames();
    EXPECT_EQ("bA", Shown());
    EXPECT_EQ(&again, stack.GetActivePanel());
}

TEST_F(Panels, StayWhenAnotherCannotBeMade) {
    Push("a");
    // The failure is logged and passed on to the caller, with no note of opening, and the panel
    // that was there stays shown.
    EXPECT_THROW(stack.PushByInstantiate(MakeTemplate("x", {&ComponentClass::Of<Broken>()})), KeyNotFoundException);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("[PanelStack] 패널 생성에 실패했습니다."));
    EXPECT_EQ("", TakeHeard());
    Frames();
    EXPECT_EQ("A", Shown());
}

TEST_F(Panels, GoTogether) {
    const auto persistent = [] { return std::vector<const ComponentClass*>{&ComponentClass::Of<PersistentPanel>()}; };
    Push("a", persistent());
    SceneObject& b = Push("b");
    Push("c");
    // Takes b itself and everything beneath it, even the persistent a.
    stack.RemoveImmediateUnderPanel(b);
    Frames();
    EXPECT_EQ("C", Shown());
    // An object that is not on the stack is reported in the log, and nothing is removed.
    stack.RemoveImmediateUnderPanel(SceneObject::Create("elsewhere"));
    EXPECT_EQ("[PanelStack] 주어진 패널의 컨테이너가 없습니다.\n", TakeLog());

    Push("a", persistent());
    Push("d");
    Push("e");
    TakeHeard();
    // Takes c from beneath a as well as d and e from above it.
    stack.RemoveAllImmediateWithoutPersistentPanel();
    EXPECT_TRUE(TakeHeard().ends_with(" >a"));
    Frames();
    EXPECT_EQ("A", Shown());

    Push("f");
    Push("g");
    PersistentPanel::RemoveNonPersistentTopPanelsAsync(stack);
    // Asked right after f and g were told to leave, this keeps a. Asked once more after Frames, it
    // takes a and leaves the stack empty.
    stack.TryRemoveLastImmediate<PersistentPanel>();
    Frames();
    EXPECT_EQ("A", Shown());
    stack.TryRemoveLastImmediate<PersistentPanel>();
    Frames();
    EXPECT_EQ(0, stack.Count());
}

TEST_F(Panels, TakeTheirTimeToLeave) {
    Push("a", noted);
    SceneObject& b = Push("b", slow);
    const Task<> first = stack.RemoveAsync(b);
    // Joins the exit that is under way: only one source is made, and ending it completes both
    // tasks.
    const Task<> second = stack.RemoveAsync(b);
    EXPECT_EQ("finalize:b refresh:a", TakeHeard());
    // Both are shown while b plays its exit, so a is refreshed at the start of the exit and not at
    // its end.
    EXPECT_EQ("AB", Shown());
    EXPECT_EQ(1u, SlowExit::Exits.size());
    Frames(3);
    EXPECT_FALSE(second.IsCompleted());
    SlowExit::Exits[0].SetResult();
    EXPECT_TRUE(first.IsCompleted() && second.IsCompleted());
    EXPECT_EQ("-b >a", TakeHeard());

    // One that cannot leave can be asked again.
    SceneObject& c = Push("c", slow);
    const Task<> failing = stack.RemoveAsync(c);
    SlowExit::Exits[1].SetException(std::make_exception_ptr(InvalidOperationException("stuck")));
    EXPECT_THROW(failing.GetResult(), InvalidOperationException);
    Frames();
    TakeHeard();
    stack.RemoveAsync(c);
    SlowExit::Exits[2].SetResult();
    // The second attempt goes through the whole order again, finalize and refresh included.
    EXPECT_EQ("finalize:c refresh:a -c >a", TakeHeard());
}

TEST_F(Panels, MayBeGoneBeforeTheyHaveLeft) {
    Push("a");
    SceneObject& b = Push("b", slow);
    const Task<> leaving = stack.RemoveAsync(b);
    // Destroys the container together with the panel, behind the back of the stack.
    Destroy(&b.GetTransform().Parent()->Owner());
    Frames();
    TakeHeard();
    SlowExit::Exits[0].SetResult();
    EXPECT_TRUE(leaving.IsCompleted());
    // The exit ends after its panel has gone. The task still completes, but no closing is reported
    // a second time.
    EXPECT_EQ("", TakeHeard());
    EXPECT_EQ("A", Shown());

    // The flow of this one never ends.
    stack.RemoveAsync(Push("c", slow));
}

TEST_F(Panels, MayLeaveWhileTheyOpen) {
    Push("a");
    stack.PushByInstantiate(MakeTemplate("b", {&ComponentClass::Of<Impatient>()}));
    // The panel asks to leave in OnAwake, in the middle of the push. It is still reported open
    // before it is reported closed.
    EXPECT_EQ("+b >b -b >a", TakeHeard());
    Frames();
    EXPECT_EQ("A", Shown());
}

TEST_F(Panels, AreKeptForTheNextTime) {
    container.BindSingle<SceneObjectPoolManager>();
    auto& pools = Get<SceneObjectPoolManager>();
    SceneObject& original = MakeTemplate("pooled", {&ComponentClass::Of<Noted>()});
    // Fills the private field as a scene would. FindObject gives the wanted component whatever id
    // the text holds.
    JsonReader::Read(R"({"_target": "it"})", [&](JsonReader& reader) {
        reader.FindObject = [&](std::string_view, const WantedObject&) { return original.GetComponent<Noted>(); };
        auto& exit = original.AddComponent<PanelPoolReturnExit>();
        exit.Class().Fields.Read(reader, &exit);
    });
    const auto pool = PanelStackUtils::CreatePanelPool(pools, container, *original.GetComponent<Noted>());
    bool isNew = false;
    Noted& first = PanelStackUtils::PushPanelFromPool(stack, pool, isNew);
    EXPECT_TRUE(isNew);
    TakeHeard();
    // The exit on this template returns the panel to its pool instead of destroying it, and the
    // usual notes are still heard.
    stack.RemoveAsync(first.Owner());
    EXPECT_EQ("finalize:pooled -pooled >", TakeHeard());
    // The panel stands in no stack now, so there is nothing near it to remove.
    PanelStackUtils::RemoveNearestPanelAsync(first.Owner());
    EXPECT_EQ("", TakeHeard());
    // The same address shows that the pooled panel is used again, and isNew tells the caller so.
    EXPECT_EQ(&first, &PanelStackUtils::PushPanelFromPool(stack, pool, isNew));
    EXPECT_FALSE(isNew);
    Frames();
    EXPECT_EQ("POOLED", Shown());
}

TEST_F(Panels, OpenByTheirAddress) {
    LockOfTest lock(heard, Get<ILoadingFlag>());
    container.BindSingle<IInterruptionLock>(lock);
    auto& opener = Get<PanelOpener>();
    const Task<PageOfTest*> page = opener.PushAsync<PageOfTest>("UIPageOfTestPanel");
    // The page has no Noted, so the result is null although the panel has been opened.
    const Task<Noted*> other = opener.PushAsync<Noted>("UIPageOfTestPanel", container);
    const Task<SceneObject*> lost = opener.PushAsync("Nowhere");
    Frames(3);
    EXPECT_TRUE(page.GetResult());
    EXPECT_FALSE(other.GetResult());
    EXPECT_THROW(lost.GetResult(), Exception);
    // The brackets come from the lock. Each push opens its panel between a pair of its own, and
    // the failed one lets go of the lock too.
    EXPECT_EQ("[ +UIPageOfTestPanel >UIPageOfTestPanel][ +UIPageOfTestPanel >UIPageOfTestPanel][]", TakeHeard());
    // One page is left of two, since the second push replaced the first.
    EXPECT_EQ("UIPAGEOFTESTPANEL", Shown());
}

TEST_F(Panels, AreBroughtAlongByTheirScene) {
    Push("a");
    SceneObject& original = MakeTemplate("feature");
    SceneObject& panel = SceneObject::Create("b", &original.GetTransform(), {&ComponentClass::Of<RectTransform>()});
    panel.AddComponent<NeedsStack>();
    // Stands beside the panel and not in it, to show when the rest of the feature awakes.
    SceneObject::Create("other", &original.GetTransform()).AddComponent<NeedsStack>();
    JsonReader::Read(R"({"_panel": "it"})", [&](JsonReader& reader) {
        reader.FindObject = [&](std::string_view, const WantedObject&) { return &panel; };
        auto& push = original.AddComponent<PanelStackPushBehaviour>();
        push.Class().Fields.Read(reader, &push);
    });
    SceneObject& feature = Templates::Instantiate(original, nullptr, container);
    // The panel awakes with its stack already injected and is pushed before the rest of the
    // feature awakes.
    EXPECT_EQ("awake:b +b >b awake:other", TakeHeard());
    EXPECT_EQ("aB", Shown());
    // The panel has moved below the stack's root by now. It has to go with the feature all the
    // same.
    Destroy(&feature);
    Frames();
    EXPECT_EQ("-b >a", TakeHeard());
    EXPECT_EQ("A", Shown());
}

TEST_F(Panels, MayStandInAPanel) {
    SceneObject& original =
        MakeTemplate("outer", {&ComponentClass::Of<PanelStackInstaller>(), &ComponentClass::Of<PopupStackInstaller>(),
                               &ComponentClass::Of<NeedsStack>()});
    SceneObject& outer = stack.PushByInstantiate(original);
    PanelStack& inner = *outer.GetComponent<NeedsStack>()->Stack;
    // NeedsStack sits on the object that carries the installer and gets the stack bound there, not
    // the one outside.
    EXPECT_NE(&stack, &inner);
    const SceneObject& panel = inner.PushByInstantiate(MakeTemplate("inner"));
    EXPECT_TRUE(panel.GetTransform().IsChildOf(outer.GetTransform()));
}

TEST_F(Panels, CloseByTheBackKeyAndByTheirButton) {
    Push("base");
    const SceneObject* page = AssetCatalog::Instance().Load<SceneObject>("UIPageOfTestPanel");
    stack.PushByInstantiate(*page);
    Frames(4);
    // This is the label of the button by which the page closes itself.
    Tap("\u2039");
    EXPECT_EQ("BASE", Shown());
    SceneObject& lower = stack.PushByInstantiate(*page);
    // The next push of the same page would replace this one. With panel and container renamed, it
    // stays beneath.
    lower.Name = lower.GetTransform().Parent()->Owner().Name = "lower";
    stack.PushByInstantiate(*page);
    PressBack();
    EXPECT_EQ("baseLOWER", Shown());
    PressBack();
    // One press more than there are pages: the base panel stays.
    PressBack();
    EXPECT_EQ("BASE", Shown());
}

TEST_F(Panels, LeaveAlthoughWhoHearsOfThemFails) {
    {
        // The subscription ends with the block, so the closing of a below meets no failing
        // listener.
        const Subscription failing =
            Get<GlobalEventBus>().OnPanelOpen.Subscribe([](const std::string&) { throw FormatException("no"); });
        Push("a");
    }
    EXPECT_EQ("FormatException: no\n", TakeLog());
    stack.RemoveActivatedPanel();
    Frames();
    EXPECT_EQ("", Shown());

    Push("a");
    Push("b");
    const Subscription failing =
        Get<GlobalEventBus>().OnPanelClose.Subscribe([](const std::string&) { throw FormatException("no"); });
    stack.RemoveAllImmediate();
    // One failure is logged for each panel, so the first does not keep the second from being
    // removed.
    EXPECT_EQ("FormatException: no\nFormatException: no\n", TakeLog());
    Frames();
    EXPECT_EQ("", Shown());
}

}
