#pragma once

#include "Features/MultiPlay/Model/Rules/PlayRuleParts.h"

namespace Nimb::Game {

// What happens in a game, and when: a condition and a tree of actions. Rooms run the packed form, see
// PlayRuleExecutors.h.
class PlayRule {
public:
    explicit PlayRule(PlayRuleConditionType conditionType);
    // Throws a KeyNotFoundException for names and actions that do not exist and for an action in two places, an
    // ArgumentException for two actions of one id, and a MissingObjectException without a condition.
    explicit PlayRule(const PlayRulePacked& packed);

    std::shared_ptr<IPlayRuleCondition> Condition;
    PlayRuleSequence Actions;

    // Throws an InvalidOperationException when an action stands in two places.
    PlayRulePacked Serialize() const;
    // What the former one has provided has to be chosen anew.
    void ChangeCondition(PlayRuleConditionType conditionType);
    // Whoever asks for it puts it in its place.
    std::shared_ptr<IPlayRuleAction> CreateAction(const ActionClass& actionClass);

private:
    int _nextActionId = 0;
};

}
