/*
 * Draws the renderers below a root object into a texture whenever the camera on the same object is
 * about to render. Initialize or the later setters supply root, texture and rectangle, and nothing
 * is drawn until root and texture are both there. Renderers are collected and sorted anew for each
 * picture, so changes below the root need no notice.
 */
#include "Framework/Looks/Images/RenderIntoImageCameraInjection.h"

#include <algorithm>
#include <tuple>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Framework {

using Injection = RenderIntoImageCameraInjection;

void Injection::Initialize(const Rect& rect, SceneObject* root, RenderTexture* renderTexture, bool useZSort) {
    _root = root;
    UpdateRenderTexture(rect, renderTexture, useZSort);
}

void Injection::UpdateRenderTexture(const Rect& rect, RenderTexture* renderTexture, bool useZSort) {
    _rect = rect;
    _renderTexture = renderTexture;
    _useZSort = useZSort;
}

void Injection::OnPreRender() {
    if (!_root || !_renderTexture) return;
    // Both values are read here, before the lines below replace them, so that the camera's own
    // picture can go on with them.
    const Subscription restore([target = Graphics::ActiveTarget(), view = Graphics::ActiveView()] {
        Graphics::SetActiveTarget(target);
        Graphics::SetActiveView(view);
    });
    Graphics::SetActiveTarget(_renderTexture.Get());
    Graphics::SetActiveView({GetComponent<Camera>()->WorldToCameraMatrix(), Projection()});
    Graphics::Clear(ClearAll);
    _renderers = _root->GetComponentsInChildren<Renderer>();
    SortRenderers(_renderers, _useZSort);
    for (Renderer* renderer : _renderers) {
        const Material* material = renderer->SharedMaterial();
        const int passCount = material && material->Shader ? static_cast<int>(material->Shader->Passes().size()) : 0;
        for (int pass = 0; pass < passCount; ++pass) renderer->DrawNow(*material, 0, pass);
    }
}

// Scales and shifts the camera's clip space until the texture's part of the picture fills it. For
// a texture 200 wide and a rectangle with x = -300 and width 800, the scale is 4 and the offset 0,
// so -0.25 lands on the left edge, -1.
Matrix4x4 Injection::Projection() const {
    const Vector2 size{static_cast<float>(_renderTexture->Width()), static_cast<float>(_renderTexture->Height())};
    const Vector3 scale{_rect.width / size.x, _rect.height / size.y, 1};
    const Vector3 offset{(_rect.width + 2 * _rect.x) / size.x - 1, (_rect.height + 2 * _rect.y) / size.y - 1, 0};
    return Matrix4x4::Translate(offset) * Matrix4x4::Scale(scale) * GetComponent<Camera>()->ProjectionMatrix();
}

void Injection::SortRenderers(std::vector<Renderer*>& renderers, bool useZSort) {
    const auto place = [useZSort](const Renderer* renderer) {
        const Material* material = renderer->SharedMaterial();
        // Negated, because the sort ascends: z = 5 comes before z = 2. Equal keys keep the order
        // of the children.
        const float depth = useZSort ? -renderer->GetTransform().Position().z : 0;
        return std::tuple(!material, material ? material->RenderQueue() : 0, depth);
    };
    std::ranges::stable_sort(renderers, {}, place);
}

}
