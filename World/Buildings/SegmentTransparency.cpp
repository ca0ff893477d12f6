/*
 * Switches the shared building materials to shaders for see-through drawing, lets a behaviour fade
 * the picture, and undoes both once the way back has ended. SetTransparent starts it,
 * UnsetTransparent starts the return, and Complete finishes the return when the tween is killed,
 * when a new start overtakes it or when the behaviour is gone. Buildings switched at the start are
 * remembered, so that the same ones are switched back.
 */
#include "World/Buildings/SegmentTransparency.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/DayNight/Effects/PostTransparentBehaviour.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger segmentTransparencyLogger{"SegmentTransparencyService"};

void SetShader(const Handle<Material>& material, Shader* shader) {
    if (material) material->Shader = shader;
}

}

SegmentTransparencyService::SegmentTransparencyService(const GlobalMaterialCatalog& materials,
                                                       Named<Transform, "WorldRoaming"> segmentRoot,
                                                       PostTransparentBehaviour& postTransparent)
    : _segmentRoot(*segmentRoot),
      _postTransparentBehaviour(postTransparent),
      _buildingMaterial(materials.NimbBuildingShared),
      _buildingTransparentMaterial(materials.NimbBuildingTransparentShared),
      _tofuMaterial(materials.NimbTofuShared) {}

void SegmentTransparencyService::SetTransparent(float finalAlpha, float duration, Ease ease) {
    if (_isDisposed) return;
    // The running fade keeps its alpha and duration; the second call changes nothing.
    if (_isEnabled) return segmentTransparencyLogger.Error("이미 켜져있는데 또 켜려고 시도했습니다.");
    // What is still on its way back has to arrive first, or its end would end this as well.
    Complete();
    _isEnabled = true;
    SetShader(_buildingMaterial, _shaders.NimbPalettePostTransparent);
    SetShader(_buildingTransparentMaterial, _shaders.NimbPalettePostTransparent);
    SetShader(_tofuMaterial, _shaders.NimbTofuPostTransparent);
    _postTransparentBehaviour->SetEnabled(true);
    _postTransparentBehaviour->SetAlpha(finalAlpha, duration, ease);
    // The root is a handle that may be empty, in which case just the materials and the behaviour
    // are switched. Children that are not buildings are passed by.
    for (int i = 0; _segmentRoot && i < _segmentRoot->ChildCount(); ++i) {
        auto* segment = _segmentRoot->GetChild(i).GetComponent<SegmentSceneObject>();
        if (!segment) continue;
        segment->SetPostTransparency();
        _controllingSegments.emplace_back(segment);
    }
}

void SegmentTransparencyService::UnsetTransparent(float duration, Ease ease) {
    if (_isDisposed || !_isEnabled) return;
    // Cleared at once and not at the end of the fade, so that SetTransparent is accepted again on
    // the way back.
    _isEnabled = false;
    _isRestoring = true;
    // The scene may be ending.
    if (!_postTransparentBehaviour) return Complete();
    // However the tween ends, the buildings come back.
    _postTransparentBehaviour->Deactivate(duration, ease).OnKill([service = Handle(this)] {
        // The tween can outlive the service, and then the handle is empty.
        if (service) service->Complete();
    });
}

void SegmentTransparencyService::Complete() {
    // Lets one return be completed once. If SetTransparent has completed it already, a later call
    // from the old tween finds false and leaves the new transparency alone.
    if (!std::exchange(_isRestoring, false)) return;
    RestoreShaders();
    if (_postTransparentBehaviour) _postTransparentBehaviour->SetEnabled(false);
    for (const auto& segment : std::exchange(_controllingSegments, {})) {
        if (segment) segment->DisablePostTransparency();
    }
}

void SegmentTransparencyService::RestoreShaders() {
    SetShader(_buildingTransparentMaterial, _shaders.NimbPaletteTransparent);
    SetShader(_buildingMaterial, _shaders.NimbPalette);
    SetShader(_tofuMaterial, _shaders.NimbTofu);
}

void SegmentTransparencyService::Dispose() {
    // From here on both public switches return at once, and a tween that ends later finds nothing
    // to restore.
    _isDisposed = true;
    _isRestoring = false;
    // The materials are shared with others, so their usual shaders have to be back even when the
    // fade was cut short.
    RestoreShaders();
    _controllingSegments.clear();
}

}
