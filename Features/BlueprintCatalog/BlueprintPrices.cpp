/*
 * Prices a blueprint by its grade and block count.
 */
#include "Features/BlueprintCatalog/BlueprintPrices.h"

#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"

namespace Nimb::Game {

BlockPiece PriceOf(const BlueprintRecord& blueprint, int blockCount, const BlueprintSettings& settings) {
    // Null for a blueprint that is no preset; then no price of its own is passed on.
    const auto* preset = dynamic_cast<const PresetBlueprintRecord*>(&blueprint);
    return settings.BlueprintPrice.Calculate(blueprint.Grade, blockCount,
                                             preset ? preset->BlockPiecePrice : std::nullopt);
}

}
