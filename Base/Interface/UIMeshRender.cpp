/*
 * Keeps the meshes and settings of a model shown in a raw image, and manages the injection that
 * draws them. On waking, the component finds its image and chooses its lighting; when enabled, it
 * adds an injection to the object of the canvas's camera. The injection reads the list and the
 * settings from here whenever it draws, so changes show with the next drawing. It is switched on
 * and off along with this component and destroyed with it.
 */
#include "Base/Interface/UIMeshRender.h"

#include "Base/Interface/UIMeshRenderCameraInjection.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"

namespace Nimb::Base {

namespace {

constexpr DebugLogger uIMeshRenderLogger{"UIMeshRender"};
const RegisterComponent<UIMeshRender> registeredUIMeshRender;

// Without any texture, an image would be a white area until its meshes are drawn.
Texture2D& Clear() {
    // One texture shared by all images that have none of their own.
    static Texture2D texture(Engine::Image(1, 1, Color32(0, 0, 0, 0)));
    return texture;
}

}

// Needs Image to be set, by the template or by OnAwake.
Color UIMeshRender::Color() const { return Image->Color; }
void UIMeshRender::SetColor(Engine::Color color) { Image->Color = color; }

void UIMeshRender::AddMeshAndMaterial(Mesh& mesh, Material& material, const Matrix4x4& localToWorld) {
    MeshAndMaterials.push_back({mesh, material, localToWorld});
}

void UIMeshRender::AddMeshAndMaterial(Owned<Mesh> mesh, Material& material, const Matrix4x4& localToWorld) {
    // The entry is made while the mesh is still held here, and then takes it over. Dropping the
    // entry destroys the mesh.
    AddMeshAndMaterial(*mesh, material, localToWorld);
    MeshAndMaterials.back().OwnMesh = std::move(mesh);
}

void UIMeshRender::ForceRender() {
    if (_cameraInjection) _cameraInjection->ForceRender();
}

Camera* UIMeshRender::GetCamera() const {
    if (const Canvas* canvas = GetComponentInParent<Canvas>()) return canvas->WorldCamera();
    uIMeshRenderLogger.Error("Canvas not found.");
    return nullptr;
}

void UIMeshRender::OnAwake() {
    if (!Image) Image = GetComponent<RawImage>();
    if (Image && !Image->Texture) Image->Texture = Clear();
    // A provider takes precedence over the lighting fields of this component.
    LightingProperties = _defaultStaticProvider ? _defaultStaticProvider->GetCustomLighting() : OwnLighting();
}

CustomLighting UIMeshRender::OwnLighting() const {
    return {.Phase = {1, 0, 0, 0},
            .LightDir = {lightDir.x, lightDir.y, lightDir.z},
            .LightColor = lightColor,
            .AmbientColors = ambientColors,
            .Emission = emission,
            .Saturation = saturation};
}

void UIMeshRender::OnEnable() {
    AttachCameraInjection();
    if (_cameraInjection) _cameraInjection->SetEnabled(true);
}

void UIMeshRender::AttachCameraInjection() {
    // Called with every update too, so an image that had no canvas when it was enabled gets its
    // injection later. Once there is one, nothing more happens.
    if (_cameraInjection || !Image) return;
    const Camera* camera = GetCamera();
    const Canvas* canvas = GetComponentInParent<Canvas>();
    if (!canvas) return;
    // A canvas without a camera is drawn behind all cameras, and takes the place of one here.
    SceneObject& viewer = camera ? camera->Owner() : canvas->RootCanvas().Owner();
    _cameraInjection = viewer.AddComponent<UIMeshRenderCameraInjection>();
    // Has to follow at once, as an injection without a source destroys itself when it is to draw.
    _cameraInjection->Init(*this);
}

void UIMeshRender::OnStart() {
    // Runs after OnAwake, so a lighting from the applier replaces the one chosen there.
    if (_customLightApplier) _customLightApplier->TryRegister(*this);
}

void UIMeshRender::OnDisable() {
    // The injection and its texture are kept, so the image goes on showing the last picture.
    if (_cameraInjection) _cameraInjection->SetEnabled(false);
}

void UIMeshRender::OnDestroy() {
    ClearMeshAndMaterials();
    // It sits on the object of the camera or root canvas, and would not go away with this one.
    Destroy(_cameraInjection.Get());
    if (_customLightApplier) _customLightApplier->Unregister(*this);
}

void UIMeshRender::Describe(ComponentRecord<UIMeshRender>& record) {
    using Self = UIMeshRender;
    record.Fields<&Self::Image, &Self::ScaleMode, &Self::Position, &Self::EulerAngle, &Self::ViewAngle, &Self::Scale,
                  &Self::DisableDynamicOffset, &Self::PositionOffset, &Self::IsWallDeco, &Self::lightDir,
                  &Self::lightColor, &Self::ambientColors, &Self::emission, &Self::saturation,
                  &Self::_defaultStaticProvider, &Self::_customLightApplier>();
}

}
