#include "CorvishSDK/Core/RemoteLoggingManager.h"

#include <thread>
#include <variant>
#include <vector>

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/Device.h"
#include "Engine/Records/JsonWriter.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::CorvishSDK::RemoteLoggingManager {

namespace {

constexpr std::string_view libraryName = "CorvishSDK";

struct Session {
    std::string EndPoint, Id;
    // Lines of the log that are not sent yet, as JSON.
    std::vector<std::string> Lines;
    std::thread::id MainThread;
    std::unique_ptr<Engine::Log::Listener> Listener;

    bool IsOpen() const { return !EndPoint.empty(); }
};

Session& Current() { return State<Session>(); }

struct Member {
    std::string_view Name;
    std::variant<std::int64_t, std::string_view> Value;
};

std::string Write(std::initializer_list<Member> members) {
    JsonWriter writer;
    writer.WriteObject([&] {
        for (const auto& [name, value] : members) {
            writer.WriteKey(name);
            if (const auto* number = std::get_if<std::int64_t>(&value)) {
                writer.WriteInteger(*number);
            } else {
                writer.WriteText(std::get<std::string_view>(value));
            }
        }
    });
    return writer.TakeText();
}

std::int64_t Timestamp() { return DateTime::UtcNow().Milliseconds() / 1000; }

// Nobody waits for the answer.
Task<> ProcessLog(std::string path, std::string json) {
    const Session& session = Current();
    const WebTransfer transfer({.Url = session.EndPoint + path,
                                .Method = "POST",
                                .Body = "{\"sessionId\":\"" + session.Id + "\", \"payload\":" + json + "}",
                                .ContentType = "application/json",
                                .Timeout = QuintarelConfig::DefaultTimeout});
    co_await transfer.WaitAsync();
}

void LogClient(const LogLine& line) {
    Session& session = Current();
    if (std::this_thread::get_id() != session.MainThread) return;
    const std::string type = line.Kind == LogKind::Info ? "Log" : EnumName(line.Kind);
    session.Lines.push_back(
        Write({{"timestamp", Timestamp()}, {"type", type}, {"stackTrace", line.StackTrace}, {"log", line.Text}}));
}

Task<> LoopForClientLog(std::string sessionId) {
    while (sessionId == Current().Id) {
        if (const auto lines = std::exchange(Current().Lines, {}); !lines.empty()) {
            ProcessLog("/client", "[" + Join(",", lines) + "]");
        }
        co_await Delay(1, DelayClock::RealTime);
    }
}

std::string DescribeClient() {
    const std::string os = Device::OperatingSystem(), model = Device::Model(), name = Device::Name();
    const std::string bundle = ApplicationInfo::BundleId(), build = NativeDeviceInfo::GetBuildNumber();
    const std::string version = ApplicationInfo::Version(), environment = EnumName(QuintarelConfig::GetEnvironment());
    return "{\"deviceInfo\":" + Write({{"os", os}, {"model", model}, {"name", name}}) +
           ",\"gameInfo\":" + Write({{"bundleId", bundle}, {"buildNumber", build}, {"version", version}}) +
           ",\"sdkInfo\":" + Write({{"version", Version::String}, {"environment", environment}}) + "}";
}

}

void LogAPITrace(std::string_view api, std::string_view log, std::string_view parameter) {
    parameter.empty() ? Log::LF("[{0}][{1}] {2}", libraryName, api, log)
                      : Log::LF("[{0}][{1}] {2} {3}", libraryName, api, log, parameter);
    if (!Current().IsOpen()) return;
    const std::string text = std::string(log) + " " + std::string(parameter);
    ProcessLog("/api", Write({{"timestamp", Timestamp()}, {"api", api}, {"log", text}}));
}

void Init(const std::string& url, OpenSession openSession) {
    if (url.empty()) return;
    Session& session = Current();
    if (session.IsOpen() && openSession == OpenSession::Kept) {
        return Log::W("Remote Logging is already initialized.");
    }
    Log::SetDebugLogEnabled(true);
    Log::SetWarningLogEnabled(true);
    session.EndPoint = url;
    session.Id = Guid::New().ToString();
    session.MainThread = std::this_thread::get_id();
    if (!session.Listener) session.Listener = std::make_unique<Engine::Log::Listener>(&LogClient);
    LoopForClientLog(session.Id);
    ProcessLog("/init", DescribeClient());
}

void LogRequest(std::string_view id, std::string_view url, std::string_view header, std::string_view body) {
    if (!Current().IsOpen()) return;
    ProcessLog("/request",
               Write({{"timestamp", Timestamp()}, {"id", id}, {"url", url}, {"body", body}, {"header", header}}));
}

void LogResponse(std::string_view id, int httpCode, std::string_view body) {
    if (!Current().IsOpen()) return;
    ProcessLog("/response",
               Write({{"timestamp", Timestamp()}, {"id", id}, {"httpCode", std::int64_t{httpCode}}, {"body", body}}));
}

}
