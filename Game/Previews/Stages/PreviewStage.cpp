/*
 * Builds stages apart from the world and looks after their texture, contents, materials and light.
 * Make takes a template and puts each stage on a free place of a grid. Content goes through Adopt,
 * which gives it the stage's layer and materials from the stage's own collection, and ApplyLight
 * then lights just that collection.
 */
#include "Game/Previews/Stages/PreviewStage.h"

#include <algorithm>
#include <cmath>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"
#include "World/DayNight/Light/DayNightModelApplyUtils.h"

namespace Nimb::Game {

namespace {

// A square that grows from its corner, since places are coarse far away from the middle of the world.
Vector3 PlaceOf(int stage) {
    constexpr float distance = 500;
    const int side = static_cast<int>(std::sqrt(stage));
    // Numbers 0 to 4 land on (0, 0), (0, 1), (1, 1), (1, 0) and (0, 2) in x and z, before the
    // factor of 500.
    const int onEdge = stage - side * side;
    return Vector3(static_cast<float>(std::min(onEdge, side)), 0,
                   static_cast<float>(std::min(2 * side - onEdge, side))) *
           distance;
}

Vector3 FreePlace(PreviewStage& stage) {
    static std::vector<Handle<PreviewStage>> stages;
    // The handle of a destroyed stage equals null, so its place is found here and used again. The
    // list grows only when none is free.
    auto place = std::ranges::find(stages, nullptr);
    if (place == stages.end()) place = stages.insert(place, nullptr);
    *place = stage;
    return PlaceOf(static_cast<int>(place - stages.begin()));
}

}

PreviewStage& PreviewStage::Make(const SceneObject* original, const char* address, Container& container) {
    if (!original) original = AssetCatalog::Instance().Load<SceneObject>(address);
    if (!original) throw InvalidOperationException(std::string("There is no stage ") + address);
    SceneObject& made = Templates::Instantiate(*original, nullptr, container);
    auto& stage = *made.GetComponent<PreviewStage>();
    made.GetTransform().SetLocalPosition(made.GetTransform().LocalPosition() + FreePlace(stage));
    return stage;
}

RenderTexture& PreviewStage::SetSize(Vector2Int size) {
    const RenderTextureDescription description{
        .Width = std::max(size.x, 1), .Height = std::max(size.y, 1), .DepthBits = 24};
    // An unchanged size keeps the texture. Otherwise the old one is destroyed and references to it
    // end, so the caller has to show the returned one.
    if (!_renderTexture || _renderTexture->Description() != description) {
        _renderTexture = MakeOwned<RenderTexture>(description);
    }
    return *_renderTexture;
}

void PreviewStage::RemoveContent() {
    for (int i = 0; i < _contentRoot->ChildCount(); ++i) {
        SceneObject& old = _contentRoot->GetChild(i).Owner();
        // Hidden first, because Destroy may take effect only later. The walk by index also relies
        // on the children staying in the list for now.
        old.SetActive(false);
        Destroy(&old);
    }
}

void PreviewStage::Adopt(SceneObject& content) {
    const int layer = _contentRoot->Owner().Layer;
    content.Visit(Inactive::Included, [layer](SceneObject& object) { object.Layer = layer; });
    for (Renderer* renderer : content.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        auto materials = renderer->SharedMaterials();
        // Also true for a renderer without any material slots.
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
    // Reaches only materials already taken in, so new content needs Adopt before this.
    DayNightModelApplyUtils::Apply(_materialCollection.ExposeInstanceMaterials(), model);
    return model;
}

void PreviewStage::UpdateFarClipPlane() {
    const Transform& eye = _camera->GetTransform();
    // Depth along the view with a margin: content 10 units ahead gives 13.
    _camera->FarClipPlane = Dot(_contentRoot->Position() - eye.Position(), eye.Forward()) * 1.2f + 1;
}

void PreviewStage::Describe(ComponentRecord<PreviewStage>& record) {
    using Self = PreviewStage;
    record.Fields<&Self::_camera, &Self::_cameraTransform, &Self::_dayNightModelProvider, &Self::_dayNightProgress>();
}

}
