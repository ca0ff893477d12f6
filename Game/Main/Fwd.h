#pragma once

#include "Framework/Screens/Fwd.h"
#include "Game/Interruptions/Fwd.h"
#include "Model/Events/Fwd.h"
#include "Network/World/Fwd.h"

// The scene in which the game is played.
namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Model;

}
