#pragma once

#include <optional>

#include "Base/Geometry/Rect.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Component.h"
#include "World/Camera/Boundaries/BoundaryWall.h"

namespace Nimb::Game {

struct IRectBoundCameraBoundaryProvider {
    virtual ~IRectBoundCameraBoundaryProvider() = default;
    virtual FChunkRect GetChunkRect() const = 0;
};

// The ground of a building.
class RectBoundCameraSegmentRecordBoundaryProvider : public Object, public IRectBoundCameraBoundaryProvider {
public:
    using Interfaces = Types<IRectBoundCameraBoundaryProvider>;

    RectBoundCameraSegmentRecordBoundaryProvider(const ICoordTranslator& coordTranslator,
                                                 const SegmentRecord& segmentRecord)
        : _coordTranslator(coordTranslator), _segmentRecord(segmentRecord) {}
    FChunkRect GetChunkRect() const override;

private:
    const ICoordTranslator& _coordTranslator;
    const SegmentRecord& _segmentRecord;
};

// Keeps the camera over a rectangle while it is enabled. Without one it does nothing.
class RectBoundCameraBehaviour : public Component, public ICameraBoundary {
public:
    void SetCenterRect(const FChunkRect& rect) { _centerRect = rect; }

    // In chunks. Positive within the rectangle.
    static float CalculateDistanceInChunk(const XZ& rootPosition, const FChunkRect& rect);
    static CameraBoundaryProperties CalculateBoundaryProperties(const CameraState& state, const FChunkRect& rect);

    void PushBack(CameraState& state) override;
    bool TryAttenuationGestureMove(const CameraState& state, XZ& move) override;

    void OnEnable() override;
    void OnDisable() override { _hooks.Dispose(); }
    static void Describe(ComponentRecord<RectBoundCameraBehaviour>& record);

private:
    BoundaryWall Wall() const;

    // In chunks from the border: where a pan stops, and from where it is held up.
    Vector2 _range{-0.3f, 0.2f};
    float _acceleration = 1;
    float _drag = 0.9f;
    float _maxModification = 1;
    CameraSystem* _cameraSystem = nullptr;
    Optional<IRectBoundCameraBoundaryProvider> _cameraBoundaryProvider;
    std::optional<FChunkRect> _centerRect;
    Subscriptions _hooks;
};

}
