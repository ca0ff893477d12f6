/*
 * Gives modes one shared camera handler and lets them move it with positions in several units. The
 * overloads convert step by step, from GMeter2 to FMeter2 to XZ, and end in the two functions that
 * take XZ, so each conversion exists once.
 */
#pragma once

#include "Base/Geometry/CameraConfig.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Game/Modes/Fwd.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"

namespace Nimb::Game {

// The camera of all modes in which the player looks at villages.
class RoamingModeCameraHandlerProvider : public Object {
public:
    RoamingModeCameraHandlerProvider(CameraConfigTable& cameraConfigTable, const CameraHandlerFactory& handlerFactory,
                                     const ICoordTranslator& coordTranslator);

    // Must stay declared before the handler: members are initialized in this order, and the
    // handler is created from this configuration.
    const Base::CameraConfig& CameraConfig;
    const ICoordTranslator& CoordTranslator;

    SimpleCameraHandler& CameraHandler() const { return *_cameraHandler; }
    ICameraArmTweener& Tweener() const { return *_cameraHandler; }
    // Returned by value, so changing the result does not move the camera; it has to be handed to
    // the tweener.
    Base::CameraState CameraState() const { return _cameraHandler->GetCameraState(); }
    FMeter2 Translate(const GMeter2& position) const { return CoordTranslator.ToFloating(position); }

    // Jumps, and ends a glide.
    void SetRootPosition(const XZ& position) const;
    void SetRootPosition(const GMeter2& position) const { SetRootPosition(ToXZ(Translate(position))); }

    Task<> TweenAsync(const XZ& position, float duration) const;
    Task<> TweenAsync(const FMeter2& position, float duration) const { return TweenAsync(ToXZ(position), duration); }
    Task<> TweenAsync(const GMeter2& position, float duration) const {
        return TweenAsync(Translate(position), duration);
    }
    Task<> TweenAsync(const Base::CameraState& cameraState, float duration) const;

private:
    static XZ ToXZ(const FMeter2& position) { return XZ(position.ToUnit2F()); }

    // The accessors above hand out references into it, which are valid only while this provider
    // lives.
    const Owned<SimpleCameraHandler> _cameraHandler;
};

}
