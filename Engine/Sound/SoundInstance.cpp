/*
 * Keeps the time of a played event and drives the voices of its layers with it. A SoundInstance is
 * a handle that shares one state with its copies. Start, Advance and End change the position, the
 * fade and the flags of that state, and Mix turns them into gains and places for the voices.
 * Releasing sets a flag and stops nothing, so a released sound still advances to its end.
 */
#include "Engine/Sound/SoundInstance.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/Transform.h"
#include "Engine/Sound/SoundInstanceState.h"

namespace Nimb::Engine {

float SoundInstanceState::Length() const {
    float length = 0;
    // Layers without a voice count as 0, so an event with no voices has length 0.
    for (const Layer& layer : layers) length = std::max(length, layer.voice ? layer.voice->Length() : 0);
    return length;
}

void SoundInstanceState::Start() {
    // A position that was set before the start holds; a second start begins anew.
    if (isPlaying) position = 0;
    isPlaying = true;
    isFading = false;
    fade = 1;
    for (const Layer& layer : layers) {
        if (layer.voice) layer.voice->PlayFrom(position);
    }
}

void SoundInstanceState::Stop(SoundStop mode) {
    if (!isPlaying) return;
    // Without a fade time it ends at once, which also keeps Advance from dividing by zero.
    if (mode == SoundStop::AllowFadeOut && event.FadeOut > 0) {
        isFading = true;
    } else {
        End();
    }
}

void SoundInstanceState::End() {
    isPlaying = false;
    isFading = false;
    // A start after the end begins at 0 again, unless a position is set in between.
    position = 0;
    for (const Layer& layer : layers) {
        if (layer.voice) layer.voice->Stop();
    }
}

void SoundInstanceState::Advance(float seconds) {
    if (!isPlaying) return;
    position += seconds;
    const float length = Length();
    if (isFading) fade -= seconds / event.FadeOut;
    // A one-shot of length 0 ends at its first advance.
    if (fade <= 0 || (event.IsOneShot && position >= length)) {
        End();
    } else if (length > 0 && position >= length) {
        // Keeps what ran over the end: 1.9 seconds in a loop of 1 second go on at 0.9.
        position = std::fmod(position, length);
    }
}

void SoundInstanceState::Mix(float busGain, float isDay) {
    for (const Layer& layer : layers) {
        if (!layer.voice) continue;
        // Day and night shares add up to 1, so at an isDay of 0.25 night layers get 0.75.
        const float share = layer.time == SoundTime::Always ? 1 : layer.time == SoundTime::Day ? isDay : 1 - isDay;
        layer.voice->SetGain(event.Volume * busGain * std::max(fade, 0.0f) * share);
        if (place) layer.voice->SetPosition(place->Position());
    }
}

bool SoundInstance::IsValid() const { return _state && !_state->isReleased; }
bool SoundInstance::IsPlaying() const { return _state && _state->isPlaying; }

void SoundInstance::Start() const {
    if (IsValid()) _state->Start();
}
void SoundInstance::Stop(SoundStop mode) const {
    if (IsValid()) _state->Stop(mode);
}
void SoundInstance::Release() const {
    if (_state) _state->isReleased = true;
}

const SoundEvent& SoundInstance::Event() const {
    if (!IsValid()) throw InvalidOperationException("The sound was released.");
    return _state->event;
}

int SoundInstance::TimelineMilliseconds() const { return IsValid() ? static_cast<int>(_state->position * 1000) : 0; }

void SoundInstance::SetTimelineMilliseconds(int milliseconds) const {
    if (!IsValid()) return;
    _state->position = static_cast<float>(milliseconds) / 1000;
    // While stopped the position is just kept, for Start to begin there.
    if (!_state->isPlaying) return;
    for (const auto& layer : _state->layers) {
        if (layer.voice) layer.voice->PlayFrom(_state->position);
    }
}

void SoundInstance::AttachTo(const Transform& transform) const {
    if (IsValid()) _state->place = &transform;
}
void SoundInstance::Detach() const {
    if (IsValid()) _state->place = nullptr;
}

}
