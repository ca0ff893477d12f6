#pragma once

#include <string>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"

namespace Nimb::CorvishSDK {

struct DeviceContext {
    std::vector<std::string> traits;
    std::string manufacturer, model, version;

    static void Describe(Record<DeviceContext>& record);
};

// Tells the maker's services with each request from where it comes.
struct LogContext {
    std::string app_build, app_version, locale_on_game, location_country, os_name, os_version;
    std::vector<std::string> platform;
    std::string store, timezone, anonymous_id, library_version, library_name, fgs_id;
    std::string app_installed_id, quintarel_id, semi_device_id;
    DeviceContext device;

    static LogContext Make();
    static void Describe(Record<LogContext>& record);
};

}
