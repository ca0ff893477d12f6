#pragma once

#include <optional>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Entities/EntityQuery.h"
#include "Engine/Injection/Container.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Tweens/Tween.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

class PipoStreetCatalog;
class PostTransparentBehaviour;

// Lets the player see through all buildings.
class SegmentTransparencyService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    SegmentTransparencyService(const GlobalMaterialCatalog& materials, Named<Transform, "WorldRoot"> segmentRoot,
                               PostTransparentBehaviour& postTransparent);

    void SetTransparent(float finalAlpha, float duration, Ease ease);
    void UnsetTransparent(float duration, Ease ease);
    void Dispose() override;

private:
    void Complete();
    void RestoreShaders();

    Handle<Transform> _segmentRoot;
    Handle<PostTransparentBehaviour> _postTransparentBehaviour;
    Handle<Material> _buildingMaterial, _buildingTransparentMaterial, _tofuMaterial;
    std::vector<Handle<SegmentSceneObject>> _controllingSegments;
    bool _isEnabled = false;
    bool _isRestoring = false;
    bool _isDisposed = false;
};

// The same for the residents in the buildings.
class SegmentPipoTransparencyService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    SegmentPipoTransparencyService(Named<World, "WorldRoaming"> world, const PipoStreetCatalog& catalog);

    // Those of one building may stay as they are. Returns false when it is active already.
    bool Activate(std::optional<SegmentGuid> exceptSegment);
    void SetAlpha(float alpha);
    void Deactivate();
    void Dispose() override;

private:
    struct Target {
        Handle<Engine::Material> Material;
        Handle<Shader> OriginalShader;
        int OriginalRenderQueue;
    };
    void Add(Material* material, Shader* shader);

    EntityQuery _pipos;
    const PipoStreetCatalog& _catalog;
    std::vector<Target> _targets;
    bool _isActive = false;
    bool _isDisposed = false;
};

}
