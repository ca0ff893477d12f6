#pragma once

#include <vector>

#include "Base/Records/PinGroupKey.h"
#include "Engine/Core/Curve.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Framework/Pins/Fwd.h"

namespace Nimb::Framework {

// The levels on which a group is seen, both included.
struct PinZoomLevelRange {
    int From = 0;
    int To = 0;

    static void Describe(Record<PinZoomLevelRange>& record);
};

struct PinVisibilityConfig {
    PinGroupKey Key{};
    PinZoomLevelRange ZoomLevelRange;
    // By the place within that range, from 0 to 1. Without keys the pins keep their size.
    Curve ScaleCurve;
    // Of several bubbles over one building, the one with the smallest number is shown.
    int Priority = 0;

    static void Describe(Record<PinVisibilityConfig>& record);
};

// Says from where the pins over the world are seen, and how large.
struct PinVisibilityConfigTable : Asset {
    // That of the asset catalog, or one that suits the game as it is.
    static const PinVisibilityConfigTable& Default();

    // Throws a KeyNotFoundException for a group without a row.
    const PinVisibilityConfig& operator[](PinGroupKey key) const;
    // From the nearest to the farthest camera.
    std::pair<int, int> DistanceRange(PinZoomLevelRange levels) const;

    std::vector<PinVisibilityConfig> Data;
    // Where each zoom level ends, in ascending order.
    std::vector<int> ZoomLevelDistance;
    // How far the camera must be past that for the level to change.
    float Resistance = 0;
    float ScaleFactor = 1;

    static void Describe(Record<PinVisibilityConfigTable>& record);
};

}
