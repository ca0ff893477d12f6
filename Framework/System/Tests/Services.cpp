/*
 * Installs the services as a scene does and checks what the container then offers: the event
 * system, the interface layers and the conversion from world to interface positions. Some tests
 * use the whole InstallInterface, while others install the project services and pass their own
 * roots and cameras to SystemServiceContainer.
 */
#include "Base/Time/Scheduler.h"
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/Screen.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Camera.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class Services : public SystemTest {};

TEST_F(Services, AreSetUpForAnyScene) {
    auto& services = SystemInstaller::InstallInterface(container);
    EXPECT_TRUE(EventSystem::Current());
    EXPECT_TRUE(container.Resolve<IScheduler>().Now() > UtcTime());
    EXPECT_EQ(&services.UILayerManager[UILayerType::Marker], &container.Resolve<RectTransform>("MarkerRoot"));
    // Builds whatever is bound, so that a binding which cannot be resolved shows up here and not
    // first in a running scene.
    container.ResolveEverything();
    const float dotsPerInch = Screen::DotsPerInch();
    Screen::SetDotsPerInch(420);
    Frames(2);
    // The threshold is a tenth of an inch: 420 dots per inch give 42 pixels. The former density is
    // put back below because it is shared by the process.
    EXPECT_EQ(42, EventSystem::Current()->PixelDragThreshold) << "Fingers are as thick on all screens.";
    Screen::SetDotsPerInch(dotsPerInch);

    // Those of the process are kept for the next scene.
    auto& modder = container.Resolve<SceneObjectModder>();
    Scenes::Unload();
    Container& next = Scenes::Active().GetContainer();
    SystemInstaller::InstallInterface(next);
    EXPECT_EQ(&modder, &next.Resolve<SceneObjectModder>());
    EXPECT_EQ("", TakeLog());
}

// A panel root that is passed in serves as the Panel layer as it is, without a canvas of its own.
// Other layers are made below the root when first asked for.
TEST_F(Services, StackTheInterfaceInLayers) {
    auto& root = SceneObject::Create<RectTransform>("root");
    auto& panels = SceneObject::Create<RectTransform>("panels", &root);
    SystemInstaller::InstallProjectServices(container);
    SystemServiceContainer::InstallBindings(container, {.UIRoot = root, .PanelRoot = &panels});
    const auto layers = container.Resolve<UILayerManager>();
    EXPECT_EQ(&panels, &layers[UILayerType::Panel]);
    EXPECT_FALSE(panels.Owner().GetComponent<Canvas>());

    // Made through a copy of the manager, the layer must be the one that the container's manager
    // returns.
    RectTransform& toast = layers[UILayerType::ItemToast];
    EXPECT_EQ(&toast, &container.Resolve<SystemServiceContainer>().UILayerManager[UILayerType::ItemToast]);
    EXPECT_EQ("Layer: ItemToast", toast.Name());
    EXPECT_EQ(78, toast.GetComponent<Canvas>()->SortingOrder);
    EXPECT_EQ(root.Size(), toast.Size());
    // The black foreground comes with an image but switched off, so that it does not hide the
    // interface from the start.
    const RectTransform& black = layers[UILayerType::FullScreenBlackForeground];
    EXPECT_TRUE(black.GetComponent<UIImage>());
    EXPECT_FALSE(black.Owner().IsActiveSelf());
    EXPECT_EQ(2, UILayerManager::GetSortingOrder(UILayerType::FullScreenWorldScreenShot));
    // There are 18 layers, numbered 0 to 17, so 18 is the first value that must be refused.
    EXPECT_THROW(layers[static_cast<UILayerType>(18)], ArgumentOutOfRangeException);
}

// The world camera is passed as the pin camera. A point in the middle of its view lands at 0, and
// one on the upper edge of its view, at a depth of 20, lands on the upper edge of the interface
// camera, which is its orthographic size of 10.
TEST_F(Services, PlaceTheInterfaceOverTheWorld) {
    auto& world = SceneObject::Create<Camera>("world");
    auto& interface = SceneObject::Create<Camera>("interface");
    interface.IsOrthographic = true;
    interface.OrthographicSize = 10;
    SystemInstaller::InstallProjectServices(container);
    SystemServiceContainer::InstallBindings(
        container, {.UIRoot = SceneObject::Create<RectTransform>("root"), .UICamera = &interface, .PinCamera = &world});
    const auto& services = container.Resolve<SystemServiceContainer>();
    EXPECT_NEAR(0, services.WorldToUI({0, 0, 20}).x, 1e-4f);
    // The upper edge of what the world's camera sees.
    const float halfHeight = 20 * std::tan(world.FieldOfView / 2 * std::numbers::pi_v<float> / 180);
    EXPECT_NEAR(10, services.WorldToUI({0, halfHeight, 20}).y, 1e-3f);
}

}
