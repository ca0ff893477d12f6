#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "Engine/Rendering/Fwd.h"

// The player's own pictures and films: albums are folders there. A file that exists is never replaced.
namespace Nimb::Engine::Gallery {

enum class Permission { Denied, Granted };
// With the path of the new file, or an empty one after a failure.
using Saved = std::function<void(const std::filesystem::path& path)>;

// The texture may go as soon as this returns.
Permission SavePicture(const Texture2D& picture, const std::string& album, const std::string& fileName, Saved saved);
Permission SaveVideo(const std::filesystem::path& video, const std::string& album, const std::string& fileName,
                     Saved saved);

}
