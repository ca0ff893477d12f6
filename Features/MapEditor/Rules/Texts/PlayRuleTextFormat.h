#pragma once

#include <string>
#include <vector>

#include "Data/Texts/TextArgument.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Game {

// The sentence of a rule while one of its parameters is chosen. Once that is known in part, the sentence is final, so
// that whoever asks for the rest shows it as it is.
class PlayRuleTextFormat {
public:
    explicit PlayRuleTextFormat(std::string fullText) : _fullText(std::move(fullText)) {}
    PlayRuleTextFormat(const PlayRuleTextBuilder& builder, const TextKey& format, std::vector<TextArgument> parameters,
                       int index)
        : _builder(&builder), _format(format), _parameters(std::move(parameters)), _index(index) {}

    // With the name of what is chosen.
    std::string ToString(const ParameterType& parameterType) const;
    PlayRuleTextFormat ToFormat(const ParameterType& parameterType) const;
    PlayRuleTextFormat ToFormat(const IPlayRuleParameterToken& token, const PlayRuleConstantRepo& constants) const;

private:
    std::string Fill(const std::string& parameter) const;

    std::string _fullText;
    // Null once the sentence is final.
    const PlayRuleTextBuilder* _builder = nullptr;
    TextKey _format;
    std::vector<TextArgument> _parameters;
    int _index = 0;
};

}
