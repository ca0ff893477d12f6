/*
 * Asks the device for a permission, a store review or whether an app is installed. A permission
 * request leaves its two callbacks in State, and the native delegate's answer takes them out again
 * on the main thread. A review runs the flow inside the game or opens the store's page, which is
 * also where a refused flow leads.
 */
#include "CorvishSDK/Account/Start/PlayerRequests.h"

#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Native/Device/PlayerQuestions.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/Device.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK {

namespace PermissionChecker {

namespace {

struct PermissionRequest {
    std::function<void()> OnAllow, OnDeny;
};

NativeObject& NativeChecker() { return Native::Class("com.corvish.core.PermissionChecker"); }

void HandleAnswer(bool isAllowed) {
    // Empties the state before the call, so a callback may start a new request without losing it.
    // A second answer finds no callbacks and calls none.
    const PermissionRequest request = std::exchange(State<PermissionRequest>(), {});
    const auto& call = isAllowed ? request.OnAllow : request.OnDeny;
    if (call) call();
    Reports::Track(isAllowed ? "allowedPermission" : "denyPermission");
}

// The device answers on a thread of its own.
struct RequestPermissionDelegate : NativeObject {
    RequestPermissionDelegate() {
        // The native side calls these methods by the texts given here.
        Method("onAllowed", &RequestPermissionDelegate::OnAllowed);
        Method("onDenied", &RequestPermissionDelegate::OnDenied);
    }
    void OnAllowed() {
        // Moves the answer over, so the game's callbacks run on the main thread.
        RunOnMainThread([] { HandleAnswer(true); });
    }
    void OnDenied() {
        RunOnMainThread([] { HandleAnswer(false); });
    }
};

}

bool HasPermission(const std::string& permission) { return NativeChecker().Call<bool>("hasPermission", permission); }

void RequestPermission(const std::string& permission, std::function<void()> onAllow, std::function<void()> onDeny) {
    // Must come before the native call, or a quick answer could find no callbacks.
    State<PermissionRequest>() = {std::move(onAllow), std::move(onDeny)};
    NativeChecker().Call("requestPermission", NativeJavaClass::CurrentActivity(), permission,
                         NativeReference(std::make_shared<RequestPermissionDelegate>()));
}

}

namespace StoreReview {

namespace {

void RedirectToStore() {
    // The bundle id is put straight after the address, so the StorePage setting has to end where
    // the id belongs.
    OpenUrl(ServerEndPoint::InFull(QuintarelSettings::Load().StorePage()) + ApplicationInfo::BundleId());
}

struct ReviewFailure {
    // Kept in State so that the subscription outlasts Init.
    Subscription Requested;
};

Task<> ReviewAsync() {
    const AppReview::ErrorCode asked = co_await AppReview::RequestFlowAsync();
    if (asked != AppReview::ErrorCode::NoError) {
        Log::E("RequestReviewFlow failed : " + EnumName(asked));
        // Only a failed request leads to the store. A failed launch is just logged below.
        co_return RedirectToStore();
    }
    const AppReview::ErrorCode launched = co_await AppReview::LaunchFlowAsync();
    if (launched != AppReview::ErrorCode::NoError) Log::E("LaunchReviewFlow failed : " + EnumName(launched));
}

}

void Init() {
    QuintarelGameObject* host = QuintarelGameObject::Instance();
    // Without a host object nothing is subscribed, and Init does nothing.
    if (host) State<ReviewFailure>().Requested = host->CallbackOnReviewRequestFailed.Subscribe(&RedirectToStore);
}

void OpenRequestReview(Place place) {
    if (place == Place::InGame) {
        // Nobody waits for the task, so its errors show only in the log or as the store's page.
        ReviewAsync();
    } else {
        RedirectToStore();
    }
}

}

bool AppInstallChecker::Check(const std::string& packageName) {
    return Native::Class("com.quintarel.plugin.util.AppInstallChecker").Call<bool>("isAppInstalled", packageName);
}

}
