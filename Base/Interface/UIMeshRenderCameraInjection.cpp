/*
 * Draws the meshes of one UIMeshRender into a texture of its own and shows that in the raw image.
 * ForceRender is the single way in: the camera calls it through OnPreRender, and on an object
 * without a camera the frame loop does. It renews the texture when the size of the image has
 * changed, then draws at once with an orthographic view.
 */
#include "Base/Interface/UIMeshRenderCameraInjection.h"

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Base {

void UIMeshRenderCameraInjection::OnEnable() {
    // Here OnPreRender already starts the drawing, and a subscription would draw a second time.
    if (GetComponent<Camera>()) return;
    _beforeDrawing = FrameLoop::On(FrameLoop::Step::BeforeDrawing).Subscribe([this] { ForceRender(); });
}

void UIMeshRenderCameraInjection::ForceRender() {
    // The image is gone, or Init was never called.
    if (!_source) return Destroy(this);
    if (!IsEnabled() || !_source->Image || _source->MeshAndMaterials.empty()) return;
    const Vector2Int size = ImageSize();
    // Also keeps the divisions in CalculateOrthoBoundary from meeting a zero.
    if (size.x <= 0 || size.y <= 0) return;
    // Compared in whole pixels: a change from 40.7 to 40.2 keeps the texture of 40.
    if (!_rt || size != Vector2Int(_rt->Width(), _rt->Height())) ResetRenderTexture();
    Draw();
}

Vector2Int UIMeshRenderCameraInjection::ImageSize() const {
    const Vector2 size = _source->Image->Rectangle().Size();
    return {static_cast<int>(size.x), static_cast<int>(size.y)};
}

void UIMeshRenderCameraInjection::ResetRenderTexture() {
    const Vector2Int size = ImageSize();
    _rt = MakeOwned<RenderTexture>(RenderTextureDescription{.Width = size.x, .Height = size.y, .DepthBits = 16});
    // The old texture went with the assignment above, so the image must be given the new one.
    _source->Image->Texture = *_rt;
}

// For halves of 100 and 50, byWidth is (1, 0.5) and byHeight is (2, 1). LetterBox takes the one
// without a half below 1, so a model within 1 of the middle fits; Stretch takes the one without a
// half above 1.
Vector2 UIMeshRenderCameraInjection::CalculateOrthoBoundary(EScaleMode scaleMode, float halfWidth, float halfHeight) {
    const Vector2 byWidth{1, halfHeight / halfWidth};
    const Vector2 byHeight{halfWidth / halfHeight, 1};
    switch (scaleMode) {
        case EScaleMode::Absolute: return {halfWidth, halfHeight};
        case EScaleMode::LetterBox: return halfWidth < halfHeight ? byWidth : byHeight;
        case EScaleMode::Stretch: return halfWidth < halfHeight ? byHeight : byWidth;
        case EScaleMode::MatchWithWidth: return byWidth;
        case EScaleMode::MatchWithHeight: return byHeight;
    }
    throw ArgumentOutOfRangeException("There is no such scale mode.");
}

void UIMeshRenderCameraInjection::Draw() const {
    // Remembers target and view before they change and puts them back when the method is left,
    // even by an exception.
    const Subscription restore([target = Graphics::ActiveTarget(), view = Graphics::ActiveView()] {
        Graphics::SetActiveTarget(target);
        Graphics::SetActiveView(view);
    });
    const Vector2 half = _source->Image->Rectangle().Size() / 2;
    const Vector2 seen = CalculateOrthoBoundary(_source->ScaleMode, half.x, half.y);
    Graphics::SetActiveTarget(_rt.get());
    // From the origin along Z.
    Graphics::SetActiveView(
        {Matrix4x4::Scale({1, 1, -1}), Matrix4x4::Orthographic(-seen.x, seen.x, -seen.y, seen.y, -1, 100)});
    // Must come after the target is set, or it would clear what was being drawn before.
    Graphics::Clear(ClearAll);
    const Matrix4x4 model = ModelMatrix();
    for (const UIMeshRender::MeshAndMaterial& item : _source->MeshAndMaterials) {
        _source->LightingProperties.Apply(*item.Material);
        Graphics::DrawNow(*item.Mesh, *item.Material, model * item.LocalToWorld);
        // Materials can be shared, so the lighting of this image must not stay on them.
        CustomLighting::Unset(*item.Material);
    }
}

Matrix4x4 UIMeshRenderCameraInjection::ModelMatrix() const {
    // Puts the model well within the depth of -1 to 100 that Draw shows. Without perspective, the
    // distance does not change its size.
    constexpr Vector3 ahead{0, 0, 50};
    return Matrix4x4::TRS(_source->Position + _source->PositionOffset + ahead,
                          Quaternion::Euler(_source->ViewAngle) * Quaternion::Euler(_source->EulerAngle),
                          _source->Scale);
}

}
