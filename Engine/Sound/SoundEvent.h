#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Guid.h"
#include "Engine/Sound/Fwd.h"

namespace Nimb::Engine {

struct SoundEventNotFoundException : KeyNotFoundException {
    using KeyNotFoundException::KeyNotFoundException;
};
struct SoundBusNotFoundException : KeyNotFoundException {
    using KeyNotFoundException::KeyNotFoundException;
};
struct SoundBankException : Exception {
    using Exception::Exception;
};

// When a layer is heard. The two others blend into each other at dusk and dawn.
enum class SoundTime { Always, Day, Night };

struct SoundLayer {
    // Among the program's sound files; WAV, OGG or FLAC. None is silence.
    std::string File;
    SoundTime Time = SoundTime::Always;

    static void Describe(Record<SoundLayer>& record);
};

// Something that can be heard, as a bank describes it.
struct SoundEvent {
    // "event:/se/button_tap_general"
    std::string Path;
    Guid Id;
    // Ends by itself; all others go on until they are stopped.
    bool IsOneShot = true;
    bool Is3D = false;
    float MinimumDistance = 1;
    float MaximumDistance = 20;
    // "bus:/se"
    std::string Bus = "bus:/se";
    float Volume = 1;
    // How long it takes to fade out, in seconds.
    float FadeOut = 0.5f;
    std::vector<SoundLayer> Layers;

    static void Describe(Record<SoundEvent>& record);
};

struct SoundBank {
    std::vector<std::string> Buses;
    std::vector<SoundEvent> Events;

    static void Describe(Record<SoundBank>& record);
};

}
