/*
 * Tries the rule actions in a running room and compares what the room tells with a written text.
 * The rows of the first table become rules on the events 0, 1, 2 and so on, which are invoked in
 * the same order in one room, so a row finds what earlier rows have left. Actions that need a loop
 * or a dialogue around them stand in a second table and run together through event 600.
 */
#include "Features/MultiPlay/Rules/Tests/PlayRulesTest.h"

namespace Nimb::Game {

namespace {

using Words = PlayRuleParameter;

// Moving a row changes what later ones find. Score 1 becomes 12, dividing it by -5 gives -2 as the
// fraction is dropped, the players' scores 3 take that over, and multiplying by 3 makes the -6
// that IfPlayerScoreIs asks for. The first OpenLeaderboard tells nothing while no board is set,
// nor does the second DeleteInstance once the thing is gone. ChangeScene deletes the things that
// are left, so it comes last.
struct ActionCase {
    std::string Action;
    // The words of the action's tokens one after another with no marks between them, so their
    // order alone tells which belongs to which.
    Words Parameters;
    // What the room tells of it. For those with actions within, that these are done.
    std::string Expected;
};

template <class... More>
Words operator+(const Words& first, const More&... more) {
    Words all = first;
    (all.insert(all.end(), more.begin(), more.end()), ...);
    return all;
}

// The score and the switch share the number 1 without touching each other, since one is an Int and
// the other a Bool.
const Words all{"AllPlayers"}, score{"GlobalVariable", "Int", "1"}, isOn{"GlobalVariable", "Bool", "1"};
const Words ownScore{"PlayerScore", "Int", "3"}, ownSwitch{"PlayerScore", "Bool", "3"};
const Words area{"InstanceFromConstAreaStockInstance", "ConstAreaInstance", "6"};
// The 7 is the number of a constant and not of the thing: what the room tells of this prop carries
// the instance 2.
const Words prop{"InstanceFromConstPropStockInstance", "ConstPropInstance", "7"};
// Means things by their stock. Instance 3 of it is made by CreateInstance only after ScaleInstance
// has run, which therefore tells of instance 2 alone.
const Words anyProp{"PropInstanceFromStock", "ConstProp", "4"};
const Words someone{"PlayerInContext", "EachPlayer", "0"};
// Told by the counting action after score 99 was set back to 0, so 1 means that the actions within
// ran once. Loop with 3 goes on to 2 and 3.
constexpr const char* done = "score 99 = 1";

// In the order in which they happen, since some change what others ask.
const ActionCase cases[] = {
    {"SetGlobalScore", score + Words{"ConstNumber", "2"}, "score 1 = 12"},
    {"ChangeGlobalScore", score + Words{"-5", "Arithmetic", "Divide"}, "score 1 = -2"},
    {"IfGlobalScoreIs", score + Words{"LessThan", "0"}, done},
    {"SetGlobalSwitch", isOn + Words{"SwitchAction", "Toggle"}, "switch 1 true"},
    {"IfGlobalSwitchIs", isOn + Words{"True"}, done},
    {"SetPlayerScore", all + ownScore + Words{"NumberFromGlobalScore"} + score,
     "ann's score 3 = -2; bob's score 3 = -2"},
    {"ChangePlayerScore", all + ownScore + Words{"3", "Arithmetic", "Multiply"},
     "ann's score 3 = -6; bob's score 3 = -6"},
    {"IfPlayerScoreIs", all + ownScore + Words{"Equals", "-6"}, done},
    {"SetPlayerSwitch", all + ownSwitch + Words{"SwitchAction", "Set"}, "ann's switch 3 true; bob's switch 3 true"},
    {"IfPlayerSwitchIs", all + ownSwitch + Words{"True"}, done},
    {"SetGlobalScoreUI", all + Words{"50"} + score, "SetGlobalScoreUIMessage [ann bob] 1 50"},
    {"ClearGlobalScoreUI", all, "SetGlobalScoreUIMessage [ann bob] -1 0"},
    {"SetPlayerScoreUI", all + Words{"9"} + ownScore, "ann's gauge 3/9; bob's gauge 3/9"},
    {"ClearPlayerScoreUI", all, "ann's gauge 3/0; bob's gauge 3/0"},

    {"OpenLeaderboard", all, ""},
    {"SetIndividualScore", ownScore, "board Individual 3 true"},
    {"SetLeaderboardSorting", {"OrderBy", "Ascending"}, "board Individual 3 false"},
    {"SetTeamScoreAsGlobalVar", score + Words{"Team", "Team2"}, "board Team 0 true; Team2 GlobalVar -2"},
    {"SetTeamScoreAsSumOfPlayerScores", Words{"Team", "Team1"} + ownScore, "Team1 SumOfPlayerScore 3"},
    {"OpenLeaderboard", all, "OpenLeaderboardMessage [ann bob]"},
    {"RemoveLeaderboard", {}, "Team2 off; board Hidden 0 false"},
    {"CloseLeaderboard", all, "CloseLeaderboardMessage [ann bob]"},

    {"StartCountdown", {"60"}, "countdown 60"},
    {"ModifyCountdown", {"2", "Arithmetic", "Divide"}, "countdown 30"},
    {"PauseCountdown", {}, "countdown 30 paused"},
    {"ResumeCountdown", {}, "countdown 30"},
    {"CancelCountdown", {}, "countdown 0"},
    {"SetHighlightCountdown", {"5"}, "highlight 5"},
    {"PausePlayerTimer", all, "ann's timer 0 paused; bob's timer 0 paused"},
    {"StartPlayerTimer", all + Words{"60"}, "ann's timer 60; bob's timer 60"},
    {"ModifyPlayerTimer", all + Words{"5", "Arithmetic", "Subtract"}, "ann's timer 55; bob's timer 55"},
    {"ResumePlayerTimer", all, "ann's timer 55; bob's timer 55"},
    {"CancelPlayerTimer", all, "ann's timer 0; bob's timer 0"},

    {"ForEachPlayers", {}, "score 99 = 1; score 99 = 2"},
    {"ForEachAreaStocks", {"ConstArea", "3"}, done},
    {"ForEachPropStocks", {"ConstProp", "4"}, done},
    {"Loop", {"3"}, "score 99 = 1; score 99 = 2; score 99 = 3"},
    {"Wait", {"0"}, ""},
    {"Break", {}, ""},

    {"StopPlayerMove", all, "SetLockControlMessage [ann bob] true"},
    {"IfPlayerIsLockControl", all + Words{"EqualsBool", "True"}, done},
    {"ResumePlayerMove", all, "SetLockControlMessage [ann bob] false"},
    {"RetirePlayer", all, "MypoUpdatePropSkinMessage [ann bob] -1"},
    {"IfPlayerIsObserver", all + Words{"EqualsBool", "True"}, done},
    {"UpdateMypoSkin", all, "MypoUpdatePropSkinMessage [ann bob] 0"},
    {"UpdatePropSkin", all + Words{"ConstPropAppearance", "5"}, "MypoUpdatePropSkinMessage [ann bob] 7"},
    {"UpdateTeam", all + Words{"Team", "Team3"}, "MypoUpdateTeamInfoMessage [ann bob] Team3"},
    {"IfPlayerTeamIs", all + Words{"Team", "Team3"}, done},
    {"IfPlayersTeamEqual", all + all + Words{"EqualsBool", "True"}, done},
    {"IfTeamPlayersCountIs", {"Team", "Team3", "Equals", "2"}, done},
    {"SetTeamCostume", all, "ann in costume; bob in costume"},
    {"UnsetTeamCostume", all, "ann as usual; bob as usual"},
    {"OverridePlayerSetting", all + Words{"PlayerSetting", "MoveSpeed", "200"}, "ann runs 200; bob runs 200"},
    {"UnsetOverridePlayerSetting", all, "ann runs; bob runs"},
    {"UpdateMypoScale", all + Words{"150"}, "UpdateMypoScaleMessage [ann bob] 150"},
    {"UpdateVisibleUI", all + Words{"False"}, "MypoUpdateVisibleUIMessage [ann bob] false"},
    {"UpdateVisibleTeamUI", {"True"}, "switch -1000 true"},
    {"UpdateTransform", all + area, "MypoUpdateTransformMessage [ann bob] (5, 0, 0)"},
    {"SendMessage", {"ConstText", "1"}, "CommunicationMessage PublicMessage \"Hello\" \"en\""},
    {"SendMessageToPlayer", all + Words{"ConstText", "1"},
     "CommunicationMessage PrivateMessage \"@ann#@bob#Hello\" \"en\""},
    {"FlashDisplay", all + Words{"FlashDisplay", "Lose"}, "FlashDisplayMessage [ann bob] Lose"},
    {"SpawnPipoVfx", all + Words{"PipoVfx", "Red"}, "SpawnPipoVfxMessage [ann bob] Red"},
    {"SetTrackingGuide", all + prop, "SetTrackingGuideMessage [ann bob] 0 2"},
    {"DismissTrackingGuide", all, "SetTrackingGuideMessage [ann bob] -1 -1"},
    {"InvokeEvent", {"Event", "500"}, "score 500 = 1"},

    {"RotateInstance", prop + Words{"Direction", "Right"}, "2 to (20, 0, 0) turned (1, 0, 0) scale 1"},
    {"RotateInstance", prop + Words{"Direction", "Left"}, "2 to (20, 0, 0) turned (0, 0, 1) scale 1"},
    {"ScaleInstance", anyProp + Words{"50"}, "2 to (20, 0, 0) turned (0, 0, 1) scale 0.5"},
    {"MoveInstance", prop + Words{"Direction", "Forward", "3", "-1"},
     "2 to (20, 0, 3) turned (0, 0, 1) scale 0.5; 2 to (20, 0, 3) turned (0, 0, 1) scale 0.5"},
    {"ActivateAreaCollider", area, "+CreateCollider 1"},
    {"DeactivateAreaCollider", area, "-CreateCollider 1"},
    {"DeactivatePropInstance", prop, "+DeactivateInstance 2"},
    {"ActivatePropInstance", prop, "-DeactivateInstance 2"},
    {"MutePropInteraction", prop, "+MutePropInteraction 2"},
    {"UnmutePropInteraction", prop, "-MutePropInteraction 2"},
    {"MutePropCollision", prop, "+MutePropCollision 2"},
    {"UnmutePropCollision", prop, "-MutePropCollision 2"},
    {"CreateInstance", {"ConstProp", "4", "AreaInstanceFromStock", "ConstArea", "3"}, "made 3"},
    {"DeleteInstance", prop, "deleted 2"},
    {"DeleteInstance", prop, ""},
    {"ChangeScene", {"SceneIndex", "1"}, "deleted 1; deleted 3; score 1 = 100"},
};

// These stand within others.
const ActionCase inOthers[] = {
    {"InteractProp", prop + someone, "TryInteractionFromServerMessage \"ann\" \"{}\" 1"},
    {"OpenDialogue", someone, "InkDialogueMessage"},
    {"InDialogueSetSpeaker", {"PerkPipo", "4", "DialoguePosition", "Left", "DialoguePose", "Cheer"}, "@PipoOn Left"},
    {"InDialogueShowText", {"ConstText", "1"}, "$explicit.0"},
    {"InDialogueShowChoices", Words{"ConstText", "1", "ConstText", "1"} + ownSwitch, "VAR token0"},
    {"InDialogueDismissSpeaker", {"DialoguePosition", "Left"}, "@PipoOff -wait Left"}};

// Asked of the registered type rather than noted in the rows, so that the two cannot disagree.
bool HoldsOthers(const std::string& action) { return PlayRuleTypes::GetActionType(action).HasSubSequence; }

struct AllActionsTest : PlayRulesTest {
    // The subscriptions hold the player by reference, so he must not be destroyed while they can
    // still be called.
    void ListenToDevice(const std::string& mid, const ThinPlayer& player) {
        news += player.Own<MultiPlayMypoSyncBehaviour>().OnCostumeChanged.Subscribe([=, this, &player] {
            const bool isWorn = player.Own<MultiPlayMypoSyncBehaviour>().IsInTeamCostume();
            Write("{} {}", mid, isWorn ? "in costume" : "as usual");
        });
        news += player.Own<MultiPlayPipoController>().OnOverrideSettingsChanged.Subscribe([=, this, &player] {
            // Null when nothing overrides the speed. The text then ends after the word, as in "ann
            // runs" instead of "ann runs 200".
            const int* speed = player.Own<MultiPlayPipoController>().FindOverrideSetting(PlayerSettingType::MoveSpeed);
            Write("{} runs{}", mid, speed ? " " + std::to_string(*speed) : "");
        });
    }
};

}

TEST_F(AllActionsTest, DoWhatTheySay) {
    // Moves the area off the origin, so that the (5, 0, 0) of the UpdateTransform row can only
    // come from it.
    map.Scenes[0].Instances[0].Position = {5, 0, 0};
    const auto count = Do("ChangeGlobalScore", {"GlobalVariable", "Int", "99", "1", "Arithmetic", "Add"});
    std::set<std::string> tried;
    int event = 0;
    for (const ActionCase& action : cases) {
        tried.insert(action.Action);
        const bool holds = HoldsOthers(action.Action);
        // The {1} is the place in this list of the action to be done within, which is the count.
        OnEvent(event++, holds ? Actions{Do(action.Action, action.Parameters, {1}), count}
                               : Actions{Do(action.Action, action.Parameters)});
    }
    // Answers the InvokeEvent row. Its number lies far beyond those of the rows, so that no row
    // shares it.
    OnEvent(500, {Do("SetGlobalScore", {"GlobalVariable", "Int", "500", "1"})});
    // The numbers in braces are places in this list: ForEachPlayers at 0 holds 1 and 2, and
    // OpenDialogue at 2 holds the four parts of the dialogue at 3 to 6.
    OnEvent(600, {Do("ForEachPlayers", {}, {1, 2}), Do("InteractProp", inOthers[0].Parameters),
                  Do("OpenDialogue", someone, {3, 4, 5, 6}), Do("InDialogueSetSpeaker", inOthers[2].Parameters),
                  Do("InDialogueShowText", inOthers[3].Parameters), Do("InDialogueShowChoices", inOthers[4].Parameters),
                  Do("InDialogueDismissSpeaker", inOthers[5].Parameters)});
    for (const ActionCase& action : inOthers) tried.insert(action.Action);
    // The set holds a repeated name once, so a new action type without a row makes the sizes
    // differ.
    EXPECT_EQ(EnumEntries<PlayRuleActionType>().size(), tried.size());

    // This is scene 1, to which the last row changes. Its score of 100 shows that the rules of the
    // new scene have started.
    map.Scenes.push_back(
        {.RuleSet = PlayRuleSetPacked{{Rule({"StartGame"}, {Do("SetGlobalScore", score + Words{"100"})})}, {}}});
    const ThinPlayer& ann = StartPlaying();
    ListenToDevice("ann", ann);
    ListenToDevice("bob", Join("bob"));
    ListenToAll();

    // Has to come before the rows, which end by deleting the prop that InteractProp uses and by
    // leaving the scene.
    Invoke(600);
    StepUntil([&] { return told.find(inOthers[1].Expected) != std::string::npos; }, 5);
    const auto& blocks = Instance(PropInstance).TemplateBlockIds();
    // The id of the block is known only once the prop stands in the room, so it is filled into the
    // expected text here.
    EXPECT_THAT(told, testing::HasSubstr(fmt::format(fmt::runtime(inOthers[0].Expected), blocks.at(0).Text())));
    for (const ActionCase& action : std::span(inOthers).subspan(1)) {
        EXPECT_THAT(told, testing::HasSubstr(action.Expected));
    }
    event = 0;
    for (const ActionCase& action : cases) {
        // Comes before TakeTold, because a change of this score is told too and would stand in
        // front of the row's own text.
        Storages().GlobalVariableStorage.SetVariable(GlobalVariableKey(99), 0);
        TakeTold();
        Invoke(event++);
        // Waits for the length and not for the right words, so a wrong text ends the wait as well
        // and shows up in the comparison.
        StepUntil([&] { return told.size() >= action.Expected.size(); }, 5);
        EXPECT_EQ(action.Expected, told) << action.Action << " " << testing::PrintToString(action.Parameters);
        // Events may not follow each other faster.
        FrameLoop::Run(0.15f);
    }
}

}
