#pragma once

#include <string>
#include <variant>
#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Features/MultiPlay/Model/Tokens/VariableTokens.h"

namespace Nimb::Game {

// A variable of the map, or one that each player has.
struct VariableInfo {
    std::string Name;
    PlayVariableType Type{};
    std::variant<GlobalVariableKey, PlayerScoreKey> Key;
    // Those who were there when the list was made.
    std::vector<Mid> Players = {};
};

}
