#pragma once

#include <map>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"
#include "Features/MultiPlay/Screens/Players/IUIVisibilityController.h"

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

// Marks on both maps where the others are, unless the rules hide who is who.
class PlayMapPins : public Component, public IUIVisibilityController {
public:
    void OnChangedEnabled(bool value) override;

    void OnStart() override;
    static void Describe(ComponentRecord<PlayMapPins>& record);

private:
    void Mark(MultiPlayPipoController& player);

    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    MultiPlayUIState* _multiPlayUIState = nullptr;
    const MultiPlayManager* _room = nullptr;
    MapMarkers* _markers = nullptr;
    std::map<const MultiPlayPipoController*, Subscription> _pins;
    Subscriptions _news;
};

}
