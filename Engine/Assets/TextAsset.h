#pragma once

#include "Engine/Objects/EngineObject.h"

namespace Nimb::Engine {

// A file as it is, be it text or not.
class TextAsset : public Asset {
public:
    explicit TextAsset(std::string content) : Content(std::move(content)) {}

    std::string Content;
};

}
