/*
 * Works out the focused cell once per tick and keeps it, so that all who call Get between two
 * ticks receive the same cell.
 */
#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

struct IFocusedCellProvider {
    virtual ~IFocusedCellProvider() = default;
    // The cell in the middle of the view.
    virtual GCell2 Get() const = 0;
};

class FocusedCellProvider : public Object, public IFocusedCellProvider, public ITickable {
public:
    using Interfaces = Types<IFocusedCellProvider, ITickable>;
    FocusedCellProvider(const ICoordTranslator& coords, const CameraArm& cameraArm)
        : _coords(coords), _cameraArm(cameraArm) {
        // Gives Get a valid cell before the first tick. The call is qualified because virtual
        // dispatch in a constructor would not reach a derived class anyway.
        FocusedCellProvider::Tick();
    }

    GCell2 Get() const override { return _focused; }
    void Tick() override;

private:
    const ICoordTranslator& _coords;
    const CameraArm& _cameraArm;
    GCell2 _focused;
};

}
