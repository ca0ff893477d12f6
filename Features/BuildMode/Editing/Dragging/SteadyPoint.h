#pragma once

#include <optional>

#include "Features/BuildMode/Structures/IRaycaster.h"

namespace Nimb::Game {

// Keeps a point in its square metre until it has clearly left it. At a border a block would flicker between two places
// otherwise.
class SteadyPoint {
public:
    // The null entity stands for the ground.
    Vector3 Hold(const BlockHit& hit) const;
    void Keep(const BlockHit& hit) { _last = hit; }
    void Release() { _last.reset(); }

private:
    std::optional<BlockHit> _last;
};

}
