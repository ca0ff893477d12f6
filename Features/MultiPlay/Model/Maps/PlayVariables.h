#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Features/MultiPlay/Model/Tokens/VariableTokens.h"

// What the rules of all scenes share.
namespace Nimb::Game {

// One for the whole map.
struct PlayGlobalVariableEdited {
    PlayVariableType Type{};
    GlobalVariableKey VariableId;
    std::string Name;
};

// One for each player.
struct PlayPlayerScoreEdited {
    PlayVariableType Type{};
    PlayerScoreKey ScoreId;
    std::string Name;
};

// Called by rules, or by the host of the room from a menu.
enum class PlayMapEventType { Signal, HostMenu };

struct PlayEventEdited {
    PlayMapEventType Type{};
    PlayEventKey EventId;
    std::string Name;
};

}
