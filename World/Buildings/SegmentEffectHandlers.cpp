/*
 * Swaps the shared materials of a building's renderers for those of an effect, of transparency or
 * of a fade, and puts the originals back. Both handlers keep each renderer with the material it
 * had when SetRenderers was called, so that call comes before the Enable methods. The palette
 * handler puts one material on all its renderers. The texture-only handler makes a copy with
 * another shader for each distinct original, and drops the copies on Restore.
 */
#include "World/Buildings/SegmentEffectHandlers.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Assets/WorldAssetCatalogs.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger segmentEffectHandlerLogger{"SegmentEffectHandlerForTextureOnly"};

// What is on a renderer at this moment counts as its original, so renderers have to be handed over
// before a form is put on them.
std::vector<RendererWithOriginal> WithOriginals(std::span<MeshRenderer* const> renderers) {
    std::vector<RendererWithOriginal> all;
    for (MeshRenderer* renderer : renderers) all.push_back({renderer, renderer->SharedMaterial()});
    return all;
}

void RestoreOriginals(const std::vector<RendererWithOriginal>& renderers) {
    for (const auto& [renderer, original] : renderers) {
        if (renderer) renderer->SetSharedMaterial(original.Get());
    }
}

}

SegmentEffectHandlerForPalette::SegmentEffectHandlerForPalette(const GlobalMaterialCatalog& catalog)
    : _catalog(catalog), _effectMaterial(MakeOwned<Material>(*catalog.NimbBuildingEffectOriginal)) {
    _effectMaterial->Name = "NimbBuildingEffectInstance";
    // Those that turn transparent meanwhile are blended over the picture. What it hides must not be among them.
    _effectMaterial->SetRenderQueue(GlobalShaderCatalog().NimbPalettePostTransparent->RenderQueue() - 1);
}

void SegmentEffectHandlerForPalette::SetRenderers(std::span<MeshRenderer* const> renderers) {
    _renderers = WithOriginals(renderers);
}

void SegmentEffectHandlerForPalette::EnableEffect() {
    // The instance is kept from one effect to the next and would still have the last alpha, so it
    // starts again at 1.
    SetStructureAlpha(1);
    Show(_effectMaterial.get());
}

void SegmentEffectHandlerForPalette::EnablePostTransparency() { Show(_catalog.NimbBuildingShared.Get()); }

void SegmentEffectHandlerForPalette::EnableFade() { Show(_catalog.NimbBuildingFade.Get()); }

void SegmentEffectHandlerForPalette::Restore() { RestoreOriginals(_renderers); }

void SegmentEffectHandlerForPalette::Show(Material* material) const {
    for (const RendererWithOriginal& entry : _renderers) {
        if (entry.Renderer) entry.Renderer->SetSharedMaterial(material);
    }
}

void SegmentEffectHandlerForTextureOnly::SetRenderers(std::span<MeshRenderer* const> renderers) {
    _renderers = WithOriginals(renderers);
}

void SegmentEffectHandlerForTextureOnly::EnableEffect() {
    // The alpha goes to the copies, which exist only after Enable. When Enable refuses, the
    // running effect keeps the alpha it has.
    if (Enable(ShaderReplacementState::Effect, _catalog.TextureOnlyEffect)) SetStructureAlpha(1);
}

void SegmentEffectHandlerForTextureOnly::EnablePostTransparency() {
    Enable(ShaderReplacementState::PostTransparency, _catalog.TextureOnlyPostTransparent);
}

void SegmentEffectHandlerForTextureOnly::EnableFade() {
    Enable(ShaderReplacementState::Fade, _catalog.TextureOnlyFade);
}

bool SegmentEffectHandlerForTextureOnly::Enable(ShaderReplacementState state, Shader* shader) {
    if (_state == state) {
        segmentEffectHandlerLogger.Error("이미 켜져있는 상태입니다.");
        return false;
    }
    // Drops the copies of the previous form, which have the wrong shader. It also resets the
    // state, so the new one is set only afterwards.
    Restore();
    _state = state;
    for (const auto& [renderer, original] : _renderers) {
        if (renderer && original) renderer->SetSharedMaterial(&CopyOf(*renderer, *original, shader));
    }
    return true;
}

Material& SegmentEffectHandlerForTextureOnly::CopyOf(const MeshRenderer& renderer, Material& original, Shader* shader) {
    // Renderers with the same original share a copy: three renderers with two originals between
    // them make two copies.
    const auto found = std::ranges::find(_copies, &original, [](const Copy& copy) { return copy.Original.Get(); });
    if (found != _copies.end()) return *found->Material;
    // This is only logged. The copy is made and shown all the same.
    if (original.Shader && original.Shader->Name.starts_with("Nimb/NimbPalette")) {
        segmentEffectHandlerLogger.Error(&renderer.Owner(),
                                         "셰이더가 TextureOnly가 아닙니다. (" + original.Shader->Name + ")");
    }
    Copy& copy = _copies.emplace_back(MakeOwned<Material>(original), original);
    copy.Material->Shader = shader;
    return *copy.Material;
}

void SegmentEffectHandlerForTextureOnly::Restore() {
    if (_state == ShaderReplacementState::Original) return;
    _state = ShaderReplacementState::Original;
    // The originals go back before the copies are destroyed, or the renderers would be left with
    // materials that are gone.
    RestoreOriginals(_renderers);
    _copies.clear();
}

void SegmentEffectHandlerForTextureOnly::SetStructureTint(Color color) {
    // Reaches only copies that exist now. A tint set before a form is enabled has no effect on it.
    for (const Copy& copy : _copies) copy.Material->SetColor("_Tint", color);
}

void SegmentEffectHandlerForTextureOnly::SetStructureAlpha(float alpha) {
    for (const Copy& copy : _copies) copy.Material->SetFloat("_AlphaAnimation", alpha);
}

}
