/*
 * Offers the flight to a building as an interface with its implementation. The target can be named
 * by guid, key or record, or be the signature building; each way ends in the same private move,
 * whose task finishes after the given duration.
 */
#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Game/Travel/Fwd.h"

namespace Nimb::Game {

// Moves the camera to one of the player's buildings, and gives its middle. Throws a KeyNotFoundException for a building
// that is not there.
struct ISegmentFocusCameraTweener {
    virtual ~ISegmentFocusCameraTweener() = default;
    virtual Task<FMeter2> TweenAsync(SegmentGuid segment, float duration) = 0;
    // To the oldest one of that key.
    virtual Task<FMeter2> TweenAsync(BuildingKey building, float duration) = 0;
    // The default holds only for calls through the interface; the override below has none, so
    // calls through the class must give a duration.
    virtual Task<FMeter2> TweenAsync(const SegmentRecord& segment, float duration = 0.6f) = 0;
    virtual Task<FMeter2> TweenSignatureBuildingAsync(float duration) = 0;
};

class SegmentFocusCameraTweener : public Object, public ISegmentFocusCameraTweener {
public:
    using Interfaces = Types<ISegmentFocusCameraTweener>;
    SegmentFocusCameraTweener(CameraConfigTable& cameraConfigs, const SegmentRecordSet& segments,
                              const ICoordTranslator& coords, CameraSystem& cameraSystem)
        : _cameraConfigs(cameraConfigs), _segments(segments), _coords(coords), _cameraSystem(cameraSystem) {}

    Task<FMeter2> TweenAsync(SegmentGuid segment, float duration) override;
    Task<FMeter2> TweenAsync(BuildingKey building, float duration) override;
    Task<FMeter2> TweenAsync(const SegmentRecord& segment, float duration) override;
    Task<FMeter2> TweenSignatureBuildingAsync(float duration) override;

private:
    // The shared last step. The target is in the floating coordinates that ToFloating gives, and
    // it is also the result of the task.
    Task<FMeter2> MoveAsync(FMeter2 target, float duration);

    CameraConfigTable& _cameraConfigs;
    const SegmentRecordSet& _segments;
    const ICoordTranslator& _coords;
    CameraSystem& _cameraSystem;
};

}
