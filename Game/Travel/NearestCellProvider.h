/*
 * Offers one cell through an interface, so that readers need not know how it is found. Get and
 * Tick both go straight to a wrapped FocusedCellProvider, built from the coordinate translator and
 * the camera arm.
 */
#pragma once

#include "Game/Travel/Fwd.h"
#include "World/Streaming/FocusedCellProvider.h"

namespace Nimb::Game {

struct INearestCellProvider {
    virtual ~INearestCellProvider() = default;
    virtual GCell2 Get() const = 0;
};

// The cell that is nearest to the camera.
class NearestCellProvider : public Object, public INearestCellProvider, public ITickable {
public:
    using Interfaces = Types<INearestCellProvider, ITickable>;
    NearestCellProvider(const ICoordTranslator& coords, const CameraArm& cameraArm) : _focused(coords, cameraArm) {}

    GCell2 Get() const override { return _focused.Get(); }
    void Tick() override { _focused.Tick(); }

private:
    FocusedCellProvider _focused;
};

}
