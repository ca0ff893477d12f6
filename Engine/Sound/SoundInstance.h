#pragma once

#include <memory>

#include "Engine/Sound/SoundEvent.h"

namespace Nimb::Engine {

enum class SoundStop { AllowFadeOut, Immediately };

struct SoundInstanceState;

// One event that is played, or could be. Copies refer to the same one. The default one was never valid.
class SoundInstance {
public:
    SoundInstance() = default;
    explicit SoundInstance(std::shared_ptr<SoundInstanceState> state) : _state(std::move(state)) {}

    // False once it was released.
    bool IsValid() const;
    // All of these do nothing when it is not valid. Starting begins anew, but where the position was set before.
    void Start() const;
    void Stop(SoundStop mode) const;
    // What still plays goes on to its end.
    void Release() const;
    bool IsPlaying() const;

    // Throws an InvalidOperationException when it is not valid.
    const SoundEvent& Event() const;
    int TimelineMilliseconds() const;
    void SetTimelineMilliseconds(int milliseconds) const;
    // Follows the transform until that is destroyed.
    void AttachTo(const Transform& transform) const;
    void Detach() const;

private:
    std::shared_ptr<SoundInstanceState> _state;
};

}
