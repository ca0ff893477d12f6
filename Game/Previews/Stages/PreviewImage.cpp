/*
 * Shows a preview stage in a raw image and passes finger movements on to the stage's camera.
 * Stage() makes the stage and its texture at first use, and later changes of the rectangle set the
 * size anew. One finger goes through Constrain to ForceMoveCamera, two go to Pinch. The stage is
 * switched on and off with the image and destroyed with it.
 */
#include "Game/Previews/Stages/PreviewImage.h"

#include <algorithm>
#include <cmath>

#include "Base/Numbers/Arithmetic.h"
#include "Base/Scenes/EngineApp.h"
#include "Engine/Input/Screen.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

// Sideways movement turns about Y and upward movement about X, so the axes cross: a delta of (4,
// 3) with Y held becomes (0, 3).
Vector2 Constrain(Vector2 delta, ConstraintsRotationFlag held) {
    return {HasFlags(held, ConstraintsRotationFlag::Y) ? 0 : delta.x,
            HasFlags(held, ConstraintsRotationFlag::X) ? 0 : delta.y};
}

PreviewStage& PreviewImage::Stage() {
    if (!_stage) MakeStage();
    // Zero means not shown yet. RenderSize gives at least 1 by 1, so a shown stage is not taken
    // for a new one.
    if (_shownSize == Vector2Int()) ShowStage();
    return *_stage;
}

void PreviewImage::MakeStage() {
    _stage = PreviewStage::Make(_stageTemplate.Get(), StageAddress(), *_container);
    _stage->Owner().SetActive(IsActiveAndEnabled());
}

void PreviewImage::ShowStage() {
    _shownSize = RenderSize();
    GetComponent<RawImage>()->Texture = SetupStage(*_stage, _shownSize);
}

Vector2Int PreviewImage::RenderSize() const {
    const Vector2 size = Owner().GetRectTransform().Size() * ResolutionMultiplier();
    return {std::max(static_cast<int>(size.x), 1), std::max(static_cast<int>(size.y), 1)};
}

void PreviewImage::OnRectangleChanged() {
    if (_stage && _shownSize != Vector2Int() && _shownSize != RenderSize()) ShowStage();
}

void PreviewImage::ForceMoveCamera(Vector2 delta) {
    // As far on every screen for the same way of a finger.
    const auto* scaler = GetComponentInParent<CanvasScaler>();
    const auto [width, height] = Screen::Size();
    const Vector2 screen{static_cast<float>(width), static_cast<float>(height)};
    // A movement of 20 pixels on a screen 2160 wide, with a reference width of 1080, counts as 10.
    Stage().MoveCameraRaw(scaler ? delta * scaler->ReferenceResolution / screen : delta);
}

void PreviewImage::OnBeginDrag(PointerEventData& data) {
    if (_enableZoom) _pressedTouches.emplace_back(data);
    _zoomActive = _pressedTouches.size() == 2;
}

void PreviewImage::OnEndDrag(PointerEventData& data) {
    // Touches whose data is gone are dropped too, or they would still count as fingers.
    std::erase_if(_pressedTouches, [&](const auto& touch) { return !touch || touch.Get() == &data; });
    _zoomActive = _pressedTouches.size() == 2;
}

void PreviewImage::OnDrag(PointerEventData& data) {
    if (_zoomActive) return Pinch(data);
    if (_rotatedByDrag) ForceMoveCamera(Constrain(data.Delta, _constraintsRotation));
}

// Each finger counts for its own way only, since both tell of it.
void PreviewImage::Pinch(const PointerEventData& moved) {
    const Handle<PointerEventData>& other = _pressedTouches[_pressedTouches[0].Get() == &moved ? 1 : 0];
    if (!other) return;
    const Vector2 between = moved.Position - other->Position;
    // Distance now minus distance before the move: 300 after 280 gives 20, which at a factor of
    // 0.0025 adds 0.05 to the zoom.
    const float pinch = between.Length() - (between - moved.Delta).Length();
    _lastZoomValue = std::clamp(_lastZoomValue + pinch * _zoomFactor, _range.x, _range.y);
    Stage().ZoomCamera(_lastZoomValue);
}

void PreviewImage::OnEnable() {
    if (_stage) _stage->Owner().SetActive(true);
}

void PreviewImage::OnDisable() {
    _pressedTouches.clear();
    _zoomActive = false;
    if (_stage) _stage->Owner().SetActive(false);
}

void PreviewImage::OnDestroy() {
    // The stage stands at the root of the scene and not under the image, so it would stay behind.
    if (_stage && !ApplicationState::IsQuitting()) Destroy(&_stage->Owner());
}

void PreviewImage::Describe(ComponentRecord<PreviewImage>& record) {
    using Self = PreviewImage;
    record.Requires<RawImage>();
    record.Fields<&Self::_rotatedByDrag, &Self::_constraintsRotation, &Self::_stage, &Self::_stageTemplate,
                  &Self::_enableZoom, &Self::_range, &Self::_startZoomValue, &Self::_zoomFactor>();
    record.Injects<&Self::_container>();
}

}
