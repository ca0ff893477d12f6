/*
 * Declares the road renderer, which is driven by a length field and a tile set and can be relit
 * from outside through ICustomLightRenderer.
 */
#pragma once

#include "Base/Geometry/TileModel.h"
#include "Base/Scenes/CustomLighting.h"
#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Objects/Component.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

class DayNightModelDynamicProvider;
class RoadCatalogRepo;

// A straight road away from its object, as long as an animation says.
class BuildRoadTutorialRenderer : public Component, public ICustomLightRenderer {
public:
    void ApplyLighting(const CustomLighting& lighting) override;

    void OnUpdate() override;
    static void Describe(ComponentRecord<BuildRoadTutorialRenderer>& record);

private:
    void Lay(int length);
    void AddTile(int place, ConnectionDigitArray connection);
    void AddSidewalks(Transform& tile, ConnectionDigitArray connection);
    Transform& AddPiece(const SceneObject& original, Transform& parent, const Vector4& picture);

    const RoadCatalogRepo* _roadCatalogRepo = nullptr;
    // In tiles.
    float _roadLength = 1;
    // Selects both the road tiles and the sidewalk catalog, so the two match.
    RoadTileCatalogKey _roadTileSet;
    Handle<DayNightModelDynamicProvider> _dayNightModelProvider;
    // The length laid last. It starts at -1, which differs from any road length of zero or more,
    // so the first update lays the road.
    int _spawnedRoadLength = -1;
    // Holds the instance materials of the pieces, so that lighting changes them and not the shared
    // originals.
    InstanceMaterialCollection _materialCollection;
};

}
