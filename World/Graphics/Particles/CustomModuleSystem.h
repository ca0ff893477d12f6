#pragma once

#include <span>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/EventList.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

// Moves particles in a way that their system does not know.
class ParticleProcessor : public Component {
public:
    // At the beginning of each play.
    virtual void Initialize(const ParticleSystem& system) = 0;
    virtual void Process(std::span<Particle> particles) = 0;
};

// Lets a particle system emit so many particles at once, and leads them through its processors in each frame.
class CustomModuleSystem : public Component {
public:
    EventList OnStartPlaySystem;

    Engine::ParticleSystem& ParticleSystem() const { return *_particleSystem; }
    // What still flies goes.
    void Play(int particleCount);
    void Stop();
    void Simulate(float seconds, bool restart = false);
    void ProcessParticles(std::span<Particle> particles) const;

    void OnAwake() override;
    static void Describe(ComponentRecord<CustomModuleSystem>& record);

private:
    Routine PlayRoutine();

    Handle<Engine::ParticleSystem> _particleSystem;
    std::vector<Handle<ParticleProcessor>> _processors;
    RoutineHandle _running;
    float _shapeRadius = 0;
};

// Leads each particle from where it rests for a while to a target, along two curves.
class PositionByLifetimeParticleProcessor : public ParticleProcessor {
public:
    float MoveDelayTime() const { return _moveDelayTime; }
    void SetMoveDelay(float seconds) { _moveDelayTime = seconds; }
    void SetTarget(Transform& target) { _target = target; }

    void Initialize(const ParticleSystem& system) override;
    void Process(std::span<Particle> particles) override;
    static void Describe(ComponentRecord<PositionByLifetimeParticleProcessor>& record);

private:
    void Move(Particle& particle, Vector3 target) const;

    Curve _xCurve, _yCurve;
    Handle<Transform> _target;
    // Both in seconds: at the beginning of a particle's life, and at its end, when it sits on the target.
    float _moveDelayTime = 0.2f;
    float _stayTime = 0.1f;
    ParticleSpace _simulationSpace{};
    Handle<Transform> _particleSystemTransform;
};

}
