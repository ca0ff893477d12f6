/*
 * Lets a pair of particle systems wander over the village's owned sites. An endless loop picks a
 * site at random, plays the day or the night system there and waits before it picks again. Run
 * stores the record and layout and starts the loop, Pause clears the particles and cancels it, and
 * Resume starts it afresh.
 */
#include "Features/Production/Fountain/VillageDecoParticle.h"

#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/SceneObjects.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Rendering/Shader.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

void VillageDecoParticle::OnAwake() {
    for (const auto& particle : {_dayParticle, _nightParticle}) LayerHelper::SetLayer(particle->Owner(), EffectLayer);
}

void VillageDecoParticle::Run(const VillageRecord& villageRecord, const VillageLayout& villageLayout) {
    _villageRecord = &villageRecord;
    _villageLayout = &villageLayout;
    Resume();
}

void VillageDecoParticle::Pause() {
    for (const auto& particle : {_dayParticle, _nightParticle}) {
        particle->Stop(WithChildren::Yes, ParticleStop::EmittingAndClear);
    }
    _cts.CancelAndDispose();
}

void VillageDecoParticle::Resume() {
    if (!_villageRecord) return;
    // Resume may come while a loop is still running. Without this, two loops would move the same
    // transform.
    _cts.CancelAndDispose();
    _cts = {};
    WanderAsync(_cts.Token());
}

Task<> VillageDecoParticle::WanderAsync(CancellationToken token) {
    while (true) {
        PlayOnRandomSite();
        // The wait is drawn anew for each site. The token is the only way out of this loop.
        co_await Delay(Random::Range(_playCycleRange.Min, _playCycleRange.Max), token);
    }
}

void VillageDecoParticle::PlayOnRandomSite() {
    const auto& sites = _villageRecord->SiteCleanRecordSet.GetOwnedSites();
    // The next look may find some.
    if (sites.empty()) return;
    // Relies on Range leaving out its upper bound: with 3 sites the offset may be 0, 1 or 2, while
    // 3 would point past the last one.
    const VillageSiteIndex site = *std::next(sites.begin(), Random::Range(0, static_cast<int>(sites.size())));
    GetTransform().SetLocalPosition((*_villageLayout)[site].Center().ToUnit3F());
    // Read once per visit, so a change between day and night shows only at the next site.
    const bool isDay = Shader::Globals().GetVector(Framework::ShaderPropertyIds::GlobalPhase).x > 0;
    (isDay ? _dayParticle : _nightParticle)->Play();
}

void VillageDecoParticle::Describe(ComponentRecord<VillageDecoParticle>& record) {
    using Self = VillageDecoParticle;
    record.Fields<&Self::_dayParticle, &Self::_nightParticle, &Self::_playCycleRange>();
}

namespace {
const RegisterComponent<VillageDecoParticle> registeredVillageDecoParticle;
}

}
