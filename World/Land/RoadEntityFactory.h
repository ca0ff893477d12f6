#pragma once

#include <memory>
#include <span>
#include <vector>

#include "Base/Geometry/TileModel.h"
#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Entities/RenderMesh.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

class SidewalkCreator;

// Lays the roads of a village, with sidewalks wherever they do not go on, and with street lights.
class RoadEntityFactory : public ComponentSystem {
public:
    RoadEntityFactory(const RoadTileTable& tiles, const RoadCatalogRepo& catalogs);
    ~RoadEntityFactory() override;

    // Tiles of the set 0 are bare ground. Those of an unknown set are logged and left out.
    void Create(const FCell2& cell, std::span<const RoadTileModel> tiles);
    // Whatever was laid at the places of the tiles goes, also where the new one is bare ground.
    void CreateOrReplace(const FCell2& cell, std::span<const RoadTileModel> tiles);
    void Destroy(const FCell2& cell, std::span<const RoadTileModel> tiles);
    void DestroyAll(const FCell2& cell);

private:
    void OnCreate() override;
    std::vector<RoadTileModel> SelectKnown(std::span<const RoadTileModel> tiles) const;
    NativeArray<Entity> CreateTiles(const FCell2& cell, std::span<const RoadTileModel> tiles);
    void CreateLights(const FCell2& cell, std::span<const RoadTileModel> tiles, std::span<const Entity> groups);

    const RoadTileTable& _tiles;
    const RoadCatalogRepo& _catalogs;
    RenderMesh _tileMesh;
    std::unique_ptr<SidewalkCreator> _sidewalks;
    const Archetype* _tileArchetype = nullptr;
    const Archetype* _lightArchetype = nullptr;
    int _lastGroup = 0;
};

// Clears single places, whatever is laid there.
class RoadTileEntityDestroySystem : public ComponentSystem {
public:
    void DestroyTile(const FCell2& cell, const CChunk2& position);
    void DestroyAllTile(const FCell2& cell);
};

}
