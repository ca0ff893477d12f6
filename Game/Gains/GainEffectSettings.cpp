/*
 * Answers how many pictures a kind of gain may have and how long the n-th of several gains waits,
 * from values that Describe makes known to the asset's record.
 */
#include "Game/Gains/GainEffectSettings.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger gainSettingsLogger("GainEffectSettings");
const RegisterSettings<GainEffectSettings> registeredGainEffectSettings;
}

// A limit of the kind's own wins over the global one, even when it is higher.
int GainEffectSettings::GetMaxParticleCount(GainEffectType type) const {
    const auto found = _maxParticleCounts.find(type);
    return found == _maxParticleCounts.end() ? _maxParticleGlobalCount : found->second;
}

// With the default delays index 2 gives 0.3, while index 7 logs an error and gives the last, 0.6.
// An empty list gives 0.
float GainEffectSettings::GetMultiEffectDelay(std::size_t index) const {
    if (index < _multiEffectDelays.size()) return _multiEffectDelays[index];
    gainSettingsLogger.Error(std::to_string(index) + "에 해당하는 MultiEffectDelays가 없어서 마지막 값을 사용합니다.");
    return _multiEffectDelays.empty() ? 0 : _multiEffectDelays.back();
}

void GainEffectSettings::Describe(Record<GainEffectSettings>& record) {
    using Self = GainEffectSettings;
    record.Field("MaxParticleGlobalCount", &Self::_maxParticleGlobalCount);
    record.Field("MaxParticleCountDictionary", &Self::_maxParticleCounts);
    record.Field("MultiEffectDelays", &Self::_multiEffectDelays);
    record.Field("TopCurrencyRemainingTime", &Self::TopCurrencyRemainingTime);
}

}
