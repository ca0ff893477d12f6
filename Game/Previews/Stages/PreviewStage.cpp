#include "Game/Previews/Stages/PreviewStage.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Renderer.h"
#include "World/DayNight/Light/DayNightModelApplyUtils.h"

namespace Nimb::Game {

RenderTexture& PreviewStage::SetSize(Vector2Int size) {
    _renderTexture = MakeOwned<RenderTexture>(
        RenderTextureDescription{.Width = std::max(size.x, 1), .Height = std::max(size.y, 1), .DepthBits = 24});
    return *_renderTexture;
}

void PreviewStage::RemoveContent() {
    for (int i = 0; i < _contentRoot->ChildCount(); ++i) {
        SceneObject& old = _contentRoot->GetChild(i).Owner();
        old.SetActive(false);
        Destroy(&old);
    }
}

void PreviewStage::Adopt(SceneObject& content) {
    const int layer = _contentRoot->Owner().Layer;
    content.Visit(Inactive::Included, [layer](SceneObject& object) { object.Layer = layer; });
    for (Renderer* renderer : content.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        auto materials = renderer->SharedMaterials();
        if (std::ranges::all_of(materials, [](const auto& material) { return !material; })) {
            HandleMissingMaterial(*renderer);
            continue;
        }
        // Each belongs to a part of the mesh, so those behind an empty one stay where they are.
        for (Handle<Material>& material : materials) {
            if (material) material = OwnMaterial(*material);
        }
        renderer->SetSharedMaterials(std::move(materials));
    }
}

const DayNightModel& PreviewStage::ApplyLight() {
    const DayNightModel& model = _dayNightModelProvider->Get(_dayNightProgress);
    DayNightModelApplyUtils::Apply(_materialCollection.ExposeInstanceMaterials(), model);
    return model;
}

void PreviewStage::UpdateFarClipPlane() {
    const Transform& eye = _camera->GetTransform();
    _camera->FarClipPlane = Dot(_contentRoot->Position() - eye.Position(), eye.Forward()) * 1.2f + 1;
}

void PreviewStage::Describe(ComponentRecord<PreviewStage>& record) {
    record.Field<&PreviewStage::_camera>();
    record.Field<&PreviewStage::_cameraTransform>();
    record.Field<&PreviewStage::_dayNightModelProvider>();
    record.Field<&PreviewStage::_dayNightProgress>();
}

}
