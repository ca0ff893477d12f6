#pragma once

#include <map>

#include "Engine/Entities/ComponentSystem.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Puts rocks, trees and the like on the sites that the player does not own yet.
class SitePropFactory : public ComponentSystem {
public:
    SitePropFactory(SiteDecoBlueprintRepo& blueprints, const RoamingWorldMaterialCatalog& materials,
                    const VillageRoamingObjectCatalog& objects, const ResourcePropRichTable& resourceProps,
                    const IRestrictAreaChecker& restrictAreas);

    void Create(const FCell2& cell, const VillageLayout& layout, const SiteCleanRecordSet& cleanRecords,
                const SiteGroupUnlockRecord& unlockRecord, const SiteEntities& siteEntities);
    // Those of locked site groups are dimmed.
    enum class Look { Normal, Dimmed };
    void Create(const FCell2& cell, const SiteLayout& site, int collectCount, Entity siteEntity, Look look);
    void Destroy(const FCell2& cell, VillageSiteIndex site);

    void UpdateSitePropLOD(LOD lod, const FCell2& cell, const SiteLayout& site);
    // The props of all villages.
    void SetLODToCulledForSpawnedEntities();
    void RestoreLODForSpawnedEntities();

    // A copy of a site's props that can move, shine and be framed. The own entities stay as they are.
    struct SelectOptions {
        bool PlayAnimation = false;
        bool ShowOutline = false;
        bool ShowFloor = false;
        // The normal one when it is null.
        Material* Material = nullptr;
    };
    struct SelectedSiteProp {
        SceneObject& Object;
        // Above the meshes.
        Transform& MeshParent;
    };
    SelectedSiteProp CreateSelectSitePropSceneObject(Transform* parent, const SiteLayout& site, int collectingCount,
                                                     const SelectOptions& options);

private:
    struct PropPlace {
        const SiteLayout* Site;
        Entity SiteEntity;
        const Matrix4x4* OnSite;
    };
    // By what they look like.
    using AlikeProps = std::map<std::pair<Mesh*, Material*>, std::vector<PropPlace>>;

    void OnCreate() override;
    void Collect(const SiteLayout& site, int collectCount, Entity siteEntity, Look look, AlikeProps& props) const;
    void Create(const FCell2& cell, const AlikeProps& props);
    const SiteDecoBlueprint& BlueprintOf(const SiteLayout& site, int collectingCount) const;

    SiteDecoBlueprintRepo& _blueprints;
    const VillageRoamingObjectCatalog& _objects;
    const ResourcePropRichTable& _resourceProps;
    const IRestrictAreaChecker& _restrictAreas;
    Handle<Material> _normalMaterial;
    Handle<Material> _dimmedMaterial;
    const Archetype* _archetype = nullptr;
};

}
