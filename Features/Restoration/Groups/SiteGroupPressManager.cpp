/*
 * Turns the press and release gestures into one start and one end for the clouded land under the
 * finger. A recognized press casts a ray from the camera into the site groups, and a hit is
 * reported to the start handler. Either gesture can end the press.
 */
#include "Features/Restoration/Groups/SiteGroupPressManager.h"

#include "Engine/Rendering/Camera.h"
#include "World/Taps/GestureProvider.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

void SiteGroupPressManager::Start(OnStartPressSiteGroup startHandler, OnEndPressSiteGroup endHandler) {
    // When already running, the new handlers are dropped and the first ones stay.
    if (!_running.Inc()) return;
    _startHandler = std::move(startHandler);
    _endHandler = std::move(endHandler);
    _subscriptions += _gestures.PressGesture->StateChanged.Subscribe(
        [this](GestureState, GestureState state) { HandlePress(state); });
    _subscriptions += _gestures.ReleaseGesture->StateChanged.Subscribe(
        [this](GestureState, GestureState state) { HandleRelease(state); });
}

void SiteGroupPressManager::Stop() {
    _running.Dec();
    _subscriptions.Dispose();
    // The end handler is not called, so whoever stops during a press has to clean up itself.
    _isPressed = false;
}

void SiteGroupPressManager::HandlePress(GestureState state) {
    if (state == GestureState::Cancelled || state == GestureState::Failed) return End();
    if (state != GestureState::Recognized) return;
    const TouchPointer& pointer = *_gestures.PressGesture->ActivePointers().front();
    const Ray ray = pointer.PressCamera()->ScreenPointToRay({pointer.Position.x, pointer.Position.y, 0});
    const auto hit = _raycaster.Raycast(ray, RaycastMask::SiteGroup2D);
    // Nothing is marked as pressed yet, so should the cancelling come back through HandlePress,
    // End does nothing.
    if (!hit) return _gestures.PressGesture->Cancel();
    _isPressed = true;
    _startHandler(RaycastResolver::ResolveSiteGroupIndex(*hit));
}

void SiteGroupPressManager::HandleRelease(GestureState state) {
    if (state == GestureState::Recognized || state == GestureState::Cancelled || state == GestureState::Failed) End();
}

void SiteGroupPressManager::End() {
    // The flag is cleared before the call, so a release followed by a cancelled press still
    // reports one end.
    if (std::exchange(_isPressed, false)) _endHandler();
}

}
