#pragma once

#include <filesystem>
#include <string>

#include "Features/Sharing/Fwd.h"

// Ways out of the game. The player hears how each went.
namespace Nimb::Game::ShareUtils {

// Into the player's own pictures. The texture may go as soon as this returns.
void SaveTexture(const Texture2D& texture, Alert& alert);
void SaveVideo(const std::filesystem::path& filePath, Alert& alert);
void CopyDeepLink(const std::string& deepLink, Alert& alert);

}
