#pragma once

#include "Features/BuildMode/Editing/Fwd.h"
#include "Game/Roaming/Fwd.h"

// The ways from the village into build mode, and back.
namespace Nimb::Game {

class BuildModeStarter;
class RenovationQuestions;

}
