/*
 * Covers the ids by which scene objects are found, changed and resolved, and the choice of cameras
 * by layer. The fixture installs the project services and writes what the event bus reports into
 * one string, so that a single comparison checks both the events and their order. Objects register
 * through behaviours made from JSON fields, while modder and registries are called directly.
 * Frames have to pass before events and pending requests are looked at.
 */
#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/SceneObjects/CameraResolver.h"
#include "Framework/System/SceneObjects/SceneObjectBehaviours.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

// Hands out its own object when it is given an argument and null otherwise, and notes what it was
// asked for.
class CellResolver : public Component, public ISceneObjectResolver {
public:
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override {
        Asked = argument.value_or("nothing");
        co_return argument ? &Owner() : nullptr;
    }
    std::string Asked;
};

class SceneObjectIds : public SystemTest {
protected:
    SceneObjectIds() {
        SystemInstaller::InstallProjectServices(container);
        auto& bus = container.Resolve<SceneObjectEventBus>();
        subscriptions += bus.OnChangeRegisteredState.Subscribe(
            [this](const std::string& id, SceneObject&, bool isAdded, bool isDestroying) {
                heard += id + (isAdded ? " added, " : isDestroying ? " destroyed, " : " removed, ");
            });
        subscriptions += bus.OnChangeActiveState.Subscribe(
            [this](const std::string& id, bool isActive) { heard += id + (isActive ? " on, " : " off, "); });
    }
    // Makes a new object on each call, always under the same id, which is how the tests get
    // duplicates and successors.
    SceneObject& Shop() { return Make<SceneObjectRegisterBehaviour>(R"({"Id":"shop"})").Owner(); }
    // Lets two frames pass so that pending reports arrive, then empties the text, so each call
    // returns only what is new.
    std::string Heard() {
        Frames(2);
        return std::exchange(heard, {});
    }

    std::string heard;
    // Declared after heard and so destroyed before it, as the callbacks write to that string.
    Subscriptions subscriptions;
};

TEST_F(SceneObjectIds, StandForObjectsWhileTheyExist) {
    const auto& registry = container.Resolve<SceneObjectRegistry>();
    SceneObject& shop = Shop();
    EXPECT_EQ(&shop, &registry["shop"]);
    EXPECT_EQ("shop added, shop on, ", Heard());

    // A second object with a taken id is not announced, and destroying it must not remove the
    // first one's entry.
    SceneObject& other = Shop();
    EXPECT_EQ("", Heard());
    DestroyImmediate(&other);
    EXPECT_EQ(&shop, registry.TryGet("shop"));

    // Switching off and on again between two frames is no change and is not reported.
    shop.SetActive(false);
    shop.SetActive(true);
    EXPECT_EQ("", Heard());
    shop.SetActive(false);
    EXPECT_EQ("shop off, ", Heard());
    shop.SetActive(true);
    Heard();
    // Nothing runs between these two steps, yet the switching off must still be heard, and before
    // the destruction.
    shop.SetActive(false);
    DestroyImmediate(&shop);
    EXPECT_EQ("shop off, shop destroyed, ", Heard());
    EXPECT_FALSE(registry.TryGet("shop"));
    EXPECT_THROW(registry["shop"], KeyNotFoundException);
    EXPECT_EQ("", TakeLog());
}

// A change can be added before its object exists, and it stays for later objects of that id.
// Adding the same kind twice or removing what is not there is logged, not thrown.
TEST_F(SceneObjectIds, SwitchOffWhatComesLater) {
    auto& modder = container.Resolve<SceneObjectModder>();
    modder.Add("shop", {SceneObjectModType::Deactivate});
    modder.Add("shop", {SceneObjectModType::Deactivate});
    EXPECT_THAT(TakeLog(), testing::HasSubstr("이미 동일한 종류의 변경이 존재합니다: "));
    // The first object uses up nothing: the next one with this id is switched off as well.
    DestroyImmediate(&Shop());
    SceneObject& shop = Shop();
    EXPECT_FALSE(shop.IsActiveSelf());
    modder.Remove("shop", SceneObjectModType::Deactivate);
    EXPECT_TRUE(shop.IsActiveSelf());
    EXPECT_EQ("", TakeLog());
    modder.Remove("shop", SceneObjectModType::Deactivate);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("지우려고 했던 변경사항이 실제로 존재하지 않습니다: "));
    EXPECT_THROW(SceneObjectModder::ApplyModification(shop, {}), ArgumentOutOfRangeException);
}

// The id up to the first dot names the resolver and the rest is its argument, so "Cell.3.a" asks
// Cell for "3.a". A request for an unknown resolver waits until one is registered.
TEST_F(SceneObjectIds, AreResolvedByWhoeverMakesTheObject) {
    auto& registry = container.Resolve<SceneObjectResolverRegistry>();
    const auto cell = registry.GetAsync("Cell.3.a");
    Frames(3);
    EXPECT_FALSE(cell.IsCompleted());
    auto& resolver = SceneObject::Create<CellResolver>("resolver");
    // The JSON below refers to the component by this name, so the entry must exist before Make
    // reads the fields.
    objects["resolver"] = &resolver;
    const std::string fields = R"({"Id":"Cell","_resolverComponent":"resolver"})";
    SceneObject& registration = Make<SceneObjectResolverRegisterBehaviour>(fields).Owner();
    Frames(2);
    EXPECT_EQ(&resolver.Owner(), cell.GetResult());
    EXPECT_EQ("3.a", resolver.Asked);

    // An inactive registration still answers. Without a dot there is no argument, so the resolver
    // returns null, which is logged.
    registration.SetActive(false);
    EXPECT_EQ(nullptr, registry.GetAsync("Cell").GetResult());
    EXPECT_EQ("nothing", resolver.Asked);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Resolver에서 가져오지 못했습니다.Cell"));
    DestroyImmediate(&Make<SceneObjectResolverRegisterBehaviour>(fields).Owner());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("주어진 키가 이미 존재합니다: Cell"));
    DestroyImmediate(&registration);
    // Destroying the registration frees the id, so the request waits again instead of returning
    // null.
    EXPECT_FALSE(registry.GetAsync("Cell").IsCompleted());
}

// The resolver is destroyed without being removed from the registry. Its entry must then count as
// missing: requests wait, and Add accepts a successor without logging a duplicate.
TEST_F(SceneObjectIds, AreFreeAgainWhenTheirResolverHasGoneWithoutAWord) {
    auto& registry = container.Resolve<SceneObjectResolverRegistry>();
    auto& former = SceneObject::Create<CellResolver>("former");
    registry.Add("Cell", former);
    DestroyImmediate(&former.Owner());
    const auto cell = registry.GetAsync("Cell.1");
    Frames(2);
    EXPECT_FALSE(cell.IsCompleted());
    auto& next = SceneObject::Create<CellResolver>("next");
    EXPECT_TRUE(registry.Add("Cell", next));
    Frames(2);
    EXPECT_EQ(&next.Owner(), cell.GetResult());
    EXPECT_EQ("", TakeLog());
}

TEST_F(SceneObjectIds, AreNotNeededForCameras) {
    const auto add = [](int layer) {
        auto& camera = SceneObject::Create<Camera>("camera");
        camera.CullingMask = 1U << layer;
        return &camera;
    };
    const Camera* world = add(WorldLayer);
    // A second camera for the same layer must not displace the first.
    add(WorldLayer);
    const Camera* interface = add(InterfaceLayer);
    const auto cameras = CameraResolver::ResolveCameras();
    EXPECT_EQ(world, cameras.WorldCamera);
    EXPECT_EQ(interface, cameras.UICamera);
    EXPECT_EQ(nullptr, cameras.PinCamera);
    EXPECT_TRUE(CameraResolver::HasSight(1 << 5, 37));
}

}
