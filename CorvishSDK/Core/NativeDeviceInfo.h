#pragma once

#include <functional>
#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"
#include "Engine/Core/Event.h"

// What the device says of itself. All of it is asked anew each time, except for the ids.
namespace Nimb::CorvishSDK {

namespace NativeDeviceInfo {

enum class AndroidConfigurationKeyboard {
    KEYBOARD_UNDEFINED,
    KEYBOARD_NOKEYS,
    KEYBOARD_QWERTY,
    KEYBOARD_12KEY,
};

std::string SemiDeviceId();
std::string GetBuildNumber();
std::string GetManufacturer();
std::string GetCarrier();
float GetDensity();
// Such as "Asia/Seoul".
std::string GetCurrentTimeZoneInIANA();
std::string GetCountryISOCode();
bool HasHPEFeature();
bool IsBluetoothEnabled();
int GetScreenWidth();
int GetScreenHeight();
int GetSurfaceViewWidth();
int GetSurfaceViewHeight();
AndroidConfigurationKeyboard GetAndroidConfigurationKeyboard();

// With the id for advertisers, whether its owner limits tracking, and what went wrong.
using AdvertisingIdReceived = std::function<void(const std::string& id, bool isLimited, const std::string& error)>;
void InitAdvertisingId(AdvertisingIdReceived received);
// Empty until one was received.
std::string GetAdvertisingId();

}

// The id of this installation.
namespace AppInstalledId {

std::string Get();
// Whether the id was made in this run.
bool FirstCreated();
Event<>& OnFirstCreated();

}

// The id that all of the maker's games on the device share.
namespace QuintarelId {

std::string Get();

}

namespace DevicePlatform {

inline constexpr const char* String = "android";
inline constexpr const char* StoreString = "playstore";

}

namespace DeviceTrait {

// "google_aop" on a computer that runs phone games.
std::vector<std::string> GetList();
std::string Get();

}

enum class AppTrackingStatusType { NOT_DETERMINED, RESTRICTED, DENIED, AUTHORIZED, UNKNOWN };

// Only some phones ask before a game may follow its player. Here there is nothing to ask.
namespace AppTrackingTransparency {

inline AppTrackingStatusType GetCurrentAppTrackingStatusType() { return AppTrackingStatusType::UNKNOWN; }
inline bool ShouldRequestATT() { return GetCurrentAppTrackingStatusType() == AppTrackingStatusType::NOT_DETERMINED; }

}

namespace NativeJavaClass {

// Tells the device's plugins which window is the game's.
void Init();
NativeReference CurrentActivity();
// What the game was started with. Null before Init.
NativeReference GetLaunchActivityIntent();

}

}
