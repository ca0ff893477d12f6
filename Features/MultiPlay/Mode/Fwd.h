#pragma once

#include "Features/MultiPlay/Room/Fwd.h"

// The game mode in which players play together: how they come into a room, what they see there besides the game, and
// how they come home.
namespace Nimb::Game {

class MultiPlayModeExitHandler;
class UIMultiPlayHostMenuButtonPresenter;

}
