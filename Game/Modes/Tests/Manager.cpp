/*
 * Tests how game modes start, replace each other, fail, get cancelled and end. Plugins, the exit
 * handler and the mode change event write into one shared journal, so a single string shows the
 * order of hooks across modes. A test prepares an environment for a key, starts it, and compares
 * the journal with TakeJournal, which also empties it, so that each comparison covers only what
 * came since the last. Failed starts are gathered apart, and counts of containers and activities,
 * taken after Frames, show what is left over.
 */
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Game/Modes/ActivityFactory.h"
#include "Game/Modes/ModeParts.h"
#include "Game/Modes/Tests/ModesTest.h"

namespace Nimb::Game {

namespace {

// Writes down its hooks, and fails in one of them if it is told to.
struct NotingPlugin : Object, IGameModePlugin {
    using Interfaces = Types<IGameModePlugin>;
    NotingPlugin(std::string& journal, std::string name, std::string failing)
        : Journal(journal), Name(std::move(name)), Failing(std::move(failing)) {}
    // Writes before it throws, so a failing hook still stands in the journal. Plugin "a" in hook
    // "<" adds "a< ".
    void Note(const std::string& what) {
        Journal += Name + what + " ";
        if (what == Failing) throw InvalidOperationException(Name + what);
        // Start is taken out of the plugin before it is called, so it runs once at most, even if
        // the same hook comes again.
        if (const auto start = what == Starting ? std::exchange(Start, nullptr) : nullptr) start();
    }
    void OnBeforeGameModeStart() override { Note("<"); }
    void OnAfterGameModeStart() override { Note("+"); }
    void OnBeforeGameModeExit() override { Note("-"); }
    void OnAfterGameModeExit() override { Note(">"); }
    std::string& Journal;
    std::string Name;
    std::string Failing;
    std::string Starting;
    std::function<void()> Start;
};

struct UIActivityOfTest : Component {
    static void Describe(ComponentRecord<UIActivityOfTest>&) {}
};
// The names are those that MakeRows gives to the modes EmptyCell and UnknownWaiting, so
// StartAsync, which gets no template, can find an activity for them.
const RegisterScreen<UIActivityOfTest> emptyCell("EmptyCellActivity");
const RegisterScreen<UIActivityOfTest> unknownWaiting("UnknownWaitingActivity");

// Belongs to build mode.
struct BuildModePart : Component {
    static void Describe(ComponentRecord<BuildModePart>& record) { record.Injects<&BuildModePart::Exit>(); }
    void OnEnable() override { Latest = *this; }
    // Nothing here resets it. The tests rely on the handle turning false once the part is gone.
    static inline Handle<BuildModePart> Latest;
    IGameModeExit* Exit = nullptr;
};
const RegisterModePart<BuildModePart> buildModePart(GameModeKeys::BuildMode);

struct NotingExitHandler : IGameModeExitHandler {
    explicit NotingExitHandler(std::string& journal) : Journal(journal) {}
    void HandleExitRequest(const GameModeKey& key) override { Journal += "exit:" + key.ToString() + " "; }
    std::string& Journal;
};

}

class GameModes : public ModesTest {
protected:
    GameModes() {
        // Has to come before the first call of Modes(), since the base class leaves the modes
        // uninstalled.
        InstallModes([this](Container&) { return std::make_shared<NotingExitHandler>(journal); });
        Modes().OnStartFailed.Add(failures, &Failures::Hear);
    }
    // The plugin is bound under its own type as well as its interface, so a test can resolve it
    // and change it before the start. The environment is not started here.
    GameModeEnvironmentPointer Prepare(const char* key, std::string name, std::string failing = "") {
        auto environment = Modes().CreateEnvironment(GameModeKey(key));
        environment->DiContainer().BindInterfacesAndSelfSingle(
            std::make_shared<NotingPlugin>(journal, std::move(name), std::move(failing)));
        return environment;
    }
    // A probe container leads to the parent that all containers share, and is then taken off the
    // count: with the probe alone, 1 - 1 gives 0.
    int CountContainers() {
        Transform& root = Get<ActivityFactory>().CreateContainer("probe");
        const int others = root.Parent()->ChildCount() - 1;
        Destroy(&root.Owner());
        return others;
    }

    struct Failures : Object {
        void Hear(const GameModeKey& key, const std::exception_ptr&) { Keys += key.ToString() + " "; }
        std::string Keys;
    } failures;
    SceneObject& activity = MakeTemplate("activity");
};

// The old mode runs both exit hooks before the new one runs its first, and the change is announced
// only after the "+" hook.
TEST_F(GameModes, OneTakesThePlaceOfAnother) {
    Modes().Start(activity, Prepare("MyVillage", "a"));
    EXPECT_EQ("a< a+ =MyVillage ", TakeJournal());
    Modes().Start(activity, Prepare("BuildMode", "b"));
    EXPECT_EQ("a- a> b< b+ =BuildMode ", TakeJournal());
    Frames();
    EXPECT_EQ(1, CountActivities(Modes()));
    // A request only reaches the handler, which here does nothing but note it. The mode lasts
    // until ForceExitCurrentGameMode.
    Modes().CurrentGameModeEnvironment()->DiContainer().Resolve<IGameModeExit>().RequestExit();
    EXPECT_EQ("exit:BuildMode ", TakeJournal());
    Modes().ForceExitCurrentGameMode();
    Frames();
    EXPECT_EQ("b- b> ", TakeJournal());
    EXPECT_EQ(0, CountContainers());
    EXPECT_FALSE(Modes().CurrentGameModeKey());
}

TEST_F(GameModes, HaveTheirPartsForAsLongAsTheyLast) {
    Modes().Start(activity, Prepare("MyVillage", "a"));
    EXPECT_FALSE(BuildModePart::Latest);
    Modes().Start(activity, Prepare("BuildMode", "b"));
    ASSERT_TRUE(BuildModePart::Latest);
    TakeJournal();
    BuildModePart::Latest->Exit->RequestExit();
    EXPECT_EQ("exit:BuildMode ", TakeJournal());
    Modes().Start(activity, Prepare("MyVillage", "c"));
    Frames();
    EXPECT_FALSE(BuildModePart::Latest);
}

// "b" never gets to "+" and is never announced, yet runs both exit hooks before "c" begins. Being
// overtaken counts as cancelled, so no failure is reported.
TEST_F(GameModes, ALaterStartOvertakesOneThatStillLoads) {
    Modes().Start(activity, Prepare("MyVillage", "a"));
    const Task<SceneObject*> first = Modes().StartAsync(Prepare("UnknownWaiting", "b"));
    // The key changes as soon as the start is asked for, before any frame has run and while the
    // activity still loads.
    EXPECT_EQ(GameModeKeys::UnknownWaiting, Modes().CurrentGameModeKey());
    const Task<SceneObject*> second = Modes().StartAsync(Prepare("EmptyCell", "c"));
    Frames(5);
    EXPECT_EQ("a< a+ =MyVillage a- a> b< b- b> c< c+ =EmptyCell ", TakeJournal());
    EXPECT_EQ(TaskStatus::Cancelled, first.Status());
    EXPECT_EQ(TaskStatus::Succeeded, second.Status());
    EXPECT_EQ(1, CountActivities(Modes()));
    EXPECT_EQ("", failures.Keys);
}

TEST_F(GameModes, AModeMayStartAnotherWhileItStarts) {
    // At "<" the inner start runs to its end first, and "b" is unwound only when control returns
    // to its own start, hence "b- b> " at the end. At "+" the inner start makes "b" leave before
    // "c< ".
    const struct {
        const char* hook;
        const char* heard;
    } cases[] = {{"<", "a- a> b< c< c+ =EmptyCell b- b> "}, {"+", "a- a> b< b+ b- b> c< c+ =EmptyCell "}};
    for (const auto& [hook, heard] : cases) {
        Modes().Start(activity, Prepare("MyVillage", "a"));
        TakeJournal();
        const auto overtaken = Prepare("BuildMode", "b");
        auto& plugin = overtaken->DiContainer().Resolve<NotingPlugin>();
        plugin.Starting = hook;
        plugin.Start = [this] { Modes().Start(activity, Prepare("EmptyCell", "c")); };
        // The inner start succeeds, while the outer one must tell its caller that it was
        // overtaken.
        EXPECT_THROW(Modes().Start(activity, overtaken), OperationCancelledException);
        EXPECT_EQ(heard, TakeJournal());
        EXPECT_EQ(GameModeKeys::EmptyCell, Modes().CurrentGameModeKey());
        EXPECT_EQ("", failures.Keys);
        // Leaves "c", whose exit hooks would otherwise stand in the journal of the next case.
        Modes().ForceExitCurrentGameMode();
        TakeJournal();
    }
}

// Both exit hooks run even when the first start hook threw, so plugins must bear an exit without a
// full start. The old mode has left by then and does not come back.
TEST_F(GameModes, AFailedStartLeavesNothingBehind) {
    const struct {
        const char* hook;
        const char* heard;
    } cases[] = {{"<", "b< b- b> "}, {"+", "b< b+ b- b> "}};
    for (const auto& [hook, heard] : cases) {
        Modes().Start(activity, Prepare("MyVillage", "a"));
        TakeJournal();
        EXPECT_THROW(Modes().Start(activity, Prepare("BuildMode", "b", hook)), InvalidOperationException);
        EXPECT_EQ("a- a> " + std::string(heard), TakeJournal());
        Frames();
        EXPECT_EQ(0, CountContainers());
        // Back key and interruptions are locked during a start, and a failed one has to release
        // both.
        EXPECT_FALSE(Get<BackKeyIgnoreFlag>().Get());
        EXPECT_FALSE(Get<InterruptionEnvironmentState>().ForceLockInterruptionFlag);
        EXPECT_EQ("BuildMode ", std::exchange(failures.Keys, ""));
    }
}

TEST_F(GameModes, ACancelledStartGivesThePlayerTheInputBack) {
    Modes().Start(activity, Prepare("MyVillage", "a"));
    CancellationSource source;
    const Task<SceneObject*> start = Modes().StartAsync(Prepare("EmptyCell", "b"), source.Token());
    EXPECT_TRUE(Get<BackKeyIgnoreFlag>().Get());
    source.Cancel();
    // The flag falls within Cancel itself, before another frame runs.
    EXPECT_FALSE(Get<BackKeyIgnoreFlag>().Get());
    Frames(5);
    EXPECT_EQ(TaskStatus::Cancelled, start.Status());
    EXPECT_FALSE(Modes().HasActivity());
    Modes().Start(activity, Prepare("MyVillage", "c"));
    Frames();
    EXPECT_EQ(1, CountActivities(Modes()));
    EXPECT_EQ("a< a+ =MyVillage a- a> b< b- b> c< c+ =MyVillage ", TakeJournal());
}

TEST_F(GameModes, AFailingExitKeepsNobodyElseFromLeaving) {
    auto environment = Prepare("MyVillage", "a", "-");
    // Adds a second plugin under the interface alone. The cast hands the void pointer back
    // unchanged, so that pointer must already be the address of the IGameModePlugin part. Hence
    // the step through shared_ptr<IGameModePlugin>: a NotingPlugin begins with Object, and its own
    // address may differ.
    environment->DiContainer().Add("second", {{KeyOf<IGameModePlugin>(), [](void* plugin) { return plugin; }}},
                                   [this](Container&, const GivenArguments&) {
                                       return std::shared_ptr<void>(std::shared_ptr<IGameModePlugin>(
                                           std::make_shared<NotingPlugin>(journal, "b", "")));
                                   });
    Modes().Start(activity, environment);
    TakeJournal();
    Modes().Start(activity, Prepare("BuildMode", "c"));
    // "a" throws in "-", but "b" still gets its "-", and "a" itself still gets its ">". The error
    // goes to the log instead of the caller.
    EXPECT_EQ("a- b- a> b> c< c+ =BuildMode ", TakeJournal());
    EXPECT_NE("", TakeLog());
}

TEST_F(GameModes, AnEnvironmentThatIsNotStartedGoes) {
    // The returned pointer is dropped at the end of this statement, and the container must go with
    // it.
    Prepare("MyVillage", "a");
    Frames();
    EXPECT_EQ(0, CountContainers());
}

}
