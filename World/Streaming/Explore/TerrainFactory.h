#pragma once

#include <unordered_map>
#include <vector>

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Entities/EntityManager.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Rendering/Material.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

// Lays out the ground of the island, zone by zone.
class TerrainFactory : public Object {
public:
    TerrainFactory(Named<EntityManager, "WorldExplore"> entities, const CellGroundRepo& ground,
                   ModelPropertyRepo& models, const ICoordTranslator& coords, TerrainMapProvider& terrain);

    void Create(const FZone2& zone);
    void Destroy(const FZone2& zone);

private:
    struct Tile {
        Entity Group;
        FCell2 Cell;
        Matrix4x4 Place;
    };
    // Tiles that look alike are made at once.
    struct Look {
        RenderMesh Mesh;
        std::vector<Tile> Tiles;
    };

    void AddTiles(const FCell2& cell, Entity group, std::vector<Look>& looks);
    Look& LookOf(const ModelProperty& model, std::vector<Look>& looks);
    // The same material, in the form that is bent onto the globe.
    Material& Bend(Material& material);

    EntityManager& _entities;
    const CellGroundRepo& _ground;
    ModelPropertyRepo& _models;
    const ICoordTranslator& _coords;
    TerrainMapProvider& _terrain;
    const Archetype* _groupArchetype;
    const Archetype* _tileArchetype;
    std::unordered_map<const Material*, Owned<Material>> _bentMaterials;
};

// Keeps the ground around what the camera sees, one zone farther on all sides.
class TerrainDecorator : public Object {
public:
    TerrainDecorator(TerrainFactory& factory, VillageExploreStreamerEventBus& events);

private:
    void Follow(const std::vector<FZone2>& area);

    TerrainFactory& _factory;
    std::vector<FZone2> _spawned;
    Subscription _areaChange;
};

}
