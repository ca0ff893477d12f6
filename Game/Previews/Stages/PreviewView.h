#pragma once

#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Objects/SceneObject.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// The raw image of a preview, in default screens.
SceneObject& AddPreviewView(const PartPlan& plan);

}
