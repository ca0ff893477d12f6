#pragma once

#include <unordered_map>

#include "Engine/Core/Errors.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

namespace Nimb::Game {

template <class Signature>
class TokenFunctions;

// Functions for classes of tokens, found by the token:
//     std::string Number(const TokenTexts& texts, const RawNumberToken& token);
//     TokenFunctions<std::string(const TokenTexts&)>::Of<&Number, ...>()
template <class Result, class Helper>
class TokenFunctions<Result(Helper)> {
public:
    using Function = Result (*)(Helper helper, const IPlayRuleParameterToken& token);

    template <auto... Functions>
    static TokenFunctions Of() {
        TokenFunctions made;
        (made.Add<Functions>(Functions), ...);
        return made;
    }

    // Throws an ArgumentOutOfRangeException for a class without a function.
    Function Get(const IPlayRuleParameterToken& token) const {
        const auto found = _functions.find(&token.TokenType());
        if (found != _functions.end()) return found->second;
        throw ArgumentOutOfRangeException("parameter " + token.TokenType().Name);
    }

private:
    template <auto Written, class Token>
    void Add(Result (*)(Helper, const Token&)) {
        _functions.emplace(&ParameterType::Of<Token>(), [](Helper helper, const IPlayRuleParameterToken& token) {
            return Written(helper, static_cast<const Token&>(token));
        });
    }

    std::unordered_map<const ParameterType*, Function> _functions;
};

}
