/*
 * Loads shop pictures by address and shares each load among all who ask for it. The task itself is
 * kept, so a second caller waits for the load already running. Failures are logged, given back as
 * null and forgotten.
 */
#include "Features/Shop/Offers/CashShopImageRepo.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/TextureDownload.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger imageLogger("CashShopImageRepo");
constexpr double timeout = 15;
constexpr std::int64_t largestFile = 8 * 1024 * 1024;

}

Task<Sprite*> CashShopImageRepo::GetAsync(std::string url) {
    if (const auto known = _loads.find(url); known != _loads.end()) return known->second;
    const Task<Sprite*> load = LoadAsync(url);
    // A load that failed at once has already run its own erase, so storing it now would keep the
    // failure. One still running is stored and removes itself if it fails.
    if (!load.IsCompleted() || load.GetResult()) _loads.emplace(url, load);
    return load;
}

Task<Sprite*> CashShopImageRepo::LoadAsync(std::string url) {
    Sprite* sprite = nullptr;
    try {
        sprite = co_await RequestSpriteAsync(url);
    } catch (const Exception&) {
        imageLogger.Exception(std::current_exception());
    }
    if (!sprite) _loads.erase(url);
    co_return sprite;
}

Task<Sprite*> CashShopImageRepo::RequestSpriteAsync(std::string url) {
    if (url.empty()) co_return nullptr;
    // Without "://" the text names an asset of the game; otherwise it is downloaded.
    if (url.find("://") == std::string::npos)
        co_return co_await AssetCatalog::Instance().LoadAsync<Sprite>(std::move(url));
    TextureDownload download = co_await DownloadTextureAsync(std::move(url), timeout, largestFile);
    if (!download.Texture) co_return nullptr;
    auto sprite = MakeOwned<Sprite>(*download.Texture);
    // The sprite is made from the texture, so both are kept together.
    _downloads.emplace_back(std::move(download.Texture), std::move(sprite));
    co_return _downloads.back().second.get();
}

}
