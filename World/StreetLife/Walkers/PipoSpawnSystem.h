#pragma once

#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Rendering/Material.h"
#include "World/Catalogs/IndexPicker.h"
#include "World/StreetLife/Walkers/PipoSpawnProperty.h"

namespace Nimb::Game {

// Gives walkers their figures: an entity below each that is drawn together with all others of the same model.
class PipoSpawnSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<InitializationSystemGroup>;
    PipoSpawnSystem(const PipoStreetCatalog& catalog, const PipoStreetSkinColorTable& skinColors,
                    const PipoStreetHairColorTable& hairColors);

    // Serves all who wait in the cell at once, and returns their figures.
    NativeArray<Entity> ForceSpawn(const FCell2& cell, Allocator allocator = Allocator::Temp);
    // What all figures share. Null without models.
    Engine::Material* Material() const { return _material.get(); }

    // For figures that stand outside of the streets as well.
    static std::pair<Owned<Engine::Material>, PipoSpawnConfig> CreateStreetPipoMaterialAndSpawnConfig(
        const StreetSimplePipoModelRepo& models, const PipoStreetSkinColorTable& skinColors,
        const PipoStreetHairColorTable& hairColors, Vector2 speedMinMax, Vector2 routeMinMax);

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    struct PipoSpawnResult {
        Entity Parent;
        int Model = 0;
        PipoSpawnProperty Property;
    };

    PipoSpawnResult DressWalker(Entity walker, std::uint32_t seed) const;
    void CreateRenderEntities(const FCell2& cell, std::span<const PipoSpawnResult> results,
                              std::span<Entity> created) const;

    Owned<Engine::Material> _material;
    PipoSpawnConfig _config;
    std::vector<RenderMesh> _renderMeshes;
    IndexPicker _models;
    EntityQuery _requests;
};

}
