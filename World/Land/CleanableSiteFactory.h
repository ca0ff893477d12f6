#pragma once

#include <array>
#include <span>

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Entities/RenderMesh.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Draws dirt along the borders of the sites that can be cleaned, except where they meet the player's land.
class CleanableSiteFactory : public ComponentSystem {
public:
    explicit CleanableSiteFactory(const CleanableSiteCatalog& catalog);

    // Throws a KeyNotFoundException, before it draws anything, when a site has no entity.
    void Create(const FCell2& cell, std::span<const SiteLayout> cleanableSites, std::span<const SiteLayout> ownedSites,
                const SiteEntities& siteEntities);
    void DestroyAll(const FCell2& cell);

    // The pieces of all villages.
    void SetLODToCulledForSpawnedEntities();
    void RestoreLODForSpawnedEntities();

private:
    void OnCreate() override;

    const CleanableSiteCatalog& _catalog;
    // By CleanableSiteType.
    std::array<RenderMesh, 4> _meshes;
    const Archetype* _archetype = nullptr;
};

}
