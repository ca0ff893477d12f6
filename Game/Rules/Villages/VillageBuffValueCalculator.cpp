#include "Game/Rules/Villages/VillageBuffValueCalculator.h"

#include <cmath>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Village/VillageBuffTable.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

const VillageBuffInfo& VillageBuffValueCalculator::FirstOf(VillageBuffType type) const {
    const auto found = std::ranges::find(_table, type, &VillageBuffInfo::BuffType);
    if (found == _table.end()) throw InvalidOperationException("There is no buff of the type " + LogText(type));
    return *found;
}

bool VillageBuffValueCalculator::IsOn(VillageBuffType type) const { return _buffs.IsActivated(FirstOf(type).Key); }

double VillageBuffValueCalculator::CalculateRatio(VillageBuffType type) const {
    const VillageBuffApplyType applyType = FirstOf(type).EffectApplyType;
    if (applyType == VillageBuffApplyType::OnOff) {
        throw InvalidOperationException(LogText(type) + " has no value.");
    }
    double ratio = 1;
    for (const BuildingVillageBuffKey& activated : _buffs.ActivatedBuffs()) {
        const VillageBuffInfo& buff = _table[activated.VillageBuffKey];
        if (buff.BuffType != type) continue;
        const double part = buff.Param() * 0.01;
        ratio = applyType == VillageBuffApplyType::Increase ? ratio + part : ratio * (1 - part);
    }
    return ratio;
}

Milliseconds VillageBuffValueCalculator::Calculate(VillageBuffType type, Milliseconds duration) const {
    return Milliseconds(std::llround(static_cast<double>(duration.GetValue()) * CalculateRatio(type)));
}

}
