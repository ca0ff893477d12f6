#pragma once

namespace Nimb::Game {

// How much the roaming world may draw.
class WorldRenderingSettings {
public:
    // Otherwise buildings that look alike share their meshes.
    bool DisableStructureReuse = false;
    // Of all combined buildings that are visible.
    int MaxDetailVertexCount = 6'500'000;
    // In buildings.
    int MaxSegmentPipoCount = 128;
};

}
