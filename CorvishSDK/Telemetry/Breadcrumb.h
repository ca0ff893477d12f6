#pragma once

#include <string>

#include "CorvishSDK/Core/JsonUtil.h"
#include "CorvishSDK/Telemetry/BreadcrumbContext.h"
#include "CorvishSDK/Telemetry/BreadcrumbEvent.h"

// What the game and the SDK tell the log service. Every call only queues an event; the log processor sends it. All of
// it belongs to the main thread.
namespace Nimb::CorvishSDK::Breadcrumb {

using Properties = JsonValue::Map;

// Tells of the start of the program, and begins to send. Events that came before wait until then.
void Init();

// Who has caused an event. Empty texts are left to the event.
struct Cause {
    std::string RequestId = {};
    std::string UserRequestAction = {};
    EventSource Source = EventSource::Client;
};

void Identify(const std::string& mid, const std::string& eventName, Properties traits, const Cause& cause = {});
void Track(const std::string& mid, const std::string& eventName, Properties properties, const Cause& cause = {});
void Screen(const std::string& mid, const std::string& name, Properties properties, const Cause& cause = {});
void Alias(const std::string& mid, const std::string& previousId, const Cause& cause = {});
void TrackAd(const std::string& mid, const AdEventProperties& properties);
void Funnel(const FunnelEvent& funnelEvent);

void LogMessage(const std::string& message, Properties fields = {}, EventSource source = EventSource::Client);
void LogWarning(const std::string& message, Properties fields = {}, EventSource source = EventSource::Client);
void LogError(const std::string& message, Properties fields = {}, EventSource source = EventSource::Client);

// The player who is logged in. Empty when nobody is.
std::string Mid();
std::string GameServer();
void SetGameServer(const std::string& name);
// The id of this session of the game, and the one that the next session will have.
std::string FgsId();
std::string ReservedFgsId();

void UpdateAFContext(const AFData& data);
// After the account has other ways to log in.
void UpdatePlatformContext();
// What the game adds to each event.
DeclaredContext& AppContext();
DeclaredContext& CSContext();

}
