#pragma once

#include <functional>
#include <optional>
#include <span>
#include <unordered_set>

#include "Base/Geometry/Cell.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Fwd.h"
#include "World/Land/GridTileFactory.h"

namespace Nimb::Game {

// Outlines where the player can paint, or erase.
class SiteTileGridDrawer : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    using IsMarked = std::function<bool(const CChunk2&)>;

    SiteTileGridDrawer(const FCell2& cell, GridTileFactory& gridTileFactory, const EditableTileChunks& chunks)
        : _cell(cell), _gridTileFactory(gridTileFactory), _chunks(chunks) {}

    void ResetGrid(GridTileType type, IsMarked isMarked);
    void DestroyAllGrid();
    // When tiles have changed there.
    void AfterSetSiteTiles(std::span<const CChunk2> chunks);
    void Dispose() override { DestroyAllGrid(); }

private:
    const FCell2& _cell;
    // Goes with the world, which can end first.
    const Handle<GridTileFactory> _gridTileFactory;
    const EditableTileChunks& _chunks;
    // Nothing while there is no grid.
    IsMarked _isMarked;
    GridTileType _currentType{};
    std::unordered_set<CChunk2> _marked;
};

}
