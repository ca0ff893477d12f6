#pragma once

#include <optional>

#include "Base/Records/CompositeKeys.h"
#include "Base/Records/StructureModel.h"

namespace Nimb::Game {

// What was opened, and from each save on what was saved.
struct BuildModeInputModel {
    Base::StructureModel Structure;
    std::optional<Base::SegmentSkinKey> SegmentSkin;
    bool IsRunning = false;
};

}
