#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Jobs/NativeMultiHashMap.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

enum class SelectedGroup { Excluded, Included };

// Knows which magnet is where, and which of them hold each other. All of it is as of the last time that somebody asked
// to find out.
class MagnetOccupancySystem : public ComponentSystem {
public:
    // Without the selected group a moving block sees only what it can snap to.
    void Recalculate(SelectedGroup group);

    // Null when there is none.
    Entity TryGetHardMagnet(const BuildingBlockCoord& position, Dir3 direction) const;
    Entity TryGetSoftMagnet(const UMeter3& position, Dir3 direction) const;
    Entity TryGetRootPoint(const UMeter3& position, Dir3 direction) const;

protected:
    void OnCreate() override;

private:
    // A position and a direction in one number.
    using Place = std::uint64_t;
    using Map = NativeMultiHashMap<Place, Entity>;

    template <class Transform, class Component>
    void Store(Map& map, const EntityQuery& magnets, SelectedGroup group) const;
    void Connect(SelectedGroup group) const;
    Entity Find(const Map& map, Place place) const;

    EntityQuery _hardMagnets, _softMagnets, _rootPoints;
    Map _hardMagnetDic, _softMagnetDic, _rootPointDic;
};

}
