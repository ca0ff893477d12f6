#pragma once

#include "Base/Collections/ListDictionary.h"
#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/UtcFromTo.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/FunctionRef.h"

// What stands around the machines that sell special blocks.
namespace Nimb::Data {

class SpecialBlockGachaMachineTabInfo {
public:
    // Names the tab, and is its place.
    int Index = 0;
    TextKey Name;
    std::string Icon;

    const std::vector<SpecialBlockMachineKey>& RawMachineKeys() const { return _blockMachineKey; }
    bool IsRecommendedTab() const;
    // None for the tab that shows what is recommended at the time.
    const std::vector<SpecialBlockMachineKey>& MachineKeys() const;
    static void Describe(Record<SpecialBlockGachaMachineTabInfo>& record);

private:
    std::vector<SpecialBlockMachineKey> _blockMachineKey;
};

class SpecialBlockGachaMachineTabTable : public RowList<SpecialBlockGachaMachineTabInfo> {
public:
    static constexpr int RecommendedTabIndex = 1;

    explicit SpecialBlockGachaMachineTabTable(std::vector<SpecialBlockGachaMachineTabInfo> rows);
    // -1 when there is none.
    int IndexOf(FunctionRef<bool(const SpecialBlockGachaMachineTabInfo&)> predicate) const;
};

// A block that can be drawn from a pool.
struct SpecialBlockGachaPoolInfo {
    struct GachaWeight {
        int Default = 0;

        static void Describe(Record<GachaWeight>& record);
    };

    // The pool, which has several rows.
    SpecialBlockGachaPoolKey Key;
    Base::BlockKey BlockKey;
    int Count = 0;
    // The server draws by these two.
    GachaWeight Weight;
    int MaxGuaranteeCount = 0;

    static void Describe(Record<SpecialBlockGachaPoolInfo>& record);
};

class SpecialBlockGachaPoolTable {
public:
    using Row = SpecialBlockGachaPoolInfo;

    explicit SpecialBlockGachaPoolTable(std::vector<SpecialBlockGachaPoolInfo> rows);
    // Empty for a missing pool, which is logged once.
    const std::vector<SpecialBlockGachaPoolInfo>& operator[](const SpecialBlockGachaPoolKey& key) const;

private:
    mutable std::unordered_map<SpecialBlockGachaPoolKey, std::vector<SpecialBlockGachaPoolInfo>> _pools;
};

// Machines that are recommended for some time.
struct SpecialBlockGachaRecommendInfo {
    SpecialBlockGachaRecommendKey RecommendKey;
    std::string StartDate, EndDate;
    std::vector<SpecialBlockMachineKey> RecommendMachineKey;
    std::optional<UtcFromTo> FromTo;

    std::optional<UtcFromTo> TryGetFromTo() const { return FromTo; }
    void ReadFromTo() { FromTo = UtcFromTo::TryParse(StartDate, EndDate); }
    static void Describe(Record<SpecialBlockGachaRecommendInfo>& record);
};

// A missing key throws a KeyNotFoundException.
class SpecialBlockGachaRecommendTable
    : public SimpleKeyValueTable<SpecialBlockGachaRecommendTable, SpecialBlockGachaRecommendInfo,
                                 &SpecialBlockGachaRecommendInfo::RecommendKey> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // Null when nothing is recommended.
    const std::vector<SpecialBlockMachineKey>* TryGetRecommendMachineKeys(UtcTime time) const;
};

// A machine on which new players learn to draw.
struct SpecialBlockGachaTutorialInfo {
    SpecialBlockMachineKey TutorialSpecialBlockMachineKey;
    std::vector<BlockKeyAndAmount> TutorialSpecialBlockList;

    static void Describe(Record<SpecialBlockGachaTutorialInfo>& record);
};

class SpecialBlockGachaTutorialTable
    : public UniqueKeyTable<SpecialBlockGachaTutorialTable, SpecialBlockGachaTutorialInfo,
                            &SpecialBlockGachaTutorialInfo::TutorialSpecialBlockMachineKey> {
public:
    using UniqueKeyTable::UniqueKeyTable;
    bool Contains(const SpecialBlockMachineKey& machine) const { return TryGetValue(machine); }
};

}
