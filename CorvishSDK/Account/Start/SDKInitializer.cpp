/*
 * Runs the SDK's start once, as a chain of coroutines: first the Java side, then push messaging,
 * then one step in each frame. Callers who ask before the end are queued in StartUp and are called
 * together once the progress is Done. A call after that only logs a warning and does not run its
 * callback.
 */
#include "CorvishSDK/Account/Start/SDKInitializer.h"

#include <vector>

#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/Start/PlayerRequests.h"
#include "CorvishSDK/Core/LocalizationManager.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Telemetry/AppsFlyerObjectScript.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "CorvishSDK/Telemetry/Timers.h"
#include "Engine/Core/Log.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Native/Push/CloudMessaging.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK::SDKInitializer {

namespace {

enum class Progress { NotStarted, Running, Done };

struct StartUp {
    SDKInitializer::Progress Progress = Progress::NotStarted;
    std::vector<std::function<void()>> Waiting;
};

// Subscribes as soon as it is made, which a step does by asking for its State. The subscription is
// a field so that it lasts as long as that state.
struct InstallationReport {
    Subscription Created = AppInstalledId::OnFirstCreated().Subscribe([] { Reports::Track("appInstalledIdCreated"); });
};

void StartNativePart() {
    NativeJavaClass::Init();
    const NativeReference activity = NativeJavaClass::CurrentActivity();
    Native::Class("com.corvish.core.CorvishSDK").Call("initialize", activity);
    Native::Class("com.corvish.push.PushManager").Call("initialize", activity);
}

// Init runs whatever the check says, and only OnInitFirebase needs Firebase to be available. A
// missing Firebase is logged and the start goes on.
Task<> StartPushAsync() {
    const auto status = co_await CloudMessaging::CheckDependenciesAsync();
    PushNotificationManager::Init();
    if (status == CloudMessaging::DependencyStatus::Available) {
        PushNotificationManager::OnInitFirebase();
    } else {
        Log::E("Could not resolve all Firebase dependencies: Unavailable");
    }
}

// One in each frame, so that none of them is held up for long.
const std::vector<void (*)()>& Steps() {
    static const std::vector<void (*)()> steps = {
        [] { QuintarelGameObject::Init(); }, [] { LocalizationManager::OnChangedCurrentLanguage(); },
        [] { State<InstallationReport>(); }, [] { AppsFlyerObjectScript::Init(); },
        [] { LoginManager::Init(); },        [] { Breadcrumb::Init(); },
        [] { ElapsedTimeChecker::Init(); },  [] { StoreReview::Init(); },
    };
    return steps;
}

Task<> StartAsync() {
    StartNativePart();
    co_await StartPushAsync();
    for (const auto step : Steps()) {
        // Without one of them the others are still of use, and somebody waits for the end.
        RunLogged(step);
        co_await NextFrame();
    }
    // Done comes before the callbacks, so that IsInitialized() is already true inside them.
    State<StartUp>().Progress = Progress::Done;
    // The list is moved out first, so the loop walks a vector that nobody else can change.
    for (const auto& waiting : std::exchange(State<StartUp>().Waiting, {})) RunLogged(waiting);
}

}

bool IsInitialized() { return State<StartUp>().Progress == Progress::Done; }

void Initialize(std::function<void()> onAfterInitialize) {
    auto& startUp = State<StartUp>();
    if (startUp.Progress == Progress::Done) {
        Log::W("SDKInitializer.Initialize called more than once. Check your code!");
        return;
    }
    if (onAfterInitialize) startUp.Waiting.push_back(std::move(onAfterInitialize));
    // The exchange yields the old value, so of three calls in a row only the first sees NotStarted
    // and starts the chain. The callback is queued before this, so the start cannot end without
    // it.
    if (std::exchange(startUp.Progress, Progress::Running) == Progress::NotStarted) StartAsync();
}

}
