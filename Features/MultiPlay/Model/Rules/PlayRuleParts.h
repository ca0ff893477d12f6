#pragma once

#include <unordered_map>

#include "Base/Records/PlayMapPacked.h"
#include "Features/MultiPlay/Model/Rules/RuleClass.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

// Conditions that provide something, and actions that do, are an IContextProvider as well.
namespace Nimb::Game {

// When a rule runs.
struct IPlayRuleCondition : IPlayRuleParameterHolder {
    virtual const ConditionClass& Class() const = 0;
    virtual void Init(const PlayRuleConditionPacked& packed) = 0;
    virtual PlayRuleParameter GetParameters() const = 0;
};

using PlayRuleSequence = std::vector<std::shared_ptr<IPlayRuleAction>>;
using PlayRuleActionsById = std::unordered_map<int, std::shared_ptr<IPlayRuleAction>>;

// Throws a KeyNotFoundException for an id without an action.
PlayRuleSequence PickActions(const std::vector<int>& ids, const PlayRuleActionsById& allActions);

// What it does then. Each action stands in one place.
struct IPlayRuleAction : IPlayRuleParameterHolder {
    // Unlike that of all others in its rule.
    int ActionId = 0;

    virtual const ActionClass& Class() const = 0;
    // Throws a KeyNotFoundException when one of the actions within it is missing.
    virtual void Init(const PlayRuleActionPacked& packed, const PlayRuleActionsById& allActions) = 0;
    virtual PlayRuleParameter GetParameters() const = 0;
};

// An action that holds others, such as a branch or a loop.
struct ISubSequenceHolder : IPlayRuleAction {
    PlayRuleSequence SubSequence;
};

}
