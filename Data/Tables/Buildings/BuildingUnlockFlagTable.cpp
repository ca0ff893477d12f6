#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"

namespace Nimb::Data {

void MaxBuildRow::Describe(Record<MaxBuildRow>& record) {
    record.Field<&MaxBuildRow::Level>();
    record.Field<&MaxBuildRow::Amount>();
}

std::optional<int> BuildingUnlockFlagInfo::GetMaxBuildAmount(Base::Level playerLevel) const {
    std::optional<int> amount = DefaultMaxBuildAmount;
    for (const MaxBuildRow& raise : NewMaxBuild) {
        if (raise.Level > playerLevel) break;
        amount = raise.Amount;
    }
    return amount;
}

void BuildingUnlockFlagInfo::Describe(Record<BuildingUnlockFlagInfo>& record) {
    record.Field<&BuildingUnlockFlagInfo::BuildingKey>().With(TV::Key());
    record.Field<&BuildingUnlockFlagInfo::Level>();
    record.Field<&BuildingUnlockFlagInfo::DefaultMaxBuildAmount>();
    record.Field<&BuildingUnlockFlagInfo::NewMaxBuild>();
    record.Field<&BuildingUnlockFlagInfo::HappinessPoint>();
    record.Field("UserCondition", &BuildingUnlockFlagInfo::UnlockCondition);
    record.Field<&BuildingUnlockFlagInfo::Default>().With(TV::Required());
}

BuildingUnlockFlagTable::BuildingUnlockFlagTable(std::vector<BuildingUnlockFlagInfo> rows)
    : RowList(std::move(rows)),
      _dict(IndexRows<BuildingUnlockFlagTable>(Rows(), &BuildingUnlockFlagInfo::BuildingKey)) {
    for (const BuildingUnlockFlagInfo& row : Rows()) ListByType(row.BuildingKey);
}

const BuildingUnlockFlagInfo& BuildingUnlockFlagTable::operator[](const BuildingKey& key) const {
    if (const BuildingUnlockFlagInfo* row = _dict.Find(key)) return *row;
    DebugLogger("BuildingUnlockFlagTable").KeyNotFound(key);
    ListByType(key);
    return _dict.AddMadeUp(key, {.BuildingKey = key});
}

const std::vector<BuildingKey>& BuildingUnlockFlagTable::operator[](BuildingType type) const {
    return _listByBuildingType.at(static_cast<std::size_t>(BuildingTypeUtils::ToArrayIndex(type)));
}

void BuildingUnlockFlagTable::ListByType(const BuildingKey& key) const {
    const int index = BuildingTypeUtils::ToArrayIndex(BuildingKeyUtils::GetBuildingType(key));
    _listByBuildingType[static_cast<std::size_t>(index)].push_back(key);
}

const RegisterTable<BuildingUnlockFlagTable> registeredBuildingUnlockFlagTable("Flag_BuildingUnlock");

}
