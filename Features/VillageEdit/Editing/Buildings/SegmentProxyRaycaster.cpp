#include "Features/VillageEdit/Editing/Buildings/SegmentProxyRaycaster.h"

#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

std::shared_ptr<SegmentProxy> SegmentProxyRaycaster::Raycast(const Ray& ray) const {
    auto hit = _raycaster3D.Raycast(ray, RaycastMask::Segment3D);
    if (!hit) hit = _raycaster2D.Raycast(ray, RaycastMask::Segment2D);
    return hit ? SegmentProxyProviderUtils::TryGetFirst(_segments, RaycastResolver::ResolveSegmentGuid(*hit)) : nullptr;
}

}
