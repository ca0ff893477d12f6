#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Engine/Objects/Fwd.h"
#include "Engine/Records/Fwd.h"
#include "Features/MultiPlay/Model/Fwd.h"

namespace Nimb::Game {

class PlayMapRuntimeAsset : public Asset {
public:
    // A box, invisible and as large as a block, which every area in a room consists of.
    Handle<SceneObject> AreaInstanceTemplate;

    static void Describe(Record<PlayMapRuntimeAsset>& record);
};

}
