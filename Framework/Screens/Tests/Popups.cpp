/*
 * Drives the popup stack through a whole test scene: popups are opened from templates, closed by
 * back key, tap, code or destruction, and hidden or brought back as panels come and go. Small
 * components serve as popup content and act at awkward moments, such as while they wake or are
 * disabled. The tests judge by two things, a journal in which bus events and components write in
 * order, and the names of the active popups. After closing a popup they run frames before reading
 * the journal, since the announcement may come late.
 */
#include "Framework/Screens/Popups/PopupStack.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#else
#include <malloc.h>
#endif

#include "Base/Scenes/Tasks.h"
#include "Engine/Core/Text.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ObjectContext.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Framework/Screens/Popups/PopupAssetCatalog.h"
#include "Framework/Screens/Popups/PopupBehaviours.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Popups/PopupTasks.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Framework {

namespace {

// Heap bytes in use. The address sanitizer replaces malloc and keeps its own count, so it has to
// be asked instead.
std::size_t AllocatedBytes() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}

// Points at the running fixture's `heard`, so that components write into the same sequence as the
// bus events. Note dereferences it unchecked, hence the fixture sets it before anything is opened.
std::string* journal = nullptr;
void Note(const std::string& what) { *journal += journal->empty() ? what : " " + what; }

// Stays pending until a test completes its entry in Exits. Each run adds one entry, so the size
// also tells how often leaving was begun.
struct SlowTask : Component, IPopupExitTask {
    static inline std::vector<CompletionSource<>> Exits;
    Task<> RunAsync() override { return Exits.emplace_back().GetTask(); }
};

struct Refreshed : Component, IPopupRefresh, IPopupOpenTask {
    void Run() override { Note("open:" + Name()); }
    void Refresh() override { Note("refresh:" + Name()); }
};

// Opens another panel when it is shown again.
struct Restless : Component, IPanelRefresh {
    // Static, so a test can arm it after the panel has been pushed; the first push then opens
    // nothing.
    static inline const SceneObject* Next = nullptr;
    PanelStack* Stack = nullptr;
    void Refresh() override {
        // Next is emptied before the push, so a later refresh does not open the panel a second
        // time.
        if (const SceneObject* next = std::exchange(Next, nullptr)) Stack->PushByInstantiate(*next);
    }
    static void Describe(ComponentRecord<Restless>& record) { record.Injects<&Restless::Stack>(); }
};

// Goes to another panel when it is hidden.
struct Fleeing : Component {
    const SceneObject* Next = nullptr;
    PanelStack* Stack = nullptr;
    void OnDisable() override {
        if (const SceneObject* next = std::exchange(Next, nullptr)) Stack->PushByInstantiate(*next);
    }
    static void Describe(ComponentRecord<Fleeing>& record) { record.Injects<&Fleeing::Stack>(); }
};

// Switches itself off while it is still being opened.
struct Shy : Component {
    void OnAwake() override { Owner().SetActive(false); }
};

// Asks to leave from OnAwake, before Open has returned. Exit must be injected by then.
struct Impatient : Component {
    IPopupExit* Exit = nullptr;
    void OnAwake() override { Exit->ExitAsync(); }
    static void Describe(ComponentRecord<Impatient>& record) { record.Injects<&Impatient::Exit>(); }
};

// Wants a SlowTask that no test binds, so its injection fails in the middle of opening.
struct Broken : Component {
    SlowTask* Nobody = nullptr;
    static void Describe(ComponentRecord<Broken>& record) { record.Injects<&Broken::Nobody>(); }
};

struct BoxOfTest : Component {
    Handle<UIText> Title;
    void OnStart() override { Title->Text = "Box"; }
    static void Describe(ComponentRecord<BoxOfTest>& record) { record.Field("_titleText", &BoxOfTest::Title); }
};
// The name given here is the address by which the tests load the box from the catalog or open it
// through PopupOpener.
const RegisterScreen<BoxOfTest> registeredBoxOfTest("UIBoxOfTestPopup");

}

class Popups : public ScreensTest {
protected:
    // Both are static state that outlives a test. Without the clearing, Exits[0] could be a source
    // left by an earlier test.
    Popups() {
        journal = &heard;
        SlowTask::Exits.clear();
    }
    // Dereferences the result, so it is only for popups that do open; a failed opening returns
    // null.
    SceneObject& Open(const std::string& name, const std::vector<const ComponentClass*>& classes = {}) {
        return *stack.Open(MakeTemplate(name, classes));
    }
    SceneObject& MakeRestorable(const std::string& name) {
        SceneObject& original = MakeTemplate(name, {&ComponentClass::Of<Refreshed>()});
        original.AddComponent<PopupConfigBehaviour>().RestoreIfPanelReactivated = true;
        return original;
    }
    // Joins the names of the active popups without the prefix of their containers:
    // "PopupContainer: a" and "PopupContainer: b" give "ab". Names of one letter keep the result
    // unambiguous.
    std::string Shown() const {
        std::string names;
        for (const RectTransform* popup : PopupStackUtils::GetAllPopupForActiveInHierarchy(stack)) {
            names += popup->Name().substr(std::string("PopupContainer: ").size());
        }
        return names;
    }
    // The stack puts each popup into a container of its own, behind it the background if there is
    // one.
    static const Transform& ContainerOf(const SceneObject& popup) { return *popup.GetTransform().Parent(); }

    PopupStack& stack = Get<PopupStack>();
};

TEST_F(Popups, CloseOnceHoweverOftenTheyAreAsked) {
    Open("a", {&ComponentClass::Of<Refreshed>()});
    SceneObject& b = Open("b", {&ComponentClass::Of<SlowTask>()});
    // The open task of a popup runs before the bus announces it.
    EXPECT_EQ("open:a +a +b", TakeHeard());
    const Task<> first = PopupUtils::ExitNearestPopupAsync(b);
    // A second request does not join the first: its task is complete at once, while `first` waits
    // for the effect.
    EXPECT_TRUE(PopupUtils::ExitNearestPopupAsync(b).IsCompleted());
    stack.Close(b);
    // The leaving popup still takes the back key; otherwise "a" would close here and Shown would
    // give "b".
    PressBack();
    EXPECT_EQ("ab", Shown());
    EXPECT_FALSE(first.IsCompleted());
    EXPECT_EQ(1u, SlowTask::Exits.size());
    SlowTask::Exits[0].SetResult();
    Frames();
    EXPECT_EQ("left:1", TakeHeard());
    stack.CloseAll();
    EXPECT_EQ("", Shown());
    Frames();
    EXPECT_EQ("left:0", TakeHeard());
    EXPECT_EQ(0, stack.Count());

    // An object without a popup container above it yields a failed task and a log line.
    EXPECT_THROW(PopupUtils::ExitNearestPopupAsync(SceneObject::Create("alone")).GetResult(),
                 InvalidOperationException);
    EXPECT_EQ("[PopupUtils] 부모 중에 PopupExitContainer 가 없습니다.\n", TakeLog());
}

// Some notices and effects lie among them.
TEST_F(Popups, AreNotWhateverLiesThere) {
    // Lies under the same root without a popup container, so it is not counted and CloseAll leaves
    // it alone.
    SceneObject& notice = SceneObject::Create<RectTransform>("notice", &stack.ExposeRoot()).Owner();
    EXPECT_EQ(0, stack.Count());
    EXPECT_EQ("", Shown());
    Open("a");
    PressBack();
    EXPECT_EQ("+a left:0", TakeHeard());
    stack.CloseAll();
    EXPECT_TRUE(notice.IsActiveInHierarchy());
}

TEST_F(Popups, EndWithThePanelWhoseServicesTheyHave) {
    SceneObject& panel = SceneObject::Create("panel");
    auto& services = panel.AddComponent<ObjectContext>();
    services.Begin(container);
    Open("a");
    // These two get the panel's container, while "a" gets the stack's own. Back closes "c", and
    // destroying the panel then takes "b" along but not "a".
    for (const char* name : {"b", "c"}) stack.Open(MakeTemplate(name), services.GetContainer());
    PressBack();
    EXPECT_EQ("ab", Shown());
    DestroyImmediate(&panel);
    EXPECT_EQ("a", Shown());
    PressBack();
    EXPECT_EQ("", Shown());
}

TEST_F(Popups, TakeTheBackKeyFromWhatIsBehindThem) {
    container.BindSingle<Model::CharacterControllerLock>();
    Open("a");
    Open("b");
    const SceneObject* box = AssetCatalog::Instance().Load<SceneObject>("UIBoxOfTestPopup");
    stack.Open(*box);
    Frames(4);
    EXPECT_TRUE(Get<Model::CharacterControllerLock>().Locked());
    // Closes the box by its own button; the two popups beneath it stay.
    Tap("\u00D7");
    EXPECT_EQ("ab", Shown());
    PressBack();
    EXPECT_EQ("a", Shown());
    // Beside the box.
    stack.Open(*box);
    Frames(8);
    // The corner lies outside the box, so the tap lands behind it and closes the box alone, not
    // "a" as well.
    SyntheticInput::Tap({3, 3});
    Frames(4);
    EXPECT_EQ("a", Shown());
    PressBack();
    EXPECT_EQ("", Shown());
    EXPECT_FALSE(Get<Model::CharacterControllerLock>().Locked());
}

TEST_F(Popups, StandOnTheirBackground) {
    const PopupAssetCatalog& catalog = PopupAssetCatalog::Default();
    SceneObject& original = MakeTemplate("x");
    SceneObject& cover = MakeTemplate("cover");
    const struct {
        PopupBackgroundCoverMode mode;
        std::string name;
    } cases[] = {{PopupBackgroundCoverMode::None, ""},
                 {PopupBackgroundCoverMode::Transparent, catalog.TouchBlockTransparent->Name},
                 {PopupBackgroundCoverMode::Translucent, catalog.TouchBlockTranslucent->Name},
                 {PopupBackgroundCoverMode::Gradient, catalog.TouchBlockGradient->Name},
                 {PopupBackgroundCoverMode::Custom, "cover"}};
    // The cover is passed along in every case but may show up only for Custom, where the children
    // are "cover" and "x".
    for (const auto& [mode, name] : cases) {
        const SceneObject& popup =
            *stack.Open(original, {.Background = {mode, cover}, .PlaySound = false, .LockCharacterControl = false});
        const Transform& made = ContainerOf(popup);
        // Two children mean background first and popup last. With None the popup is the only
        // child, and the name compared is empty.
        EXPECT_EQ(name, made.ChildCount() == 2 ? made.GetChild(0).Name() : "") << EnumName(mode);
        EXPECT_EQ("x", made.GetChild(made.ChildCount() - 1).Name());
    }
    // A value outside the enumeration is refused rather than treated as no background.
    EXPECT_THROW(stack.Open(original, {.Background = static_cast<PopupBackgroundCoverMode>(7)}),
                 ArgumentOutOfRangeException);
    stack.CloseAll();
    Frames();

    // The template has the say, unless it is overruled.
    original.AddComponent<PopupConfigBehaviour>().BackgroundCoverMode = PopupBackgroundCoverMode::None;
    EXPECT_EQ("x", ContainerOf(*stack.Open(original)).GetChild(0).Name());
    const auto overruled = stack.Open_OverrideConfig(original, {.CoverMode = PopupBackgroundCoverMode::Gradient});
    EXPECT_EQ(catalog.TouchBlockGradient->Name, ContainerOf(*overruled).GetChild(0).Name());
}

TEST_F(Popups, DarkenTheScreenOnce) {
    // Reads the first child of the container, so it needs a popup that has a background.
    const auto darkness = [](const SceneObject& popup) {
        return ContainerOf(popup).GetChild(0).GetComponent<CanvasGroup>()->Alpha;
    };
    SceneObject& a = Open("a");
    SceneObject& b = Open("b");
    Frames();
    // Only the background of the topmost popup is dark, or two of them would add up. When "b"
    // closes, the darkness passes to "a".
    EXPECT_EQ(0, darkness(a));
    EXPECT_EQ(1, darkness(b));
    stack.Close(b);
    Frames(2);
    EXPECT_EQ(1, darkness(a));

    // The root has a shade of its own that stays briefly after the last popup has closed, which
    // avoids a flicker when another follows. It goes when the next one opens, or by itself within
    // 60 frames.
    const auto& shade = *stack.ExposeRoot().GetComponent<UIImage>();
    const auto isShown = [&] { return shade.IsActiveAndEnabled(); };
    EXPECT_FALSE(isShown());
    stack.Close(a);
    Frames(2);
    EXPECT_TRUE(isShown()) << "Until the next one.";
    SceneObject& next = Open("next");
    Frames(2);
    EXPECT_FALSE(isShown());
    stack.Close(next);
    Frames(60);
    EXPECT_FALSE(isShown());
}

TEST_F(Popups, HideTogetherWithTheirPanel) {
    auto& panels = Get<PanelStack>();
    panels.PushByInstantiate(MakeTemplate("panel"));
    Open("z");
    stack.Open(MakeRestorable("a"));
    Open("b");
    TakeHeard();
    SceneObject& upper = panels.PushByInstantiate(MakeTemplate("upper"));
    // A restorable popup is hidden with all that lies beneath it, and what lies above stays. Only
    // "a" is restorable here, so "z" goes along and "b" remains.
    EXPECT_EQ("b", Shown());
    Open("c");
    TakeHeard();
    panels.RemoveImmediate(upper);
    EXPECT_EQ("refresh:a -upper >panel", TakeHeard());
    EXPECT_EQ("bcza", Shown());
    // What has come back is in front.
    PressBack();
    EXPECT_EQ("bcz", Shown());

    // Those of a panel that never comes back go with it.
    stack.Open(MakeRestorable("d"));
    panels.PushByInstantiate(MakeTemplate("upper"));
    EXPECT_EQ("", Shown());
    panels.RemoveAllImmediate();
    TakeHeard();
    Frames(2);
    // With "d" on top all four were hidden, b, c, z and d. Each announces its end, with 0 left
    // because hidden popups do not count.
    EXPECT_EQ("left:0 left:0 left:0 left:0", TakeHeard());
    // A token the stack never gave out is refused.
    EXPECT_THROW(stack.Restore(StashedPopupToken{7}), ArgumentException);
}

TEST_F(Popups, ComeBackOnlyOverTheirPanel) {
    auto& panels = Get<PanelStack>();
    SceneObject& panel = panels.PushByInstantiate(MakeTemplate("panel", {&ComponentClass::Of<Restless>()}));
    // Covers the panel and uncovers it at once, which hides its restorable popups and refreshes
    // it.
    const auto coverOnce = [&] { panels.RemoveImmediate(panels.PushByInstantiate(MakeTemplate("upper"))); };
    stack.Open(MakeRestorable("a"));
    Restless::Next = &MakeTemplate("next");
    coverOnce();
    // The refresh has put "next" over the panel, so "a" must keep waiting. It returns when "next"
    // is removed and its own panel is on top again.
    EXPECT_EQ("", Shown());
    panels.RemoveActivatedPanel();
    EXPECT_EQ("a", Shown());

    // What was open over a panel that was taken away is gone when the panel is used again.
    panels.PushByInstantiate(MakeTemplate("upper"));
    // Taking the panel out of the stack ends its claim to "a", so using the same object again does
    // not revive the popup.
    panels.PullOut(panel, SceneObject::Create("store").GetTransform());
    panels.Push(panel);
    coverOnce();
    EXPECT_EQ("", Shown());
}

TEST_F(Popups, CloseAlthoughOneOpensAPanelMeanwhile) {
    Model::CharacterControllerLock lock;
    container.BindSingle(lock);
    auto& panels = Get<PanelStack>();
    panels.PushByInstantiate(MakeTemplate("panel"));
    stack.Open(MakeRestorable("a"));
    Open("b", {&ComponentClass::Of<Fleeing>()}).GetComponent<Fleeing>()->Next = &MakeTemplate("next");
    // Disabling "b" pushes a panel in the middle of the loop, which would normally hide the
    // restorable "a" for later. Removing that panel below shows that "a" was closed instead and
    // the lock was released.
    stack.CloseAll();
    Frames();
    panels.RemoveActivatedPanel();
    EXPECT_EQ(0, stack.Count());
    EXPECT_FALSE(lock.Locked());

    // Going inactive during opening must not leave the character locked.
    Open("c", {&ComponentClass::Of<Shy>()});
    EXPECT_FALSE(lock.Locked());
}

TEST_F(Popups, MayEndInTheMiddleOfAnything) {
    Open("a", {&ComponentClass::Of<Impatient>()});
    Frames();
    // Although leaving was asked for first, the opening is still announced before the end.
    EXPECT_EQ("+a left:0", TakeHeard());

    // A failed opening returns null, removes the half-made popup and announces nothing, as the
    // journal read below starts with "+c".
    EXPECT_FALSE(stack.Open(MakeTemplate("b", {&ComponentClass::Of<Broken>()})));
    EXPECT_THAT(TakeLog(), testing::HasSubstr("생성된 팝업을 제거합니다: b"));
    Frames();
    EXPECT_EQ(0, stack.Count());

    SceneObject& c = Open("c", {&ComponentClass::Of<SlowTask>()});
    const Task<> leaving = PopupUtils::ExitNearestPopupAsync(c);
    DestroyImmediate(&c);
    Frames();
    // The popup is already gone when its effect ends. The waiting task completes all the same, and
    // the end is not announced twice.
    SlowTask::Exits[0].SetResult();
    EXPECT_TRUE(leaving.IsCompleted());
    EXPECT_EQ("+c left:0", TakeHeard());

    // Destroyed from outside without leaving first: the stack logs it and drops its entry.
    Destroy(&Open("d"));
    Frames();
    EXPECT_EQ("[PopupStack] 팝업이 종료되었지만 IPopupExit 은 호출되지 않았습니다: d\n", TakeLog());
    EXPECT_EQ(0, stack.Count());

    // The scene ends while this one still leaves.
    stack.Close(Open("e", {&ComponentClass::Of<SlowTask>()}));
}

TEST_F(Popups, CloseAlthoughTheirEffectFails) {
    stack.Close(Open("a", {&ComponentClass::Of<SlowTask>()}));
    // An effect that throws is logged and does not keep the popup on the stack.
    SlowTask::Exits[0].SetException(std::make_exception_ptr(InvalidOperationException("no effect")));
    Frames();
    EXPECT_EQ(0, stack.Count());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("no effect"));
}

TEST_F(Popups, OpenByTheirAddress) {
    LockOfTest lock(heard, Get<ILoadingFlag>());
    container.BindSingle<IInterruptionLock>(lock);
    auto& opener = Get<PopupOpener>();
    const Task<SceneObject*> lost = opener.OpenAsync("Nowhere");
    EXPECT_THROW(lost.GetResult(), Exception);
    // An unknown address fails within the call, yet both nested scopes are closed again.
    EXPECT_EQ("(())", TakeHeard());
    const Task<SceneObject*> box = opener.OpenAsync("UIBoxOfTestPopup");
    EXPECT_EQ("((", TakeHeard());
    EXPECT_TRUE(Get<ILoadingFlag>().IsActive());
    Frames();
    EXPECT_TRUE(box.GetResult());
    // The inner scope ends before the popup is announced, the outer one after it. No "!" appears,
    // so the loading flag rises after both scopes begin and falls before either ends.
    EXPECT_EQ(") +UIBoxOfTestPopup)", TakeHeard());
    EXPECT_FALSE(Get<ILoadingFlag>().IsActive());
}

TEST_F(Popups, AreForgottenWhenTheirSceneEnds) {
    const Task<SceneObject*> late = Get<PopupOpener>().OpenAsync("UIBoxOfTestPopup");
    // The box is still loading, since no frame has run, so the pending task is cancelled.
    Scenes::Unload();
    Frames(2);
    EXPECT_THROW(late.GetResult(), OperationCancelledException);
}

TEST_F(Popups, PlayTweensAsTheyLeave) {
    SceneObject& original = MakeTemplate("a");
    auto& tween = original.AddComponent<TweenAnimation>();
    tween.Kind = TweenKind::Scale;
    tween.Duration = 0.25f;
    // The exit task has to start the tween, not the opening.
    tween.AutoPlay = false;
    JsonReader::Read(R"({"_tweenAnimation": "it"})", [&](JsonReader& reader) {
        // Resolves the reference to the tween whatever its key, so the task's field is filled by
        // the same reading that records use.
        reader.FindObject = [&](std::string_view, const WantedObject&) { return &tween; };
        auto& task = original.AddComponent<PopupTweenExitTask>();
        task.Class().Fields.Read(reader, &task);
    });
    stack.Close(*stack.Open(original));
    // Two frames are too short for the 0.25 seconds of the tween; three more are enough.
    Frames(2);
    EXPECT_EQ("a", Shown());
    Frames(3);
    EXPECT_EQ("", Shown());

    SceneObject& killed = *stack.Open(original);
    stack.Close(killed);
    // A tween killed halfway never finishes, so the task has to notice this, log it and let the
    // popup go. The copy waits for its own tween, not for the template's.
    killed.GetComponent<TweenAnimation>()->Kill();
    Frames(2);
    EXPECT_EQ("", Shown());
    EXPECT_EQ("[PopupTweenExitTask] 트윈이 끝나기를 대기하던 도중에, 트윈이 종료되었습니다.\n", TakeLog());
}

TEST_F(Popups, LeaveNothingBehind) {
    const SceneObject* box = AssetCatalog::Instance().Load<SceneObject>("UIBoxOfTestPopup");
    const SceneObject& panel = MakeTemplate("panel");
    const auto openAndClose = [&](int count) {
        while (count-- > 0) {
            Get<PanelStack>().PushByInstantiate(panel);
            stack.Close(*stack.Open(*box));
            Get<PanelStack>().RemoveActivatedPanel();
            Frames();
        }
        // Empties the journal, whose growth would otherwise count as leaked memory.
        TakeHeard();
    };
    // Caches and lists grow to their size.
    openAndClose(50);
    const std::size_t flows = Flow::Count();
    const std::size_t before = AllocatedBytes();
    openAndClose(1000);
    EXPECT_EQ(flows, Flow::Count());
    // 1000 bytes over 1000 rounds is one byte per round, so even a small object kept each time
    // fails the test.
    EXPECT_NEAR(before, AllocatedBytes(), 1000);
}

TEST_F(Popups, CloseAlthoughWhoHearsOfThemFails) {
    {
        // The exception of a listener is logged and does not reach Open, and the popup can still
        // be closed.
        const Subscription failing =
            Get<GlobalEventBus>().OnPopupOpen.Subscribe([](const SceneObject&) { throw FormatException("no"); });
        Open("a");
    }
    EXPECT_EQ("FormatException: no\n", TakeLog());
    PressBack();
    EXPECT_EQ("", Shown());
}

}
