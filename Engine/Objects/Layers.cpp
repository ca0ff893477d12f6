/*
 * Turns three layer names into their numbers by exact comparison. Other names throw, even those of
 * layers the enum has.
 */
#include "Engine/Objects/Layers.h"

#include <string>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

int LayerByName(std::string_view name) {
    if (name == "Ignore Raycast") return IgnoreRaycastLayer;
    if (name == "RenderTexture") return RenderTextureLayer;
    if (name == "StockInstanceAreaBlocker") return StockInstanceAreaBlockerLayer;
    throw KeyNotFoundException("There is no layer \"" + std::string(name) + "\".");
}

}
