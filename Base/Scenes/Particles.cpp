/*
 * Polls a particle system once per frame until its particles have appeared, thinned out or gone,
 * and puts a texture on its renderer. The waits read the count anew after NextFrame, so they see
 * only what is true at the turn of a frame. The wait for the first death is the counted wait with
 * a count of one, and FirstDieLastDie pairs it with the wait for an empty system.
 */
#include "Base/Scenes/Particles.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Base {

namespace {
constexpr DebugLogger particleSystemExtensionMethodsLogger{"ParticleSystemExtensionMethods"};
}

Task<> WaitUntilParticleCount0Async(ParticleSystem& particleSystem, CheckExistParticle checkExistParticle) {
    if (checkExistParticle == CheckExistParticle::Yes) {
        do co_await NextFrame();
        while (particleSystem.IsAlive() && particleSystem.ParticleCount() == 0);
    }
    // At least one frame passes before the count is read, even when there are no particles to
    // begin with.
    do co_await NextFrame();
    while (particleSystem.IsAlive() && particleSystem.ParticleCount() > 0);
}

Task<> WaitForDeadParticleCountAsync(ParticleSystem& particleSystem, int count) {
    // Taken before the first wait, so that the end of the whole scene, which cancels, can be told
    // from the end of the system alone, which throws.
    const Handle scene(&particleSystem.Owner().GetScene());
    while (particleSystem.GetTime() == 0) {
        co_await NextFrame();
        // Whoever has waited went with it.
        if (!scene) throw OperationCancelledException();
        if (!particleSystem.IsAlive()) throw MissingObjectException("The particle system was destroyed.");
    }
    // With 10 at the start and a count of 3, the wait ends once 7 or fewer are left.
    const int start = particleSystem.ParticleCount();
    if (start == 0) {
        particleSystemExtensionMethodsLogger.Error(
            "파티클을 재생한지 시간이 좀 되었지만 아직도 아무런 파티클이 없습니다. 대기를 즉시 종료합니다.");
        co_return;
    }
    while (true) {
        co_await NextFrame();
        if (!particleSystem.IsAlive() || start - particleSystem.ParticleCount() >= count) co_return;
        // Reached only when count is greater than start: with 2 at the start and a count of 5 the
        // difference could not grow beyond 2, and the loop would go on as long as the system
        // lives.
        if (particleSystem.ParticleCount() == 0) {
            particleSystemExtensionMethodsLogger.Error(
                "파티클이 없는데도 Task가 끝나지 않았습니다. Task를 즉시 완료합니다.");
            co_return;
        }
    }
}

Task<> WaitForAnyParticleDieAsync(ParticleSystem& particleSystem) {
    return WaitForDeadParticleCountAsync(particleSystem, 1);
}

std::pair<Task<>, Task<>> FirstDieLastDie(ParticleSystem& particleSystem) {
    // Yes is needed here, because a system that has not emitted yet would otherwise count as
    // finished after one frame.
    return {WaitForAnyParticleDieAsync(particleSystem),
            WaitUntilParticleCount0Async(particleSystem, CheckExistParticle::Yes)};
}

void SetParticleMaterial(ParticleSystem& particleSystem, ITextureMaterialPool& pool, Texture* texture) {
    if (!texture) return particleSystemExtensionMethodsLogger.Error(&particleSystem, "주어진 텍스쳐가 null입니다.");
    auto* renderer = particleSystem.GetComponent<ParticleRenderer>();
    Material* material = renderer ? renderer->SharedMaterial() : nullptr;
    if (!material) return particleSystemExtensionMethodsLogger.Error("ParticleSystem 의 material 이 없습니다.");
    renderer->SetSharedMaterial(&pool.Borrow(*material, *texture));
}

}
