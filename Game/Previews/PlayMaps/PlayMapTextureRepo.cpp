/*
 * Gives out pictures of play maps from two caches, one for the player's own maps and one for the
 * others, and downloads what neither has. GetTextureAsync looks in both, waits for the request for
 * that map and looks again. A failed download is kept like a picture, but with a time after which
 * it counts as missing. Tick clears old entries from the second cache alone.
 */
#include "Game/Previews/PlayMaps/PlayMapTextureRepo.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Previews/Pictures/ImageDownloader.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger mapPictureLogger("PlayMapTextureRepo");
// In seconds.
constexpr double timeKept = 600, timeBetweenSweeps = 60, timeBeforeRetry = 60;

const Framework::RegisterMainScenePart registeredPlayMapPictures("PlayMapPictures", [](Container& container) {
    container.BindSingle<PlayMapTextureRemoveIgnoreFlag>();
    container.BindInterfacesAndSelfSingle<PlayMapTextureRepo>();
});

}

PlayMapTextureRepo::PlayMapTextureRepo(PlayMapTextureRemoveIgnoreFlag& removeIgnoreFlag,
                                       const PlayMapInfoRecordSet& ownMaps)
    : _removeIgnoreFlag(removeIgnoreFlag),
      _ownMaps(ownMaps),
      _sweepLater(removeIgnoreFlag.OnFlagChanged.Subscribe([this](bool isOn) {
          // Puts the next sweep off by a full interval, so pictures that grew old under the flag
          // aren't dropped the moment it goes off.
          if (!isOn) _lastSweep = Time::UnscaledNow();
      })) {}

std::shared_ptr<Texture2D> PlayMapTextureRepo::Find(PlayMapGuid map) {
    for (Cache* cache : {&_myTextures, &_textures}) {
        const auto known = cache->find(map);
        if (known == cache->end()) continue;
        PlayMapTextureRepoData& data = known->second;
        // A blank picture that is due for another try counts as missing, which makes
        // GetTextureAsync download again.
        if (data.RetryTime && Time::UnscaledNow() >= *data.RetryTime) continue;
        data.LastAccessTime = Time::UnscaledNow();
        return data.Texture;
    }
    return nullptr;
}

Task<std::shared_ptr<Texture>> PlayMapTextureRepo::GetTextureAsync(PlayMapGuid map, std::string url) {
    if (const auto known = Find(map)) co_return known;
    const std::function<Task<>()> download = [&] { return DownloadAsync(map, url); };
    co_await _requests.Get(map, download);
    co_return Find(map);
}

Task<> PlayMapTextureRepo::DownloadAsync(PlayMapGuid map, std::string url) {
    auto [hasCome, texture] = co_await ImageDownloader::TryDownload(url);
    if (!hasCome) mapPictureLogger.Error("GetTexture Fail => url : " + url);
    texture->Name = map.ToString();
    // One that the player has taken meanwhile is newer.
    const auto own = _myTextures.find(map);
    if (own != _myTextures.end() && !own->second.RetryTime) co_return;
    PlayMapTextureRepoData data{.Texture = std::move(texture), .LastAccessTime = Time::UnscaledNow()};
    // A failure at second 100 gives out the blank picture until 160.
    if (!hasCome) data.RetryTime = data.LastAccessTime + timeBeforeRetry;
    (_ownMaps.Has(map) ? _myTextures : _textures)[map] = std::move(data);
}

void PlayMapTextureRepo::AddMyMapTexture(PlayMapGuid map, std::shared_ptr<Texture2D> texture) {
    // Has no retry time, by which DownloadAsync knows that it must not overwrite this picture.
    _myTextures[map] = {.Texture = std::move(texture), .LastAccessTime = Time::UnscaledNow()};
}

void PlayMapTextureRepo::Tick() {
    const double now = Time::UnscaledNow();
    if (_textures.empty() || _removeIgnoreFlag || now - _lastSweep < timeBetweenSweeps) return;
    _lastSweep = now;
    // A picture last asked for at second 100 goes with the first sweep from 700 on.
    std::erase_if(_textures, [&](const auto& entry) { return now - entry.second.LastAccessTime >= timeKept; });
}

}
