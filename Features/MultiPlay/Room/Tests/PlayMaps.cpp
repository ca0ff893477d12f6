/*
 * Plays small maps in a room and checks that devices see the same as the server, that things move
 * and can be altered, that scenes follow one another, and that leaderboards and countdowns work
 * out right. The map is changed before StartPlaying, which hands it over to the room. Most tests
 * then act on the server's storages and step frames until the effect shows. The countdown test
 * needs no network; it turns the clock by hand.
 */
#include "Engine/Objects/Layers.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Leaderboard/MultiPlayLeaderboardService.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Tests/PlayMapTest.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceModifierService.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceSyncBehaviour.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using enum StockInstanceModifierType;

const Mid ann("ann"), bob("bob");

// What a player's device keeps of the map.
struct Device {
    // Has a container of its own on top of the world's. Installing the map's services again gives
    // the device its own storages, which start from the same map and can then be compared with the
    // server's.
    explicit Device(Container& world, const PipoControlModeInputModel& input) : Services(&world) {
        MultiPlayRoomInstaller::InstallPlayMap(Services);
        Services.Resolve<PlayMapCreatorService>().InitPlayMap(input);
    }
    PlayMapStorageCollection& Storages() { return Services.Resolve<PlayMapStorageCollection>(); }
    Container Services;
};

struct SharedMaps : PlayMapTest {
    // Whose room object fills the device.
    ThinPlayer& Join(const std::string& mid, Device& device) {
        ThinPlayer& player = Connect(mid);
        const SceneObject& original = *templates.RoomObject;
        // Registered before the frames in which the room's object arrives. The copy is built with
        // the device's services, so what the room sends ends up in that device's storages. The
        // device has to outlive the player, as the lambda refers to it.
        player.Client.Register(
            original.GetComponent<NetworkObject>()->TemplateId,
            {[&](Vector3, Quaternion) { return &Templates::Instantiate(original, nullptr, device.Services); }, {}});
        EXPECT_TRUE(StepUntil([&] { return player.IsIn(); }));
        return player;
    }
    // Touches each kind of shared state once, with values that follow from step, so a second call
    // overwrites some and adds to others.
    void Change(int step) {
        PlayMapStorageCollection& storages = Storages();
        storages.GlobalVariableStorage.SetVariable(GlobalVariableKey(1), step);
        // Toggled by each call, so after two calls the switch is off again.
        storages.GlobalVariableStorage.SetSwitch(GlobalVariableKey(1), SwitchAction::Toggle);
        storages.GlobalVariableStorage.AddHostMenu(PlayEventKey(step));
        storages.PlayerVariableStorage.SetPlayerScore(ann, PlayerScoreKey(3), step);
        storages.PlayerVariableStorage.SetPlayerScoreUI(bob, PlayerScoreKey(3), step);
        storages.LeaderboardStorage.SetSettings(LeaderboardSettings::Team());
        storages.LeaderboardStorage.SetGlobalVarAsTeamScore(Team::Team2, GlobalVariableKey(1));
        storages.CountdownStorage.StartCountdown(60 * step);
        storages.CountdownStorage.StartPlayerTimer(bob, 60 * step);
        storages.CountdownStorage.SetHighlightCountdown(step);
        Instance(PropInstance).ScaleTo(Vector3::One * static_cast<float>(step));
        storages.StockInstanceStorage.AddModifier(Instance(PropInstance), MutePropCollision);
    }
    // Puts the state in one line of numbers, so two storages can be compared as text and a
    // difference shows in the test's message.
    static std::string Describe(PlayMapStorageCollection& storages) {
        std::string text = std::to_string(storages.GlobalVariableStorage.GetScore(GlobalVariableKey(1)));
        const auto add = [&](auto number) { text += " " + std::to_string(number); };
        add(storages.GlobalVariableStorage.GetSwitch(GlobalVariableKey(1)));
        add(storages.GlobalVariableStorage.HostMenuActivations().size());
        add(storages.PlayerVariableStorage.GetPlayerScore(ann, PlayerScoreKey(3)));
        add(storages.PlayerVariableStorage.GetPlayerScoreUI(bob).Max);
        // A team without a score gives -1, which keeps it apart from a score of 0.
        add(storages.LeaderboardStorage.CalculateTeamScore(Team::Team2).value_or(-1));
        add(storages.CountdownStorage.CurrentCountdownState().Seconds);
        add(storages.CountdownStorage.CurrentPlayerTimerState(bob).Seconds);
        add(storages.CountdownStorage.HighlightRangeNumber());
        StockInstance* prop = storages.StockInstanceStorage.TryGetStockInstance(0, PropInstance);
        // A prop that is missing counts as 0 here and in the next number.
        add(prop ? static_cast<int>(prop->GetTransform().LocalScale().x) : 0);
        add(prop && prop->GetComponent<MutePropCollisionBehaviour>());
        return text;
    }
};

struct RoomClock : Object, IPlayRoom {
    bool IsConnected() const override { return true; }
    double Time() const override { return Now; }
    void Send(std::shared_ptr<BaseNetworkMessage>) override {}
    void HidePlayers(bool) override {}
    // Moved on by the test itself, so no real time has to pass.
    double Now = 100;
};

}

TEST_F(SharedMaps, AreTheSameForAllWheneverTheyCome) {
    StartPlaying();
    // Created after StartPlaying, which puts the map into input.
    Device early(container, input), late(container, input);
    Join("early", early);
    Change(1);
    Change(2);
    Join("late", late);
    // After steps 1 and 2: score 2, switch off, 2 host menus, player score 2, its gauge 2, team
    // score 2 by way of the variable, 60 * 2 = 120 for both timers, highlight 2, scale 2 and the
    // modifier present.
    EXPECT_EQ("2 0 2 2 2 2 120 120 2 2 1", Describe(Storages()));
    EXPECT_TRUE(StepUntil([&] { return Describe(early.Storages()) == Describe(Storages()); }, 5));
    EXPECT_EQ(Describe(Storages()), Describe(early.Storages()));
    EXPECT_EQ(Describe(Storages()), Describe(late.Storages()));

    Storages().StockInstanceStorage.DeleteStockInstance(0, PropInstance);
    Storages().GlobalVariableStorage.RemoveHostMenu(PlayEventKey(1));
    Storages().LeaderboardStorage.SetSettings(LeaderboardSettings::Individual(PlayerScoreKey(3)));
    // What is left is the area as the single instance, no team scores, since the board has changed
    // to Individual, and the menu of step 2.
    const auto isGone = [](Device& device) {
        return device.Storages().StockInstanceStorage.GetStockInstanceCount() == 1 &&
               device.Storages().LeaderboardStorage.TeamScoreInfos().empty() &&
               device.Storages().GlobalVariableStorage.HostMenuActivations() == std::vector{PlayEventKey(2)};
    };
    EXPECT_TRUE(StepUntil([&] { return isGone(early) && isGone(late); }, 5));
    // The players' clients still refer to the two devices, which end with this body, while the
    // players belong to the fixture and would live longer.
    players.clear();
}

TEST_F(PlayMapTest, ThingsMoveAlikeWithoutBeingToldEachFrame) {
    ThinPlayer& player = StartPlaying();
    StockInstance& prop = Instance(PropInstance);
    // What the player's device has been told, as opposed to the prop on the server.
    const auto& seen = RoomObject<PlayMapStockInstanceSyncBehaviour>(player).Instances.Items();
    const auto pass = [](int frames) {
        for (int i = 0; i < frames; ++i) FrameLoop::Run(0.1f);
    };
    prop.MoveTo({0, 10, 0}, 2);
    pass(10);
    const float height = prop.GetTransform().LocalPosition().y;
    // Ten frames of 0.1 seconds are half of the 2 seconds, so about 5 of the 10 are done, give or
    // take a frame.
    EXPECT_NEAR(4.5f, height, 1);
    // The newer move goes on from here.
    const CancellationToken newer = prop.MoveTo({0, 0, 5}, 0);
    pass(2);
    // The vector is a way to go and not a place: y stays where the first move was broken off,
    // instead of going to 0 or on to 10, while z has gained 5 at once.
    EXPECT_NEAR(height, prop.GetTransform().LocalPosition().y, 1);
    EXPECT_EQ(5, prop.GetTransform().LocalPosition().z);
    // The prop is the second instance of the map, so it stands at index 1. The device gets the end
    // of the move, not each place on the way.
    EXPECT_TRUE(StepUntil([&] { return seen[1].ToPosition.Position.z == 5; }));
    prop.MoveTo({}, 1);
    // A new move cancels the token of the one before it, even though that took 0 seconds.
    EXPECT_TRUE(newer.IsRequested());
}

TEST_F(PlayMapTest, ThingsCanBeMutedHiddenAndWalledIn) {
    // Changed before the start, as the room works with a copy of the map. The test needs a prop
    // with an interaction button and a collider.
    map.Scenes[0].Stocks[1].ObjectAppearance = "28";
    StartPlaying();
    StockInstance& prop = Instance(PropInstance);
    PlayMapStockInstanceStorage& storage = Storages().StockInstanceStorage;
    const auto* button = prop.GetComponentInChildren<PipoInteractionButtonTriggerBehaviour>();
    const auto* collider = prop.GetComponentInChildren<Collider>();
    storage.AddModifier(prop, MutePropInteraction);
    storage.AddModifier(prop, MutePropCollision);
    EXPECT_FALSE(button->IsEnabled());
    // Muted collisions leave the collider in place but make it a trigger.
    EXPECT_TRUE(collider->IsTrigger);
    // Both in one frame, in which nothing of the first may come later.
    storage.RemoveModifier(prop, MutePropInteraction);
    // Taken off and put on again without a frame in between. The frame that follows must not undo
    // the new one on behalf of the old one.
    storage.AddModifier(prop, MutePropInteraction);
    storage.RemoveModifier(prop, MutePropCollision);
    FrameLoop::Run(0.01f);
    EXPECT_FALSE(button->IsEnabled());
    EXPECT_FALSE(collider->IsTrigger);
    storage.AddModifier(prop, DeactivateInstance);
    EXPECT_FALSE(prop.Owner().IsActiveInHierarchy());
    storage.RemoveModifier(prop, DeactivateInstance);
    EXPECT_TRUE(prop.Owner().IsActiveInHierarchy());

    StockInstance& area = Instance(AreaInstance);
    area.ScaleTo({1, 0.5f, 2});
    // Just the walls count, so the ray passes by props and players.
    const QueryFilter walls{.Layers = LayerMask(StockInstanceAreaBlockerLayer)};
    const auto reach = [&](Vector3 direction) {
        const auto hit = Physics::Raycast({area.GetTransform().TransformPoint({0, 2, 0}), direction}, 50, walls);
        // -1 stands for no hit, as a distance cannot be negative.
        return hit ? hit->Distance : -1;
    };
    // Added twice but removed once below, after which no wall may be left.
    storage.AddModifier(area, CreateCollider);
    storage.AddModifier(area, CreateCollider);
    // The ray starts at a height of 2 * 0.5 = 1. The three distances fit walls 4 to each side and
    // 8 up before scaling, with the inner face 0.5 further in whatever the scale: 4 * 1 - 0.5 =
    // 3.5, 4 * 2 - 0.5 = 7.5 and 8 * 0.5 - 1 - 0.5 = 2.5.
    EXPECT_NEAR(3.5f, reach(Vector3::Right), 0.01f);
    EXPECT_NEAR(7.5f, reach(Vector3::Back), 0.01f);
    EXPECT_NEAR(2.5f, reach(Vector3::Up), 0.01f);
    storage.RemoveModifier(area, CreateCollider);
    FrameLoop::Run(0.01f);
    EXPECT_EQ(-1, reach(Vector3::Right));
}

TEST_F(PlayMapTest, ScenesChangeOneAtATime) {
    // Scene 1 is empty and scene 2 is scene 0 without its prop, so the number of instances tells
    // which one is there.
    map.Scenes.push_back({});
    map.Scenes.push_back(map.Scenes[0]);
    map.Scenes[2].Instances.pop_back();
    StartPlaying();
    auto& creator = container.Resolve<PlayMapCreatorService>();
    PlayMapStockInstanceStorage& storage = Storages().StockInstanceStorage;
    storage.DeleteStockInstance(0, PropInstance);
    // All three are asked for before any is awaited. They are carried out in the order of the
    // list, so the last one decides.
    const std::vector changes{creator.SetPlayRuleAsync(1), creator.SetPlayRuleAsync(0), creator.SetPlayRuleAsync(2)};
    for (const Task<bool>& change : changes) EXPECT_TRUE(PropServices::Wait(change));
    EXPECT_EQ(2, storage.CurrentSceneIndex);
    EXPECT_EQ(1, storage.GetStockInstanceCount());
    // Scene 2 holds instance 1 alone, so the next free key is 2.
    EXPECT_EQ(PlayInstanceKey(2), storage.GetSceneRuntimeModel(2).GetNextInstanceKey());

    // One that is missing leaves everything as it was.
    EXPECT_THROW(PropServices::Wait(creator.SetPlayRuleAsync(3)), ArgumentOutOfRangeException);
    EXPECT_EQ(1, storage.GetStockInstanceCount());
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(PropServices::Wait(creator.SetPlayRuleAsync(0)));
    // Scene 1 exists and was reached before, but after seven granted changes this one is answered
    // with false, and scene 0 stays with its two instances.
    EXPECT_FALSE(PropServices::Wait(creator.SetPlayRuleAsync(1)));
    // The prop deleted at the start is back, because a scene is built anew from the map.
    EXPECT_EQ(2, storage.GetStockInstanceCount());
}

TEST_F(PlayMapTest, LeaderboardsRankWhoeverIsThere) {
    StartPlaying();
    for (const char* mid : {"bob", "cat", "dan"}) Join(mid);
    auto& service = container.Resolve<MultiPlayLeaderboardService>();
    PlayMapLeaderboardStorage& board = Storages().LeaderboardStorage;
    int updates = 0;
    const auto counting = service.OnLeaderboardUpdate.Subscribe([&](LeaderboardType) { ++updates; });
    const auto ranks = [](const auto& entries) {
        std::string text;
        for (const auto& entry : entries) {
            // Entries of players have a Mid and those of teams a Team. The rest is alike, so one
            // lambda writes both.
            if constexpr (requires { entry.Mid; }) {
                text += entry.Mid.Text();
            } else {
                text += EnumName(entry.Team);
            }
            // Ranks are counted from 0 and written from 1. Without ShowRank the number is left
            // out.
            text += std::to_string(entry.Score) + (entry.ShowRank ? "#" + std::to_string(entry.Rank + 1) : "") + " ";
        }
        return text;
    };
    const PlayerScoreKey coins(2);
    board.SetSettings(LeaderboardSettings::Individual(coins));
    // The room itself is listed too. As long as all scores are 0, no ranks are shown.
    EXPECT_EQ("ann0 bob0 cat0 dan0 Room0 ", ranks(service.GetIndividualEntries()));
    const std::pair<const char*, int> scores[] = {{"ann", 10}, {"bob", 4}, {"cat", 10}};
    for (const auto& [mid, score] : scores) Storages().PlayerVariableStorage.SetPlayerScore(Mid(mid), coins, score);
    Storages().PlayerVariableStorage.SetPlayerScore(bob, PlayerScoreKey(1), 7);
    // One for the settings and one for each of the three scores. Bob's 7 belongs to a score that
    // is not on the board, so it brings no update.
    EXPECT_EQ(4, updates);
    // Equal scores share a rank and the next one skips: two at 1, then 3, then two at 4.
    EXPECT_EQ("ann10#1 cat10#1 bob4#3 dan0#4 Room0#4 ", ranks(service.GetIndividualEntries()));
    EXPECT_THROW(service.GetTeamEntries(), InvalidOperationException);

    // Ascending this time, so the lowest score comes first.
    board.SetSettings({LeaderboardType::Team, 0, false});
    board.SetPlayerScoreAsTeamScore(Team::Team1, coins);
    board.SetGlobalVarAsTeamScore(Team::Team3, GlobalVariableKey(5));
    // Takes bob's 4 out of the sum of Team1.
    Room().FindMultiPlayPipoController(bob)->ChangeTeamType(Team::Team2);
    Storages().GlobalVariableStorage.SetVariable(GlobalVariableKey(5), 55);
    // Names and scores are written without a gap: Team1 has 10 + 10 + 0 + 0 = 20 and Team3 has the
    // variable's 55. Team2 has bob but no score set for it, so it is not listed.
    EXPECT_EQ("Team120#1 Team355#2 ", ranks(service.GetTeamEntries()));
    EXPECT_EQ("dan0#1 Room0#1 ann10#3 cat10#3 ", ranks(service.GetTeamEntries()[0].TeamIndividualEntries));
    board.SetSettings(LeaderboardSettings::Hidden());
    EXPECT_EQ(1u, board.TeamScoreInfos().Count());
}

TEST(PlayMapCountdowns, TellEachSecondAndTheirEnd) {
    RoomClock room;
    PlayMapCountdownStorage storage(room);
    Subscriptions subscriptions;
    std::string told;
    // As the room's server does.
    subscriptions += storage.OnSetCountdownRequested.Subscribe([&](const auto& state) { storage.SetState(state); });
    // Updates may repeat a number, so a text is noted when it differs from the one before. The
    // lambda keeps that text between passes, which is why a number already told is not told again
    // after them.
    subscriptions += storage.OnCountdownUpdated.Subscribe([&, last = std::string()](std::optional<int> left) mutable {
        const std::string now = left ? std::to_string(*left) + " " : "- ";
        if (std::exchange(last, now) != now) told += now;
    });
    subscriptions += storage.OnCountdownCompleted.Subscribe([&] { told += "end "; });
    const auto pass = [&](double seconds) {
        // The frame runs first and the clock moves afterwards. Steps of 0.25 are exact in binary,
        // so no rounding shifts a second.
        for (const double end = room.Now + seconds; room.Now < end; room.Now += 0.25) FrameLoop::Run(0.25f);
        return std::exchange(told, {});
    };
    // Without a countdown both have no effect.
    storage.PauseCountdown();
    storage.ResumeCountdown();
    EXPECT_EQ("- ", pass(1));
    storage.StartCountdown(3);
    // 0 is told from 3 to 4 seconds after the start. At 4 the whole seconds drop below 0, and the
    // end follows.
    EXPECT_EQ("3 2 1 0 - end ", pass(5));

    storage.StartCountdown(60);
    // The result is dropped, which empties told for the next comparison.
    pass(20);
    storage.ModifyCountdown(ArithmeticOperator::Add, 10);
    // 60 + 10, although 20 seconds had gone by: the change applies to the full length, and the
    // countdown starts afresh.
    EXPECT_EQ("70 ", pass(0.5));
    // Has no effect, so the next line still starts from 70 and gives 70 / 23 = 3.
    storage.ModifyCountdown(ArithmeticOperator::Divide, 0);
    storage.ModifyCountdown(ArithmeticOperator::Divide, 23);
    storage.PauseCountdown();
    // While paused, 100 seconds bring nothing new after the 3. The 70 was told in the pass before
    // and is put in front to show the sequence.
    EXPECT_EQ("70 3 ", "70 " + pass(100));
    storage.ResumeCountdown();
    // 3.75 seconds fall short of the 4 at which the end is told, so the last second is still
    // running when the next pause comes.
    EXPECT_EQ("2 1 0 ", pass(3.75));
    // Nobody has told of the end yet.
    storage.PauseCountdown();
    pass(10);
    storage.ResumeCountdown();
    // The rest of the last second survives the pause, so the end comes shortly after resuming.
    EXPECT_EQ("- end ", pass(1));

    storage.StartCountdown(5);
    storage.CancelCountdown();
    // The 5 is told by the start itself, before any frame has run. A cancelled countdown does not
    // report an end.
    EXPECT_EQ("5 - ", pass(10));
    storage.Dispose();
    subscriptions.Dispose();
    // No fixture does this here, so the test shuts the frame loop down itself.
    FrameLoop::Shutdown();
}

}
