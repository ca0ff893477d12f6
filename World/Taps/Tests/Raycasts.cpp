/*
 * Checks the raycasting maths on bare boxes and rectangles, and then Raycaster3D against entities
 * in a small world. The fixture makes a building from a render group, which holds the fade and
 * level of detail, and a second entity with the boxes that refers to it. The tests shoot a ray
 * along Z and compare distances.
 */
#include <gtest/gtest.h>

#include "Engine/Entities/World.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/Segments.h"
#include "World/Core/EntityBuilder.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game::Tests {
namespace {

TEST(RaycastCube, MeasuresTheWayToTheBox) {
    struct Case {
        const char* Name;
        Ray Ray;
        std::optional<float> Expected;
    };
    // The box spans 0 to 2 on each axis. From z = -5 its near face is 5 away; from z = 1 inside,
    // that face lies 1 back, hence -1. A ray at x = 0 still counts as a hit, at x = 3 it misses.
    const Case cases[] = {
        {"from the front", {{1, 1, -5}, {0, 0, 1}}, 5},
        {"from within", {{1, 1, 1}, {0, 0, 1}}, -1},
        {"behind the ray", {{1, 1, 5}, {0, 0, 1}}, std::nullopt},
        {"beside the ray", {{3, 1, -5}, {0, 0, 1}}, std::nullopt},
        {"along a face", {{0, 1, -5}, {0, 0, 1}}, 5},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.Name);
        EXPECT_EQ(RaycastCube(test.Ray, {0, 0, 0}, {2, 2, 2}), test.Expected);
    }
}

TEST(RaycastRect, TakesOnlyTheGroundAhead) {
    // Falls 0.6 per unit from y = 3, so it lands after 5 units at x = 5, z = 4. That is inside the
    // rectangle from (4, 3) to (6, 5), but on the edge of one that starts at x = 5.
    const Ray down{{5, 3, 0}, {0, -0.6f, 0.8f}};
    EXPECT_FLOAT_EQ(RaycastRect(down, {4, 3}, {2, 2}).value_or(0), 5);
    EXPECT_FALSE(RaycastRect(down, {5, 3}, {2, 2})) << "on its edge";
    EXPECT_FALSE(RaycastRect({{5, 3, 0}, {0, 0.6f, -0.8f}}, {4, 3}, {2, 2})) << "behind the ray";
    EXPECT_FALSE(RaycastRect({{5, 3, 0}, {0, 0, 1}}, {4, 3}, {2, 2})) << "along the ground";
    EXPECT_EQ(CellRaycaster::Raycast(down), FCell2::Round({5, 4}));
    EXPECT_FALSE(CellRaycaster::Raycast({{5, 3, 0}, {0, 1, 0}}));
}

class Raycasts : public testing::Test {
protected:
    // In a row along Z, at this distance from the origin.
    Entity AddBuilding(float distance, float fade) {
        const Entity group =
            BuildEntity(_entities, _entities.CreateArchetype<ActiveRenderGroup, SegmentFadeComponent>())
                .SetActiveRenderGroup(LOD::Basic)
                .Set(SegmentFadeComponent{fade})
                .GetEntity();
        const auto* archetype =
            _entities.CreateArchetype<RaycastTargetComponent, Collider3DBufferElement, RenderMember>();
        const Entity boxes = BuildEntity(_entities, archetype)
                                 .SetRaycastTarget(RaycastTargetComponent::CreateSegment3D({}))
                                 .SetRenderMember(group, LOD::Basic)
                                 .GetEntity();
        // The farther box comes first, so the nearest one must be searched for and not just taken
        // from the front of the buffer.
        _entities.GetBuffer<Collider3DBufferElement>(boxes) = {{{-1, -1, distance + 5}, {2, 2, 2}},
                                                               {{-1, -1, distance}, {2, 2, 2}}};
        return group;
    }
    float DistanceTo(RaycastMask mask) {
        const auto hit = _raycaster.Raycast({{0, 0, 0}, {0, 0, 1}}, mask);
        return hit ? hit->Distance : -1;
    }

    World _world{"World"};
    EntityManager& _entities = _world.Entities();
    WorldEffectSettings _settings;
    Raycaster3D& _raycaster = _world.CreateSystem<Raycaster3D>(_settings);
};

TEST_F(Raycasts, PassThroughBuildingsThatOneDoesNotSee) {
    const Entity near = AddBuilding(10, 0);
    AddBuilding(20, 0);
    EXPECT_EQ(DistanceTo(RaycastMask::Segment3D), 10);
    _entities.SetComponent(near, SegmentFadeComponent{0.2f});
    EXPECT_EQ(DistanceTo(RaycastMask::Segment3D), 20);
    // Fade goes back to 0 so that culling alone makes the ray pass.
    _entities.SetComponent(near, SegmentFadeComponent{0});
    _entities.SetComponent(near, ActiveRenderGroup{LOD::Culled});
    EXPECT_EQ(DistanceTo(RaycastMask::Segment3D), 20);
    EXPECT_EQ(DistanceTo(RaycastMask::Villager), -1);
}

}
}
