#pragma once

#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Sound/SoundInstance.h"

namespace Nimb::Engine {

struct SoundInstanceState {
    struct Layer {
        SoundTime time;
        std::unique_ptr<SoundVoice> voice;
    };

    void Start();
    void Stop(SoundStop mode);
    void Advance(float seconds);
    // The bus, and how much of the day there is.
    void Mix(float busGain, float isDay);
    void End();
    float Length() const;

    SoundEvent event;
    std::vector<Layer> layers;
    Handle<const Transform> place;
    float position = 0;
    // From 1 down to 0 while it fades out.
    float fade = 1;
    bool isPlaying = false;
    bool isFading = false;
    bool isReleased = false;
};

}
