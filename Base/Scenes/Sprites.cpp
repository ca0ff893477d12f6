/*
 * Makes a new scene object with a SpriteRenderer that shows the given sprite, and returns the
 * renderer.
 */
#include "Base/Scenes/Sprites.h"

#include "Base/Scenes/SceneObjects.h"

namespace Nimb::Base {

SpriteRenderer& InstantiateGO(Sprite& sprite, std::string name) {
    auto& renderer = ObjectHelper::InstantiateGO<SpriteRenderer>(std::move(name));
    renderer.Sprite = sprite;
    return renderer;
}

}
