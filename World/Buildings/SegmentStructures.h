#pragma once

#include <vector>

#include "Base/Records/StructureModel.h"
#include "World/Buildings/SegmentAppearance.h"

namespace Nimb::Game {

// What a building consists of.
struct SegmentBody {
    StructureModel Blocks;
    // Built by the player, or read from the template of the building. Neither for a building without blocks.
    bool IsCustom = false;
    bool IsTemplate = false;
    // Where anybody may stand.
    std::vector<PipoMannequinState> Places;
};

class SegmentStructures : public Object {
public:
    SegmentStructures(StructureRepo& structures, MannequinTemplateRepo& mannequins,
                      const WorldRenderingSettings& settings)
        : _structures(structures), _mannequins(mannequins), _settings(settings) {}

    SegmentBody Load(const SegmentAppearanceDef& appearance) const;
    int GetMeshKey(const SegmentAppearanceDef& appearance, bool useTemplate);

private:
    StructureRepo& _structures;
    MannequinTemplateRepo& _mannequins;
    const WorldRenderingSettings& _settings;
    int _meshIndex = 1;
};

}
