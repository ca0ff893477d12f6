/*
 * Checks helpers that walk, search, create, destroy and move objects in a hierarchy. The tests
 * share a small tree: a village with the children a and b, and a door under a. Names of one letter
 * make the order of a walk readable as a string. Destruction is deferred, so tests of it run a
 * Frame before they look at the outcome.
 */
#include "Base/Scenes/SceneObjects.h"

#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/Children.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Base/Scenes/Transforms.h"

namespace Nimb::Base {

namespace {

struct Mark : Component {};

std::string NamesOf(auto children) {
    std::string names;
    for (Transform& child : children) names += child.Name();
    return names;
}

}

class SceneObjectsTest : public SceneTest {
protected:
    SceneObject& village = Add("village");
    SceneObject& house = Add("a", &village.GetTransform());
    SceneObject& shed = Add("b", &village.GetTransform());
    SceneObject& door = Add("door", &house.GetTransform());
};

TEST_F(SceneObjectsTest, ChildrenMayLeaveWhileTheyAreWalkedThroughInReverse) {
    EXPECT_EQ("ab", NamesOf(AsEnumerable(village.GetTransform())));
    EXPECT_EQ("ba", NamesOf(AsReverseEnumerable(village.GetTransform())));
    EXPECT_EQ("", NamesOf(AsReverseEnumerable(shed.GetTransform())));
    // Each child leaves its parent inside the loop. Walking from the end keeps this sound, because
    // a removal does not shift the children still to come.
    for (Transform& child : AsReverseEnumerable(village.GetTransform())) child.SetParent(nullptr);
    EXPECT_EQ(0, village.GetTransform().ChildCount());
}

TEST_F(SceneObjectsTest, KnowTheirAncestors) {
    const Transform& top = village.GetTransform();
    EXPECT_EQ("/village/a/door", GetPath(door.GetTransform()));
    EXPECT_TRUE(IsAncestorOfThis(door.GetTransform(), &top));
    // An object is not its own ancestor here, whereas ExistInParents below counts the start
    // itself. Both answer false for null.
    EXPECT_FALSE(IsAncestorOfThis(top, &top));
    EXPECT_FALSE(IsAncestorOfThis(top, nullptr));
    EXPECT_TRUE(ExistInParents(&top, &top));
    EXPECT_FALSE(ExistInParents(nullptr, &top));
}

TEST_F(SceneObjectsTest, AreFoundByNameWhileTheyAreActive) {
    EXPECT_EQ(&village, GetChildObjectByName(village.GetTransform(), "village"));
    EXPECT_EQ(&door, GetChildObjectByName(village.GetTransform(), "door"));
    house.SetActive(false);
    // The door's own flag is still on, but the search does not go down into an inactive parent.
    EXPECT_EQ(nullptr, GetChildObjectByName(village.GetTransform(), "door"));
}

TEST_F(SceneObjectsTest, NewChildrenTakeTheLayerOfATransform) {
    LayerHelper::SetLayer(village, 5);
    village.GetTransform().SetPosition({1, 0, 0});
    EXPECT_EQ(5, door.Layer);
    // Given a transform as the parent, the new child takes over layer 5; given a scene object, as
    // with the tree below, it stays on layer 0.
    EXPECT_EQ(5, NewChild(door.GetTransform(), "lock", Vector3(0, 1, 0)).Owner().Layer);
    SceneObject& tree = NewChild(village, "tree", {}, Vector3(3, 0, 0));
    EXPECT_EQ(0, tree.Layer);
    // The position was given in world space: 3 minus the village's 1 leaves 2.
    EXPECT_EQ(Vector3(2, 0, 0), tree.GetTransform().LocalPosition());
    house.SetActive(false);
    SetLayerRecursively(village, 7, Inactive::Skipped);
    // Skipping the inactive house also skips all that is under it, so the door keeps its old
    // layer.
    EXPECT_EQ(5, door.Layer);
    EXPECT_EQ(7, shed.Layer);
}

TEST_F(SceneObjectsTest, RectanglesCanFillTheirParent) {
    auto& screen = SceneObject::Create<RectTransform>("screen");
    screen.SetSize({300, 200});
    RectTransform& panel = NewChildExpanded(screen, "panel");
    EXPECT_EQ(Vector2(300, 200), panel.Size());
    // The panel is stretched over its parent, so pulling its right edge in by 50 narrows it from
    // 300 to 250.
    SetOffsetMaxX(panel, -50);
    EXPECT_EQ(Vector2(250, 200), panel.Size());
    EXPECT_THROW(GetRectTransform(village), InvalidCastException);
}

TEST_F(SceneObjectsTest, LoseComponentsAtTheEndOfTheFrame) {
    Mark& old = shed.AddComponent<Mark>();
    door.AddComponent<Mark>();
    Mark& mark = DestroyAndAddComponent<Mark>(shed);
    // The old component lives until the frame ends, so for a moment the object carries both.
    EXPECT_TRUE(old.IsAlive());
    Frame();
    EXPECT_EQ(&mark, shed.GetComponent<Mark>());
    DestroyAllComponentsInChildren<Mark>(village);
    DestroyAllChildren(house.GetTransform());
    // The door is already marked for destruction, but the reference is good until the frame ends.
    // The handle is what may be asked afterwards.
    const Handle<SceneObject> lost = door;
    Frame();
    EXPECT_FALSE(HasComponent<Mark>(shed));
    EXPECT_THROW(SceneObjectDestroyedException::ThrowIfSceneObjectDestroyed(lost), SceneObjectDestroyedException);
}

TEST_F(SceneObjectsTest, MoveInTheWorldOrAsTheirParentSeesThem) {
    village.GetTransform().SetLocalScale({2, 2, 2});
    Transform& transform = house.GetTransform();
    // The step is given in world units, so under a parent scaled by 2 the local position moves by
    // 1.
    MovePos(transform, Vector2(2, 2));
    EXPECT_EQ(Vector3(1, 1, 0), transform.LocalPosition());
    // This step counts in the parent's units instead: local x goes from 1 to 3, which is 6 in the
    // world.
    MovePosX(transform, 2);
    EXPECT_EQ(Vector3(6, 2, 0), transform.Position());
    SetPosXY(transform, 0, 4);
    SetLocalPosZ(transform, 3);
    EXPECT_EQ(Vector3(0, 4, 6), transform.Position());
}

TEST_F(SceneObjectsTest, TakeTheirPlaceFromAMatrix) {
    village.GetTransform().SetLocalScale({2, 2, 2});
    const auto matrix = Matrix4x4::TRS({1, 2, 3}, Quaternion::Euler(0, 90, 0), {2, 3, 4});
    ApplyMatrixInWorldSpace(house.GetTransform(), matrix);
    EXPECT_EQ(Vector3(1, 2, 3), house.GetTransform().Position());
    // The matrix's scale becomes the local scale as it is, without dividing by the parent's 2.
    EXPECT_TRUE(Approximately(Vector3(2, 3, 4), house.GetTransform().LocalScale()));
    ApplyMatrixInLocalSpace(house.GetTransform(), matrix);
    // Read as local, the same position (1, 2, 3) is doubled by the parent.
    EXPECT_EQ(Vector3(2, 4, 6), house.GetTransform().Position());
}

}
