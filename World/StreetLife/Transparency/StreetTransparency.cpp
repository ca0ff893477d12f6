/*
 * Makes street materials see-through for a while and restores them afterwards. The order is
 * Activate, any number of SetAlpha, then Deactivate; outside of that span SetAlpha has no effect.
 * Vehicles and people change shader and render queue for it, while shadows only change the alpha
 * of their colour.
 */
#include "World/StreetLife/Transparency/StreetTransparency.h"

#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/StreetLife/Vehicles/VehicleMaterials.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"

namespace Nimb::Game {

bool MaterialTransparency::Activate() {
    // Saved looks double as the sign of being active. A second call would otherwise save the
    // effect shader as the original.
    if (_original || !_material) return false;
    _original = {_material->Shader, _material->RenderQueue()};
    _material->Shader = _effectShader;
    _material->SetRenderQueue(TransparentQueue);
    return true;
}

void MaterialTransparency::Deactivate() {
    // The state is cleared even if the material is gone.
    const std::optional<Looks> original = std::exchange(_original, std::nullopt);
    if (!original || !_material) return;
    _material->Shader = original->Shader;
    _material->SetRenderQueue(original->RenderQueue);
}

void MaterialTransparency::SetAlpha(float alpha) {
    if (_original && _material) _material->SetFloat(_alphaName, alpha);
}

VehicleTransparencyService::VehicleTransparencyService(const VehicleCatalog& catalog, const VehicleMaterials& materials)
    : MaterialTransparency(materials.Vehicle.get(), catalog.EffectShader(), ShaderPropertyIds::Transparency) {}

StreetPipoTransparencyService::StreetPipoTransparencyService(const PipoStreetCatalog& catalog,
                                                             const PipoSpawnSystem& pipos)
    : MaterialTransparency(pipos.Material(), catalog.SimpleEffectShader(), ShaderPropertyIds::Alpha) {}

VehicleShadowTransparencyService::VehicleShadowTransparencyService(const VehicleMaterials& materials)
    : _material(materials.Shadow.get()),
      _baseColor(_material ? _material->GetColor(ShaderPropertyIds::Color) : Color()) {}

// True only for the call that switches it on.
bool VehicleShadowTransparencyService::Activate() { return !std::exchange(_isActive, true); }

void VehicleShadowTransparencyService::Deactivate() {
    if (std::exchange(_isActive, false)) SetColor(_baseColor);
}

void VehicleShadowTransparencyService::SetAlpha(float alpha) {
    // The alpha replaces that of the base colour and isn't multiplied with it: 0.5 on a base of
    // 0.6 gives 0.5, not 0.3.
    if (_isActive) SetColor({_baseColor.r, _baseColor.g, _baseColor.b, alpha});
}

void VehicleShadowTransparencyService::SetColor(Color color) {
    if (_material) _material->SetColor(ShaderPropertyIds::Color, color);
}

}
