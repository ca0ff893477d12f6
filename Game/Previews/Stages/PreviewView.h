#pragma once

#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

// The raw image of a preview, in default screens.
SceneObject& AddPreviewView(const PartPlan& plan);

}
