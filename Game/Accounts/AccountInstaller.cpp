/*
 * Binds the account services in two groups, one for the project's container and one for that of
 * the main scene.
 */
#include "Game/Accounts/AccountInstaller.h"

#include "Engine/Injection/Container.h"
#include "Game/Accounts/CorvishAutoLoginDaemon.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Accounts/PushNotificationWrap.h"
#include "Game/Accounts/SettingsWraps.h"

namespace Nimb::Game::AccountInstaller {

void InstallProjectServices(Container& project) {
    // All texts come from the tables of the SDK from here on.
    static const CorvishLocalization localization;
    // Built from the localization above, so it has to come second. Both are static, so a repeated
    // call binds again but registers no second table.
    static const RegisterLocalization registeredLocalization(localization);
    project.BindInterfacesSingle<DeepLinkListener>();
    project.BindInterfacesSingle<CorvishLoginState>();
    project.BindSingle<PushNotificationBadgeReset>().Eager();
}

void InstallMainScene(Container& container) {
    container.BindInterfacesSingle<CorvishAutoLoginDaemon>().Eager();
    container.BindInterfacesSingle<PushNotificationWrap>();
    container.BindSingle<LoginManagerBridge>();
}

}
