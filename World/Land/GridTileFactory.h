#pragma once

#include <span>
#include <unordered_map>

#include "Engine/Entities/ComponentSystem.h"
#include "World/Catalogs/TileVertexFlag.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

enum class GridTileType { Addable, Deletable };

// The corners of the ground, each with the marked chunks around it.
using TileVertices = std::unordered_map<CChunk2, TileVertexFlag>;

// While roads are edited, outlines the chunks where a tile can be laid or taken away.
class GridTileFactory : public ComponentSystem {
public:
    GridTileFactory(const TileGridCatalog& addCatalog, const TileGridCatalog& deleteCatalog)
        : _addCatalog(addCatalog), _deleteCatalog(deleteCatalog) {}

    void Create(const FCell2& cell, std::span<const CChunk2> chunks, GridTileType type);
    // Only at these corners. Those without marked chunks become empty.
    void CreateOrReplace(const FCell2& cell, const TileVertices& vertices, GridTileType type);
    void DestroyAll(const FCell2& cell);

    // The corners of all the chunks.
    static TileVertices Mark(std::span<const CChunk2> chunks);

private:
    void OnCreate() override;
    void Draw(const FCell2& cell, const TileVertices& vertices, GridTileType type);
    const TileGridCatalog& CatalogOf(GridTileType type) const;

    const TileGridCatalog& _addCatalog;
    const TileGridCatalog& _deleteCatalog;
    const Archetype* _archetype = nullptr;
};

}
