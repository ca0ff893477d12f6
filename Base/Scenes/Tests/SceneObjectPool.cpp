/*
 * Checks the life of pooled objects: borrowed under a parent, purged and parked under the pool's
 * own root on return, and handed out again. Further tests cover what happens beyond the capacity,
 * after the pool is disposed, while the program quits, after a delay and through a manager that
 * finds pools by type. Handles are used where an object may be destroyed, since they turn false
 * instead of dangling.
 */
#include "Base/Scenes/SceneObjectPool.h"

#include "Base/Scenes/ComponentInstantiator.h"
#include "Base/Scenes/SceneObjectPoolManager.h"
#include "Base/Scenes/StringBuilderPool.h"
#include "Base/Scenes/Tests/SceneTest.h"

namespace Nimb::Base {

namespace {

struct Bubble : Component, IRecyclable {
    void Purge() override { ++purges; }
    int purges = 0;
};

struct Tinted : Component {
    // Shared by all Tinted components, so the callbacks here meet the same instantiator on which
    // the test calls Begin and End.
    static inline ComponentInstantiator instantiator;
    void OnAwake() override { instantiator.AfterAwake(*this); }
    void OnEnable() override { enabledWith = color; }
    void OnDisable() override {
        // A true answer skips the cleanup, so a disable that belongs to the setup does not count
        // as a real one.
        if (!instantiator.BeforeOnDisable(*this)) enabledWith = 0;
    }
    int color = 0;
    int enabledWith = 0;
};

}

class SceneObjectPools : public SceneTest {
protected:
    Transform& root = Add("root").GetTransform();
    SceneObjectPool<Bubble> pool{
        [](Transform* parent) -> Bubble& { return SceneObject::Create<Bubble>("bubble", parent); }};
};

TEST_F(SceneObjectPools, GiveBackWhatWasReturned) {
    bool isNew = false;
    Bubble& bubble = pool.Borrow(&root, isNew);
    EXPECT_TRUE(isNew);
    pool.Return(bubble);
    EXPECT_EQ(1, bubble.purges);
    // A returned object is inactive and hangs under the pool's root until it is borrowed again.
    EXPECT_FALSE(bubble.Owner().IsActiveInHierarchy());
    EXPECT_EQ("Pool: Bubble", bubble.GetTransform().Parent()->Name());
    EXPECT_EQ(&bubble, &pool.Borrow(&root, isNew));
    EXPECT_FALSE(isNew);
    EXPECT_TRUE(bubble.IsActiveAndEnabled());
    EXPECT_FALSE(pool.BorrowToStage().IsActiveAndEnabled());
}

TEST_F(SceneObjectPools, DestroyWhatIsTooMuch) {
    pool.Capacity() = 2;
    for (int i = 0; i < 3; ++i) pool.Borrow(&root);
    const Handle<Bubble> first = root.GetChild(0).GetComponent<Bubble>();
    const Handle<Bubble> last = root.GetChild(2).GetComponent<Bubble>();
    // Three objects come back to a pool for two, so one is surplus: child 0 is destroyed and child
    // 2 survives. The surplus one is only gone after the frame.
    SceneObjectPoolUtils::ReturnAllChildren(pool, root);
    EXPECT_EQ(0, root.ChildCount());
    Frame();
    EXPECT_FALSE(first);
    EXPECT_TRUE(last);
}

TEST_F(SceneObjectPools, LogWhatCannotBeReturned) {
    Handle<Bubble> bubble = pool.Borrow(&root);
    const Handle<Bubble> other = pool.Borrow(&root);
    DestroyImmediate(&bubble->Owner());
    pool.Return(bubble);
    // The message says that an already destroyed object was to be returned, followed by the pool's
    // name.
    EXPECT_EQ("[SceneObjectPool] 이미 파괴된 객체를 반환하려했습니다: Pool: Bubble\n", TakeLog());
    pool.Dispose();
    pool.Return(bubble);
    EXPECT_EQ("", TakeLog());
    // A disposed pool ignores a dead object, but for a live one it logs that the pool is already
    // destroyed and gets rid of the object by the next frame.
    pool.Return(other);
    EXPECT_EQ("[SceneObjectPool] 풀이 이미 파괴된 상태입니다.\n", TakeLog());
    Frame();
    EXPECT_FALSE(other);
}

TEST_F(SceneObjectPools, LeaveEverythingWhileTheProgramEnds) {
    Bubble& bubble = pool.Borrow(&root);
    ApplicationState::SetIsQuitting(true);
    // While the program quits a return does nothing, so the object stays under its borrower. The
    // flag is global and has to be cleared again afterwards.
    pool.Return(bubble);
    EXPECT_EQ(&root, bubble.GetTransform().Parent());
    ApplicationState::SetIsQuitting(false);
}

TEST_F(SceneObjectPools, CopyTemplates) {
    SceneObject& original = Templates::Create("Coin", {&ComponentClass::Of<Bubble>()});
    const SceneObjectPool<> coins(original);
    EXPECT_EQ("Pool: Coin", coins.Name());
    SceneObject& coin = coins.Borrow(&root);
    EXPECT_NE(nullptr, coin.GetComponent<Bubble>());
    coins.Return(coin);
    EXPECT_EQ(&coin, &coins.Borrow(&root));
    // Another scene has other roots.
    FrameLoop::Shutdown();
    ApplicationState::SetIsQuitting(false);
    EXPECT_EQ("SceneObjectPool", AnySceneObjectPool::GlobalRoot().Name());
}

TEST_F(SceneObjectPools, TakeObjectsBackAfterADelay) {
    const Handle<Bubble> bubble = pool.Borrow(&root);
    SceneObjectPoolUtils::ReturnToPoolAsync(pool, bubble, std::chrono::milliseconds(250));
    // Two frames fall short of the 250 milliseconds and four are past them.
    Frames(2);
    EXPECT_EQ(1, root.ChildCount());
    Frames(2);
    EXPECT_EQ(0, root.ChildCount());
}

TEST_F(SceneObjectPools, AreManagedByType) {
    Container container;
    SceneObjectPoolManager manager(container);
    manager.Register(pool);
    EXPECT_THROW(manager.Register(pool), ArgumentException);
    Bubble& bubble = pool.Borrow(&root);
    manager.Return(bubble);
    EXPECT_EQ(&bubble, &pool.Borrow(&root));

    EXPECT_FALSE(manager.HasRegistered(typeid(SceneObject)));
    // No pool exists for this type, so the manager logs that and makes one around the returned
    // object. Such a pool can give the object back once, but has no way to create another, so the
    // second Borrow throws.
    manager.Return(bubble.Owner());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("SceneObject에 해당하는 풀이 없어서"));
    const auto objects = SceneObjectPoolUtils::Wrap<SceneObject>(manager[typeid(SceneObject)]);
    EXPECT_EQ(&bubble.Owner(), &objects.Borrow(&root));
    EXPECT_THROW(objects.Borrow(&root), InvalidOperationException);
    EXPECT_EQ("", TakeLog());
}

TEST_F(SceneObjectPools, ComponentsAreSetUpBeforeTheyAreEnabled) {
    // The component is awake but still disabled between Begin and End, so OnEnable already sees
    // the color 7 set in between.
    auto& tinted = Tinted::instantiator.Begin<Tinted>(root.Owner());
    EXPECT_FALSE(tinted.IsEnabled());
    tinted.color = 7;
    Tinted::instantiator.End();
    EXPECT_EQ(7, tinted.enabledWith);
    tinted.SetEnabled(false);
    EXPECT_EQ(0, tinted.enabledWith);
}

TEST(StringBuilderPool, KeepsTheMemoryOfTexts) {
    std::string builder = StringBuilderPool::Borrow();
    // A text this long lives on the heap and its buffer moves along with the string. A short one
    // could sit inside the string object, and its address would prove nothing.
    builder.append(1000, 'x');
    const char* memory = builder.data();
    EXPECT_EQ(1000, StringBuilderPool::ToStringAndReturn(std::move(builder)).size());
    StringBuilderPool::BorrowScope scope;
    EXPECT_EQ("", *scope);
    EXPECT_EQ(memory, scope->data());
}

}
