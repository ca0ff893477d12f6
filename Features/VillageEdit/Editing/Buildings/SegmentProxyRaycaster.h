#pragma once

#include <memory>
#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Shapes.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

class Raycaster2D;
class Raycaster3D;

// The building that the player touches: by its body, and where there is none by its ground.
std::optional<SegmentGuid> RaycastSegment(const Raycaster3D& raycaster3D, const Raycaster2D& raycaster2D,
                                          const Ray& ray);

// The same among those of the edit.
class SegmentProxyRaycaster : public Object {
public:
    SegmentProxyRaycaster(const Raycaster3D& raycaster3D, const Raycaster2D& raycaster2D,
                          const ISegmentProxyProvider& segments)
        : _raycaster3D(raycaster3D), _raycaster2D(raycaster2D), _segments(segments) {}

    // Null when there is none.
    std::shared_ptr<SegmentProxy> Raycast(const Ray& ray) const;

private:
    const Raycaster3D& _raycaster3D;
    const Raycaster2D& _raycaster2D;
    const ISegmentProxyProvider& _segments;
};

}
