#pragma once

#include <array>
#include <span>

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/TileModel.h"
#include "World/Catalogs/RoadCatalogs.h"
#include "World/Core/BatchedInstanceCreater.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

struct SidewalkSpawnKey {
    FCell2 Cell;
    SidewalkType Type{};
    std::uint8_t TileSet = 0;

    bool operator==(const SidewalkSpawnKey&) const = default;
    int GetHashCode() const { return CombineHash(CombineHash(Cell.GetHashCode(), static_cast<int>(Type)), TileSet); }
};

struct SidewalkSpawnResult {
    // The render group.
    Entity RoadTile;
    Matrix4x4 LocalToWorld;
    RoadTileModel Model;
};

struct Sidewalk {
    SidewalkType Type;
    RotationCW4 Rotation;
};

// Of a road that goes on at these sides.
std::vector<Sidewalk> FindSidewalks(ConnectionDigitArray connection);

// Lays sidewalks along every side of a road tile where the road does not go on, and around its corners.
class SidewalkCreator : public BatchedInstanceCreater<SidewalkSpawnKey, SidewalkSpawnResult> {
public:
    SidewalkCreator(EntityManager& entities, const RoadTileTable& tiles, const RoadCatalogRepo& catalogs);

    // The entities are those of the tiles.
    void Create(const FCell2& cell, std::span<const RoadTileModel> tiles, std::span<const Entity> entities);

private:
    void BeforeCreate() override;
    Entity SetupOriginal(const SidewalkSpawnKey& key) override;
    void ApplyValueData(Entity entity, const SidewalkSpawnKey& key, const SidewalkSpawnResult& value) override;
    void AfterCreate() override { Entities().DestroyEntity(_original); }

    // By tile set. Null where there are no sidewalks.
    std::array<const SidewalkCatalog*, 256> _catalogs{};
    const Archetype* _archetype;
    Entity _original;
};

}
