/*
 * Turns site layouts into prop entities and finds them again later for removal or a change of LOD.
 * Both public Create methods run Collect, which sorts the placements of a site's blueprint by mesh
 * and material, and then hand the result to the private Create, which spawns one batch per pair.
 * Destroy and the LOD methods go by SitePropComponent, so no list of entities is kept. The
 * selection copy takes its look from the same blueprint lookup, but is built from scene objects.
 */
#include "World/Land/SitePropFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/MeshUtils.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Objects/Templates.h"
#include "Model/Records/Village/SiteRecords.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Catalogs/SiteDecoBlueprints.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Land/CellEntities.h"
#include "World/Land/Resizable/ResizableSegment.h"

namespace Nimb::Game {

SitePropFactory::SitePropFactory(SiteDecoBlueprintRepo& blueprints, const RoamingWorldMaterialCatalog& materials,
                                 const VillageRoamingObjectCatalog& objects, const ResourcePropRichTable& resourceProps,
                                 const IRestrictAreaChecker& restrictAreas)
    : _blueprints(blueprints),
      _objects(objects),
      _resourceProps(resourceProps),
      _restrictAreas(restrictAreas),
      _normalMaterial(materials.SiteMaterialCatalog->SitePropNormal),
      _dimmedMaterial(materials.SiteMaterialCatalog->SitePropDimmed) {}

// SiteDecoVisibleService reaches the props through SiteDecoTagComponent, while the queries here go
// by SitePropComponent. The methods that spawn need the archetype, so this has to run before them.
void SitePropFactory::OnCreate() {
    _archetype = Entities()
                     .CreateArchetype<CellCoordShared, RenderMember, RenderMesh, RenderElementComponent, LocalToWorld,
                                      SiteDecoTagComponent, SitePropComponent>();
}

// Sites that are owned or whose record is cleaned get nothing. A site without a record counts as
// untouched, with a collecting count of 0, and still gets its props. siteEntities needs an entry
// for each site that is not skipped, as it is read with at().
void SitePropFactory::Create(const FCell2& cell, const VillageLayout& layout, const SiteCleanRecordSet& cleanRecords,
                             const SiteGroupUnlockRecord& unlockRecord, const SiteEntities& siteEntities) {
    AlikeProps props;
    for (const SiteLayout& site : layout.Sites()) {
        const SiteCleanRecord* record = cleanRecords.TryGetProgressSite(site.Index);
        if (cleanRecords.IsOwnedSite(site.Index) || (record && record->IsCleaned)) continue;
        const Look look = unlockRecord.IsLocked(site.GroupIndex) ? Look::Dimmed : Look::Normal;
        Collect(site, record ? record->CollectingCount : 0, siteEntities.at(site.Index), look, props);
    }
    Create(cell, props);
}

// Neither checks who owns the site nor removes what already stands there. To change the look or
// the count of a site, call Destroy for it first, or old and new props overlap.
void SitePropFactory::Create(const FCell2& cell, const SiteLayout& site, int collectCount, Entity siteEntity,
                             Look look) {
    AlikeProps props;
    Collect(site, collectCount, siteEntity, look, props);
    Create(cell, props);
}

void SitePropFactory::Collect(const SiteLayout& site, int collectCount, Entity siteEntity, Look look,
                              AlikeProps& props) const {
    Material* material = (look == Look::Dimmed ? _dimmedMaterial : _normalMaterial).Get();
    for (const MeshMatrix& placement : BlueprintOf(site, collectCount).MeshPlacements) {
        // Three placements on one site and two on another, with the same mesh and look, end up as
        // one batch of five; the same mesh dimmed and normal makes two batches. Site and matrix
        // are kept by address, so the layout must outlive props, and blueprints fetched for later
        // sites must not move earlier ones.
        props[{placement.Mesh.Get(), material}].push_back({&site, siteEntity, &placement.Matrix});
    }
}

// Copies are cheap, while each shared value that is set moves an entity.
void SitePropFactory::Create(const FCell2& cell, const AlikeProps& props) {
    for (const auto& [look, places] : props) {
        const auto& [mesh, material] = look;
        // An entry exists only once a place was pushed into it, so the count is at least 1. The
        // copy at index i belongs to places[i].
        const NativeArray<Entity> created = BuildEntity(Entities(), _archetype)
                                                .SetCellCoordShared(cell)
                                                .SetRenderMesh(mesh, material)
                                                .SetRenderElement(ElementMask::SiteProp)
                                                .InstantiateAndDestroyOriginal(static_cast<int>(places.size()));
        for (std::size_t i = 0; i < places.size(); ++i) {
            const auto& [site, siteEntity, onSite] = places[i];
            // The matrix on the right applies first: the placement is relative to the site's
            // corner, and the translation then moves it into the world. With the corner at (40, 0,
            // 8), a mesh placed at (1, 0, 2) on the site lands at (41, 0, 10).
            const Vector3 corner = (cell.Min() + site->ChunkMin.ToScalar()).ToUnit3F();
            BuildEntity(Entities(), created[static_cast<int>(i)])
                .SetRenderMember(siteEntity, LOD::Basic)
                .Set(SitePropComponent{site->Index})
                .SetLocalToWorld(Matrix4x4::Translate(corner) * *onSite);
        }
    }
}

void SitePropFactory::Destroy(const FCell2& cell, VillageSiteIndex site) {
    DestroyInCell<SitePropComponent>(Entities(), cell,
                                     [site](const SitePropComponent& prop) { return prop.VillageSiteIndex == site; });
}

// Indices are compared only within the given cell, so a site with the same index in another cell
// keeps its LOD.
void SitePropFactory::UpdateSitePropLOD(LOD lod, const FCell2& cell, const SiteLayout& site) {
    EntityQuery props = Query(With<const CellCoordShared, const SitePropComponent, RenderMember>());
    props.FilterBy(CellCoordShared{cell}).ForEach([&](const SitePropComponent& prop, RenderMember& member) {
        if (prop.VillageSiteIndex == site.Index) member.LOD = lod;
    });
}

void SitePropFactory::SetLODToCulledForSpawnedEntities() {
    SetLODOfMembers<SitePropComponent>(Entities(), LOD::Culled);
}

// Puts props back to Basic whatever they had before; a LOD set through UpdateSitePropLOD is not
// remembered.
void SitePropFactory::RestoreLODForSpawnedEntities() { SetLODOfMembers<SitePropComponent>(Entities(), LOD::Basic); }

// Only the core site of a restricted area gets the area's own key. The other sites of the area
// fall through to the resource table, like sites outside any area, and there the collecting count
// does matter.
const SiteDecoBlueprint& SitePropFactory::BlueprintOf(const SiteLayout& site, int collectingCount) const {
    const std::optional<RestrictAreaKey> area = _restrictAreas.TryGetRestrictArea(site.Index);
    // What stands in the middle of a restricted area looks the same however much of it was collected.
    if (area && _restrictAreas.GetCorePropSiteIndex(*area) == site.Index) {
        return _blueprints[{_restrictAreas.GetCorePropKey(*area), site.GroupIndex, true}];
    }
    return _blueprints[_resourceProps.GetSitePropKey(site, collectingCount)];
}

// The position is local and leaves out the cell, so parent has to stand at the village's origin
// for the copy to cover the real props. The factory keeps no reference to the object, so removing
// it is up to the caller.
SitePropFactory::SelectedSiteProp SitePropFactory::CreateSelectSitePropSceneObject(Transform* parent,
                                                                                   const SiteLayout& site,
                                                                                   int collectingCount,
                                                                                   const SelectOptions& options) {
    SceneObject& object = Templates::Instantiate(*_objects.SelectSitePropRoot, parent);
    object.GetTransform().SetLocalPosition(site.ChunkMin.ToUnit3F());
    // The template's first child has to be the one that carries the Animator, because it is used
    // below without a null check.
    Transform& meshParent = object.GetTransform().GetChild(0);
    Material& material = options.Material ? *options.Material : *_normalMaterial;
    MeshMatrixUtils::Instantiate(BlueprintOf(site, collectingCount).MeshPlacements, material, &meshParent,
                                 ShadowCastingMode::Off);
    if (!options.PlayAnimation) meshParent.GetComponent<Animator>()->SetEnabled(false);

    // Collect is given no list of meshes, so they have to be under the object before it runs.
    auto* outline = object.GetComponent<SSOutlineFeed>();
    outline->SetEnabled(options.ShowOutline);
    outline->Collect();

    auto* floor = object.GetComponentInChildren<ResizableGroupBehaviour>(Inactive::Included);
    // The floor is placed by its middle: on a site of 4 by 6 chunks it sits 2 and 3 chunks from
    // the corner. A hidden floor is shrunk to nothing instead of being switched off.
    floor->GetTransform().SetLocalPosition(site.Size.Half().ToUnit3F());
    floor->ApplyChunkSize(options.ShowFloor ? site.Size : UChunk2::Zero);
    return {object, meshParent};
}

}
