#pragma once

#include "Data/Texts/FormattedTextKey.h"
#include "Features/MapEditor/Rules/Texts/PlayRuleTextBuilder.h"

namespace Nimb::Game {

// Says what a parameter stands for. Each class of tokens has a function for it in TokenTexts.cpp.
class TokenTexts {
public:
    TokenTexts(const PlayRuleTextBuilder& builder, const PlayRuleNames& names, const PlayRuleConstantRepo& constants)
        : Names(names), Constants(constants), _builder(builder) {}

    // Throws an ArgumentOutOfRangeException for a class without a function.
    std::string Of(const IPlayRuleParameterToken& token) const;
    // The name of what belongs there when there is none.
    template <class Token>
    std::string Of(const std::shared_ptr<Token>& token) const {
        return _builder.CreateText(token.get(), ParameterType::Of<Token>(), Constants);
    }
    // What authors have named. The kind of the token when that is gone.
    template <class Item, class Key>
    std::string NameOf(const IPlayRuleParameterToken& token, const std::vector<std::shared_ptr<Item>>& items,
                       Key Item::* id, Key key) const {
        const auto found = std::ranges::find(items, key, [&](const auto& item) { return (*item).*id; });
        return NameOf(token, found == items.end() ? nullptr : &(*found)->Name);
    }
    std::string NameOf(const IPlayRuleParameterToken& token, const std::string* name) const;

    std::string Say(const FormattedTextKey& text) const;

    const PlayRuleNames& Names;
    const PlayRuleConstantRepo& Constants;

private:
    const PlayRuleTextBuilder& _builder;
};

}
