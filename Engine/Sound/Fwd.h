/*
 * Declares the sound types by name for headers that need no definitions.
 */
#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class SoundDevice;
class SoundInstance;
class SoundListener;
class SoundVoice;
struct SoundEvent;

}
