#pragma once

#include "Game/Gains/GainEffectTargets.h"
#include "Server/Tests/HastyPlayer.h"

namespace Nimb::Server {

using Nimb::Game::GainEffectType;

// Whether a gain of that kind flies to something that the player sees.
inline bool HasPlace(GainEffectType gain) {
    const RectTransform* place = Services().Resolve<Nimb::Game::GainEffectTargetRegistry>().Find(gain);
    return place && place->Owner().IsActiveInHierarchy();
}

}
