/*
 * Declares the mode component that listens to the dialogue events of the village and holds the
 * player back between start and end.
 */
#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageLife/Fwd.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Engine {
class CanvasGroup;
}

namespace Nimb::Game {

// While somebody of the village speaks, the player stands still and his controls give way.
class NPCVillageMode : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<NPCVillageMode>& record);

private:
    void HandleOnStartDialogue(const std::string& name);
    void HandleOnEndDialogue(const std::string& name);

    Handle<CanvasGroup> _pipoControlPanel;
    VillageInteractionObjectEventBus* _villageInteractionObjectEventBus = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;
    // Filled only during a dialogue. Its destruction gives up the lock, so destroying the
    // component in mid-dialogue does so as well.
    std::optional<Model::CharacterControllerLockScope> _dialogue;
};

}
