/*
 * Swaps the main texture of the material that street people share, and puts the first one back
 * later. The service holds the state and the behaviour drives it, setting a texture when enabled
 * and unsetting it when disabled. The components of this folder are also registered here.
 */
#include "World/StreetLife/Transparency/StreetPipoTextureOverride.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/StreetLife/Transparency/TransparencyBehaviours.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"

namespace Nimb::Game {
namespace {

const InternedText mainTextureName("_MainTex");

}

// The texture to return to is read once, here, so the material must still have its own at this
// point.
StreetPipoTextureOverrideService::StreetPipoTextureOverrideService(const PipoSpawnSystem& pipos)
    : _material(pipos.Material()), _baseTexture(_material ? _material->GetTexture(mainTextureName) : nullptr) {}

void StreetPipoTextureOverrideService::SetOverride(Texture& texture) {
    if (_isOverridden) {
        return DebugLogger("StreetPipoTextureOverrideService").Error("이미 오버라이드 되어있습니다. 무시합니다.");
    }
    // Set even without a material, so that each SetOverride is still matched by one UnsetOverride.
    _isOverridden = true;
    if (_material) _material->SetTexture(mainTextureName, &texture);
}

void StreetPipoTextureOverrideService::UnsetOverride() {
    // The flag is cleared in the same step, so further calls, such as the one from the destructor,
    // do nothing.
    if (std::exchange(_isOverridden, false) && _material) _material->SetTexture(mainTextureName, _baseTexture.Get());
}

Texture* StreetPipoTextureOverrideBehaviour::FindTexture() const {
    if (_overrideTexture) return _overrideTexture.Get();
    return _textures ? _textures->Simple.Get() : nullptr;
}

void StreetPipoTextureOverrideBehaviour::OnEnable() {
    if (Texture* texture = FindTexture()) _service->SetOverride(*texture);
}

void StreetPipoTextureOverrideBehaviour::OnDisable() {
    if (FindTexture()) _service->UnsetOverride();
}

void StreetPipoTextureOverrideBehaviour::Describe(ComponentRecord<StreetPipoTextureOverrideBehaviour>& record) {
    using Self = StreetPipoTextureOverrideBehaviour;
    record.Injects<&Self::_service, &Self::_textures>();
    record.Fields<&Self::_overrideTexture>();
}

namespace {
const RegisterComponent<StreetPipoTextureOverrideBehaviour> registeredStreetPipoTextureOverrideBehaviour;
const RegisterComponent<StreetPipoTransparencyBehaviour> registeredStreetPipoTransparencyBehaviour;
const RegisterComponent<VehicleTransparencyBehaviour> registeredVehicleTransparencyBehaviour;
}

}
