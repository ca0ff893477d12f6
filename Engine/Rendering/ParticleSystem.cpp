/*
 * Emits particles, moves them and removes them when their lifetime is over. OnUpdate steps the
 * system while _isPlaying is set; each step first moves what lives and then, while _isEmitting is
 * set, emits what has become due. Births and deaths go through Trigger, which makes other systems
 * burst at that place. The two flags are separate so that living particles can go on after
 * emission has ended. Positions and velocities are kept in the simulation space, either that of
 * the object or the world.
 */
#include "Engine/Rendering/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Random.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<ParticleSystem> registeredParticleSystem;

constexpr float GravityAcceleration = 9.81f;

float Draw(const ParticleRange& range) { return Random::Range(range.Min, range.Max); }

Vector3 RandomInSphere() {
    Vector3 point;
    // Points outside the sphere are drawn again, which spreads the rest evenly; it takes about two
    // tries on average.
    do {
        point = {Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)};
    } while (point.SquaredLength() > 1);
    return point;
}

}

void ParticleRange::Describe(Record<ParticleRange>& record) {
    using Self = ParticleRange;
    record.Field("min", &Self::Min);
    record.Field("max", &Self::Max);
}

void ParticleBurst::Describe(Record<ParticleBurst>& record) {
    using Self = ParticleBurst;
    record.Field("time", &Self::Time);
    record.Field("count", &Self::Count);
}

void SubEmitter::Describe(Record<SubEmitter>& record) {
    using Self = SubEmitter;
    record.Field("system", &Self::System);
    record.Field("trigger", &Self::Trigger);
}

namespace {

// From 0 to 1.
float AgeOf(const Particle& particle) {
    // Infinity divided by itself is not a number, so particles without an end stay at age 0. With
    // a lifetime of 5 and 2 remaining, the age is 0.6.
    return std::isinf(particle.StartLifetime) ? 0 : 1 - particle.RemainingLifetime / particle.StartLifetime;
}

}

Vector2 ParticleSystem::SizeOf(const Particle& particle) const {
    if (SizeOverLifetime.Keys().empty()) return particle.StartSize;
    return particle.StartSize * SizeOverLifetime.Evaluate(AgeOf(particle));
}

Color ParticleSystem::ColorOf(const Particle& particle) const {
    if (ColorOverLifetime.ColorKeys().empty() && ColorOverLifetime.AlphaKeys().empty()) return particle.StartColor;
    return particle.StartColor * ColorOverLifetime.Evaluate(AgeOf(particle));
}

void ParticleSystem::Describe(ComponentRecord<ParticleSystem>& record) {
    using Self = ParticleSystem;
    record.Field("duration", &Self::Duration);
    record.Field("isLooping", &Self::IsLooping);
    record.Field("playOnAwake", &Self::PlayOnAwake);
    record.Field("simulationSpeed", &Self::SimulationSpeed);
    record.Field("simulationSpace", &Self::SimulationSpace);
    record.Field("startLifetime", &Self::StartLifetime);
    record.Field("startSpeed", &Self::StartSpeed);
    record.Field("startSize", &Self::StartSize);
    record.Field("startScale", &Self::StartScale);
    record.Field("startRotation", &Self::StartRotation);
    record.Field("startColor", &Self::StartColor);
    record.Field("gravity", &Self::Gravity);
    record.Field("maxParticles", &Self::MaxParticles);
    record.Field("emissionRate", &Self::EmissionRate);
    record.Field("bursts", &Self::Bursts);
    record.Field("shape", &Self::Shape);
    record.Field("shapeRadius", &Self::ShapeRadius);
    record.Field("shapeAngle", &Self::ShapeAngle);
    record.Field("shapeScale", &Self::ShapeScale);
    record.Field("colorOverLifetime", &Self::ColorOverLifetime);
    record.Field("sizeOverLifetime", &Self::SizeOverLifetime);
    record.Field("subEmitters", &Self::SubEmitters);
}

template <class Call>
void ParticleSystem::ForEach(WithChildren children, Call call) {
    if (children == WithChildren::No) return call(*this);
    for (ParticleSystem* system : Owner().GetComponentsInChildren<ParticleSystem>(Inactive::Included)) call(*system);
}

void ParticleSystem::Restart() {
    _particles.clear();
    _time = 0;
    _emissionDebt = 0;
    _isEmitting = true;
}

void ParticleSystem::Play(WithChildren children) {
    ForEach(children, [](ParticleSystem& system) {
        // A system that Simulate left paused while emitting goes on from its time; one that has
        // stopped starts at zero. Living particles stay in both cases.
        if (!system._isEmitting) {
            system._time = 0;
            system._emissionDebt = 0;
        }
        system._isEmitting = system._isPlaying = true;
    });
}

void ParticleSystem::Stop(WithChildren children, ParticleStop stop) {
    ForEach(children, [stop](ParticleSystem& system) {
        // _isPlaying stays set, so that OnUpdate still moves the living particles and clears the
        // flag after the last has died.
        system._isEmitting = false;
        // ForEach already visits the children, so each system clears only itself.
        if (stop == ParticleStop::EmittingAndClear) system.Clear(WithChildren::No);
    });
}

void ParticleSystem::Clear(WithChildren children) {
    ForEach(children, [](ParticleSystem& system) { system._particles.clear(); });
}

void ParticleSystem::Simulate(float seconds, WithChildren children, bool restart) {
    ForEach(children, [=](ParticleSystem& system) {
        if (restart) system.Restart();
        system._isPlaying = false;
        // The whole span is a single step, however long it is.
        system.Step(seconds);
    });
}

void ParticleSystem::OnEnable() {
    if (PlayOnAwake) Play(WithChildren::No);
}

void ParticleSystem::OnDisable() {
    Stop(WithChildren::No, ParticleStop::EmittingAndClear);
    _isPlaying = false;
}

void ParticleSystem::OnUpdate() {
    if (!_isPlaying) return;
    Step(Time::Delta());
    if (!_isEmitting && _particles.empty()) _isPlaying = false;
}

void ParticleSystem::Step(float seconds) {
    seconds *= SimulationSpeed;
    // Moving comes first, so that new particles stay at their place of birth and keep their full
    // lifetime until the next step.
    Move(seconds);
    if (_isEmitting) EmitDue(seconds);
}

void ParticleSystem::Move(float seconds) {
    std::vector<Vector3> deaths;
    for (Particle& particle : _particles) {
        // Velocity changes before position: with Gravity 1 and a step of 0.1, it falls by 0.981
        // and the particle by 0.0981. The direction is the y axis of the simulation space.
        particle.Velocity.y -= Gravity * GravityAcceleration * seconds;
        particle.Position += particle.Velocity * seconds;
        // An infinite lifetime stays infinite, so such particles are not removed here.
        particle.RemainingLifetime -= seconds;
        if (particle.RemainingLifetime <= 0) deaths.push_back(particle.Position);
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.RemainingLifetime <= 0; });
    // Runs after the loop and the removal, because a triggered system may in turn emit into this
    // one and change _particles.
    for (const Vector3 position : deaths) Trigger(SubEmitterTrigger::Death, position);
}

void ParticleSystem::EmitDue(float seconds) {
    const float end = _time + seconds;
    int count = 0;
    for (const ParticleBurst& burst : Bursts) {
        // The end is left out so that a burst does not come twice: one at 1.0 is skipped in the
        // step from 0.9 to 1.0 and comes in the step that begins at 1.0.
        if (burst.Time >= _time && burst.Time < end) count += burst.Count;
    }
    // Counts only what is left of the round: at 4.9 of 5 seconds, a step of 0.3 adds emission for
    // 0.1.
    _emissionDebt += EmissionRate * std::min(seconds, Duration - _time);
    const int whole = static_cast<int>(_emissionDebt);
    // The fraction is carried over. At 10 a second and steps of 0.016, each adds 0.16; the seventh
    // reaches 1.12, emits one particle and keeps 0.12.
    _emissionDebt -= static_cast<float>(whole);
    Emit(count + whole);
    _time = end;
    if (_time < Duration) return;
    // The next round begins at zero, so that its bursts come.
    if (IsLooping) {
        _time = 0;
    } else {
        _isEmitting = false;
    }
}

void ParticleSystem::Emit(int count) { EmitFrom({}, count); }

void ParticleSystem::EmitFrom(Vector3 origin, int count) {
    // With 990 of 1000 living, a request for 30 gives 10. The lower limit matters when
    // SetParticles has put in more than MaxParticles.
    const int free = std::max(0, MaxParticles - ParticleCount());
    for (int i = 0; i < std::min(count, free); ++i) {
        Particle particle = MakeParticle();
        // The origin is an offset in this system's simulation space, on top of the place that the
        // shape gave.
        particle.Position += origin;
        _particles.push_back(particle);
        // Uses the local copy, since a triggered system may emit back into this one and make
        // _particles move its storage.
        Trigger(SubEmitterTrigger::Birth, particle.Position);
    }
}

Particle ParticleSystem::MakeParticle() const {
    Vector3 position;
    // Points and boxes keep this direction.
    Vector3 direction = Vector3::Forward;
    if (Shape == ParticleShape::Sphere) {
        position = RandomInSphere();
        direction = position.Normalized();
        position *= ShapeRadius;
    } else if (Shape == ParticleShape::Cone) {
        const float angle = Random::Range(0.0f, 2 * Pi);
        // The root spreads points evenly over the disc: a quarter of them falls within half the
        // radius, which is a quarter of the area.
        const float distance = std::sqrt(Random::Value());
        const Vector3 aside{std::cos(angle) * distance, std::sin(angle) * distance, 0};
        position = aside * ShapeRadius;
        // The tilt grows with the distance from the axis. At an angle of 25 degrees, the rim leans
        // by 25, halfway by about 13 and the center not at all.
        direction = (Vector3::Forward + aside * std::tan(ShapeAngle * DegreesToRadians)).Normalized();
    } else if (Shape == ParticleShape::Box) {
        position = {Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)};
    }
    Particle particle;
    // ShapeScale stretches only where particles begin, not the direction they take.
    particle.Position = position * ShapeScale;
    particle.Velocity = direction * Draw(StartSpeed);
    if (SimulationSpace == ParticleSpace::World) {
        // From here on the particle no longer follows its object; in local space it is left
        // untransformed and does follow.
        particle.Position = GetTransform().TransformPoint(particle.Position);
        particle.Velocity = GetTransform().TransformDirection(particle.Velocity);
    }
    particle.StartLifetime = particle.RemainingLifetime = Draw(StartLifetime);
    // One draw serves both axes, so the proportions of StartScale are kept.
    particle.StartSize = StartScale * Draw(StartSize);
    particle.Rotation = Draw(StartRotation);
    particle.StartColor = StartColor;
    return particle;
}

void ParticleSystem::Trigger(SubEmitterTrigger trigger, Vector3 position) {
    for (const SubEmitter& sub : SubEmitters) {
        // A system that triggered itself at birth would call itself again for each new particle.
        if (!sub.System || sub.Trigger != trigger || sub.System.Get() == this) continue;
        // Its particles would never die.
        if (!sub.System->IsActiveAndEnabled()) continue;
        ParticleSystem& other = *sub.System;
        const Vector3 world =
            SimulationSpace == ParticleSpace::World ? position : GetTransform().TransformPoint(position);
        // MakeParticle already adds the other system's position in world space, so it is taken off
        // here. With that system at x = 10 and the event at x = 12, the origin is 2.
        const Vector3 origin = other.SimulationSpace == ParticleSpace::World
                                   ? world - other.GetTransform().Position()
                                   : other.GetTransform().InverseTransformPoint(world);
        int count = 0;
        // All bursts come at once whatever their time, and the emission rate plays no part: bursts
        // of 30 and 20 give 50.
        for (const ParticleBurst& burst : other.Bursts) count += burst.Count;
        other.EmitFrom(origin, count);
        // The other system then moves its particles by its own updates, or stays paused if this
        // one is being simulated by hand.
        other._isPlaying = _isPlaying;
    }
}

}
