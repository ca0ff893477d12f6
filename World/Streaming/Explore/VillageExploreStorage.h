#pragma once

#include "Engine/Injection/Argument.h"
#include "Protocol/CellSimple.h"
#include "World/Streaming/CellMarker.h"
#include "World/Streaming/Explore/Fwd.h"
#include "World/Streaming/Explore/ZoneVisibilitySetter.h"

namespace Nimb::Game {

// Shows what stands on the zones of the island, and keeps it for a while when it is out of sight.
class VillageExploreStorage : public Object {
public:
    VillageExploreStorage(VillageExploreObjectFactory& factory, Named<EntityManager, "WorldExplore"> entities)
        : _factory(factory), _visibility(entities) {}

    // In place of what the zone had before.
    void Show(const FZone2& zone, const std::vector<Protocol::CellSimple>& cells);
    // False when somebody has to ask for its cells first.
    bool ShowIfPossible(const FZone2& zone);
    void HideExcept(const std::vector<FZone2>& zones);
    // At most one zone, which was out of sight for too long.
    void DestroyGarbage();

private:
    VillageExploreObjectFactory& _factory;
    const ZoneVisibilitySetter _visibility;
    VillageExploreMarker _marker;
};

}
