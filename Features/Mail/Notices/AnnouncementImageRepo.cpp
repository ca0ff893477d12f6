/*
 * Gives the sprite for an address. Without "://" the address goes to the AssetCatalog; otherwise
 * GetAsync looks into _cache first and then asks _requests, which has DownloadAsync fetch the
 * picture and store it. Downloaded sprites belong to the repo, so their pointers must not be used
 * after it is gone.
 */
#include "Features/Mail/Notices/AnnouncementImageRepo.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/TextureDownload.h"
#include "Engine/Core/Log.h"

namespace Nimb::Game {

namespace {

constexpr double timeoutSeconds = 15;
constexpr std::int64_t largestFile = 1 << 20;

Task<Sprite*> LoadFromGameAsync(std::string address) {
    // A failed asset ends in null like a failed download, so callers have one case to check.
    try {
        co_return co_await AssetCatalog::Instance().LoadAsync<Sprite>(std::move(address));
    } catch (const std::exception&) {
        Log::Error("[AnnouncementImageRepo] " + DescribeError(std::current_exception()));
        co_return nullptr;
    }
}

}

Task<Sprite*> AnnouncementImageRepo::GetAsync(std::string address) {
    if (address.find("://") == std::string::npos) return LoadFromGameAsync(std::move(address));
    const auto known = _cache.find(address);
    if (known != _cache.end()) return Task<Sprite*>::FromResult(known->second.Sprite.get());
    return _requests.Get(address, [&] { return DownloadAsync(address); });
}

Task<Sprite*> AnnouncementImageRepo::DownloadAsync(std::string address) {
    TextureDownload download = co_await DownloadTextureAsync(address, timeoutSeconds, largestFile);
    // Returns before the cache is touched, so a failure is not remembered.
    if (!download.Texture) {
        Log::Warning("[AnnouncementImageRepo] " + address + ": " + download.Error);
        co_return nullptr;
    }
    auto sprite = MakeOwned<Sprite>(*download.Texture);
    // Taken before the move below empties the owner. The sprite itself stays in place, so the
    // pointer remains good.
    Sprite* shown = sprite.get();
    // Picture declares its texture before its sprite, so the sprite is destroyed first and never
    // outlives the texture it was made from.
    _cache.emplace(std::move(address), Picture{std::move(download.Texture), std::move(sprite)});
    co_return shown;
}

}
