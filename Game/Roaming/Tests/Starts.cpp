/*
 * Tests the starts of village modes, the moves between villages and the pings, with fakes for the
 * server and for two of the starters. PlainStarter is the slow and fallible start behind both fake
 * starters, Island answers by column, and the fixture wires them to a real
 * UnknownVillageModeStarter and VillageRoamingStartService. Each test begins in the player's own
 * village, lets frames pass, and then looks at modes, tasks, the log or Leftovers.
 */
#include "Base/Scenes/SceneUtils.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Modes/Tests/ModesTest.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/ExitHandlers.h"
#include "Game/Roaming/Exploring/VillageExploreTransitioner.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Starters/SomeoneVillageModeStarter.h"
#include "Game/Roaming/Starters/UnknownVillageModeStarter.h"
#include "Game/Roaming/Tests/BuildingTapsOfTest.h"
#include "Game/Roaming/VillageRoamingStartService.h"
#include "Game/Roaming/Visits/GoToShowPingService.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Model/Events/ActiveFlags.h"
#include "Protocol/Entities/User.pb.h"

namespace Nimb::Game {

namespace {

// Starts a mode with a camera and nothing else, after a while. Fails when it is told to.
struct PlainStarter {
    // The token is checked before the failure, so a start that was cancelled does not use up a
    // failure that was ordered.
    Task<> StartAsync(GameModeKey key, CancellationToken token) {
        co_await Delay(0.15);
        token.ThrowIfRequested();
        // The exchange clears the flag as it reads it, so the start after a failed one goes well.
        if (std::exchange(IsFailing, false)) throw IoException("No way to the server.");
        const auto environment = Modes.CreateEnvironment(key);
        GameModePlugin_CameraOwnershipScope::Bind(environment->DiContainer(), Cameras.CameraHandler());
        GameModePlugin_CellBoundCamera::Bind(environment->DiContainer(), GCell2(1, 1), BeyondBorder::MeetsNextVillage);
        co_await Modes.StartAsync(environment, token);
    }
    GameModeManager& Modes;
    const RoamingModeCameraHandlerProvider& Cameras;
    bool IsFailing = false;
};

// Holds its own copy of the PlainStarter, so a failure ordered from the neighbour does not touch
// the way home.
struct HomeStarter : IMyVillageModeStarter {
    explicit HomeStarter(PlainStarter starter) : Starter(starter) {}
    std::optional<GameModeKey> CurrentGameModeKey() const override { return Starter.Modes.CurrentGameModeKey(); }
    Task<const SceneObject*> LoadActivityTemplateAsync() override { co_return nullptr; }
    void Start(const SceneObject&, bool) override {}
    Task<> StartAsync(bool, CancellationToken token, std::optional<BuildingKey>) override {
        return Starter.StartAsync(GameModeKeys::MyVillage, std::move(token));
    }
    PlainStarter Starter;
};

// Both overloads ignore which village is meant, so an empty guid or a summary without a Village
// will do.
struct NeighbourStarter : ISomeoneVillageModeStarter {
    explicit NeighbourStarter(PlainStarter starter) : Starter(starter) {}
    Task<> StartAsync(VillageGuid, bool, bool, CancellationToken token) override {
        return Starter.StartAsync(GameModeKeys::SomeoneVillage, std::move(token));
    }
    Task<> StartAsync(Protocol::CellSimple, bool, bool, CancellationToken token) override {
        return Starter.StartAsync(GameModeKeys::SomeoneVillage, std::move(token));
    }
    PlainStarter Starter;
};

struct PlainActivity : Component {
    static void Describe(ComponentRecord<PlainActivity>&) {}
};
const RegisterScreen<PlainActivity> registeredMyVillageActivity("MyVillageActivity");
const RegisterScreen<PlainActivity> registeredSomeoneVillageActivity("SomeoneVillageActivity");
const RegisterScreen<PlainActivity> registeredEmptyCellActivity("EmptyCellActivity");
const RegisterScreen<PlainActivity> registeredUnknownWaitingActivity("UnknownWaitingActivity");

// In column 0 nothing can stand, nobody lives in column 1, the server is silent about column 2, and all others have a
// neighbour.
struct Island : Network::IIslandMap, Network::ICellSimpleRepo {
    IslandAddress Address() const override { return {}; }
    bool IsVillage(const GCell2& cell) const override { return cell.X.GetValue() != 0; }
    void Clear() override {}
    const Protocol::CellSimple* TryGetCached(const GCell2&, Age) override { return nullptr; }
    Task<> GetAsync(std::vector<GCell2>) override { return {}; }
    // UnknownVillageModeStarter does not ask about column 0, because IsVillage has turned it down
    // before. A blank user is enough as owner, since only his presence is tested.
    Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2 cell) override {
        co_await Delay(0.15);
        if (cell.X.GetValue() == 2) throw IoException("No way to the server.");
        Protocol::CellSimple summary{{IslandAddress(), cell}, nullptr, nullptr};
        if (cell.X.GetValue() > 2) summary.Owner = std::make_shared<Protocol::ProtoSimpleUser>();
        co_return summary;
    }
    void Invalidate(const GCell2&) override {}
};

}

class RoamingStarts : public ModesTest {
protected:
    // The other members ask for the services.
    struct Services {
        explicit Services(RoamingStarts& test) : BuildingTaps(test.container) {
            test.container.BindSingle<VillageTransitionSystemActiveFlag>();
            test.container.BindSingle<CellBoundCameraService>();
            test.InstallModes([](Container&) { return nullptr; });
            // The cutscenes between villages.
            AddProgramArt();
        }
        BuildingTapsOfTest BuildingTaps;
    };
    void SetUp() override {
        service.StartAsync_MyVillage(true);
        Settle();
    }
    // Has to cover the island's answer and the start after it, 0.15 + 0.15 seconds in a row.
    void Settle() { Frames(20); }
    std::string ModeAfter(GCell2 cell) {
        service.StartAsync_UnknownVillage(cell, true);
        Settle();
        return Modes().CurrentGameModeKey().value_or(GameModeKey()).ToString();
    }

    PlainStarter Plain() { return {Modes(), Get<RoamingModeCameraHandlerProvider>()}; }

    // The order of these members matters, as C++ builds them from top to bottom: services fills
    // the container before Plain resolves from it, home and neighbour are dereferenced further
    // down, and unknown goes into service.
    Services services{*this};
    Island island;
    std::unique_ptr<HomeStarter> home = std::make_unique<HomeStarter>(Plain());
    std::unique_ptr<NeighbourStarter> neighbour = std::make_unique<NeighbourStarter>(Plain());
    UnknownVillageModeStarter unknown{Modes(), island, island, *neighbour, Get<RoamingModeCameraHandlerProvider>()};
    VillageRoamingStartService service{*home, unknown, *neighbour, {}, Modes(), Get<Alert>()};
};

// Cell {0, 1} skips the waiting mode. {1, 1} and {2, 1} pass through it and come to a new empty
// cell mode, and {3, 1} ends in the visit. The log is filled by column 2, whose exception AskAsync
// writes there.
TEST_F(RoamingStarts, TellWhoLivesOnACell) {
    EXPECT_EQ("EmptyCell", ModeAfter({0, 1}));
    const auto shown = [&] {
        return Modes().CurrentGameModeEnvironment()->DiContainer().Resolve<EmptyCellGameModeController>().Type();
    };
    EXPECT_EQ(EmptyCellType::Wasteland, shown());
    EXPECT_EQ("EmptyCell", ModeAfter({1, 1}));
    EXPECT_EQ(EmptyCellType::EmptyVillage, shown());
    EXPECT_EQ("EmptyCell", ModeAfter({2, 1}));
    EXPECT_EQ(EmptyCellType::NetworkFailure, shown());
    EXPECT_EQ("SomeoneVillage", ModeAfter({3, 1}));
    EXPECT_EQ("", Leftovers());
    EXPECT_NE("", TakeLog());
}

// The island names an owner for {3, 1}, but the start of his village throws. VisitAsync puts an
// empty cell in place of the waiting mode and passes the error on, and the log has to show it.
TEST_F(RoamingStarts, AVillageThatDoesNotAnswerIsNoWaitForGood) {
    neighbour->Starter.IsFailing = true;
    EXPECT_EQ("EmptyCell", ModeAfter({3, 1}));
    EXPECT_NE("", TakeLog());
    EXPECT_EQ("", Leftovers());
}

// Ends the lifetime while the answer is still on its way. Column 2 would throw, and AskAsync would
// log that, so the empty log shows that the coroutine did not go on without its owner. The waiting
// mode that it had begun stays.
TEST_F(RoamingStarts, AnAnswerThatComesAfterTheSceneStartsNothing) {
    auto starts = MakeOwned<UnknownVillageModeStarter>(Modes(), island, island, *neighbour,
                                                       Get<RoamingModeCameraHandlerProvider>());
    const auto scene = std::make_shared<Lifetime>(nullptr);
    starts->SetLifetime(scene);
    const Task<> start = starts->StartAsync({2, 1}, true, {});
    Frames(2);
    scene->End();
    starts.reset();
    Settle();
    EXPECT_EQ(TaskStatus::Cancelled, start.Status());
    EXPECT_EQ(GameModeKeys::UnknownWaiting, Modes().CurrentGameModeKey());
    EXPECT_EQ("", TakeLog());
}

// A request overtaken by a later one ends as Cancelled, not as Faulted. The service does the
// cancelling, as neither call passes a token.
TEST_F(RoamingStarts, TheNewestOneWins) {
    const Task<> first = service.StartAsync_UnknownVillage({3, 1}, true);
    Frames(2);
    const Task<> second = service.StartAsync_MyVillage(true);
    Settle();
    EXPECT_EQ(TaskStatus::Cancelled, first.Status());
    EXPECT_EQ(TaskStatus::Succeeded, second.Status());
    EXPECT_EQ(GameModeKeys::MyVillage, Modes().CurrentGameModeKey());
    EXPECT_EQ("", Leftovers());
}

// The failed start leaves no mode to stay in, so the player has to end up at home. The home
// starter has an IsFailing of its own, so that start succeeds.
TEST_F(RoamingStarts, AFailedStartWithoutAModeBringsThePlayerHome) {
    // The waiting mode is being started when the next one takes over, and that fails.
    service.StartAsync_UnknownVillage({3, 1}, true);
    neighbour->Starter.IsFailing = true;
    Task<> failed = service.StartAsync_SomeoneVillage(VillageGuid(), true, true);
    Settle();
    EXPECT_EQ(TaskStatus::Faulted, std::exchange(failed, {}).Status());
    EXPECT_NE("", TakeLog());
    EXPECT_EQ(GameModeKeys::MyVillage, Modes().CurrentGameModeKey());
    EXPECT_EQ("", Leftovers());
}

TEST_F(RoamingStarts, OneMoveWaitsForTheOther) {
    const auto moves = container.Instantiate<VillageMoveAnimationService>();
    std::string heard;
    // The inner lambda copies name and isFailing, since the parameters of move may be gone by the
    // time it runs.
    const auto move = [&](std::string name, bool isFailing) {
        return moves->PlayEnterAsync([&heard, name, isFailing]() -> Task<> {
            heard += name + "< ";
            co_await Delay(0.3);
            heard += name + "> ";
            if (isFailing) throw IoException("No way to the server.");
        });
    };
    const Task<> first = move("a", true);
    const Task<> second = move("b", false);
    Frames(60);
    EXPECT_EQ("a< a> b< b> ", heard);
    EXPECT_THROW(first.GetResult(), IoException);
    EXPECT_EQ(TaskStatus::Succeeded, second.Status());
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ("", Leftovers());
}

// Follows a move through its cutscene: the step runs once the clouds have closed, they stay until
// its task is done, and then input is given back. The second half takes the cutscene away early.
TEST_F(RoamingStarts, AMoveHidesBehindItsCutsceneButNeedsNone) {
    const auto moves = container.Instantiate<VillageMoveAnimationService>();
    const RectTransform& layer = Get<UILayerManager>()[UILayerType::UITransition];
    CompletionSource<> arrival;
    bool isAway = false;
    // The comma notes the call first, then returns a task that the test completes by hand.
    const auto leave = [&] { return isAway = true, arrival.GetTask(); };
    Task<> move = moves->PlayExitAsync(leave);
    Frames(5);
    EXPECT_FALSE(isAway) << "The clouds have not closed yet.";
    Frames(60);
    EXPECT_TRUE(isAway);
    EXPECT_EQ(1, layer.ChildCount()) << "They stay closed for as long as it takes.";
    EXPECT_NE("", Leftovers()) << "Input is ignored.";
    arrival.SetResult();
    Frames(40);
    EXPECT_TRUE(move.IsCompleted());
    EXPECT_EQ(0, layer.ChildCount());
    EXPECT_EQ("", Leftovers());

    isAway = false;
    // arrival is completed already, so this time the step is over as soon as it is called.
    move = moves->PlayEnterAsync(leave);
    Frames(2);
    // Without its cutscene the move has to run the step soon, and not wait for clouds that can no
    // longer close.
    Destroy(&layer.GetChild(0).Owner());
    Frames(3);
    EXPECT_TRUE(isAway && move.IsCompleted());
}

// The wait ends before the step does, and the step must keep what it uses. The captures of a
// coroutine lambda live in the lambda object, not in the coroutine's frame, so that object has to
// last until the step ends.
TEST_F(RoamingStarts, AStepThatOutlastsThePatienceKeepsWhatItUses) {
    auto used = std::make_shared<int>(1);
    const std::weak_ptr<int> watched = used;
    bool isFree = false;
    const Task<> waiting = WaitWithPatience(
        [used = std::move(used), &isFree]() -> Task<> { co_await WaitUntil([&isFree] { return isFree; }); });
    // Bounded, so a wait that does not give up fails the test and does not hang it.
    for (int i = 0; i < 1000 && !waiting.IsCompleted(); ++i) Frames(1);
    EXPECT_TRUE(waiting.IsCompleted());
    EXPECT_FALSE(watched.expired());
    isFree = true;
    Frames(2);
    EXPECT_TRUE(watched.expired());
}

// Takes 200 random steps from a fixed seed, so each run makes the same choices. At most 3 frames
// pass between two steps, which lets starts overtake one another.
TEST_F(RoamingStarts, NothingIsLeftOverWhateverThePlayerDoes) {
    std::uint32_t chance = 12345;
    // A linear congruential generator that wraps at 32 bits. The division keeps the upper 16 bits,
    // as the lower ones repeat in short cycles. From 12345 the state becomes 87628868, the
    // division gives 1337, and next(5) returns 2.
    const auto next = [&](std::uint32_t count) { return (chance = chance * 1664525 + 1013904223) / 65536 % count; };
    auto& cameras = Get<RoamingModeCameraHandlerProvider>();
    for (int i = 0; i < 200; ++i) {
        switch (next(5)) {
            case 0: service.StartAsync_MyVillage(next(2) == 0); break;
            case 1: service.StartAsync_UnknownVillage(GCell2(static_cast<int>(next(5)), 1), true); break;
            case 2: neighbour->Starter.IsFailing = next(2) == 0; break;
            case 3: cameras.TweenAsync(XZ(static_cast<float>(next(900)), 5), 0.3f); break;
            default: Modes().ForceExitCurrentGameMode();
        }
        Frames(static_cast<int>(next(4)));
    }
    // The random steps may have left a failure ordered or no mode running, so both are settled
    // before the leftovers are looked at.
    neighbour->Starter.IsFailing = false;
    service.StartAsync_MyVillage(true);
    Settle();
    EXPECT_EQ("", Leftovers());
    TakeLog();
}

// The ping is cancelled along with its scene, and what it held has to be free again, which
// Leftovers shows. pings goes before pins, as it was given a pointer to them.
TEST_F(RoamingStarts, APingEndsWithItsScene) {
    struct Pins : Object, IPinRootHider {
        void SetAllHide(const FlagOwner& key) override { Hidden.Set(key); }
        void UnsetAllHide(const FlagOwner& key) override { Hidden.Unset(key); }
        std::string HiddenBy() const override { return Hidden.ToString(); }
        ObjectSetFlag Hidden;
    };
    auto pins = std::make_unique<Pins>();
    auto pings = MakeOwned<GoToShowPingService>(Get<RoamingModeCameraHandlerProvider>(), Get<InterruptionLock>(),
                                                Optional<IGlobalUIActiveStackCollection>(),
                                                Optional<IPinRootHider>{pins.get()}, Optional<UICameraHideFlag>());
    const auto scene = std::make_shared<Lifetime>(nullptr);
    pings->SetLifetime(scene);
    const Task<> ping = pings->StartAsync({});
    // No frame has passed, so StartAsync hides the pins before its first wait.
    EXPECT_TRUE(pins->Hidden);
    scene->End();
    pings.reset();
    pins.reset();
    Settle();
    EXPECT_EQ(TaskStatus::Cancelled, ping.Status());
    EXPECT_EQ("", Leftovers());
}

// Checks a time line: no mark after 0.3 seconds, a mark at 0.6 while the task still runs, the task
// done at 1.6 with the mark in place, and no mark at 16.6.
TEST_F(RoamingStarts, APingOutlastsTheFlight) {
    const auto pings = container.Instantiate<GoToShowPingService>();
    const auto isMarked = [] { return Base::SceneUtils::FindRootObject("SitePing") != nullptr; };
    // The cast rounds down, so one frame is added to make sure that the time has passed.
    const auto wait = [](double seconds) { Frames(static_cast<int>(seconds / Time::Delta()) + 1); };
    ASSERT_TRUE(AssetCatalog::Instance().Find<SceneObject>("SitePing"));
    const Task<> ping = pings->StartAsync({});
    wait(0.3);
    EXPECT_FALSE(isMarked());
    wait(0.3);
    EXPECT_TRUE(isMarked() && !ping.IsCompleted());
    wait(1);
    EXPECT_TRUE(isMarked() && ping.IsCompleted());
    EXPECT_EQ("", Leftovers());
    wait(15);
    EXPECT_FALSE(isMarked());
}

}
