#pragma once

#include "Features/MultiPlay/Props/Fwd.h"

// How players write the rules of their maps, and which scene of a map they work on.
namespace Nimb::Game {

class PlayMapInstanceEdited;
class PlaySceneEditedModel;

}
