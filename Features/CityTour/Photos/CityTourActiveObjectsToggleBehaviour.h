#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
}
namespace Nimb::Game {
class ElementMaskManager;
}

namespace Nimb::Game {

// Takes all who move, and what is not part of the village, out of the picture. In play rooms these are the players.
class CityTourActiveObjectsToggleBehaviour : public Component {
public:
    Event<bool> OnToggled;

    bool IsOn() const { return !_hidden; }
    void HandleClickToggle() { HandleOnToggled(!IsOn()); }
    void HandleOnToggled(bool val);

    void OnDestroy() override { _hidden.reset(); }
    static void Describe(ComponentRecord<CityTourActiveObjectsToggleBehaviour>& record);

private:
    class Hidden;

    Handle<Framework::SimpleFSMController> _fsmController;
    // What the player does with his Pipo.
    Handle<SceneObject> _controlPanel;
    Optional<IPlayRoom> _room;
    const PipoCharacterProvider* _character = nullptr;
    Container* _container = nullptr;
    std::shared_ptr<Hidden> _hidden;
};

}
