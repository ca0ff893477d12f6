#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Engine/Objects/Fwd.h"
#include "Engine/Records/Fwd.h"
#include "Features/MultiPlay/Model/Fwd.h"

namespace Nimb::Game {

class PlayMapRuntimeAsset : public Asset {
public:
    // An invisible box of eight metres, which becomes as large as each area.
    Handle<SceneObject> AreaInstanceTemplate;

    static void Describe(Record<PlayMapRuntimeAsset>& record);
};

}
