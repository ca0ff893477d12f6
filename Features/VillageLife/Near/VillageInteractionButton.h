#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// Lets the player talk to whom he means, or use it. Hidden while there is nothing.
class VillageInteractionButton : public Component {
public:
    void HandleClickInteractionButton();

    void OnStart() override;
    static void Describe(ComponentRecord<VillageInteractionButton>& record);

private:
    enum class Kind { Talk, Use, Open };

    Kind KindOf(SceneObject& object) const;
    void HandleOnInteractableObjectChanged(SceneObject* object, SceneObject* previous);
    void HandleOnEnableStateChanged(SceneObject* object, bool isEnabled);
    void HandleOnBeginStun(PipoCharacterController& pipo);
    void HandleOnEndStun(PipoCharacterController& pipo);
    void UpdateVisibility();

    // Whether it can be used just now, and what the player does with it.
    Handle<Framework::SimpleFSMController> _buttonFSMController, _kindFSMController;
    VillageInteractionObjectManager* _manager = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    PipoInteractor* _interactor = nullptr;
    bool _hasObject = false, _isStunned = false;
};

}
