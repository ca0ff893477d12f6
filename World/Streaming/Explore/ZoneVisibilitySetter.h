#pragma once

#include "Base/Geometry/Zone.h"
#include "Engine/Entities/EntityManager.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Hides, shows and destroys all that stands in a zone but its land.
class ZoneVisibilitySetter {
public:
    explicit ZoneVisibilitySetter(EntityManager& entities) : _entities(entities) {}

    void Hide(const FZone2& zone) const;
    // Shows with the next culling.
    void Show(const FZone2& zone) const;
    void Destroy(const FZone2& zone) const;

private:
    EntityManager& _entities;
};

}
