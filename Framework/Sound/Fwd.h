/*
 * Declares sound types by name, so headers can refer to them without definitions.
 */
#pragma once

#include "Engine/Sound/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Engine {
class TextAsset;
}

namespace Nimb::Framework {

class EventReference;
class GameBgmPlayer;
class Preference;
class SoundPlayer;
struct IDayNightPhaseProvider;
struct UserSoundConfig;

}
