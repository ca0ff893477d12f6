#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

struct IForceUIMoveService;

// Asks whether the player wants to call a new Pipo, and leads to the gate.
class ForceUIMovePopupOpener : public Object {
public:
    ForceUIMovePopupOpener(CommonPopupOpener& commonPopupOpener, Framework::Alert& alert,
                           Optional<IForceUIMoveService> forceUIMoveService)
        : _commonPopupOpener(commonPopupOpener), _alert(alert), _forceUIMoveService(forceUIMoveService) {}

    Task<> AskAndGoToPipoGachaPanelAsync();
    // For the secret of a Pipo.
    Task<> AskAndGoToPipoGachaPanelForSecretUnlockAsync();

private:
    Task<bool> AskAsync(TextKey description);

    CommonPopupOpener& _commonPopupOpener;
    Framework::Alert& _alert;
    Optional<IForceUIMoveService> _forceUIMoveService;
};

}
