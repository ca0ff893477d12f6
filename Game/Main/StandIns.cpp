/*
 * Supplies plain substitutes for four services, so that whatever depends on them can be made. Each
 * answers with something fixed or does nothing, apart from the island's address, which is read
 * from the village record. Binding goes through one template that skips any contract already
 * bound.
 */
#include "Game/Main/StandIns.h"

#include "Engine/Injection/Container.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/System/Performance/FrameRateThrottler.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Rules/Commits/SegmentSpawnDaemon.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/IIslandMap.h"

namespace Nimb::Game {

namespace {

// Where the player's village lies. Anybody may live there.
struct HomeIsland : Object, Network::IIslandMap {
    using Interfaces = Types<Network::IIslandMap>;
    // Keeps a reference, so the record must outlive this object.
    explicit HomeIsland(const VillageRecord& village) : Village(village) {}
    IslandAddress Address() const override { return Village.CellAddress().IslandAddress(); }
    bool IsVillage(const GCell2&) const override { return true; }
    const VillageRecord& Village;
};

struct RestingCamera : Object, Framework::ICameraArm {
    using Interfaces = Types<Framework::ICameraArm>;
    Vector2 RootVelocity() const override { return {}; }
};

struct EternalDay : Object, Framework::IDayNightPhaseProvider {
    using Interfaces = Types<Framework::IDayNightPhaseProvider>;
    std::optional<DayNightPhase> GetCurrentPhase() const override { return DayNightPhase::Day; }
    // Both events exist so that listeners have something to subscribe to. Nothing here raises
    // them, as the phase stays at day.
    Event<DayNightPhase>& GetOnFirstPhase() override { return First; }
    Event<DayNightPhase, DayNightPhase>& GetOnChangePhase() override { return Change; }
    Event<DayNightPhase> First;
    Event<DayNightPhase, DayNightPhase> Change;
};

struct UndrawnSegments : Object, ISegmentObjects {
    using Interfaces = Types<ISegmentObjects>;
    void Respawn(const GCell2&, const SegmentRecord&, const PipoMannequinRecord&) override {}
    void Destroy(SegmentGuid) override {}
};

template <class StandIn, class Contract>
void Bind(Container& container, Types<Contract>) {
    if (!container.HasBinding<Contract>()) container.BindInterfacesSingle<StandIn>();
}

template <class... StandIn>
void BindMissing(Container& container) {
    (Bind<StandIn>(container, typename StandIn::Interfaces()), ...);
}

}

void StandIns::InstallBindings(Container& container) {
    BindMissing<HomeIsland, RestingCamera, EternalDay, UndrawnSegments>(container);
}

}
