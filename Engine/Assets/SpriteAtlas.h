#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {

// One texture with many pictures, by the names of their sprites.
class SpriteAtlas : public Asset {
public:
    Handle<Engine::Texture> Texture;
    // In pixels, from the lower left corner.
    Dictionary<std::string, Rect> Sprites;

    // Asks for an atlas by its name; whoever listens answers with it or with null. Sprites from files bring their own
    // texture, so this is for content that is made while the program runs.
    using Answer = std::function<void(SpriteAtlas*)>;
    static Event<const std::string&, const Answer&>& OnRequested();

    static void Describe(Record<SpriteAtlas>& record);
};

}
