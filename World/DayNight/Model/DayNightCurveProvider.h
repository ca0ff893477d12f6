#pragma once

#include "Base/Types/DayNightPhase.h"
#include "Engine/Core/Curve.h"
#include "Engine/Core/Vector.h"
#include "Engine/Records/Record.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// How much of day (x), dusk (y), night (z) and dawn (w) there is. Together they are one.
struct DayNightPhaseVector {
    Vector4 Value{1, 0, 0, 0};

    DayNightPhase GetPhase() const;
};

namespace DayNightPhaseCalculator {

// The height of the day runs from 1, full day, to -1, full night. What lies between is dusk in the first half of the
// cycle, and dawn in the second.
Vector4 CalculatePhaseDemux(float height, float progress);

}

class DayNightCurveProvider : public Asset {
public:
    Vector4 CalculatePhaseChannels(float progress) const {
        return DayNightPhaseCalculator::CalculatePhaseDemux(_dayNightCurve.Evaluate(progress), progress);
    }
    // When each of the four is at its fullest.
    Vector4 KeyPhases() const { return _keyPhases; }
    static void Describe(Record<DayNightCurveProvider>& record);

private:
    Curve _dayNightCurve;
    Vector4 _keyPhases;
};

}
