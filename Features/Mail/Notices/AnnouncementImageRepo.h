#pragma once

#include <map>
#include <string>

#include "Engine/Rendering/Sprite.h"
#include "Features/Mail/Fwd.h"
#include "Network/Requests/JoinedRequests.h"

namespace Nimb::Game {

// The pictures of notices, each loaded once. Addresses are those of the web, or of pictures that come with the game.
class AnnouncementImageRepo : public Object {
public:
    // Null when it cannot be loaded. The next time it is tried again.
    Task<Sprite*> GetAsync(std::string address);

private:
    struct Picture {
        Owned<Texture2D> Texture;
        Owned<Sprite> Sprite;
    };

    Task<Sprite*> DownloadAsync(std::string address);

    std::map<std::string, Picture> _cache;
    Network::JoinedRequests<std::string, Sprite*> _requests;
};

}
