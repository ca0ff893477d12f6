#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Geometry/Zone.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Explore/Fwd.h"

// Which zones lie below the camera.
namespace Nimb::Game {

// Looks somewhat beyond the edges of the screen.
class StreamingZoneAreaRasterizer {
public:
    explicit StreamingZoneAreaRasterizer(const Data::VillageExploreSettings& settings);

    // Appends the zones under the part of the view that lies between two heights.
    void Calculate(const Camera& camera, float minEquatorY, float maxEquatorY, std::vector<FZone2>& result) const;

private:
    float _expandRatio;
};

class StreamingZoneAreaProvider {
public:
    StreamingZoneAreaProvider(const CameraArm& cameraArm, const StreamingZoneAreaRasterizer& rasterizer)
        : _cameraArm(cameraArm), _rasterizer(rasterizer) {}

    std::vector<FZone2> Calculate() const;

private:
    const CameraArm& _cameraArm;
    const StreamingZoneAreaRasterizer& _rasterizer;
};

// Tells when the camera sees new zones, or sees them from another distance.
class StreamingZoneAreaChangeDetector : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;
    StreamingZoneAreaChangeDetector(const CameraArm& cameraArm, const StreamingZoneAreaProvider& areas,
                                    const VillageExploreStreamerEventBus& events)
        : _cameraArm(cameraArm), _areas(areas), _events(events) {}

    void Tick() override;

private:
    const CameraArm& _cameraArm;
    const StreamingZoneAreaProvider& _areas;
    const VillageExploreStreamerEventBus& _events;
    std::vector<FZone2> _lastRenderArea;
    float _lastCameraDistance = 0;
};

}
