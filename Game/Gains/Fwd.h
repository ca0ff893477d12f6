#pragma once

#include "Framework/Widgets/Fwd.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Framework {
enum class GainEffectType;
}

// What the player sees of a gain: it flies to its place on the screen, which shows the new amount only then.
namespace Nimb::Game {

using Framework::GainEffectType;

}
