#pragma once

#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

// A picture from the web. Either there is a texture or an error.
struct TextureDownload {
    Owned<Texture2D> Texture;
    std::string Error = {};
};

// Always completes. The time-out is in seconds; 0 waits for ever. Larger files, in bytes, are broken off; 0 takes any.
Task<TextureDownload> DownloadTextureAsync(std::string url, double timeout = 0, std::int64_t largestSize = 0);

}
