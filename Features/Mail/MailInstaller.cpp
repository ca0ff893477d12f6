/*
 * Adds mail, links, notices and notifications to the main scene. The static object registeredMail
 * hands over two functions: BindMail fills the container, and BindInterruptions resolves the
 * InterruptionManager from the scene's container and gives it the handlers for links and notices.
 */
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Features/Mail/Box/UnreadMailStatusUpdater.h"
#include "Features/Mail/Links/DeepLinkActions.h"
#include "Features/Mail/Links/DeepLinkInterruptions.h"
#include "Features/Mail/Links/DeepLinkVisits.h"
#include "Features/Mail/Notices/AnnouncementImageRepo.h"
#include "Features/Mail/Notices/UIAnnouncementPopupOpener.h"
#include "Features/Mail/Notices/UIAnnouncementTickerDaemon.h"
#include "Features/Mail/Notifications/PushNotificationDaemon.h"
#include "Features/Mail/Notifications/PushNotificationHandlers.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindLinks(Container& container) {
    container.BindSingle<DeepLinkVisits>();
    // These four are bound by their interface, and DeepLinkInterruptionHandler receives them
    // together as All<IDeepLinkAction>. A new kind of link needs a line here as well as its class.
    container.BindInterfacesSingle<OpenProfileDeepLinkAction>();
    container.BindInterfacesSingle<VisitAttractionDeepLinkAction>();
    container.BindInterfacesSingle<OpenBlueprintDeepLinkAction>();
    container.BindInterfacesSingle<OpenPlayMapDeepLinkAction>();
    container.BindInterfacesAndSelfSingle<DeepLinkInterruptionReserveDaemon>();
}

void BindNotices(Container& container) {
    container.BindSingle<AnnouncementImageRepo>();
    // AnnouncementInterruptionHandler takes the class itself, while others can ask for
    // IAnnouncementPopupOpener. Both get the same instance, and so the same subscription to the
    // feature lock.
    container.BindInterfacesAndSelfSingle<UIAnnouncementPopupOpener>();
    container.BindSingle<UIAnnouncementTickerDaemon>().Eager();
}

void BindNotifications(Container& container) {
    container.BindInterfacesSingle<HomeLevelUpNotificationHandler>();
    container.BindInterfacesSingle<LikeVillageNotificationHandler>();
    container.BindInterfacesSingle<VoteCityRatingNotificationHandler>();
    container.BindInterfacesSingle<PushNotificationDaemon>().Eager();
}

void BindMail(Container& container) {
    container.BindInterfacesAndSelfSingle<UnreadMailStatusUpdater>().Eager();
    BindLinks(container);
    BindNotices(container);
    BindNotifications(container);
}

void BindInterruptions(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& interruptions = container.Resolve<InterruptionManager>();
    // The type must be the one under which the daemon reserves. Under another type the handler
    // would get a foreign argument, and its OnReserved throws on that.
    interruptions.BindHandler<DeepLinkInterruptionHandler>(InterruptionType::DeepLink);
    interruptions.BindHandler<AnnouncementInterruptionHandler>(InterruptionType::Announcement);
}

const RegisterSign playSign("Glyph_PlayCircle", 0xF40C);
// Exists for what its constructor does. Nothing refers to it by name, yet without it neither
// function would be handed over.
const Framework::RegisterMainScenePart registeredMail("Mail", &BindMail, &BindInterruptions);

}

}
