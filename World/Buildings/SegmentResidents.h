#pragma once

#include <span>

#include "Base/Geometry/Cell.h"
#include "Base/Geometry/RotationCW4.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Container.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "World/Buildings/Fwd.h"
#include "World/Core/Components/RenderBounds.h"

namespace Nimb::Game {

// Where a building stands.
struct SegmentPlace {
    FCell2 Cell;
    Base::SegmentGuid Guid;
    // Of the building itself, as it was turned.
    FChunkRect Rect;
    RotationCW4 Rotation = RotationCW4::_0;
    Entity RenderGroup;
};

// Makes an entity for everybody who stands in a building.
class SegmentResidents : public Object {
public:
    SegmentResidents(Named<World, "WorldRoaming"> world, const BlockRichTable& blocks);

    // Those whom the player has put there. Empty mannequins are blocks, and left out.
    void Place(const SegmentPlace& place, std::span<const PipoMannequinState> mannequins) const;
    // For anybody who works there.
    void PlaceAnonymous(const SegmentPlace& place, std::span<const PipoMannequinState> mannequins) const;

private:
    template <class Resident, class MakeResident>
    void Create(const SegmentPlace& place, std::span<const PipoMannequinState> mannequins, MakeResident make) const;
    RenderBounds GetBounds(const SegmentPlace& place, const PipoMannequinState& mannequin) const;

    EntityManager& _entities;
    const BlockRichTable& _blocks;
};

}
