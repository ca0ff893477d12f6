/*
 * Opens the settings popup through the shared popup opener, on its first tab or on a chosen one,
 * and registers the services of the settings for the main scene. The opener is bound by its
 * interface, the other two services by their own types.
 */
#include "Features/Settings/SettingsPopupOpener.h"

#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Settings/Accounts/QuitGameAccountFlow.h"
#include "Features/Settings/Options/NotificationConsents.h"
#include "Features/Settings/Options/UISettingPopup.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

Task<> SettingsPopupOpener::OpenAsync() {
    co_await PopupViews::OpenAsync<UISettingPopup>(_popupOpener, "UISettingPopup");
}

Task<> SettingsPopupOpener::OpenAsync(SettingPopupTabType tab) {
    const Handle<UISettingPopup> popup = co_await PopupViews::OpenAsync<UISettingPopup>(_popupOpener, "UISettingPopup");
    // It begins on its first tab.
    co_await NextFrame();
    // The handle is tested after the wait, as the popup may have gone during that frame.
    if (popup) popup->SelectTab(tab);
}

namespace {

const Framework::RegisterMainScenePart registeredSettings("Settings", [](Container& container) {
    container.BindInterfacesSingle<SettingsPopupOpener>();
    container.BindSingle<NotificationConsents>();
    container.BindSingle<QuitGameAccountFlow>();
});

}

}
