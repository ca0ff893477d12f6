/*
 * Checks the geometry and the tree of transforms with numbers that can be followed by hand. Each
 * test builds a small tree, changes it and compares places, sizes or names. Places are compared
 * within a thousandth, as rotations leave rounding errors, and the shutdown after a test removes
 * its objects.
 */
#include "Engine/Objects/Transform.h"

#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

class Transforms : public testing::Test {
protected:
    void TearDown() override { FrameLoop::Shutdown(); }
    static Transform& Make(const char* name, Transform* parent = nullptr) {
        return SceneObject::Create(name, parent).GetTransform();
    }
    static RectTransform& MakeRect(const char* name, Transform* parent = nullptr) {
        return SceneObject::Create<RectTransform>(name, parent);
    }
    static void ExpectNear(Vector3 expected, Vector3 actual) {
        EXPECT_LT(Distance(expected, actual), 1e-3f) << ToString(expected) << " is not " << ToString(actual);
    }
};

TEST_F(Transforms, KeepWhatTheyAreToldToWhenTheParentChanges) {
    Transform& parent = Make("parent");
    parent.SetPosition({10, 0, 0});
    parent.SetEulerAngles({0, 90, 0});
    parent.SetLocalScale({2, 2, 2});
    Transform& child = Make("child");
    child.SetPosition({1, 2, 3});
    child.SetParent(&parent, Keep::WorldPlace);
    ExpectNear({1, 2, 3}, child.Position());
    // Under a parent of scale 2 the child needs a local scale of 0.5 to keep its size in the
    // world.
    ExpectNear(Vector3::One, child.LossyScale());
    child.SetLocalPosition({0, 0, 1});
    // The parent doubles (0, 0, 1) to (0, 0, 2), turns it by 90 degrees to (2, 0, 0) and adds its
    // own place at 10.
    ExpectNear({12, 0, 0}, child.Position());
    parent.SetPosition(Vector3::Zero);
    ExpectNear({2, 0, 0}, child.Position());
    ExpectNear({0, 0, 1}, parent.InverseTransformPoint(child.Position()));
    // The child is below the parent already, so this would close a circle.
    EXPECT_THROW(parent.SetParent(&child), ArgumentException);
}

TEST_F(Transforms, KeepTheOrderOfChildren) {
    Transform& parent = Make("parent");
    for (const char* name : {"a", "b", "c"}) Make(name, &parent);
    parent.GetChild(2).SetAsFirstSibling();
    // The children went from "abc" to "cab" by the line before, and moving "a" to the end makes
    // "cba".
    parent.GetChild(1).SetSiblingIndex(2);
    std::string names;
    for (int i = 0; i < parent.ChildCount(); ++i) names += parent.GetChild(i).Name();
    EXPECT_EQ("cba", names);
    Make("d", parent.Find("b"));
    EXPECT_EQ("d", parent.Find("b/d")->Name());
    // A plain name finds direct children; a grandchild needs its path.
    EXPECT_FALSE(parent.Find("d"));
}

TEST_F(Transforms, RectanglesHangOnTheirAnchors) {
    RectTransform& screen = MakeRect("screen");
    screen.SetSize({200, 100});
    RectTransform& panel = MakeRect("panel", &screen);
    panel.Expand();
    EXPECT_EQ((Vector2{200, 100}), panel.Size());
    panel.SetOffsetMin({10, 20});
    panel.SetOffsetMax({-30, -40});
    // The offsets move the edges inwards: 200 - 10 - 30 = 160 and 100 - 20 - 40 = 40.
    EXPECT_EQ((Vector2{160, 40}), panel.Size());
    // The screen has its middle at the origin, so its lower left corner is (-100, -50), and the
    // offset (10, 20) leads to (-90, -30).
    ExpectNear({-90, -30, 0}, panel.WorldCorners()[0]);
    ExpectNear({70, 10, 0}, panel.WorldCorners()[2]);
    screen.SetSize({400, 100});
    // The distances to the edges stay, so the width grows with the screen: 400 - 40 = 360.
    EXPECT_EQ((Vector2{360, 40}), panel.Size());

    RectTransform& badge = MakeRect("badge", &panel);
    badge.SetAnchorMin(Vector2::One);
    badge.SetAnchorMax(Vector2::One);
    badge.SetPivot(Vector2::One);
    badge.SetSize({20, 10});
    badge.SetAnchoredPosition({-5, -5});
    // Anchors and pivot are both at the upper right, so the anchored position is the distance
    // between these two corners.
    ExpectNear(panel.WorldCorners()[2] - Vector3{5, 5, 0}, badge.WorldCorners()[2]);
    badge.SetPosition({0, 0, 0});
    ExpectNear(Vector3::Zero, badge.Position());
}

TEST_F(Transforms, FindComponentsFromTopToBottom) {
    Transform& root = Make("root");
    RectTransform& hidden = MakeRect("hidden", &root);
    RectTransform& shown = MakeRect("shown", &root);
    hidden.Owner().SetActive(false);
    EXPECT_EQ(&shown, root.GetComponentInChildren<RectTransform>());
    EXPECT_EQ(&hidden, root.GetComponentInChildren<RectTransform>(Inactive::Included));
    // Root, hidden and shown: a RectTransform counts as a Transform too.
    EXPECT_EQ(3u, root.Owner().GetComponentsInChildren<Transform>(Inactive::Included).size());
    EXPECT_THROW(root.Owner().GetRectTransform(), InvalidCastException);
}

}
