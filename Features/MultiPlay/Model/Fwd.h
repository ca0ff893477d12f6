#pragma once

#include "Game/Rules/Fwd.h"

namespace Nimb::Base {
struct PlayMapPacked;
struct PlayRuleActionPacked;
struct PlayRuleConditionPacked;
}

// Games that players make for each other out of their villages. PlayMapEdited is a whole one: its scenes, what stands
// in them, and its rules. PlayRuleTypes knows all that rules can be made of.
namespace Nimb::Game {

class PlayMapSettings;
class PlayRule;
class PlayRuleConstantRepo;
class PlayRuleContext;
class PlayRuleContextEdited;
class PlayRuleParameterConverter;
class PlayRuleRateLimiter;
class PlayRuleSetEdited;
class PlaySettingProperties;
struct ActionClass;
struct ConditionClass;
struct IPlayConstant;
struct IPlayRuleAction;
struct IPlayRuleCondition;
struct IPlayRuleParameterHolder;
struct IPlayRuleParameterToken;
struct IPlayStockEdited;
struct ISubSequenceHolder;
struct ParameterType;
struct PlayEventEdited;
struct PlayGlobalVariableEdited;
struct PlayMapEdited;
struct PlayPlayerScoreEdited;
struct PlaySceneEdited;
struct RuleTraits;
struct TokenClass;

}
