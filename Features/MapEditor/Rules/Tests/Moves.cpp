/*
 * Tests the dragging of actions with random rules. WriteRule fills a rule with random actions that
 * their places allow, then the test drops random actions before rows that
 * ActionMoveRangeCalculator accepts. Afterwards the ids must be the same as before, and
 * ExpectSound must find that each action still has its contexts. All choices draw on one generator
 * with a fixed seed, so their order matters to the outcome.
 */
#include <random>

#include "Base/Collections/Lists.h"
#include "Features/MapEditor/Rules/List/ActionMoveRangeCalculator.h"
#include "Features/MapEditor/Rules/Tests/RuleEditorTest.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Model/Tokens/PlayerTokens.h"

namespace Nimb::Game {

namespace {

constexpr int maxIndent = 5;

class Moves : public testing::Test {
protected:
    std::vector<RuleRow> Rows(const DraggedAction* dragged = nullptr) const {
        return RuleRowList({rule}, {}, {}, dragged).Take();
    }
    template <class List>
    auto& Any(List& list) {
        // Both ends of the distribution count, hence the - 1. On an empty list it would wrap round
        // to a huge index, so the list must hold something.
        return list[std::uniform_int_distribution<std::size_t>(0, std::size(list) - 1)(random)];
    }

    // As authors write rules: each action where it can stand, with players who are there.
    void WriteRule() {
        const PlayRuleConditionType conditions[] = {PlayRuleConditionType::StartGame,
                                                    PlayRuleConditionType::CollideWithPlayer};
        rule = std::make_shared<PlayRule>(Any(conditions));
        for (int i = 0; i < 25; ++i) {
            std::vector<RuleRow> rows = Rows();
            std::erase_if(rows, [](const RuleRow& row) {
                return row.Type != RuleRow::RowType::AddAction || row.Indent >= maxIndent;
            });
            const RuleRow& row = Any(rows);
            // Steps 0 to 83 places forward, so there must be at least 84 action types.
            const auto& [name, actionClass] = *std::next(PlayRuleTypes::ActionTypes().begin(), random() % 84);
            // A refused action still uses up its turn, so a rule can end with fewer than 25
            // actions.
            if (!row.Context->CheckAttribute(*actionClass)) continue;
            const auto action = rule->CreateAction(*actionClass);
            for (int parameter = 0; parameter < action->Count(); ++parameter) SayPlayer(*action, parameter, row);
            row.Place.Sequence().push_back(action);
        }
    }
    void SayPlayer(IPlayRuleAction& action, int parameter, const RuleRow& row) {
        std::vector<ContextObjectId> players = row.Context->TryIterate(ContextType::Player);
        const auto& type = action.GetType(parameter);
        // Leaves the parameter as it was created when no player is at hand or the type takes none.
        if (players.empty() || !type.Accepts(ParameterType::Of<PlayerInContextToken>())) return;
        const ContextObjectId player = Any(players);
        action.Set(parameter, NewToken<PlayerInContextToken>(player.ContextSubType, player.ProviderId));
    }

    std::vector<int> Ids() const {
        std::vector<int> ids;
        for (const auto* action : PlayRuleIterator::IterateActions(rule->Actions)) ids.push_back(action->ActionId);
        // A move changes the order in which actions are met, but not which ids there are.
        std::ranges::sort(ids);
        return ids;
    }
    void ExpectSound() const {
        for (const RuleRow& row : Rows()) {
            if (row.Type != RuleRow::RowType::Action) continue;
            EXPECT_LT(row.Indent, maxIndent);
            EXPECT_TRUE(row.Context->CheckAttribute(row.Action->Class())) << EnumName(row.Action->Class().Type);
            for (const ContextObjectId& id : PlayRuleIterator::IterateRequiredContexts(*row.Action)) {
                EXPECT_TRUE(Contains(row.Context->TryIterate(id.ContextType), id));
            }
        }
    }

    std::mt19937 random{7};
    std::shared_ptr<PlayRule> rule;
};

}

TEST_F(Moves, LeaveEachActionWithAllThatItNeeds) {
    int moved = 0;
    for (int i = 0; i < 500; ++i) {
        WriteRule();
        const std::vector<int> ids = Ids();
        for (int move = 0; move < 20 && !rule->Actions.empty(); ++move) {
            // Built anew for each move, since the last drop changed the places.
            std::vector<RuleRow> rows = Rows();
            std::erase_if(rows, [](const RuleRow& row) { return row.Type != RuleRow::RowType::Action; });
            const RuleRow row = Any(rows);
            const ActionMoveRangeCalculator range(row, maxIndent);
            DraggedAction dragged{row.Action, row.Place, row.Place};
            const std::vector<RuleRow> others = Rows(&dragged);
            const RuleRow& following = Any(others);
            // A refused row costs one of the 20 tries and does not count as a move.
            if (!range.CanPlaceBefore(following)) continue;
            dragged.Target = following.Place;
            dragged.Drop();
            ++moved;
        }
        ASSERT_EQ(ids, Ids());
        ExpectSound();
        // The EXPECT checks in ExpectSound do not end the test, so this stops it at the first bad
        // rule.
        if (HasFailure()) break;
    }
    // Of at most 500 * 20 = 10000 tries, enough must be real drops, or the checks above would
    // prove little.
    EXPECT_GT(moved, 2000);
}

}
