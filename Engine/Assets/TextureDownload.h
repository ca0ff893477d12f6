#pragma once

#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

// A picture from the web. Either there is a texture or an error.
struct TextureDownload {
    Owned<Texture2D> Texture;
    std::string Error = {};
};

// Always completes. The time-out is in seconds. Larger files, in bytes, are broken off, and pictures that are wider or
// higher than 2048 are not unpacked.
Task<TextureDownload> DownloadTextureAsync(std::string url, double timeout = 15, std::int64_t largestSize = 1 << 20);

}
