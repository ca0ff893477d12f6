#pragma once

#include <optional>
#include <span>

#include "Base/Types/LevelKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct LevelUpCost {
    Seconds NeedTime;

    static void Describe(Record<LevelUpCost>& record);
};

// A building at a level, and what it takes to reach the next one.
struct BuildingLevelInfo {
    Base::BuildingKey BuildingKey;
    Base::Level Level;
    // Levels without one of their own look like the level below.
    std::optional<std::string> BuildingTemplate;
    std::string TutorialTemplate, BuildingMannequin, BuildingAssetTemplate;
    Data::LevelUpCost LevelUpCost;

    Base::BuildingLevelKey BuildingLevelKey() const { return {BuildingKey, Level}; }
    Seconds NeedTime() const { return LevelUpCost.NeedTime; }
    static BuildingLevelInfo CreateErrorInfo(const Base::BuildingLevelKey& key);
    static void Describe(Record<BuildingLevelInfo>& record);
};

struct SpecialBuildingLevelInfo : BuildingLevelInfo {
    struct Condition {
        // Of the player.
        Base::Level AccountDevelopmentLevel;

        static void Describe(Record<Condition>& record);
    };

    SpecialBuildingLevelInfo::Condition Condition;

    static SpecialBuildingLevelInfo CreateErrorInfo(const Base::BuildingLevelKey& key);
    static void Describe(Record<SpecialBuildingLevelInfo>& record);
};

// The levels of one building, as the table holds them. Callers ask for levels that the building has.
class BuildingLevelList {
public:
    explicit BuildingLevelList(std::span<const BuildingLevelInfo* const> levels) : _levels(levels) {}

    auto begin() const { return RowIterator<BuildingLevelInfo>(_levels.data()); }
    auto end() const { return RowIterator<BuildingLevelInfo>(_levels.data() + _levels.size()); }

    int Count() const { return static_cast<int>(_levels.size()); }
    Level MaxLevel() const { return Level(Count()); }
    // All throw an IndexOutOfRangeException for a level that the building does not have.
    const BuildingLevelInfo& GetByLevelFrom(Level levelFrom) const;
    const BuildingLevelInfo& GetByLevelTo(Level levelTo) const { return GetByLevelFrom(levelTo.Prev()); }
    // Null at the highest level.
    const BuildingLevelInfo* TryGetNextLevelInfo(int levelFrom) const;

private:
    std::span<const BuildingLevelInfo* const> _levels;
};

class IBuildingLevelTable {
public:
    virtual ~IBuildingLevelTable() = default;

    // An error row for a level that the building does not have.
    virtual const BuildingLevelInfo& operator[](const BuildingLevelKey& key) const = 0;
    std::vector<BuildingLevelList> AllLevelList() const;
    // A building that is missing has an error row as its only level.
    BuildingLevelList GetLevelList(const BuildingKey& key) const;
    Level GetMaxLevel(const BuildingKey& key) const { return GetLevelList(key).MaxLevel(); }

protected:
    using Levels = std::vector<const BuildingLevelInfo*>;

    // Throws an ArgumentException unless the rows of each building stand together and hold all of its levels, the
    // highest one last.
    void AddRows(std::span<BuildingLevelInfo* const> rows);
    // Null, with a log line, for a level that the building does not have.
    const BuildingLevelInfo* Find(const BuildingLevelKey& key) const;

private:
    virtual const BuildingLevelInfo& AddErrorInfo(const BuildingLevelKey& key) const = 0;
    void AddBuilding(std::span<BuildingLevelInfo* const> rows);

    mutable Dictionary<BuildingKey, Levels> _dict;
};

template <class RowType>
class BuildingLevelTableBase : public IBuildingLevelTable {
public:
    using Row = RowType;

    explicit BuildingLevelTableBase(std::vector<Row> rows) : _rows(std::move(rows)) {
        std::vector<BuildingLevelInfo*> all;
        for (Row& row : _rows) all.push_back(&row);
        AddRows(all);
    }

    const Row& operator[](const BuildingLevelKey& key) const override {
        const BuildingLevelInfo* found = Find(key);
        return found ? static_cast<const Row&>(*found) : AddErrorInfo(key);
    }

private:
    const Row& AddErrorInfo(const BuildingLevelKey& key) const override {
        return _errorRows.try_emplace(key, Row::CreateErrorInfo(key)).first->second;
    }

    std::vector<Row> _rows;
    mutable std::unordered_map<BuildingLevelKey, Row> _errorRows;
};

class SpecialBuildingLevelTable : public BuildingLevelTableBase<SpecialBuildingLevelInfo> {
public:
    using BuildingLevelTableBase::BuildingLevelTableBase;
};

class ResidenceLevelTable : public BuildingLevelTableBase<BuildingLevelInfo> {
public:
    using BuildingLevelTableBase::BuildingLevelTableBase;
};

class ShopLevelTable : public BuildingLevelTableBase<BuildingLevelInfo> {
public:
    using BuildingLevelTableBase::BuildingLevelTableBase;
};

class AttractionLevelTable : public BuildingLevelTableBase<BuildingLevelInfo> {
public:
    using BuildingLevelTableBase::BuildingLevelTableBase;
};

}
