#pragma once

#include <span>

#include "Base/Types/BuildingType.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

enum class VillageBuffApplyType { OnOff, Increase, Decrease };

// What a building does for the whole village.
struct VillageBuffInfo {
    VillageBuffKey Key;
    VillageBuffApplyType EffectApplyType = VillageBuffApplyType::OnOff;
    VillageBuffType BuffType = VillageBuffType::BusinessTripTimeDecrease;
    std::vector<int> Params;
    TextKey Title, Desc;

    // By how many percent. Throws an InvalidOperationException when the row does not say it.
    int Param() const;
    static void Describe(Record<VillageBuffInfo>& record);
};

class VillageBuffTable : public SimpleKeyValueTable<VillageBuffTable, VillageBuffInfo> {
public:
    // Throws an ArgumentException when a key comes twice.
    explicit VillageBuffTable(std::vector<VillageBuffInfo> rows)
        : SimpleKeyValueTable(std::move(rows), DuplicateKeys::Refuse) {}
    static VillageBuffInfo CreateErrorInfo(VillageBuffKey key);

    // All throw an InvalidOperationException for a buff that no row has, or that is only on or off.
    const VillageBuffInfo& FirstOf(VillageBuffType type) const;
    // What the activated buffs of the type do together.
    double CalculateRatio(VillageBuffType type, std::span<const BuildingVillageBuffKey> activated) const;
    Milliseconds Calculate(VillageBuffType type, std::span<const BuildingVillageBuffKey> activated,
                           Milliseconds duration) const;
};

}
