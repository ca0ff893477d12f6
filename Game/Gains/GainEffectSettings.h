#pragma once

#include <map>
#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Framework/Screens/Notices/GameServices.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Game {

// How much flies when the player gains something, and when.
class GainEffectSettings : public Asset {
public:
    int GetMaxParticleCount(GainEffectType type) const;
    // In seconds, for things that are gained together.
    float GetMultiEffectDelay(std::size_t index) const;

    // For how long a list of currencies stays that came with an effect, in seconds.
    float TopCurrencyRemainingTime = 1;

    static void Describe(Record<GainEffectSettings>& record);

private:
    int _maxParticleGlobalCount = 10;
    // Of those that have a limit of their own.
    std::map<GainEffectType, int> _maxParticleCounts;
    std::vector<float> _multiEffectDelays{0, 0.15f, 0.3f, 0.45f, 0.6f};
};

}
