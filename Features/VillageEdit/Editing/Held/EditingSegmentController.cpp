/*
 * Holds the middle and the turn of the building in hand, and moves its copy to match. Snap jumps
 * and RotateAndSnap glides, but both settle _position and _rotation first, so CalculateAABB and
 * CalculatePivot answer for the goal and not for where the copy is on screen. CreateHandle has to
 * come before all of these, since they read _segment. DetachHandle ends that and gives the copy
 * away.
 */
#include "Features/VillageEdit/Editing/Held/EditingSegmentController.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/VillageEdit/Editing/Held/RolyPolySimulator.h"
#include "Features/VillageEdit/Editing/Held/SegmentHandle.h"
#include "Features/VillageEdit/Editing/Held/VillageEditModeConfig.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"

namespace Nimb::Game {

UMeter2 EditingSegmentController::Half() const {
    return RotationCW4Utils::Transpose(_segment->NaturalSize(), _rotation).Half();
}

XZ EditingSegmentController::ToGrid(const XZ& position) const {
    // The corner is rounded, not the middle. In chunks, a building 2 wide with its middle at 5.3
    // has its corner at 4.3, which goes to 4 and puts the middle at 5.
    return XZ(UChunk2::Round(position - XZ(Half())).ToUnit2F()) + XZ(Half());
}

FChunkRect EditingSegmentController::CalculateAABB() const {
    return {FChunk2::Round(_position - XZ(Half())), RotationCW4Utils::Transpose(_segment->NaturalSize(), _rotation)};
}

FChunk2 EditingSegmentController::CalculatePivot() const {
    // NaturalCenter belongs to the unturned building, so it is turned before it is taken off the
    // middle.
    return FChunk2::Round(_position + RotationCW4Utils::Rotate(_rotation, -XZ(_segment->NaturalCenter())));
}

void EditingSegmentController::PlaceAtOnce() {
    // A turn that is still gliding would otherwise overwrite the place set here.
    Tweens::Kill(GetTransform());
    GetTransform().SetPosition(_position.X0Z());
    GetTransform().SetRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(_rotation));
}

void EditingSegmentController::CreateHandle(std::shared_ptr<SegmentProxy> segment) {
    _segment = std::move(segment);
    _position = _segment->Center();
    _rotation = _segment->Rotation();
    PlaceAtOnce();
    // Forgets the old place, so that the jump to the new building doesn't set the copy swinging.
    _rolyPolySimulator->Purge();
    _handle = _handleFactory->Create(*_segment);
    _handle->GetTransform().SetParent(_contentRoot.Get());
    _handle->GetTransform().SetLocalPosition((-XZ(_segment->NaturalCenter())).X0Z());
    if (_dropDownGuide) _dropDownGuide->SetLocalScale(_segment->NaturalSize().ToUnit3F());
}

SegmentHandle& EditingSegmentController::DetachHandle(Transform* parent) {
    _rolyPolySimulator->Purge();
    Tweens::Kill(GetTransform());
    _segment = nullptr;
    SegmentHandle& handle = *std::exchange(_handle, nullptr);
    handle.GetTransform().SetParent(parent, Keep::WorldPlace);
    return handle;
}

bool EditingSegmentController::Snap(const XZ& position) {
    const XZ next = ToGrid(position);
    // The same place gives false, so a drag within one chunk makes no sound.
    if (next.Approximately(_position, 1e-5f)) return false;
    _position = next;
    PlaceAtOnce();
    _soundPlayer->PlayOneShot(SoundEventNames::EditModeMove);
    return true;
}

void EditingSegmentController::RotateAndSnap(bool ccw) {
    constexpr float duration = 0.6f;
    _rotation = ccw ? RotationCW4Utils::RotateCCW(_rotation) : RotationCW4Utils::RotateCW(_rotation);
    // Comes after the turn, as the sides have changed places: a building of 2 by 3 chunks has to
    // shift by half a chunk to lie on the grid again.
    _position = ToGrid(_position);
    Transform& transform = GetTransform();
    Tweens::Kill(transform);
    TweenPosition(transform, _position.X0Z(), duration).SetEase(Ease::OutBack);
    TweenRotation(transform, {0, RotationCW4Utils::ToDeg(_rotation), 0}, duration).SetEase(Ease::OutBack);
}

void EditingSegmentController::RefreshTintColor(bool isOccupied) {
    _handle->SetTint(isOccupied ? _config->ErrorColor : Color::Clear);
}

void EditingSegmentController::PlayNopeAnimation() {
    constexpr float degrees = 15;
    Transform& root = *_contentRoot;
    Tweens::Kill(root);
    // Starts at -15 degrees, goes to 15, swings to and fro and ends straight, after 0.02 + 3 *
    // 0.08 + 0.02 = 0.28 seconds.
    root.SetLocalEulerAngles({0, -degrees, 0});
    Sequence shake;
    shake.Append(TweenLocalRotation(root, {0, degrees, 0}, 0.02f))
        .Append(TweenLocalRotation(root, {0, -degrees, 0}, 0.08f).SetLoops(3, LoopType::Yoyo).SetEase(Ease::InOutSine))
        .Append(TweenLocalRotation(root, {}, 0.02f));
    // Lets the Kill above find a shake that still runs when the next one starts.
    shake.SetTarget(root);
}

void EditingSegmentController::OnStart() {
    Transform& floating = _rolyPolySimulator->GetTransform();
    TweenLocalPosition(floating, floating.LocalPosition() + Vector3{0, 0.3f, 0}, 0.6f)
        .SetEase(Ease::InOutSine)
        .SetLoops(Tween::Endless, LoopType::Yoyo);
}

void EditingSegmentController::Describe(ComponentRecord<EditingSegmentController>& record) {
    using Self = EditingSegmentController;
    record.Fields<&Self::_rolyPolySimulator, &Self::_contentRoot, &Self::_dropDownGuide>();
    record.Injects<&Self::_config, &Self::_soundPlayer, &Self::_handleFactory>();
}

namespace {
const RegisterComponent<EditingSegmentController> registeredEditingSegmentController;
}

}
