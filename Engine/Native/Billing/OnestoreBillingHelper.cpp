#include <fmt/format.h>

#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

// Answers each request by a message to the host object, which carries a result and a purchase, as if the store were
// closed.
class OnestoreBillingHelper : public NativeObject {
public:
    OnestoreBillingHelper() {
        Method("getInstance", &OnestoreBillingHelper::GetInstance);
        Method("setupKey", &OnestoreBillingHelper::SetupKey);
        Method("initialize", &OnestoreBillingHelper::Initialize);
        Method("isOneStoreAvailable", &OnestoreBillingHelper::IsAvailable);
        Method("initiatePurchase", &OnestoreBillingHelper::InitiatePurchase);
        Method("consumeProduct", &OnestoreBillingHelper::ConsumeProduct);
        Method("fetchProduct", &OnestoreBillingHelper::FetchProduct);
    }

private:
    NativeReference GetInstance(const NativeReference&) { return shared_from_this(); }
    void SetupKey(const std::string&) {}
    bool IsAvailable() { return false; }
    void Initialize(const std::vector<std::string>&) { Answer("OnOneStoreInitialized", ""); }
    void FetchProduct(const std::vector<std::string>&) { Answer("OnOneStoreFetched", ""); }
    void InitiatePurchase(const std::string& id, const std::string&) { Answer("OnOneStorePurchased", id); }
    void ConsumeProduct(const std::string& id) { Answer("OnOneStoreConsumed", id); }

    static void Answer(const char* message, const std::string& id) {
        constexpr int storeUnavailable = 12;
        Native::SendMessage(
            Native::HostObject, message,
            fmt::format(R"({{"result":{},"purchase":{{"productId":{}}}}})", storeUnavailable, Json::Write(id)));
    }
};

const RegisterNativeClass<OnestoreBillingHelper> registeredOnestoreBillingHelper(
    "com.quintarel.plugin.onestore.OnestoreBillingHelper");

}

}
