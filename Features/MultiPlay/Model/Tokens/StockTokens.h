/*
 * Tokens for areas, props and the looks of props, either taken from the context or reached through
 * a constant. Areas and props have separate interfaces that share IStockInstanceTypeToken, so a
 * parameter of that type takes both, while one for areas refuses props. Each Fields list sets the
 * order of the stored words.
 */
#pragma once

#include "Features/MultiPlay/Model/Tokens/ConstantTokens.h"

// The areas and props of the map, and what props look like.
namespace Nimb::Game {

// Stored as "AreaInContext", the sub type and the provider id. The context type is not stored, as
// the class already fixes it.
struct AreaInstanceInContextToken : IAreaInstanceTypeToken, IContextToken {
    static constexpr auto RequireContext = ContextType::AreaInstance;
    ContextSubType SubType{};
    int ProviderId = 0;

    using Fields = TokenFields<&AreaInstanceInContextToken::SubType, &AreaInstanceInContextToken::ProviderId>;
    ContextObjectId GetContextId() const override { return {RequireContext, SubType, ProviderId}; }
};

struct PropInstanceInContextToken : IPropInstanceTypeToken, IContextToken {
    static constexpr auto RequireContext = ContextType::PropInstance;
    ContextSubType SubType{};
    int ProviderId = 0;

    using Fields = TokenFields<&PropInstanceInContextToken::SubType, &PropInstanceInContextToken::ProviderId>;
    // Joins the fixed context type with the two stored fields, so an area and a prop with the same
    // sub type and provider still get different ids.
    ContextObjectId GetContextId() const override { return {RequireContext, SubType, ProviderId}; }
};

// Any one of those that were placed from a stock.
struct InstanceFromConstAreaStockToken : IAreaInstanceTypeToken {
    // The field has the name of its type, so the type needs Game:: in front to be found.
    std::shared_ptr<Game::ConstAreaStockToken> ConstAreaStockToken;
    using Fields = TokenFields<&InstanceFromConstAreaStockToken::ConstAreaStockToken>;
};

// Its parameter takes only a ConstPropStockToken, so an area stock is refused here.
struct InstanceFromConstPropStockToken : IPropInstanceTypeToken {
    std::shared_ptr<Game::ConstPropStockToken> ConstPropStockToken;
    using Fields = TokenFields<&InstanceFromConstPropStockToken::ConstPropStockToken>;
};

struct InstanceFromConstAreaStockInstanceToken : IAreaInstanceTypeToken {
    std::shared_ptr<Game::ConstAreaStockInstanceToken> ConstAreaStockInstanceToken;
    using Fields = TokenFields<&InstanceFromConstAreaStockInstanceToken::ConstAreaStockInstanceToken>;
};

// Differs from the token above in its parameter alone: a single stock instance instead of a stock.
struct InstanceFromConstPropStockInstanceToken : IPropInstanceTypeToken {
    std::shared_ptr<Game::ConstPropStockInstanceToken> ConstPropStockInstanceToken;
    using Fields = TokenFields<&InstanceFromConstPropStockInstanceToken::ConstPropStockInstanceToken>;
};

struct PropAppearanceToken : IPropAppearanceTypeToken {
    PlayPropAppearanceKey AppearanceKey;
    using Fields = TokenFields<&PropAppearanceToken::AppearanceKey>;
};

// ConstKey comes from ConstantReference, so the member pointer names that base and not this class.
// WordField deduces the owner separately for this reason.
struct ConstPropAppearanceToken : IPropAppearanceTypeToken, ConstantReference {
    using Fields = TokenFields<&ConstPropAppearanceToken::ConstKey>;
};

}
