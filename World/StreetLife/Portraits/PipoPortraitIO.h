#pragma once

#include <set>

#include "Engine/Rendering/Image.h"
#include "Engine/Tasks/Task.h"
#include "World/Pipos/Fwd.h"

// Keeps pictures of Pipos among the player's data, so that they are taken once. Each is named by the hash of the looks.
namespace Nimb::Game::PipoPortraitIO {

std::filesystem::path PortraitPath();
std::set<int> GetSavedPortraitList();
// Throws for a file that cannot be read.
Task<Image> ReadAsync(int looksHash);
// Either whole or not at all.
Task<> WriteAsync(int looksHash, Image picture);
void DeleteAllSavedTextures();

}
