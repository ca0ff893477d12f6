#pragma once

#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Openers/Buildings.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

// A village without buildings, for the part of its mode that takes taps on them.
struct BuildingTapsOfTest : IMyVillageBuildingRouter {
    explicit BuildingTapsOfTest(Container& container) {
        container.BindSingle<IMyVillageBuildingRouter>(*this);
        container.BindSingle(Segments);
        container.BindSingle<InterruptionManager>();
    }
    Task<> RouteAsync(SegmentGuid) override { return {}; }
    Task<> RouteHomeAsync() override { return {}; }

    SegmentRecordSet Segments;
};

}
