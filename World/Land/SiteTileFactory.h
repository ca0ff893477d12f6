#pragma once

#include <span>

#include "Base/Geometry/TileModel.h"
#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Entities/RenderMesh.h"
#include "World/Catalogs/SiteTileCatalogs.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Paints the ground of a village. One place can have a tile of each set.
class SiteTileFactory : public ComponentSystem {
public:
    SiteTileFactory(const SiteTileTable& tiles, const SiteTileCatalogRepo& catalogs);

    // Tiles for which there is no picture are left out.
    void Create(const FCell2& cell, std::span<const SiteTileModel> tiles);
    // Takes the place of tiles of the same set.
    void CreateOrReplace(const FCell2& cell, std::span<const SiteTileModel> tiles);
    void DestroyAll(const FCell2& cell);

private:
    // Tiles that look alike are created together.
    struct Look {
        RenderProperty Property;
        RotationCW4 Rotation{};
    };

    void OnCreate() override;
    NativeArray<Entity> CreateTiles(const FCell2& cell, std::span<const SiteTileModel> tiles, const Look& look);
    void CreateStencils(const FCell2& cell, std::span<const SiteTileModel> tiles, std::span<const Entity> groups);

    const SiteTileTable& _tiles;
    const SiteTileCatalogRepo& _catalogs;
    RenderMesh _stencilMesh;
    const Archetype* _tileArchetype = nullptr;
    const Archetype* _stencilArchetype = nullptr;
    int _lastGroup = 0;
};

}
