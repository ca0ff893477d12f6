#pragma once

#include "Engine/Core/FunctionRef.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleParts.h"

// Walks through rules, to any depth. What is in something comes right behind it.
namespace Nimb::Game::PlayRuleIterator {

std::vector<IPlayRuleAction*> IterateActions(const PlayRuleSequence& actions);
// Null for each one that is still to be chosen.
std::vector<const IPlayRuleParameterToken*> IterateParameters(const IPlayRuleParameterHolder& holder);
// What has to be made available to it.
std::vector<ContextObjectId> IterateRequiredContexts(const IPlayRuleParameterHolder& holder);
// They have to be chosen anew.
void ClearParameters(IPlayRuleParameterHolder& holder, FunctionRef<bool(const IPlayRuleParameterToken&)> isGone);

}
