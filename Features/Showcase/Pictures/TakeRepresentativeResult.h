#pragma once

#include <memory>

#include "Base/Records/CompositeKeys.h"
#include "Engine/Rendering/Texture.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// How it went when the player wanted a new picture of his village.
struct TakeRepresentativeResult {
    enum class Type { Failed, Completed, Canceled };

    Type ResultType = Type::Canceled;
    // These only tell something when it is completed.
    RepresentativeImageSlotType SlotType = RepresentativeImageSlotType::Representative;
    std::shared_ptr<Texture2D> Image = {};
};

}
