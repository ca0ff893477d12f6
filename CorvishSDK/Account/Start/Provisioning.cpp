/*
 * Starts the native provisioning and turns its answer into a call on the listener. Initialize sees
 * to it that the SDK is initialized, then StartProvisioning hands the native manager a
 * ProvisioningDelegate. Each answer gives Deliver a function that runs on the main thread, reads
 * the answer, updates the endpoints where needed and returns the call to make. Reading and telling
 * stay apart, so only a failed reading turns into OnFailed with Unknown.
 */
#include "CorvishSDK/Account/Start/Provisioning.h"

#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/Start/Metadata.h"
#include "CorvishSDK/Account/Start/SDKInitializer.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Telemetry/Timers.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK {

namespace {

using Listener = std::shared_ptr<Provisioning::ProvisioningInitializeListener>;

// Throws a FormatException for a text that is missing or is no such record.
template <class T>
T ReadFilled(const std::string& json) {
    // Gives an empty text the same kind of error as a broken one, so Deliver treats both as a
    // failed answer.
    if (json.empty()) throw FormatException("The text is empty.");
    return Json::Read<T>(json);
}

template <class T>
T FetchKept(const char* nativeClass) {
    return ReadFilled<T>(Native::Class(nativeClass).Call<std::string>("getJsonString"));
}

void FetchGateway() {
    const auto gateway = FetchKept<GatewayInfo>("com.corvish.core.Gateway");
    // The order is reception, logging, ingame, not that of the struct. All three are texts, so the
    // compiler would not notice a swap.
    ServerEndPoint::Set(gateway.reception, gateway.logging, gateway.ingame);
}

void FetchServerEndpoints() {
    const auto endpoints = FetchKept<ServerEndpoints>("com.corvish.core.ServerEndpoint");
    ServerEndPoint::Set(endpoints.game, endpoints.resource);
    ServerEndPoint::SetResourceHash(endpoints.resourceHash);
    // Changes the hash alone. The rest of the last result stays as it was.
    ProvisioningResult::Last().ResourceHash = endpoints.resourceHash;
}

AppMaintenanceInfo ReadNotice(const std::string& json) {
    // Read first, so a broken notice throws before any endpoint has changed. These answers bring
    // no metadata, so the endpoints come from what the native side holds.
    const auto info = ReadFilled<AppMaintenanceInfo>(json);
    FetchGateway();
    FetchServerEndpoints();
    return info;
}

// The device answers on a thread of its own.
class ProvisioningDelegate : public NativeObject {
public:
    explicit ProvisioningDelegate(Listener listener) : _listener(std::move(listener)) {
        Method("onSucceeded", &ProvisioningDelegate::OnSucceeded);
        Method("onFailed", &ProvisioningDelegate::OnFailed);
        Method("onMaintenance", &ProvisioningDelegate::OnMaintenance);
        Method("onForceUpdate", &ProvisioningDelegate::OnForceUpdate);
    }

private:
    void OnSucceeded(const std::string& json) {
        Deliver([json](Provisioning::ProvisioningInitializeListener& listener) {
            // Has to come first, as it fills the result that the returned function reads. If it
            // throws, no pulse is started and the listener hears of a failure.
            ReadFilled<MetadataResponse>(json).SetMetadata();
            FetchGateway();
            PulseEmitter::StartPulse();
            return [&] {
                // True only for a soft update: the type "soft" gives true, while "forced" or an
                // empty type gives false.
                listener.OnSucceeded(ProvisioningResult::Last().ForceUpdate.Type == ForceUpdateType::SoftUpdate);
            };
        });
    }
    void OnMaintenance(const std::string& json) {
        Deliver([json](Provisioning::ProvisioningInitializeListener& listener) {
            // ReadNotice runs when this function is built, not when it is called, so its errors
            // still fall inside Deliver's try.
            return [&listener, info = ReadNotice(json)] { listener.OnMaintenance(info); };
        });
    }
    void OnForceUpdate(const std::string& json, bool marketAvailable) {
        Deliver([json, marketAvailable](Provisioning::ProvisioningInitializeListener& listener) {
            return [&listener, marketAvailable, info = ReadNotice(json)] {
                listener.OnForceUpdate(info, marketAvailable);
            };
        });
    }
    void OnFailed(int code) {
        Deliver([code](Provisioning::ProvisioningInitializeListener& listener) {
            // Reads nothing and so hands the native number on unchanged as a ResponseCode.
            return [&listener, code] { listener.OnFailed(static_cast<ResponseCode>(code)); };
        });
    }

    // An answer that cannot be used counts as a failure. What the listener itself throws does not.
    template <class Read>
    void Deliver(Read read) {
        // Copies the shared pointer, so the listener lives until the main thread gets to it, even
        // if the delegate is gone by then.
        RunOnMainThread([listener = _listener, read] {
            // Stands unless read returns a call of its own, so a throwing read ends in OnFailed.
            std::function<void()> tell = [&] { listener->OnFailed(ResponseCode::Unknown); };
            try {
                tell = read(*listener);
            } catch (const Exception& error) {
                Log::E("[Corvish] The provisioning cannot be used: " + error.Message());
            }
            tell();
        });
    }

    Listener _listener;
};

void StartProvisioning(const Listener& listener) {
    Native::Class("com.corvish.provisioning.manager.ProvisioningManager")
        .Call("load", NativeJavaClass::CurrentActivity(),
              NativeReference(std::make_shared<ProvisioningDelegate>(listener)));
}

}

void Provisioning::Initialize(std::shared_ptr<ProvisioningInitializeListener> listener) {
    // A later call goes straight to provisioning and leaves PregameTimer alone. On the first one,
    // the timer starts just before provisioning, once the SDK is initialized.
    if (SDKInitializer::IsInitialized()) return StartProvisioning(listener);
    SDKInitializer::Initialize([listener] {
        PregameTimer::Start();
        StartProvisioning(listener);
    });
}

}
