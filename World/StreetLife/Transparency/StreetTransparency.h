#pragma once

#include <optional>

#include "Engine/Rendering/Material.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Lets the player see through all that shares a material. It is not counted: the first who ends it ends it for all.
class MaterialTransparency : public Object {
public:
    ~MaterialTransparency() override { Deactivate(); }

    // False when it is transparent already.
    bool Activate();
    void Deactivate();
    // Has no effect while it is not active.
    void SetAlpha(float alpha);

protected:
    // The name is that of the shader's value for the alpha.
    MaterialTransparency(Material* material, Shader* effectShader, InternedText alphaName)
        : _material(material), _effectShader(effectShader), _alphaName(alphaName) {}

private:
    struct Looks {
        Handle<Engine::Shader> Shader;
        int RenderQueue;
    };

    Handle<Material> _material;
    Shader* _effectShader;
    InternedText _alphaName;
    // While it is active.
    std::optional<Looks> _original;
};

class VehicleTransparencyService : public MaterialTransparency {
public:
    VehicleTransparencyService(const VehicleCatalog& catalog, const VehicleMaterials& materials);
};

class StreetPipoTransparencyService : public MaterialTransparency {
public:
    StreetPipoTransparencyService(const PipoStreetCatalog& catalog, const PipoSpawnSystem& pipos);
};

// The shadows only become paler.
class VehicleShadowTransparencyService : public Object {
public:
    explicit VehicleShadowTransparencyService(const VehicleMaterials& materials);

    bool Activate();
    void Deactivate();
    void SetAlpha(float alpha);
    void SetColor(Color color);

private:
    Handle<Material> _material;
    Color _baseColor;
    bool _isActive = false;
};

}
