/*
 * Answers which buildings exist for a type and how many of each a player may build. The
 * constructor indexes the rows by key and lists the keys by type; a look-up that misses extends
 * both, even on a const table.
 */
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"

namespace Nimb::Data {

void MaxBuildRow::Describe(Record<MaxBuildRow>& record) {
    using Self = MaxBuildRow;
    record.Fields<&Self::Level, &Self::Amount>();
}

std::optional<int> BuildingUnlockFlagInfo::GetMaxBuildAmount(Base::Level playerLevel) const {
    // With a default of 1 and raises to 2 at level 5 and to 3 at level 10, level 7 gives 2.
    // Without a default there is no limit until the first raise is reached.
    std::optional<int> amount = DefaultMaxBuildAmount;
    for (const MaxBuildRow& raise : NewMaxBuild) {
        // Relies on the raises being sorted by level, as those after this one are not looked at.
        if (raise.Level > playerLevel) break;
        amount = raise.Amount;
    }
    return amount;
}

void BuildingUnlockFlagInfo::Describe(Record<BuildingUnlockFlagInfo>& record) {
    using Self = BuildingUnlockFlagInfo;
    record.Field<&Self::BuildingKey>().With(TV::Key());
    record.Fields<&Self::Level, &Self::DefaultMaxBuildAmount, &Self::NewMaxBuild, &Self::HappinessPoint>();
    record.Field("UserCondition", &Self::UnlockCondition);
    record.Field<&Self::Default>().With(TV::Required());
}

// The rows have been moved into the base by the time _dict is set up, so the index is built from
// Rows().
BuildingUnlockFlagTable::BuildingUnlockFlagTable(std::vector<BuildingUnlockFlagInfo> rows)
    : RowList(std::move(rows)),
      _dict(IndexRows<BuildingUnlockFlagTable>(Rows(), &BuildingUnlockFlagInfo::BuildingKey)) {
    for (const BuildingUnlockFlagInfo& row : Rows()) ListByType(row.BuildingKey);
}

const BuildingUnlockFlagInfo& BuildingUnlockFlagTable::operator[](const BuildingKey& key) const {
    if (const BuildingUnlockFlagInfo* row = _dict.Find(key)) return *row;
    DebugLogger("BuildingUnlockFlagTable").KeyNotFound(key);
    // Comes before the row is added, so a key of no kind throws without leaving a row behind.
    ListByType(key);
    return _dict.AddMadeUp(key, {.BuildingKey = key});
}

// Refers to the live list: a later miss can append to it and invalidate a caller's iterators.
const std::vector<BuildingKey>& BuildingUnlockFlagTable::operator[](BuildingType type) const {
    return _listByBuildingType.at(static_cast<std::size_t>(BuildingTypeUtils::ToArrayIndex(type)));
}

void BuildingUnlockFlagTable::ListByType(const BuildingKey& key) const {
    const int index = BuildingTypeUtils::ToArrayIndex(BuildingKeyUtils::GetBuildingType(key));
    _listByBuildingType[static_cast<std::size_t>(index)].push_back(key);
}

const RegisterTable<BuildingUnlockFlagTable> registeredBuildingUnlockFlagTable("Flag_BuildingUnlock");

}
