#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Previews/Bubbles/PinLockInScreen.h"

namespace Nimb::Framework {
struct IGainEffectPlayer;
}

namespace Nimb::Game {

// Offers to leave a footprint where the welcome could not do so. It floats over the village and stays on the screen.
class UICityRatingFootprintBubblePresenter : public Component {
public:
    // Before it is shown.
    void Initialize(Mid villageOwnerMid, Vector3 targetWorldPos);
    void HandleClick();

    void OnLateUpdate() override { _pinLockInScreen.Update(); }
    static void Describe(ComponentRecord<UICityRatingFootprintBubblePresenter>& record);

private:
    Task<> VisitAsync();

    Handle<SceneObject> _iconGo;
    // Of the icon while the village is out of sight.
    float _outsideScale = 0.7f;
    Named<Camera, "WorldCamera"> _worldCamera;
    Named<Camera, "UICamera"> _uiCamera;
    Network::ISocialApi* _socialApi = nullptr;
    Transactor* _transactor = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::IGainEffectPlayer* _gainEffectPlayer = nullptr;

    Mid _villageOwnerMid;
    PinLockInScreen _pinLockInScreen;
};

}
