/*
 * Answers what the village's buffs do by joining the record of activated buffs with the buff
 * table. Nothing is cached, so a change in the record counts from the next call.
 */
#include "Game/Rules/Villages/VillageBuffValueCalculator.h"

#include "Data/Tables/Village/VillageBuffTable.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

bool VillageBuffValueCalculator::IsOn(VillageBuffType type) const {
    // Only the key of the type's first row is checked.
    return _buffs.IsActivated(_table.FirstOf(type).Key);
}

double VillageBuffValueCalculator::CalculateRatio(VillageBuffType type) const {
    return _table.CalculateRatio(type, _buffs.ActivatedBuffs());
}

Milliseconds VillageBuffValueCalculator::Calculate(VillageBuffType type, Milliseconds duration) const {
    return _table.Calculate(type, _buffs.ActivatedBuffs(), duration);
}

}
