#pragma once

#include <memory>
#include <utility>

#include "Features/MultiPlay/Model/Tokens/ParameterType.h"

// Rules are made of conditions and actions, whose parameters are tokens. Some tokens have parameters as well.
namespace Nimb::Game {

// Many have no parameters.
struct IPlayRuleParameterHolder {
    virtual ~IPlayRuleParameterHolder() = default;
    virtual int Count() const = 0;
    // Null until it is chosen. Throws an ArgumentOutOfRangeException for an index that is not there.
    virtual std::shared_ptr<IPlayRuleParameterToken> Get(int index) const = 0;
    // Throws an InvalidCastException for a token of another type. Does nothing for an index that is not there.
    virtual void Set(int index, std::shared_ptr<IPlayRuleParameterToken> token) = 0;
    // Throws an ArgumentOutOfRangeException for an index that is not there.
    virtual const ParameterType& GetType(int index) const = 0;
};

// Tokens are plain values: each class lists its fields, and TokenClasses.cpp all classes with the words that files have
// for them. From this they are read and written, and know their parameters.
struct IPlayRuleParameterToken : IPlayRuleParameterHolder {
    // That of its class, never an interface.
    const ParameterType& TokenType() const;

    int Count() const final;
    std::shared_ptr<IPlayRuleParameterToken> Get(int index) const final;
    void Set(int index, std::shared_ptr<IPlayRuleParameterToken> token) final;
    const ParameterType& GetType(int index) const final;
};

// What a number, some players and so on can be said by.
struct INumberTypeToken : IPlayRuleParameterToken {};
struct IPlayerTypeToken : IPlayRuleParameterToken {};
struct IPropAppearanceTypeToken : IPlayRuleParameterToken {};
struct IStockInstanceTypeToken : IPlayRuleParameterToken {};
struct IAreaInstanceTypeToken : IStockInstanceTypeToken {};
struct IPropInstanceTypeToken : IStockInstanceTypeToken {};
struct IDirectionTypeToken : IPlayRuleParameterToken {};

// Names what a condition, a stock or an action around provides.
struct IContextToken {
    virtual ~IContextToken() = default;
    virtual ContextObjectId GetContextId() const = 0;
};

// The fields of a token, in the order in which they are stored.
template <auto... Members>
struct TokenFields {};

template <class Token, auto... Members, class... Values>
void SetFields(Token& token, TokenFields<Members...>, Values&&... values) {
    ((token.*Members = std::forward<Values>(values)), ...);
}

// With a value for each of its fields.
template <class Token, class... Values>
std::shared_ptr<Token> NewToken(Values&&... values) {
    auto token = std::make_shared<Token>();
    SetFields(*token, typename Token::Fields(), std::forward<Values>(values)...);
    return token;
}

}
