/*
 * Draws the lines around site groups: one set for the groups that are unlocked, another for those
 * that can be unlocked next. Create picks the groups, CalculateLines turns them into lines without
 * doubles, and Draw spawns an entity for each line. Nothing is updated in place: after a change
 * RedrawAll destroys the lines of the cell and creates them anew.
 */
#include "World/Land/SiteGroupLineFactory.h"

#include "Base/Geometry/Cell.h"
#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/SiteRecords.h"
#include "World/Catalogs/SiteCatalogs.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Land/CellEntities.h"

namespace Nimb::Game {

namespace {

constexpr float LineBoundsHeight = 64;

// The two archetypes differ in the tag alone. It lets DestroyAll find lines among the other
// entities of the cell.
template <class Tag>
const Archetype* MakeLineArchetype(EntityManager& entities) {
    return entities.CreateArchetype<SiteGroupIndexComponent, CellCoordShared, RenderMesh, RenderBounds, RenderGroup,
                                    ActiveRenderGroup, RenderElementComponent, RenderMember, LocalToWorld, Tag>();
}

}

SiteGroupLineFactory::SiteGroupLineFactory(const RoamingWorldMaterialCatalog& materials,
                                           const SiteGroupMeshCatalog& meshes, const SiteGroupTable& siteGroups)
    : _meshes(meshes),
      _siteGroups(siteGroups),
      _ownedMaterial(materials.SiteGroupMaterialCatalog->Owned),
      _adjacentMaterial(materials.SiteGroupMaterialCatalog->Adjacent) {}

void SiteGroupLineFactory::OnCreate() {
    _ownedArchetype = MakeLineArchetype<OwnedSiteGroupLineTagComponent>(Entities());
    _adjacentArchetype = MakeLineArchetype<AdjacentSiteGroupLineTagComponent>(Entities());
}

void SiteGroupLineFactory::Create(const FCell2& cell, const VillageLayoutName& layoutName, const VillageLayout& layout,
                                  const UserRecord& user, const SiteGroupUnlockRecord& unlockRecord) {
    // Subtracting the unlocked groups leaves those that are still to be had, so a group is not
    // drawn in both styles.
    const SiteGroupBitField next = _siteGroups[layoutName].GetUnlockedAdjacentSiteGroupsWithExtra(
                                       unlockRecord.GetAdjacentSiteGroupIndexes(layout), user.Level) -
                                   unlockRecord.Get();
    // Groups on offer are outlined one by one, while owned ones are drawn as one area without
    // inner lines. Where the two kinds meet, both draw a line, as each call looks just at its own
    // groups.
    Draw(cell, CalculateLines(layout, next, Borders::All), _adjacentArchetype, _adjacentMaterial.Get());
    Draw(cell, CalculateLines(layout, unlockRecord.Get(), Borders::OutlineOnly), _ownedArchetype, _ownedMaterial.Get());
}

void SiteGroupLineFactory::RedrawAll(const FCell2& cell, const VillageLayoutName& layoutName,
                                     const VillageLayout& layout, const UserRecord& user,
                                     const SiteGroupUnlockRecord& unlockRecord) {
    // Create does not look for existing lines, so without this they would be laid twice.
    DestroyAll(cell);
    Create(cell, layoutName, layout, user, unlockRecord);
}

void SiteGroupLineFactory::DestroyAll(const FCell2& cell) {
    EntityQuery lines = Query(
        With<const CellCoordShared>().WithAny<OwnedSiteGroupLineTagComponent, AdjacentSiteGroupLineTagComponent>());
    // Narrowed to the cell, so the lines of other villages stay.
    Entities().DestroyEntities(lines.FilterBy(CellCoordShared{cell}));
}

std::vector<SiteGroupLineFactory::Line> SiteGroupLineFactory::CalculateLines(const VillageLayout& layout,
                                                                             SiteGroupBitField groups,
                                                                             Borders borders) {
    std::vector<Line> lines;
    for (const SiteGroupLayout& group : layout.SiteGroups()) {
        if (groups.IsUnset(group.Index)) continue;
        const CChunkRect& rect = group.Rect;
        // Neighbours that only touch at a corner share no border.
        const auto goesOn = [&](const UChunk2& step) {
            // The rectangle is moved one step to that side and tested against the neighbours in
            // the set. An overlap with part of the side is enough for the whole side to count as
            // going on.
            return std::ranges::any_of(layout.GetAdjacentSiteGroupIndexes(group.Index), [&](SiteGroupIndex adjacent) {
                return groups.IsSet(adjacent) && layout[adjacent].Rect.Overlaps(rect.Translate(step));
            });
        };
        // Otherwise the groups on the right and above leave the shared line to this one.
        const bool isOutline = borders == Borders::OutlineOnly;
        // With two groups side by side, Borders::All gives seven lines: the left group leaves out
        // its right one, and the right group draws the shared line as its left.
        // Borders::OutlineOnly gives six, as both leave it out.
        if (!isOutline || !goesOn(UChunk2::Left)) lines.push_back({false, rect});
        if (!isOutline || !goesOn(UChunk2::Back)) lines.push_back({true, rect});
        // A line is stored as the left or back border of a rectangle. The right border is
        // therefore the left one of a rectangle moved by the full width, and the forward border
        // follows in the same way with the depth.
        if (!goesOn(UChunk2::Right)) lines.push_back({false, rect.Translate(UChunk2(rect.Size.X, UChunk()))});
        if (!goesOn(UChunk2::Forward)) lines.push_back({true, rect.Translate(UChunk2(UChunk(), rect.Size.Z))});
    }
    return lines;
}

void SiteGroupLineFactory::Draw(const FCell2& cell, const std::vector<Line>& lines, const Archetype* archetype,
                                Material* material) {
    for (const Line& line : lines) {
        const FChunkRect rect = line.Rect.Translate(cell.Min());
        // Created before it is filled in, because the line is a member of its own render group and
        // needs its own entity for that.
        const Entity entity = Entities().CreateEntity(archetype);
        BuildEntity(Entities(), entity)
            .SetCellCoordShared(cell)
            .SetRenderGroup(RenderMask::Basic)
            .SetActiveRenderGroup(LOD::Basic)
            .SetRenderElement(ElementMask::SiteGroupLine)
            .SetRenderMember(entity, LOD::Basic)
            .SetRenderMesh(line.IsHorizontal ? _meshes.GetHorizontalMesh() : _meshes.GetVerticalMesh(), material)
            .Set(RenderBounds(rect, LineBoundsHeight, 1))
            .SetLocalToWorld(Matrix4x4::Translate(rect.Center().ToUnit3F()));
    }
}

}
