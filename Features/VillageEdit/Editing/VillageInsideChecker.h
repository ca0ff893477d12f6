#pragma once

#include <vector>

#include "Base/Geometry/Rect.h"
#include "Engine/Core/Object.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Whether something lies within the village at all, be it wild or not.
class VillageInsideChecker : public Object {
public:
    VillageInsideChecker(const VillageRecord& village, VillageLayoutRepo& layouts, const ICoordTranslator& coords);
    bool IsInside(const XZ& position) const;

private:
    std::vector<FChunkRect> _siteGroups;
};

}
