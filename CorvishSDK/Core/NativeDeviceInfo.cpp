/*
 * Asks Java classes of the Android plugin about the device and for the ids that belong to it. The
 * two ids that go through Cached and the installation's id are kept once an answer is not empty,
 * while the other facts are asked for at each call. The installation's id also brings word of
 * whether it was just created, which is passed on to listeners. NativeJavaClass fetches the
 * running activity once and hands it to the plugin.
 */
#include "CorvishSDK/Core/NativeDeviceInfo.h"

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/NativeBridge.h"

namespace Nimb::CorvishSDK {

namespace {

NativeObject& DeviceInfo() { return Native::Class("com.quintarel.plugin.util.NativeDeviceInfo"); }

struct DeviceIds {
    std::string SemiDeviceId, AppInstalledId, QuintarelId;
    bool IsFirstCreated = false;
    Event<> OnFirstCreated;
};

// An empty answer is asked for again.
template <class Ask>
const std::string& Cached(std::string& id, Ask ask) {
    if (id.empty()) id = ask();
    return id;
}

}

namespace NativeDeviceInfo {

std::string SemiDeviceId() {
    return Cached(State<DeviceIds>().SemiDeviceId, [] { return DeviceInfo().Call<std::string>("getAndroidId"); });
}
std::string GetBuildNumber() { return DeviceInfo().Call<std::string>("getBuildNumber"); }
std::string GetManufacturer() { return DeviceInfo().Call<std::string>("getManufacturer"); }
std::string GetCarrier() { return DeviceInfo().Call<std::string>("getCarrier"); }
float GetDensity() { return DeviceInfo().Call<float>("getDensity"); }
std::string GetCurrentTimeZoneInIANA() { return DeviceInfo().Call<std::string>("getCurrentTimeZoneInIANA"); }
std::string GetCountryISOCode() { return DeviceInfo().Call<std::string>("getCountryISOCode"); }
bool HasHPEFeature() { return DeviceInfo().Call<bool>("hasHPEFeature"); }
bool IsBluetoothEnabled() { return DeviceInfo().Call<bool>("isBluetoothEnabled"); }
int GetScreenWidth() { return DeviceInfo().Call<int>("getScreenWidth"); }
int GetScreenHeight() { return DeviceInfo().Call<int>("getScreenHeight"); }
int GetSurfaceViewWidth() { return DeviceInfo().Call<int>("getSurfaceViewWidth"); }
int GetSurfaceViewHeight() { return DeviceInfo().Call<int>("getSurfaceViewHeight"); }
AndroidConfigurationKeyboard GetAndroidConfigurationKeyboard() {
    // The plugin's number is taken over unchanged, so the values of the enum have to match the
    // numbers that the plugin returns.
    return static_cast<AndroidConfigurationKeyboard>(DeviceInfo().Call<int>("getConfigurationKeyboard"));
}

}

namespace AppInstalledId {

std::string Get() {
    DeviceIds& ids = State<DeviceIds>();
    if (!ids.AppInstalledId.empty()) return ids.AppInstalledId;
    // An object that goes along with the call and brings back a second answer, whether the id was
    // created just now. The "$" is Java's way to name a class inside another.
    const NativeReference flag = Native::New("com.quintarel.plugin.identifier.AppInstalledId$IsFirstCreated");
    ids.AppInstalledId = Native::Class("com.quintarel.plugin.identifier.AppInstalledId").Call<std::string>("get", flag);
    // A copy made before the listeners run, so the caller gets this id whatever they do.
    const std::string id = ids.AppInstalledId;
    if (flag->Call<bool>("get")) {
        // Id and flag are both set before the event, so a listener can ask for either of them.
        ids.IsFirstCreated = true;
        // Raised within the call that fetches the id. Whoever subscribes later learns of it
        // through FirstCreated.
        ids.OnFirstCreated();
    }
    return id;
}
bool FirstCreated() { return State<DeviceIds>().IsFirstCreated; }
Event<>& OnFirstCreated() { return State<DeviceIds>().OnFirstCreated; }

}

namespace QuintarelId {

std::string Get() {
    return Cached(State<DeviceIds>().QuintarelId,
                  [] { return Native::Class("com.quintarel.plugin.identifier.QuintarelId").Call<std::string>("get"); });
}

}

namespace DeviceTrait {

std::vector<std::string> GetList() {
    try {
        if (NativeDeviceInfo::HasHPEFeature()) return {"google_aop"};
    } catch (const NativeException&) {
        // A device that cannot say has none.
    }
    return {};
}
// An empty text if the device has no trait.
std::string Get() { return Join(",", GetList()); }

}

namespace NativeJavaClass {

namespace {

struct GameActivity {
    NativeReference Current;
};

}

void Init() {
    GameActivity& activity = State<GameActivity>();
    // Once an activity is known, further calls change nothing. If there was none yet, the next
    // call tries again.
    if (activity.Current) return;
    activity.Current = Native::Class("com.nimb.engine.Player").Get<NativeReference>("currentActivity");
    Native::Class("com.quintarel.plugin.base.CurrentActivity").Call("set", activity.Current);
}
// Null until Init has found an activity.
NativeReference CurrentActivity() { return State<GameActivity>().Current; }
NativeReference GetLaunchActivityIntent() {
    const NativeReference activity = CurrentActivity();
    // Without an activity there is no intent either, and callers have to expect null.
    return activity ? activity->Call<NativeReference>("getIntent") : nullptr;
}

}

}
