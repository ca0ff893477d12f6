/*
 * Checks the bending of the flat ground onto a globe that touches it from below. Points go from
 * flat to bent, objects take their rotation along, and a ray brings a seen point back to its flat
 * place. The rays that hit are aimed with the forward bending, so the two ways are tested against
 * each other.
 */
#include <gtest/gtest.h>

#include "Base/Geometry/SphericalHelper.h"

namespace Nimb::Base {

using namespace SphericalHelper;

class Spherical : public testing::Test {
protected:
    static void ExpectNear(Vector3 expected, Vector3 actual) {
        EXPECT_NEAR(0, (expected - actual).Length(), 1e-3f) << actual.x << " " << actual.y << " " << actual.z;
    }

    const Matrix4x4 ctToWorld = Matrix4x4::Translate({5, 0, 7});
    const SphericalProperties globe{ctToWorld.Inverse(), ctToWorld, 100, 1};
    // A quarter of the circumference, 2 * Pi * 100 / 4: ground of this length bends by 90 degrees.
    const float quarter = 100 * Pi / 2;
};

TEST_F(Spherical, BendsTheGroundOntoTheGlobe) {
    ExpectNear({5, -100, 7}, globe.GetSphereCenter());
    ExpectNear({5, 0, 7}, WorldToSpherical(Vector3{5, 0, 7}, globe));
    ExpectNear({5, 3, 7}, WorldToSpherical(Vector3{5, 3, 7}, globe));
    ExpectNear({105, -100, 7}, WorldToSpherical(Vector3{5 + quarter, 0, 7}, globe));
    // Beyond the quarter turn as well.
    ExpectNear({5, -100, 107}, WorldToSpherical(Vector3{5, 0, 7 + 3 * quarter}, globe));
}

TEST_F(Spherical, KeepsObjectsUpright) {
    const Vector3 place{45, 0, -33};
    const auto [position, rotation] = WorldToSpherical(place, Quaternion::Euler(0, 30, 0), globe);
    // At height 0 the point lies 100 from the centre, so this is the unit normal, which the
    // object's up has to follow.
    ExpectNear((position - globe.SphereCenter) / 100, rotation * Vector3::Up);

    const Matrix4x4 bent = WorldToSpherical(Matrix4x4::TRS(place, Quaternion::Identity, {1, 2, 3}), globe);
    ExpectNear(position, bent.Position());
    ExpectNear({1, 2, 3}, bent.LossyScale());
}

TEST_F(Spherical, FindsTheFlatPointUnderARay) {
    const Vector3 flat{45, 0, -33};
    const Vector3 eye{5, 300, 7};
    const Vector3 seen = WorldToSpherical(flat, globe);
    const auto found = RaycastSpherical({eye, (seen - eye).Normalized()}, globe);
    ASSERT_TRUE(found);
    ExpectNear(flat, found->X0Z());
    // At height 300 a level ray passes 400 above the centre, well beyond the radius of 100.
    EXPECT_FALSE(RaycastSpherical({eye, Vector3::Right}, globe));
}

TEST_F(Spherical, FindsTheFlatPointOnATurnedGlobe) {
    // The turn about the vertical shows whether the point comes back in the axes of the world, not
    // in those of the globe.
    const Matrix4x4 top = Matrix4x4::TRS({20, 0, 10}, Quaternion::Euler(0, 120, 0), Vector3::One);
    const SphericalProperties turned(top.Inverse(), top, 100, 1);
    const Vector3 flat{45, 0, -13};
    const Vector3 eye{5, 300, 7};
    const auto found = RaycastSpherical({eye, (WorldToSpherical(flat, turned) - eye).Normalized()}, turned);
    ASSERT_TRUE(found);
    ExpectNear(flat, found->X0Z());
}

}
