/*
 * Downloads category pictures by their address and keeps them as sprites, so a picture that was
 * loaded once is not fetched again.
 */
#include "Features/BlueprintCatalog/Magazine/BlueprintMagazineCategoryImageRepo.h"

#include "Engine/Assets/TextureDownload.h"
#include "Engine/Core/Log.h"

namespace Nimb::Game {

Task<Sprite*> BlueprintMagazineCategoryImageRepo::GetImageAsync(std::string url) {
    if (const auto cached = _cachedImage.find(url); cached != _cachedImage.end()) co_return &*cached->second.Sprite;
    co_return co_await _requests.Get(url, [&] { return DownloadAsync(url); });
}

Task<Sprite*> BlueprintMagazineCategoryImageRepo::DownloadAsync(std::string url) {
    constexpr double timeout = 15;
    constexpr std::int64_t largestSize = 4 << 20;
    TextureDownload download = co_await DownloadTextureAsync(url, timeout, largestSize);
    // Checked before members are touched, as the repo may have gone during the download.
    if (!IsAlive()) throw OperationCancelledException();
    if (!download.Texture) {
        Log::Error(
            "[BlueprintMagazineCategoryImageRepo] 도면매거진 카테고리 이미지 다운로드에 실패하였습니다. Error: " +
                download.Error,
            this);
        // A failure is not cached, so a later call tries again.
        co_return nullptr;
    }
    // The sprite is made before the texture is moved into the cache, which owns both.
    auto sprite = MakeOwned<Sprite>(*download.Texture);
    const Image& image = _cachedImage[url] = {std::move(download.Texture), std::move(sprite)};
    co_return &*image.Sprite;
}

}
