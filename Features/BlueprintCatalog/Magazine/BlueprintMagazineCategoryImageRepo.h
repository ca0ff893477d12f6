#pragma once

#include <string>
#include <unordered_map>

#include "Engine/Rendering/Sprite.h"
#include "Engine/Rendering/Texture.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Network/Requests/JoinedRequests.h"

namespace Nimb::Game {

// The pictures of categories that the server has made up, which lie in the web.
class BlueprintMagazineCategoryImageRepo : public Object {
public:
    // Null when it cannot be had now.
    Task<Sprite*> GetImageAsync(std::string url);

private:
    struct Image {
        Owned<Texture2D> Texture;
        Owned<Engine::Sprite> Sprite;
    };

    Task<Sprite*> DownloadAsync(std::string url);

    std::unordered_map<std::string, Image> _cachedImage;
    Network::JoinedRequests<std::string, Sprite*> _requests;
};

}
