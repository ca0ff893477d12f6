#pragma once

#include <chrono>
#include <string>

#include "CorvishSDK/Core/JsonUtil.h"
#include "CorvishSDK/Telemetry/Fwd.h"

namespace Nimb::CorvishSDK {

// Through which campaign a player came, as the attribution service tells it.
struct AFData {
    std::string media_source, campaign, af_siteid, agency, click_time, install_time, uid;
    bool is_first_launch = false;

    // The service writes "null" for what it does not know.
    void SetDefaultValue(const std::string& deviceId);
    static void Describe(Record<AFData>& record);
};

// Fields that the game declares once and then keeps up to date. Only values of the declared type are taken.
class DeclaredContext {
public:
    // The name stands in the log.
    explicit DeclaredContext(std::string name) : _name(std::move(name)) {}

    // Each comes with its first value. Those of an earlier declaration stay as they are.
    void SetFields(const JsonValue::Map& fields);
    void Update(const std::string& key, const JsonValue& value);
    JsonValue Get() const { return _values; }

private:
    std::string _name;
    JsonValue::Map _fields;
    JsonValue::Map _values;
};

// What every event says of the program, the device and the player's way here.
class BreadcrumbContext {
public:
    // The parts that can have changed are read anew.
    JsonValue Get();
    void UpdateAFContext(const AFData& data);
    void UpdatePlatformContext();

private:
    void AddOnce(const char* key, JsonValue (*make)());
    void UpdateDevice();
    void UpdateNetwork();

    std::string _advertisingId;
    std::chrono::steady_clock::time_point _nextLookAtNetwork;
    JsonValue::Map _values;
};

}
