#include "Framework/Pins/PinVisibilityConfigTable.h"

#include <algorithm>
#include <limits>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

const PinVisibilityConfig& PinVisibilityConfigTable::operator[](PinGroupKey key) const {
    const auto found = std::ranges::find(Data, key, &PinVisibilityConfig::Key);
    if (found != Data.end()) return *found;
    throw KeyNotFoundException("No pins are configured for " + EnumName(key));
}

std::pair<int, int> PinVisibilityConfigTable::DistanceRange(PinZoomLevelRange levels) const {
    const auto end = [this](int level) {
        // The last level has no end.
        return level < static_cast<int>(ZoomLevelDistance.size()) ? ZoomLevelDistance[static_cast<std::size_t>(level)]
                                                                  : std::numeric_limits<int>::max();
    };
    return {levels.From > 0 ? end(levels.From - 1) : 0, end(std::max(levels.To, 0))};
}

void PinZoomLevelRange::Describe(Record<PinZoomLevelRange>& record) {
    record.Field("From", &PinZoomLevelRange::From);
    record.Field("To", &PinZoomLevelRange::To);
}

void PinVisibilityConfig::Describe(Record<PinVisibilityConfig>& record) {
    record.Field("Key", &PinVisibilityConfig::Key);
    record.Field("ZoomLevelRange", &PinVisibilityConfig::ZoomLevelRange);
    record.Field("ScaleCurve", &PinVisibilityConfig::ScaleCurve);
    record.Field("Priority", &PinVisibilityConfig::Priority);
}

void PinVisibilityConfigTable::Describe(Record<PinVisibilityConfigTable>& record) {
    record.Field("_data", &PinVisibilityConfigTable::Data);
    record.Field("ZoomLevelDistance", &PinVisibilityConfigTable::ZoomLevelDistance);
    record.Field("Resistance", &PinVisibilityConfigTable::Resistance);
    record.Field("ScaleFactor", &PinVisibilityConfigTable::ScaleFactor);
}

namespace {

const RegisterSettings<PinVisibilityConfigTable> registered;

}

}
