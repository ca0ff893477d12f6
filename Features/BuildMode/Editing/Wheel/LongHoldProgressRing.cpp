/*
 * Follows a press on a block until it succeeds or fails, and fills a ring at the finger meanwhile.
 * Begin only notes the block; OnUpdate counts the time and, after the delay, lets ShowGroup fade
 * the wheel, recalculate the magnets and preview the group. End takes this back if it was done, so
 * it can be called at any time. SetActive turns the listening on and off as the build action
 * changes.
 */
#include "Features/BuildMode/Editing/Wheel/LongHoldProgressRing.h"

#include <algorithm>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/Display/StructureRenderSystem.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "World/Taps/GestureProvider.h"

namespace Nimb::Game {

void LongHoldProgressRing::OnStart() {
    _group->Alpha = 0;
    // Listens from the start, without waiting for the first change of the build action.
    SetActive(true);
    _actionChanges =
        _signalBus->Subscribe<BuildActionChangedSignal>([this](const auto& signal) { SetActive(signal.ShowLongHold); });
}

void LongHoldProgressRing::SetActive(bool isActive) {
    // Without this a second activation would handle each press twice. End then clears a press
    // whose own end would no longer be heard.
    _presses.Dispose();
    End();
    if (!isActive) return;
    _presses += _signalBus->Subscribe<BlockPressedSignal>([this](const auto& signal) { Begin(signal.BlockModel); });
    _presses += _signalBus->Subscribe<BlockLongPressedSignal>([this](const auto&) { End(); });
    _presses += _signalBus->Subscribe<BlockLongPressFailedSignal>([this](const auto&) { End(); });
}

void LongHoldProgressRing::Begin(Entity block) {
    _pressed = block;
    _heldFor = 0;
}

void LongHoldProgressRing::OnUpdate() {
    if (_pressed == Entity::Null) return;
    const LongPressGesture& press = *_gestures->LongPressGesture;
    _heldFor += Time::UnscaledDelta();
    if (_heldFor < _delay) return;
    // The flag also marks that the group is shown, so this happens once in a press, though the
    // ring moves every frame.
    if (!_magnetModified) ShowGroup();
    const Vector2 finger = press.ScreenPosition();
    const Vector3 place = _uiCamera->ScreenToWorldPoint({finger.x, finger.y, 0});
    GetTransform().SetPosition({place.x, place.y, GetTransform().Position().z});
    // The delay is taken from both times, so the ring starts empty and is full when the press is
    // due. With a delay of 0.1 and 0.6 to press, 0.35 seconds give 0.25 / 0.5 = 0.5.
    _ring->FillAmount = std::min((_heldFor - _delay) / (press.TimeToPress - _delay), 1.0f);
}

void LongHoldProgressRing::ShowGroup() {
    _group->Alpha = 1;
    FadeWheel(false);
    // Until End the magnets count the selected group too, and the group to preview is collected in
    // that state.
    _magnetOccupancySystem->Recalculate(SelectedGroup::Included);
    _magnetModified = true;
    _structureRenderSystem->SetPreviewed(_blockGroupSystem->CollectMaximumGroup(_pressed));
}

void LongHoldProgressRing::End() {
    _pressed = Entity::Null;
    // A press that ended within the delay has changed nothing that must be taken back.
    if (!std::exchange(_magnetModified, false)) return;
    _group->Alpha = 0;
    _structureRenderSystem->SetPreviewed({});
    _magnetOccupancySystem->Recalculate(SelectedGroup::Excluded);
    FadeWheel(true);
    // Sent last, so that listeners find the magnets counted without the selected group again.
    _collisionState->InvokeCollisionUpdateEvent();
}

void LongHoldProgressRing::FadeWheel(bool isVisible) const {
    if (EditWheelWidget* wheel = _editWheelWidgetProvider->Get()) wheel->Fade(isVisible, 0);
}

void LongHoldProgressRing::OnDestroy() {
    _actionChanges.Dispose();
    _presses.Dispose();
}

void LongHoldProgressRing::Describe(ComponentRecord<LongHoldProgressRing>& record) {
    using Self = LongHoldProgressRing;
    record.Fields<&Self::_group, &Self::_ring, &Self::_delay>();
    record.Injects<&Self::_gestures, &Self::_uiCamera, &Self::_editWheelWidgetProvider, &Self::_blockGroupSystem,
                   &Self::_magnetOccupancySystem, &Self::_collisionState, &Self::_structureRenderSystem,
                   &Self::_signalBus>();
}

namespace {
const RegisterComponent<LongHoldProgressRing> registeredLongHoldProgressRing;
}

}
