/*
 * Checks how rules run over time: when a wait or a loop holds up what follows, how far a break
 * reaches, what ends a run early, and how players, numbers and answers are found. Each test first
 * puts its rules into the map, as the room is started from it, then raises events and compares the
 * told text or reads scores. In several rules a 9, as the value set or as the score counted, marks
 * a step that must not run. Players mostly join before ListenToAll(), which keeps their arrival
 * out of the text.
 */
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Players/PlayMapPlayerInfoStorage.h"
#include "Features/MultiPlay/Rules/Tests/PlayRulesTest.h"

namespace Nimb::Game {

namespace {

struct RunsTest : PlayRulesTest {
    // The number may take several words, such as a plain {"1"} or {"NumberInContext",
    // "IndexNumber", "0"}, so it is appended to the fixed parameters as it stands.
    static PlayRuleActionPacked Set(int score, PlayRuleParameter number) {
        PlayRuleParameter parameters{"GlobalVariable", "Int", std::to_string(score)};
        parameters.insert(parameters.end(), number.begin(), number.end());
        return Do("SetGlobalScore", parameters);
    }
    // Starts at 1 because action 0 is the one that holds the others. Upto(3) gives {1, 2, 3}.
    static std::vector<int> Upto(int last) {
        std::vector<int> ids;
        for (int i = 1; i <= last; ++i) ids.push_back(i);
        return ids;
    }
};

// Sets score 1 to 1 for the player whose turn it is, so it belongs inside a ForEachPlayers.
const PlayRuleParameter eachPlayer{"PlayerInContext", "EachPlayer", "0", "PlayerScore", "Int", "1", "1"};

}

TEST_F(RunsTest, TakeTheirTime) {
    // Action 3 is outside the loop and runs at once, while both players are still waiting in it.
    // Their scores follow together after one second, not one after the other.
    OnEvent(1, {Do("ForEachPlayers", {}, {1, 2}), Do("Wait", {"1"}), Do("SetPlayerScore", eachPlayer), Set(1, {"1"})});
    // Unlike ForEachPlayers, a Loop holds up what follows: three turns with a wait of one second
    // each, then score 2. The index counts from 0.
    OnEvent(2, {Do("Loop", {"3"}, {1, 2}), Set(1, {"NumberInContext", "IndexNumber", "0"}), Do("Wait", {"1"}),
                Set(2, {"1"})});
    // Break ends the whole rule here, not just the loop. Action 3 is in the rule's own sequence
    // and would otherwise set score 1 to 9.
    OnEvent(3, {Do("Loop", {"3"}, {1, 2}), Count(3), Do("Break"), Set(1, {"9"})});
    // Within ForEachPlayers, Break ends only the run of that one player. Action 2 is never
    // reached, but action 3 still follows.
    OnEvent(4, {Do("ForEachPlayers", {}, {1, 2}), Do("Break"), Set(1, {"9"}), Set(1, {"4"})});
    OnEvent(5, {Do("MoveInstance",
                   {"InstanceFromConstPropStockInstance", "ConstPropInstance", "7", "Direction", "Up", "10", "2"}),
                Set(1, {"5"})});
    StartPlaying();
    Join("bob");
    ListenToAll();
    Invoke(1);
    // Whoever waits in the loop holds up nobody else.
    EXPECT_EQ("score 1 = 1", TakeTold());
    EXPECT_EQ("ann's score 1 = 1; bob's score 1 = 1", Pass(1.3));
    Invoke(2);
    EXPECT_EQ("score 1 = 0; score 1 = 1; score 1 = 2; score 2 = 1", Pass(3.5));
    Invoke(3);
    EXPECT_EQ("score 3 = 1", TakeTold());
    Invoke(4);
    EXPECT_EQ("score 1 = 4", TakeTold());

    Invoke(5);
    // The text is dropped. A second is too short for the first way to end by itself, so its score
    // is still to come when the event is raised again.
    Pass(1);
    Invoke(5);
    // The first way ends where the second begins.
    EXPECT_EQ("2 to (20, 15, 0) turned (0, 0, 1) scale 1; score 1 = 5", Pass(0.3));
    // Each of the two runs sets the score once: the first as soon as it is interrupted, the second
    // when its own way is complete.
    EXPECT_EQ("2 to (20, 15, 0) turned (0, 0, 1) scale 1; score 1 = 5", Pass(2.2));
}

TEST_F(RunsTest, FindWhomAndWhatTheyMean) {
    const struct {
        PlayRuleParameter Players;
        int Count;
    } cases[] = {{{"RandomSelectPlayer", "Percentage", "50"}, 2},
                 {{"RandomSelectPlayer", "Percentage", "70"}, 4},
                 {{"RandomSelectPlayer", "Percentage", "900"}, 5},
                 {{"RandomSelectPlayer", "Percentage", "0"}, 0},
                 {{"RandomSelectPlayer", "Count", "3"}, 3},
                 {{"RandomSelectPlayer", "Count", "-1"}, 0},
                 {{"AllPlayersInTeam", "Team", "Team2"}, 2},
                 {{"AllPlayersInTeam", "Team", "Team4"}, 0},
                 {{"RandomSelectPlayerInTeam", "Team", "Team2", "Percentage", "50"}, 1}};
    int event = 0;
    // The case is copied on purpose, because the score parameters are appended to its players.
    // Events 0 to 8 follow the order of the cases, and the second loop below relies on that.
    for (auto [players, count] : cases) {
        players.insert(players.end(), {"PlayerScore", "Int", "1", "1"});
        OnEvent(event++, {Do("SetPlayerScore", players)});
    }
    // The bounds are given in descending order, and both belong to the range. With a hundred even
    // draws from three numbers, missing one of them is practically impossible.
    OnEvent(99, {Do("Loop", {"100"}, {1}), Set(1, {"RandomSelectNumber", "3", "1"})});
    StartPlaying();
    for (const char* mid : {"bob", "cat", "dan", "eve"}) Join(mid);
    // Only these two are in Team2, which makes half of that team exactly one player.
    for (const char* mid : {"bob", "eve"}) Room().FindMultiPlayPipoController(Mid(mid))->ChangeTeamType(Team::Team2);
    std::set<Mid> chosen;
    std::set<int> numbers;
    // A failed insert means that one player was picked twice for the same case. The count also
    // needs an event when a score is set to the value it already has, since players are picked
    // again in later cases.
    news += Storages().PlayerVariableStorage.OnPlayerScoreChange.Subscribe(
        [&](const Mid& mid, PlayerScoreKey, int) { EXPECT_TRUE(chosen.insert(mid).second); });
    news += Storages().GlobalVariableStorage.OnGlobalScoreUpdate.Subscribe(
        [&](GlobalVariableKey, int number) { numbers.insert(number); });
    event = 0;
    for (const auto& [players, count] : cases) {
        Invoke(event++);
        // Exchange empties the set for the next case. The event has already been raised by one, so
        // a failure shows the case counted from 1.
        EXPECT_EQ(static_cast<std::size_t>(count), std::exchange(chosen, {}).size()) << event;
    }
    Invoke(99);
    EXPECT_EQ((std::set<int>{1, 2, 3}), numbers);
}

TEST_F(RunsTest, GoOnWhenSomethingCannotBeDone) {
    // Neither the unknown action nor the missing thing stops the rule, and a condition without
    // values counts as not met, so action 2 is skipped. Only the last Set shows.
    OnEvent(1, {Do("DoSomethingNew"), Do("IfGlobalScoreIs", {"Null", "Null"}, {2}), Set(1, {"9"}),
                Do("DeactivatePropInstance", {"InstanceFromConstPropStockInstance", "Null"}), Set(1, {"1"})});
    // Outside a ForEachPlayers there is no such player, and here the rule gets no further: the Set
    // after it must not show.
    OnEvent(2, {Do("InteractProp", {"InstanceFromConstPropStockInstance", "ConstPropInstance", "7", "PlayerInContext",
                                    "EachPlayer", "0"}),
                Set(1, {"9"})});
    // The rule raises its own event before it counts, so no run reaches its Count until the chain
    // below it has been cut off.
    OnEvent(3, {Do("InvokeEvent", {"Event", "3"}), Count(3)});
    OnEvent(4, {Do("DeactivatePropInstance", {"InstanceFromConstPropStockInstance", "ConstPropInstance", "8"}),
                Set(1, {"4"})});
    // These two can never apply. They stand before the spawn rule to show that they do not keep
    // later rules from working.
    SceneRules().push_back(Rule({"WhenSomethingNewHappens"}, {Set(1, {"9"})}));
    SceneRules().push_back(Rule({"OnChangedPlayerCount", {"Equals", "Null"}}, {Set(1, {"9"})}));
    SceneRules().push_back(Rule({"OnSpawnedPlayer"}, {Count(2)}));
    StartPlaying();
    ListenToAll();
    // Even the first player was greeted, whatever other rules make of him.
    EXPECT_EQ(1, Score(2));
    Invoke(1);
    EXPECT_EQ("score 1 = 1", TakeTold());
    Invoke(2);
    EXPECT_EQ("", TakeTold());
    Invoke(4);
    EXPECT_EQ("score 1 = 4", TakeTold()) << "Its author has deleted the thing.";
    Pass(4);
    Invoke(3);
    const std::string text = TakeTold();
    // The alert comes first because the chain is cut at its deepest point. Then the open runs go
    // on to their Count one by one, 31 in all.
    EXPECT_THAT(text,
                testing::StartsWith("CommunicationMessage SystemMessage \"$client.PlayMap.AlertErrorInteractSelf\""));
    EXPECT_EQ(31, Score(3));
}

TEST_F(RunsTest, LeaveTheRoomTimeForOthers) {
    // A billion steps, some without anything to do.
    OnEvent(1, {Do("Loop", {"1000"}, {1}), Do("ForEachPlayers", {}, {2}), Do("Loop", {"1000"}, {3, 4}), Count(1),
                Do("Loop", {"1000"}, {})});
    StartPlaying();
    Invoke(1);
    int before = 0;
    for (int i = 0; i < 5; ++i) {
        // The first check comes before any frame has run: Invoke() itself must do some work and
        // then return. Later each frame has to get further, but by fewer than 10,000 Counts.
        EXPECT_GT(Score(1), before);
        EXPECT_LT(Score(1) - before, 10'000);
        before = Score(1);
        FrameLoop::Run(0.01f);
    }
}

TEST_F(RunsTest, EndTogetherOnceForAll) {
    // The condition is about all players together, so twelve timers that end at the same time must
    // count once, not twelve times.
    SceneRules().push_back(Rule({"OnPlayerTimerCompleted", {"AllPlayers"}}, {Count(1)}));
    OnEvent(1, {Do("StartPlayerTimer", {"AllPlayers", "1"})});
    StartPlaying();
    // Eleven more join the one from StartPlaying(), and the wait below is for all twelve.
    for (int i = 1; i < 12; ++i) Connect("player" + std::to_string(i));
    ASSERT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 12; }));
    Invoke(1);
    // The timers take one second; the rest leaves room for a wrongly repeated count to show.
    Pass(3);
    EXPECT_EQ(1, Score(1));
}

TEST_F(RunsTest, EndWithTheirSceneOrThing) {
    const auto change = Do("ChangeScene", {"SceneIndex", "0"});
    SceneRules().push_back(Rule({"HostMenu", {"HostMenuType", "5"}}, {Count(9)}));
    SceneRules().push_back(Rule({"StartGame"}, {Count(1)}));
    // Both players run action 1, so the change is asked for twice. The Count after the wait
    // belongs to the old scene and must not happen any more.
    OnEvent(1, {Do("ForEachPlayers", {}, {1}), change, Do("Wait", {"1"}), Count(9)});
    // The thing deletes itself at its start, which also has to end its own rule during the wait.
    map.Scenes[0].Stocks[1].RuleSet = PlayRuleSetPacked{
        {Rule({"StartStock"},
              {Do("DeleteInstance", {"PropInContext", "ThisPropInstance", "-1"}), Do("Wait", {"1"}), Count(9)})},
        {}};
    StartPlaying();
    Join("bob");
    // Both ask for it, and it is made once.
    Invoke(1);
    Pass(2);
    // One start from StartPlaying() and one from the change; a second change would make it 3. The
    // score itself outlives the scene.
    EXPECT_EQ(2, Score(1));
    EXPECT_EQ(0, Score(9));
    EXPECT_EQ(1, Storages().StockInstanceStorage.GetStockInstanceCount());
    // The menu entry of the old scene must not remain beside that of the new one.
    EXPECT_EQ(1u, Storages().GlobalVariableStorage.HostMenuActivations().size());
    // At most 9 changes in three seconds.
    ListenToAll();
    SceneRules().clear();
    for (int i = 0; i < 8; ++i) container.Resolve<PlayMapCreatorService>().SetPlayRuleAsync(0);
    // By the next Invoke() the first change is 2.2 seconds old, so together with these 8 it makes
    // 9 within the limit's three seconds. Pass() also empties told, so the alert below has to come
    // from that Invoke().
    Pass(0.2);
    Invoke(1);
    EXPECT_THAT(told, testing::HasSubstr("$client.PlayMap.AlertErrorReloadScene"));
}

TEST_F(RunsTest, HappenOnceWhereTheHostPlaysHimself) {
    struct Host : IMultiPlayLoginMessageProvider {
        LoginMessage Get() const override { return {.Mid = "Room", .Name = "Host"}; }
    } host;
    container.BindSingle<IMultiPlayLoginMessageProvider>(host);
    // Counts only if a player is there when the rule runs, so score 4 shows that the start waited
    // for the host's own player.
    SceneRules().push_back(Rule({"StartGame"}, {Do("ForEachPlayers", {}, {1}), Count(4)}));
    SceneRules().push_back(Rule({"HostMenu", {"HostMenuType", "5"}}, {Count(1)}));
    SceneRules().push_back(Rule({"OnSpawnedPlayer"}, {Count(2)}));
    SceneRules().push_back(
        Rule({"OnHitPipoAction"}, {Count(3), Do("StartCountdown", {"9"}), Do("RetirePlayer", {"AllPlayers"})}));
    // The map is copied here, so the rules have to be complete by now.
    input.PlayMapPacked = map;
    network = SceneObject::Create<MultiPlayNetworkManager>("Network");
    network->StartGameByHost(Room());
    // The host is both server and player, and still must be greeted only once.
    ASSERT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 1 && Score(2) == 1; }, 5));
    EXPECT_TRUE(StepUntil([&] { return Score(4) == 1; }, 5)) << "The first player was not there yet.";
    Join("bob");
    EXPECT_TRUE(StepUntil([&] { return Score(2) == 2; }, 5));
    EXPECT_EQ(2, Storages().StockInstanceStorage.GetStockInstanceCount());
    EXPECT_EQ("Host", Storages().PlayerInfoStorage.TryGetPlayerInfo(Mid("Room"))->Name);

    ListenToAll();
    Room().SendNetworkMessage(std::make_shared<PipoActionMessage>());
    HostMenuMessage menu;
    menu.EventId = 5;
    Room().SendNetworkMessage(std::make_shared<HostMenuMessage>(menu));
    // Leaves time for a message to be handled a second time, which would raise the scores below to
    // 2.
    Pass(0.5);
    EXPECT_EQ(1, Score(3));
    EXPECT_EQ(1, Score(1));
    EXPECT_EQ(9, Storages().CountdownStorage.CurrentCountdownState().Seconds);
}

TEST_F(RunsTest, TellStoriesAndKeepTheAnswers) {
    const auto speaker = [](const char* pipo, const char* side) {
        return Do("InDialogueSetSpeaker", {"PerkPipo", pipo, "DialoguePosition", side, "DialoguePose", "Cheer"});
    };
    const auto choices = [](const char* answer) {
        return Do("InDialogueShowChoices", {"ConstText", "1", "ConstText", "1", "PlayerScore", "Bool", answer});
    };
    // Upto(8) puts the eight actions that follow into the dialogue, so the rule's own sequence
    // holds only action 0. The same speaker is set twice on the left to show that he slides in
    // only once.
    SceneRules().push_back(
        Rule({"OnTryPipoAction"},
             {Do("OpenDialogue", {"PlayerInContext", "CasterPlayer", "-1"}, Upto(8)), speaker("3", "Left"),
              speaker("3", "Left"), speaker("3", "Right"), Do("InDialogueShowText", {"ConstText", "1"}), choices("4"),
              choices("5"), Do("InDialogueDismissSpeaker", {"DialoguePosition", "Right"}),
              Do("InDialogueDismissSpeaker", {"DialoguePosition", "Left"})}));
    ThinPlayer& ann = StartPlaying();
    ThinPlayer& bob = Join("bob");
    Join("cat");
    bob.Say(PipoTryActionMessage());
    ASSERT_TRUE(StepUntil([&] { return !bob.Heard<InkDialogueMessage>().empty(); }));
    const auto story = bob.Heard<InkDialogueMessage>()[0].What;
    EXPECT_EQ("bob", story->Target);
    // One shown text and two choices with two answers each: 1 + 2 * 2 = 5, numbered from
    // $explicit.0 to $explicit.4.
    EXPECT_EQ(5u, story->Texts.size());
    // Setting the right speaker sends the left one off, so dismissing Left at the end adds
    // nothing. Each choice gets its own token and knot, and the tokens are exported at the end in
    // the order of the choices.
    EXPECT_EQ(R"(EXTERNAL ExportToken(value)
@WaitForAllFuncComplete
@PipoOn Left ByKey_3 Cheer
@Tween pipoleft_slide true
@SetSpeakerByAlias ByKey_3
@WaitForAllFuncComplete
@PipoOn Left ByKey_3 Cheer
@SetSpeakerByAlias ByKey_3
@PipoOff Left pipoleft_slide
@WaitForAllFuncComplete
@PipoOn Right ByKey_3 Cheer
@Tween piporight_slide true
@SetSpeakerByAlias ByKey_3
$explicit.0

VAR token0 = 0
* [$explicit.1]
    ~ token0 = 1
    -> knot0
* [$explicit.2]
    ~ token0 = 2
    -> knot0

=== knot0 ===

VAR token1 = 0
* [$explicit.3]
    ~ token1 = 1
    -> knot1
* [$explicit.4]
    ~ token1 = 2
    -> knot1

=== knot1 ===
@PipoOff -wait Right piporight_slide
@SetSpeakerByAlias System

~ ExportToken(token0)

~ ExportToken(token1)
-> DONE
)",
              story->Value);

    // Listening starts after the story was sent, so the text holds only what the answers cause.
    ListenToAll();
    InkDialogueResponseMessage answer;
    answer.StoryId = story->StoryId;
    // One number for each choice, in order: 2 is the second answer and sets switch 4 to false, 1
    // is the first and sets switch 5 to true. The third number has no choice and is ignored.
    answer.Choices = {2, 1, 1};
    // Neither another one's answer nor his leaving is bob's.
    ann.Say(answer);
    // This is cat, the last to join. Waiting until two players are left gives ann's answer time to
    // arrive before told is checked.
    players.pop_back();
    ASSERT_TRUE(StepUntil([&] { return Room().PlayerPipos().size() == 2; }));
    EXPECT_EQ("", told);
    bob.Say(answer);
    EXPECT_TRUE(StepUntil([&] { return !told.empty(); }, 5));
    EXPECT_EQ("bob's switch 4 false; bob's switch 5 true", told);
}

}
