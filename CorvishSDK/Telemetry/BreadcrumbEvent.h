#pragma once

#include <memory>
#include <string>

#include "CorvishSDK/Core/JsonUtil.h"
#include "CorvishSDK/Telemetry/Fwd.h"

namespace Nimb::CorvishSDK {

// The device's time with its distance from UTC: "2024-03-05T14:07:09.123+09:00".
std::string TimestampText();

enum class EventSource { Client, Sdk };

// What each event says of whom and where it comes from. A context is a map, or null when it is left out.
struct EventStamp {
    std::string AnonymousId, Mid, FgsId, GameServer;
    JsonValue Context, AppContext, CsContext;
    EventSource Source = EventSource::Client;
    // Empty for an id of its own.
    std::string RequestId = {};
    std::string UserRequestAction = {};
};

// Something that the log service is to know. It never changes, so that any thread may write it.
class BreadcrumbEvent {
public:
    explicit BreadcrumbEvent(EventStamp stamp);
    virtual ~BreadcrumbEvent() = default;

    virtual void SerializeToJson(std::string& writer) const = 0;

protected:
    // The members that all events begin with, without braces.
    void WriteCommonFields(std::string& writer, std::string_view logType, std::string_view level) const;
    void WriteContexts(std::string& writer) const;

    EventStamp _stamp;
    std::string _semiDeviceId, _quintarelId, _appInstalledId;
    std::string _messageId, _timestamp;
};

// Something that the player or the program has done.
class AnalyticsEvent : public BreadcrumbEvent {
public:
    // A map that is null is left out.
    static std::shared_ptr<const BreadcrumbEvent> Identify(EventStamp stamp, std::string eventName, JsonValue traits);
    static std::shared_ptr<const BreadcrumbEvent> Track(EventStamp stamp, std::string eventName, JsonValue properties);
    static std::shared_ptr<const BreadcrumbEvent> Screen(EventStamp stamp, std::string name, JsonValue properties);
    static std::shared_ptr<const BreadcrumbEvent> Alias(EventStamp stamp, std::string previousId);
    static std::shared_ptr<const BreadcrumbEvent> Funnel(EventStamp stamp, std::string eventName, JsonValue properties);

    // What tells one kind of event from another.
    struct Content {
        std::string Type;
        std::string NameKey, Name;
        std::string MapKey;
        JsonValue Map;
    };
    AnalyticsEvent(EventStamp stamp, Content content)
        : BreadcrumbEvent(std::move(stamp)), _content(std::move(content)) {}
    void SerializeToJson(std::string& writer) const override;

private:
    Content _content;
};

// A line of the client's log.
class ClientEvent : public BreadcrumbEvent {
public:
    ClientEvent(EventStamp stamp, std::string level, const std::string& message, JsonValue::Map fields);
    void SerializeToJson(std::string& writer) const override;

private:
    std::string _level;
    JsonValue _fields;
};

}
