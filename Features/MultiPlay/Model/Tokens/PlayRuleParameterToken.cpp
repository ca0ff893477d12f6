/*
 * Gives tokens their parameters without any code in the token classes: each call looks up the
 * TokenClass of the token's dynamic type and works through its Parameters list. Indexes count only
 * the fields that are tokens, not those that are words.
 */
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

#include "Base/Collections/Lists.h"
#include "Features/MultiPlay/Model/Tokens/TokenClass.h"

namespace Nimb::Game {

namespace {

const TokenField& ParameterAt(const IPlayRuleParameterToken& token, int index) {
    if (const TokenField* parameter = TryGet(TokenClass::Of(token).Parameters, index)) return *parameter;
    throw ArgumentOutOfRangeException("index " + std::to_string(index));
}

}

// Makes a default token of the class to test it, so tokenClass must be a listed class and not an
// interface.
bool ParameterType::Accepts(const ParameterType& tokenClass) const {
    return Holds(*TokenClass::Of(tokenClass).Create());
}

void ParameterType::Check(const IPlayRuleParameterToken* token) const {
    if (token && !Holds(*token)) throw InvalidCastException(token->TokenType().Name + " is no " + Name);
}

const ParameterType& IPlayRuleParameterToken::TokenType() const { return *TokenClass::Of(*this).Type; }

int IPlayRuleParameterToken::Count() const { return Base::Count(TokenClass::Of(*this).Parameters); }

std::shared_ptr<IPlayRuleParameterToken> IPlayRuleParameterToken::Get(int index) const {
    return ParameterAt(*this, index).GetToken(*this);
}

void IPlayRuleParameterToken::Set(int index, std::shared_ptr<IPlayRuleParameterToken> token) {
    if (index < 0 || index >= Count()) return;
    const TokenField& parameter = ParameterAt(*this, index);
    // Has to come before SetToken, which casts without checking.
    parameter.Type->Check(token.get());
    parameter.SetToken(*this, std::move(token));
}

const ParameterType& IPlayRuleParameterToken::GetType(int index) const { return *ParameterAt(*this, index).Type; }

}
