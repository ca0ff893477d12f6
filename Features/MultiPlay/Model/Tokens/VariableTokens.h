#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

// The scores, switches and events of the map.
namespace Nimb::Game {

// Scores are numbers, switches are on or off. They share their ids.
enum class PlayVariableType { Int, Bool };

struct PlayerScoreToken : IPlayRuleParameterToken {
    PlayerScoreKey ScoreKey;
    using Fields = TokenFields<&PlayerScoreToken::ScoreKey>;
};

struct PlayerSwitchToken : IPlayRuleParameterToken {
    PlayerScoreKey SwitchKey;
    using Fields = TokenFields<&PlayerSwitchToken::SwitchKey>;
};

struct GlobalScoreToken : IPlayRuleParameterToken {
    GlobalVariableKey GlobalScoreKey;
    using Fields = TokenFields<&GlobalScoreToken::GlobalScoreKey>;
};

struct GlobalSwitchToken : IPlayRuleParameterToken {
    GlobalVariableKey GlobalSwitchKey;
    using Fields = TokenFields<&GlobalSwitchToken::GlobalSwitchKey>;
};

struct EventToken : IPlayRuleParameterToken {
    PlayEventKey EventKey;
    using Fields = TokenFields<&EventToken::EventKey>;
};

// An event that the host of a room calls from a menu.
struct HostMenuTypeToken : IPlayRuleParameterToken {
    PlayEventKey EventId;
    using Fields = TokenFields<&HostMenuTypeToken::EventId>;
};

}
