#pragma once

#include "Game/Interruptions/Fwd.h"
#include "World/Camera/Fwd.h"

// The game is in one mode at a time, such as the player's own village. A mode has an activity, which is its part of the
// interface, and plugins that prepare the world for it.
namespace Nimb::Game {

class ActivityFactory;
class GameModeManager;
class RoamingModeCameraHandlerProvider;
struct GameModeEnvironment;
struct IGameModeExit;
struct IGameModeExitHandler;
struct IGameModePlugin;

}
