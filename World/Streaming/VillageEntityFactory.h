#pragma once

#include "Base/Records/VillageLayout.h"
#include "Engine/Entities/ComponentSystem.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Makes the entities that stand for a village as a whole.
class VillageEntityFactory : public ComponentSystem {
public:
    Entity Create(const FCell2& cell, VillageGuid village, const std::optional<Mid>& owner);
    // The render group of each site group, in the order of the layout.
    NativeArray<Entity> CreateSiteGroups(const FCell2& cell, const VillageLayout& layout);

private:
    void OnCreate() override;

    const Archetype* _villageArchetype = nullptr;
    const Archetype* _ownedVillageArchetype = nullptr;
    const Archetype* _siteGroupArchetype = nullptr;
};

}
