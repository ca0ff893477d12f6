/*
 * Downloads textures and offers two answers to a failure: a blank texture of 2 by 2 with a false
 * flag, or null.
 */
#include "Game/Previews/Pictures/ImageDownloader.h"

#include "Engine/Assets/TextureDownload.h"

namespace Nimb::Game {

// The address is taken by value, since the task may still need it when the caller's string is
// gone.
Task<std::pair<bool, Owned<Texture2D>>> ImageDownloader::TryDownload(std::string url) {
    TextureDownload download = co_await DownloadTextureAsync(std::move(url));
    if (download.Texture) co_return std::pair(true, std::move(download.Texture));
    co_return std::pair(false, MakeOwned<Texture2D>(2, 2));
}

Task<Owned<Texture2D>> ImageDownloader::DownloadOrDefault(std::string url) {
    if (url.empty()) co_return nullptr;
    auto [hasCome, texture] = co_await TryDownload(std::move(url));
    co_return hasCome ? std::move(texture) : nullptr;
}

}
