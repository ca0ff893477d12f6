/*
 * Turns a ray into the building it hits in two steps: the raycasters give a guid, and the provider
 * gives the proxy for it.
 */
#include "Features/VillageEdit/Editing/Buildings/SegmentProxyRaycaster.h"

#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

std::optional<SegmentGuid> RaycastSegment(const Raycaster3D& raycaster3D, const Raycaster2D& raycaster2D,
                                          const Ray& ray) {
    auto hit = raycaster3D.Raycast(ray, RaycastMask::Segment3D);
    // Cast only after the first ray missed, so a body wins even over ground that is nearer.
    if (!hit) hit = raycaster2D.Raycast(ray, RaycastMask::Segment2D);
    return hit ? std::optional(RaycastResolver::ResolveSegmentGuid(*hit)) : std::nullopt;
}

std::shared_ptr<SegmentProxy> SegmentProxyRaycaster::Raycast(const Ray& ray) const {
    const auto touched = RaycastSegment(_raycaster3D, _raycaster2D, ray);
    // A hit building without a proxy in the edit also gives null.
    return touched ? SegmentProxyProviderUtils::TryGetFirst(_segments, *touched) : nullptr;
}

}
