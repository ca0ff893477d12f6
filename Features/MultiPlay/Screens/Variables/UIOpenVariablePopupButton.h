#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Opens the list of variables, and closes it.
class UIOpenVariablePopupButton : public Component {
public:
    void HandleOnClick();

    void OnStart() override;
    static void Describe(ComponentRecord<UIOpenVariablePopupButton>& record);

private:
    Task<> HandleOnOpenVariablePopupAsync();
    void Refresh() const;

    // Its second state shows that the list is open.
    Handle<SimpleFSMController> _fsmController;
    MultiPlayInGamePopupOpener* _inGamePopupOpener = nullptr;
    Framework::PopupStack* _popupStack = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    Handle<SceneObject> _popup;
    Subscription _closing;
};

}
