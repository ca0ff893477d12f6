#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Tells the streamer when the camera sees new cells, or sees them from another distance.
class StreamingAreaChangeDetector : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;
    StreamingAreaChangeDetector(const CameraArm& cameraArm, const GlobalStreamerState& state,
                                const CellStreamerEventBus& events)
        : _cameraArm(cameraArm), _state(state), _events(events) {}

    void Tick() override;
    bool NeedUpdateRenderArea(const std::vector<FCell2>& area) const;
    bool NeedUpdateCameraDistance(float distance) const;

private:
    // A camera that looks into the distance would flood the streamer.
    static constexpr std::size_t _maxCells = 25;

    const CameraArm& _cameraArm;
    const GlobalStreamerState& _state;
    const CellStreamerEventBus& _events;
    std::vector<FCell2> _area;
    std::unordered_set<FCell2> _lastRenderArea;
    float _lastCameraDistance = 0;
};

}
