/*
 * Binds one page provider, one item builder and one servant in the container it is given, so that
 * pages resolved from there share them.
 */
#include "Features/LiveOps/Events/Panel/EventPanelInstaller.h"

#include "Data/Tables/Events/EventTableContainer.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Pages/EventPageProvider.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/Screens/Panels/PanelExits.h"

namespace Nimb::Game {

void EventPanelInstaller::InstallBindings(Container& container) {
    // std::ref hands over the installer's own RectTransform itself; a plain argument could end up
    // as a copy.
    container.BindSingle<EventPageProvider>().WithArguments(std::ref(Owner().GetRectTransform()));
    container.BindSingle<EventMemberItemBuilder>();
    container.BindSingle<EventPanelServant>();
}

namespace {
const RegisterComponent<EventPanelInstaller> registeredEventPanelInstaller;
}

}
