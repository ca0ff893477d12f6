/*
 * Sets up the sun of a main scene in two steps. InstallBindings loads the assets of the day, binds
 * them and the services around them, and makes the objects of day and night while the container is
 * still being filled. BuildScene comes later: it injects those objects and puts the effects on the
 * camera of the camera arm. It resolves what the first step has bound, so the two cannot change
 * places.
 */
#include "World/DayNight/Scene/WorldLight.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Quality.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/DayNight/Behaviours/DayNightAppearance.h"
#include "World/DayNight/Effects/BloomBehaviour.h"
#include "World/DayNight/Effects/CloudShadows.h"
#include "World/DayNight/Effects/PostTransparentBehaviour.h"
#include "World/DayNight/Light/CustomLightApplier.h"
#include "World/DayNight/Light/MaterialApplier.h"
#include "World/DayNight/Light/SceneAppliers.h"
#include "World/DayNight/Scene/ShadowDistanceUpdater.h"
#include "World/DayNight/Time/GlobalDayNightTimeUpdater.h"
#include "World/Graphics/Outline/SSOutlineApplier.h"
#include "World/Graphics/Settings/SceneLightDeactivateFlag.h"

namespace Nimb::Game {

namespace {

// Stands in the asset catalog. Without one the day is dark, and the log says why.
template <class T>
T& FindLight(const char* address) {
    static T none;
    T* found = AssetCatalog::Instance().Load<T>(address);
    return found ? *found : none;
}

DayNightSystem& AddDayAndNight(Container& container) {
    SceneObject& object = SceneObject::Create(
        "DayAndNight", nullptr,
        {&ComponentClass::Of<DayNightPhaseUpdater>(), &ComponentClass::Of<DayNightModelMaterialApplier>(),
         &ComponentClass::Of<DayNightModelCustomLightApplier>(), &ComponentClass::Of<DayNightSystem>()});
    // Days pass also while some feature has switched the sun off.
    SceneObject::Create("Sun", &object.GetTransform(),
                        {&ComponentClass::Of<Light>(), &ComponentClass::Of<DayNightModelSceneApplier>()});
    auto& system = *object.GetComponent<DayNightSystem>();
    // Both are resolved on the spot, so they have to be bound before this function is called.
    system.Setup(container.Resolve<GlobalDayNightTime>(), container.Resolve<DayNightModelProviderBase>());
    // Nothing is active before the scene is whole.
    for (auto* applier : object.GetComponentsInChildren<IDayNightModelApplier>(Inactive::Included)) {
        // The sun has to be there by now, as the search goes through the children too. An applier
        // added later would not be in the list.
        system.ModelAppliers.emplace_back(*applier);
    }
    return system;
}

template <class T>
T& AddToCamera(Container& container, Camera& camera) {
    return InstantiateComponent2<T>(container, camera.Owner());
}

// They take their turns in this order.
void AddCameraEffects(Container& container, Camera& camera) {
    AddToCamera<PostProcessApplier>(container, camera);
    // Resolving is done for its side effect: the binding in InstallBindings adds the component to
    // the camera if it is missing. Here it takes its turn after PostProcessApplier and before
    // bloom.
    container.Resolve<PostTransparentBehaviour>();
    AddToCamera<BloomBehaviour>(container, camera);
    AddToCamera<SSOutlineApplier>(container, camera);
}

void AddCloudShadows(Container& container, Camera& camera) {
    SceneObject* cloud = AssetCatalog::Instance().Find<SceneObject>("CloudShadow");
    // Without the asset there are no cloud shadows at all: neither the renderer nor the spawner is
    // made.
    if (!cloud) return;
    // Bound first, so that the container knows the renderer by the time it makes the spawner.
    container.BindSingle(AddToCamera<CloudShadowRenderer>(container, camera));
    SceneObject& object = SceneObject::Create("CloudShadowSpawner");
    auto& spawner = InstantiateComponent2<CloudShadowSpawner>(container, object);
    // Clouds as large as the view from high above. From there they would only darken the picture.
    constexpr float repeatLength = 3000;
    // The curve falls from 0.16 at 300 to 0.08 at 1000; halfway, at 650, it gives 0.12.
    spawner.Setup(*cloud, {repeatLength, 1, repeatLength}, Curve::Linear(300, 0.16f, 1000, 0.08f));
}

const RegisterMainScenePart registeredWorldLight("World.Light", &WorldLight::InstallBindings, &WorldLight::BuildScene);

}

void WorldLight::InstallBindings(Container& container) {
    container.BindSingle(FindLight<GlobalDayNightTime>("GlobalDayNightTime"));
    container.BindSingle(FindLight<DayNightCurveProvider>("DayNightCurveProvider"));
    // Whoever asks for the base gets the dynamic provider. That one is looked up when the base is
    // resolved, so its own binding may follow below.
    container.BindResolveSingle<DayNightModelProviderBase, DayNightModelDynamicProvider>(
        [](DayNightModelDynamicProvider& provider) -> auto& { return provider; });
    container.BindSingle(FindLight<DayNightModelDynamicProvider>("DayNightModelProvider"));
    container.BindInterfacesAndSelfSingle<GlobalDayNightTimeUpdater>();
    container.BindInterfacesAndSelfSingle<DayNightPhaseProvider>();
    container.BindSingle<DayNightOverrideProperties>();
    container.BindSingle<DayNightOverrideIgnoreFlag>();
    container.BindSingle<PostProcessFlag>();
    container.BindSingle<CustomQualitySettings>();
    container.BindInterfacesSingle<ShadowDistanceUpdater>();
    container.BindResolveSingle<PostTransparentBehaviour, CameraArm>([](CameraArm& arm) -> auto& {
        auto& effect = arm.ExposeCamera().Owner().GetOrAddComponent<PostTransparentBehaviour>();
        // Until something is to be seen through.
        effect.SetEnabled(false);
        return effect;
    });
    // Has to come after the bindings of the time and the model provider, which it resolves at
    // once.
    DayNightSystem& system = AddDayAndNight(container);
    // This is the light of the sun made as a child just before. It is not active yet, so the
    // search has to include what is inactive.
    container.BindSingle(
        std::make_shared<SceneLightDeactivateFlag>(system.GetComponentInChildren<Light>(Inactive::Included)));
    DayNightInstaller::InstallBindings(container, system);
}

void WorldLight::BuildScene(Scene& scene) {
    Container& container = scene.GetContainer();
    // The objects of day and night were made in the middle of installing, so they get their
    // injected members here, before the camera effects are added.
    Inject(container.Resolve<DayNightSystem>().Owner(), container);
    Camera& camera = container.Resolve<CameraArm>().ExposeCamera();
    AddCameraEffects(container, camera);
    AddCloudShadows(container, camera);
    container.Resolve<CustomQualitySettings>().RefreshShadowQuality();
}

}
