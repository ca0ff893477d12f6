#pragma once

#include <memory>
#include <unordered_map>

#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Rendering/Texture.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Game/Previews/Fwd.h"
#include "Network/Requests/JoinedRequests.h"

namespace Nimb::Game {

// While anybody holds it, no picture is given up. Lists of maps do, since they show many.
struct PlayMapTextureRemoveIgnoreFlag : Object, ObjectSetFlag {};

struct PlayMapTextureRepoData {
    std::shared_ptr<Texture2D> Texture;
    // In seconds since the program began.
    double LastAccessTime = 0;
    // When a picture that could not be had may be asked for again.
    std::optional<double> RetryTime = {};
};

// The pictures of play maps, each of which comes once. Those of the player's own maps stay as long as the scene does,
// the others until nobody has asked for them for ten minutes.
class PlayMapTextureRepo : public Object, public ITickable, public Framework::IPlayMapTextureRepo {
public:
    using Interfaces = Types<ITickable, Framework::IPlayMapTextureRepo>;

    PlayMapTextureRepo(PlayMapTextureRemoveIgnoreFlag& removeIgnoreFlag, const PlayMapInfoRecordSet& ownMaps);

    // A small blank one when it cannot be had. Whoever shows a texture may keep it for longer than the repository.
    Task<std::shared_ptr<Texture>> GetTextureAsync(PlayMapGuid map, std::string url) override;
    // One that the player has just taken.
    void AddMyMapTexture(PlayMapGuid map, std::shared_ptr<Texture2D> texture);

    void Tick() override;

private:
    using Cache = std::unordered_map<PlayMapGuid, PlayMapTextureRepoData>;

    // Counts as a look at it.
    std::shared_ptr<Texture2D> Find(PlayMapGuid map);
    Task<> DownloadAsync(PlayMapGuid map, std::string url);

    PlayMapTextureRemoveIgnoreFlag& _removeIgnoreFlag;
    const PlayMapInfoRecordSet& _ownMaps;
    Cache _myTextures, _textures;
    Network::JoinedRequests<PlayMapGuid, void> _requests;
    double _lastSweep = 0;
    Subscription _sweepLater;
};

}
