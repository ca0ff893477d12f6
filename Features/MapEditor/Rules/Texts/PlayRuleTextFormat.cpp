/*
 * Keeps a sentence open while one of its parameters is chosen. ToString fills the place with a
 * name for now, and ToFormat returns a new object that holds only the finished text. That object
 * has no builder, so later calls give the same text whatever they are passed.
 */
#include "Features/MapEditor/Rules/Texts/PlayRuleTextFormat.h"

#include "Features/MapEditor/Rules/Texts/PlayRuleTextBuilder.h"
#include "Features/MultiPlay/Model/Tokens/PlayRuleParameterToken.h"

namespace Nimb::Game {

std::string PlayRuleTextFormat::ToString(const ParameterType& parameterType) const {
    return _builder ? Fill(_builder->GetParameterName(parameterType)) : _fullText;
}

PlayRuleTextFormat PlayRuleTextFormat::ToFormat(const ParameterType& parameterType) const {
    return PlayRuleTextFormat(ToString(parameterType));
}

PlayRuleTextFormat PlayRuleTextFormat::ToFormat(const IPlayRuleParameterToken& token,
                                                const PlayRuleConstantRepo& constants) const {
    if (!_builder) return *this;
    return PlayRuleTextFormat(Fill(_builder->CreateText(&token, token.TokenType(), constants)));
}

std::string PlayRuleTextFormat::Fill(const std::string& parameter) const {
    // Filling a copy leaves _parameters as it was, so the same format can be filled again for
    // another choice.
    std::vector<TextArgument> parameters = _parameters;
    parameters.at(static_cast<std::size_t>(_index)) = _builder->GetColoredText(parameter, _index);
    return _builder->Fill(_format, parameters);
}

}
