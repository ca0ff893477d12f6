#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Game/Travel/Fwd.h"
#include "World/Camera/Handlers/CameraOwnership.h"

namespace Nimb::Game {

// How far the camera goes away from buildings: by their area in chunks, and by their height in metres.
struct SegmentFocusDistances {
    Handle<const CameraDistanceCurve> ByArea;
    // May be missing.
    Handle<const CameraDistanceCurve> ByHeight;
};

// A handler that is given the camera, and goes when nobody holds the link.
struct FocusCameraLink {
    CameraOwnershipLink Ownership;
    std::shared_ptr<PreserveCameraHandler> Handler;
};

// Makes camera handlers that frame one building each. When one of them is released, the camera stays at the building.
class SegmentFocusCameraFactory : public Object {
public:
    static constexpr float DefaultBlendDuration = 0.6f;

    SegmentFocusCameraFactory(const SegmentFocusDistances& distances, const ICoordTranslator& coords,
                              GlobalCameraGraph& cameraGraph, CameraOwnership& ownership,
                              SegmentRoughHeightCalculator& heights, CameraConfigTable& cameraConfigs);

    // The offset moves the building from the middle of the screen, in parts of its size.
    FocusCameraLink Create(const SegmentRecord& segment, Vector2 viewportOffset,
                           float blendDuration = DefaultBlendDuration) const;
    FocusCameraLink Create(const XZ& center, float distance, Vector2 viewportOffset,
                           float blendDuration = DefaultBlendDuration) const;

    float GetDistanceByArea(const UChunk2& segmentSize) const;
    float GetDistanceByHeight(const SegmentRecord& segment) const;
    float CalcFinalDistance(const SegmentRecord& segment) const;

private:
    const SegmentFocusDistances _distances;
    const ICoordTranslator& _coords;
    GlobalCameraGraph& _cameraGraph;
    CameraOwnership& _ownership;
    SegmentRoughHeightCalculator& _heights;
    const CameraConfig& _cameraConfig;
};

}
