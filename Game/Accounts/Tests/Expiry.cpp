/*
 * Checks what follows when a session ends during play: a new login behind the loading flag or, if
 * that is refused, a message and a restart. The fixture binds the screens and services into the
 * active scene, logs a guest in and lets the server refuse to refresh the token. Each test then
 * decides whether a new login can succeed, and steps the frames until the effect shows.
 */
#include "CorvishSDK/Account/CorvishEventBus.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Interface/Tests/Fingers.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Accounts/CorvishAutoLoginDaemon.h"
#include "Game/Accounts/LoginWrap.h"
#include "Game/Accounts/Tests/GameAccountTest.h"

namespace Nimb::Game {

namespace {

// A scene in which players have a session that the service ends.
class SessionExpiry : public GameAccountTest {
protected:
    SessionExpiry() {
        // The fixture is built for each test, but the static makes the screens known once per
        // process. The comma gives the variable its value after the call.
        static const bool areScreensKnown = (AddScreens(AssetCatalog::Instance()), true);
        static_cast<void>(areScreensKnown);
        SystemServiceContainer& system = SystemInstaller::InstallInterface(container);
        container.BindSingle(texts);
        container.BindSingle<IGameSceneLoader>(restarts);
        ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
        server.Answer("/v3/login", {Welcome("7")});
        server.Answer("/v3/refresh", {R"({"code":40004})"});
        CorvishSDK::LoginManager::Login(CorvishSDK::LoginPlatform::Guest, Note(), RaiseSessionTokenExpired());
        NextCode();
    }

    Container& container = Scenes::Active().GetContainer();
    // Members are initialised before the body of the constructor runs, so the texts are ready when
    // they are bound there.
    TextRepo texts{std::make_unique<CorvishTextProvider>(folder)};
};

}

TEST_F(SessionExpiry, LogsInAgainOrStartsAnew) {
    auto& loading = container.Resolve<ILoadingFlag>();
    CorvishAutoLoginDaemon daemon(container.Resolve<SystemPopupOpener>(), loading);
    server.Answer("/v3/login/refresh", {Welcome("7")});
    // The second round shows that the daemon still listens after a successful login; the server
    // must have seen one request, then two.
    for (std::size_t times = 1; times <= 2; ++times) {
        CorvishSDK::LoginManager::RequestRefreshAccessToken();
        EXPECT_TRUE(StepUntil([&] { return RequestsTo("/v3/login/refresh").size() == times; }));
        EXPECT_TRUE(loading.IsActive());
        EXPECT_TRUE(StepUntil([] { return CorvishSDK::LoginData::IsLoggedIn(); }));
        EXPECT_FALSE(loading.IsActive());
    }

    // Now the new login is refused as well, so the player has to confirm a message before the
    // restart.
    server.Answer("/v3/login/refresh", {R"({"code":40102})"});
    CorvishSDK::LoginManager::RequestRefreshAccessToken();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("OK") != nullptr; }));
    Fingers::Tap("OK");
    EXPECT_TRUE(StepUntil([&] { return restarts.Count == 1; }));
}

TEST_F(SessionExpiry, IsHeardAgainAfterAFailure) {
    CorvishAutoLoginDaemon daemon(container.Resolve<SystemPopupOpener>(), container.Resolve<ILoadingFlag>());
    // Without an automatic login the expiry leads straight to the message.
    CorvishSDK::LoginManager::ResetAutoLogin();
    Subscription failure = CorvishSDK::CorvishEventBus::OnChangedLoginStatus().Subscribe(
        [] { throw InvalidOperationException("A listener fails."); });
    // The listener throws during this first expiry. Once it is gone, the second must still reach
    // the daemon and open the message.
    RaiseSessionTokenExpired()();
    failure.Dispose();
    RaiseSessionTokenExpired()();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("OK") != nullptr; }));
}

}
