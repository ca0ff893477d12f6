/*
 * Receives events and log lines from a plugin written for the device and passes them to Breadcrumb
 * as if the game had made them, but with Sdk as their source. Initialize hands the plugin a
 * delegate whose methods it calls by name. Each call carries plain texts; the delegate copies them
 * and goes over to the main thread, where StringToDictionary turns the JSON text into a map for
 * those calls that have one. ReadMap and ReadValue do the parsing by calling each other for nested
 * values.
 */
#include "CorvishSDK/Telemetry/NativeBreadcrumb.h"

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "Engine/Core/Errors.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/JsonReader.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK {

namespace {

JsonValue ReadValue(JsonReader& reader);

JsonValue::Map ReadMap(JsonReader& reader) {
    JsonValue::Map map;
    reader.ReadObject([&map](std::string_view key, JsonReader& value) { map.Set(std::string(key), ReadValue(value)); });
    return map;
}

JsonValue ReadValue(JsonReader& reader) {
    switch (reader.Kind()) {
        // A null has nothing to read, but the reader must still be moved past it, or the next
        // value would be looked for in the wrong place.
        case JsonKind::Null: reader.Skip(); return {};
        case JsonKind::Bool: return reader.ReadBool();
        case JsonKind::Integer: return reader.ReadInteger();
        case JsonKind::Fraction: return reader.ReadNumber();
        case JsonKind::Text: return reader.ReadText();
        // Arrays leave the switch because the list they fill is declared after it.
        case JsonKind::Array: break;
        case JsonKind::Object: return ReadMap(reader);
    }
    JsonValue::List list;
    reader.ReadArray([&list](JsonReader& item) { list.push_back(ReadValue(item)); });
    return list;
}

// Plugins call it on threads of their own. All events are made on the main thread.
class BreadcrumbAndroidDelegate : public NativeObject {
public:
    BreadcrumbAndroidDelegate() {
        // These names and the order of the parameters are what the plugin calls by, so both sides
        // must change together.
        Method("corvishIdentify", &BreadcrumbAndroidDelegate::Identify);
        Method("corvishTrack", &BreadcrumbAndroidDelegate::Track);
        Method("corvishScreen", &BreadcrumbAndroidDelegate::Screen);
        Method("corvishAlias", &BreadcrumbAndroidDelegate::Alias);
        Method("corvishLogInfo", &BreadcrumbAndroidDelegate::LogInfo);
        Method("corvishLogWarning", &BreadcrumbAndroidDelegate::LogWarning);
        Method("corvishLogError", &BreadcrumbAndroidDelegate::LogError);
    }

private:
    using Text = const std::string&;
    using TellEvent = void (*)(Text mid, Text name, Breadcrumb::Properties properties, const Breadcrumb::Cause& cause);
    using TellLine = void (*)(Text message, Breadcrumb::Properties fields, EventSource source);

    static void Queue(TellEvent tell, Text mid, Text name, Text json, Text requestId, Text userRequestAction) {
        // Capturing by value copies the texts behind the references, which need not outlive the
        // plugin's call. The JSON is parsed inside the lambda, so a failure is logged from the
        // main thread too.
        RunOnMainThread(
            [=] { tell(mid, name, StringToDictionary(json), {requestId, userRequestAction, EventSource::Sdk}); });
    }
    static void Queue(TellLine tell, Text message, Text json) {
        RunOnMainThread([=] { tell(message, StringToDictionary(json), EventSource::Sdk); });
    }

    void Identify(Text mid, Text eventName, Text traits, Text requestId, Text action) {
        Queue(&Breadcrumb::Identify, mid, eventName, traits, requestId, action);
    }
    void Track(Text mid, Text eventName, Text properties, Text requestId, Text action) {
        Queue(&Breadcrumb::Track, mid, eventName, properties, requestId, action);
    }
    void Screen(Text mid, Text name, Text properties, Text requestId, Text action) {
        Queue(&Breadcrumb::Screen, mid, name, properties, requestId, action);
    }
    void Alias(Text mid, Text previousId, Text requestId, Text action) {
        // An alias carries a previous id in place of properties, so it has no JSON to parse and
        // does not fit TellEvent.
        RunOnMainThread([=] { Breadcrumb::Alias(mid, previousId, {requestId, action, EventSource::Sdk}); });
    }
    void LogInfo(Text message, Text fields) { Queue(&Breadcrumb::LogMessage, message, fields); }
    void LogWarning(Text message, Text fields) { Queue(&Breadcrumb::LogWarning, message, fields); }
    void LogError(Text message, Text fields) { Queue(&Breadcrumb::LogError, message, fields); }
};

}

JsonValue::Map StringToDictionary(const std::string& text) {
    if (text.empty()) return {};
    try {
        JsonValue::Map map;
        JsonReader::Read(text, [&map](JsonReader& reader) { map = ReadMap(reader); });
        return map;
    } catch (const Exception&) {
        Log::L("Failed to convert string to dictionary: " + text);
        // Whatever was read before the error is thrown away: a text that breaks off after its
        // first field gives an empty map, not a map of one field.
        return {};
    }
}

void BreadcrumbManager::Initialize(std::string_view plugin) {
    Native::Class(plugin).Call("initialize", NativeReference(std::make_shared<BreadcrumbAndroidDelegate>()));
}

}
