#pragma once

#include "Server/Fwd.h"

namespace Nimb::Server {

// Whether the player looks at his own village, and nothing lies before it.
bool IsHome();
// By the back key, and by the answers of somebody who has enough. False when he does not get there.
bool GoHome();
// An answer would end the game, or delete the player.
bool IsAskedToQuit();

}
