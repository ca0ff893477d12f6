/*
 * Flattens a set of rules into the rows of the list, and moves an action from one place to
 * another. RuleRowList takes the rules in order, and AddActions descends into each action that
 * holds others, passing on the context, the indent and the lines. During a drag ListActions
 * changes copies of the sequences, so the rules stay as they are until Drop.
 */
#include "Features/MapEditor/Rules/List/RuleRows.h"

#include "Base/Collections/Lists.h"

namespace Nimb::Game {

using RowType = RuleRow::RowType;

std::shared_ptr<const PlayRuleContextEdited> ContextWithin(std::shared_ptr<const PlayRuleContextEdited> context,
                                                           const IContextProvider* provider) {
    if (!provider) return context;
    return std::make_shared<const PlayRuleContextEdited>(context->CreateSubContext(*provider));
}

const IPlayRuleParameterHolder* RuleRow::ParameterHolder() const {
    if (Type == RowType::Condition) return Place.Rule->Condition.get();
    return Action.get();
}

void DraggedAction::Drop() const {
    // The position counts the target without the dragged action, so that has to be taken out
    // first. Moving A to position 2 in [A, B, C] leaves [B, C], then gives [B, C, A].
    std::erase(Source.Sequence(), Action);
    Target.Sequence().insert(Target.Sequence().begin() + Target.Position, Action);
}

RuleRowList::RuleRowList(const Rules& rules, const PlayRuleContextEdited& context, const Rules& collapsed,
                         const DraggedAction* dragged)
    : _dragged(dragged) {
    const auto root = std::make_shared<const PlayRuleContextEdited>(context);
    for (const auto& rule : rules) {
        const bool isCollapsed = Contains(collapsed, rule);
        _rows.push_back({.Type = RowType::Condition, .Place = {rule}, .Collapsed = isCollapsed});
        // A collapsed rule gets no row for adding an action and no spacing either.
        if (isCollapsed) continue;
        const auto* provider = dynamic_cast<const IContextProvider*>(rule->Condition.get());
        AddActions({rule}, ContextWithin(root, provider), 0, {});
        _rows.push_back({.Type = RowType::ConditionSpacing});
    }
    _rows.push_back({.Type = RowType::AddCondition});
}

PlayRuleSequence RuleRowList::ListActions(const ActionPlace& place) const {
    PlayRuleSequence actions = place.Sequence();
    if (!_dragged) return actions;
    std::erase(actions, _dragged->Action);
    const ActionPlace& target = _dragged->Target;
    const bool isTarget = target.Rule == place.Rule && target.Holder == place.Holder;
    // Counted after the erase above, as Drop does. The null becomes the Empty row.
    if (isTarget) actions.insert(actions.begin() + target.Position, nullptr);
    return actions;
}

void RuleRowList::AddActions(ActionPlace place, const Context& context, int indent, BitField64 lineActive) {
    const PlayRuleSequence actions = ListActions(place);
    lineActive.Set(indent);
    for (const auto& action : actions) {
        // Cleared before the last action's row and its children are added, so no line of this
        // level runs on beside them. The AddAction row has it cleared too, unless there are no
        // actions at all.
        if (action == actions.back()) lineActive.Unset(indent);
        _rows.push_back({action ? RowType::Action : RowType::Empty, place, action, context, indent, lineActive});
        // The placeholder does not count: [A, null, B] gives the positions 0, 1 and 1, and the
        // AddAction row gets 2. Positions thus fit the sequence without the dragged action.
        if (action) ++place.Position;
        const auto holder = std::dynamic_pointer_cast<ISubSequenceHolder>(action);
        if (!holder) continue;
        const auto* provider = dynamic_cast<const IContextProvider*>(action.get());
        AddActions({place.Rule, holder}, ContextWithin(context, provider), indent + 1, lineActive);
    }
    _rows.push_back({RowType::AddAction, place, nullptr, context, indent, lineActive});
}

}
