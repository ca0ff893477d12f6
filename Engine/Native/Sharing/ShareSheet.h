#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "Engine/Rendering/Fwd.h"

// Hands something to other programs. On a desktop, pictures and films are saved among the player's pictures, whose
// folder then opens; links are copied.
namespace Nimb::Engine::ShareSheet {

enum class Result { Unknown, Shared, NotShared };
// With where it went.
using Shared = std::function<void(Result result, const std::string& target)>;

void SharePicture(const Texture2D& picture, const std::string& fileName, Shared shared = nullptr);
void ShareVideo(const std::filesystem::path& video, Shared shared = nullptr);
void ShareLink(const std::string& url, const std::string& text, Shared shared = nullptr);

}
