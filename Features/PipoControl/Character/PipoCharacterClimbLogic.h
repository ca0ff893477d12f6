#pragma once

#include "Features/PipoControl/Fwd.h"

// How a character climbs. The ladder has put him on it, and takes him off when he is forced to leave.
namespace Nimb::Game::PipoCharacterClimbLogic {

// Once in each frame in which he is on it.
void Climb(PipoCharacterController& pipo);

}
