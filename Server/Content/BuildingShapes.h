#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Base/Records/StructureFiles.h"
#include "Base/Records/StructureModel.h"
#include "Server/Content/PatchData.h"

namespace Nimb::Server {

// Finds a block by its code name, such as "CubeCream".
using FindBlock = std::function<Base::BlockKey(std::string_view codeName)>;

struct BuildingShape {
    std::string Name;
    // Its footprint.
    int ChunkWidth, ChunkLength;
    Base::StructureModel Blocks;
    // Where those stand who work there.
    Base::MannequinModelSerde Places = {};
};

// All buildings that the tables name, made of blocks.
std::vector<BuildingShape> MakeBuildingShapes(const FindBlock& findBlock);

}
