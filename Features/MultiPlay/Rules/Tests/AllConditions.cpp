/*
 * Gives the conditions numbers from 100 up and lets the rule of each write its number as a score,
 * so that the score told by the room shows which rule has run. The rules are put into the map
 * first, then the game starts, and then the rows' triggers are called in order. These send a
 * player's messages, change the countdowns, or let somebody join or leave.
 */
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Rules/Tests/PlayRulesTest.h"
#include "Features/PipoControl/Triggers/BlockInteractionMessage.h"

namespace Nimb::Game {

namespace {

struct AllConditionsTest : PlayRulesTest {
    enum class Holder { Scene, Area, Prop };
    struct ConditionCase {
        std::string Condition;
        PlayRuleParameter Parameters;
        Holder Holder;
        // The player that it offers.
        std::string Offered;
        std::function<void()> Trigger;
    };

    // Writes its number as the score of the player, or as the score 1 of the map.
    void Add(const ConditionCase& row, int number) {
        const std::string text = std::to_string(number);
        // Writing to the player whom the condition offers also tests the offer: with a wrong
        // player the score would be told under another name.
        const auto action =
            row.Offered.empty()
                ? Do("SetGlobalScore", {"GlobalVariable", "Int", "1", text})
                : Do("SetPlayerScore", {"PlayerInContext", row.Offered, "-1", "PlayerScore", "Int", "1", text});
        std::optional<PlayRuleSetPacked>& rules =
            row.Holder == Holder::Scene ? map.Scenes[0].RuleSet
                                        : map.Scenes[0].Stocks[row.Holder == Holder::Area ? 0 : 1].RuleSet;
        // The first row of a holder makes its rule set, and later rows add to the same one.
        if (!rules) rules.emplace();
        rules->Rules.push_back(Rule({row.Condition, row.Parameters}, {action}));
    }
    template <class Message>
    std::function<void()> Say(Message message) {
        // Looks the player up when it is called, since the rows are built before StartPlaying.
        return [this, message] { players[0]->Say(message); };
    }
    std::function<void()> Touch(TriggerEvent event, PlayInstanceKey instance) {
        PipoTriggerEventMessage message;
        message.Event = event;
        message.InstanceId = instance.GetValue();
        return Say(message);
    }
    std::function<void()> Use(BlockInteractionMessage::InteractionState state) {
        return [this, state] {
            BlockInteractionMessage message;
            message.State = state;
            message.TemplateBlockId = Instance(PropInstance).TemplateBlockIds().at(0).Text();
            players[0]->Say(message);
        };
    }
};

}

TEST_F(AllConditionsTest, LetTheirRulesRun) {
    using enum Holder;
    using enum BlockInteractionMessage::InteractionState;
    PipoActionMessage hit;
    hit.TargetMid = "bob";
    PipoStockActionMessage hitProp;
    hitProp.InstanceId = PropInstance.GetValue();
    HostMenuMessage menu;
    menu.EventId = 5;
    PlayMapCountdownStorage& countdown = Storages().CountdownStorage;
    // The order matters at the end: bob joins in the row of OnSpawnedPlayer, and his leaving in
    // the next brings the count back to 1.
    const ConditionCase rows[] = {
        {"StartGame", {}, Scene, "", {}},
        {"StartStock", {}, Area, "", {}},
        {"Repeat", {"0"}, Scene, "", [] { FrameLoop::Run(0.1f); }},
        {"CollideWithPlayer", {}, Area, "CollidedPlayer", Touch(TriggerEvent::Enter, AreaInstance)},
        {"ExitCollisionWithPlayer", {}, Area, "CollidedPlayer", Touch(TriggerEvent::Exit, AreaInstance)},
        {"PropCollideWithPlayer", {}, Prop, "CollidedPlayer", Touch(TriggerEvent::Enter, PropInstance)},
        {"HostMenu", {"HostMenuType", "5"}, Scene, "", Say(menu)},
        {"OnHitPipoAction", {}, Scene, "TargetPlayer", Say(hit)},
        {"OnHitStockAction", {}, Prop, "CasterPlayer", Say(hitProp)},
        {"OnTryPipoAction", {}, Scene, "CasterPlayer", Say(PipoFireProjectileMessage())},
        {"EnterInteractedWithPlayer", {}, Prop, "InteractedPlayer", Use(Enter)},
        {"ExitInteractedWithPlayer", {}, Prop, "InteractedPlayer", Use(Exit)},
        {"SetUpAndInteractedWithPlayer", {}, Prop, "InteractedPlayer", Use(None)},
        {"OnEventOccured", {"Event", "8"}, Scene, "", [this] { Invoke(8); }},
        {"OnCountdownCompleted", {}, Area, "", [&] { countdown.StartCountdown(1); }},
        {"OnPlayerTimerCompleted", {"AllPlayers"}, Scene, "", [&] { countdown.StartPlayerTimer(Mid("ann"), 1); }},
        {"OnSpawnedPlayer", {}, Scene, "SpawnedPlayer", [this] { Connect("bob"); }},
        {"OnChangedPlayerCount", {"Equals", "1"}, Scene, "", [this] { players.pop_back(); }},
    };
    int number = 100;
    std::set<std::string> tried;
    for (const ConditionCase& row : rows) {
        tried.insert(row.Condition);
        Add(row, number++);
    }
    // A condition type without a row makes the sizes differ.
    EXPECT_EQ(EnumEntries<PlayRuleConditionType>().size(), tried.size());
    // Comes before StartPlaying, because StartGame and StartStock have no trigger and what they
    // write, 100 and 101, is told while the game starts.
    ListenToAll();
    StartPlaying();
    number = 100;
    for (const ConditionCase& row : rows) {
        // Bob is the one who is hit and the one who joins. OnHitPipoAction is the eighth row, so
        // it expects "bob's score 1 = 107".
        const std::string offered =
            row.Condition == "OnHitPipoAction" || row.Condition == "OnSpawnedPlayer" ? "bob" : "ann";
        const std::string expected =
            (row.Offered.empty() ? "score 1 = " : offered + "'s score 1 = ") + std::to_string(number++);
        if (row.Trigger) {
            TakeTold();
            row.Trigger();
        }
        // Searches instead of comparing, since the Repeat rule goes on writing 102 in between.
        EXPECT_TRUE(StepUntil([&] { return told.find(expected) != std::string::npos; }, 5)) << row.Condition << told;
    }
}

}
