/*
 * Defines the tokens that yield a number, be it literal, constant, taken from a context or score,
 * or drawn at random, and the comparison that uses one. They share INumberTypeToken, so a
 * parameter of that type takes any of them.
 */
#pragma once

#include "Base/Records/PlayConditionProgress.h"
#include "Features/MultiPlay/Model/Tokens/ConstantTokens.h"
#include "Features/MultiPlay/Model/Tokens/PlayerTokens.h"
#include "Features/MultiPlay/Model/Tokens/VariableTokens.h"

namespace Nimb::Game {

struct RawNumberToken : INumberTypeToken {
    // Written bare, as in "-12", with no type name before it.
    int Value = 0;
    using Fields = TokenFields<&RawNumberToken::Value>;
};

struct ConstNumberToken : INumberTypeToken, ConstantReference {
    using Fields = TokenFields<&ConstNumberToken::ConstKey>;
};

// The round of a loop.
struct NumberInContextToken : INumberTypeToken, IContextToken {
    static constexpr auto RequireContext = ContextType::Number;
    ContextSubType NumberType{};
    // Id of the action that provides the number, so that nested loops can be told apart.
    int ProviderId = 0;

    using Fields = TokenFields<&NumberInContextToken::NumberType, &NumberInContextToken::ProviderId>;
    ContextObjectId GetContextId() const override { return {RequireContext, NumberType, ProviderId}; }
};

struct NumberFromGlobalScoreToken : INumberTypeToken {
    // Qualified because the member hides the type of the same name.
    std::shared_ptr<Game::GlobalScoreToken> GlobalScoreToken;
    using Fields = TokenFields<&NumberFromGlobalScoreToken::GlobalScoreToken>;
};

struct NumberFromPlayerScoreToken : INumberTypeToken {
    static constexpr auto RequireContext = ContextType::Player;
    // Asks for a player from the context, so groups such as AllPlayersToken do not fit.
    std::shared_ptr<Game::PlayerInContextToken> PlayerInContextToken;
    std::shared_ptr<Game::PlayerScoreToken> PlayerScoreToken;
    using Fields =
        TokenFields<&NumberFromPlayerScoreToken::PlayerInContextToken, &NumberFromPlayerScoreToken::PlayerScoreToken>;
};

// Both ends are drawn as well. Cannot be stored without both of them.
struct RandomSelectNumberToken : INumberTypeToken {
    std::shared_ptr<RawNumberToken> NumberA, NumberB;
    using Fields = TokenFields<&RandomSelectNumberToken::NumberA, &RandomSelectNumberToken::NumberB>;
};

// What something is compared with, and how.
struct ComparisonOperatorToken : IPlayRuleParameterToken {
    PlayConditionOperator Operator{};
    // Can be computed too: "GreaterThanOrEqualTo RandomSelectNumber 1 6" compares with a drawn
    // number.
    std::shared_ptr<INumberTypeToken> Operand;
    using Fields = TokenFields<&ComparisonOperatorToken::Operator, &ComparisonOperatorToken::Operand>;
};

}
