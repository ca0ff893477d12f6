#pragma once

#include <vector>

#include "Engine/Rendering/Material.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Lets the player see through the villagers who are there when it is activated.
class VillagerPipoTransparencyService : public Object {
public:
    VillagerPipoTransparencyService(const VillagerFactory& villagers, const PipoStreetCatalog& catalog)
        : _villagers(villagers), _catalog(catalog) {}
    ~VillagerPipoTransparencyService() override { Deactivate(); }

    // False when it is active already.
    bool Activate();
    void Deactivate();
    // Has no effect while it is not active.
    void SetAlpha(float alpha) const;

private:
    struct Target {
        Handle<Engine::Material> Material;
        Handle<Engine::Shader> Shader;
        int RenderQueue;
    };

    void Add(Material* material, Shader* transparentShader);

    const VillagerFactory& _villagers;
    const PipoStreetCatalog& _catalog;
    std::vector<Target> _targets;
    bool _isActive = false;
};

}
