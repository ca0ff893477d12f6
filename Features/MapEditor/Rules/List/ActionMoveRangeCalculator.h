#pragma once

#include "Features/MapEditor/Rules/List/RuleRows.h"

namespace Nimb::Game {

// Knows where an action can be dragged: within its rule, to wherever it and all that it holds find what they need.
class ActionMoveRangeCalculator {
public:
    ActionMoveRangeCalculator(const RuleRow& actionRow, int maxIndent);

    // Whether it can stand before what is in this row.
    bool CanPlaceBefore(const RuleRow& row) const;

private:
    void CollectNeeds(const IPlayRuleAction& action, const PlayRuleContextEdited& context);

    const std::shared_ptr<PlayRule> _rule;
    const std::shared_ptr<IPlayRuleAction> _action;
    // What the places around it provide to it now, and have to provide then.
    std::vector<ContextObjectId> _needs;
    int _maxIndent;
};

}
