#pragma once

#include <memory>
#include <vector>

#include "Base/Geometry/BitField.h"
#include "Features/MultiPlay/Model/Contexts/PlayRuleContextEdited.h"
#include "Features/MultiPlay/Model/Rules/PlayRule.h"

namespace Nimb::Game {

// Before an action, or at the end of what its holder holds. Without a holder it is one of the rule's own actions.
struct ActionPlace {
    std::shared_ptr<PlayRule> Rule;
    std::shared_ptr<ISubSequenceHolder> Holder;
    int Position = 0;

    PlayRuleSequence& Sequence() const { return Holder ? Holder->SubSequence : Rule->Actions; }
    bool operator==(const ActionPlace&) const = default;
};

// What the list of rules shows below one another.
struct RuleRow {
    enum class RowType {
        Condition,
        Action,
        // Adds one more to the actions above it.
        AddAction,
        // Where a dragged action would land.
        Empty,
        ConditionSpacing,
        AddCondition
    };

    RowType Type;
    // For conditions, all that belongs to an action, and its placeholder.
    ActionPlace Place = {};
    std::shared_ptr<IPlayRuleAction> Action = {};
    // What is available to an action that stands here.
    std::shared_ptr<const PlayRuleContextEdited> Context = {};
    int Indent = 0;
    // The levels on which more actions follow.
    BitField64 LineActive = {};
    bool Collapsed = false;

    // Null for all that is neither a condition nor an action.
    const IPlayRuleParameterHolder* ParameterHolder() const;
};

// An action on its way to another place. All that it holds goes with it.
struct DraggedAction {
    std::shared_ptr<IPlayRuleAction> Action;
    ActionPlace Source, Target;

    void Drop() const;
};

// Lists the rules of a set. Those that are collapsed show their conditions alone.
class RuleRowList {
public:
    using Rules = std::vector<std::shared_ptr<PlayRule>>;

    // Nothing is dragged when that is null.
    RuleRowList(const Rules& rules, const PlayRuleContextEdited& context, const Rules& collapsed,
                const DraggedAction* dragged);
    std::vector<RuleRow> Take() { return std::move(_rows); }

private:
    using Context = std::shared_ptr<const PlayRuleContextEdited>;

    void AddActions(ActionPlace place, const Context& context, int indent, BitField64 lineActive);
    // Without the dragged one, and with null where it would land.
    PlayRuleSequence ListActions(const ActionPlace& place) const;

    const DraggedAction* _dragged;
    std::vector<RuleRow> _rows;
};

// With a provider, the place within it. Null stands for what provides nothing.
std::shared_ptr<const PlayRuleContextEdited> ContextWithin(std::shared_ptr<const PlayRuleContextEdited> context,
                                                           const IContextProvider* provider);

}
