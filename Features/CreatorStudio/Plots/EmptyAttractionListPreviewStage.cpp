/*
 * Lays out plots in a row along the x axis and shows them through a camera that looks from far off
 * into a texture. LoadBuilding fills _stands, from which the later calls read places, sizes and
 * lock states, so it has to come before MoveToIndex and HorizontalMoveCamera. The skins are
 * disabled as renderers and drawn explicitly when the stage camera is about to cull. MoveToIndex
 * puts selection and camera at one plot, while HorizontalMoveCamera shifts the view freely and
 * reports the nearest plot.
 */
#include "Features/CreatorStudio/Plots/EmptyAttractionListPreviewStage.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/DayNight/Light/DayNightModelApplyUtils.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<EmptyAttractionListPreviewStage> registeredEmptyAttractionListPreviewStage;

// The camera sees from afar, at a narrow angle.
constexpr float distanceToNothing = 60, distanceForChunk = 75;
// By which the camera looks over the plots, as a share of its distance, so that they lie in the lower part of the view.
constexpr float height = 0.068f;
// What is seen of the selection around its plot, in metres on both sides together.
constexpr float selectionEdge = 2.4f;

}

void EmptyAttractionListPreviewStage::OnAwake() {
    auto& receiver = _camera->Owner().AddComponent<CameraCallbackReceiver>();
    _preCull = receiver.OnCameraPreCull.Subscribe([this] { RenderPlots(); });
    // Both markers get the angle of the plots once, since ShowSelection later changes just their
    // place, scale and activity.
    for (Transform* selection : {_unlockedBuildingSelectedFx.Get(), _lockedBuildingSelectedFx.Get()}) {
        Adopt(selection->Owner());
        selection->SetLocalEulerAngles({0, _segmentAngle, 0});
    }
}

RenderTexture& EmptyAttractionListPreviewStage::SetSize(Vector2Int size) {
    RenderTexture& texture = PreviewStage::SetSize(size);
    // The base class hands back the texture for this size, so the camera must be pointed at it
    // after each change.
    _camera->TargetTexture = texture;
    return texture;
}

void EmptyAttractionListPreviewStage::LoadBuilding(const std::vector<Plot>& plots) {
    RemoveContent();
    _stands.clear();
    for (const Plot& plot : plots) AddStand(plot);
    // Comes after the loop, because the materials of locked plots enter the collection in
    // AddStand.
    DayNightModelApplyUtils::Apply(_grayscaleMaterials.ExposeInstanceMaterials(), ApplyLight());
}

// Takes half the diagonal as radius, so that neighbours keep _segmentInterval between them at
// whatever angle they stand. With radii 5 and 10 and an interval of 20, the first plot stands at 0
// and the second at 0 + 5 + 20 + 10 = 35. Places are reckoned from the last stand, so the order of
// the calls is the order of the indices.
void EmptyAttractionListPreviewStage::AddStand(const Plot& plot) {
    const Vector2Int chunks = plot.Size.Untype();
    const Vector3 half =
        Vector3(static_cast<float>(chunks.x), 0, static_cast<float>(chunks.y)) * (MetersPerChunk / 2.0f);
    const float radius = half.Length();
    const float place = _stands.empty() ? 0 : _stands.back().Place + _stands.back().Radius + _segmentInterval + radius;
    Transform& middle = SceneObject::Create("Plot", _contentRoot.Get()).GetTransform();
    middle.SetLocalPosition({place, 0, 0});
    middle.SetLocalEulerAngles({0, _segmentAngle, 0});
    SegmentSkinRenderer& skin =
        SegmentSkinUtils::Instantiate((*_segmentSkinCatalogRepo)[plot.Skin], plot.Size, &middle);
    // Shifted back by half its size, so that the turn and place of the node apply to the middle of
    // the plot, not to its corner.
    skin.GetTransform().SetLocalPosition(-half);
    skin.Owner().Layer = _contentRoot->Owner().Layer;
    // Only the camera of this stage shall see it.
    skin.SetEnabled(false);
    if (skin.Material && plot.IsLocked) {
        skin.Material = _grayscaleMaterials.IncreaseRefCount(*skin.Material);
        // Set after the swap, on the material that the collection returned, not on the one the
        // skin came with.
        skin.Material->Keywords.Enable(Framework::ShaderPropertyIds::EnableGrayscale);
    } else if (skin.Material) {
        skin.Material = OwnMaterial(*skin.Material);
    }
    _stands.push_back({place, radius, chunks, plot.IsLocked, middle, skin});
}

void EmptyAttractionListPreviewStage::RenderPlots() const {
    for (const Stand& stand : _stands) {
        if (stand.Skin) stand.Skin->RenderExplicitly(_camera.Get());
    }
}

void EmptyAttractionListPreviewStage::ShowSelection(const Stand& stand) const {
    _unlockedBuildingSelectedFx->Owner().SetActive(!stand.IsLocked);
    _lockedBuildingSelectedFx->Owner().SetActive(stand.IsLocked);
    Transform& selection = stand.IsLocked ? *_lockedBuildingSelectedFx : *_unlockedBuildingSelectedFx;
    const auto lengthOf = [](int chunks) { return static_cast<float>(chunks * MetersPerChunk) + selectionEdge; };
    selection.SetLocalPosition({stand.Place, 0, 0});
    selection.SetLocalScale({lengthOf(stand.Size.x), 1, lengthOf(stand.Size.y)});
}

// The longest side decides the distance: 2 by 3 chunks give 60 + 75 * 3 = 285, and a height of
// 0.068 * 285 = 19.38. An index outside the row throws before anything has moved.
void EmptyAttractionListPreviewStage::MoveToIndex(int index, Move move) {
    const Stand& stand = _stands.at(static_cast<std::size_t>(index));
    ShowSelection(stand);
    const int longestSide = std::max(stand.Size.x, stand.Size.y);
    const float distance = distanceToNothing + distanceForChunk * static_cast<float>(longestSide);
    const float duration = move == Move::Glide ? _moveDuration : 0;
    // Tweens still running from an earlier move would pull against the new ones.
    _pivotTween.Kill();
    _cameraTween.Kill();
    _pivotTween = TweenLocalPosition(_cameraTransform->GetTransform(), {stand.Place, 0, 0}, duration);
    _cameraTween = TweenLocalPosition(_camera->GetTransform(), {0, height * distance, -distance}, duration);
    if (move == Move::Glide) return;
    _pivotTween.Complete();
    _cameraTween.Complete();
}

// Needs at least one stand, as the last one sets the upper limit. It leaves selection and distance
// alone; these follow with the next MoveToIndex. On a tie the earlier plot wins: between places 0
// and 35, x = 17.5 gives index 0.
int EmptyAttractionListPreviewStage::HorizontalMoveCamera(float delta) {
    _pivotTween.Kill();
    _cameraTransform->HorizontalMove(delta, 0, _stands.back().Place);
    const float place = _cameraTransform->GetTransform().LocalPosition().x;
    const auto nearest =
        std::ranges::min_element(_stands, {}, [place](const Stand& stand) { return std::abs(stand.Place - place); });
    return static_cast<int>(nearest - _stands.begin());
}

void EmptyAttractionListPreviewStage::Describe(ComponentRecord<EmptyAttractionListPreviewStage>& record) {
    using Self = EmptyAttractionListPreviewStage;
    record.Extends<PreviewStage>();
    // Recorded under another name than the member has, so it is spelled out here.
    record.Field("_buildingRoot", &Self::_contentRoot);
    record.Fields<&Self::_unlockedBuildingSelectedFx, &Self::_lockedBuildingSelectedFx, &Self::_segmentAngle,
                  &Self::_segmentInterval, &Self::_moveDuration>();
    record.Injects<&Self::_segmentSkinCatalogRepo>();
}

}
