/*
 * Turns the buffs of a village into the speed factor and the double jump of a walker.
 */
#include "Features/PipoControl/Mode/PipoControlOption.h"

#include "Game/Rules/Villages/VillageBuffValueCalculator.h"

namespace Nimb::Game {

PipoControlOption PipoControlOption::CreateFromVillageBuff(const IVillageBuffValueCalculator& calculator) {
    return {static_cast<float>(calculator.CalculateRatio(VillageBuffType::PipoSpeedUp)),
            calculator.IsOn(VillageBuffType::PipoDoubleJump)};
}

}
