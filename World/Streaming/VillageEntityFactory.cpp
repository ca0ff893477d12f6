/*
 * Creates one entity for the village itself and a batch for its site groups, all of them tied to
 * their cell by a shared coordinate. The archetypes are prepared once in OnCreate, which has to
 * run before either method is used.
 */
#include "World/Streaming/VillageEntityFactory.h"

#include "Base/Records/VillageLayout.h"
#include "Model/Records/Wire/Users.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderBounds.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"

namespace Nimb::Game {

namespace {

// Clouds count on all of them, however few a layout has.
constexpr int usualSiteGroups = 48;
// Clouds and trees reach over the border of their group.
constexpr int siteGroupMargin = 2;

}

void VillageEntityFactory::OnCreate() {
    _villageArchetype = Entities().CreateArchetype<CellCoordShared, VillageGuidComponent>();
    _ownedVillageArchetype = Entities().CreateArchetype<CellCoordShared, VillageGuidComponent, VillageOwnerComponent>();
    _siteGroupArchetype = Entities().CreateArchetype<CellCoordShared, RenderBounds, RenderGroup, ActiveRenderGroup>();
}

Entity VillageEntityFactory::Create(const FCell2& cell, VillageGuid village, const std::optional<Mid>& owner) {
    EntityBuilder entity = BuildEntity(Entities(), owner ? _ownedVillageArchetype : _villageArchetype)
                               .SetCellCoordShared(cell)
                               .Set(VillageGuidComponent{village});
    // Only the archetype with an owner has room for this component, so both places have to ask the
    // same question.
    if (owner) entity.Set(VillageOwnerComponent(*owner, IsRobot(*owner)));
    return entity.GetEntity();
}

NativeArray<Entity> VillageEntityFactory::CreateSiteGroups(const FCell2& cell, const VillageLayout& layout) {
    // A layout with 30 groups still gets 48 entities, and one with 60 gets 60.
    const int count = std::max(usualSiteGroups, static_cast<int>(layout.SiteGroups().size()));
    NativeArray<Entity> groups(count, Allocator::Temp);
    BuildEntity(Entities(), _siteGroupArchetype)
        .SetCellCoordShared(cell)
        .SetRenderGroup(RenderMask::Basic)
        .InstantiateAndDestroyOriginal(groups.Span());
    int index = 0;
    // Entity i belongs to group i of the layout. Entities beyond the last group keep the bounds
    // they were created with.
    for (const SiteGroupLayout& group : layout.SiteGroups()) {
        // The layout counts from the corner of the cell, so the rectangle is moved into the world
        // before it is widened.
        const FChunkRect rect = group.Rect.Translate(cell.Min()).Expand(siteGroupMargin);
        Entities().SetComponent(groups[index++], RenderBounds(rect, 1));
    }
    return groups;
}

}
