#pragma once

#include "Features/BuildMode/Steps/ConnectionAnalysis.h"

namespace Nimb::Game {

// The blocks in groups, each of which can stand once the earlier ones do. What nothing holds comes last. Blocks that
// players cannot put there by hand are no longer placeable.
std::vector<std::vector<BlockConnectionElement>> CollectBlocksByPlacementOrder(
    const ConnectionAnalyzeResult& structure);

}
