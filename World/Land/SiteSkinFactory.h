/*
 * Declares the system that spawns ground quads for sites and removes those of restricted areas.
 */
#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Entities/RenderMesh.h"
#include "World/Core/Components/Land.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Covers whole sites with the ground of restored land or of restricted areas.
class SiteSkinFactory : public ComponentSystem {
public:
    SiteSkinFactory(const PrimitiveMeshCatalog& meshes, const RoamingWorldMaterialCatalog& materials);

    void CreateSiteSkin(Entity renderGroup, const FCell2& cell, const SiteLayout& site, SiteSkinType skinType);
    void DestroyRestrictAreaSkin(const FCell2& cell, VillageSiteIndex site);

private:
    void OnCreate() override;

    // Used for SiteSkinType::CleanSite; other types get _restrictMesh.
    RenderMesh _ownedMesh;
    RenderMesh _restrictMesh;
    // Null until OnCreate has run, so no skin can be created before that.
    const Archetype* _archetype = nullptr;
};

}
