#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Data/Tables/Pipos/RandomPipoTables.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// The looks of Pipos that belong to nobody, by chance.
class VariousRandomPipoAppearanceProvider : public Object {
public:
    VariousRandomPipoAppearanceProvider(const VariousRandomPipoPoolTable& pools,
                                        const VariousRandomPipoPartsPoolTable& parts, const PipoPresetTable& presets)
        : _pools(pools), _parts(parts), _presets(presets) {}

    PipoAppearance PickGeneralRandom() const { return Pick(VariousRandomPipoAppearancePoolKeys::Random); }
    PipoAppearance Pick(VariousRandomPipoAppearancePoolKey pool) const { return PickAppearance(_pools[pool]); }
    PipoAppearance PickAppearance(const VariousRandomPipoPoolInfo& pool) const;
    // Nothing for an empty pool, which is logged.
    OptionalPipoFashionKey PickFashion(std::optional<VariousRandomPipoAppearancePartsPoolKey> pool) const;

private:
    void PickAccessories(const VariousRandomPipoPoolInfo& pool, PipoAppearance& appearance) const;

    const VariousRandomPipoPoolTable& _pools;
    const VariousRandomPipoPartsPoolTable& _parts;
    const PipoPresetTable& _presets;
};

// For Pipos that walk around a rectangle.
namespace PipoCalculator {

// Both begin at the far corner. The place is relative to the near one.
Vector2 GetPositionFromProgress(float progress, const Rect& route);
// Runs around the unit square as the progress goes from 0 to 1. The ratio is the share of the upright sides.
Vector2 SampleSquareWave(float progress, float ratio);

}

}
