/*
 * Puts together links that show a building close up, let it stand out, or both, as the flags ask.
 * The FocusSegment overloads only prepare: they make a camera handler and pick the environment
 * service. Link puts these into effect and stores the way back in a subscription, which Unlink
 * disposes of.
 */
#include "Game/Travel/Focus/SegmentFocusService.h"

#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

void SegmentFocusLink::Link() {
    // Ends an earlier link first, so that linking twice starts afresh and does not pile up.
    Unlink();
    if (_camera.Ownership.IsValid()) _camera.Ownership.Link();
    if (_environment) _environment->Activate(_segmentGuid);
    // Captures copies and not this, so the way back does not depend on where the link object
    // lives, and the copied camera link keeps the handler alive until then.
    _focus = Subscription([camera = _camera, environment = _environment] {
        // At the end of the scene there is nothing left to bring back.
        if (!Scenes::IsLoaded()) return;
        if (camera.Ownership.IsValid()) camera.Ownership.Unlink();
        if (environment) environment->Deactivate();
    });
}

SegmentFocusEnvironmentService* SegmentFocusService::EnvironmentFor(SegmentFocusFlag flag) const {
    return Overlaps(flag, SegmentFocusFlag::Environment) ? &_environment : nullptr;
}

SegmentFocusLink SegmentFocusService::FocusSegment(const SegmentRecord& segment, SegmentFocusFlag flag) {
    return FocusSegment(segment, UsualOffset, flag, SegmentFocusCameraFactory::DefaultBlendDuration);
}

SegmentFocusLink SegmentFocusService::FocusSegment(const SegmentRecord& segment, Vector2 offset, SegmentFocusFlag flag,
                                                   float duration) {
    FocusCameraLink camera;
    if (Overlaps(flag, SegmentFocusFlag::Camera)) camera = _cameras.Create(segment, offset, duration);
    return {std::move(camera), EnvironmentFor(flag), segment.Guid};
}

SegmentFocusLink SegmentFocusService::FocusSegment(const SegmentRecord& segment, const Transform& target,
                                                   SegmentFocusFlag flag) {
    return FocusSegment(segment, CalcViewportOffset(target), flag, SegmentFocusCameraFactory::DefaultBlendDuration);
}

// Needs no record. The centre goes to the camera unconverted, so it must already be in floating
// coordinates.
SegmentFocusLink SegmentFocusService::FocusSegment(SegmentGuid segment, const XZ& center, float distance,
                                                   const Transform& target, SegmentFocusFlag flag, float duration) {
    FocusCameraLink camera;
    if (Overlaps(flag, SegmentFocusFlag::Camera)) {
        camera = _cameras.Create(center, distance, CalcViewportOffset(target), duration);
    }
    return {std::move(camera), EnvironmentFor(flag), segment};
}

Vector2 SegmentFocusService::CalcViewportOffset(const Transform& target) const {
    const Vector3 place = _interfaceCamera.WorldToViewportPoint(target.Position());
    // The middle of the viewport is at 0.5, 0.5. A target at 0.5, 0.3 thus gives 0, -0.2, the same
    // as UsualOffset.
    return {place.x - 0.5f, place.y - 0.5f};
}

}
