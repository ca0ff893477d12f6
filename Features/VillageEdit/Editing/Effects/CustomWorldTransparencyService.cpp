/*
 * Passes both calls on to the roaming transparency service, with this object's own settings to
 * tell whose effect is meant.
 */
#include "Features/VillageEdit/Editing/Effects/CustomWorldTransparencyService.h"

#include "Game/Travel/Focus/RoamingWorldTransparencyService.h"

namespace Nimb::Game {

void CustomWorldTransparencyService::Activate(RoamingWorldTransparencyOption option) {
    _transparency.Activate(_settings, option);
}
void CustomWorldTransparencyService::Deactivate() { _transparency.Deactivate(_settings); }

}
