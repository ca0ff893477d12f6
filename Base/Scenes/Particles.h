#pragma once

#include <utility>

#include "Base/Scenes/Fwd.h"
#include "Engine/Tasks/Task.h"

// Waits for particles. All of these also end when the system is destroyed.
namespace Nimb::Base {

enum class CheckExistParticle {
    No,
    // Waits for the first ones to appear.
    Yes
};

Task<> WaitUntilParticleCount0Async(ParticleSystem& particleSystem,
                                    CheckExistParticle checkExistParticle = CheckExistParticle::No);
// Of those that there are when it begins. Particles that appear later count against them.
Task<> WaitForDeadParticleCountAsync(ParticleSystem& particleSystem, int count);
Task<> WaitForAnyParticleDieAsync(ParticleSystem& particleSystem);
// The first death and the last.
std::pair<Task<>, Task<>> FirstDieLastDie(ParticleSystem& particleSystem);

// Keeps one copy of a material for each texture.
struct ITextureMaterialPool {
    virtual ~ITextureMaterialPool() = default;
    virtual Material& Borrow(Material& sourceMaterial, Texture& texture) = 0;
};

// Lets the particles show the texture.
void SetParticleMaterial(ParticleSystem& particleSystem, ITextureMaterialPool& pool, Texture* texture);

}
