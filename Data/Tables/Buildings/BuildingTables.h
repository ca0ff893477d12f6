#pragma once

#include <algorithm>

#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// The buildings of any one kind, in the order of display.
class IBuildingTableBase {
public:
    virtual ~IBuildingTableBase() = default;

    virtual int Count() const = 0;
    // Throws an InvalidCastException for a missing building of another kind.
    virtual const BuildingInfo& operator[](const BuildingKey& key) const = 0;
    // Throws an IndexOutOfRangeException.
    virtual const BuildingInfo& operator[](int index) const = 0;
};

// Error rows stay in the table, behind all others, so that a miss is logged once.
template <class Table, class RowType>
class BuildingTableBase : public IBuildingTableBase {
public:
    using Row = RowType;

    explicit BuildingTableBase(std::vector<Row> rows)
        : _rows(SortRows(std::move(rows), &Row::SortBy)), _dict(IndexRows<Table>(_rows, &Row::BuildingKey)) {}

    int Count() const override { return static_cast<int>(_dict.Count()); }
    auto begin() const { return _dict.begin(); }
    auto end() const { return _dict.end(); }

    const Row& operator[](const BuildingKey& key) const override {
        if (const Row* row = _dict.Find(key)) return *row;
        DebugLogger("BuildingTableBase").KeyNotFound(key);
        if (BuildingKeyUtils::GetBuildingType(key) != Row::Kind) {
            throw InvalidCastException(key.ToString() + " is no building of the " + TypeName<Table>());
        }
        return _dict.AddMadeUp(key, Row::CreateErrorInfo(key));
    }
    const Row& operator[](int index) const override { return _dict.AtPosition(index); }
    // Null when there is none.
    const Row* TryGet(const BuildingKey& key) const { return _dict.Find(key); }
    // -1 when there is none.
    int IndexOf(const BuildingKey& key) const {
        const auto found = std::ranges::find(begin(), end(), key, &Row::BuildingKey);
        return found == end() ? -1 : static_cast<int>(std::ranges::distance(begin(), found));
    }

private:
    std::vector<Row> _rows;
    mutable RowIndex<BuildingKey, Row> _dict;
};

class SpecialBuildingTable : public BuildingTableBase<SpecialBuildingTable, SpecialBuildingInfo> {
public:
    using BuildingTableBase::BuildingTableBase;
};

class ResidenceBuildingTable : public BuildingTableBase<ResidenceBuildingTable, ResidenceBuildingInfo> {
public:
    using BuildingTableBase::BuildingTableBase;
};

class ShopBuildingTable : public BuildingTableBase<ShopBuildingTable, ShopBuildingInfo> {
public:
    using BuildingTableBase::BuildingTableBase;
};

class AttractionBuildingTable : public BuildingTableBase<AttractionBuildingTable, AttractionBuildingInfo> {
public:
    using BuildingTableBase::BuildingTableBase;
};

}
