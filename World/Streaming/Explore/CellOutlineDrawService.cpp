/*
 * Draws the outline of one cell as an entity of its own and removes it again. Draw clears the
 * former outline, looks up the render group of the cell and makes the new entity a member of that
 * group. A cell without a group gets no outline.
 */
#include "World/Streaming/Explore/CellOutlineDrawService.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Explore.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/Streaming/PlateMeshRepo.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger cellOutlineLogger("CellOutlineDrawService");

}

void CellOutlineDrawService::Undraw() {
    // Finds outlines by their component, so no entity has to be remembered between calls.
    _entities.DestroyEntities(EntityQuery(_entities, With<const CellOutlineComponent>()));
}

std::optional<Entity> CellOutlineDrawService::FindRenderGroup(const FCell2& cell) const {
    std::optional<Entity> found;
    EntityQuery groups(_entities, With<const CellCoordComponent, const RenderGroup, const ZoneCoordShared>());
    // The zone filter narrows the search before coordinates are compared. ForEach runs on after a
    // match, hence the check that keeps the first one.
    groups.FilterBy(ZoneCoordShared{cell.GetZoneCoord()}).ForEach([&](Entity group, const CellCoordComponent& place) {
        if (!found && place.Coord == cell) found = group;
    });
    return found;
}

void CellOutlineDrawService::Draw(const FCell2& cell) {
    // Comes before the lookup, so a failed Draw also leaves the old outline removed.
    Undraw();
    const std::optional<Entity> group = FindRenderGroup(cell);
    if (!group) {
        return cellOutlineLogger.Error("아웃라인을 그리려 시도한 셀의 렌더그룹 엔티티가 없습니다: " + cell.ToString());
    }
    BuildEntity(_entities, _entities.CreateArchetype<ZoneCoordShared, CellCoordComponent, CellOutlineComponent,
                                                     RenderMesh, RenderMember, LocalToWorld>())
        .SetZoneCoordShared(cell.GetZoneCoord())
        .SetCellCoordComponent(cell)
        .SetRenderMesh(&_plates.GetBorderMesh(CellDirectionArray::None), _assets.OutlineMaterial.Get())
        .SetRenderMember(*group, LOD::Detailed)
        .SetLocalToWorld(Matrix4x4::Translate(cell.Center().ToUnit3F()));
}

}
