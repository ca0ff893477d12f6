#pragma once

#include <optional>
#include <unordered_map>

#include "Features/VillageEdit/Tiles/SiteTileEditMap.h"

namespace Nimb::Game {

// The roads as the edit has them. How a road looks follows from its neighbours and from the ground below.
class RoadTileEditMap : public Object {
public:
    RoadTileEditMap(const RoadTileMap& roadTileMap, const SiteTileEditMap& siteTileMap,
                    const Data::RoadTileTable& roadTileTable, const RoadCatalogRepo& roadCatalogRepo,
                    EditHistory& editHistory);

    // Tile set 0 takes roads away. Returns what has to be drawn anew, until the next call.
    std::span<const RoadTileModel> SetRoadTiles(std::uint8_t tileSet, std::span<const CChunk2> positions,
                                                AddToHistory addToHistory);
    // After the ground has changed. It is no step of its own, as the ground brings its bridges back.
    std::span<const RoadTileModel> SetBridge(bool withBridge, std::span<const CChunk2> positions);

    // Null where there is no road.
    std::optional<std::uint8_t> TryGet(const CChunk2& position) const;
    bool ContainsTile(const CChunk2& position) const { return _map.ContainsKey(position); }
    int Count() const { return static_cast<int>(_map.Count()); }
    RoadTileMap ExtractRoadTiles() const;

private:
    void Paint(const CChunk2& position, std::uint8_t tileSet);
    void MarkAround(const CChunk2& position);
    void Connect(const CChunk2& position);
    void CalculateStraightTileVariations();
    void SetVariations(const CChunk2& crossroad);
    int GetVariationCount(std::uint8_t tileSet) const;
    std::span<const RoadTileModel> CollectModified();

    const SiteTileEditMap& _siteTileMap;
    const Data::RoadTileTable& _roadTileTable;
    const RoadCatalogRepo& _roadCatalogRepo;
    EditHistory& _editHistory;
    Dictionary<CChunk2, RoadTileModel> _map;
    std::unordered_set<CChunk2> _modifyBuffer;
    // Of straight roads: how far it is to the nearest crossroad.
    std::unordered_map<CChunk2, int> _stepsToCrossroad;
    std::vector<RoadTileModel> _resultBuffer;
};

}
