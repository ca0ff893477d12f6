#pragma once

#include <optional>
#include <string>

#include "Engine/Core/TypeName.h"
#include "Features/MultiPlay/Model/Contexts/ContextTypes.h"
#include "Features/MultiPlay/Model/Fwd.h"

namespace Nimb::Game {

// What a parameter has to be: a class of tokens, or an interface of several. There is one object for each of them.
struct ParameterType {
    // Such as "INumberTypeToken", after which texts are named.
    std::string Name;
    bool (*Holds)(const IPlayRuleParameterToken& token);
    // Such tokens can only be chosen where there is something of this type to choose from.
    std::optional<ContextType> RequireContext;

    template <class Token>
    static const ParameterType& Of();
    // Whether tokens of a class can stand for it.
    bool Accepts(const ParameterType& tokenClass) const;
    // Throws an InvalidCastException for a token that cannot. Null can.
    void Check(const IPlayRuleParameterToken* token) const;
    bool operator==(const ParameterType& other) const { return this == &other; }
};

template <class Token>
const ParameterType& ParameterType::Of() {
    static const ParameterType type = [] {
        ParameterType made{TypeName<Token>(), [](const IPlayRuleParameterToken& token) {
                               return dynamic_cast<const Token*>(&token) != nullptr;
                           }};
        if constexpr (requires { Token::RequireContext; }) made.RequireContext = Token::RequireContext;
        return made;
    }();
    return type;
}

}
