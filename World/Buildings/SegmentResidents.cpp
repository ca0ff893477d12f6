#include "World/Buildings/SegmentResidents.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Entities/World.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"

namespace Nimb::Game {

namespace {

// High enough for any building.
constexpr int ResidentSpaceHeight = 120;

}

SegmentResidents::SegmentResidents(Named<World, "WorldRoaming"> world, const BlockRichTable& blocks)
    : _entities(world->Entities()), _blocks(blocks) {}

void SegmentResidents::Place(const SegmentPlace& place, std::span<const PipoMannequinState> mannequins) const {
    std::vector<PipoMannequinState> residents;
    std::ranges::copy_if(mannequins, std::back_inserter(residents),
                         [](const auto& state) { return state.PerkKey.has_value(); });
    Create<PlacedPipoComponent>(place, residents, [](const PipoMannequinState& state) {
        return PlacedPipoComponent{*state.PerkKey, state.Placement, state.Pose, PlacedPipoPoseType::Personal};
    });
}

void SegmentResidents::PlaceAnonymous(const SegmentPlace& place, std::span<const PipoMannequinState> mannequins) const {
    Create<AnonymousPipoComponent>(place, mannequins, [](const PipoMannequinState& state) {
        return AnonymousPipoComponent{state.Placement, state.Pose};
    });
}

template <class Resident, class MakeResident>
void SegmentResidents::Create(const SegmentPlace& place, std::span<const PipoMannequinState> mannequins,
                              MakeResident make) const {
    const Archetype* archetype =
        _entities.CreateArchetype<CellCoordShared, SegmentGuidComponent, ActiveRenderGroup, RenderGroup, RenderMember,
                                  RenderBounds, RenderElementComponent, CulledIfTargetIsCulledComponent, Resident>();
    const auto created = BuildEntity(_entities, archetype)
                             .SetCellCoordShared(place.Cell)
                             .SetActiveRenderGroup(LOD::Culled)
                             .SetRenderGroup(RenderMask::Detailed)
                             .SetRenderElement(ElementMask::Pedestrian)
                             .Set(SegmentGuidComponent{place.Guid})
                             .Set(CulledIfTargetIsCulledComponent{place.RenderGroup})
                             .InstantiateAndDestroyOriginal(static_cast<int>(mannequins.size()));
    for (std::size_t i = 0; i < mannequins.size(); ++i) {
        const Entity resident = created[static_cast<int>(i)];
        BuildEntity(_entities, resident)
            .SetRenderMember(resident, LOD::Detailed)
            .Set(make(mannequins[i]))
            .Set(GetBounds(place, mannequins[i]));
    }
}

RenderBounds SegmentResidents::GetBounds(const SegmentPlace& place, const PipoMannequinState& mannequin) const {
    const BlockGeometry geometry = _blocks[mannequin.BlockKey].Template;
    const auto transform = BlockTransform::FromPlacement(mannequin.Placement, geometry);
    const BlockCube inner = BlockCube(transform.PosMin, geometry.Size).RotatePreserveMin(transform.Rotation);
    const UChunk2 size = RotationCW4Utils::Transpose(place.Rect.Size, place.Rotation);
    const UMeter2 ground = size.ToMeter();
    const BlockCube outer({}, {ground.X, ground.Z, UMeter(ResidentSpaceHeight)});
    const BlockCube placed = outer.RotateInsideCube(inner, FixedRotation(Dir3::Up, static_cast<int>(place.Rotation)));
    const Vector3 min = place.Rect.Min.ToUnit3F() + ToFloat(placed.Min.ToUnit());
    return {min, min + ToFloat(placed.Size.ToUnit())};
}

}
