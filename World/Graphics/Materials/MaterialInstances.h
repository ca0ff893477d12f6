#pragma once

#include <unordered_map>

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/LightProbe.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

// Materials of its own for one thing, made when they are first asked for.
class MaterialInstanceMap {
public:
    Material& operator[](const Material& original);
    void ReplaceMaterial(Renderer& renderer);
    auto begin() const { return _materials.begin(); }
    auto end() const { return _materials.end(); }
    void Dispose() { _materials.clear(); }

private:
    std::unordered_map<const Material*, Owned<Material>> _materials;
};

// Shows another material for a while.
class TemporaryMaterialReplacer : public Component {
public:
    void Init();
    void Replace(Material& material);
    void Revert();

    void OnAwake() override { Init(); }
    void OnDestroy() override { Revert(); }

private:
    Handle<Renderer> _renderer;
    Handle<Material> _original;
};

namespace LightProbeUtility {

// The light from all around, as shaders take it.
void SetSHCoefficients(const SphericalHarmonics& light, Material& material);
void SetSHCoefficients(const SphericalHarmonics& light, DrawCommandList& commands);

}

}
