#pragma once

#include "Engine/Interface/Graphic.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {

// Shows the particle systems of its object and below among the other graphics of the canvas. They take the place of a
// particle renderer.
class UIParticle : public Graphic {
public:
    Handle<Engine::Texture> Texture;

    // To be called when systems were added or removed below.
    void RefreshParticles();
    void Play();
    void Stop();
    void Clear();

    void Populate(VertexList& vertices) override;
    void OnEnable() override { RefreshParticles(); }
    static void Describe(ComponentRecord<UIParticle>& record);

private:
    void Add(VertexList& vertices, const ParticleSystem& system) const;

    std::vector<Handle<ParticleSystem>> _systems;
};

}
