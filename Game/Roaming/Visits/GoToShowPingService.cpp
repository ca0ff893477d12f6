/*
 * Plays a short flight to a place: locks input, hides the interface, moves the camera and drops a
 * mark. The two subscriptions in StartAsync tie the lock and the hiding to its scope.
 */
#include "Game/Roaming/Visits/GoToShowPingService.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"

namespace Nimb::Game {

namespace {

constexpr float flight = 0.6f;
constexpr double markDuration = 15;

}

Subscription GoToShowPingService::HideAll() {
    if (_uiCameraHideFlag) _uiCameraHideFlag->Set(*this);
    if (_pinRootHideManager) _pinRootHideManager->SetAllHide(*this);
    if (_globalUI) _globalUI->SetAll(*this, false);
    // Holds a handle, so ending the subscription after the service is gone does nothing.
    return Subscription([self = Handle(this)] {
        if (!self) return;
        if (self->_uiCameraHideFlag) self->_uiCameraHideFlag->Unset(*self);
        if (self->_pinRootHideManager) self->_pinRootHideManager->UnsetAllHide(*self);
        if (self->_globalUI) self->_globalUI->UnsetAll(*self);
    });
}

Task<> GoToShowPingService::StartAsync(GMeter2 centerInGeo) {
    // Loading starts before the waits, so it runs alongside them.
    const auto loading = AssetCatalog::Instance().LoadAsync<SceneObject>("SitePing");
    // Everything comes back, also when there is no mark to drop.
    const Subscription uninterrupted = _interruptionLock.BeginFlowWithInputIgnoreScope(*this);
    const Subscription hidden = HideAll();
    const FMeter2 center = _cameraHandlerProvider.Translate(centerInGeo);
    co_await Delay(0.1);
    // Not awaited: the mark follows 0.3 later, halfway through the 0.6 flight, if it is loaded by
    // then.
    _cameraHandlerProvider.TweenAsync(center, flight);
    co_await Delay(0.3);
    SceneObject& mark = Templates::Instantiate(*co_await loading);
    mark.GetTransform().SetPosition(center.ToUnit3F(0));
    // The delayed destruction lets the mark outlive this method.
    Destroy(&mark, markDuration);
    co_await Delay(1);
}

}
