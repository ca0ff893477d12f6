/*
 * Asks the Android side for the advertising id and passes the answer to whoever asked.
 * InitAdvertisingId queues the callback in a receiver component on the host object, then calls the
 * plugin with that object's name. OnCallback hands the JSON answer to the oldest callback in the
 * queue and keeps the id for GetAdvertisingId. Failures reach the same callback as an empty id,
 * false and an empty message.
 */
#include <deque>

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

using NativeDeviceInfo::AdvertisingIdReceived;

struct AdvertisingId {
    std::string Last;
};

// The members are optional so that OnCallback can tell a missing one from an empty or false one.
struct AdvertisingIdAnswer {
    std::optional<std::string> adId;
    std::optional<bool> isTrackingLimitEnable;
    std::optional<std::string> errorMsg;

    static void Describe(Record<AdvertisingIdAnswer>& record) {
        using Self = AdvertisingIdAnswer;
        record.Fields<&Self::adId, &Self::isTrackingLimitEnable, &Self::errorMsg>();
    }
};

// Sits beside the host object, where the device sends its answers.
class AdvertisingIdInfoReceiver : public Component {
public:
    void Add(AdvertisingIdReceived received) { _waiting.push_back(std::move(received)); }
    // Drops the newest entry, the one InitAdvertisingId has just added; older ones still wait for
    // their answers.
    void TakeBack() { _waiting.pop_back(); }

    static void Describe(ComponentRecord<AdvertisingIdInfoReceiver>& record) {
        record.Operations<&AdvertisingIdInfoReceiver::OnCallback>();
    }

private:
    void OnCallback(std::string json) {
        if (_waiting.empty()) return Log::W("AdvertisingIdInfo callback not exist");
        // Taken out before the JSON is read, so a faulty answer uses up its place too and the next
        // answer meets the next callback.
        const AdvertisingIdReceived received = std::move(_waiting.front());
        _waiting.pop_front();
        AdvertisingIdAnswer answer;
        try {
            answer = Json::Read<AdvertisingIdAnswer>(json);
            if (!answer.adId || !answer.isTrackingLimitEnable || !answer.errorMsg) {
                throw JsonException("a member is missing");
            }
        } catch (const Exception& error) {
            Log::E("getAdvertisingInfo exception catch: " + error.Message());
            return received("", false, "");
        }
        // Reached only with a complete answer, so a failed one leaves the earlier id in place.
        State<AdvertisingId>().Last = *answer.adId;
        received(*answer.adId, *answer.isTrackingLimitEnable, *answer.errorMsg);
    }

    std::deque<AdvertisingIdReceived> _waiting;
};

}

namespace NativeDeviceInfo {

void InitAdvertisingId(AdvertisingIdReceived received) {
    QuintarelGameObject* host = QuintarelGameObject::Instance();
    if (!host) return received("", false, "");
    auto& receiver = host->Owner().GetOrAddComponent<AdvertisingIdInfoReceiver>();
    // Queued before the call, so that the answer finds it. The failure path below still needs
    // received, hence no move.
    receiver.Add(received);
    try {
        Native::Class("com.quintarel.plugin.util.adid.AdvertisingIdInfo")
            .Call("getAdvertisingInfo", QuintarelGameObject::GameObjectName());
    } catch (const NativeException& error) {
        Log::E("Fail to call getAdvertisingInfo\n" + error.Message());
        receiver.TakeBack();
        received("", false, "");
    }
}

std::string GetAdvertisingId() { return State<AdvertisingId>().Last; }

}

}
