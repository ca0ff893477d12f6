#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Rendering/Sprite.h"
#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// The pictures of the shop, from the web or from the game's assets. Each is loaded once and stays for the scene.
class CashShopImageRepo : public Object {
public:
    // Null when it cannot be had now. The next one to ask tries again.
    Task<Sprite*> GetAsync(std::string url);

private:
    Task<Sprite*> LoadAsync(std::string url);
    Task<Sprite*> RequestSpriteAsync(std::string url);

    std::unordered_map<std::string, Task<Sprite*>> _loads;
    std::vector<std::pair<Owned<Texture2D>, Owned<Sprite>>> _downloads;
};

}
