/*
 * Binds the mail box service into a container and registers a HUD button that opens the mail box
 * popup by name.
 */
#include "Features/Mail/Box/MailBoxPopupInstaller.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Mail/Box/MailBoxServant.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Hud/TabBar/HudButtons.h"

namespace Nimb::Game {

void MailBoxPopupInstaller::InstallBindings(Container& container) { container.BindInterfacesSingle<MailBoxServant>(); }

namespace {

const RegisterComponent<MailBoxPopupInstaller> registeredMailBoxPopupInstaller;
// The opener is resolved inside the callback, since static registration has no container at hand.
const RegisterHudButton mailButton("Mail", [](Container& container) {
    container.Resolve<Framework::PopupOpener>().OpenAsync("UIMailBoxPopup");
});

}

}
