/*
 * Checks the rule panel through what players read and touch. A test first writes rules into the
 * scene, then calls Open, and after that works the rows by finger and compares both the shown
 * sentences and the rules behind them. Shown and Row both order the rows by their height on the
 * screen, so row 0 is the topmost one, the condition of the first rule. Changes made to the rules
 * behind the panel's back do not count on being seen without a refresh.
 */
#include "Features/MapEditor/Rules/List/UIPlayRuleItem.h"
#include "Features/MapEditor/Rules/Tests/RuleEditorTest.h"
#include "Features/MapEditor/Rules/UIPlayRuleSetEditorPresenter.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Model/Tokens/ConstantTokens.h"
#include "Features/MultiPlay/Model/Tokens/NumberTokens.h"
#include "Framework/Screens/Panels/PanelOpener.h"

namespace Nimb::Game {

// The panel as players see it, from its texts.
class RuleList : public RuleEditorTest {
protected:
    void Open(const RuleHolderInfo& holder) {
        // The opening runs over several frames; its result is read after four of them, and the
        // content can be loaded once the panel is there.
        const auto opening = Get<Framework::PanelOpener>().PushAsync("UIPlayRuleSetPanel", editor);
        Frames(4);
        panel = opening.GetResult();
        panel->GetComponentInChildren<UIPlayRuleSetEditorPresenter>()->LoadContent(holder, map.Scenes.front());
        Frames(2);
    }
    // The rule makes the action even when the sequence belongs to another action, such as a loop.
    // The caller gets its own pointer, which stays good when the sequence grows.
    std::shared_ptr<IPlayRuleAction> Add(PlayRuleSequence& sequence, PlayRuleActionType type) {
        return sequence.emplace_back(rule->CreateAction(PlayRuleTypes::GetActionType(type)));
    }
    // By the place of their rows, without the colours.
    std::string Shown() const {
        static const std::regex markup("<[^>]*>");
        // Sorted from the greatest height down, so reading it in order goes from top to bottom.
        // Two rows at one height would fall into one entry.
        std::map<float, std::string, std::greater<>> rows;
        for (const UIPlayRuleItem* row : panel->GetComponentsInChildren<UIPlayRuleItem>()) {
            const auto* text = row->GetTransform().Find("Content/Text");
            // A row without a sentence is one for adding something.
            const std::string said = text ? text->GetComponent<UIText>()->Text : "+";
            // "<color=#1F6FB2>Goal</color>" becomes "Goal".
            rows[row->GetTransform().Position().y] = std::regex_replace(said, markup, "");
        }
        std::string all;
        for (const auto& [height, text] : rows) all += (all.empty() ? "" : " | ") + text;
        return all;
    }
    // Counts from the top, and at() throws if there is no such row. The rows are looked up at each
    // call, so the same index can mean another row after a change.
    SceneObject& Row(int index) const {
        auto rows = panel->GetComponentsInChildren<UIPlayRuleItem>();
        std::ranges::sort(rows, std::ranges::greater(),
                          [](const auto* row) { return row->GetTransform().Position().y; });
        return rows.at(static_cast<std::size_t>(index))->GetTransform().Find("Content")->Owner();
    }
    // Needs a canvas with a camera, unlike TapOn.
    static Vector2 MiddleOf(const SceneObject& object) {
        const Vector2 middle = object.GetRectTransform().GetRect().Center();
        const Vector3 point = object.GetComponentInParent<Canvas>()->WorldCamera()->WorldToScreenPoint(
            object.GetTransform().TransformPoint({middle.x, middle.y, 0}));
        return {point.x, point.y};
    }

    bool IsIncomplete(int row) const { return Row(row).GetTransform().Find("Incomplete")->Owner().IsActiveSelf(); }

    // Not yet part of the scene; each test puts it there before opening the panel.
    std::shared_ptr<PlayRule> rule = std::make_shared<PlayRule>(PlayRuleConditionType::StartGame);
    SceneObject* panel = nullptr;
};

TEST_F(RuleList, LetsPlayersDragActionsIntoOthers) {
    Scene().RuleSet.Rules = {rule};
    Add(rule->Actions, PlayRuleActionType::PauseCountdown);
    // The cast gives access to the nested sequence of the same action that the rule holds.
    const auto loop = std::dynamic_pointer_cast<ISubSequenceHolder>(Add(rule->Actions, PlayRuleActionType::Loop));
    loop->Set(0, NewToken<RawNumberToken>(3));
    Add(loop->SubSequence, PlayRuleActionType::CancelCountdown);
    Open(RuleHolderInfo::Scene());
    EXPECT_EQ("When the scene begins | Hold the countdown | Do this 3 times: | End the countdown | + | + | +", Shown());

    // Both points are taken before the press, so rows that shift during the drag do not change
    // where the finger goes.
    const Vector2 from = MiddleOf(Row(1)), into = MiddleOf(Row(3));
    SyntheticInput::Press(from);
    // The finger rests on the row for some frames before it moves, which lifts the action.
    Frames(4);
    SyntheticInput::MoveTo(into);
    Frames(2);
    SyntheticInput::Release(into);
    Frames(2);
    EXPECT_EQ("When the scene begins | Do this 3 times: | End the countdown | Hold the countdown | + | + | +", Shown());
    // The sentences alone do not show nesting, so the loop's own sequence is checked too.
    EXPECT_EQ(2u, loop->SubSequence.size());

    SyntheticInput::Press(MiddleOf(Row(1)));
    Frames(4);
    // Fired while the finger is still down, so the list is rebuilt in the middle of a drag.
    editor.Resolve<SignalBus>().Fire<RefreshRulesSignal>();
    Frames(2);
    EXPECT_EQ("When the scene begins | Do this 3 times: | End the countdown | Hold the countdown | + | + | +", Shown())
        << "The list was made anew, and the action went back.";
}

// The next one moves up under the finger.
TEST_F(RuleList, LosesOneRuleToADoubleTap) {
    // The assignment gives back the scene's own list, so this reference sees the deletions.
    const auto& rules = Scene().RuleSet.Rules = {rule, std::make_shared<PlayRule>(PlayRuleConditionType::StartGame)};
    Open(RuleHolderInfo::Scene());
    // Finds the top row anew at each tap, as a finger resting in one place would.
    const auto deleteFirst = [this] { TapOn(Row(0).GetTransform().Find("Delete")->Owner()); };
    Frames(8);
    for (int tap = 0; tap < 2; ++tap) {
        deleteFirst();
        Frames(2);
    }
    // The second tap came a few frames after the first and must not take the rule that moved up.
    ASSERT_EQ(1u, rules.size());
    // After a longer wait the same tap deletes again.
    Frames(8);
    deleteFirst();
    EXPECT_TRUE(rules.empty());
}

TEST_F(RuleList, ForgetsConstantsThatPlayersDelete) {
    Scene().RuleSet.Rules = {rule};
    map.GlobalVariables.push_back(
        std::make_shared<PlayGlobalVariableEdited>(PlayVariableType::Int, GlobalVariableKey(0), "Coins"));
    const auto goal = Scene().RuleSet.Constants.Add<PlayConstantNumber>("Goal");
    const auto branch = Add(rule->Actions, PlayRuleActionType::IfGlobalScoreIs);
    branch->Set(0, NewToken<GlobalScoreToken>(GlobalVariableKey(0)));
    // The constant sits inside the comparison, one level below the action's own parameter.
    branch->Set(1, NewToken<ComparisonOperatorToken>(PlayConditionOperator::GreaterThanOrEqualTo,
                                                     NewToken<ConstNumberToken>(goal->ConstId)));
    Open(RuleHolderInfo::Scene());
    EXPECT_EQ("When the scene begins | If Coins is at least Goal: | + | + | +", Shown());
    EXPECT_FALSE(IsIncomplete(1));

    Frames(8);
    // The first button under the values is that of the constant "Goal", and its child deletes it.
    TapOn(panel->GetTransform()
              .Find("Safe/Card/Body/Values")
              ->GetComponentInChildren<Button>()
              ->GetTransform()
              .Find("Delete")
              ->Owner());
    Frames(8);
    // Answers the question that follows the first tap.
    Tap("Delete");
    // The action stays, and the place of the deleted constant shows the kind of value that is
    // wanted.
    EXPECT_EQ("When the scene begins | If Coins is at least (Number): | + | + | +", Shown());
    EXPECT_TRUE(IsIncomplete(1));
    EXPECT_EQ(0, Scene().RuleSet.Constants.Count());
}

TEST_F(RuleList, MarksWhatSpeaksOfAnEmptyText) {
    Scene().RuleSet.Rules = {rule};
    // The constant has a name but no text yet, so the action counts as incomplete although its
    // parameter is set.
    const auto text = Scene().RuleSet.Constants.Add<PlayConstantText>("Greeting");
    Add(rule->Actions, PlayRuleActionType::SendMessage)->Set(0, NewToken<ConstTextToken>(text->ConstId));
    Open(RuleHolderInfo::Scene());
    EXPECT_TRUE(IsIncomplete(1));
    Tap("Write here");
    SyntheticInput::Type("Go!");
    Frames(1);
    Tap("OK");
    EXPECT_EQ("Go!", text->Text);
    EXPECT_FALSE(IsIncomplete(1));
    // The hint for an empty text goes away once there is one.
    EXPECT_FALSE(Find("Write here"));
}

TEST_F(RuleList, GivesLongSentencesMoreLines) {
    Scene().RuleSet.Rules = {rule};
    const std::string longName = "Where shall we go from here";
    map.PlayerScores.push_back(
        std::make_shared<PlayPlayerScoreEdited>(PlayVariableType::Bool, PlayerScoreKey(0), longName));
    const auto choice = Add(rule->Actions, PlayRuleActionType::InDialogueShowChoices);
    // Parameters 0 and 1 are the two answers, and 2 is the switch that takes the choice.
    for (const int answer : {0, 1}) {
        const auto text = Scene().RuleSet.Constants.Add<PlayConstantText>(longName);
        choice->Set(answer, NewToken<ConstTextToken>(text->ConstId));
    }
    choice->Set(2, NewToken<PlayerSwitchToken>(PlayerScoreKey(0)));
    Open(RuleHolderInfo::Scene());
    const TextLayout& layout = Row(1).GetTransform().Find("Text")->GetComponent<UIText>()->Layout();
    // 20 scaled by 1080 / 720 gives 30.
    const float lowest = 20 * 1080 / 720.0f;
    EXPECT_GE(layout.FontSize(), lowest);
    // The sentence must wrap to a second line instead of shrinking below that size.
    EXPECT_EQ(2u, layout.Lines().size());
    EXPECT_LE(layout.Size().y, Row(1).GetRectTransform().Size().y);
    // Corner 1 is at the top of a row and corner 0 at the bottom, so the next row must begin below
    // the taller one.
    EXPECT_LE(Row(2).GetRectTransform().WorldCorners()[1].y, Row(1).GetRectTransform().WorldCorners()[0].y);
}

}
