#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

// On popups that may come up while the player builds after a plan. The tools for that step back until the popup is
// gone.
class UIBuildTutorialPopupEvent : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIBuildTutorialPopupEvent>& record);

private:
    GameEventBus* _gameEventBus = nullptr;
};

}
