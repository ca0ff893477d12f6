/*
 * Checks the camera rig, its distance limits, the visible range and the translation between two
 * cameras. The state and frustum tests work on plain values, while the later ones need live scene
 * objects and share a fixture that makes a world and an interface camera. Frustum checks sort
 * boxes and points by their distance to planes that face inwards, and the frame buffer passes on
 * planes taken from a camera at its last update.
 */
#include "Engine/Rendering/Camera.h"

#include <gmock/gmock.h>

#include "Base/Geometry/CameraConfig.h"
#include "Base/Geometry/CameraTranslator.h"
#include "Base/Geometry/FrustumPlanes.h"
#include "Base/Geometry/MeshMatrix.h"
#include "Engine/Core/Errors.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Base {

using InsideResult = FrustumPlanes::InsideResult;

// Works for two and three axes alike, as it needs only a difference with a Length.
MATCHER_P(IsNear, expected, "") { return (arg - expected).Length() < 0.001f; }

TEST(CameraState, BlendsAnglesTheShorterWay) {
    const CameraState a = CameraState().MutateRootSpin(350).MutateElbowHeight(2);
    const CameraState b = CameraState().MutateRootSpin(10).MutateElbowHeight(4);
    // From 350 to 10 the shorter way is 20 degrees forward, so halfway is 360, which is not
    // wrapped to 0. The way back goes from 10 down to 0.
    EXPECT_FLOAT_EQ(360, CameraState::Lerp(a, b, 0.5f).RootSpin);
    EXPECT_FLOAT_EQ(0, CameraState::Lerp(b, a, 0.5f).RootSpin);
    EXPECT_FLOAT_EQ(3, CameraState::Lerp(a, b, 0.5f).ElbowHeight);
    // The blend factor is clamped: 2 gives the end and -1 the start.
    EXPECT_FLOAT_EQ(4, CameraState::Lerp(a, b, 2).ElbowHeight);
    EXPECT_FLOAT_EQ(350, CameraState::Lerp(a, b, -1).RootSpin);
}

TEST(CameraState, HangsTheCameraOnItsRig) {
    const CameraState down = CameraState().MutateElbowTilt(90).MutateCameraDistance(100).MutateElbowHeight(5);
    // A tilt of 90 puts the camera straight above the elbow, 5 + 100 high, looking down.
    EXPECT_THAT(down.CalculateCameraPosition(), IsNear(Vector3(0, 105, 0)));
    EXPECT_THAT(down.Ray().Direction, IsNear(Vector3::Down));
    EXPECT_FLOAT_EQ(105, down.CalculateCameraY());

    const CameraState slanted = down.MutateElbowTilt(30).MutateCameraOffset({3, 10});
    // The height adds up from the elbow at 5, the distance 100 * sin 30 = 50 and the offset 10 *
    // cos 30 = 8.66, because the offset is applied along the tilted camera axes.
    EXPECT_NEAR(5 + 50 + 8.66f, slanted.CalculateCameraY(), 0.01f);
    EXPECT_NEAR(slanted.CalculateCameraY(), slanted.CalculateCameraPosition().y, 0.01f);
    // The distance takes z to -86.6 and the tilted offset brings back 5, which leaves -81.6.
    EXPECT_LT(slanted.CalculateCameraPosition().z, -80);
}

TEST(CameraDistanceLimitConfig, LooksSteeperFromFarther) {
    const auto config = CameraDistanceLimitConfig::CreateError();
    EXPECT_EQ(100, config->ClampCameraDistance(50));
    EXPECT_FLOAT_EQ(45, config->CalculateTilt(550));
    // Equal limits leave no span to divide by: a distance up to the limit gets the lower tilt of
    // 30, one beyond it the upper tilt of 60.
    config->MaxDistance = config->MinDistance;
    EXPECT_FLOAT_EQ(30, config->CalculateTilt(100));
    EXPECT_FLOAT_EQ(60, config->CalculateTilt(101));
    EXPECT_THROW(CameraDistanceLimitConfig().CalculateTilt(1), MissingObjectException);
}

// A cube from -10 to 10 with planes that face inwards.
FrustumPlanes Box() {
    // A point is inside where its distance along the normal plus 10 is not negative, so the plane
    // facing Right bounds the left side at x = -10. The order matters, since the down and far
    // planes are picked by their place in the list.
    const Plane planes[] = {{Vector3::Right, 10}, {Vector3::Left, 10},    {Vector3::Up, 10},
                            {Vector3::Down, 10},  {Vector3::Forward, 10}, {Vector3::Back, 10}};
    return FrustumPlanes(planes);
}

TEST(FrustumPlanes, TellsWhatLiesInside) {
    const FrustumPlanes box = Box();
    EXPECT_EQ(InsideResult::In, box.Inside({-1, -1, -1}, {1, 1, 1}));
    EXPECT_EQ(InsideResult::Partial, box.Inside({-1, -1, -11}, {1, 1, -9}));
    EXPECT_EQ(InsideResult::Out, box.Inside({-20, -20, -20}, {-11, 20, 20}));
    // The centers are 0.5, -1.5 and -2.5 away from the right plane, and only the last is far
    // enough out to be dropped.
    EXPECT_EQ(InsideResult::In, box.Inside({9.5f, 0, 0}, 1.0f));
    EXPECT_EQ(InsideResult::Partial, box.Inside({11.5f, 0, 0}, 1.0f));
    EXPECT_EQ(InsideResult::Out, box.Inside({12.5f, 0, 0}, 1.0f));
    // A point exactly on the plane counts as Partial.
    EXPECT_EQ(InsideResult::Partial, box.InsideDownPlane({0, -10, 0}));
    // Half of the 20 meters between near and far plane moves the far plane from z = 10 to about 0.
    const FrustumPlanes half = FrustumPlanes::LimitVisibleRange(box, 0.5f);
    EXPECT_EQ(InsideResult::Out, half.InsideFarPlane({0, 0, 1}, {1, 1, 2}));
    EXPECT_EQ(InsideResult::In, half.InsideFarPlane({0, 0, -2}, {1, 1, -1}));
    EXPECT_THROW(FrustumPlanes(std::span<const Plane>()), IndexOutOfRangeException);
}

// The scene objects are made through SceneObject and held only by reference, so the frame loop is
// shut down after each test to keep them out of the next one.
class Cameras : public testing::Test {
protected:
    void TearDown() override { FrameLoop::Shutdown(); }

    Camera& world = SceneObject::Create<Camera>("World");
    Camera& ui = SceneObject::Create<Camera>("UI");
};

TEST_F(Cameras, LimitTheFinestDetailOnDemand) {
    world.GetTransform().SetPosition({0, 0, 5});
    FrustumFrameBuffer buffer;
    buffer.SetDetailDistance(20);
    // A new detail distance has no effect until Update has seen a camera.
    EXPECT_FALSE(buffer.GetDetailPlane());
    buffer.Update(world);
    ASSERT_TRUE(buffer.GetDetailPlane());
    // The camera stands at z = 5, so a distance of 20 puts the plane at z = 25, with its positive
    // side towards the camera.
    EXPECT_NEAR(0, buffer.GetDetailPlane()->DistanceTo({3, 3, 25}), 0.001f);
    EXPECT_GT(buffer.GetDetailPlane()->DistanceTo({0, 0, 24}), 0);
    EXPECT_EQ(InsideResult::In, FrustumPlanes(buffer.Get()).Inside({0, 0, 15}, 1.0f));
    EXPECT_EQ(InsideResult::Out, FrustumPlanes(buffer.Get()).Inside({0, 0, 0}, 1.0f));
    buffer.UnsetDetailDistance();
    buffer.Update(world);
    EXPECT_FALSE(buffer.GetDetailPlane());
    // Asking for more planes than the buffer holds throws instead of leaving the rest of the array
    // unfilled.
    std::array<Plane, 7> tooMany;
    EXPECT_THROW(buffer.CopyTo(tooMany), IndexOutOfRangeException);
}

TEST_F(Cameras, ShowPlacesOfTheWorldInTheInterface) {
    ui.IsOrthographic = true;
    ui.OrthographicSize = 1;
    const CameraTranslator translator(world, ui);
    // With a half view angle of 30 degrees, a point tan 30 * 10 = 5.77 high at depth 10 lies on
    // the upper edge of the view, which is y = 1 for an orthographic size of 1.
    const Vector2 top = translator.WorldPositionToUIPosition({0, std::tan(30 * DegreesToRadians) * 10, 10});
    EXPECT_THAT(top, IsNear(Vector2(0, 1)));
    // The first argument gives the depth at which the vector is measured, as the same vector looks
    // shorter farther away.
    EXPECT_THAT(translator.WorldVectorToUIVector({0, 0, 10}, {0, std::tan(30 * DegreesToRadians) * 10, 0}),
                IsNear(Vector2(0, 1)));
    const Ray ray = translator.UIPositionToWorldRay({0, 1, 10});
    EXPECT_NEAR(std::tan(30 * DegreesToRadians), ray.Direction.y / ray.Direction.z, 0.001f);
}

TEST_F(Cameras, MeshesBecomeSceneObjectsInTheirPlace) {
    Transform& parent = SceneObject::Create("Parent").GetTransform();
    parent.SetPosition({5, 0, 0});
    parent.Owner().Layer = 3;
    const Matrix4x4 place = Matrix4x4::TRS({1, 2, 3}, Quaternion::Euler(0, 90, 0), {2, 2, 2});
    SceneObject& object = MeshMaterialMatrixUtils::Instantiate({&Mesh::Cube(), nullptr, place}, &parent);
    EXPECT_EQ(3, object.Layer);
    // Scaling makes the point (0, 0, 2), the turn makes it (2, 0, 0) and the shift (3, 2, 3). The
    // parent's 5 does not show up, so the matrix is taken in world space; only the layer comes
    // from the parent.
    EXPECT_THAT(object.GetTransform().TransformPoint({0, 0, 1}), IsNear(Vector3(3, 2, 3)));
    EXPECT_FALSE(object.GetComponent<MeshRenderer>()->ReceiveShadows);
    EXPECT_EQ(&Mesh::Cube(), MeshMaterialMatrix::Of(*object.GetComponent<MeshFilter>()).Mesh.Get());
}

}
