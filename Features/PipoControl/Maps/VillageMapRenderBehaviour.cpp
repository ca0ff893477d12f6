/*
 * Turns the world camera into the source of a map picture: it draws into a texture that a UI image
 * shows, with a reduced view of the world. OnStart gathers the changes to the camera, its effects
 * and the scene in _changes, and OnDestroy disposes them to put things back. OnUpdate makes a new
 * texture when the screen size changes. The camera of the walking character is released at the
 * start and created again from its saved state at the end.
 */
#include "Features/PipoControl/Maps/VillageMapRenderBehaviour.h"

#include "Base/Scenes/SceneObjects.h"
#include "Base/Scenes/SceneUtils.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Flow.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Maps/MapLook.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "World/DayNight/Effects/CloudShadows.h"
#include "World/DayNight/Sky/SkyboxRenderer.h"
#include "World/Graphics/Outline/SSOutlineApplier.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<VillageMapRenderBehaviour> registeredVillageMapRenderBehaviour;

// Until the subscription goes.
Subscription SwitchOff(Component* component) {
    // An effect that is missing or already off gives an empty subscription, so one that was off
    // before the map stays off after it.
    if (!component || !component->IsEnabled()) return {};
    component->SetEnabled(false);
    return Subscription([component = Handle(component)] {
        if (component) component->SetEnabled(true);
    });
}

}

void VillageMapRenderBehaviour::OnStart() {
    // Must come before UpdateTexture: SetCameraTarget does nothing while _camera is null, so the
    // first texture would get no picture.
    _camera = _worldCamera.target;
    UpdateTexture();
    _changes += _look->Apply();
    _changes += DrawPlainly();
    _changes += SwitchOff(_camera->GetComponent<SSOutlineApplier>());
    _changes += SwitchOff(_camera->GetComponent<CloudShadowRenderer>());
    _changes += HideInteractionObjects();
    if (_character) _pipoCameraController = _character->GetComponent<PipoControlCameraController>();
    if (_pipoCameraController) _pipoCameraState = _pipoCameraController->ReleaseCamera();
}

void VillageMapRenderBehaviour::OnUpdate() {
    const Vector2Int screen = Graphics::ScreenSize();
    // Turning a screen from 1920x1080 to 1080x1920 makes both sides differ, and one differing side
    // is enough for a new texture.
    if (screen != Vector2Int{_targetTexture->Width(), _targetTexture->Height()}) UpdateTexture();
}

void VillageMapRenderBehaviour::UpdateTexture() {
    const Vector2Int screen = Graphics::ScreenSize();
    auto texture =
        MakeOwned<RenderTexture>(RenderTextureDescription{.Width = screen.x, .Height = screen.y, .DepthBits = 24});
    _villageMapImage->Texture = *texture;
    SetCameraTarget(texture.get());
    // The old texture is given up only here, after the image and the camera have both moved to the
    // new one.
    _targetTexture = std::move(texture);
}

void VillageMapRenderBehaviour::SetCameraTarget(RenderTexture* target) {
    if (!_camera) return;
    // Where the camera has a PostProcessApplier, that takes the target, and the camera's own
    // TargetTexture is not touched here.
    if (auto* postProcess = _camera->GetComponent<PostProcessApplier>()) return postProcess->SetTargetTexture(target);
    _camera->TargetTexture = target;
}

Subscription VillageMapRenderBehaviour::DrawPlainly() const {
    Camera& camera = *_worldCamera;
    // The mask has a single bit, so layer 3 would give 8, and objects on other layers are not
    // drawn. Each exchange returns the old value, which the subscription below writes back.
    const auto mask = std::exchange(camera.CullingMask, 1 << WorldLayer);
    const auto clearFlags = std::exchange(camera.ClearFlags, CameraClearFlags::SolidColor);
    const auto background = std::exchange(camera.BackgroundColor, Color::Clear);
    auto* sky = SceneUtils::FindRootObjectOfType<SkyboxRenderer>();
    if (sky) sky->DisableFog = true;
    return Subscription([=, camera = Handle(&camera), sky = Handle(sky)] {
        if (camera) {
            camera->CullingMask = mask;
            camera->ClearFlags = clearFlags;
            camera->BackgroundColor = background;
        }
        if (sky) sky->DisableFog = false;
    });
}

Subscription VillageMapRenderBehaviour::HideInteractionObjects() const {
    std::vector<Handle<SceneObject>> hidden;
    for (const char* name : {"ControlModePipoObjectRoot", "CityTourBoxRewardInteractionObjectRoot"}) {
        // PipoControlModeInstaller binds these roots under the same names. Where one is not bound,
        // it is skipped.
        if (auto* root = _container->TryResolve<SceneObject>(name)) hidden.emplace_back(root);
    }
    // HiddenLayer is not in the culling mask that DrawPlainly sets, so this is enough to keep them
    // off the map.
    for (const Handle<SceneObject>& root : hidden) LayerHelper::SetLayer(*root, HiddenLayer);
    return Subscription([hidden] {
        for (const Handle<SceneObject>& root : hidden) {
            if (root) LayerHelper::SetLayer(*root, WorldLayer);
        }
    });
}

void VillageMapRenderBehaviour::OnDestroy() {
    _changes.Dispose();
    // The camera must let go of the texture before _targetTexture goes with this component.
    SetCameraTarget(nullptr);
    const bool isSceneOver = Scenes::Active().GetContainer().GetLifetime()->IsOver();
    // A scene whose lifetime is over gets no new camera for the character.
    if (_pipoCameraController && !isSceneOver) _pipoCameraController->CreateCamera(_pipoCameraState);
}

void VillageMapRenderBehaviour::Describe(ComponentRecord<VillageMapRenderBehaviour>& record) {
    using Self = VillageMapRenderBehaviour;
    record.Fields<&Self::_villageMapImage>();
    record.Injects<&Self::_worldCamera, &Self::_look, &Self::_character, &Self::_container>();
}

}
