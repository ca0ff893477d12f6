#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

class EarthRestoreCenterCatalog : public Asset {
public:
    // Takes the place of the home from the end of the work until the player has seen the home grow.
    Handle<SceneObject> FxTemplate;

    static void Describe(Record<EarthRestoreCenterCatalog>& record);
};

}
