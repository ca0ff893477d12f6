/*
 * Checks the order in which components, flows and services are called, by letting them write words
 * into one shared journal. A test changes something, steps through frames of 0.1 seconds and
 * compares the text; TakeJournal empties it, so that an expectation sees just what came since the
 * last one. The order within a frame comes from FrameLoop::Run, so moving a step there can change
 * the expected texts here.
 */
#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/ObjectContext.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

namespace {

std::string journal;

std::string TakeJournal() { return std::exchange(journal, {}); }

struct Diary : Component {
    void OnAwake() override { Write("awake"); }
    void OnEnable() override { Write("enable"); }
    void OnStart() override { Write("start"); }
    void OnUpdate() override { Write("update"); }
    void OnLateUpdate() override { Write("late"); }
    void OnDisable() override { Write("disable"); }
    void OnDestroy() override { Write("destroy"); }
    void Write(const char* text) const { journal += Name() + "." + text + " "; }
};

// Switches itself off while it wakes, so that awake is not followed by enable.
struct ShyAtBirth : Diary {
    void OnAwake() override {
        Diary::OnAwake();
        SetEnabled(false);
    }
};

// Takes its neighbour out of the common parent while that parent is switching off its children,
// which changes the list of children in the middle of the walk.
struct Evicting : Diary {
    Handle<SceneObject> Neighbour;
    void OnDisable() override {
        Diary::OnDisable();
        Neighbour->GetTransform().SetParent(nullptr);
    }
};

// Switches its object on again from within the hook that reports the switching off.
struct Stubborn : Diary {
    void OnDisable() override {
        Diary::OnDisable();
        Owner().SetActive(true);
    }
};

// Creates an object while its own is being destroyed, when the scene is already on its way out.
struct Bequeathing : Component {
    void OnDestroy() override { SceneObject::Create("heir"); }
};

struct Faulty : Component {
    void OnUpdate() override { throw InvalidOperationException("broken"); }
};

}

class Lifecycle : public testing::Test {
protected:
    void TearDown() override {
        // Comes before the clearing, because the shutdown destroys what is left and those hooks
        // write into the journal too.
        FrameLoop::Shutdown();
        journal.clear();
    }
    static void Frame() { FrameLoop::Run(0.1f); }
};

TEST_F(Lifecycle, CallsHooksInTheirOrder) {
    Diary& diary = SceneObject::Create<Diary>("a");
    EXPECT_EQ("a.awake a.enable ", TakeJournal());
    Frame();
    EXPECT_EQ("a.start a.update a.late ", TakeJournal());
    diary.Owner().SetActive(false);
    diary.Owner().SetActive(true);
    Frame();
    // There is no second start: it comes once in a life, while enable and disable come with each
    // change.
    EXPECT_EQ("a.disable a.enable a.update a.late ", TakeJournal());
    // Only marks the object. It lives through the next frame, with update and late, and goes at
    // the end of it.
    Destroy(&diary.Owner());
    diary.Write("still there");
    Frame();
    EXPECT_EQ("a.still there a.update a.late a.disable a.destroy ", TakeJournal());
}

TEST_F(Lifecycle, WaitsForAnActiveParent) {
    SceneObject& stage = SceneObject::Create("stage");
    stage.SetActive(false);
    Diary& diary = SceneObject::Create<Diary>("a", &stage.GetTransform());
    SceneObject::Create<ShyAtBirth>("b", &stage.GetTransform());
    Frame();
    // Below an inactive parent not even awake is called, however many frames pass.
    EXPECT_EQ("", TakeJournal());
    // Without the inactive parent the object is active, and it wakes within this call and not in
    // the next frame.
    diary.GetTransform().SetParent(nullptr);
    EXPECT_EQ("a.awake a.enable ", TakeJournal());
    stage.SetActive(true);
    EXPECT_EQ("b.awake ", TakeJournal());
    Destroy(&stage);
    Frame();
    // "b" was never enabled, so it is destroyed without a disable before it. "a" had left the
    // stage and lives on.
    EXPECT_EQ("a.start a.update a.late b.destroy ", TakeJournal());
}

TEST_F(Lifecycle, HooksMayChangeWhatIsAroundThem) {
    SceneObject& stage = SceneObject::Create("stage");
    SceneObject& neighbour = SceneObject::Create<Diary>("a", &stage.GetTransform()).Owner();
    SceneObject::Create<Evicting>("b", &stage.GetTransform()).Neighbour = neighbour;
    SceneObject::Create<Diary>("c", &stage.GetTransform());
    TakeJournal();
    stage.SetActive(false);
    // "b" moves "a" to the top, where no inactive parent holds it, so "a" is enabled again in the
    // middle of the walk. "c" must still get its turn.
    EXPECT_EQ("a.disable b.disable a.enable c.disable ", TakeJournal());
    DestroyImmediate(&neighbour);

    SceneObject& stubborn = SceneObject::Create<Stubborn>("d").Owner();
    Frame();
    TakeJournal();
    DestroyImmediate(&stubborn);
    // The hook turns the object on again during its destruction, so a second disable has to
    // follow. The frame after it shows that nothing stays behind in the lists of components to
    // call.
    EXPECT_EQ("d.disable d.enable d.destroy d.disable ", TakeJournal());
    Frame();
    EXPECT_EQ("", TakeJournal());

    SceneObject::Create<Bequeathing>("e");
    Scenes::Unload();
    EXPECT_FALSE(Scenes::IsLoaded());
    // An heir born during the unloading must not outlive the scene.
    EXPECT_FALSE(Scenes::FindObject("heir"));
}

TEST_F(Lifecycle, OneFailingHookDoesNotStopTheOthers) {
    SceneObject::Create<Faulty>("faulty");
    SceneObject::Create<Diary>("a");
    Frame();
    // The faulty component was created first, and its exception still leaves "a" its update and
    // late update.
    EXPECT_EQ("a.awake a.enable a.start a.update a.late ", TakeJournal());
}

struct Walker : Component {
    Task<> WalkAsync() {
        co_await NextFrame();
        // The flow goes on after the object is destroyed, so it has to ask before it touches
        // anything of it.
        journal += IsAlive() ? "walks " : "is gone ";
    }
    Routine Count() {
        for (int i = 0;; ++i) {
            journal += std::to_string(i) + " ";
            co_yield RoutineWait::Seconds(0.15);
        }
    }
};

TEST_F(Lifecycle, FlowsOutliveTheirObjectAndRoutinesDoNot) {
    Walker& walker = SceneObject::Create<Walker>("w");
    const Handle<Walker> handle(walker);
    walker.WalkAsync();
    walker.StartRoutine(walker.Count());
    Frame();
    Frame();
    // The wait of 0.15 seconds is not over after the first frame, at 0.1, but it is after the
    // second, at 0.2. A third number would need more frames.
    EXPECT_EQ("0 walks 1 ", TakeJournal());
    walker.WalkAsync();
    DestroyImmediate(&walker.Owner());
    EXPECT_FALSE(handle);
    Frame();
    Frame();
    // The routine ended with its object and writes no further number, while the flow was resumed
    // and found its object gone.
    EXPECT_EQ("is gone ", TakeJournal());
}

TEST_F(Lifecycle, SceneChangeEndsFlowsThenObjectsThenServices) {
    struct Service : Object, IDisposable {
        using Interfaces = Types<IDisposable>;
        // Starts a flow that nobody awaits, so that one is still pending when the scene ends.
        Service() { WaitAsync(); }
        void Dispose() override { journal += "disposed "; }
        Task<> WaitAsync() const {
            // Serves as a guard: its function runs when the flow is taken down and its locals are
            // destroyed.
            const Subscription end([] { journal += "ended "; });
            // Nobody can complete this source, so the flow cannot end by itself.
            co_await CompletionSource<>().GetTask();
        }
    };
    const RegisterScene first("first", [](Scene& scene) {
        scene.GetContainer().BindInterfacesSingle<Service>();
        SceneObject::Create<Diary>("a");
        journal += "built ";
    });
    const RegisterScene second("second", [](Scene&) {});
    Scenes::Load("first");
    // "built" comes first: objects made during the setup of a scene wake after the setup has
    // returned, when all bindings are in place.
    EXPECT_EQ("built a.awake a.enable ", TakeJournal());
    const Task<> change = Scenes::LoadAsync("second");
    // The old scene no longer counts as loaded, yet its objects still live through the coming
    // frame.
    EXPECT_FALSE(Scenes::IsLoaded());
    Frame();
    EXPECT_TRUE(change.IsCompleted());
    // Flows end first, as they may use objects, and services last, as the hooks of the objects may
    // use them.
    EXPECT_EQ("a.start a.update a.late ended a.disable a.destroy disposed ", TakeJournal());
    EXPECT_THROW(Scenes::Load("third"), KeyNotFoundException);
}

TEST_F(Lifecycle, TheEndWakesNobodyWhoWaitsForServices) {
    struct Connection : Object, IDisposable {
        using Interfaces = Types<IDisposable>;
        void Dispose() override { closed.TrySetResult(); }
        CompletionSource<> closed;
    };
    Container& project = Scenes::ProjectContainer();
    project.BindInterfacesAndSelfSingle<Connection>();
    // The lambda itself is gone after this statement, so the task is passed as a parameter, which
    // the flow keeps, and not captured.
    [](Task<> closed) -> Task<> {
        co_await closed;
        journal += "woken ";
    }(project.Resolve<Connection>().closed.GetTask());
    // Dispose completes the task that the flow waits for, but by then flows are over and nobody is
    // woken. TearDown shuts down once more, so a repeated Shutdown must do no harm.
    FrameLoop::Shutdown();
    EXPECT_EQ("", TakeJournal());
}

struct Greeting {
    std::string text;
};

// Describe names what the engine may do with the class: the fields that a copy takes over, the
// member that is injected, the method that receives services and the operation that can be called
// by its name.
struct Greeter : Component {
    static void Describe(ComponentRecord<Greeter>& record) {
        using Self = Greeter;
        record.Field("_name", &Self::name);
        record.Field("_friend", &Self::companion);
        record.Injects<&Self::greeting>();
        record.Construct(&Self::Construct);
        record.Operations<&Self::Greet>();
    }
    void Construct(const Greeting& given) { journal += "gets " + given.text + " "; }
    void OnAwake() override { journal += greeting->text + " " + name + " "; }
    void Greet(std::string whom) { journal += greeting->text + " " + whom + " "; }
    std::string name;
    Handle<Transform> companion;
    // Null until it is injected. OnAwake uses it without asking, so injection has to come before
    // waking.
    Greeting* greeting = nullptr;
};

TEST_F(Lifecycle, TemplatesAreCopiedAndInjectedBeforeTheyWake) {
    SceneObject& original = Templates::Create("greeter", {&ComponentClass::Of<Greeter>()});
    SceneObject& child = SceneObject::Create("friend", &original.GetTransform());
    original.GetComponent<Greeter>()->name = "Mila";
    original.GetComponent<Greeter>()->companion = &child.GetTransform();
    // A template does not wake, or OnAwake would have used the null greeting.
    EXPECT_EQ("", TakeJournal());

    Container container;
    container.BindValue(Greeting{"Hello"});
    Greeter& copy = Templates::Instantiate(*original.GetComponent<Greeter>(), nullptr, container);
    // Construct writes "gets Hello " and only then OnAwake writes "Hello Mila ", with the name
    // copied from the original.
    EXPECT_EQ("gets Hello Hello Mila ", TakeJournal());
    // A handle to something inside the original is turned to its counterpart inside the copy.
    EXPECT_EQ(&copy.GetTransform().GetChild(0), copy.companion.Get());
    copy.Class().FindOperation("Greet")->Call(copy, std::string("you"));
    EXPECT_EQ("Hello you ", TakeJournal());

    Container empty;
    EXPECT_THROW(Templates::Instantiate(original, nullptr, empty), KeyNotFoundException);
    // The one root is the first copy. The copy that failed for want of a greeting was removed, and
    // the template is not among the roots.
    EXPECT_EQ(1u, Scenes::Active().RootObjects().size());
}

struct GreetingInstaller : Component, IInstaller {
    void InstallBindings(Container& container) override {
        container.BindValue(Greeting{"Hi"});
        container.BindInterfacesAndSelfSingle<Counter>();
    }
    struct Counter : Object, ITickable, IDisposable {
        using Interfaces = Types<ITickable, IDisposable>;
        void Tick() override { journal += "tick "; }
        void Dispose() override { journal += "end "; }
        std::string parting = "thanks ";
    };
};

struct Leaver : Component {
    static void Describe(ComponentRecord<Leaver>& record) { record.Injects<&Leaver::counter>(); }
    void OnDestroy() override { journal += counter->parting; }
    GreetingInstaller::Counter* counter = nullptr;
};

TEST_F(Lifecycle, TemplatesMayBringServicesOfTheirOwn) {
    SceneObject& original =
        Templates::Create("greeter", {&ComponentClass::Of<Greeter>(), &ComponentClass::Of<GreetingInstaller>()});
    SceneObject::Create<Leaver>("child", &original.GetTransform());
    Container container;
    SceneObject& copy = Templates::Instantiate(original, nullptr, container);
    // The greeting comes from the installer on the copy itself, as the given container is empty.
    // The two spaces at the end surround an empty name.
    EXPECT_EQ("gets Hi Hi  ", TakeJournal());
    Frame();
    Destroy(&copy);
    Frame();
    Frame();
    // The copy ticks in the frame that destroys it as well. Its child still uses the counter in
    // OnDestroy, so the services end after the objects, and the last frame adds nothing.
    EXPECT_EQ("tick tick thanks end ", TakeJournal());
}

TEST_F(Lifecycle, WhatOpenedLaterMayUseServicesOfItsNeighbourToTheEnd) {
    const SceneObject& original = Templates::Create("mode", {&ComponentClass::Of<GreetingInstaller>()});
    Container container;
    const auto endWith = [&](SceneObject& screen) {
        const SceneObject& mode = Templates::Instantiate(original, &screen.GetTransform(), container);
        SceneObject& popup = SceneObject::Create<Leaver>("popup", &screen.GetTransform()).Owner();
        // The popup is a sibling of the mode and not below it, so it is given the container of the
        // mode by hand.
        Inject(popup, mode.GetComponent<ObjectContext>()->GetContainer());
        DestroyImmediate(&screen);
        return TakeJournal();
    };
    EXPECT_EQ("thanks end ", endWith(SceneObject::Create("screen")));
    // The screen has a counter of its own here, hence the second "end". Both have to wait until
    // the popup has said its thanks.
    EXPECT_EQ("thanks end end ", endWith(Templates::Instantiate(original, nullptr, container)))
        << "Below an object with services of its own, too.";
}

}
