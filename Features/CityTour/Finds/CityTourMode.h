#pragma once

#include <optional>

#include "Base/Scenes/ActiveStack.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/CityTour/Fwd.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Game {

// Hides the player's controls while he opens a box or talks to the Pipo, and tells him when all is found.
class CityTourMode : public Component {
public:
    void HideControlPanel();
    void ShowControlPanel();
    void TryNotify();
    // Anybody who stands there.
    void HandleOnStartDialogue(const std::string&) { HideControlPanel(); }
    void HandleOnEndDialogue(const std::string&) { ShowControlPanel(); }

    void OnStart() override;
    static void Describe(ComponentRecord<CityTourMode>& record);

private:
    bool IsEnabledNotify() const;
    void Notify();

    Handle<SceneObject> _controlPanel;
    CityTourModeEventBus* _eventBus = nullptr;
    VillageInteractionObjectEventBus* _villageInteractionObjectEventBus = nullptr;
    const CityTourModeInputModel* _tour = nullptr;
    const CityTourEntryRewardNotiOpener* _notices = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;

    std::optional<Base::ActiveStack> _controlPanelActiveStack;
    std::optional<Model::CharacterControllerLockScope> _standing;
    // Each may begin before the other has ended.
    int _hideCount = 0;
    bool _isCityTourDoneNotify = false;
};

}
