/*
 * Connects the game with the device's push manager, for messages from servers as well as for
 * notifications planned on the device. A planned notification goes both to LocalNotificationCache
 * and to the device, and starting, refreshing and iterating first drop the cached ones whose time
 * has come. Tokens and taps reach the game through two events in the shared PushEvents state.
 * Tokens are passed on only after OnInitFirebase, while the tap that started the game waits in the
 * launch data until a first listener subscribes.
 */
#include "CorvishSDK/Core/PushNotificationManager.h"

#include "CorvishSDK/Core/LocalNotificationCache.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/RemoteLoggingManager.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/Push/CloudMessaging.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK::PushNotificationManager {

namespace {

constexpr const char* launchDataKey = "trelmsdk_notification_data";

struct PushEvents {
    Event<const std::string&> OnTokenAvailable, OnClicked;
    Subscription TokenReceived;
};

NativeObject& NativePushManager() {
    // The instance is fetched on the first call only, and later calls reuse the same reference.
    static const NativeReference manager =
        Native::Class("com.corvish.push.PushManager").Call<NativeReference>("getInstance");
    return *manager;
}

void LogPush(const std::string& text) { Log::L("[Quintarel.PushNotificationManager] " + text); }

void Trace(std::string_view operation, std::string_view parameter = {}) {
    RemoteLoggingManager::LogAPITrace("Push", operation, parameter);
}

void HandleToken(const std::string& token) {
    // Whoever has the token can send to this device, so it is not logged.
    Trace("onTokenReceived()");
    if (!token.empty()) EventOnTokenAvailable()(token);
}

void Schedule(const LocalPushNotificationData& data) {
    NativePushManager().Call("scheduleLocalPush", data.notificationId, data.fireDateUtc.Milliseconds(), data.title,
                             data.body, data.textColor, data.iconResName, data.soundResName, data.tag);
}

// The notification that started the game stands in the device's launch data, and is taken out there.
void LazyGetNotificationData() {
    // NativeJavaClass::Init has to come before the first listener, because the intent is null
    // until then and nothing would be delivered.
    const NativeReference intent = NativeJavaClass::GetLaunchActivityIntent();
    if (!intent) return;
    const auto data = intent->Call<std::string>("getStringExtra", launchDataKey);
    if (data.empty()) return;
    // Taken out before the listeners are told, so that a listener who later becomes the only one
    // again does not get the same tap twice.
    intent->Call("putExtra", launchDataKey, "");
    OnPushClicked(data);
}

}

void Init() { RemoveOutdatedLocalPushNotifications(); }

void OnInitFirebase() {
    LogPush("OnInitFirebase");
    State<PushEvents>().TokenReceived = CloudMessaging::OnTokenReceived().Subscribe(HandleToken);
}

std::string GetPushToken() { return NativePushManager().Call<std::string>("getPushToken"); }
bool IsPushNotificationTurnedOn() {
    return NativePushManager().Call<bool>("isRemoteNotificationEnabled", NativeJavaClass::CurrentActivity());
}
bool AgreeAdDayPush() { return NativePushManager().Call<bool>("isAgreementAdDayPush"); }
void SetAgreeAdDayPush(bool agrees) { NativePushManager().Call("saveAgreementAdDayPush", agrees); }
bool AgreeAdNightPush() { return NativePushManager().Call<bool>("isAgreementAdNightPush"); }
void SetAgreeAdNightPush(bool agrees) { NativePushManager().Call("saveAgreementAdNightPush", agrees); }

bool IsNight(const DateTime& time) {
    constexpr int hour = 3'600'000;
    const CalendarDate date = time.Date();
    // Milliseconds since midnight, compared with both limits. 08:00:00.000 gives 28,800,000 and is
    // still night, one millisecond later is day, and 21:00:00.000 gives 75,600,000 and is night
    // again. The time is not converted, so the caller passes it in the player's zone.
    const int sinceMidnight = date.Hour * hour + date.Minute * 60'000 + date.Second * 1000 + date.Millisecond;
    return sinceMidnight <= 8 * hour || sinceMidnight >= 21 * hour;
}

Event<const std::string&>& EventOnTokenAvailable() { return State<PushEvents>().OnTokenAvailable; }

Subscription SubscribeOnClicked(std::function<void(const std::string& dataJson)> clicked) {
    Event<const std::string&>& event = State<PushEvents>().OnClicked;
    // Subscribing comes first so that the new listener is already there when the launch data is
    // sent out. The listener can therefore be called before this function returns.
    Subscription subscription = event.Subscribe(std::move(clicked));
    if (event.Count() == 1) LazyGetNotificationData();
    return subscription;
}

void OnPushClicked(const std::string& dataJson) {
    Trace("OnPushClicked", dataJson);
    State<PushEvents>().OnClicked(dataJson);
}

void SetLocalNotification(const LocalPushNotificationData& data) {
    Trace("SetLocalNotification()", Json::Write(data));
    LocalNotificationCache::Add(data);
    // Any earlier plan with this id is cancelled before the new one is made. In the opposite order
    // the new plan would be cancelled at once.
    CancelLocalNotification(data.notificationId);
    Schedule(data);
}

// Ends only the device's plan and leaves the cached entry alone. SetLocalNotification relies on
// this, as it has already cached the new data when it calls here.
void CancelLocalNotification(int notificationId) {
    Trace("CancelLocalNotification()", "notificationId : " + std::to_string(notificationId));
    NativePushManager().Call("cancelLocalPush", notificationId);
}

void CancelAllLocalNotifications() {
    LogPush("CancelAllLocalNotifications");
    NativePushManager().Call("cancelAllLocalPush");
}

void RefreshLocalPushNotifications() {
    // This copy must be taken before the cache is cleared, since SetLocalNotification fills the
    // cache again from it, one by one.
    const std::vector<LocalPushNotificationData> kept = RemoveOutdatedLocalPushNotifications();
    CancelAllLocalNotifications();
    LocalNotificationCache::Clear();
    for (const LocalPushNotificationData& data : kept) SetLocalNotification(data);
}

std::vector<LocalPushNotificationData> RemoveOutdatedLocalPushNotifications() {
    std::vector<LocalPushNotificationData> kept = LocalNotificationCache::Read();
    const DateTime now = DateTime::UtcNow();
    // A notification due at exactly this moment counts as outdated too.
    std::erase_if(kept, [&](const LocalPushNotificationData& data) { return data.fireDateUtc <= now; });
    LocalNotificationCache::Save(kept);
    return kept;
}

void IterateLocalNotification(std::function<void(const LocalPushNotificationData&)> iterator) {
    const auto kept = RemoveOutdatedLocalPushNotifications();
    const std::set<int> planned = GetScheduledLocalNotificationIds();
    // Everything is captured by value because the call runs after this function has returned. The
    // iterator thus sees the state at the time of asking, not later changes.
    RunOnMainThread([kept, planned, iterator = std::move(iterator)] {
        for (const LocalPushNotificationData& data : kept) {
            if (planned.contains(data.notificationId)) iterator(data);
        }
    });
}

std::set<int> GetScheduledLocalNotificationIds() {
    const auto ids = NativePushManager().Call<std::vector<int>>("getNotificationIds");
    return {ids.begin(), ids.end()};
}

}
