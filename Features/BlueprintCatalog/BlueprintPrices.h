#pragma once

#include "Base/Types/Amounts.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Game {

// What a blueprint costs that consists of so many blocks.
BlockPiece PriceOf(const BlueprintRecord& blueprint, int blockCount, const BlueprintSettings& settings);

}
