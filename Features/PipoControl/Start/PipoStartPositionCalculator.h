#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Model {
class SegmentRoughHeightCalculator;
}

namespace Nimb::Game {

struct PipoStartPose {
    Vector3 Position;
    Quaternion Rotation;
};

struct IPipoStartPositionCalculator {
    enum class StartingPositionType { Airport, CameraPosition };

    virtual ~IPipoStartPositionCalculator() = default;
    virtual PipoStartPose CalcStartPositionAndRotation(StartingPositionType type, const VillageRecord& village) = 0;
};

// Where in a village a walk begins.
class PipoStartPositionCalculator : public Object, public IPipoStartPositionCalculator {
public:
    using Interfaces = Types<IPipoStartPositionCalculator>;
    PipoStartPositionCalculator(const CameraArm& cameraArm, const ICoordTranslator& coordTranslator,
                                VillageLayoutRepo& layouts, const SegmentRoughHeightCalculator& heights,
                                const BuildingTable& buildings)
        : _cameraArm(cameraArm),
          _coordTranslator(coordTranslator),
          _layouts(layouts),
          _heights(heights),
          _buildings(buildings) {}

    PipoStartPose CalcStartPositionAndRotation(StartingPositionType type, const VillageRecord& village) override;

private:
    // Before the space port, or else above the building that stands for the village.
    PipoStartPose AtAirport(const VillageRecord& village) const;
    // As near as possible to what the camera looks at, but on the village's own land and beside its buildings.
    PipoStartPose AtCamera(const VillageRecord& village) const;

    const CameraArm& _cameraArm;
    const ICoordTranslator& _coordTranslator;
    VillageLayoutRepo& _layouts;
    const SegmentRoughHeightCalculator& _heights;
    const BuildingTable& _buildings;
};

}
