/*
 * Builds in code what an interface needs before its first screen opens. InstallInterface adds
 * screens and icons to the asset catalog, sees to the process-wide services in the project
 * container, then makes the event system, the cameras and the root canvas. Canvas and cameras go
 * as parts to SystemServiceContainer, which binds layers and camera services and is returned at
 * the end. The order counts: the clock has to be bound before the SystemServiceContainer is
 * installed, and the cameras have to exist before the canvas that draws through one of them.
 */
#include "Framework/System/SystemInstaller.h"

#include "Base/Scenes/EngineApp.h"
#include "Base/Time/Calendar.h"
#include "Base/Time/Clock.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Input/EventSystem.h"
#include "Engine/Input/TouchLayer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"
#include "Framework/System/Gates/DragThresholdSetter.h"
#include "Framework/System/Gates/KeyboardOwnership.h"
#include "Framework/System/InputFlagInstaller.h"
#include "Framework/System/Preference.h"
#include "Framework/System/SceneCameras.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Framework {

namespace {

// Clock and calendar are looked up separately, so a caller may bring a fixed clock and still get
// the calendar from here. With a calendar already bound, the date converter is left out too.
void InstallTime(Container& project) {
    if (!project.HasBinding<IClock>()) project.BindInterfacesAndSelfSingle<Clock>();
    if (project.HasBinding<Calendar>()) return;
    project.BindValue(GameDateConverter::CreateBasePST());
    project.BindSingle<Calendar>();
}

// Services that are set up when they are made are whole in each run of the container.
Owned<SignalBus> MakeSignalBus(Container&) {
    auto signals = MakeOwned<SignalBus>();
    // The signals are declared before the bus leaves the factory, so nobody can get hold of one
    // without its declarations.
    GlobalSignalInstaller::DeclareSignals(*signals);
    return signals;
}

Owned<SceneObjectModder> MakeModder(Container& project) {
    auto modder = MakeOwned<SceneObjectModder>(project.Resolve<SceneObjectRegistry>());
    // Joining the event bus is part of making the modder. Bound as a plain single, it would exist
    // without hearing of changes in the registered state.
    project.Resolve<SceneObjectEventBus>().OnChangeRegisteredState.Add(*modder,
                                                                       &SceneObjectModder::HandleChangeRegisteredState);
    return modder;
}

void AddEventSystem() {
    SceneObject& input = SceneObject::Create<EventSystem>("EventSystem").Owner();
    // Tells tooltips and gestures of touches that miss the interface as well.
    input.AddComponent<InterfaceTouchLayer>();
    input.AddComponent<TouchInput>();
    input.AddComponent<DragThresholdSetter>();
}

RectTransform& AddRoot(Camera& camera) {
    auto& canvas = SceneObject::Create<Canvas>("UIRoot");
    canvas.RenderMode = CanvasRenderMode::ScreenSpaceCamera;
    canvas.SetWorldCamera(&camera);
    canvas.Owner().Layer = InterfaceLayer;
    canvas.Owner().AddComponent<CanvasScaler>();
    canvas.Owner().AddComponent<GraphicRaycaster>();
    return canvas.Rectangle();
}

}

void SystemInstaller::InstallProjectServices(Container& project) {
    // The bus is bound further down in this same function, so finding it means that the whole list
    // has been gone through, and a second scene or test binds nothing twice. A caller that binds a
    // GlobalEventBus beforehand therefore gets none of the services below.
    if (project.HasBinding<GlobalEventBus>()) return;
    InstallTime(project);
    project.BindSingle(EngineApp::Instance());
    project.BindSingle<Preference>();
    project.BindSingle<GlobalEventBus>();
    project.BindFactory<SignalBus>(&MakeSignalBus);
    project.BindSingle<SceneObjectEventBus>();
    project.BindSingle<SceneObjectRegistry>();
    project.BindSingle<SceneObjectResolverRegistry>();
    project.BindFactory<SceneObjectModder>(&MakeModder);
}

SystemServiceContainer& SystemInstaller::InstallInterface(Container& container, Behind behind) {
    AddScreens(AssetCatalog::Instance());
    AddIcons(AssetCatalog::Instance());
    InstallProjectServices(Scenes::ProjectContainer());
    InputFlagInstaller::InstallBindings(container);
    container.BindInterfacesSingle<KeyboardOwnership>();
    container.BindSingle<DoNothingKeyboardHandler>();

    // An event system that is already current is used as it stands; the touch layer, touch input
    // and drag threshold are added just to one made here.
    if (!EventSystem::Current()) AddEventSystem();
    const SceneCameras cameras =
        behind == Behind::World ? SceneCameras::AddForWorld() : SceneCameras::AddForInterface();
    cameras.Bind(container);
    // No ready-made layers are passed, so the container sets them all up itself. The interface
    // camera is there in both cases of Behind, hence the address of a reference, while the other
    // two are handed on as pointers.
    SystemServiceContainer::InstallBindings(container, {.UIRoot = AddRoot(cameras.Interface),
                                                        .WorldCamera = cameras.World,
                                                        .UICamera = &cameras.Interface,
                                                        .PinCamera = cameras.Pins});
    return container.Resolve<SystemServiceContainer>();
}

}
