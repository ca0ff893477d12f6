/*
 * Turns taps and long presses on the world into signals that name the block under the finger,
 * found by a ray from the camera. A press runs through BeginPress and then HandleLongPress or
 * FailPress, which share the target in between, so a BlockPressedSignal is followed by at most one
 * ending. Two flags can silence taps and new presses, while a press already told of can still be
 * told to have failed.
 */
#include "Features/BuildMode/Editing/Dragging/BuildModeTapBroadcastDaemon.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Input/PressGestures.h"
#include "Engine/Rendering/Camera.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/IRaycaster.h"
#include "World/Taps/GestureProvider.h"

namespace Nimb::Game {

BuildModeTapBroadcastDaemon::BuildModeTapBroadcastDaemon(Named<Camera, "WorldCamera"> camera, GestureProvider& gestures,
                                                         const IRaycaster& raycaster,
                                                         const BuildModeFlagCollection& flags, SignalBus& signalBus)
    : _camera(camera), _raycaster(raycaster), _flags(flags), _signalBus(signalBus) {
    // The handler below captures it by reference, so the gesture has to outlive the subscriptions.
    LongPressGesture& press = *gestures.LongPressGesture;
    _subscriptions += gestures.TapGesture->Tapped.Subscribe([this](Vector2 position) { HandleTap(position); });
    _subscriptions += press.StateChanged.Subscribe([this, &press](GestureState before, GestureState now) {
        if (before == GestureState::Idle && now == GestureState::Possible) BeginPress(press.ScreenPosition());
        // Recognition is left out because LongPressed reports it. Every other way out of Possible
        // is a failure.
        if (before == GestureState::Possible && now != GestureState::Recognized) FailPress();
    });
    _subscriptions += press.LongPressed.Subscribe([this](Vector2) { HandleLongPress(); });
    // Clicks that went through the wheel.
    _subscriptions +=
        signalBus.Subscribe<WorldClickSignal>([this](const auto& signal) { HandleTap(signal.ScreenPosition); });
}

bool BuildModeTapBroadcastDaemon::IsIgnored() const { return _flags.IgnoreInput || _flags.IgnoreWorldTap; }

Ray BuildModeTapBroadcastDaemon::RayThrough(Vector2 screenPosition) const {
    return _camera.ScreenPointToRay({screenPosition.x, screenPosition.y, 0});
}

Entity BuildModeTapBroadcastDaemon::FindBlock(const Ray& ray) const {
    const std::vector<BlockHit> hits = _raycaster.RaycastToBlocks(ray);
    // This is the block nearest to the camera only as long as the raycaster lists its hits along
    // the ray.
    return hits.empty() ? Entity::Null : hits.front().Block;
}

void BuildModeTapBroadcastDaemon::HandleTap(Vector2 screenPosition) {
    if (IsIgnored()) return;
    const Ray ray = RayThrough(screenPosition);
    if (const Entity block = FindBlock(ray); block != Entity::Null) {
        _signalBus.Fire(BlockClickedSignal{block, ray});
    } else {
        _signalBus.Fire(BackgroundTapSignal{ray});
    }
}

void BuildModeTapBroadcastDaemon::BeginPress(Vector2 screenPosition) {
    if (IsIgnored()) return;
    const Ray ray = RayThrough(screenPosition);
    _longPressTarget = FindBlock(ray);
    if (_longPressTarget != Entity::Null) _signalBus.Fire(BlockPressedSignal{_longPressTarget, ray});
}

void BuildModeTapBroadcastDaemon::FailPress() {
    // The exchange empties the target, so a failure is told once, and only if a block was pressed.
    if (std::exchange(_longPressTarget, Entity::Null) != Entity::Null) _signalBus.Fire(BlockLongPressFailedSignal());
}

void BuildModeTapBroadcastDaemon::HandleLongPress() {
    // Input can become ignored while the finger rests. The press has been announced by then, so it
    // ends as a failure instead of staying open.
    if (IsIgnored()) return FailPress();
    const Entity target = std::exchange(_longPressTarget, Entity::Null);
    if (target != Entity::Null) _signalBus.Fire(BlockLongPressedSignal{target});
}

}
