#pragma once

#include "Engine/Injection/Argument.h"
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

// While it is enabled. Without a texture of its own it takes that of the village, if there is one.
class StreetPipoTextureOverrideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<StreetPipoTextureOverrideBehaviour>& record);

private:
    Texture* FindTexture() const;

    StreetPipoTextureOverrideService* _service = nullptr;
    Optional<StreetPipoTextureCatalog> _textures;
    Handle<Texture> _overrideTexture;
};

}
