#include "World/Buildings/SegmentPipoTransparency.h"

#include "Engine/Entities/World.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

SegmentPipoTransparencyService::SegmentPipoTransparencyService(Named<World, "WorldRoaming"> world,
                                                               const PipoStreetCatalog& catalog)
    : _pipos(world->Entities(), With<const PlacedPipoComponent, const Transform, const SegmentGuidComponent>()),
      _catalog(catalog) {}

bool SegmentPipoTransparencyService::Activate(std::optional<SegmentGuid> exceptSegment) {
    if (_isDisposed || _isActive) return false;
    _isActive = true;
    _pipos.ForEach([&](const SegmentGuidComponent& segment, const Handle<Transform>& transform) {
        if (segment.Value == exceptSegment || !transform) return;
        if (auto* skeleton = transform->GetComponent<PipoBaseSkeleton>()) AddMaterials(*skeleton);
    });
    for (const Target& target : _targets) {
        target.Material->SetRenderQueue(TransparentQueue);
        target.Material->Shader = target.TransparentShader;
    }
    return true;
}

void SegmentPipoTransparencyService::AddMaterials(PipoBaseSkeleton& skeleton) {
    const auto add = [this](Material* material, Shader* shader) {
        if (material) _targets.push_back({material, material->Shader, material->RenderQueue(), shader});
    };
    add(skeleton.MaterialSet().TextureMaterial(), _catalog.TextureTransparentShader());
    add(skeleton.MaterialSet().PaletteMaterial(), _catalog.PaletteTransparentShader());
}

void SegmentPipoTransparencyService::SetAlpha(float alpha) {
    for (const Target& target : _targets) {
        if (target.Material) target.Material->SetFloat("_Transparency", alpha);
    }
}

void SegmentPipoTransparencyService::Deactivate() {
    _isActive = false;
    for (const Target& target : std::exchange(_targets, {})) {
        if (!target.Material) continue;
        target.Material->Shader = target.OriginalShader;
        target.Material->SetRenderQueue(target.OriginalRenderQueue);
    }
}

void SegmentPipoTransparencyService::Dispose() {
    Deactivate();
    _isDisposed = true;
}

}
