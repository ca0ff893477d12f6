/*
 * Turns what has happened into JSON for the log service. The BreadcrumbEvent constructor gathers
 * ids and the time, the subclasses add their content, and SerializeToJson later only reads these
 * members and appends one object to the writer. The static makers of AnalyticsEvent differ only in
 * the Content they fill in, and share one serializer. Members are written by hand in a fixed
 * order, each helper putting a comma before its member, so WriteCommonFields has to come first
 * after the brace.
 */
#include "CorvishSDK/Telemetry/BreadcrumbEvent.h"

#include <fmt/format.h>

#include <cstdlib>

#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Guid.h"

namespace Nimb::CorvishSDK {

namespace {

constexpr std::string_view schemaVersion = "1";

// Begins with a comma, so another member must already stand in the object. The name is not escaped
// and must be plain text; the value is encoded.
void Add(std::string& writer, std::string_view name, std::string_view value) {
    writer.append(", \"").append(name).append("\": ");
    JsonUtil::StrEncode(writer, value);
}

void AddMap(std::string& writer, std::string_view name, const JsonValue& map) {
    // Null drops the whole member, name and comma included, so the JSON stays well formed.
    if (map.IsNull()) return;
    writer.append(", \"").append(name).append("\": ");
    JsonUtil::Encode(writer, map);
}

}

std::string TimestampText() {
    const DateTime utc = DateTime::UtcNow();
    const DateTime local = utc.ToLocalTime();
    // The gap between the two clocks in minutes. Nine hours ahead gives 32400000 / 60000 = 540,
    // written "+09:00".
    const auto minutes = static_cast<int>((local.Milliseconds() - utc.Milliseconds()) / 60000);
    // The sign is taken from all the minutes and the parts from their absolute value: -210 gives
    // "-03:30", and -30 gives "-00:30", where the hours alone would have lost the sign.
    return fmt::format("{}{}{:02}:{:02}", local.ToString("yyyy-MM-ddTHH:mm:ss.fff"), minutes < 0 ? '-' : '+',
                       std::abs(minutes) / 60, std::abs(minutes) % 60);
}

// Message id and time are fixed here and not when the event is written, so an event that waits in
// a queue keeps the time it happened, and writing it twice gives the same id.
BreadcrumbEvent::BreadcrumbEvent(EventStamp stamp)
    : _stamp(std::move(stamp)),
      _semiDeviceId(NativeDeviceInfo::SemiDeviceId()),
      _quintarelId(QuintarelId::Get()),
      _appInstalledId(AppInstalledId::Get()),
      _messageId(Guid::New().ToString()),
      _timestamp(TimestampText()) {
    // Events with one cause share the id they were given; an event without one gets a fresh id.
    if (_stamp.RequestId.empty()) _stamp.RequestId = Guid::New().ToString();
}

void BreadcrumbEvent::WriteCommonFields(std::string& writer, std::string_view logType, std::string_view level) const {
    // The first member is written without Add, as no comma may follow the opening brace.
    writer += "\"logType\": ";
    JsonUtil::StrEncode(writer, logType);
    Add(writer, "level", level);
    Add(writer, "source", _stamp.Source == EventSource::Sdk ? "sdk" : "client");
    Add(writer, "semiDeviceId", _semiDeviceId);
    Add(writer, "quintarelId", _quintarelId);
    Add(writer, "appInstalledId", _appInstalledId);
    Add(writer, "gameServer", _stamp.GameServer);
}

void BreadcrumbEvent::WriteContexts(std::string& writer) const {
    AddMap(writer, "context", _stamp.Context);
    AddMap(writer, "appContext", _stamp.AppContext);
    AddMap(writer, "csContext", _stamp.CsContext);
}

std::shared_ptr<const BreadcrumbEvent> AnalyticsEvent::Identify(EventStamp stamp, std::string eventName,
                                                                JsonValue traits) {
    return std::make_shared<AnalyticsEvent>(
        std::move(stamp), Content{"identify", "event", std::move(eventName), "traits", std::move(traits)});
}
std::shared_ptr<const BreadcrumbEvent> AnalyticsEvent::Track(EventStamp stamp, std::string eventName,
                                                             JsonValue properties) {
    return std::make_shared<AnalyticsEvent>(
        std::move(stamp), Content{"track", "event", std::move(eventName), "properties", std::move(properties)});
}
std::shared_ptr<const BreadcrumbEvent> AnalyticsEvent::Screen(EventStamp stamp, std::string name,
                                                              JsonValue properties) {
    return std::make_shared<AnalyticsEvent>(
        std::move(stamp), Content{"screen", "name", std::move(name), "properties", std::move(properties)});
}
std::shared_ptr<const BreadcrumbEvent> AnalyticsEvent::Alias(EventStamp stamp, std::string previousId) {
    // Has no map: the Content's Map stays null, and AddMap then leaves the member out, so the
    // empty MapKey is never written.
    return std::make_shared<AnalyticsEvent>(std::move(stamp), Content{"alias", "previousId", std::move(previousId)});
}
std::shared_ptr<const BreadcrumbEvent> AnalyticsEvent::Funnel(EventStamp stamp, std::string eventName,
                                                              JsonValue properties) {
    return std::make_shared<AnalyticsEvent>(
        std::move(stamp), Content{"funnel", "event", std::move(eventName), "properties", std::move(properties)});
}

// Appends to the writer without clearing it, which lets several events be written one after
// another into the same text.
void AnalyticsEvent::SerializeToJson(std::string& writer) const {
    writer += '{';
    WriteCommonFields(writer, "analytics", "info");
    Add(writer, "type", _content.Type);
    Add(writer, "messageId", _messageId);
    Add(writer, "requestId", _stamp.RequestId);
    Add(writer, "timestamp", _timestamp);
    WriteContexts(writer);
    Add(writer, "anonymousId", _stamp.AnonymousId);
    Add(writer, "mid", _stamp.Mid);
    Add(writer, "fgsId", _stamp.FgsId);
    Add(writer, "version", schemaVersion);
    Add(writer, "userRequestAction", _stamp.UserRequestAction);
    // The key itself depends on the kind of event: "event", "name" or "previousId".
    Add(writer, _content.NameKey, _content.Name);
    AddMap(writer, _content.MapKey, _content.Map);
    writer += '}';
}

ClientEvent::ClientEvent(EventStamp stamp, std::string level, const std::string& message, JsonValue::Map fields)
    : BreadcrumbEvent(std::move(stamp)), _level(std::move(level)) {
    // Set after the caller's fields, so a field of theirs called "message" gives way to the text
    // of the line.
    fields.Set("message", message);
    _fields = JsonValue(std::move(fields));
}

// Unlike an analytics event, this one writes neither requestId nor userRequestAction, though the
// stamp holds both.
void ClientEvent::SerializeToJson(std::string& writer) const {
    writer += '{';
    WriteCommonFields(writer, "client", _level);
    Add(writer, "messageId", _messageId);
    Add(writer, "timestamp", _timestamp);
    WriteContexts(writer);
    AddMap(writer, "fields", _fields);
    Add(writer, "anonymousId", _stamp.AnonymousId);
    Add(writer, "mid", _stamp.Mid);
    Add(writer, "fgsId", _stamp.FgsId);
    Add(writer, "version", schemaVersion);
    writer += '}';
}

}
