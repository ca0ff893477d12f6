#pragma once

#include "Engine/Assets/AssetKind.h"
#include "Server/Content/PatchData.h"

namespace Nimb::Server {

// The shapes of all blocks, which come with their models.
Engine::LoadedAsset ReadBlockTemplates();
// Adds each building with the steps in which players put it up, and the places of its residents. The tutorials of the
// tables get the same steps.
void AddBuildingFiles(FileTree& files);

}
