#pragma once

#include "Base/Types/FeatureType.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// What the player may not use yet, or not now.
struct IFeatureLock {
    virtual ~IFeatureLock() = default;
    virtual bool IsLocked(FeatureType feature) const = 0;
};

}
