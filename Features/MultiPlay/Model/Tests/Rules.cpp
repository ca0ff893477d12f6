/*
 * Builds small rules, partly through PlayRule itself and partly from packed data written by hand,
 * and checks what comes out of them. Actions come from the rule that owns them, which numbers
 * them, and find their place only when pushed into a sequence; serializing then walks that tree.
 * Further tests follow the contexts that conditions and actions open for what stands inside them,
 * and the words of a packed action on their way to an executor. The registration of ChangeSpy goes
 * into the static PlayRuleTypes and is not taken back. The rate limiter is tested on its own with
 * times passed in.
 */
#include <gmock/gmock.h>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Model/Contexts/PlayRuleContextEdited.h"
#include "Features/MultiPlay/Model/Rules/PlayRule.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleExecutors.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleRateLimiter.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"

namespace Nimb::Game {

namespace {

using enum PlayRuleActionType;

// Appends a new action to a sequence and returns the same object as a holder, so that a test can
// go on nesting. The cast gives null for an action without a sub-sequence, so ask for a holder
// type wherever the result is dereferenced.
std::shared_ptr<ISubSequenceHolder> AddHolder(PlayRule& rule, PlayRuleSequence& sequence, PlayRuleActionType type) {
    sequence.push_back(rule.CreateAction(PlayRuleTypes::GetActionType(type)));
    return std::dynamic_pointer_cast<ISubSequenceHolder>(sequence.back());
}

// The template arguments of ActionExecutor fix the types and the order of the tokens that InitWith
// receives. The spy keeps their values in public fields for the test to compare.
class ChangeSpy : public Component, public ActionExecutor<GlobalScoreToken, INumberTypeToken> {
public:
    void InitWith(const PlayRuleActionPacked&, const PlayRuleExecutors&, std::shared_ptr<GlobalScoreToken> score,
                  std::shared_ptr<INumberTypeToken> number) override {
        Score = score->GlobalScoreKey;
        // The signature admits any number token, but only a raw one has a Value. The test passes
        // the word 20, which is read as a RawNumberToken.
        Number = std::dynamic_pointer_cast<RawNumberToken>(number)->Value;
    }
    Task<> InvokeAsync(std::shared_ptr<const PlayRuleContext>) override { return {}; }

    GlobalVariableKey Score;
    int Number = 0;
};

// The sequence names the ids of the top-level actions, while the list holds actions of every
// depth. MakePacked({1}, {wait}) is thus a rule that runs the action with id 1 when the game
// starts.
PlayRulePacked MakePacked(std::vector<int> sequence, std::vector<PlayRuleActionPacked> actions) {
    return {PlayRuleConditionPacked{"StartGame", {}}, std::move(sequence), std::move(actions)};
}

}

TEST(Rules, AreMadeOfAllThatTheirListHolds) {
    EXPECT_EQ(EnumEntries<PlayRuleConditionType>().size(), PlayRuleTypes::ConditionTypes().Count());
    EXPECT_EQ(EnumEntries<PlayRuleActionType>().size(), PlayRuleTypes::ActionTypes().Count());
    // Looks up each enumerator by its name and creates the action, so an entry registered under
    // the wrong name or with a wrong flag shows up here.
    for (const EnumEntry& entry : EnumEntries<PlayRuleActionType>()) {
        const ActionClass& actionClass = PlayRuleTypes::GetActionType(std::string(entry.Name));
        const auto action = actionClass.Create();
        EXPECT_EQ(entry.Name, EnumName(action->Class().Type));
        // The flags of the class must agree with the interfaces that its objects really implement.
        EXPECT_EQ(actionClass.HasSubSequence, std::dynamic_pointer_cast<ISubSequenceHolder>(action) != nullptr);
        EXPECT_EQ(!actionClass.ContextTypes.empty(), std::dynamic_pointer_cast<IContextProvider>(action) != nullptr);
        // A fresh action has nothing set, and each empty parameter is written as the word Null.
        // With a Count of 2 that makes two such words.
        EXPECT_EQ(PlayRuleParameter(static_cast<std::size_t>(action->Count()), "Null"), action->GetParameters());
    }
    // Only names are keys. A numeral is not accepted in place of an enumerator's name.
    EXPECT_THROW(PlayRuleTypes::GetActionType("1"), KeyNotFoundException);
    EXPECT_THAT(PlayRuleTypes::GetConditionType("StartStock").GetHolderTypes(),
                testing::ElementsAre(RuleHolderType::Area, RuleHolderType::Prop));
    EXPECT_EQ(100, PlayRuleTypes::GetActionType(Loop).TryGetRawNumberRange(0)->Max);
    // Null means that the parameter has no range, so callers must test the pointer before reading
    // Max.
    EXPECT_EQ(nullptr, PlayRuleTypes::GetActionType(ScaleInstance).TryGetRawNumberRange(0));

    using enum SupportedInteractionType;
    const auto canBeMet = [](const char* condition, SupportedInteractionType interaction) {
        return PlayRuleTypes::GetConditionType(condition).CanBeMet(interaction);
    };
    // One fitting flag is enough, whatever else is set beside it.
    EXPECT_TRUE(canBeMet("EnterInteractedWithPlayer", Enter | Exit));
    EXPECT_FALSE(canBeMet("EnterInteractedWithPlayer", None));
    EXPECT_TRUE(canBeMet("SetUpAndInteractedWithPlayer", None));
    EXPECT_FALSE(canBeMet("SetUpAndInteractedWithPlayer", OneShot));
    EXPECT_TRUE(canBeMet("PropCollideWithPlayer", None));
}

// Builds Loop { IfGlobalScoreIs { Wait } } followed by Break. Ids follow the order of creation:
// Loop 0, IfGlobalScoreIs 1, Break 2, Wait 3.
TEST(Rules, KeepTheirActionsInPlace) {
    PlayRule rule(PlayRuleConditionType::StartGame);
    const auto loop = AddHolder(rule, rule.Actions, Loop);
    loop->Set(0, NewToken<RawNumberToken>(3));
    const auto branch = AddHolder(rule, loop->SubSequence, IfGlobalScoreIs);
    AddHolder(rule, rule.Actions, Break);
    branch->SubSequence.push_back(rule.CreateAction(PlayRuleTypes::GetActionType(Wait)));

    const PlayRulePacked packed = rule.Serialize();
    // Only top-level ids stand here. The ids 1 and 3 are found in the sequences of the actions
    // that hold them.
    EXPECT_THAT(packed.Sequence, testing::ElementsAre(0, 2));
    std::vector<std::string> types;
    for (const auto& action : packed.AllActions) types.push_back(action.ActionType);
    // The list goes depth first, so Wait comes before Break although its id is higher.
    EXPECT_THAT(types, testing::ElementsAre("Loop", "IfGlobalScoreIs", "Wait", "Break"));

    PlayRule again(packed);
    EXPECT_EQ(packed.AllActions[1].Sequence, again.Serialize().AllActions[1].Sequence);
    // The highest id read is 3, so a rule made from packed data goes on with 4.
    EXPECT_EQ(4, again.CreateAction(PlayRuleTypes::GetActionType(Wait))->ActionId);

    // Break now stands both at the top and inside the branch. An action may have only one place,
    // so serializing throws.
    branch->SubSequence.push_back(rule.Actions[1]);
    EXPECT_THROW(rule.Serialize(), InvalidOperationException);
}

TEST(Rules, AreRefusedWhenTheirActionsMakeNoTree) {
    // Ids stay unlike those of actions that stand nowhere.
    PlayRule rule(MakePacked({3}, {{3, "Wait", {"1"}, {}}, {7, "Break", {}, {}}}));
    // Break with id 7 is in no sequence, yet the next id is 8 and not 4.
    EXPECT_EQ(8, rule.CreateAction(PlayRuleTypes::GetActionType(Wait))->ActionId);
    // Neither the unplaced Break nor the Wait just created is written, since CreateAction alone
    // gives an action no place.
    EXPECT_EQ(1u, rule.Serialize().AllActions.size());

    const PlayRuleActionPacked wait{1, "Wait", {"1"}, {}};
    // In order: an id without an action, two actions with one id, an action placed twice, an
    // unknown type, a loop inside itself, two actions inside each other, a sub-sequence naming a
    // missing id, and a rule with nothing in it, not even a condition.
    const PlayRulePacked faulty[] = {MakePacked({1}, {}),
                                     MakePacked({1}, {wait, wait}),
                                     MakePacked({1, 1}, {wait}),
                                     MakePacked({1}, {{1, "Sleep", {}, {}}}),
                                     MakePacked({1}, {{1, "Loop", {"2"}, {1}}}),
                                     MakePacked({1}, {{1, "Loop", {"2"}, {2}}, {2, "ForEachPlayers", {}, {1}}}),
                                     MakePacked({1}, {{1, "Loop", {"2"}, {5}}}),
                                     {}};
    for (const PlayRulePacked& packed : faulty) EXPECT_THROW(PlayRule{packed}, Exception);
    // Nothing leads to these two, and they do not keep each other.
    PlayRule unused(MakePacked({}, {{1, "Loop", {"2"}, {2}}, {2, "ForEachPlayers", {}, {1}}}));
    // The same pair is refused above, where the top sequence names action 1. Here the sequence is
    // empty, and the rule is made without them.
    EXPECT_TRUE(unused.Actions.empty());
}

TEST(Rules, ForgetWhatOnlyTheFormerConditionProvided) {
    PlayRule rule(PlayRuleConditionType::CollideWithPlayer);
    // The provider id -1 stands for the condition; ids from 0 up belong to actions.
    const auto named = [](ContextSubType player) { return NewToken<PlayerInContextToken>(player, -1); };
    const auto toward = [&](ContextSubType player) {
        return NewToken<PlayerBasedDirectionToken>(named(player), PlayerBasedDirectionToken::Direction::TowardPlayer);
    };
    // The third action keeps its parameters empty, so changing the condition also has to cope with
    // null tokens.
    for (int i = 0; i < 3; ++i) rule.Actions.push_back(rule.CreateAction(PlayRuleTypes::GetActionType(RotateInstance)));
    rule.Actions[0]->Set(1, toward(ContextSubType::CollidedPlayer));
    rule.Actions[1]->Set(1, toward(ContextSubType::EachPlayer));
    rule.ChangeCondition(PlayRuleConditionType::StartGame);
    // Only the player inside is cleared. The direction token around it stays, otherwise the outer
    // Get(1) would be null.
    EXPECT_EQ(nullptr, rule.Actions[0]->Get(1)->Get(0));
    // EachPlayer did not come from the former condition, so it is kept, even though no loop
    // surrounds this action.
    EXPECT_NE(nullptr, rule.Actions[1]->Get(1)->Get(0));
    EXPECT_EQ("StartGame", rule.Serialize().Condition->ConditionType);
}

TEST(Rules, OfferWhatIsAvailableInTheirPlace) {
    PlayRule rule(PlayRuleConditionType::CollideWithPlayer);
    const auto eachPlayer = AddHolder(rule, rule.Actions, ForEachPlayers);
    const auto dialogue = AddHolder(rule, eachPlayer->SubSequence, OpenDialogue);
    // Casting to a reference throws if the part provides no context, where a pointer cast would
    // yield null.
    const auto provider = [](const auto& part) -> const IContextProvider& {
        return dynamic_cast<const IContextProvider&>(*part);
    };
    const auto allowed = [](const PlayRuleContextEdited& context, PlayRuleActionType type) {
        return context.CheckAttribute(PlayRuleTypes::GetActionType(type));
    };

    const PlayRuleContextEdited outside;
    // Each context is derived from the one around it and leaves that one unchanged, so all four
    // can be compared below.
    const auto inRule = outside.CreateSubContext(provider(rule.Condition));
    const auto inLoop = inRule.CreateSubContext(provider(eachPlayer));
    const auto inDialogue = inLoop.CreateSubContext(provider(dialogue));
    // The outer provider comes first. The last number is the provider's id: -1 for the condition,
    // 0 for ForEachPlayers, the first action created.
    EXPECT_THAT(inLoop.TryIterate(ContextType::Player),
                testing::ElementsAre(ContextObjectId{ContextType::Player, ContextSubType::CollidedPlayer, -1},
                                     ContextObjectId{ContextType::Player, ContextSubType::EachPlayer, 0}));
    EXPECT_FALSE(outside.Contains(ContextType::Player));

    EXPECT_FALSE(allowed(outside, InteractProp));
    EXPECT_TRUE(allowed(inRule, InteractProp));
    EXPECT_TRUE(allowed(inRule, ForEachPlayers));
    // ForEachPlayers may not stand inside itself, while a Loop is still allowed there.
    EXPECT_FALSE(allowed(inLoop, ForEachPlayers));
    EXPECT_TRUE(allowed(inLoop, Loop));
    EXPECT_FALSE(allowed(inLoop, InDialogueShowText));
    // A dialogue takes nothing but its own parts, whatever is available around it.
    EXPECT_TRUE(allowed(inDialogue, InDialogueShowText));
    EXPECT_FALSE(allowed(inDialogue, InteractProp));
    EXPECT_FALSE(allowed(inDialogue, Wait));
}

TEST(Rules, HandTheirParametersToWhatRunsThem) {
    PlayRuleTypes::AddExecutor(SetGlobalScore, ComponentClass::Of<ChangeSpy>());
    const ComponentClass* executorClass = PlayRuleTypes::TryGetActionExecutorType("SetGlobalScore");
    ASSERT_EQ(&ComponentClass::Of<ChangeSpy>(), executorClass);
    // Executors of conditions and of actions are looked up apart, so the name is unknown on the
    // other side.
    EXPECT_EQ(nullptr, PlayRuleTypes::TryGetConditionExecutorType("SetGlobalScore"));

    const std::unique_ptr<Component> component(executorClass->Create());
    auto& executor = dynamic_cast<IPlayRuleActionExecutor&>(*component);
    // The first three words make the GlobalScoreToken with key 4, the last one the number 20. Init
    // reads them and passes the finished tokens to InitWith.
    executor.Init({1, "SetGlobalScore", {"GlobalVariable", "Int", "4", "20"}, {}}, {});
    EXPECT_EQ(GlobalVariableKey(4), dynamic_cast<ChangeSpy&>(executor).Score);
    EXPECT_EQ(20, dynamic_cast<ChangeSpy&>(executor).Number);
    // A missing parameter ends in an exception, so the spy is not handed a null number to
    // dereference.
    EXPECT_THROW(executor.Init({1, "SetGlobalScore", {"GlobalVariable", "Int", "4", "Null"}, {}}, {}),
                 ParameterIsNullException);
}

TEST(Rules, CannotGoOnForEver) {
    PlayRuleRateLimiter limiter(3, 1);
    std::vector<double> accepted;
    // At most two calls pass within a second, as the third is refused: 0.2 fails after 0.0 and
    // 0.1. Refused calls count too, which is why 1.16 fails after 0.2 and 1.15. At 3.3 both 2.3
    // and 2.8 still count.
    for (const double time : {0.0, 0.1, 0.2, 1.15, 1.16, 2.3, 2.8, 3.3}) {
        if (limiter.TryInvoke(time)) accepted.push_back(time);
    }
    // A call exactly one second ago still counts.
    EXPECT_THAT(accepted, testing::ElementsAre(0, 0.1, 1.15, 2.3, 2.8));
}

}
