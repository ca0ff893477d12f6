#pragma once

#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Table.h"

// What players paint the ground of their village with.
namespace Nimb::Data {

template <class CatalogKeyType>
struct TileInfo {
    // Stands for the tile in the maps of villages. 0 is bare ground.
    std::uint8_t Key = 0;
    std::string Icon;
    // The meshes and sounds.
    CatalogKeyType CatalogKey;
};

struct RoadTileInfo : TileInfo<RoadTileCatalogKey> {
    static void Describe(Record<RoadTileInfo>& record);
};

struct SiteTileInfo : TileInfo<SiteTileCatalogKey> {
    // Whether players can choose it.
    bool Visible = false;

    static void Describe(Record<SiteTileInfo>& record);
};

// Maps of villages ask for each of their tiles, so they are found by position.
template <class Table, class RowType>
class TileTable : public RowList<RowType> {
public:
    using Row = RowType;

    // Throws an ArgumentException for a list without tiles. The last one of a key wins.
    explicit TileTable(std::vector<Row> rows) : RowList<Row>(std::move(rows)) {
        if (this->Count() == 0) throw ArgumentException(TypeName<Table>() + " has no tiles.");
        for (const Row& row : *this) {
            if (row.Key >= _byKey.size()) _byKey.resize(row.Key + std::size_t{1});
            _byKey[row.Key] = &row;
        }
    }

    // Null when there is none.
    const Row* TryGetValue(std::uint8_t key) const { return key < _byKey.size() ? _byKey[key] : nullptr; }
    const Row& operator[](std::uint8_t key) const {
        if (const Row* row = TryGetValue(key)) return *row;
        const Row& error = _errorRows.Get(key);
        if (key < _byKey.size()) _byKey[key] = &error;
        return error;
    }
    static Row CreateErrorInfo(std::uint8_t key) {
        Row row;
        row.Key = key;
        row.Icon = "Error_RoadTile";
        return row;
    }

private:
    mutable std::vector<const Row*> _byKey;
    mutable ErrorRows<Table, std::uint8_t, Row> _errorRows;
};

class RoadTileTable : public TileTable<RoadTileTable, RoadTileInfo> {
public:
    using TileTable::TileTable;
};

class SiteTileTable : public TileTable<SiteTileTable, SiteTileInfo> {
public:
    using TileTable::TileTable;
};

}
