#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Entities/ComponentSystem.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

class TrainRailData;

// Lays the rails of all buildings in the world.
class TrainRailFactory : public ComponentSystem {
public:
    TrainRailFactory(GameEventBus& events, TrainRailData& data) : _events(events), _data(data) {}

    // Trains on the way go on, with whoever rides on them.
    void Create();
    void ResetTrain();

    void OnCreate() override;

private:
    GameEventBus& _events;
    TrainRailData& _data;
    EntityQuery _buildings;
    Subscriptions _subscriptions;
};

}
