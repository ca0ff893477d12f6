/*
 * Tests the public queries against boxes and meshes placed in a fresh scene. Most tests cast along
 * z from the origin and compare the distance with one worked out from the sizes. Objects are
 * moved, scaled, switched off or put on other layers between casts, without any update in between,
 * because queries must see the scene as it stands at the call.
 */
#include "Engine/Physics/Physics.h"

#include <cmath>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

namespace {

using testing::FloatNear;
using testing::UnorderedElementsAre;

struct PhysicsTest : testing::Test {
    ~PhysicsTest() override { FrameLoop::Shutdown(); }

    static BoxCollider& Box(Vector3 position, Vector3 size = Vector3::One) {
        auto& box = SceneObject::Create<BoxCollider>("Box");
        box.GetTransform().SetPosition(position);
        box.SetSize(size);
        return box;
    }
};

// The direction has length 2 on purpose for these checks: distances must still come out in units
// of the scene, not in multiples of the direction.
constexpr Ray Ahead{{0, 0, 0}, {0, 0, 2}};

TEST_F(PhysicsTest, RaysFindCollidersWhereTheyStandNow) {
    BoxCollider& box = Box({0, 0, 5});
    ASSERT_TRUE(Physics::Raycast(Ahead, 10));
    // The box is 1 wide around z = 5, so its near face is at 4.5.
    EXPECT_THAT(Physics::Raycast(Ahead, 10)->Distance, FloatNear(4.5f, 1e-3f));
    EXPECT_EQ(Physics::Raycast(Ahead, 10)->Collider, &box);
    EXPECT_THAT(Physics::Raycast(Ahead, 10)->Normal.z, FloatNear(-1, 1e-3f));
    EXPECT_FALSE(Physics::Raycast(Ahead, 4.4f));
    // Allows more error, as the hit is a tiny fraction of a way cut to 100'000.
    EXPECT_THAT(Physics::Raycast(Ahead, INFINITY)->Distance, FloatNear(4.5f, 0.02f));
    EXPECT_THAT(Physics::SphereCast(Ahead, 0.5f, INFINITY)->Distance, FloatNear(4, 0.02f));

    box.GetTransform().SetPosition({0, 0, 7});
    EXPECT_THAT(Physics::Raycast(Ahead, 10)->Distance, FloatNear(6.5f, 1e-3f));
    box.SetSize({1, 1, 4});
    EXPECT_THAT(Physics::Raycast(Ahead, 10)->Distance, FloatNear(5, 1e-3f));
    box.GetTransform().SetLocalScale({1, 1, 2});
    // The middle stays at 7 while half the depth grows from 0.5 to 2 by size and to 4 by scale, so
    // the face comes from 6.5 to 5 and then 3.
    EXPECT_THAT(Physics::Raycast(Ahead, 10)->Distance, FloatNear(3, 1e-3f));
    auto& parent = SceneObject::Create("Parent");
    box.GetTransform().SetParent(&parent.GetTransform());
    EXPECT_TRUE(Physics::Raycast(Ahead, 10));
    // Only the parent moves, yet its child must leave the ray.
    parent.GetTransform().SetPosition({3, 0, 0});
    EXPECT_FALSE(Physics::Raycast(Ahead, 10));
    parent.GetTransform().SetPosition({0, 0, 0});
    // A collider at an impossible place must not keep the others from being found.
    Box({}).GetTransform().SetPosition({NAN, 0, 0});
    EXPECT_TRUE(Physics::Raycast(Ahead, 10));
    box.SetEnabled(false);
    EXPECT_FALSE(Physics::Raycast(Ahead, 10));
}

TEST_F(PhysicsTest, FiltersChooseLayersAndTriggersAtTheMomentOfTheQuery) {
    BoxCollider& box = Box({0, 0, 5});
    box.Owner().Layer = IgnoreRaycastLayer;
    EXPECT_FALSE(Physics::Raycast(Ahead, 10));
    EXPECT_TRUE(Physics::Raycast(Ahead, 10, {.Layers = AllLayers}));
    box.Owner().Layer = WorldLayer;
    // Triggers are found unless the filter leaves them out.
    box.IsTrigger = true;
    EXPECT_TRUE(Physics::Linecast({}, {0, 0, 9}));
    EXPECT_FALSE(Physics::Linecast({}, {0, 0, 9}, {.Triggers = Triggers::Ignored}));
}

TEST_F(PhysicsTest, AllHitsNameEachColliderOnceAndStopAtTheRoomForThem) {
    BoxCollider& near = Box({0, 0, 2});
    BoxCollider& far = Box({0, 0, 5});
    RaycastHit hits[4];
    ASSERT_EQ(Physics::RaycastAll(Ahead, 10, hits), 2);
    EXPECT_THAT((std::vector{hits[0].Collider, hits[1].Collider}), UnorderedElementsAre(&near, &far));
    // Two boxes are hit, but the count stops at the room given.
    EXPECT_EQ(Physics::RaycastAll(Ahead, 10, std::span(hits, 1)), 1);
    EXPECT_EQ(Physics::SphereCastAll(Ahead, 0.5f, 10, hits), 2);
    Collider* found[4];
    // This box reaches from 2 to 4 along z. The near one ends at 2.5 and the far one begins at
    // 4.5, so only the first overlaps.
    EXPECT_EQ(Physics::OverlapBox({0, 0, 3}, {1, 1, 1}, Quaternion::Identity, found), 1);
    EXPECT_EQ(found[0], &near);
}

TEST_F(PhysicsTest, SweepsSkipWhatTheyStartIn) {
    Box({0, 0, 0});
    Box({0, 0, 5});
    // The box's top is at 0.5. The sphere's lowest point is at 0.4 here and at 0.6 in the next
    // line, just on either side of it.
    EXPECT_TRUE(Physics::OverlapsSphere({0, 0.9f, 0}, 0.5f));
    EXPECT_FALSE(Physics::OverlapsSphere({0, 1.1f, 0}, 0.5f));
    const auto sphere = Physics::SphereCast(Ahead, 0.5f, 10);
    ASSERT_TRUE(sphere);
    // The sphere starts inside the first box, which is skipped. It meets the second when its
    // middle is a radius before the face: 4.5 - 0.5 = 4. For the capsule it is 4.5 - 0.25.
    EXPECT_THAT(sphere->Distance, FloatNear(4, 0.01f));
    const auto capsule = Physics::CapsuleCast({0, -1, 0}, {0, 1, 0}, 0.25f, Vector3::Forward, 10);
    ASSERT_TRUE(capsule);
    EXPECT_THAT(capsule->Distance, FloatNear(4.25f, 0.01f));
    EXPECT_THAT(capsule->Normal.z, FloatNear(-1, 0.01f));
}

TEST_F(PhysicsTest, MeshesAreMetFromTheirFrontAndFollowScale) {
    auto& wall = SceneObject::Create<MeshCollider>("Wall");
    // A mesh collider that has no mesh yet is simply not found.
    EXPECT_FALSE(Physics::Raycast(Ahead, 10, {.Layers = AllLayers}));
    wall.SetMesh(&Mesh::Quad());
    wall.GetTransform().SetPosition({0, 0, 3});
    wall.GetTransform().SetLocalScale({4, 4, 1});
    const auto hit = Physics::Raycast({{1.5f, 1, 0}, Vector3::Forward}, 10);
    ASSERT_TRUE(hit);
    EXPECT_THAT(hit->Distance, FloatNear(3, 1e-3f));
    // The same wall from behind: rays pass through the back of its triangles.
    EXPECT_FALSE(Physics::Raycast({{1.5f, 1, 6}, Vector3::Back}, 10));
    const auto sweep = Physics::SphereCast({{1.5f, 1, 0}, Vector3::Forward}, 0.5f, 10);
    ASSERT_TRUE(sweep);
    EXPECT_THAT(sweep->Distance, FloatNear(2.5f, 0.01f));
}

TEST_F(PhysicsTest, MeshesKeepTheirTrianglesAndTiltTheirNormalsWithScale) {
    Mesh slope;
    slope.SetVertices({{-5, -5, -5}, {-5, 5, 5}, {5, 5, 5}, {5, -5, -5}});
    slope.SetTriangles({0, 1, 2, 0, 2, 3});
    auto& collider = SceneObject::Create<MeshCollider>("Slope");
    collider.SetMesh(&slope);
    // The mesh gives up its readable data before the scale changes, so the collider has to manage
    // with the triangles it already took.
    slope.MakeNonReadable();
    collider.GetTransform().SetLocalScale({1, 0.5f, 1});
    const auto hit = Physics::Raycast({{0, 8, 0}, Vector3::Down}, 20);
    ASSERT_TRUE(hit);
    // The slope rises as much as it runs, with a normal along {0, 1, -1}. Halving its height makes
    // it flatter, and the normal leans further up, to {0, 2, -1}.
    EXPECT_LT(Distance(hit->Normal, Vector3(0, 2, -1).Normalized()), 1e-3f);
}

}

}
