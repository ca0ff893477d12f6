/*
 * Plays a particle system by stepping it by hand, so that processors can move the particles before
 * each step. Play sets the burst and starts PlayRoutine, which calls Simulate once a frame until
 * the duration is over or Stop is called. PositionByLifetimeParticleProcessor mostly works through
 * the velocity, which the step right after it turns into a new position.
 */
#include "World/Graphics/Particles/CustomModuleSystem.h"

#include <algorithm>

#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CustomModuleSystem> registeredCustomModuleSystem;
const RegisterComponent<PositionByLifetimeParticleProcessor> registeredPositionByLifetimeParticleProcessor;

}

void CustomModuleSystem::OnAwake() {
    _particleSystem->PlayOnAwake = false;
    // Remembered because Play sets the radius to 0 for a single particle.
    _shapeRadius = _particleSystem->ShapeRadius;
    _particleSystem->Stop(WithChildren::No, ParticleStop::EmittingAndClear);
}

void CustomModuleSystem::Play(int particleCount) {
    // Ends an earlier routine first, or two would step the same system.
    Stop();
    // Only the first burst gets the count; further ones keep theirs.
    if (_particleSystem->Bursts.empty()) _particleSystem->Bursts.emplace_back();
    _particleSystem->Bursts.front().Count = particleCount;
    // A single one comes from the middle.
    _particleSystem->ShapeRadius = particleCount == 1 ? 0 : _shapeRadius;
    _running = StartRoutine(PlayRoutine());
}

Routine CustomModuleSystem::PlayRoutine() {
    co_yield nullptr;
    // Comes before Initialize, so a listener can still change the simulation space that the
    // processors remember.
    OnStartPlaySystem.Invoke();
    for (const auto& processor : _processors) processor->Initialize(*_particleSystem);
    const float duration = _particleSystem->Duration;
    const bool isLooping = _particleSystem->IsLooping;
    Simulate(0, true);
    float elapsed = 0;
    // With a duration of 1 and frames of 0.4 seconds it steps at 0.4, 0.8 and 1.2, then ends.
    // Particles that would live longer are cleared. A looping system goes on until Stop.
    while (isLooping || elapsed < duration) {
        co_yield nullptr;
        elapsed += Time::Delta();
        Simulate(Time::Delta());
    }
    _particleSystem->Clear();
    _particleSystem->SetTime(0);
    _running = {};
}

void CustomModuleSystem::Simulate(float seconds, bool restart) {
    // Works on a copy, which has to be set back before the step for the new velocities to count.
    std::vector<Particle> particles = _particleSystem->Particles();
    ProcessParticles(particles);
    _particleSystem->SetParticles(std::move(particles));
    _particleSystem->Simulate(seconds, WithChildren::No, restart);
    // The system was stepped without its children, so its sub emitters follow here by the same
    // time. Their particles do not pass through these processors.
    for (const SubEmitter& emitter : _particleSystem->SubEmitters) {
        if (emitter.System) emitter.System->Simulate(seconds, WithChildren::Yes, restart);
    }
}

void CustomModuleSystem::ProcessParticles(std::span<Particle> particles) const {
    for (const auto& processor : _processors) processor->Process(particles);
}

void CustomModuleSystem::Stop() {
    if (!_running.IsRunning()) return;
    _running.Stop();
    _running = {};
    _particleSystem->Clear();
}

void CustomModuleSystem::Describe(ComponentRecord<CustomModuleSystem>& record) {
    using Self = CustomModuleSystem;
    record.Fields<&Self::_particleSystem, &Self::_processors, &Self::OnStartPlaySystem>();
}

void PositionByLifetimeParticleProcessor::Initialize(const ParticleSystem& system) {
    _simulationSpace = system.SimulationSpace;
    _particleSystemTransform = system.GetTransform();
}

void PositionByLifetimeParticleProcessor::Process(std::span<Particle> particles) {
    const Vector3 place = _target->Position();
    // Particles in local space are placed relative to the system: with the system at x 10 and the
    // target at x 12, unturned and unscaled, they head for x 2.
    const Vector3 target =
        _simulationSpace == ParticleSpace::Local ? _particleSystemTransform->InverseTransformPoint(place) : place;
    for (Particle& particle : particles) Move(particle, target);
}

void PositionByLifetimeParticleProcessor::Move(Particle& particle, Vector3 target) const {
    const float remaining = particle.RemainingLifetime;
    particle.Velocity = Vector3::Zero;
    if (remaining < _stayTime) {
        particle.Position = target;
        return;
    }
    // Where it started is kept with the particle.
    Vector3& start = particle.AxisOfRotation;
    // Written anew in each frame of the delay, so the last position before the move counts.
    if (particle.StartLifetime - remaining <= _moveDelayTime) {
        start = particle.Position;
        return;
    }
    // With a lifetime of 1, a delay of 0.2 and a stay of 0.1, the move takes 0.7 seconds; at 0.45
    // remaining, part is 1 - 0.35 / 0.7 = 0.5. The two checks above leave only particles between
    // delay and stay, so moveTime is above 0 here.
    const float moveTime = particle.StartLifetime - _stayTime - _moveDelayTime;
    const float part = std::clamp(1 - (remaining - _stayTime) / moveTime, 0.0f, 1.0f);
    // The depth stays that of the start until the particle is put on the target.
    const Vector3 wanted{start.x + _xCurve.Evaluate(part) * (target.x - start.x),
                         start.y + _yCurve.Evaluate(part) * (target.y - start.y), start.z};
    // The next step of the system brings it there.
    if (Time::Delta() > 0) particle.Velocity = (wanted - particle.Position) / Time::Delta();
}

void PositionByLifetimeParticleProcessor::Describe(ComponentRecord<PositionByLifetimeParticleProcessor>& record) {
    using Self = PositionByLifetimeParticleProcessor;
    record.Fields<&Self::_xCurve, &Self::_yCurve, &Self::_target, &Self::_moveDelayTime, &Self::_stayTime>();
}

}
