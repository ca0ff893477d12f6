#pragma once

#include <limits>
#include <vector>

#include "Engine/Core/Curve.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Engine {

// One that is made by hand lasts until the system is cleared.
struct Particle {
    Vector3 Position;
    Vector3 Velocity;
    float RemainingLifetime = std::numeric_limits<float>::infinity();
    float StartLifetime = std::numeric_limits<float>::infinity();
    // Free for whoever moves particles by hand.
    Vector3 AxisOfRotation;
    // Degrees.
    float Rotation = 0;
    Vector2 StartSize = Vector2::One;
    Color StartColor = Color::White;
};

// A number drawn anew for each particle.
struct ParticleRange {
    float Min = 0;
    float Max = 0;

    static void Describe(Record<ParticleRange>& record);
};

struct ParticleBurst {
    float Time = 0;
    int Count = 30;

    static void Describe(Record<ParticleBurst>& record);
};

enum class ParticleSpace { Local, World };
enum class ParticleShape { Point, Sphere, Cone, Box };
enum class ParticleStop { Emitting, EmittingAndClear };
enum class WithChildren { No, Yes };
enum class SubEmitterTrigger { Birth, Death };

// Another system that bursts where a particle of this one begins or ends.
struct SubEmitter {
    Handle<ParticleSystem> System;
    SubEmitterTrigger Trigger = SubEmitterTrigger::Death;

    static void Describe(Record<SubEmitter>& record);
};

// Emits particles and moves them until they die. A particle renderer on the same object shows them.
class ParticleSystem : public Component {
public:
    float Duration = 5;
    bool IsLooping = true;
    bool PlayOnAwake = true;
    float SimulationSpeed = 1;
    ParticleSpace SimulationSpace = ParticleSpace::Local;
    ParticleRange StartLifetime{5, 5};
    ParticleRange StartSpeed{5, 5};
    ParticleRange StartSize{1, 1};
    // Stretches the start size.
    Vector2 StartScale = Vector2::One;
    ParticleRange StartRotation;
    Color StartColor = Color::White;
    float Gravity = 0;
    int MaxParticles = 1000;

    // Particles a second, besides the bursts.
    float EmissionRate = 10;
    std::vector<ParticleBurst> Bursts;

    ParticleShape Shape = ParticleShape::Cone;
    float ShapeRadius = 1;
    // Between the axis of a cone, which is forward, and its side.
    float ShapeAngle = 25;
    Vector3 ShapeScale = Vector3::One;

    Gradient ColorOverLifetime;
    Curve SizeOverLifetime;
    std::vector<SubEmitter> SubEmitters;

    // Begins anew once it has stopped.
    void Play(WithChildren children = WithChildren::Yes);
    // Living particles go on unless they are cleared.
    void Stop(WithChildren children = WithChildren::Yes, ParticleStop stop = ParticleStop::Emitting);
    void Clear(WithChildren children = WithChildren::Yes);
    void Emit(int count);
    // Goes ahead by hand, and leaves the system paused.
    void Simulate(float seconds, WithChildren children = WithChildren::Yes, bool restart = true);

    bool IsPlaying() const { return _isPlaying; }
    bool IsEmitting() const { return _isEmitting; }
    // Since it began to play.
    float GetTime() const { return _time; }
    void SetTime(float time) { _time = time; }
    int ParticleCount() const { return static_cast<int>(_particles.size()); }
    const std::vector<Particle>& Particles() const { return _particles; }
    void SetParticles(std::vector<Particle> particles) { _particles = std::move(particles); }
    // As the particle looks at its age.
    Vector2 SizeOf(const Particle& particle) const;
    Color ColorOf(const Particle& particle) const;

    void OnEnable() override;
    void OnUpdate() override;
    // Lets go of its particles, so that nobody waits for them in vain.
    void OnDisable() override;
    static void Describe(ComponentRecord<ParticleSystem>& record);

private:
    template <class Call>
    void ForEach(WithChildren children, Call call);
    void Restart();
    void Step(float seconds);
    void Move(float seconds);
    void EmitDue(float seconds);
    void EmitFrom(Vector3 origin, int count);
    Particle MakeParticle() const;
    void Trigger(SubEmitterTrigger trigger, Vector3 position);

    std::vector<Particle> _particles;
    float _time = 0;
    float _emissionDebt = 0;
    bool _isPlaying = false;
    bool _isEmitting = false;
};

enum class ParticleAlignment { View, Local };

// Shows particles as pictures that face the camera, or that lie in the XY plane of their object.
class ParticleRenderer : public Renderer {
public:
    ParticleAlignment Alignment = ParticleAlignment::View;

    ParticleRenderer();

    Bounds WorldBounds() const override;
    void Collect(DrawList& list) override;
    void DrawNow(const Material& material, int subMesh, int pass) override;

    static void Describe(ComponentRecord<ParticleRenderer>& record);

private:
    // For the view that is active.
    const Mesh& BuildMesh();

    Mesh _mesh;
};

}
