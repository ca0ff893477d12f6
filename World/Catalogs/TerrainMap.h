#pragma once

#include <span>
#include <string>

#include "Base/Geometry/Cell.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Jobs/NativeArray.h"
#include "Engine/Records/Record.h"
#include "World/Catalogs/TerrainModel.h"

namespace Nimb::Game {

struct IslandSummary {
    std::string Name;
    // The middle of each stretch of land.
    Dictionary<RegionId, GCell2> Centroids;

    static void Describe(Record<IslandSummary>& record);
};

// What covers each cell of an island.
class TerrainMap : public Object {
public:
    // From a picture with one pixel for each cell. Throws a FormatException for what is no picture.
    static Owned<TerrainMap> Create(std::span<const std::uint8_t> picture, IslandSummary summary, Allocator allocator);
    // Land wherever one looks.
    static Owned<TerrainMap> CreateInfiniteLand(Allocator allocator);

    const IslandSummary& Summary() const { return _summary; }
    Vector2Int Size() const { return _size; }
    // Beyond the map, its borders go on.
    const TerrainModel& operator[](const GCell2& cell) const { return Get(_terrain, _size, cell); }
    int GetIndex(int x, int y) const { return x + y * _size.x; }
    // For jobs, which look cells up by the function below. It is never written to.
    const NativeArray<TerrainModel>& ExposeNative() const { return _terrain; }
    static const TerrainModel& Get(const NativeArray<TerrainModel>& terrain, Vector2Int size, const GCell2& cell);

private:
    TerrainMap(IslandSummary summary, Vector2Int size, Allocator allocator)
        : _summary(std::move(summary)), _size(size), _terrain(size.x * size.y, allocator) {}

    IslandSummary _summary;
    Vector2Int _size;
    NativeArray<TerrainModel> _terrain;
};

}
