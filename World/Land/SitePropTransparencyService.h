#pragma once

#include "Engine/Injection/Container.h"
#include "Engine/Rendering/Material.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// Lets the player see through what stands on sites.
class SitePropTransparencyService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    SitePropTransparencyService(const RoamingWorldMaterialCatalog& materials, const GlobalShaderCatalog& shaders);

    // Returns false when it is active already.
    bool Activate();
    // Does nothing while it is not active.
    void SetAlpha(float alpha);
    void Deactivate();
    void Dispose() override;

private:
    Handle<Material> _normalMaterial;
    Handle<Material> _dimmedMaterial;
    Handle<Shader> _normalShader;
    Handle<Shader> _dimmedShader;
    // Only this one blends.
    Handle<Shader> _effectShader;
    int _normalRenderQueue;
    int _dimmedRenderQueue;
    bool _isActive = false;
    bool _isDisposed = false;
};

}
