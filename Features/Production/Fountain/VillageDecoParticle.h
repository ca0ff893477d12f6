#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Production/Fwd.h"
#include "Model/Events/ActiveFlags.h"

namespace Nimb::Game {

// Petals by day and fireflies by night, now here and now there on the land of the village.
class VillageDecoParticle : public Component, public IVillageDecoParticle {
public:
    // Both last as long as it runs.
    void Run(const VillageRecord& villageRecord, const VillageLayout& villageLayout);
    void Pause() override;
    // Nothing before it has run.
    void Resume() override;

    void OnAwake() override;
    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<VillageDecoParticle>& record);

private:
    Task<> WanderAsync(CancellationToken token);
    void PlayOnRandomSite();

    Handle<ParticleSystem> _dayParticle, _nightParticle;
    // Seconds at one place.
    ParticleRange _playCycleRange{6, 10};

    const VillageRecord* _villageRecord = nullptr;
    const VillageLayout* _villageLayout = nullptr;
    CancellationSource _cts;
};

}
