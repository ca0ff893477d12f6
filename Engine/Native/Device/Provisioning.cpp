#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <optional>
#include <sstream>

#include "Engine/Core/Log.h"
#include "Engine/Native/Device/Servers.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/ServerAddress.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Engine {

namespace {

// Where the maker's services are: those that a file among the player's data names, or else the server that is there for
// this player's games alone.
struct GatewayFile {
    std::string Text;
    std::string Reception;
    std::string Store;

    static GatewayFile Load();
    static void Describe(Record<GatewayFile>& record) {
        using Self = GatewayFile;
        record.Field("reception", &Self::Reception);
        record.Field("store", &Self::Store);
    }
};

bool IsOnThisMachine(std::string_view url) {
    return std::ranges::any_of(std::array{"//127.0.0.1", "//localhost", "//[::1]"},
                               [&](const char* host) { return url.find(host) != std::string_view::npos; });
}

std::filesystem::path ChosenServers() { return Paths::PersistentData() / "Provisioning.json"; }
std::string OwnServer() { return ServerAddress::Find(ServerAddress::OwnFolder()).value_or(""); }

GatewayFile GatewayToOwnServer() {
    const std::string url = OwnServer();
    Device::SetHasServersHere(true);
    return {fmt::format(R"({{"logging":"{0}","ingame":"{0}/ingame","reception":"{0}","store":"{0}"}})", url), url, url};
}

GatewayFile GatewayFile::Load() {
    const std::filesystem::path path = ChosenServers();
    if (!std::filesystem::exists(path)) return GatewayToOwnServer();
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    try {
        auto file = Json::Read<GatewayFile>(text.str());
        file.Text = text.str();
        Device::SetHasServersHere(IsOnThisMachine(file.Reception));
        return file;
    } catch (const JsonException& error) {
        Log::Error("Cannot read " + path.string() + ": " + error.Message());
        return {};
    }
}

struct RawJsonForm {
    static void Read(JsonReader& reader, std::string& value) { value = reader.ReadRaw(); }
    static void Write(JsonWriter& writer, const std::string& value) { writer.WriteRaw(value); }
};

struct Notice {
    bool IsOngoing = false;
    std::string Url, DownloadUrl, Message, Extra, Type;
    std::int64_t EndTime = 0;
    bool IsInStore = false;

    static void Describe(Record<Notice>& record) {
        using Self = Notice;
        record.Field("ongoing", &Self::IsOngoing);
        record.Field("url", &Self::Url);
        record.Field("download_url", &Self::DownloadUrl);
        record.Field("message", &Self::Message);
        record.Field("extra", &Self::Extra);
        record.Field("type", &Self::Type);
        record.Field("end_time", &Self::EndTime);
        record.Field("market_available", &Self::IsInStore);
    }
};

// What the server says of itself and the game.
struct Metadata {
    static constexpr int Success = 20000;

    int Code = 0;
    std::string ResourceHash;
    std::string Game = "[]";
    std::string Resource = "[]";
    Notice Maintenance, Update;

    static void Describe(Record<Metadata>& record) {
        using Self = Metadata;
        record.Field("code", &Self::Code);
        record.Field("resource_hash", &Self::ResourceHash);
        record.Field("game_endpoints", &Self::Game).As<RawJsonForm>();
        record.Field("resource_endpoints", &Self::Resource).As<RawJsonForm>();
        record.Field("maintenance", &Self::Maintenance);
        record.Field("update", &Self::Update);
    }
};

// Lasts until the next answer.
std::string& KeptEndpoints() {
    static std::string json;
    return json;
}

void KeepEndpoints(const Metadata& metadata) {
    JsonWriter hash;
    hash.WriteText(metadata.ResourceHash);
    KeptEndpoints() = fmt::format(R"({{"resourceHash":{},"resource":{},"game":{}}})", hash.TakeText(),
                                  metadata.Resource, metadata.Game);
}

std::string NoticeText(int type, const std::string& url, const Notice& notice) {
    JsonWriter writer;
    writer.WriteObject([&] {
        writer.WriteKey("appMaintenanceType");
        writer.WriteInteger(type);
        writer.WriteKey("url");
        writer.WriteText(url);
        writer.WriteKey("message");
        writer.WriteText(notice.Message);
        writer.WriteKey("endTime");
        writer.WriteInteger(notice.EndTime);
        writer.WriteKey("extra");
        writer.WriteText(notice.Extra);
    });
    return writer.TakeText();
}

constexpr int noAnswer = 100020;
constexpr int emptyAnswer = 100021;
constexpr double timeoutSeconds = 15;
constexpr double secondsBetweenLooks = 0.1;

// Within which a server of one's own has started. On a full disk it may never do so, and the player shall hear why.
double LongestStart() {
    constexpr std::int64_t neededMegabytes = 8;
    return Device::FreeDiskMegabytes() < neededMegabytes ? 5 : 30;
}

void HandOn(const NativeReference& delegate, const std::string& answer) {
    constexpr int maintenance = 1;
    constexpr int forcedUpdate = 2;
    const auto metadata = Json::Read<Metadata>(answer);
    if (metadata.Code != Metadata::Success) return Native::CallBack(delegate, "onFailed", {metadata.Code});
    KeepEndpoints(metadata);
    if (metadata.Maintenance.IsOngoing) {
        const std::string notice = NoticeText(maintenance, metadata.Maintenance.Url, metadata.Maintenance);
        return Native::CallBack(delegate, "onMaintenance", {notice});
    }
    if (metadata.Update.IsOngoing && metadata.Update.Type == "forced") {
        const std::string notice = NoticeText(forcedUpdate, metadata.Update.DownloadUrl, metadata.Update);
        return Native::CallBack(delegate, "onForceUpdate", {notice, metadata.Update.IsInStore});
    }
    Native::CallBack(delegate, "onSucceeded", {answer});
}

class ProvisioningManager : public NativeObject {
public:
    ProvisioningManager() { Method("load", &ProvisioningManager::Load); }

private:
    void Load(const NativeReference&, const NativeReference& delegate) { AskAsync(delegate); }

    static Task<> WaitForOwnServerAsync() {
        for (double waited = 0; waited < LongestStart(); waited += secondsBetweenLooks) {
            if (std::filesystem::exists(ChosenServers()) || !OwnServer().empty()) co_return;
            co_await Delay(secondsBetweenLooks, DelayClock::RealTime);
        }
    }

    static Task<> AskAsync(NativeReference delegate) {
        co_await WaitForOwnServerAsync();
        const WebTransfer transfer({.Url = GatewayFile::Load().Reception + "/v3/metadata", .Timeout = timeoutSeconds});
        co_await transfer.WaitAsync();
        if (transfer.Result() != WebResult::Success) {
            Log::Warning("Nobody says which servers there are: " + transfer.Error());
            co_return Native::CallBack(delegate, "onFailed", {noAnswer});
        }
        try {
            HandOn(delegate, transfer.Body());
        } catch (const JsonException& error) {
            Log::Error("What the server says of itself cannot be read: " + error.Message());
            Native::CallBack(delegate, "onFailed", {emptyAnswer});
        }
    }
};

class Gateway : public NativeObject {
public:
    Gateway() { Method("getJsonString", &Gateway::GetJsonString); }

private:
    std::string GetJsonString() { return GatewayFile::Load().Text; }
};

class ServerEndpoint : public NativeObject {
public:
    ServerEndpoint() { Method("getJsonString", &ServerEndpoint::GetJsonString); }

private:
    std::string GetJsonString() { return KeptEndpoints(); }
};

const RegisterNativeClass<ProvisioningManager> registeredProvisioningManager(
    "com.corvish.provisioning.manager.ProvisioningManager");
const RegisterNativeClass<Gateway> registeredGateway("com.corvish.core.Gateway");
const RegisterNativeClass<ServerEndpoint> registeredServerEndpoint("com.corvish.core.ServerEndpoint");

}

std::string Servers::Store() { return GatewayFile::Load().Store; }

}
