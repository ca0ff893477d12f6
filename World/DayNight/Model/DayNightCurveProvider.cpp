/*
 * Turns the height of the day, read off a curve, into weights for day, dusk, night and dawn, and
 * names the phase that weighs at least half.
 */
#include "World/DayNight/Model/DayNightCurveProvider.h"

#include <cmath>
#include <numbers>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<DayNightCurveProvider> registeredDayNightCurveProvider;
}

// Ties go against day: half day and half dawn counts as Dawn.
DayNightPhase DayNightPhaseVector::GetPhase() const {
    if (Value.w >= 0.5f) return DayNightPhase::Dawn;
    if (Value.z >= 0.5f) return DayNightPhase::Night;
    return Value.y >= 0.5f ? DayNightPhase::Dusk : DayNightPhase::Day;
}

Vector4 DayNightPhaseCalculator::CalculatePhaseDemux(float height, float progress) {
    // Squared cosine and its complement add up to one, so nothing has to be normalized. Height 0.5
    // gives half day and half twilight, 0 gives twilight alone, and -1 night alone.
    const float cosine = std::cos(height * 0.5f * std::numbers::pi_v<float>);
    const float twilight = cosine * cosine;
    const bool isDay = height > 0;
    const bool isEvening = progress <= 0.5f;
    return {isDay ? 1 - twilight : 0, isEvening ? twilight : 0, isDay ? 0 : 1 - twilight, isEvening ? 0 : twilight};
}

void DayNightCurveProvider::Describe(Record<DayNightCurveProvider>& record) {
    using Self = DayNightCurveProvider;
    record.Fields<&Self::_dayNightCurve, &Self::_keyPhases>();
}

}
