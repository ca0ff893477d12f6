/*
 * Runs the transform systems in a small world and checks where entities end up. Tests build a tree
 * of roots and children, change parents or matrices, update the world and read the places back.
 * Changes to Parent or LocalToParent show in the child lists and in LocalToWorld only after an
 * update. Places lie on the x axis in all but the last test, so the expected numbers are plain
 * sums.
 */
#include <gmock/gmock.h>

#include "Engine/Entities/Tests/Components.h"
#include "Engine/Entities/Transforms/CopyTransformSystem.h"
#include "Engine/Entities/Transforms/ParentSystems.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Entities/World.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine::Tests {
namespace {

using testing::ElementsAre;

// Holds a world with the four transform systems in one group, and helpers that make and read
// entities.
class TransformsTest : public testing::Test {
protected:
    TransformsTest() {
        // The order matters: child lists are put right first, orphans go next, then places are
        // worked out, and scene objects are moved last.
        auto& group = _world.CreateSystem<PresentationSystemGroup>();
        group.Add(_world.CreateSystem<EndFrameParentSystem>());
        group.Add(_world.CreateSystem<DestroyWithoutParentSystem>());
        group.Add(_world.CreateSystem<EndFrameLocalToParentSystem>());
        group.Add(_world.CreateSystem<CopyTransformToSceneObjectSystem>());
    }

    // Having no Parent is what makes it a root.
    Entity MakeRoot(float x) { return _entities.CreateEntity(LocalToWorld{At(x)}); }
    // Only names the parent. The list on the parent's side is written by the next update.
    Entity MakeChild(Entity parent, float x) {
        const Entity child = _entities.CreateEntity(
            _entities.CreateArchetype<LocalToWorld, LocalToParent, Parent, DestroyWithoutParent>());
        _entities.SetComponent(child, LocalToParent{At(x)});
        _entities.SetComponent(child, Parent{parent});
        return child;
    }
    static Matrix4x4 At(float x) { return Matrix4x4::Translate({x, 0, 0}); }
    float PlaceOf(Entity entity) { return _entities.GetComponent<LocalToWorld>(entity).Value.Position().x; }
    // Gives an empty list both for an entity without children and for one that is gone.
    std::vector<Child> ChildrenOf(Entity entity) {
        const std::vector<Child>* children = _entities.TryGetComponent<Child>(entity);
        return children ? *children : std::vector<Child>();
    }

    // Must stand before the reference below, which is initialised from it.
    World _world{"World"};
    EntityManager& _entities = _world.Entities();
};

TEST_F(TransformsTest, ChildrenFollowTheirParents) {
    const Entity root = MakeRoot(100);
    const Entity child = MakeChild(root, 10);
    const Entity grandchild = MakeChild(child, 1);
    _world.Update();
    EXPECT_EQ(PlaceOf(child), 110);
    // The places add up along the tree: 100 + 10 + 1 = 111. With the root at 200 it is 211, and
    // with the child at 20 it is 221.
    EXPECT_EQ(PlaceOf(grandchild), 111);
    _entities.SetComponent(root, LocalToWorld{At(200)});
    _world.Update();
    EXPECT_EQ(PlaceOf(grandchild), 211);
    _entities.SetComponent(child, LocalToParent{At(20)});
    _world.Update();
    EXPECT_EQ(PlaceOf(grandchild), 221);
}

TEST_F(TransformsTest, NothingIsWrittenWhereNothingMoved) {
    const Entity child = MakeChild(MakeRoot(100), 10);
    _world.Update();
    // The first update builds the lists and places the child, which are changes themselves. The
    // measured one comes when these are over.
    _world.Update();
    const Chunk& chunk = *_entities.Store().At(child).Where;
    const ChangeVersion now = _entities.Store().Clock();
    _world.Update();
    // The placing job goes on after the update, so without this wait a late write could be missed.
    _entities.CompleteAllJobs();
    EXPECT_FALSE(chunk.HasChanged<LocalToWorld>(now));
}

TEST_F(TransformsTest, ChildrenChangeParents) {
    const Entity first = MakeRoot(100), second = MakeRoot(200);
    const Entity child = MakeChild(first, 1), sibling = MakeChild(first, 2);
    _world.Update();
    _entities.SetComponent(child, Parent{second});
    _world.Update();
    EXPECT_THAT(ChildrenOf(first), ElementsAre(Child{sibling}));
    EXPECT_THAT(ChildrenOf(second), ElementsAre(Child{child}));
    EXPECT_EQ(PlaceOf(child), 201);

    // Its PreviousParent is state, so the sibling lingers until the parent system has taken it off
    // the list. As it was the last child of the first root, the list goes as well.
    _entities.DestroyEntity(sibling);
    _world.Update();
    EXPECT_FALSE(_entities.HasComponent<Child>(first));
    EXPECT_FALSE(_entities.Exists(sibling));
}

TEST_F(TransformsTest, DestroyedParentTakesItsChildrenAlongButNotThoseThatLeftIt) {
    const Entity root = MakeRoot(100), other = MakeRoot(200);
    const Entity child = MakeChild(root, 1), grandchild = MakeChild(child, 1), leaving = MakeChild(root, 2);
    _world.Update();
    // The old root still lists this child when it is destroyed. What counts is the Parent that the
    // child names now, so it moves to the other root and stands at 200 + 2.
    _entities.SetComponent(leaving, Parent{other});
    _entities.DestroyEntity(root);
    _world.Update();
    EXPECT_FALSE(_entities.Exists(root));
    EXPECT_EQ(PlaceOf(leaving), 202);
    // A tree goes one generation per update. The child was destroyed in the first but lingers with
    // its own list, and only the second finds it as a deleted parent and releases the grandchild.
    _world.Update();
    EXPECT_FALSE(_entities.Exists(child));
    EXPECT_FALSE(_entities.Exists(grandchild));
}

TEST_F(TransformsTest, ParentThatIsGoneAlreadyTakesOnlyItsOwnChildrenAlong) {
    const Entity gone = MakeRoot(100), root = MakeRoot(200);
    const Entity orphan = MakeChild(gone, 1), child = MakeChild(root, 1);
    // Destroyed before any update, this root has no child list yet and vanishes at once. The
    // orphan is found only because the parent it names does not exist.
    _entities.DestroyEntity(gone);
    _world.Update();
    EXPECT_FALSE(_entities.Exists(orphan));
    EXPECT_EQ(PlaceOf(child), 201);
}

// Its write group claims LocalToWorld, which makes the placing system leave entities with it
// alone.
struct Orbit {
    using WriteGroup = LocalToWorld;
    float Angle = 0;
};

TEST_F(TransformsTest, PlacesThatAnotherSystemDecidesAreLeftAlone) {
    const Entity child = MakeChild(MakeRoot(100), 10);
    _entities.AddComponent<Orbit>(child);
    const Entity grandchild = MakeChild(child, 1);
    _world.Update();
    _entities.SetComponent(child, LocalToWorld{At(5)});
    _world.Update();
    // The child keeps the 5 it was given instead of 100 + 10. The grandchild is still placed from
    // it: 5 + 1 = 6.
    EXPECT_EQ(PlaceOf(child), 5);
    EXPECT_EQ(PlaceOf(grandchild), 6);
}

TEST_F(TransformsTest, SceneObjectsStandWhereTheirEntitiesDo) {
    SceneObject& object = SceneObject::Create("Pipo");
    const Entity entity =
        _entities.CreateEntity(_entities.CreateArchetype<LocalToWorld, CopyTransformToSceneObject, Transform>());
    _entities.SetObject(entity, object.GetTransform());
    // The scale of 2 is there to be separated from the rotation; only position and rotation are
    // handed on.
    _entities.SetComponent(entity, LocalToWorld{Matrix4x4::TRS({1, 2, 3}, Quaternion::Euler(0, 90, 0), {2, 2, 2})});
    _world.Update();
    EXPECT_EQ(object.GetTransform().LocalPosition(), (Vector3{1, 2, 3}));
    EXPECT_NEAR(object.GetTransform().LocalEulerAngles().y, 90, 0.001);
    FrameLoop::Shutdown();
}

}
}
