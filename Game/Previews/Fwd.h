#pragma once

#include "Game/Rules/Fwd.h"
#include "World/Buildings/Fwd.h"

// Buildings, blocks and Pipos in the middle of screens, the labels beside them, and what covers the change of screens.
namespace Nimb::Game {

class UITransitionBehaviour;
class UITransitionPlayer;

}
