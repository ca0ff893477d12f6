#pragma once

#include "Base/Geometry/AStar.h"
#include "Features/PipoControl/Taxi/PathMoveBehaviour.h"

namespace Nimb::Game {

struct DroneTaxiRoute {
    // Empty when no way leads there.
    std::vector<CMeter2> Path;
    // Of the outlines of tall buildings.
    Game::HeightInfos HeightInfos;
};

// Finds ways over the player's land and between its tall buildings.
class DroneTaxiRoutePlanner : public Object {
public:
    DroneTaxiRoutePlanner(const DroneTaxiDriveSettings& settings, const PipoControlModeInputModel& inputs,
                          const SegmentRoughHeightCalculator& heights, VillageLayoutRepo& layouts)
        : _settings(settings), _inputs(inputs), _heights(heights), _layouts(layouts) {}

    DroneTaxiRoute Plan(const CMeter2& start, const CMeter2& goal) const;
    // Who stands within a large building begins at the side that looks to where he goes.
    static CMeter2 GetClosestOutlinePos(const CChunkRect& rect, const CMeter2& goal, const CMeter2& start);

private:
    WalkableSpots CalcAStarCandidates(const CMeter2& start, const std::vector<CChunkRect>& obstacles) const;

    const DroneTaxiDriveSettings& _settings;
    const PipoControlModeInputModel& _inputs;
    const SegmentRoughHeightCalculator& _heights;
    VillageLayoutRepo& _layouts;
};

}
