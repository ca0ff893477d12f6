#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Lets covers stay closed until there is a village to see behind them.
class HouseWatch : public Object {
public:
    HouseWatch(const WorldManager& worlds, const ICoordTranslator& coords, Later<IFocusedCellProvider> focusedCell,
               Later<SegmentCombineSystem> details)
        : _worlds(worlds), _coords(coords), _focusedCell(focusedCell), _details(details) {}

    // Until the village before the camera has come, and all buildings in sight have their details. No longer than the
    // given time, as the server may never answer, and not at all above the island.
    Task<> WaitForHouses(double seconds);

private:
    bool AreHousesThere() const;

    const WorldManager& _worlds;
    const ICoordTranslator& _coords;
    // Both ask for the camera, which is not there yet while the scene is built.
    const Later<IFocusedCellProvider> _focusedCell;
    const Later<SegmentCombineSystem> _details;
};

}
