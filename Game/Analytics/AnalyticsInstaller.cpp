/*
 * Adds analytics to the main scene in two steps. BindAnalytics puts the services into the
 * container, and ListenToRequests then resolves the exchange handler and registers it as a
 * listener of the network sender, so the bindings must be there first.
 */
#include "Engine/Injection/Container.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Analytics/ContentsPlay/MypoCustomizationLogContext.h"
#include "Game/Analytics/Context/AppContextProvider.h"
#include "Game/Analytics/Events/FunnelLogger.h"
#include "Game/Analytics/Listeners/GameEventLogging.h"
#include "Game/Analytics/Listeners/GrpcExchangeHandler.h"

namespace Nimb::Game {

namespace {

void BindAnalytics(Container& container) {
    container.BindInterfacesSingle<AdService>();
    container.BindInterfacesSingle<AppContextProvider>().Eager();
    container.BindInterfacesSingle<AppsFlyerLoggingService>().Eager();
    container.BindInterfacesSingle<LogoutLoggingService>().Eager();
    container.BindSingle<ForceQuittedContentsLogService>();
    container.BindSingle<FunnelLoggingService>();
    container.BindSingle<GrpcExchangeHandler>();
}

void ListenToRequests(Scene& scene) {
    Container& container = scene.GetContainer();
    container.Resolve<Network::ISender>().RegisterListener(container.Resolve<GrpcExchangeHandler>());
}

// Constructing this object at static initialization hands both functions over, so nothing here
// calls them by name.
const Framework::RegisterMainScenePart registeredAnalytics("Analytics", &BindAnalytics, &ListenToRequests);

}

}
