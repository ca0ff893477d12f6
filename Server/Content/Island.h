#pragma once

#include <vector>

#include "Base/Geometry/Cell.h"
#include "Server/Content/PatchData.h"

namespace Nimb::Server::Island {

inline constexpr const char* Title = "Sample";

// The cells on which villages can lie, the middle of the island first.
const std::vector<Base::GCell2>& VillageCells();
void AddFiles(FileTree& files);

}
