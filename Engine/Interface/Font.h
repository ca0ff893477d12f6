#pragma once

#include "Engine/Objects/EngineObject.h"

namespace Nimb::Engine {

// A family of letters that the system has. What it lacks comes from other families, in the forms of the language: the
// same Chinese character looks different in Japanese and in Korean.
class Font final : public Asset {
public:
    // The language has two letters, such as "ja".
    explicit Font(const std::string& family, std::string language = {})
        : Asset(family), Language(std::move(language)) {}

    const std::string Language;

    static Font& Default();
};

}
