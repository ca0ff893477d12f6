/*
 * Tests which level of detail the cull system gives to render groups, and the geometry of
 * RenderBounds. The fixture's system reads the masks and the frustum by reference, so a test
 * changes those or the entities and then calls LevelOf, which runs one update and reads the result
 * from the group's ActiveRenderGroup. The RenderBounds tests use none of this state.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Entities/World.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/RenderGroupCullSystem.h"
#include "World/Core/RenderMaskProvider.h"

namespace Nimb::Game::Tests {
namespace {

// A camera at the origin that looks along +Z.
class Culling : public testing::Test {
protected:
    // Runs before the members are destroyed, so the world and the camera reference still exist
    // during the shutdown.
    ~Culling() override { FrameLoop::Shutdown(); }

    LOD LevelOf(Entity group) {
        // The frustum has to be refreshed first, because the system culls by what this buffer
        // holds.
        _frustum.Update(_camera);
        _system.Update();
        return _world.Entities().GetComponent<ActiveRenderGroup>(group).LOD;
    }
    Entity AddGroup(RenderMask mask, float distance, float side = 0) {
        EntityManager& entities = _world.Entities();
        // The bounds are a box with sides of 2, centred on the given side and distance at the
        // height of the camera.
        return BuildEntity(entities, entities.CreateArchetype<RenderGroup, RenderBounds, ActiveRenderGroup>())
            .SetRenderGroup(mask)
            .Set(RenderBounds({side - 1, -1, distance - 1}, {side + 1, 1, distance + 1}))
            .GetEntity();
    }

    World _world{"World"};
    RenderMaskProvider _masks;
    FrustumFrameBuffer _frustum;
    Camera& _camera = SceneObject::Create<Camera>("Camera");
    RenderGroupCullSystem& _system = _world.CreateSystem<RenderGroupCullSystem>(_masks, _frustum);
};

TEST_F(Culling, TakesTheMostThatGroupAndWorldHave) {
    struct Case {
        const char* Name;
        RenderMask Group;
        RenderMask World;
        float Distance;
        float Side;
        LOD Expected;
    };
    // 0.57735 is the tangent of 30 degrees, which makes this half the width of a 60 degree view at
    // distance 10. A box centred there is half outside and must still be drawn.
    const float edge = 10 * 0.57735f * _camera.Aspect();
    const Case cases[] = {
        {"all", RenderMask::All, RenderMask::All, 500, 0, LOD::MostDetailed},
        {"capped by the world", RenderMask::All, RenderMask::BelowDetailed, 50, 0, LOD::Detailed},
        {"capped by the group", RenderMask::Basic, RenderMask::All, 50, 0, LOD::Basic},
        {"nothing in common", RenderMask::Simple, RenderMask::Detailed, 50, 0, LOD::Culled},
        {"behind the camera", RenderMask::All, RenderMask::All, -50, 0, LOD::Culled},
        {"beside the view", RenderMask::All, RenderMask::All, 10, 100, LOD::Culled},
        {"across the edge of the view", RenderMask::All, RenderMask::All, 10, edge, LOD::MostDetailed},
    };
    // Groups of earlier cases stay in the world, but each case reads only the one it has just
    // added.
    for (const Case& test : cases) {
        SCOPED_TRACE(test.Name);
        _masks.RenderMask = test.World;
        EXPECT_EQ(LevelOf(AddGroup(test.Group, test.Distance, test.Side)), test.Expected);
    }
}

TEST_F(Culling, KeepsMostDetailForWhatIsNear) {
    const Entity near = AddGroup(RenderMask::All, 40), far = AddGroup(RenderMask::All, 60);
    // The boxes reach from 39 to 41 and from 59 to 61, so neither touches the limit of 50.
    _frustum.SetDetailDistance(50);
    EXPECT_EQ(LevelOf(near), LOD::MostDetailed);
    EXPECT_EQ(LevelOf(far), LOD::Detailed);
}

TEST_F(Culling, SwitchesKindsOfThingsOff) {
    const Entity walker = AddGroup(RenderMask::All, 40);
    _world.Entities().AddComponent(walker, RenderElementComponent{ElementMask::Pedestrian});
    EXPECT_EQ(LevelOf(walker), LOD::MostDetailed);
    // Pedestrian is not among these bits, so the walker disappears although its render mask still
    // allows everything.
    _masks.ElementMask = ElementMask::Road | ElementMask::Building;
    EXPECT_EQ(LevelOf(walker), LOD::Culled);
}

TEST_F(Culling, FollowsTheTargetOfAGroup) {
    const Entity building = AddGroup(RenderMask::Culled, 40), pipo = AddGroup(RenderMask::All, 40);
    _world.Entities().AddComponent(pipo, RenderElementComponent{ElementMask::Building});
    _world.Entities().AddComponent(pipo, CulledIfTargetIsCulledComponent{building});
    EXPECT_EQ(LevelOf(pipo), LOD::Culled);
    _world.Entities().SetComponent(building, RenderGroup{RenderMask::Basic});
    // Only whether the target is culled counts, not its level: the building is at Basic, yet its
    // follower gets full detail. One update has to be enough for that.
    EXPECT_EQ(LevelOf(pipo), LOD::MostDetailed);
}

TEST_F(Culling, LeavesStashedGroupsAlone) {
    const Entity group = AddGroup(RenderMask::All, 40);
    // Called for its effect: it stores MostDetailed, which must survive the later update even
    // though the world's mask would now give Basic.
    LevelOf(group);
    _world.Entities().AddComponent<StashedComponent>(group);
    _masks.RenderMask = RenderMask::Basic;
    EXPECT_EQ(LevelOf(group), LOD::MostDetailed);
}

TEST(RenderBounds, SurroundChunks) {
    const FChunkRect chunk{{1, 2}, {1, 1}};
    // A chunk measures 12, so this one spans 12 to 24 and 24 to 36. By default 6 is added on every
    // side, also below and above.
    EXPECT_EQ(RenderBounds(chunk, 10), RenderBounds({6, -6, 18}, {30, 16, 42}));
    // A margin of 2 chunks adds 24 along X and Z, and nothing to the height.
    EXPECT_EQ(RenderBounds(chunk, 10, 2), RenderBounds({-12, 0, 0}, {48, 10, 60}));
    // An edge at -5 belongs to chunk 0, not to -1.
    EXPECT_EQ(RenderBounds({-5, 0, 12}, {24, 0, 24}).XZRectInChunk(), (FChunkRect{{0, 1}, {2, 1}}));
    // The point is 3 away along X and 4 along Z; height does not count.
    EXPECT_FLOAT_EQ(RenderBounds({0, 0, 0}, {2, 9, 4}).GetSqrDistance2D({5, -4}), 9 + 16);
}

TEST(RenderBounds, KnowWhoLooksThroughThem) {
    const RenderBounds house({0, 0, 0}, {4, 4, 4});
    // The line past the corner has a bounding box that overlaps the house, and the one before it
    // would hit if it were longer, so neither shortcut passes.
    const struct {
        const char* Name;
        Vector3 Start, End;
        bool IsCrossed;
    } cases[]{{"through", {-2, 1, 2}, {6, 3, 2}, true},         {"from within", {1, 1, 1}, {9, 9, 9}, true},
              {"within", {1, 1, 1}, {2, 2, 2}, true},           {"over the roof", {-2, 5, 2}, {6, 5, 2}, false},
              {"past a corner", {-3, 1, 2}, {2, 1, -3}, false}, {"before it", {-6, 1, 2}, {-1, 1, 2}, false}};
    for (const auto& [name, start, end, isCrossed] : cases) {
        EXPECT_EQ(isCrossed, house.IsCrossedBy(start, end)) << name;
        EXPECT_EQ(isCrossed, house.IsCrossedBy(end, start)) << name;
    }
}

}
}
