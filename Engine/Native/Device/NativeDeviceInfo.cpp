#include <array>

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Text.h"
#include "Engine/Input/Screen.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/Device.h"

namespace Nimb::Engine {

namespace {

class NativeDeviceInfo : public NativeObject {
public:
    NativeDeviceInfo() {
        Method("getAndroidId", &NativeDeviceInfo::GetId);
        Method("getBuildNumber", &NativeDeviceInfo::GetBuildNumber);
        Method("getManufacturer", &NativeDeviceInfo::GetManufacturer);
        Method("getCarrier", &NativeDeviceInfo::GetCarrier);
        Method("getDensity", &NativeDeviceInfo::GetDensity);
        Method("getCurrentTimeZoneInIANA", &NativeDeviceInfo::GetTimeZone);
        Method("getCountryISOCode", &NativeDeviceInfo::GetCountry);
        Method("hasHPEFeature", &NativeDeviceInfo::IsMissing);
        Method("isBluetoothEnabled", &NativeDeviceInfo::IsMissing);
        for (const char* name : {"getScreenWidth", "getSurfaceViewWidth"}) Method(name, &NativeDeviceInfo::GetWidth);
        for (const char* name : {"getScreenHeight", "getSurfaceViewHeight"}) Method(name, &NativeDeviceInfo::GetHeight);
        Method("getConfigurationKeyboard", &NativeDeviceInfo::GetKeyboard);
    }

private:
    std::string GetId() { return Device::UniqueIdentifier(); }
    std::string GetBuildNumber() { return Replace(Device::ApplicationVersion(), ".", ""); }
    std::string GetManufacturer() { return Device::Manufacturer(); }
    std::string GetCarrier() { return ""; }
    // In units of the 160 dots per inch that phones count from.
    float GetDensity() { return Screen::DotsPerInch() / 160; }
    std::string GetTimeZone() { return DeviceTimeZone(); }
    std::string GetCountry() { return Device::CountryCode(); }
    bool IsMissing() { return false; }
    int GetWidth() { return Screen::Size().x; }
    int GetHeight() { return Screen::Size().y; }
    int GetKeyboard() {
        constexpr int letterKeys = 2;
        return letterKeys;
    }
};

// The operating system that the game was written for. There is no number of it here.
class BuildVersion : public NativeObject {
public:
    BuildVersion() {
        Field("RELEASE", &BuildVersion::_release);
        Field("SDK_INT", &BuildVersion::_number);
    }

private:
    std::string _release = Device::OperatingSystem();
    int _number = 0;
};

class AppInstallChecker : public NativeObject {
public:
    AppInstallChecker() { Method("isAppInstalled", &AppInstallChecker::IsAppInstalled); }

private:
    bool IsAppInstalled(const std::string&) { return false; }
};

const RegisterNativeClass<NativeDeviceInfo> registeredNativeDeviceInfo("com.quintarel.plugin.util.NativeDeviceInfo");
const RegisterNativeClass<BuildVersion> registeredBuildVersion("android.os.Build$VERSION");
const RegisterNativeClass<AppInstallChecker> registeredAppInstallChecker("com.quintarel.plugin.util.AppInstallChecker");

}

}
