/*
 * Checks the covers that lie over the whole screen, black or a picture of the world, and the reuse
 * of list items. A cover is switched on and off by set and unset calls, and the tests look at its
 * alpha, its activity and whether it takes touches while it fades. A smooth fade is over within
 * three frames, so a single frame catches it in the middle. One test gets its cover from the
 * container instead of building it by hand.
 */
#include "Base/Interface/WorldScreenShotService.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/Looks/Lists/SceneObjectUtils.h"
#include "Framework/Looks/Overlays/DisposeOnDestroyBehaviour.h"
#include "Framework/Looks/Overlays/FullScreenBlackManager.h"
#include "Framework/Looks/Overlays/FullScreenWorldScreenShotManager.h"
#include "Framework/Looks/Overlays/OverlayInstaller.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Framework {

using Overlays = LooksTest;

TEST_F(Overlays, StayBlackForTheLastHolder) {
    auto& front = Add<UIImage>("front");
    FullScreenBlackManager black(front.Rectangle(), Add<UIImage>("back").Rectangle());
    const auto isShown = [&] { return front.Owner().IsActiveSelf(); };
    EXPECT_FALSE(isShown());
    // Holders are counted: two sets need two unsets before the cover goes away.
    black.SetForeground(Fading::None);
    black.SetForeground(Fading::None);
    black.UnsetForeground(Fading::None);
    EXPECT_TRUE(isShown());
    black.UnsetForeground(Fading::Smooth);
    EXPECT_FALSE(isShown());

    black.SetForeground(Fading::Smooth);
    EXPECT_EQ(0, front.Color.a);
    // Touches are blocked from the start of the way in, while the cover is still transparent, and
    // let through from the start of the way out.
    EXPECT_TRUE(front.RaycastTarget);
    Frames(1);
    EXPECT_THAT(front.Color.a, testing::AllOf(testing::Gt(0), testing::Lt(1)));
    Frames(2);
    EXPECT_EQ(1, front.Color.a);
    black.UnsetForeground(Fading::Smooth);
    EXPECT_FALSE(front.RaycastTarget);
    Frames(1);
    EXPECT_TRUE(isShown());
    // Ends the way out, and is black at once.
    black.SetForeground(Fading::None);
    // Long enough for the interrupted way out to have finished; had it gone on, it would have
    // hidden the cover by now.
    Frames(3);
    EXPECT_TRUE(isShown());
    EXPECT_EQ(1, front.Color.a);
}

TEST_F(Overlays, FreezeTheWorld) {
    auto& image = Add<RawImage>("picture", {40.5f, 30});
    const WorldScreenShotService service(SceneObject::Create<Camera>("camera"));
    FullScreenWorldScreenShotManager manager(image.Rectangle(), service);
    manager.Set();
    manager.SetBlockRaycast(false);
    // A handle rather than a pointer, because it turns empty when the texture is destroyed, which
    // is checked below.
    const Handle<Texture> first = image.Texture;
    // A texture has whole pixels, so the width of 40.5 becomes 41.
    EXPECT_EQ(41, first->Width());
    EXPECT_FALSE(image.RaycastTarget);
    Frames(3);
    manager.Unset();
    Frames(1);
    // Comes in the middle of the way out: a new picture is taken, the old texture is destroyed,
    // and the cover is still there three frames later.
    manager.Set();
    EXPECT_FALSE(first);
    EXPECT_TRUE(image.Owner().IsActiveSelf());
    Frames(3);
    EXPECT_EQ(1, image.Color.a);
    manager.Unset();
    Frames(3);
    EXPECT_FALSE(image.Owner().IsActiveSelf());
    // Once faded out, the picture is let go as well.
    EXPECT_FALSE(image.Texture);
}

TEST_F(Overlays, TakeTheLayersOfTheInterface) {
    const UILayerManager layers(canvas.Rectangle());
    // The layers get their images before the bindings are installed, since the overlays draw with
    // them.
    layers[UILayerType::FullScreenBlackForeground].Owner().AddComponent<UIImage>();
    layers[UILayerType::FullScreenBlackBackground].Owner().AddComponent<UIImage>();
    layers[UILayerType::FullScreenWorldScreenShot].Owner().AddComponent<RawImage>();
    container.BindValue(layers);
    // std::ref passes the camera itself on, where a plain argument would be taken by value.
    container.BindSingle<WorldScreenShotService>().WithArguments(std::ref(SceneObject::Create<Camera>("camera")));
    OverlayInstaller::InstallBindings(container);
    container.Resolve<IFullScreenWorldScreenShot>().Set();
    // Only the layer whose overlay was set is visible.
    EXPECT_TRUE(layers[UILayerType::FullScreenWorldScreenShot].Owner().IsActiveSelf());
    EXPECT_FALSE(layers[UILayerType::FullScreenBlackBackground].Owner().IsActiveSelf());
}

TEST_F(Overlays, ItemsAreUsedAgain) {
    Transform& parent = AddObject("parent").GetTransform();
    Transform& store = AddObject("store").GetTransform();
    SceneObject& original = Templates::Create("item", {&ComponentClass::Of<UIText>()});
    std::vector<Handle<UIText>> items;
    // Returns the number of children under the parent, that is, of the items in use without those
    // in the store.
    const auto reallocate = [&](int count) {
        SceneObjectUtils::ReallocateItemToGivenCount(&parent, *original.GetComponent<UIText>(), items, count, &store);
        return parent.ChildCount();
    };
    EXPECT_EQ(8, reallocate(8));
    EXPECT_EQ(5, reallocate(5));
    // Surplus items stay in the vector; they are switched off and moved to the store, here those
    // with the indices 5 to 7.
    EXPECT_EQ(8u, items.size());
    EXPECT_FALSE(items[5]->Owner().IsActiveSelf());
    EXPECT_EQ(3, store.ChildCount());
    const Handle<UIText> parked = items[7];
    // Takes the three parked items back before it makes two new ones, and they keep their indices.
    EXPECT_EQ(10, reallocate(10));
    EXPECT_EQ(parked, items[7]);
    EXPECT_TRUE(parked->Owner().IsActiveSelf());
    SceneObjectUtils::ActivateGivenCount(items, 1);
    EXPECT_FALSE(items[1]->Owner().IsActiveSelf());
    SceneObjectUtils::Destroy(items);
    // The items leave the parent by the next frame, so the children are counted after it.
    Frames(1);
    EXPECT_EQ(0, parent.ChildCount());
    DestroyImmediate(&original);
}

}
