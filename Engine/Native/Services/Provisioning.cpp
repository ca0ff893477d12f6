/*
 * Registers three native classes that answer from one provisioning file. The manager picks a
 * callback on the game's delegate by the outcome in the file, and the other two return a section
 * of it as JSON text. The file is read anew at each call, so an edit shows at the next one without
 * a restart.
 */
#include <fstream>
#include <sstream>

#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

// Which servers there are, and what the maker has to say first. A file of the same name among the player's data
// replaces the one that comes with the game, for servers of one's own.
struct ProvisioningFile {
    enum class Outcome { Failed, Succeeded, Maintenance, ForceUpdate };

    // The defaults also serve for a file that cannot be parsed: the delegate then gets onFailed
    // with the code 0.
    Outcome Outcome = Outcome::Failed;
    int ResponseCode = 0;
    bool MarketAvailable = false;
    // JSON that the game reads itself.
    std::string Metadata, Notice, Gateway, ServerEndpoints;

    static ProvisioningFile Load();
    static void Describe(Record<ProvisioningFile>& record);
};

// Passes a JSON value through as raw text, so its inner shape needs no type here and can change
// without touching this code.
struct RawJsonForm {
    static void Read(JsonReader& reader, std::string& value) { value = reader.ReadRaw(); }
    static void Write(JsonWriter& writer, const std::string& value) { writer.WriteRaw(value); }
};

void ProvisioningFile::Describe(Record<ProvisioningFile>& record) {
    record.Field("outcome", &ProvisioningFile::Outcome);
    record.Field("responseCode", &ProvisioningFile::ResponseCode);
    record.Field("marketAvailable", &ProvisioningFile::MarketAvailable);
    record.Field("metadata", &ProvisioningFile::Metadata).As<RawJsonForm>();
    record.Field("notice", &ProvisioningFile::Notice).As<RawJsonForm>();
    record.Field("gateway", &ProvisioningFile::Gateway).As<RawJsonForm>();
    record.Field("serverEndpoints", &ProvisioningFile::ServerEndpoints).As<RawJsonForm>();
}

ProvisioningFile ProvisioningFile::Load() {
    std::filesystem::path path = Paths::PersistentData() / "Provisioning.json";
    // Existence alone decides. A damaged file among the player's data leads to the logged error
    // and the defaults, not to the file that comes with the game.
    if (!std::filesystem::exists(path)) path = FindResource("Provisioning/Provisioning.json");
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    try {
        return Json::Read<ProvisioningFile>(text.str());
    } catch (const JsonException& error) {
        Log::Error("Cannot read " + path.string() + ": " + error.Message());
        return {};
    }
}

class ProvisioningManager : public NativeObject {
public:
    ProvisioningManager() { Method("load", &ProvisioningManager::Load); }

private:
    // CallBack only queues the answer, so this returns first and the delegate is called later on a
    // worker. With a null delegate the answer is dropped.
    void Load(const NativeReference&, const NativeReference& delegate) {
        using enum ProvisioningFile::Outcome;
        const ProvisioningFile file = ProvisioningFile::Load();
        // The delegate's methods must take exactly what is listed: onForceUpdate a text and a
        // truth value, onFailed a 32-bit integer, the others one text. CallWith throws for another
        // number of arguments.
        switch (file.Outcome) {
            case Succeeded: return Native::CallBack(delegate, "onSucceeded", {file.Metadata});
            case Maintenance: return Native::CallBack(delegate, "onMaintenance", {file.Notice});
            case ForceUpdate: return Native::CallBack(delegate, "onForceUpdate", {file.Notice, file.MarketAvailable});
            case Failed: return Native::CallBack(delegate, "onFailed", {file.ResponseCode});
        }
    }
};

class Gateway : public NativeObject {
public:
    Gateway() { Method("getJsonString", &Gateway::GetJsonString); }

private:
    // Empty when the file cannot be parsed, since Load then returns the defaults.
    std::string GetJsonString() { return ProvisioningFile::Load().Gateway; }
};

class ServerEndpoint : public NativeObject {
public:
    ServerEndpoint() { Method("getJsonString", &ServerEndpoint::GetJsonString); }

private:
    std::string GetJsonString() { return ProvisioningFile::Load().ServerEndpoints; }
};

// These constructors run while globals are set up and enter the classes in the bridge's table. The
// names must match what the game asks for, or the lookup throws.
const RegisterNativeClass<ProvisioningManager> registeredProvisioningManager(
    "com.corvish.provisioning.manager.ProvisioningManager");
const RegisterNativeClass<Gateway> registeredGateway("com.corvish.core.Gateway");
const RegisterNativeClass<ServerEndpoint> registeredServerEndpoint("com.corvish.core.ServerEndpoint");

}

}
