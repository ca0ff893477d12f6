/*
 * Offers two ways to tween the camera: free functions for a tweener the caller already has, and an
 * injectable helper that finds the present owner through a provider. The helper accepts both
 * GMeter2 and XZ positions and passes its work on to the free functions. Each call returns a task
 * that tells when the tween is over.
 */
#pragma once

#include "Base/Geometry/CameraConfig.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Injection/Argument.h"
#include "Model/Events/GameModes.h"
#include "World/Camera/Arm/CameraChange.h"
#include "World/Camera/Handlers/ICameraHandler.h"
#include "World/Camera/Mixing/BlendTimer.h"

// Ways to send the camera somewhere. All throw an InvalidCastException when its owner cannot tween it.
namespace Nimb::Game {

namespace CameraArmTweenerUtils {

Task<> TweenAsync(ICameraArmTweener& tweener, const XZ& rootPosition, float duration);
// Within the limits of settings that tilt by distance.
Task<> TweenAsync(ICameraArmTweener& tweener, float distance, const CameraConfig& cameraConfig, float duration);
// The general form, in which the caller picks the easing. The other two always use EaseOutQuad.
Task<> TweenAsync(ICameraArmTweener& tweener, const CameraChange& cameraChange, float duration,
                  CameraBlendingEaseType easeType);

}

// Whoever has the camera now.
class CameraArmTweenerProvider : public Object {
public:
    explicit CameraArmTweenerProvider(CameraOwnership& cameraOwnership) : _cameraOwnership(cameraOwnership) {}
    ICameraArmTweener& Get() const;

private:
    // Not owned, so the ownership object must outlive this provider.
    CameraOwnership& _cameraOwnership;
};

struct ICameraArmTweenHelper {
    virtual ~ICameraArmTweenHelper() = default;
    virtual Task<> TweenAsync(const GMeter2& rootPosition, float duration) = 0;
    virtual Task<> TweenAsync(const GMeter2& rootPosition, Vector2 cameraOffset, float duration) = 0;
    virtual Task<> TweenAsync(const XZ& position, float duration) = 0;
    // As far away as the present mode prefers.
    virtual Task<> TweenWithPreferredDistanceAsync(const XZ& position, float duration) = 0;
};

// Keeps nothing between calls but its references and optional services, so each tween is worked
// out from the state at the time of the call.
class CameraArmTweenHelper : public Object, public ICameraArmTweenHelper {
public:
    using Interfaces = Types<ICameraArmTweenHelper>;

    // The provider and the translator are required and must outlive the helper. The mode and the
    // table may be missing, which only costs the preferred distance.
    CameraArmTweenHelper(const CameraArmTweenerProvider& cameraArmTweenerProvider,
                         const ICoordTranslator& coordTranslator, Optional<ICurrentGameMode> currentGameMode,
                         Optional<CameraConfigTable> cameraConfigTable)
        : _cameraArmTweenerProvider(cameraArmTweenerProvider),
          _coordTranslator(coordTranslator),
          _currentGameMode(currentGameMode),
          _cameraConfigTable(cameraConfigTable) {}

    Task<> TweenAsync(const GMeter2& rootPosition, float duration) override;
    Task<> TweenAsync(const GMeter2& rootPosition, Vector2 cameraOffset, float duration) override;
    Task<> TweenAsync(const XZ& position, float duration) override;
    Task<> TweenWithPreferredDistanceAsync(const XZ& position, float duration) override;

    // Gives 0 without a mode.
    bool TryGetPreferredCameraDistance(float& preferredDistance) const;

private:
    // Runs once, when the tween is requested, so the target stays fixed while the camera moves.
    XZ ToFloating(const GMeter2& position) const { return XZ(_coordTranslator.ToFloating(position).ToUnit2F()); }

    const CameraArmTweenerProvider& _cameraArmTweenerProvider;
    const ICoordTranslator& _coordTranslator;
    const Optional<ICurrentGameMode> _currentGameMode;
    const Optional<CameraConfigTable> _cameraConfigTable;
};

}
