#pragma once

#include <string>
#include <vector>

#include "Base/Collections/SerializedDictionary.h"
#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "World/Catalogs/Fwd.h"

// Small tables of what the world is drawn with.
namespace Nimb::Game {

// Other materials for buildings, found by the names of theirs.
class BuildingMaterialReplacementCatalog : public Asset {
public:
    // The rules apply one after the other, each to what the last one gave.
    Material* Replace(Material* material) const;
    static void Describe(Record<BuildingMaterialReplacementCatalog>& record);

private:
    struct MaterialReplacement {
        Handle<Material> OriginalMaterial, ReplaceMaterial;
        static void Describe(Record<MaterialReplacement>& record);
    };
    std::vector<MaterialReplacement> _replacements;
};

class SkyBoxCatalog : public Asset {
public:
    std::vector<Handle<SceneObject>> SkyBoxes;

    // Throws an InvalidOperationException when there is none.
    SceneObject& operator[](std::string_view name) const;
    static void Describe(Record<SkyBoxCatalog>& record);
};

// The two ends of a track, in metres from the middle of its block.
struct TrainRail {
    Vector3Int OffsetPointA, OffsetPointB;
    static void Describe(Record<TrainRail>& record);
};

class TrainRailCatalog : public Asset {
public:
    SerializedDictionary<BlockKey, TrainRail> TrainRails;
    static void Describe(Record<TrainRailCatalog>& record);
};

class PrimitiveMeshCatalog : public Asset {
public:
    Handle<Mesh> Quad, Cube;
    static void Describe(Record<PrimitiveMeshCatalog>& record);
};

// How villages look from far above.
class VillageExploreAssetCatalog : public Asset {
public:
    Handle<SceneObject> MyVillageEffect;
    Handle<Mesh> MyVillageSkinMesh, OtherVillageSkinMesh;
    Handle<Material> MyVillageSkinMaterial, OtherVillageSkinMaterial, OutlineMaterial, NightLightMaterial;
    static void Describe(Record<VillageExploreAssetCatalog>& record);
};

class VillageRoamingObjectCatalog : public Asset {
public:
    // Put on a site that the player chooses.
    Handle<SceneObject> SelectSitePropRoot;
    static void Describe(Record<VillageRoamingObjectCatalog>& record);
};

}
