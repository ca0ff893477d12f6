#pragma once

#include <filesystem>

namespace Nimb::Engine::Paths {

// What the player keeps: preferences, databases, downloaded data. Made when it is missing.
std::filesystem::path PersistentData();
// What may be gone at any time.
std::filesystem::path TemporaryCache();
// Where the player looks for pictures and films; not made when it is missing.
std::filesystem::path Pictures();
// Files that came with the program, only for reading.
std::filesystem::path StreamingAssets();

// Lets tests and tools keep their files apart from the player's.
void SetPersistentData(std::filesystem::path folder);

}
