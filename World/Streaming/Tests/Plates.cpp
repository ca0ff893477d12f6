/*
 * Checks the shapes of the plates and their borders, both alone and joined to a neighbour in one
 * direction.
 */
#include <gtest/gtest.h>

#include "Engine/Rendering/Mesh.h"
#include "World/Streaming/PlateMeshRepo.h"

namespace Nimb::Game {

class Plates : public testing::Test {
protected:
    PlateMeshRepo plates{1, 0.95f, 1.1f};
};

TEST_F(Plates, ReachTheSidesWhereTheyGoOn) {
    const Mesh& alone = plates.GetPlainMesh(CellDirectionArray::None);
    EXPECT_NEAR(576 * 0.95f, alone.Vertices()[0].z, 0.01f);
    CellDirectionArray forward;
    forward.Set(CellDirection::Forward);
    const Mesh& connected = plates.GetPlainMesh(forward);
    // Still on the line of the side, but short of its end.
    EXPECT_NEAR(576, connected.Vertices()[0].z, 0.01f);
    EXPECT_NEAR(-288 * 0.9f, connected.Vertices()[0].x, 0.01f);
    // Asking twice for the same sides gives the very same mesh, not an equal second one.
    EXPECT_EQ(&connected, &plates.GetPlainMesh(forward));
}

TEST_F(Plates, HaveBordersThatFadeInwards) {
    const Mesh& border = plates.GetBorderMesh(CellDirectionArray::None);
    // The 12 outer vertices come first, at full strength; the inner ones begin at index 12, faded
    // to 0.
    for (std::size_t i = 0; i < 12; ++i) EXPECT_EQ(1, border.Uv()[i].y);
    EXPECT_EQ(0, border.Uv()[12].y);
    CellDirectionArray forward;
    forward.Set(CellDirection::Forward);
    EXPECT_NEAR(0.5181f, plates.GetBorderMesh(forward).Uv()[6].y, 1e-4f);
}

}
