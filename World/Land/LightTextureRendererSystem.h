#pragma once

#include <span>
#include <vector>

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Rendering/DrawCommandList.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

class VillageExploreAssetCatalog;

// How one light shines on the ground.
struct LightTextureRendererProperty {
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;

    LightTextureRendererProperty(const PrimitiveMeshCatalog& meshes, const RoamingWorldMaterialCatalog& materials);
    LightTextureRendererProperty(const PrimitiveMeshCatalog& meshes, const VillageExploreAssetCatalog& assets);
};

// At night, draws all visible street lights into one small texture from which the ground takes its glow.
class LightTextureRendererSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    LightTextureRendererSystem(Camera& camera, const LightTextureRendererProperty& property)
        : _camera(camera), _property(property) {}

private:
    void OnCreate() override;
    void OnUpdate() override;
    void OnStopRunning() override { Clear(); }
    void OnDestroy() override;
    // Without lights nothing glows.
    void Clear();
    std::vector<Matrix4x4> VisibleLights() const;
    void DrawLights(std::span<const Matrix4x4> places);

    Handle<Camera> _camera;
    LightTextureRendererProperty _property;
    EntityQuery _lights;
    DrawCommandList _beforeCommand{"StreetLights"};
    DrawCommandList _afterCommand{"StreetLights"};
};

}
