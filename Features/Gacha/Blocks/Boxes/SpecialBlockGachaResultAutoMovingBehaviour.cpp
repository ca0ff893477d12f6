/*
 * Moves a target each frame, either turning it about y or bobbing it along y. A tween brings
 * _velocity up from zero, and OnUpdate uses that value as the turning speed or as the pace of the
 * wave's clock.
 */
#include "Features/Gacha/Blocks/Boxes/SpecialBlockGachaResultAutoMovingBehaviour.h"

#include <cmath>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

void SpecialBlockGachaResultAutoMovingBehaviour::Init(Transform& target, bool isWallPart) {
    _target = target;
    _isWallPart = isWallPart;
    StartTween();
}

void SpecialBlockGachaResultAutoMovingBehaviour::StartTween() {
    // If the component is inactive, the target is kept and OnEnable starts the motion later.
    if (!_target || !IsActiveAndEnabled()) return;
    _start.Kill();
    _velocity = _sineWaveTime = 0;
    // The wave's clock ends at normal pace, 1, and the turn at _rotateVelocity; the default of -6
    // makes a full turn in 60 seconds.
    _start = TweenValue<float>([this] { return _velocity; }, [this](float now) { _velocity = now; },
                               _isWallPart ? 1 : _rotateVelocity, _blendTime);
    _start.SetTarget(*this);
    if (!_isWallPart) _start.SetEase(_easeType);
}

void SpecialBlockGachaResultAutoMovingBehaviour::OnUpdate() {
    if (!_target) return;
    if (_isWallPart) {
        _target->SetLocalPosition({0, _waveAmplitude * std::sin(_sineWaveTime * _waveFrequency), 0});
        // The clock is slowed and not the height, so the wave starts smoothly from the middle. By
        // default it swings 0.05 either way, once in about 2.1 seconds (2π / 3).
        _sineWaveTime += Time::Delta() * _velocity;
    } else {
        _target->SetLocalRotation(_target->LocalRotation() * Quaternion::Euler({0, _velocity * Time::Delta(), 0}));
    }
}

void SpecialBlockGachaResultAutoMovingBehaviour::Describe(
    ComponentRecord<SpecialBlockGachaResultAutoMovingBehaviour>& record) {
    using Self = SpecialBlockGachaResultAutoMovingBehaviour;
    record.Fields<&Self::_rotateVelocity, &Self::_blendTime, &Self::_waveFrequency, &Self::_waveAmplitude,
                  &Self::_easeType>();
}

namespace {
const RegisterComponent<SpecialBlockGachaResultAutoMovingBehaviour>
    registeredSpecialBlockGachaResultAutoMovingBehaviour;
}

}
