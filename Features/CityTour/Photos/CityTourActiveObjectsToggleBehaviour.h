#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {
class ElementMaskManager;
}

namespace Nimb::Game {

// Empties more than the streets: nobody and nothing is in the picture that is not part of the village. In play rooms
// these are the players.
class CityTourActiveObjectsToggleBehaviour : public Component {
public:
    Event<bool> OnToggled;

    void HandleOnToggled(bool val);

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<CityTourActiveObjectsToggleBehaviour>& record);

private:
    class Hidden;

    Handle<UIActiveVehicleAndPipoToggleBehaviour> _toggleBehaviour;
    // What the player does with his Pipo.
    Handle<SceneObject> _controlPanel;
    Optional<IPlayRoom> _room;
    const PipoCharacterProvider* _character = nullptr;
    Container* _container = nullptr;
    std::shared_ptr<Hidden> _hidden;
    Subscription _toggled;
};

}
