/*
 * Fades site props through the two catalog materials that SitePropFactory draws with, so no entity
 * has to be touched. Activate swaps in the effect shader and a transparent queue, SetAlpha then
 * drives the fade, and Deactivate puts back what the constructor remembered.
 */
#include "World/Land/SitePropTransparencyService.h"

#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Catalogs/SiteCatalogs.h"

namespace Nimb::Game {

namespace {

constexpr const char* alphaKeyword = "ALPHA";
// Clouds are transparent as well, and lie over all of it.
constexpr int transparentQueue = TransparentQueue - 1;

}

// Has to run while both materials are in their usual state, since whatever shader and queue they
// have now is what Deactivate restores.
SitePropTransparencyService::SitePropTransparencyService(const RoamingWorldMaterialCatalog& materials,
                                                         const GlobalShaderCatalog& shaders)
    : _normalMaterial(materials.SiteMaterialCatalog->SitePropNormal),
      _dimmedMaterial(materials.SiteMaterialCatalog->SitePropDimmed),
      _normalShader(_normalMaterial->Shader),
      _dimmedShader(_dimmedMaterial->Shader),
      _effectShader(shaders.NimbPaletteEffect),
      _normalRenderQueue(_normalMaterial->RenderQueue()),
      _dimmedRenderQueue(_dimmedMaterial->RenderQueue()) {}

bool SitePropTransparencyService::Activate() {
    if (_isDisposed || _isActive) return false;
    _isActive = true;
    _normalMaterial->Shader = _effectShader;
    _normalMaterial->SetRenderQueue(transparentQueue);
    _dimmedMaterial->Shader = _effectShader;
    _dimmedMaterial->Keywords.Enable(alphaKeyword);
    _dimmedMaterial->SetRenderQueue(transparentQueue);
    // Needs _isActive to be set already, and clears any alpha left in the materials.
    SetAlpha(1);
    return true;
}

void SitePropTransparencyService::SetAlpha(float alpha) {
    if (!_isActive) return;
    _normalMaterial->SetFloat(ShaderPropertyIds::Transparency, alpha);
    _dimmedMaterial->SetFloat(ShaderPropertyIds::Alpha, alpha);
}

void SitePropTransparencyService::Deactivate() {
    if (!_isActive || _isDisposed) return;
    // Comes before the flag is cleared, because SetAlpha ignores calls while inactive.
    SetAlpha(1);
    _isActive = false;
    _normalMaterial->Shader = _normalShader;
    _normalMaterial->SetRenderQueue(_normalRenderQueue);
    _dimmedMaterial->Shader = _dimmedShader;
    _dimmedMaterial->Keywords.Disable(alphaKeyword);
    _dimmedMaterial->SetRenderQueue(_dimmedRenderQueue);
}

void SitePropTransparencyService::Dispose() {
    // Deactivate returns early once _isDisposed is set, so the other order would leave the effect
    // shader on the shared materials.
    Deactivate();
    _isDisposed = true;
}

}
