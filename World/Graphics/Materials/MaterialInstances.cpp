/*
 * Gives objects materials of their own, swaps a renderer's material for a while, and hands ambient
 * light to shaders. Both material helpers work through the renderer's shared material.
 */
#include "World/Graphics/Materials/MaterialInstances.h"

#include "Engine/Core/FunctionRef.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/DrawCommandList.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<TemporaryMaterialReplacer> registeredTemporaryMaterialReplacer;
}

Material& MaterialInstanceMap::operator[](const Material& original) {
    // Keyed by address, so renderers with the same original share one instance, which lives until
    // Dispose.
    Owned<Material>& instance = _materials[&original];
    if (!instance) instance = MakeOwned<Material>(original);
    return *instance;
}

void MaterialInstanceMap::ReplaceMaterial(Renderer& renderer) {
    // Meant for a renderer that still shows its original: an instance would itself be taken for an
    // original and copied.
    if (const Material* shared = renderer.SharedMaterial()) renderer.SetSharedMaterial(&(*this)[*shared]);
}

void TemporaryMaterialReplacer::Init() {
    // A second run after Replace would record the replacement as the original.
    if (_renderer) return;
    _renderer = GetComponent<Renderer>();
    _original = _renderer->SharedMaterial();
}

void TemporaryMaterialReplacer::Replace(Material& material) {
    Init();
    _renderer->SetSharedMaterial(&material);
}

void TemporaryMaterialReplacer::Revert() {
    if (_renderer) _renderer->SetSharedMaterial(_original.Get());
}

namespace {

void PackSphericalHarmonics(const SphericalHarmonics& light, FunctionRef<void(const char*, Vector4)> set) {
    constexpr const char* linear[] = {"_SHAr", "_SHAg", "_SHAb"};
    constexpr const char* quadratic[] = {"_SHBr", "_SHBg", "_SHBb"};
    for (std::size_t i = 0; i < 3; ++i) {
        // The coefficient c[6] belongs to 3z² - 1. Its 3z² goes into the quadratic vector and its
        // -1 into the constant, hence c[0] - c[6].
        const auto& c = light.Coefficients[i];
        set(linear[i], {c[3], c[1], c[2], c[0] - c[6]});
        set(quadratic[i], {c[4], c[5], 3 * c[6], c[7]});
    }
    set("_SHC", {light.Coefficients[0][8], light.Coefficients[1][8], light.Coefficients[2][8], 1});
}

}

void LightProbeUtility::SetSHCoefficients(const SphericalHarmonics& light, Material& material) {
    PackSphericalHarmonics(light, [&](const char* name, Vector4 value) { material.SetVector(name, value); });
}
void LightProbeUtility::SetSHCoefficients(const SphericalHarmonics& light, DrawCommandList& commands) {
    PackSphericalHarmonics(light, [&](const char* name, Vector4 value) { commands.SetGlobalVector(name, value); });
}

}
