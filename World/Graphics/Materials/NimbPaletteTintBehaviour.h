/*
 * Declares a modification that sits on the same object as its manipulator and colours what that
 * shows.
 */
#pragma once

#include "Engine/Core/Color.h"
#include "World/Graphics/Materials/MeshRendererManipulator.h"

namespace Nimb::Game {

// Colours a building while it is enabled.
class NimbPaletteTintBehaviour : public Component, public IMeshRendererModification {
public:
    static NimbPaletteTintBehaviour& AddComponent(SceneObject& object, const GlobalShaderCatalog& shaders);
    void SetTint(Color color);

    // Comes after a modification of order 10, say, and before one of 60, which then sees the
    // shader set here.
    int ModificationOrder() const override { return 50; }
    // Nothing is kept between rounds.
    void PrepareModification() override {}
    MaterialModifyResult TryCreateModifiedMaterial(Material& material, Owned<Material>& replacement) override;

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    const GlobalShaderCatalog* _globalShaderCatalog = nullptr;
    Handle<MeshRendererManipulator> _meshRendererManipulator;
};

}
