/*
 * Hooks the walk into the main scene through two static registrations, one for its bindings and
 * one for the button that starts it from the current view.
 */
#include "Engine/Injection/Container.h"
#include "Features/PipoControl/Start/PipoControlModeInputFactory.h"
#include "Features/PipoControl/Start/PipoControlModeStarter.h"
#include "Features/PipoControl/Start/PipoStartPositionCalculator.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredPipoControl("PipoControl", [](Container& container) {
    // Bound by its interfaces, because the starter resolves it as IPipoStartPositionCalculator.
    container.BindInterfacesSingle<PipoStartPositionCalculator>();
    container.BindSingle<PipoControlModeInputFactory>();
    container.BindSingle<PipoControlModeStarter>();
});

const RegisterHudButton walkButton("Walk", [](Container& container) {
    container.Resolve<PipoControlModeStarter>().StartHere();
});

}

}
