#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Features/MultiPlay/Model/Tokens/VariableTokens.h"

namespace Nimb::Game {

// A field is a token of its own, or a single word.
struct TokenField {
    // Null for a word.
    const ParameterType* Type = nullptr;
    std::shared_ptr<IPlayRuleParameterToken> (*GetToken)(const IPlayRuleParameterToken& owner) = nullptr;
    void (*SetToken)(IPlayRuleParameterToken& owner, std::shared_ptr<IPlayRuleParameterToken> token) = nullptr;
    std::string (*GetWord)(const IPlayRuleParameterToken& owner) = nullptr;
    // Throws a FormatException.
    void (*SetWord)(IPlayRuleParameterToken& owner, const std::string& word) = nullptr;
};

struct TokenClass {
    const ParameterType* Type = nullptr;
    std::shared_ptr<IPlayRuleParameterToken> (*Create)() = nullptr;
    // The first word of its text. Empty where the first field says enough, as a number does.
    std::string Prefix;
    // Scores and switches share a prefix, and this tells them apart.
    std::optional<PlayVariableType> VariableType;
    // The parameters are those fields that are tokens.
    std::vector<TokenField> Fields, Parameters;

    // In the order in which authors choose among them.
    static const std::vector<TokenClass>& All();
    // Throw an ArgumentOutOfRangeException for a class that is not among them.
    static const TokenClass& Of(const IPlayRuleParameterToken& token);
    static const TokenClass& Of(const ParameterType& type);
};

}
