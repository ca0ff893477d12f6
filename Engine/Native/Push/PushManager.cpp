/*
 * Registers a native class that keeps scheduled notifications and the player's agreements in the
 * notification file. The constructor ties method names to members, which the bridge then calls by
 * name. Changes go through one helper that loads, edits and saves, while queries load the file
 * afresh, so the object holds no notification state of its own.
 */
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/Push/Notifications.h"

namespace Nimb::Engine {

namespace {

class PushManager : public NativeObject {
public:
    PushManager() {
        Method("initialize", &PushManager::Initialize);
        Method("getInstance", &PushManager::GetInstance);
        Method("scheduleLocalPush", &PushManager::ScheduleLocalPush);
        Method("cancelLocalPush", &PushManager::CancelLocalPush);
        Method("cancelAllLocalPush", &PushManager::CancelAllLocalPush);
        Method("getNotificationIds", &PushManager::GetNotificationIds);
        Method("getPushToken", &PushManager::GetPushToken);
        Method("isRemoteNotificationEnabled", &PushManager::IsRemoteNotificationEnabled);
        Method("saveAgreementAdDayPush", &PushManager::SaveAgreementAdDayPush);
        Method("saveAgreementAdNightPush", &PushManager::SaveAgreementAdNightPush);
        Method("isAgreementAdDayPush", &PushManager::IsAgreementAdDayPush);
        Method("isAgreementAdNightPush", &PushManager::IsAgreementAdNightPush);
    }

private:
    void Initialize(const NativeReference&) {}
    // Works because the bridge makes these objects with make_shared. Asked of the static object,
    // it returns that same object.
    NativeReference GetInstance() { return shared_from_this(); }

    // The last four texts are ignored but still count: CallWith refuses a call that does not bring
    // all eight arguments.
    void ScheduleLocalPush(int id, std::int64_t fireTime, const std::string& title, const std::string& body,
                           const std::string&, const std::string&, const std::string&, const std::string&) {
        Change([&](NotificationFile& file) {
            // An id stands for one notification, so scheduling id 7 again drops the earlier one
            // and puts the new one at the end.
            std::erase_if(file.Notifications, [id](const LocalNotification& other) { return other.Id == id; });
            file.Notifications.push_back({id, fireTime, title, body});
        });
    }
    void CancelLocalPush(int id) {
        // An unknown id changes nothing in the list, though the file is still written.
        Change([id](NotificationFile& file) {
            std::erase_if(file.Notifications, [id](const LocalNotification& other) { return other.Id == id; });
        });
    }
    void CancelAllLocalPush() {
        Change([](NotificationFile& file) { file.Notifications.clear(); });
    }
    std::vector<int> GetNotificationIds() {
        std::vector<int> ids;
        for (const LocalNotification& notification : NotificationFile::Load().Notifications) {
            ids.push_back(notification.Id);
        }
        return ids;
    }

    // No server can reach a desktop.
    std::string GetPushToken() { return ""; }
    bool IsRemoteNotificationEnabled(const NativeReference&) { return false; }

    void SaveAgreementAdDayPush(bool agrees) {
        Change([agrees](NotificationFile& file) { file.AgreesToDayPush = agrees; });
    }
    void SaveAgreementAdNightPush(bool agrees) {
        Change([agrees](NotificationFile& file) { file.AgreesToNightPush = agrees; });
    }
    bool IsAgreementAdDayPush() { return NotificationFile::Load().AgreesToDayPush; }
    bool IsAgreementAdNightPush() { return NotificationFile::Load().AgreesToNightPush; }

    // Works on the whole file, so an edit of one value carries the others over unchanged. Two
    // changes must not overlap, or the later save would undo the earlier one; the bridge's rule of
    // calling on the main thread keeps them apart.
    template <class Edit>
    static void Change(Edit edit) {
        NotificationFile file = NotificationFile::Load();
        edit(file);
        file.Save();
    }
};

const RegisterNativeClass<PushManager> registeredPushManager("com.corvish.push.PushManager");

}

}
