#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Templates.h"
#include "World/Streaming/Explore/Fwd.h"
#include "World/Streaming/Explore/ZoneDispatcher.h"

namespace Nimb::Game {

// Shows the villages of the zones that the camera sees. Lives as long as the world is explored.
class VillageExploreStreamer : public Component {
public:
    void Construct(ICellSimpleRepo& cells);

    // One zone, whatever the camera sees.
    void ForceTriggerDrawZone(const GZone2& zone);
    // What the camera sees now, whether the streamer follows it or not.
    void ForceTriggerDrawRenderArea();

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<VillageExploreStreamer>& record);

private:
    void FollowRenderArea(const std::vector<FZone2>& area);
    void Request(const std::vector<FZone2>& area);

    GlobalStreamerState* _state = nullptr;
    VillageExploreStreamerEventBus* _events = nullptr;
    VillageExploreStorage* _storage = nullptr;
    StreamingZoneAreaProvider* _areas = nullptr;
    ICoordTranslator* _coords = nullptr;
    Engine::Owned<ZoneDispatcher> _dispatcher;
    Subscriptions _subscriptions;
};

// Stands on the template of the streamer and gives it its services.
class VillageExploreStreamerInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<VillageExploreStreamerInstaller>&) {}
};

}
