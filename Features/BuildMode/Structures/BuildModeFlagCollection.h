#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// What rests while somebody is at work in build mode.
struct BuildModeFlagCollection {
    ObjectSetFlag IgnoreInput;
    // Taps on blocks and the ground alone.
    ObjectSetFlag IgnoreWorldTap;
    ObjectSetFlag SkipStepUpdate;
    ObjectSetFlag HideGuides;
    ObjectSetFlag WaitServerResponse;
    bool SuppressCameraHeightTween = false;
    bool HideBlockRemoveEffect = false;
    bool PauseCountingBlocks = false;
};

}
