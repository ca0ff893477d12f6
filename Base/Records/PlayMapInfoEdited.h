#pragma once

#include <memory>
#include <string>

#include "Engine/Rendering/Texture.h"

namespace Nimb::Base {

// What a map's maker says of it. Several screens show the picture, and any of them may end last.
struct PlayMapInfoEdited {
    std::string MapName, Description;
    std::shared_ptr<Engine::Texture2D> Image;
    // Taken since the map was saved last.
    bool ThumbnailDirty = false;
};

}
