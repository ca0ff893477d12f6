#pragma once

#include "Game/Main/Fwd.h"

namespace Nimb::Game::StandIns {

// For services of features that are not there yet, but without which others cannot be made. The real one takes the
// place of its stand-in by being bound.
void InstallBindings(Container& container);

}
