/*
 * Holds keyword sets and the values and keywords that all shaders share, both made at first use.
 */
#include "Engine/Rendering/Shader.h"

#include <algorithm>

namespace Nimb::Engine {

void KeywordSet::Enable(InternedText keyword) {
    // Enabling does not count: after two calls for the same keyword, a single Disable switches it
    // off.
    if (!IsEnabled(keyword)) _keywords.push_back(keyword);
}

void KeywordSet::Disable(InternedText keyword) { std::erase(_keywords, keyword); }

bool KeywordSet::IsEnabled(InternedText keyword) const {
    return std::ranges::find(_keywords, keyword) != _keywords.end();
}

Shader::Shader(std::string name, int renderQueue, std::vector<ShaderPass> passes)
    : Asset(std::move(name)), _renderQueue(renderQueue), _passes(std::move(passes)) {}

ShaderValues& Shader::Globals() {
    static ShaderValues values;
    return values;
}

KeywordSet& Shader::GlobalKeywords() {
    static KeywordSet keywords;
    return keywords;
}

}
