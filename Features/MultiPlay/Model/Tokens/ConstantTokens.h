/*
 * Defines the tokens that point to a constant by key instead of holding its value. Each is a
 * parameter token and a ConstantReference at once, so the key can be reached without knowing the
 * token's type.
 */
#pragma once

#include "Base/Types/PlayMapKeys.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

namespace Nimb::Game {

// What all tokens have in common that name a constant of their rule set.
struct ConstantReference {
    // Makes the struct polymorphic, so a ConstantReference can be cast back to its token with
    // dynamic_cast.
    virtual ~ConstantReference() = default;
    ConstantKey ConstKey;
};

struct ConstTextToken : IPlayRuleParameterToken, ConstantReference {
    using Fields = TokenFields<&ConstTextToken::ConstKey>;
};

struct ConstAreaStockToken : IPlayRuleParameterToken, ConstantReference {
    using Fields = TokenFields<&ConstAreaStockToken::ConstKey>;
};

struct ConstAreaStockInstanceToken : IPlayRuleParameterToken, ConstantReference {
    using Fields = TokenFields<&ConstAreaStockInstanceToken::ConstKey>;
};

// A stock and its instance are separate types, told apart in files by their first word: "ConstProp
// 1" and "ConstPropInstance 1".
struct ConstPropStockToken : IPlayRuleParameterToken, ConstantReference {
    using Fields = TokenFields<&ConstPropStockToken::ConstKey>;
};

struct ConstPropStockInstanceToken : IPlayRuleParameterToken, ConstantReference {
    using Fields = TokenFields<&ConstPropStockInstanceToken::ConstKey>;
};

}
