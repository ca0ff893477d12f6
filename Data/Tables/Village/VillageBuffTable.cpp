/*
 * Looks up village buffs and combines the activated ones of a type into a factor, which can then
 * be applied to a duration. Calculate builds on CalculateRatio, which takes the way of combining
 * from FirstOf and the percentages from the activated rows.
 */
#include "Data/Tables/Village/VillageBuffTable.h"

#include <algorithm>
#include <cmath>

#include "Base/Types/DebugLogger.h"

namespace Nimb::Data {

void VillageBuffInfo::Describe(Record<VillageBuffInfo>& record) {
    using Self = VillageBuffInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::EffectApplyType, &Self::BuffType>();
    record.Field("Param", &Self::Params);
    record.Fields<&Self::Title, &Self::Desc>();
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

// Searches the rows in their order, so the earliest row of a type speaks for it.
const VillageBuffInfo& VillageBuffTable::FirstOf(VillageBuffType type) const {
    const auto found = std::ranges::find(*this, type, &VillageBuffInfo::BuffType);
    if (found == end()) throw InvalidOperationException("There is no buff of the type " + LogText(type));
    return *found;
}

double VillageBuffTable::CalculateRatio(VillageBuffType type, std::span<const BuildingVillageBuffKey> activated) const {
    // The first row decides for the whole type; the apply types of the activated rows are not
    // looked at. Rows of one type must therefore agree. An OnOff type throws even when nothing is
    // activated.
    const VillageBuffApplyType applyType = FirstOf(type).EffectApplyType;
    if (applyType == VillageBuffApplyType::OnOff) {
        throw InvalidOperationException(LogText(type) + " has no value.");
    }
    double ratio = 1;
    for (const BuildingVillageBuffKey& key : activated) {
        const VillageBuffInfo& buff = (*this)[key.VillageBuffKey];
        if (buff.BuffType != type) continue;
        // Read only after the type matches, so that rows of other types may go without a value.
        const double part = buff.Param() * 0.01;
        // Increases add up, decreases multiply. Buffs of 10 and 20 percent give 1 + 0.1 + 0.2 =
        // 1.3 or 0.9 * 0.8 = 0.72. Without a matching buff the ratio stays 1.
        ratio = applyType == VillageBuffApplyType::Increase ? ratio + part : ratio * (1 - part);
    }
    return ratio;
}

Milliseconds VillageBuffTable::Calculate(VillageBuffType type, std::span<const BuildingVillageBuffKey> activated,
                                         Milliseconds duration) const {
    // Rounds to the nearest millisecond, halves away from zero: 1001 ms at a ratio of 0.5 is 500.5
    // and becomes 501.
    return Milliseconds(std::llround(static_cast<double>(duration.GetValue()) * CalculateRatio(type, activated)));
}

const RegisterTable<VillageBuffTable> registeredVillageBuffTable("VillageBuff_Data");

}
