#pragma once

#include "Content/Art/Tools/Model.h"

namespace Nimb::Content {

// A picture of a model from the side that the camera of the game sees, on nothing, in late-morning light. Drawn without
// a graphics card, so that every machine makes the same.
Image DrawPortrait(const Model& model, int size);

}
