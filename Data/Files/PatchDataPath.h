#pragma once

#include <filesystem>

#include "Engine/Platform/Paths.h"

// Where the game data lies.
namespace Nimb::Data::PatchDataPath {

// What was downloaded.
inline std::filesystem::path GetDirectory() { return Engine::Paths::PersistentData() / "PatchData"; }
// A download that is not finished yet.
inline std::filesystem::path GetStageDirectory() { return Engine::Paths::PersistentData() / "PatchStage"; }
// What came with the program.
inline std::filesystem::path GetStreamingAssetsDirectory() { return Engine::Paths::StreamingAssets() / "PatchData"; }

}
