#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "Engine/Animation/Fwd.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

// Plays one clip at a time, without the states of an animator. Disabled it holds still.
class LegacyAnimation : public Component {
public:
    LegacyAnimation();
    ~LegacyAnimation() override;

    // The first one plays on its own.
    std::vector<std::shared_ptr<AnimationClip>> Clips;
    bool PlaysOnAwake = true;
    bool Loops = true;

    bool IsPlaying() const { return _isPlaying; }
    // The clip of that name, or else the one played last. Does nothing when there is none.
    void Play(std::string_view clip = {});
    // Leaves all where it is, and the clip at its start.
    void Stop();
    void Rewind() { SetNormalizedTime(0); }
    // Shows the present moment at once.
    void Sample();

    // In lengths of the clip.
    float NormalizedTime() const { return _time; }
    void SetNormalizedTime(float time) { _time = time; }

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<LegacyAnimation>& record);

private:
    void Advance();
    static RunningList<LegacyAnimation>& Running();

    std::unique_ptr<Pose> _pose;
    std::size_t _clip = 0;
    float _time = 0;
    bool _isPlaying = false;
};

}
