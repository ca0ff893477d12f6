#pragma once

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Objects/Fwd.h"
#include "Features/MultiPlay/Model/Rules/RuleClass.h"

// All that rules can be made of, by the names that files have for it. The one list for whoever offers, reads or runs
// them: what exists takes part.
namespace Nimb::Game::PlayRuleTypes {

const Dictionary<std::string, const ConditionClass*>& ConditionTypes();
const Dictionary<std::string, const ActionClass*>& ActionTypes();
// The classes of tokens, in the order in which they are offered.
const std::vector<const ParameterType*>& ParameterTokenTypes();

// Throw a KeyNotFoundException for an unknown name.
const ConditionClass& GetConditionType(const std::string& name);
const ActionClass& GetActionType(const std::string& name);
inline const ConditionClass& GetConditionType(PlayRuleConditionType type) { return GetConditionType(EnumName(type)); }
inline const ActionClass& GetActionType(PlayRuleActionType type) { return GetActionType(EnumName(type)); }

// The components that run them. Null for a name that has none.
const ComponentClass* TryGetConditionExecutorType(const std::string& name);
const ComponentClass* TryGetActionExecutorType(const std::string& name);
const Dictionary<std::string, const ComponentClass*>& ConditionExecutorTypes();
const Dictionary<std::string, const ComponentClass*>& ActionExecutorTypes();

void Add(const ConditionClass& conditionClass);
void Add(const ActionClass& actionClass);
void AddExecutor(PlayRuleConditionType type, const ComponentClass& executor);
void AddExecutor(PlayRuleActionType type, const ComponentClass& executor);

}
