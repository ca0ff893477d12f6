/*
 * Works out the footprint of a building in the edit, and finds or replaces buildings by GUID in
 * the provider's list.
 */
#include "Features/VillageEdit/Editing/SegmentProxy.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingInfo.h"

namespace Nimb::Game {

SegmentProxy::SegmentProxy(SegmentGuid guid, SegmentAppearanceDef appearance, const ScenePlacement& placement,
                           const Data::BuildingInfo& buildingInfo, Base::Level level, SegmentState state)
    : Appearance(std::move(appearance)),
      _guid(guid),
      _placement(placement),
      _buildingInfo(&buildingInfo),
      _level(level),
      _state(state) {}

const Base::BuildingKey& SegmentProxy::BuildingKey() const { return _buildingInfo->BuildingKey; }

FChunkRect SegmentProxy::AABB() const {
    // The corner is worked out from the size before the turn, the extent from the turned one: a
    // building of 2 by 3 covers 3 by 2 after a quarter turn.
    return {_placement.CalculateMin(NaturalSize()), RotationCW4Utils::Transpose(NaturalSize(), Rotation())};
}

void SegmentProxyProvider::ReplaceOrAdd(Proxy proxy) {
    // At most one old entry goes. Whoever still shares the old proxy keeps it alive.
    const auto old = std::ranges::find(_proxies, proxy->Guid(), &SegmentProxy::Guid);
    if (old != _proxies.end()) _proxies.erase(old);
    _proxies.push_back(std::move(proxy));
}

namespace SegmentProxyProviderUtils {

// Refers to the entry in the provider's list, so Add and ReplaceOrAdd may leave the reference
// dangling. Copy the pointer to keep it.
const std::shared_ptr<SegmentProxy>& First(const ISegmentProxyProvider& provider, SegmentGuid guid) {
    const auto& proxies = provider.SegmentProxies();
    const auto found = std::ranges::find(proxies, guid, &SegmentProxy::Guid);
    if (found == proxies.end()) throw KeyNotFoundException(guid.ToString());
    return *found;
}

std::shared_ptr<SegmentProxy> TryGetFirst(const ISegmentProxyProvider& provider, SegmentGuid guid) {
    const auto& proxies = provider.SegmentProxies();
    const auto found = std::ranges::find(proxies, guid, &SegmentProxy::Guid);
    return found == proxies.end() ? nullptr : *found;
}

}

}
