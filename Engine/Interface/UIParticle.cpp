/*
 * Draws the particles of several systems as flat quads among the vertices of the canvas.
 * RefreshParticles collects the systems, on enabling or on request, and all other methods work on
 * that list, passing over systems that are gone.
 */
#include "Engine/Interface/UIParticle.h"

#include <cmath>

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<UIParticle> registeredUIParticle;
}

void UIParticle::RefreshParticles() {
    _systems.clear();
    // Inactive systems are collected too, because they may be switched on later; Populate leaves
    // them out until then.
    for (ParticleSystem* system : Owner().GetComponentsInChildren<ParticleSystem>(Inactive::Included)) {
        _systems.emplace_back(system);
    }
}

void UIParticle::Play() {
    for (const auto& system : _systems) {
        // Systems further down have their own entry in the list, so passing the call on to
        // children would reach them repeatedly.
        if (system) system->Play(WithChildren::No);
    }
}
void UIParticle::Stop() {
    for (const auto& system : _systems) {
        if (system) system->Stop(WithChildren::No);
    }
}
void UIParticle::Clear() {
    for (const auto& system : _systems) {
        if (system) system->Clear(WithChildren::No);
    }
}

void UIParticle::Populate(VertexList& vertices) {
    for (const auto& system : _systems) {
        if (system && system->IsActiveAndEnabled()) Add(vertices, *system);
    }
}

void UIParticle::Add(VertexList& vertices, const ParticleSystem& system) const {
    const Matrix4x4 toLocal = GetTransform().WorldToLocalMatrix();
    const bool isLocal = system.SimulationSpace == ParticleSpace::Local;
    // Local particles go through the world into the space of this object. Those simulated in the
    // world need only the second step.
    const Matrix4x4 place = isLocal ? toLocal * system.GetTransform().LocalToWorldMatrix() : toLocal;
    // The x axis stands for the whole scale, without its sign if mirrored. A particle of size 2 at
    // scale 3 gets a half size of 3.
    const float scale = std::abs(place.LossyScale().x);
    for (const Particle& particle : system.Particles()) {
        const Vector2 half = system.SizeOf(particle) * (scale / 2);
        const Color32 color(system.ColorOf(particle) * Color);
        const Vector3 center = place.MultiplyPoint3x4(particle.Position);
        const float sine = std::sin(particle.Rotation * DegreesToRadians);
        const float cosine = std::cos(particle.Rotation * DegreesToRadians);
        // Takes -1 or 1 for each side, which also gives texture coordinates of 0 or 1. Only the
        // centre went through the matrix, so a tilted system still shows flat quads.
        const auto corner = [&](float x, float y) {
            const Vector2 offset{x * half.x, y * half.y};
            const Vector3 turned{offset.x * cosine - offset.y * sine, offset.x * sine + offset.y * cosine, 0};
            return InterfaceVertex{center + turned, Vector2{x + 1, y + 1} / 2, color, Texture.Get()};
        };
        vertices.AddQuad({corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)});
    }
}

void UIParticle::Describe(ComponentRecord<UIParticle>& record) {
    record.Extends<Graphic>();
    record.Fields<&UIParticle::Texture>();
}

}
