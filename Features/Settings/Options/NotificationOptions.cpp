/*
 * Shows and changes the notification consents in the settings popup, as a part of UISettingPopup.
 * Each of the four click handlers names its kind and passes on through ChangeNotifications to a
 * coroutine, which asks NotificationConsents. Only when the change is taken are the buttons drawn
 * again and a notice shown.
 */
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Settings/Options/NotificationConsents.h"
#include "Features/Settings/Options/UISettingPopup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

namespace {

ClientTextKey AnswerTo(NotificationKind kind, bool agrees) {
    using Keys = SettingsPopupTextKeys;
    switch (kind) {
        case NotificationKind::AdsByDay:
            return agrees ? Keys::AdPushNotification_Agree : Keys::AdPushNotification_Disagree;
        case NotificationKind::AdsByNight:
            return agrees ? Keys::NightPushNotification_Agree : Keys::NightPushNotification_Disagree;
        case NotificationKind::Local:
            // The Day keys serve the local notifications here, while advertising by day uses the
            // Ad keys, so do not match kinds and keys by name.
            return agrees ? Keys::DayPushNotification_Agree : Keys::DayPushNotification_Disagree;
        default: return agrees ? Keys::AllPushNotification_Agree : Keys::AllPushNotification_Disagree;
    }
}

}

// The answer serves directly as the state: 0 is off, 1 is on.
void UISettingPopup::ShowNotifications() {
    _allPushNotificationFSMController->SetStateWithoutTransition(_consents->Agrees(NotificationKind::All));
    _adPushNotificationFSMController->SetStateWithoutTransition(_consents->Agrees(NotificationKind::AdsByDay));
    _nightPushNotificationFSMController->SetStateWithoutTransition(_consents->Agrees(NotificationKind::AdsByNight));
    _localPushNotificationFSMController->SetStateWithoutTransition(_consents->Agrees(NotificationKind::Local));
}

void UISettingPopup::ChangeNotifications(NotificationKind kind, int type) {
    // Only 1 agrees; every other number refuses.
    _changing.Run([this, kind, type] { return ChangeNotificationsAsync(kind, type == 1); });
}

Task<> UISettingPopup::ChangeNotificationsAsync(NotificationKind kind, bool agrees) {
    // A refused change ends here without a notice. The buttons were not moved at the click, so
    // they still show the former consents.
    if (!co_await IfAlive(*this, _consents->ChangeAsync(kind, agrees))) co_return;
    // Draws all four, because one change can alter others: refusing the last remaining kind also
    // turns off the button for all.
    ShowNotifications();
    // The player's local time, to be put into the notice with the answer.
    const std::string now = DateTime::UtcNow().ToLocalTime().ToString("yyyy-MM-dd HH:mm:ss");
    _alert->Pop(Format(AnswerTo(kind, agrees), now));
}

void UISettingPopup::HandleOnClickAllPushNotificationButton(int type) {
    ChangeNotifications(NotificationKind::All, type);
}
void UISettingPopup::HandleOnClickAdPushNotificationButton(int type) {
    ChangeNotifications(NotificationKind::AdsByDay, type);
}
void UISettingPopup::HandleOnClickNightPushNotificationButton(int type) {
    ChangeNotifications(NotificationKind::AdsByNight, type);
}
void UISettingPopup::HandleOnClickLocalPushNotificationButton(int type) {
    ChangeNotifications(NotificationKind::Local, type);
}

}
