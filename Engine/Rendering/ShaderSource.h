#pragma once

#include <string>
#include <vector>

#include "Engine/Core/InternedText.h"

namespace Nimb::Engine {

// A shader file with its includes put in place.
struct ShaderSource {
    std::string Text;
    // The switches that it names in "#pragma keywords A B".
    std::vector<InternedText> Keywords;
};

// Raises a file-not-found error for the file or for one that it includes.
ShaderSource LoadShaderSource(const std::string& file);

}
