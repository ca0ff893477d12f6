/*
 * Binds the services of the events feature into the container of the main scene and registers the
 * feature's icon glyph. Both registrations are namespace-scope constants, so they run during
 * static initialization and nothing here has to be called by name.
 */
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/LiveOps/Events/Notices/EventDotService.h"
#include "Features/LiveOps/Events/Notices/FriendInvitationEventDaemon.h"
#include "Features/LiveOps/Events/Panel/EventPanelOpener.h"
#include "Features/LiveOps/Events/Panel/EventWays.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindEvents(Container& container) {
    container.BindSingle<EventPanelOpener>();
    container.BindInterfacesAndSelfSingle<EventDotService>();
    container.BindInterfacesSingle<FriendInvitationEventDaemon>().Eager();
    container.BindInterfacesSingle<EventWays>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_Event>();
}

const RegisterSign eventSign("Glyph_Event", 0xF0EF);
const Framework::RegisterMainScenePart registeredEvents("Events", &BindEvents);

}

}
