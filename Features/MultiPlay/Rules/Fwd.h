#pragma once

#include "Features/MultiPlay/Room/Fwd.h"

// Runs the rules of play maps, where the room's server is. Conditions and Actions hold all that rules are made of.
namespace Nimb::Game {

class PlayRuleExecutor;
class PlayRuleExecutorCreator;
class PlayRuleRun;
class PlayRuleTrigger;
struct DialogueBuilder;
struct PlayRuleScope;
struct PlayRuleServices;

}
