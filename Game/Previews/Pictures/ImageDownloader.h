#pragma once

#include <string>
#include <utility>

#include "Engine/Rendering/Texture.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game::ImageDownloader {

// Whether it has come. If not, the texture is a small blank one.
Task<std::pair<bool, Owned<Texture2D>>> TryDownload(std::string url);
// Null when it has not come, or for no address.
Task<Owned<Texture2D>> DownloadOrDefault(std::string url);

}
