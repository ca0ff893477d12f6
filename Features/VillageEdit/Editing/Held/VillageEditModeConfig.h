#pragma once

#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// How a building looks in the player's hand.
class VillageEditModeConfig : public Asset {
public:
    struct MaterialLink {
        Handle<Material> Original, Replacement;
        static void Describe(Record<MaterialLink>& record);
    };

    // On taken ground.
    Color ErrorColor{1, 87 / 255.0f, 87 / 255.0f, 60 / 255.0f};
    // Materials that can be tinted, in place of those of buildings.
    std::vector<MaterialLink> SegmentHandleMaterialMap;
    Color OutlineColor = Color::White;
    // The plate that the building stands on, as large as its ground but for this much.
    Handle<Mesh> Cube;
    Handle<Material> SelectGroundMaterial;
    Vector3 SelectGroundAfford{-1, 0, -1};
    float SelectGroundYOffset = -0.5f;

    static void Describe(Record<VillageEditModeConfig>& record);
};

}
