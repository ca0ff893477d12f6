#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"

namespace Nimb::Game {

class TrainRailData;
struct TrainSyncMessage;

// Keeps the trains of all players where those of the admin are, since the room has no rails.
class MultiPlayTrainSyncBehaviour : public Component {
public:
    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<MultiPlayTrainSyncBehaviour>& record);

private:
    void SendSyncMessage();
    void HandleTrains(const TrainSyncMessage& message);

    MultiPlayManager* _room = nullptr;
    TrainRailData* _trainRailData = nullptr;
    double _nextSend = 0;
    Subscription _trains;
};

}
