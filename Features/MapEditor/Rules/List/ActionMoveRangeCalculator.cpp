/*
 * Decides before which rows an action may be put down. The constructor walks the action and all
 * that is nested in it once, and gathers the context objects they use that come from the places
 * around it. CanPlaceBefore then tests a row against that fixed list, the depth limit and the
 * attributes each nested action asks for.
 */
#include "Features/MapEditor/Rules/List/ActionMoveRangeCalculator.h"

#include "Base/Collections/Lists.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"

namespace Nimb::Game {

namespace {

bool Provides(const PlayRuleContextEdited& context, const ContextObjectId& id) {
    return Contains(context.TryIterate(id.ContextType), id);
}

const PlayRuleSequence& ActionsWithin(const IPlayRuleAction& action) {
    // Static, because a reference to it is returned for actions that hold nothing.
    static const PlayRuleSequence none;
    const auto* holder = dynamic_cast<const ISubSequenceHolder*>(&action);
    return holder ? holder->SubSequence : none;
}

PlayRuleContextEdited ContextInside(const IPlayRuleAction& action, const PlayRuleContextEdited& context) {
    const auto* provider = dynamic_cast<const IContextProvider*>(&action);
    return provider ? context.CreateSubContext(*provider) : context;
}

// With all that it holds.
bool CanStandIn(const IPlayRuleAction& action, const PlayRuleContextEdited& context) {
    if (!context.CheckAttribute(action.Class())) return false;
    // What it holds is judged in the context this action makes for it, not in the outer one.
    const PlayRuleContextEdited inside = ContextInside(action, context);
    return std::ranges::all_of(ActionsWithin(action), [&](const auto& within) { return CanStandIn(*within, inside); });
}

// An action that holds nothing gives 1, and one that holds a single plain action gives 2.
int DepthOf(const IPlayRuleAction& action) {
    int depth = 0;
    for (const auto& within : ActionsWithin(action)) depth = std::max(depth, DepthOf(*within));
    return depth + 1;
}

}

ActionMoveRangeCalculator::ActionMoveRangeCalculator(const RuleRow& actionRow, int maxIndent)
    : _rule(actionRow.Place.Rule), _action(actionRow.Action), _maxIndent(maxIndent) {
    CollectNeeds(*_action, *actionRow.Context);
    // The rest comes along.
    std::erase_if(_needs, [&](const ContextObjectId& id) { return !Provides(*actionRow.Context, id); });
}

void ActionMoveRangeCalculator::CollectNeeds(const IPlayRuleAction& action, const PlayRuleContextEdited& context) {
    // What a loop alone can give, such as the player whose turn it is, keeps an action within that loop.
    if (const auto required = action.Class().RequireContext) {
        // The first available object of the required type stands for the need. With none
        // available, nothing is noted.
        const std::vector<ContextObjectId> available = context.TryIterate(*required);
        if (!available.empty()) _needs.push_back(available.front());
    }
    AddRange(_needs, PlayRuleIterator::IterateRequiredContexts(action));
    const PlayRuleContextEdited inside = ContextInside(action, context);
    for (const auto& within : ActionsWithin(action)) CollectNeeds(*within, inside);
}

bool ActionMoveRangeCalculator::CanPlaceBefore(const RuleRow& row) const {
    // Rows without a context, such as conditions, are refused here, before the context is read
    // below. The whole depth has to fit: with a limit of 3, an action of depth 2 can stand at
    // indent 1 (1 + 2 = 3), but not at indent 2.
    if (row.Place.Rule != _rule || !row.Context || row.Indent + DepthOf(*_action) > _maxIndent) return false;
    return std::ranges::all_of(_needs, [&](const auto& id) { return Provides(*row.Context, id); }) &&
           CanStandIn(*_action, *row.Context);
}

}
