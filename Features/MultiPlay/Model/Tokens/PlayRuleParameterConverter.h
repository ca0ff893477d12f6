#pragma once

#include "Base/Records/PlayMapPacked.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

namespace Nimb::Game {

// A parameter is missing without which nothing can be done.
struct ParameterIsNullException : Exception {
    ParameterIsNullException() : Exception("A parameter is missing.") {}
};

// Writes tokens as words and reads them back, one after the other. Maps hold them in this form. Damaged words cost no
// more than their parameter: it is logged, and null.
class PlayRuleParameterConverter {
public:
    PlayRuleParameterConverter() = default;
    explicit PlayRuleParameterConverter(PlayRuleParameter words) : _parameter(std::move(words)) {}

    // Throws a MissingObjectException for a random number without both of its ends.
    PlayRuleParameterConverter& Add(const IPlayRuleParameterToken* token);
    PlayRuleParameter Build() { return std::move(_parameter); }

    std::shared_ptr<IPlayRuleParameterToken> Next();
    std::shared_ptr<IPlayRuleParameterToken> Next(const ParameterType& type);
    template <class Token>
    std::shared_ptr<Token> Next() {
        return std::static_pointer_cast<Token>(Next(ParameterType::Of<Token>()));
    }
    // Throws a ParameterIsNullException instead of giving null, or one in which something is missing.
    template <class Token>
    std::shared_ptr<Token> NextNotNull() {
        auto token = Next<Token>();
        if (IsFinished(token.get())) return token;
        throw ParameterIsNullException();
    }

private:
    static bool IsFinished(const IPlayRuleParameterToken* token);
    std::shared_ptr<IPlayRuleParameterToken> Next(const ParameterType& type, int depth);
    std::shared_ptr<IPlayRuleParameterToken> TryRead(int depth);
    std::shared_ptr<IPlayRuleParameterToken> Read(int depth);
    const TokenClass& ReadClass();
    const std::string& ReadWord();

    PlayRuleParameter _parameter;
    std::size_t _index = 0;
};

}
