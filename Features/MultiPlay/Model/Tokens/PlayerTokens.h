/*
 * Tokens that say which players are meant, as plain values with a Fields list that fixes the order
 * of their stored words. Those derived from IPlayerTypeToken can fill a parameter that asks for
 * players.
 */
#pragma once

#include "Base/Types/PlayRoomTypes.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

// Whom an action means.
namespace Nimb::Game {

struct PlayerInContextToken : IPlayerTypeToken, IContextToken {
    // ParameterType::Of finds this by its name and copies it into the type.
    static constexpr auto RequireContext = ContextType::Player;
    ContextSubType PlayerType{};
    int ProviderId = 0;

    using Fields = TokenFields<&PlayerInContextToken::PlayerType, &PlayerInContextToken::ProviderId>;
    ContextObjectId GetContextId() const override { return {RequireContext, PlayerType, ProviderId}; }
};

struct AllPlayersToken : IPlayerTypeToken {
    using Fields = TokenFields<>;
};

// Not an IPlayerTypeToken, so it cannot stand for players by itself; other tokens take it as their
// parameter.
struct TeamToken : IPlayRuleParameterToken {
    Base::Team Team{};
    using Fields = TokenFields<&TeamToken::Team>;
};

struct AllPlayersInTeamToken : IPlayerTypeToken {
    std::shared_ptr<TeamToken> Team;
    using Fields = TokenFields<&AllPlayersInTeamToken::Team>;
};

// So many of all players, or a part of them.
struct RandomSelectPlayerToken : IPlayerTypeToken {
    enum class SelectType { Count, Percentage };

    SelectType Type{};
    int Value = 0;
    using Fields = TokenFields<&RandomSelectPlayerToken::Type, &RandomSelectPlayerToken::Value>;
};

struct RandomSelectPlayerInTeamToken : IPlayerTypeToken {
    using SelectType = RandomSelectPlayerToken::SelectType;

    // The one parameter here, at index 0. Type and Value are words and have no index.
    std::shared_ptr<TeamToken> Team;
    SelectType Type{};
    int Value = 0;
    using Fields = TokenFields<&RandomSelectPlayerInTeamToken::Team, &RandomSelectPlayerInTeamToken::Type,
                               &RandomSelectPlayerInTeamToken::Value>;
};

}
