#pragma once

#include <vector>

#include "Engine/Rendering/Renderer.h"
#include "World/Buildings/ISegmentEffectHandler.h"

namespace Nimb::Game {

struct RendererWithOriginal {
    Handle<MeshRenderer> Renderer;
    Handle<Material> Original;
};

// For renderers that share the few materials of the palette.
class SegmentEffectHandlerForPalette : public ISegmentEffectHandler {
public:
    explicit SegmentEffectHandlerForPalette(const GlobalMaterialCatalog& catalog);

    void SetRenderers(std::span<MeshRenderer* const> renderers) override;
    void EnableEffect() override;
    void EnablePostTransparency() override;
    void EnableFade() override;
    void Restore() override;
    void SetStructureTint(Color color) override { _effectMaterial->SetColor("_Tint", color); }
    void SetStructureAlpha(float alpha) override { _effectMaterial->SetFloat("_Transparency", alpha); }

private:
    void Show(Material* material) const;

    const GlobalMaterialCatalog& _catalog;
    // Its own copy, or all buildings would have the effect.
    Owned<Material> _effectMaterial;
    std::vector<RendererWithOriginal> _renderers;
};

enum class ShaderReplacementState { Original = 0, Effect = 1, PostTransparency = 2, Fade = 3 };

// For renderers with textures of their own. Another form is another shader on a copy of their material.
class SegmentEffectHandlerForTextureOnly : public ISegmentEffectHandler {
public:
    explicit SegmentEffectHandlerForTextureOnly(const GlobalShaderCatalog& catalog) : _catalog(catalog) {}

    void SetRenderers(std::span<MeshRenderer* const> renderers) override;
    void EnableEffect() override;
    void EnablePostTransparency() override;
    void EnableFade() override;
    void Restore() override;
    void SetStructureTint(Color color) override;
    void SetStructureAlpha(float alpha) override;

private:
    struct Copy {
        Owned<Engine::Material> Material;
        Handle<Engine::Material> Original;
    };

    // Returns false when it had that form already.
    bool Enable(ShaderReplacementState state, Shader* shader);
    Material& CopyOf(const MeshRenderer& renderer, Material& original, Shader* shader);

    const GlobalShaderCatalog& _catalog;
    ShaderReplacementState _state = ShaderReplacementState::Original;
    std::vector<RendererWithOriginal> _renderers;
    std::vector<Copy> _copies;
};

}
