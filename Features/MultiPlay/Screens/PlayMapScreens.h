#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Hears what is said in the room from its first moment on, whichever screens there are, and lets everybody speak.
class PlayMapTalks : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<PlayMapTalks>& record);

private:
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    Container* _container = nullptr;
    IMultiPlayCommunicationBehaviour* _communicationBehaviour = nullptr;
    Subscription _spawns;
};

}
