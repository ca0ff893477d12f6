#pragma once

#include <memory>
#include <string>

#include "Engine/Core/Vector.h"
#include "Engine/Sound/SoundEvent.h"

namespace Nimb::Engine {

// One sound file that is played. The instance that owns it keeps the time; the voice only makes it heard.
class SoundVoice {
public:
    virtual ~SoundVoice() = default;
    // In seconds.
    virtual float Length() const = 0;
    virtual void PlayFrom(float seconds) = 0;
    virtual void Stop() = 0;
    virtual void SetGain(float gain) = 0;
    virtual void SetPosition(Vector3 position) = 0;
};

// Where sounds go. Without one everything runs just the same, unheard.
class SoundDevice {
public:
    // Null, with a log line, when the machine has no sound.
    static std::unique_ptr<SoundDevice> Open();
    virtual ~SoundDevice() = default;

    // Null, with a log line, when the file is missing or damaged.
    virtual std::unique_ptr<SoundVoice> MakeVoice(const SoundEvent& event, const std::string& file) = 0;
    virtual void PlaceListener(Vector3 position, Vector3 forward, Vector3 up) = 0;
};

}
