#include "Data/Tables/Village/VillageBuffTable.h"

namespace Nimb::Data {

void VillageBuffInfo::Describe(Record<VillageBuffInfo>& record) {
    record.Field<&VillageBuffInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&VillageBuffInfo::EffectApplyType>();
    record.Field<&VillageBuffInfo::BuffType>();
    record.Field("Param", &VillageBuffInfo::Params);
    record.Field<&VillageBuffInfo::Title>();
    record.Field<&VillageBuffInfo::Desc>();
}

int VillageBuffInfo::Param() const {
    if (Params.empty()) throw InvalidOperationException("The village buff " + Key.ToString() + " has no value.");
    return Params.front();
}

VillageBuffInfo VillageBuffTable::CreateErrorInfo(VillageBuffKey key) {
    VillageBuffInfo info;
    info.Key = key;
    info.Params = {-1};
    return info;
}

const RegisterTable<VillageBuffTable> registeredVillageBuffTable("VillageBuff_Data");

}
