#include "World/Buildings/SegmentSceneObject.h"

#include <algorithm>

#include "Engine/Entities/World.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Buildings/SegmentEffectHandlers.h"
#include "World/Buildings/SegmentMeshRenderer.h"
#include "World/Core/Components/RenderGroups.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<SegmentSceneObject> registeredSegmentSceneObject;

void SetActive(const Handle<Transform>& transform, bool isActive) {
    if (transform) transform->Owner().SetActive(isActive);
}

}

void SegmentSceneObject::Init(const SegmentSceneObjectServiceProvider& services, Entity renderGroup) {
    _services = &services;
    _renderGroupEntity = renderGroup;
    _pipoFades.clear();
}

void SegmentSceneObject::IncreaseHideCount() {
    if (_hideCount++ != 0 || !EntityIsValid()) return;
    ShowGroup(false);
    SetActive(_nonCullingRenderRoot, false);
}

void SegmentSceneObject::DecreaseHideCount() {
    if (_hideCount-- != 1 || !EntityIsValid()) return;
    ShowGroup(true);
    SetActive(_nonCullingRenderRoot, _isElementVisible);
}

void SegmentSceneObject::SetHideState(SegmentHideState state) {
    const bool wasHidden = IsHidden();
    _hideCount = state.HideCount;
    if (wasHidden != IsHidden() && EntityIsValid()) ShowGroup(!IsHidden());
}

bool SegmentSceneObject::EntityIsValid() const {
    if (!_services || !_services->World || !_services->World->IsCreated()) return false;
    return _services->World->Entities().HasComponent<RenderGroup>(_renderGroupEntity);
}

void SegmentSceneObject::ShowGroup(bool isShown) {
    EntityManager& entities = _services->World->Entities();
    entities.SetComponent(_renderGroupEntity, RenderGroup{isShown ? RenderMask::Basic : RenderMask::Culled});
    entities.SetComponent(_renderGroupEntity, ActiveRenderGroup{isShown ? LOD::Basic : LOD::Culled});
}

void SegmentSceneObject::SetVisibility(bool isVisible) {
    _isVisible = isVisible;
    SetActive(_renderRoot, isVisible);
    SetActive(_additionalRenderer, isVisible);
}

void SegmentSceneObject::SetNonCulVisibility(bool isVisible) {
    _isElementVisible = isVisible;
    SetActive(_nonCullingRenderRoot, isVisible && !IsHidden());
}

void SegmentSceneObject::EnableEffect() {
    if (_materialState.EnableEffect()) ApplyEffect();
}

void SegmentSceneObject::DisableEffect() {
    if (!_materialState.DisableEffect()) return;
    SetStructureAlpha(1);
    ApplyEffect();
}

void SegmentSceneObject::SetPostTransparency() {
    if (_materialState.EnablePostTransparent()) ApplyEffect();
}

void SegmentSceneObject::DisablePostTransparency() {
    if (_materialState.DisablePostTransparent()) ApplyEffect();
}

void SegmentSceneObject::SetFade(bool isFaded) {
    if (isFaded ? _materialState.EnableFade() : _materialState.DisableFade()) ApplyEffect();
}

void SegmentSceneObject::ClearEffect() {
    _materialState.Clear();
    SetStructureAlpha(1);
    ApplyEffect();
}

void SegmentSceneObject::ApplyEffect() {
    KillStructureAlpha();
    for (const auto& handler : _effectHandlers) {
        handler->Restore();
        switch (_materialState.Current) {
            case SegmentMaterialType::Effect: handler->EnableEffect(); break;
            case SegmentMaterialType::PostTransparent: handler->EnablePostTransparency(); break;
            case SegmentMaterialType::Fade: handler->EnableFade(); break;
            case SegmentMaterialType::Original: break;
        }
    }
    std::erase(_pipoFades, nullptr);
    for (const auto& fade : _pipoFades) fade->UpdateRendererByFade(_materialState.Current == SegmentMaterialType::Fade);
}

void SegmentSceneObject::SetStructureTint(Color color) {
    _color = color;
    for (const auto& handler : _effectHandlers) handler->SetStructureTint(color);
}

void SegmentSceneObject::SetStructureAlpha(float alpha) {
    KillStructureAlpha();
    ApplyAlpha(alpha);
}

Tween SegmentSceneObject::DOStructureAlpha(float endValue, float duration) {
    _alphaTween.Kill();
    _alphaTween =
        TweenValue<float>([this] { return _alpha; }, [this](float alpha) { ApplyAlpha(alpha); }, endValue, duration);
    return _alphaTween.SetTarget(*this);
}

void SegmentSceneObject::ApplyAlpha(float alpha) {
    _alpha = alpha;
    for (const auto& handler : _effectHandlers) handler->SetStructureAlpha(alpha);
}

void SegmentSceneObject::ResetAndReapplyEffect(const std::vector<MeshRenderer*>& renderers, Transform& renderRoot,
                                               Transform& nonCullingRoot) {
    _renderRoot = renderRoot;
    _nonCullingRenderRoot = nonCullingRoot;
    SetActive(_renderRoot, _isVisible);
    // It may have been hidden while its meshes were made.
    SetActive(_nonCullingRenderRoot, _isElementVisible && !IsHidden());
    RebuildHandlers(renderers);
    ApplyEffect();
    if (_materialState.Current != SegmentMaterialType::Effect) return;
    // The new materials know nothing of what was asked for before.
    ApplyAlpha(_alpha);
    SetStructureTint(_color);
}

void SegmentSceneObject::RebuildHandlers(const std::vector<MeshRenderer*>& renderers) {
    ClearHandlers();
    std::vector<MeshRenderer*> withPalette, withTextures;
    for (MeshRenderer* renderer : renderers) {
        const Material* material = renderer->SharedMaterial();
        (material && IsTextureOnly(*material) ? withTextures : withPalette).push_back(renderer);
    }
    AddHandler<SegmentEffectHandlerForPalette>(_services->Materials, withPalette);
    AddHandler<SegmentEffectHandlerForTextureOnly>(_services->Shaders, withTextures);
}

template <class Handler, class Catalog>
void SegmentSceneObject::AddHandler(const Catalog& catalog, const std::vector<MeshRenderer*>& renderers) {
    if (renderers.empty()) return;
    _effectHandlers.emplace_back(std::make_unique<Handler>(catalog))->SetRenderers(renderers);
}

void SegmentSceneObject::ClearRenderers() {
    _renderRoot = nullptr;
    _nonCullingRenderRoot = nullptr;
    ClearHandlers();
}

void SegmentSceneObject::ClearHandlers() {
    for (const auto& handler : _effectHandlers) handler->Restore();
    _effectHandlers.clear();
}

void SegmentSceneObject::RegisterPipoFade(PipoMannequinFade& fade) {
    if (std::ranges::count(_pipoFades, Handle(fade)) == 0) _pipoFades.emplace_back(fade);
}

std::optional<Vector3> SegmentSceneObject::BottomCenter() const {
    const auto* renderer = GetComponent<SegmentMeshRenderer>();
    return renderer ? renderer->BottomCenter() : std::nullopt;
}

bool SegmentSceneObject::IsTextureOnly(const Material& material) {
    return material.Shader && material.Shader->Name.starts_with("Nimb/TextureOnly");
}

void SegmentSceneObject::OnDestroy() {
    _alphaTween.Kill();
    _effectHandlers.clear();
}

void SegmentSceneObject::Describe(ComponentRecord<SegmentSceneObject>&) {}

}
