/*
 * Declares the service that makes buildings see-through and brings them back, with the state that
 * carries one such round from start to end.
 */
#pragma once

#include <vector>

#include "Engine/Injection/Container.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

class PostTransparentBehaviour;

// Lets the player see through all buildings.
class SegmentTransparencyService : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    SegmentTransparencyService(const GlobalMaterialCatalog& materials, Named<Transform, "WorldRoaming"> segmentRoot,
                               PostTransparentBehaviour& postTransparent);

    void SetTransparent(float finalAlpha, float duration, Ease ease);
    void UnsetTransparent(float duration, Ease ease);
    void Dispose() override;

private:
    void Complete();
    void RestoreShaders();

    GlobalShaderCatalog _shaders;
    // Handles and not references, because the scene may take these objects away before the service
    // ends. They are checked before use.
    Handle<Transform> _segmentRoot;
    Handle<PostTransparentBehaviour> _postTransparentBehaviour;
    Handle<Material> _buildingMaterial, _buildingTransparentMaterial, _tofuMaterial;
    // Filled by SetTransparent, emptied by Complete or Dispose.
    std::vector<Handle<SegmentSceneObject>> _controllingSegments;
    // True from SetTransparent to UnsetTransparent; after that _isRestoring is true until
    // Complete. The two are never true together.
    bool _isEnabled = false;
    bool _isRestoring = false;
    bool _isDisposed = false;
};

}
