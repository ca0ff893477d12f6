/*
 * Checks the way-finding and the register of TrainRailData on three rails in a line, with ends at
 * z = 0, 4, 8 and 12. The middle rail is given from 8 to 4, so the answers must not depend on
 * which end comes first.
 */
#include "Framework/System/Tests/SystemTest.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Game {

// Along Z, each from end to end.
class Trains : public SystemTest {
protected:
    Trains() {
        rails.UpdateRail({{{}, {0, 0, 0}, {0, 0, 4}}, {{}, {0, 0, 8}, {0, 0, 4}}, {{}, {0, 0, 8}, {0, 0, 12}}});
    }

    TrainRailCatalog catalog;
    TrainRailData rails{catalog};
    SceneObject& train = SceneObject::Create("Train");
};

TEST_F(Trains, FollowTheRailsToTheirEnd) {
    const Vector3Int a{0, 0, 0}, b{0, 0, 4}, c{0, 0, 8}, d{0, 0, 12};
    EXPECT_EQ(NodeData({b, c, d}), rails.GetNextNodeData(a, b));
    EXPECT_EQ(NodeData({c, d, std::nullopt}), rails.GetNextNodeData(b, c));
    // At the end of the track the answer repeats the question, without a third point.
    EXPECT_EQ(NodeData({c, d, std::nullopt}), rails.GetNextNodeData(c, d));
    EXPECT_EQ(NodeData({b, a, std::nullopt}), rails.GetNextNodeData(c, b));
    // Two metres behind and ahead of z = 2 are 0 and 4.
    train.GetTransform().SetPosition({0, 0, 2});
    EXPECT_EQ(NodeData({a, b, c}), rails.GetStartNodeData(train));
}

TEST_F(Trains, BlockTheirPlaceUntilTheyLeaveIt) {
    rails.Register({0, 0, 4}, train);
    rails.Register({0, 0, 4}, train);
    EXPECT_TRUE(rails.IsRegisteredPoint({0, 0, 4}));
    // One call is enough after registering twice.
    rails.UnRegister({0, 0, 4}, train);
    EXPECT_FALSE(rails.IsRegisteredPoint({0, 0, 4}));

    rails.Register({0, 0, 8}, train);
    // The train never unregisters here; its destruction alone frees the point.
    DestroyImmediate(&train);
    EXPECT_FALSE(rails.IsRegisteredPoint({0, 0, 8}));
}

}
