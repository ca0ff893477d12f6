#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Texture.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Dresses all people in the streets out of another texture.
class StreetPipoTextureOverrideService : public Object {
public:
    explicit StreetPipoTextureOverrideService(const PipoSpawnSystem& pipos);
    ~StreetPipoTextureOverrideService() override { UnsetOverride(); }

    // One at a time: others are logged and ignored.
    void SetOverride(Texture& texture);
    void UnsetOverride();

private:
    Handle<Material> _material;
    Handle<Texture> _baseTexture;
    bool _isOverridden = false;
};

// While it is enabled.
class StreetPipoTextureOverrideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<StreetPipoTextureOverrideBehaviour>& record);

private:
    StreetPipoTextureOverrideService* _service = nullptr;
    Handle<Texture> _overrideTexture;
};

}
