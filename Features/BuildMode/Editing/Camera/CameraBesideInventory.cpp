/*
 * Shifts the picture sideways by half of what the inventory covers. The camera pass moves the
 * offset a little towards its goal on each call and applies it. During a block drag the goal is
 * ignored, so the offset stays as it was until the drag completes or fails.
 */
#include "Features/BuildMode/Editing/Camera/CameraBesideInventory.h"

#include <algorithm>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

void CameraBesideInventory::OnStart() {
    _postprocess->InsertAdditionalPass(_actionPass);
    _shifts = _postprocess;
    _dragBegins = _signalBus->Subscribe<BlockDragSignal>([this](const BlockDragSignal& signal) {
        const auto end = [this](const auto&...) { _isDragging = false; };
        // Set before subscribing, so that an end reported during the subscription still has the
        // last word.
        _isDragging = true;
        _drag = signal.DragObservable->Subscribe({[](PointerEventData*) {}, end, end});
    });
}

void CameraBesideInventory::OnDestroy() {
    if (_shifts) _shifts->RemoveAdditionalPass(_actionPass);
}

float CameraBesideInventory::FindOffset() const {
    if (!_inventory->Owner().IsActiveInHierarchy()) return 0;
    const float screen = GetComponent<RectTransform>()->Size().x;
    const float covered = _inventory->Size().x - _inventory->AnchoredPosition().x;
    // On a screen 1000 wide, a list 400 wide at position 0 gives -0.2; pushed out by 100 it covers
    // 300 and gives -0.15.
    return covered / screen / -2;
}

CameraState CameraBesideInventory::Shift(CameraState state, float deltaTime) {
    // The list closes behind a block that leaves it, and the finger is on its way to the place that it sees.
    if (!_isDragging) MoveTowards(FindOffset(), deltaTime);
    ViewportOffsetPass::TryApply(state, {_offset, 0});
    return state;
}

void CameraBesideInventory::MoveTowards(float offset, float deltaTime) {
    // Screens in a second.
    constexpr float speed = 0.9f;
    const float way = speed * deltaTime;
    // Clamping the step prevents overshooting. A frame of 0.1 seconds moves at most 0.09, so an
    // offset of -0.2 is reached in the third.
    _offset += std::clamp(offset - _offset, -way, way);
}

void CameraBesideInventory::Describe(ComponentRecord<CameraBesideInventory>& record) {
    using Self = CameraBesideInventory;
    record.Fields<&Self::_inventory>();
    record.Injects<&Self::_postprocess, &Self::_signalBus>();
}

namespace {
const RegisterComponent<CameraBesideInventory> registeredCameraBesideInventory;
}

}
