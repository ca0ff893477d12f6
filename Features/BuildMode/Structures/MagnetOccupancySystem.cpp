/*
 * Builds maps from place and direction to magnets, and from them the links between magnets that
 * face each other. Recalculate fills the three maps and then lets Connect write the links, which
 * reads the maps and so has to come last. The TryGet methods answer from the same maps until the
 * next Recalculate, whatever moves in between. The group chosen in the last call therefore also
 * decides what later questions can find.
 */
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"

#include "Engine/Entities/ComponentLookup.h"
#include "Features/BuildMode/Steps/MagnetPlace.h"

namespace Nimb::Game {

namespace {

std::uint64_t PlaceOf(const UMeter3& position, Dir3 direction) { return MagnetPlace(position.ToUnit(), direction); }
std::uint64_t PlaceOf(const BuildingBlockCoord& position, Dir3 direction) {
    return MagnetPlace(position.ToNative(), direction);
}
template <class Transform>
std::uint64_t PlaceOf(const Transform& magnet) {
    return PlaceOf(magnet.WorldPosition, magnet.WorldDirection);
}

// Whether a magnet takes part.
class GroupFilter {
public:
    GroupFilter(EntityManager& entities, SelectedGroup group) : _members(entities), _group(group) {}
    bool operator()(Entity block) const { return _group == SelectedGroup::Included || !_members.Has(block); }

private:
    ComponentLookup<const BlockGroupComponent> _members;
    SelectedGroup _group;
};

}

void MagnetOccupancySystem::OnCreate() {
    _hardMagnets =
        Query(With<const HardMagnetTransformComponent, const HardMagnetComponent, HardMagnetConnectionComponent>());
    _softMagnets =
        Query(With<const BlockFaceTransformComponent, const SoftMagnetComponent, SoftMagnetConnectionComponent>());
    _rootPoints =
        Query(With<const BlockFaceTransformComponent, const RootPointComponent, RootPointConnectionComponent>());
}

template <class Transform, class Component>
void MagnetOccupancySystem::Store(Map& map, const EntityQuery& magnets, SelectedGroup group) const {
    // Counts the magnets that the filter will leave out as well, so there is room for either
    // choice of group. A map that is large enough is used again.
    const int count = magnets.Count();
    if (map.IsCreated() && count <= map.Capacity()) {
        map.Clear();
    } else {
        map = Map(count);
    }
    const GroupFilter takesPart(Entities(), group);
    magnets.ForEach([&](const Transform& place, const Component& magnet, Entity entity) {
        if (takesPart(magnet.Block)) map.Add(PlaceOf(place), entity);
    });
}

void MagnetOccupancySystem::Recalculate(SelectedGroup group) {
    // What follows reads and writes components directly, so no job may still be at work on them.
    Entities().CompleteAllJobs();
    Store<HardMagnetTransformComponent, HardMagnetComponent>(_hardMagnetDic, _hardMagnets, group);
    Store<BlockFaceTransformComponent, SoftMagnetComponent>(_softMagnetDic, _softMagnets, group);
    Store<BlockFaceTransformComponent, RootPointComponent>(_rootPointDic, _rootPoints, group);
    Connect(group);
}

void MagnetOccupancySystem::Connect(SelectedGroup group) const {
    const GroupFilter takesPart(Entities(), group);
    _hardMagnets.ForEach([&](const HardMagnetTransformComponent& place, const HardMagnetComponent& magnet,
                             HardMagnetConnectionComponent& connection) {
        // Each side finds the other by itself: a magnet that faces up asks at its Adjacent for one
        // that faces down. Those left out are set to null, or they would keep an old link.
        connection.Attached =
            takesPart(magnet.Block) ? TryGetHardMagnet(place.Adjacent, Invert(place.WorldDirection)) : Entity::Null;
    });
    // Soft magnets are written from the root point's side below, and just where one is found, so
    // old links have to go first.
    _softMagnets.ForEach([](SoftMagnetConnectionComponent& connection) { connection.RootPoint = Entity::Null; });
    const ComponentLookup<SoftMagnetConnectionComponent> softMagnets(Entities());
    _rootPoints.ForEach([&](const BlockFaceTransformComponent& place, const RootPointComponent& root,
                            RootPointConnectionComponent& connection, Entity entity) {
        // The two meet at the same position, so it is WorldPosition that is asked and not an
        // adjacent cell.
        connection.SoftMagnet =
            takesPart(root.Block) ? TryGetSoftMagnet(place.WorldPosition, Invert(place.WorldDirection)) : Entity::Null;
        if (connection.SoftMagnet != Entity::Null) softMagnets[connection.SoftMagnet].RootPoint = entity;
    });
}

// Blocks may have gone since.
Entity MagnetOccupancySystem::Find(const Map& map, Place place) const {
    if (!map.IsCreated()) return Entity::Null;
    // Magnets that share a place share a key; the first that still exists is taken.
    for (const Entity magnet : map.Values(place)) {
        if (Entities().Exists(magnet)) return magnet;
    }
    return Entity::Null;
}

Entity MagnetOccupancySystem::TryGetHardMagnet(const BuildingBlockCoord& position, Dir3 direction) const {
    return Find(_hardMagnetDic, PlaceOf(position, direction));
}
Entity MagnetOccupancySystem::TryGetSoftMagnet(const UMeter3& position, Dir3 direction) const {
    return Find(_softMagnetDic, PlaceOf(position, direction));
}
Entity MagnetOccupancySystem::TryGetRootPoint(const UMeter3& position, Dir3 direction) const {
    return Find(_rootPointDic, PlaceOf(position, direction));
}

}
