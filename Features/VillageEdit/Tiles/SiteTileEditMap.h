#pragma once

#include <cstdint>
#include <span>
#include <unordered_set>
#include <vector>

#include "Base/Geometry/TileMap.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Object.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Whether a change of tiles becomes a step of the history, or belongs to one that is undone or done again.
enum class AddToHistory { No, Yes };

// The painted ground as the edit has it. It is painted by chunks, and drawn at their corners.
class SiteTileEditMap : public Object {
public:
    // Throws an ArgumentException for a map with two tiles of a kind in one place.
    SiteTileEditMap(const SiteTileMap& siteTileMap, const Data::SiteTileTable& siteTileTable,
                    const SiteTileCatalogRepo& siteTileCatalogRepo, EditHistory& editHistory);

    // Tile set 0 is bare ground. Returns what has to be drawn anew, until the next call.
    std::span<const SiteTileModel> SetSiteTiles(std::uint8_t tileSet, std::span<const CChunk2> positions,
                                                AddToHistory addToHistory);

    bool ContainsTile(const CChunk2& position) const { return _tileSets.ContainsKey(position); }
    // Whether roads cross the chunk on a bridge.
    bool NeedBridge(const CChunk2& position) const;
    bool RequireBridge(std::uint8_t tileSet) const;
    SiteTileMap ExtractSiteTiles() const;

private:
    struct SiteTileKey {
        CChunk2 Position;
        std::uint8_t TileSet;

        bool operator==(const SiteTileKey&) const = default;
        int GetHashCode() const { return TileSet ^ Position.GetHashCode() * 397; }
    };

    std::uint8_t TileSetAt(const CChunk2& position) const;
    void Paint(const CChunk2& position, std::uint8_t tileSet);
    void MarkCorners(const CChunk2& position, std::uint8_t tileSet);
    void Recreate(const SiteTileKey& key);
    SiteTileModel CreateSiteTileModel(const SiteTileKey& key) const;
    int GetVariantCount(std::uint8_t tileSet) const;

    const Data::SiteTileTable& _siteTileTable;
    const SiteTileCatalogRepo& _siteTileCatalogRepo;
    EditHistory& _editHistory;
    Dictionary<CChunk2, std::uint8_t> _tileSets;
    Dictionary<SiteTileKey, SiteTileModel> _map;
    std::unordered_set<SiteTileKey> _modifyBuffer;
    std::vector<SiteTileModel> _resultBuffer;
};

}
