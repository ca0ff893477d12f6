/*
 * Holds the active manager for others to find, and forgets it when it is destroyed.
 */
#include "Features/PipoControl/Things/VillageInteraction.h"

namespace Nimb::Game {

IVillageInteractionObjectManager* IVillageInteractionObjectManager::_active = nullptr;

IVillageInteractionObjectManager::~IVillageInteractionObjectManager() {
    // Another may have become active in the meantime and must stay so.
    if (_active == this) _active = nullptr;
}

}
