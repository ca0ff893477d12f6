#pragma once

#include "Framework/Screens/Fwd.h"
#include "Model/Events/Fwd.h"

// What comes up unasked, one at a time, and only when the player has nothing else to do.
namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Model;

class InterruptionLock;
class InterruptionManager;
struct IInterruptionHandler;
struct IOneShotInterruptionEvent;
struct InterruptionEnvironmentState;

}
