#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tweens/Tween.h"

namespace Nimb::Game {

// Lets what came out of a box turn, or bob up and down if it hangs on walls.
class SpecialBlockGachaResultAutoMovingBehaviour : public Component {
public:
    void Init(Transform& target, bool isWallPart);
    bool Initialized() const { return static_cast<bool>(_target); }
    void StartTween();

    void OnEnable() override { StartTween(); }
    void OnUpdate() override;
    void OnDisable() override { _start.Kill(); }
    static void Describe(ComponentRecord<SpecialBlockGachaResultAutoMovingBehaviour>& record);

private:
    // Degrees in a second.
    float _rotateVelocity = -6;
    float _blendTime = 1;
    float _waveFrequency = 3;
    // In metres.
    float _waveAmplitude = 0.05f;
    Ease _easeType = Ease::Unset;

    Handle<Transform> _target;
    bool _isWallPart = false;
    // Of the turn, or of the wave's own time.
    float _velocity = 0;
    float _sineWaveTime = 0;
    Tween _start;
};

}
