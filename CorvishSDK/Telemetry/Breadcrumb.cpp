/*
 * Turns what happens in the program into events and puts them into the queue of the LogProcessor.
 * The public functions build an event around a Stamp, which reads the ids, game server and
 * contexts of that moment, and Enqueue hands it over. All of them share one Telemetry object,
 * reached through Get. Init starts the LogProcessor, reports the start of the program and
 * subscribes to links, notifications and pauses. When the login session expires, the current
 * session id gives way to the reserved one.
 */
#include "CorvishSDK/Telemetry/Breadcrumb.h"

#include "CorvishSDK/Core/DeepLinks.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Core/State.h"
#include "CorvishSDK/Telemetry/AdEvents.h"
#include "CorvishSDK/Telemetry/LogProcessor.h"
#include "CorvishSDK/Telemetry/LogVersions.h"
#include "CorvishSDK/Telemetry/NativeBreadcrumb.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::CorvishSDK::Breadcrumb {

namespace {

const Cause bySdk{.Source = EventSource::Sdk};

// Takes the player from the login session, where the public Track leaves that to its caller.
void TrackOwn(const std::string& eventName, Properties properties = {}) {
    Track(Mid(), eventName, std::move(properties), bySdk);
}

// Hears of the program's pauses. What waits for the network is kept over the end of the process.
struct PauseListener : IQuintarelGameObjectListener {
    void NotifyApplicationPause(bool isPaused) override {
        if (!isPaused) return TrackOwn("applicationOpened", {{"fromBackground", true}});
        // Queued before the LogProcessor hears of the pause, so that this event is among those it
        // deals with.
        TrackOwn("applicationBackgrounded");
        LogProcessor::OnApplicationPaused();
    }
};

struct Telemetry {
    Telemetry() {
        // The handler keeps a pointer to this object, so the object must stay where it is while
        // the subscription lasts.
        SessionExpired = LoginEventHandler::ABTestSessionExpired().Subscribe([this] { BeginSession(); });
    }

    // With A current and B reserved, the event still goes out with A and the old server. Then B
    // becomes current and a new id is reserved. Tracking later would book the end of the old
    // session on the new one.
    void BeginSession() {
        TrackOwn("fgsSessionExpired");
        FgsId = std::exchange(ReservedFgsId, Guid::New().ToString());
        GameServer.clear();
    }

    std::string GameServer;
    std::string FgsId = Guid::New().ToString();
    // Chosen ahead, so that callers of ReservedFgsId can learn the id of the next session before
    // it begins.
    std::string ReservedFgsId = Guid::New().ToString();
    BreadcrumbContext Context;
    DeclaredContext AppContext{"AppContext"};
    DeclaredContext CSContext{"CSContext"};
    PauseListener Pauses;
    // A handler stays subscribed while its Subscription is held here.
    Subscription SessionExpired, LinkOpened, NotificationClicked;
};

Telemetry& Get() { return State<Telemetry>(); }

// Runs when an event is made, not when it is sent. An event that waits in the queue thus keeps the
// session and server in which it arose.
EventStamp Stamp(const std::string& mid, const Cause& cause) {
    Telemetry& telemetry = Get();
    return {.AnonymousId = AnonymousId::ToString(),
            .Mid = mid,
            .FgsId = telemetry.FgsId,
            .GameServer = telemetry.GameServer,
            .Context = telemetry.Context.Get(),
            .AppContext = telemetry.AppContext.Get(),
            .CsContext = telemetry.CSContext.Get(),
            .Source = cause.Source,
            .RequestId = cause.RequestId,
            .UserRequestAction = cause.UserRequestAction};
}

// Declared ahead because this function and Enqueue call each other.
void EnqueueClientLog(const std::string& level, const std::string& message, Properties fields, EventSource source);

void Enqueue(std::shared_ptr<const BreadcrumbEvent> event) {
    auto& queue = LogProcessor::Queue();
    // Passes the event without moving it, since it is needed again below if the queue is full.
    if (queue.TryEnqueue(event)) return;
    // Nobody has sent anything for a long time. The newest events tell the most.
    int count = 0;
    while (queue.TryDequeue()) ++count;
    // The queue has just been emptied, which makes room for this nested call. The note goes in
    // before the new event and so marks the gap where it occurred: after 500 dropped events, it
    // says 500 and the new event follows.
    EnqueueClientLog("error", "Breadcrumb ring buffer was full: all messages has been dropped", {{"messageCnt", count}},
                     EventSource::Sdk);
    queue.Enqueue(event);
}

void EnqueueClientLog(const std::string& level, const std::string& message, Properties fields, EventSource source) {
    Enqueue(std::make_shared<ClientEvent>(Stamp(Mid(), {.Source = source}), level, message, std::move(fields)));
}

void TrackVersion() {
    const std::string versionKey = "quintarel_pref_key_previous_version";
    const std::string buildKey = "quintarel_pref_key_previous_build";
    // The old values must be read before the new ones replace them below. As these are stored at
    // every start, an update is told once.
    const std::string previousVersion = PlayerPreferences::GetString(versionKey);
    const std::string previousBuild = PlayerPreferences::GetString(buildKey);
    const std::string version = ApplicationInfo::Version();
    const std::string build = NativeDeviceInfo::GetBuildNumber();
    PlayerPreferences::SetString(versionKey, version);
    PlayerPreferences::SetString(buildKey, build);
    if (previousVersion.empty() && previousBuild.empty()) {
        TrackOwn("applicationInstalled", {{"version", version}, {"build", build}});
    } else if (ParseInt(previousBuild).value_or(0) < ParseInt(build).value_or(0)) {
        TrackOwn("applicationUpdated", {{"previousVersion", previousVersion},
                                        {"previousBuild", previousBuild},
                                        {"version", version},
                                        {"build", build}});
    }
}

// Moving the subscription into a local variable ends it when the function returns, not while its
// handler is still running. Of the parameter "shop?item=3", only "shop" is told; without a
// question mark, the whole text is.
void HandleLink(const std::string& scheme, const std::string& parameter) {
    // Only the first link of a run is told. What follows the question mark may be meant for the game alone.
    const Subscription subscription = std::move(Get().LinkOpened);
    TrackOwn("deepLinkOpened", {{"scheme", scheme}, {"parameter", parameter.substr(0, parameter.find('?'))}});
}

}

void Init() {
    Telemetry& telemetry = Get();
    // Without a host object, pauses are not reported, but the rest of the start goes on.
    if (auto* host = QuintarelGameObject::Instance()) host->AddListener(telemetry.Pauses);
    // Comes before the first event, and the opening is tracked before an installation or update.
    LogProcessor::Init();
    TrackOwn("applicationOpened", {{"fromBackground", false}});
    TrackVersion();
    telemetry.LinkOpened = CustomLinkHandler::OnApplicationOpenedByCustomLink().Subscribe(&HandleLink);
    telemetry.NotificationClicked =
        PushNotificationManager::SubscribeOnClicked([](const std::string&) { TrackOwn("pushNotificationTapped"); });
    // Later events take the id from the device.
    NativeDeviceInfo::InitAdvertisingId([](const std::string&, bool, const std::string&) {});
    BreadcrumbManager::Initialize();
}

void Identify(const std::string& mid, const std::string& eventName, Properties traits, const Cause& cause) {
    Enqueue(AnalyticsEvent::Identify(Stamp(mid, cause), eventName, std::move(traits)));
}
void Track(const std::string& mid, const std::string& eventName, Properties properties, const Cause& cause) {
    Enqueue(AnalyticsEvent::Track(Stamp(mid, cause), eventName, std::move(properties)));
}
void Screen(const std::string& mid, const std::string& name, Properties properties, const Cause& cause) {
    Enqueue(AnalyticsEvent::Screen(Stamp(mid, cause), name, std::move(properties)));
}
void Alias(const std::string& mid, const std::string& previousId, const Cause& cause) {
    Enqueue(AnalyticsEvent::Alias(Stamp(mid, cause), previousId));
}

void TrackAd(const std::string& mid, const AdEventProperties& properties) {
    Properties all = properties.Properties;
    // Written into the copy, so the caller's properties stay as they are.
    all.Set("adStatus", ToAttributeString(properties.Status));
    Track(mid, "inAppAd", std::move(all), bySdk);
}

void Funnel(const FunnelEvent& funnelEvent) {
    const std::string& version = LogVersions::Get().funnelVersion;
    Log::L("funnel event : " + funnelEvent.FunnelName + " " + version);
    Properties properties{
        {"funnelName", funnelEvent.FunnelName},         {"funnelCode", funnelEvent.FunnelCode},
        {"funnelStatus", EnumName(funnelEvent.Status)}, {"funnelContents", funnelEvent.FunnelContents},
        {"funnelSeq", funnelEvent.FunnelSeq},           {"funnelVersion", version}};
    // Player and request come from the funnel event, but the source is fixed to the SDK.
    const Cause cause{funnelEvent.RequestId, funnelEvent.UserRequestAction, EventSource::Sdk};
    Enqueue(AnalyticsEvent::Funnel(Stamp(funnelEvent.Mid, cause), "funnel", std::move(properties)));
}

// The three functions for messages differ only in the level they pass on.
void LogMessage(const std::string& message, Properties fields, EventSource source) {
    EnqueueClientLog("info", message, std::move(fields), source);
}
void LogWarning(const std::string& message, Properties fields, EventSource source) {
    EnqueueClientLog("warning", message, std::move(fields), source);
}
void LogError(const std::string& message, Properties fields, EventSource source) {
    EnqueueClientLog("error", message, std::move(fields), source);
}

// Asks the login session on each call, so events follow a change of player without any update
// here.
std::string Mid() { return LoginData::Session().Member().mid; }
std::string GameServer() { return Get().GameServer; }
// Holds until the session expires, when BeginSession clears it. After that it has to be set again.
void SetGameServer(const std::string& name) { Get().GameServer = name; }
std::string FgsId() { return Get().FgsId; }
std::string ReservedFgsId() { return Get().ReservedFgsId; }
void UpdateAFContext(const AFData& data) { Get().Context.UpdateAFContext(data); }
void UpdatePlatformContext() { Get().Context.UpdatePlatformContext(); }
// Returns a reference, so what the caller declares in it reaches the events stamped from then on.
DeclaredContext& AppContext() { return Get().AppContext; }
DeclaredContext& CSContext() { return Get().CSContext; }

}
