/*
 * Checks the components that fit scene objects to a footprint given in chunks of 12 metres. A test
 * makes a component from JSON, which may name other scene objects, calls Resize and compares
 * children, positions or scales. A later size must replace the earlier one rather than add to it.
 */
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Physics/Collider.h"
#include "World/Land/Resizable/ResizableCopies.h"
#include "World/Land/Resizable/ResizablePlacements.h"
#include "World/Land/Resizable/ResizableScales.h"
#include "World/Land/Resizable/ResizableSegment.h"

namespace Nimb::Game {

class ResizableTest : public SceneTest {};

TEST_F(ResizableTest, FencesStandAroundTheFootprintOnce) {
    SceneObject& post = Add("Post");
    auto& fence = Make<ResizableFenceObject>(R"({"_element":"Post"})");
    fence.Resize({5, 5});
    fence.Resize({2, 3});
    Frame();
    // One copy for each chunk side of the outline: 2 * (2 + 3) = 10, with none left of the 20 for
    // 5 by 5. The assertion ends the test before the loop below could ask for children that are
    // not there.
    ASSERT_EQ(10, fence.GetTransform().ChildCount());
    EXPECT_EQ(Vector3(12, 0, 18), fence.GetTransform().GetChild(0).LocalPosition());
    EXPECT_TRUE(post.IsActiveSelf());
    int turned = 0;
    for (int i = 0; i < 10; ++i) {
        const Transform& copy = fence.GetTransform().GetChild(i);
        turned += std::abs(copy.LocalEulerAngles().y - 90) < 1;
    }
    // As many copies as one side of 3 chunks holds.
    EXPECT_EQ(3, turned);
}

TEST_F(ResizableTest, RepeatedObjectsFillTheFootprint) {
    Add("Grass");
    auto& lawn = Make<ResizableRepeatedObject>(R"({"_elements":["Grass"]})");
    lawn.Resize({2, 1});
    ASSERT_EQ(2, lawn.GetTransform().ChildCount());
    EXPECT_EQ(Vector3(-6, 0, 0), lawn.GetTransform().GetChild(0).LocalPosition());
    lawn.Resize(UChunk2::Zero);
    Frame();
    EXPECT_EQ(0, lawn.GetTransform().ChildCount());
}

TEST_F(ResizableTest, PlacesFollowTheEdges) {
    auto& corner = Make<ResizableAnchoredObject>(R"({"_anchor":8,"_delta":[1,0,0]})");
    corner.GetTransform().SetLocalPosition({0, 3, 0});
    corner.Resize({2, 2});
    // The corner of 2 by 2 chunks is 12 from the centre on both axes; the delta adds 1 to x, and
    // the height of 3 set before stays.
    EXPECT_EQ(Vector3(13, 3, 12), corner.GetTransform().LocalPosition());

    auto& side = Make<ResizableBoundaryObject>("{}");
    side.Resize({4, 2});
    EXPECT_EQ(Vector3(-24, 0, 0), side.GetTransform().LocalPosition());
    EXPECT_EQ(Vector3(1, 1, 2), side.GetTransform().LocalScale());

    auto& small = Make<ResizableSizeRestrictedObject>("{}");
    // 8 by 12 still fits, 9 is too wide, and an empty side hides the object as well.
    for (const auto& [size, isShown] : {std::pair(UChunk2(8, 12), true), {{9, 12}, false}, {{0, 3}, false}}) {
        small.Resize(size);
        EXPECT_EQ(isShown, small.Owner().IsActiveSelf()) << size.ToString();
    }
}

TEST_F(ResizableTest, SizesDoNotBuildOnEarlierOnes) {
    SceneObject& bolt = Add("Bolt");
    objects["BoltTransform"] = &bolt.GetTransform();
    auto& box = Make<ResizableStretchedObject>(R"({"_preserveScale":["BoltTransform"],"_stretchYMethod":1})");
    bolt.GetTransform().SetParent(&box.GetTransform());
    auto& collider = Make<ResizableStretchedBoxCollider>("{}");
    auto& shape = collider.Owner().AddComponent<BoxCollider>();
    shape.SetSize({10, 4, 10});
    // The size of zero is the hard case: a factor applied to the current scale could not bring it
    // back. Working from the first size gives 10 * 3 = 30 and 10 * 5 = 50.
    for (const UChunk2& size : {UChunk2(1, 1), UChunk2(0, 0), UChunk2(3, 5)}) {
        box.Resize(size);
        collider.Resize(size);
    }
    EXPECT_EQ(Vector3(3, 3, 5), box.GetTransform().LocalScale());
    EXPECT_NEAR(1, bolt.GetTransform().LossyScale().z, 1e-5f);
    EXPECT_EQ(Vector3(30, 4, 50), shape.Size());
}

TEST_F(ResizableTest, SegmentsPassTheirSizeOnToWhatCanBeResized) {
    auto& floor = Make<ResizableScalingObject>("{}");
    objects["Floor"] = &floor;
    objects["Stone"] = &Add("Stone").GetTransform();
    const auto& segment = Make<ResizableSegment>(R"({"_resizableComponents":["Floor","Stone"]})");
    // Stone is a Transform and cannot be resized, so the call throws; Floor comes earlier in the
    // list and has its size by then.
    EXPECT_THROW(ResizableSegment::ApplySegmentSize(segment.Owner(), {3, 2}), InvalidCastException);
    EXPECT_EQ(Vector3(3, 1, 2), floor.GetTransform().LocalScale());
}

}
