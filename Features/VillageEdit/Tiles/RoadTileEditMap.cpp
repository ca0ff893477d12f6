/*
 * Keeps an editable copy of the village's roads and works out how each one looks. A call of
 * SetRoadTiles paints the chunks, then connects them and their neighbours, then picks variations
 * for the straight roads over the whole map. Each step reads what the one before has written, and
 * the changed chunks gather in a buffer for the result. Tile set 0 stands for no road.
 */
#include "Features/VillageEdit/Tiles/RoadTileEditMap.h"

#include <bit>

#include "Data/Tables/Village/TileTables.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Tiles/RoadEditUtils.h"
#include "World/Catalogs/RoadCatalogs.h"

namespace Nimb::Game {

namespace {

// What a tile has room for.
constexpr int mostVariations = 7;

bool IsCrossroad(const RoadTileModel& road) {
    // One bit for each side that goes on: three or four make a crossroad.
    return std::popcount(static_cast<unsigned>(road.Connection().GetValue())) > 2;
}

RoadTileModel WithVariation(const RoadTileModel& road, int variation) {
    return {road.PositionAsChunk(), road.Connection(), road.TileSet, static_cast<std::uint8_t>(variation),
            road.WithBridge()};
}

}

RoadTileEditMap::RoadTileEditMap(const RoadTileMap& roadTileMap, const SiteTileEditMap& siteTileMap,
                                 const Data::RoadTileTable& roadTileTable, const RoadCatalogRepo& roadCatalogRepo,
                                 EditHistory& editHistory)
    : _siteTileMap(siteTileMap),
      _roadTileTable(roadTileTable),
      _roadCatalogRepo(roadCatalogRepo),
      _editHistory(editHistory) {
    for (const RoadTileModel& road : roadTileMap) _map.Set(road.PositionAsChunk(), road);
}

std::span<const RoadTileModel> RoadTileEditMap::SetRoadTiles(std::uint8_t tileSet, std::span<const CChunk2> positions,
                                                             AddToHistory addToHistory) {
    _modifyBuffer.clear();
    RoadTileEditGroupCommand command;
    for (const CChunk2& position : positions) {
        const std::uint8_t previous = TryGet(position).value_or(0);
        // Skips chunks that wouldn't change, and so the second of two equal positions too.
        if (previous == tileSet) continue;
        command.Add(position, previous, tileSet);
        Paint(position, tileSet);
        MarkAround(position);
    }
    if (command.Commands.empty()) return {};
    // One command for the whole call, with just the tile sets: connections and variations follow
    // from the map.
    if (addToHistory == AddToHistory::Yes) _editHistory.Add(std::move(command));
    // Connects after all chunks are painted, since a connection depends on the neighbours.
    for (const CChunk2& position : _modifyBuffer) Connect(position);
    CalculateStraightTileVariations();
    return CollectModified();
}

std::span<const RoadTileModel> RoadTileEditMap::SetBridge(bool withBridge, std::span<const CChunk2> positions) {
    _modifyBuffer.clear();
    for (const CChunk2& position : positions) {
        RoadTileModel* road = _map.Find(position);
        if (!road || road->WithBridge() == withBridge) continue;
        // Unlike Connect, keeps the connection and the variation, as the road itself stays the
        // same.
        const auto variation = static_cast<std::uint8_t>(road->Variation());
        *road = RoadTileModel(position, road->Connection(), road->TileSet, variation, withBridge);
        _modifyBuffer.insert(position);
    }
    return CollectModified();
}

std::optional<std::uint8_t> RoadTileEditMap::TryGet(const CChunk2& position) const {
    const RoadTileModel* road = _map.Find(position);
    return road ? std::optional(road->TileSet) : std::nullopt;
}

void RoadTileEditMap::Paint(const CChunk2& position, std::uint8_t tileSet) {
    if (tileSet == 0) {
        _map.Remove(position);
    } else {
        _map.Set(position, RoadTileModel(position, ConnectionDigitArray(), tileSet, 0, false));
    }
}

void RoadTileEditMap::MarkAround(const CChunk2& position) {
    _modifyBuffer.insert(position);
    for (const UChunk2& side : RoadEditUtils::Sides) {
        // An empty neighbour has no connection to update, and CollectModified would report it as a
        // removed road.
        if (ContainsTile(position + side)) _modifyBuffer.insert(position + side);
    }
}

void RoadTileEditMap::Connect(const CChunk2& position) {
    if (RoadTileModel* road = _map.Find(position)) {
        *road = RoadTileModel(position, RoadEditUtils::CalcConnection(_map, position), road->TileSet, 0,
                              _siteTileMap.NeedBridge(position));
    }
}

// Straight roads look different near a crossroad, by their distance from it. A new one can reach far.
void RoadTileEditMap::CalculateStraightTileVariations() {
    _stepsToCrossroad.clear();
    for (const auto& [position, road] : _map) {
        if (IsCrossroad(road)) SetVariations(position);
    }
    for (auto& [position, road] : _map) {
        if (!road.Connection().IsStraight()) continue;
        const auto steps = _stepsToCrossroad.find(position);
        // With 3 variations, a road 3 steps away gets variation 3 and one 4 steps away gets 0, as
        // does one that no crossroad reaches.
        const bool isNear = steps != _stepsToCrossroad.end() && steps->second <= GetVariationCount(road.TileSet);
        const int variation = isNear ? steps->second : 0;
        if (road.Variation() == variation) continue;
        road = WithVariation(road, variation);
        _modifyBuffer.insert(position);
    }
}

void RoadTileEditMap::SetVariations(const CChunk2& crossroad) {
    for (const UChunk2& side : RoadEditUtils::Sides) {
        CChunk2 position = crossroad + side;
        const RoadTileModel* road = _map.Find(position);
        for (int steps = 1; road && road->Connection().IsStraight(); ++steps) {
            // Two crossroads can reach the same road, and the smaller distance counts. With four
            // straight roads between them, the first walk gives 1, 2, 3, 4 and the second brings
            // it to 1, 2, 2, 1.
            int& nearest = _stepsToCrossroad.try_emplace(position, steps).first->second;
            nearest = std::min(nearest, steps);
            position += side;
            road = _map.Find(position);
        }
    }
}

int RoadTileEditMap::GetVariationCount(std::uint8_t tileSet) const {
    const RoadTileCatalogKey& key = _roadTileTable[tileSet].CatalogKey;
    // Without a catalog for the tile set the count is 0, and since steps start at 1 the variation
    // stays 0.
    return _roadCatalogRepo.ExistsTileSet(key) ? std::min(_roadCatalogRepo.GetVariationCount(key), mostVariations) : 0;
}

std::span<const RoadTileModel> RoadTileEditMap::CollectModified() {
    _resultBuffer.clear();
    for (const CChunk2& position : _modifyBuffer) {
        const RoadTileModel* road = _map.Find(position);
        // Tells the caller that the road is gone.
        _resultBuffer.push_back(road ? *road : RoadTileModel(position, ConnectionDigitArray(), 0, 0, false));
    }
    // A view of the member buffer: the next SetRoadTiles or SetBridge overwrites it.
    return _resultBuffer;
}

RoadTileMap RoadTileEditMap::ExtractRoadTiles() const {
    std::vector<RoadTileModel> roads;
    for (const auto& [position, road] : _map) roads.push_back(road);
    return RoadTileMap(roads);
}

}
