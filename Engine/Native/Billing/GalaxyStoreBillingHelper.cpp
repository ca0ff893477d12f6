#include <fmt/format.h>

#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

// Answers each request by a message to the host object, which carries an error and lists, as if the store were closed.
class GalaxyStoreBillingHelper : public NativeObject {
public:
    GalaxyStoreBillingHelper() {
        Method("getInstance", &GalaxyStoreBillingHelper::GetInstance);
        Method("getProductList", &GalaxyStoreBillingHelper::GetProductList);
        Method("isGalaxyStoreAvailable", &GalaxyStoreBillingHelper::IsAvailable);
        Method("setGalaxyStoreOperationMode", &GalaxyStoreBillingHelper::SetOperationMode);
        Method("initiatePurchase", &GalaxyStoreBillingHelper::InitiatePurchase);
        Method("fetchProduct", &GalaxyStoreBillingHelper::FetchProduct);
        Method("consumeProduct", &GalaxyStoreBillingHelper::ConsumeProduct);
    }

private:
    NativeReference GetInstance(const NativeReference&) { return shared_from_this(); }
    bool IsAvailable() { return false; }
    void SetOperationMode(int) {}
    void GetProductList(const std::vector<std::string>&) { Answer("OnGalaxyStoreInitialized", ""); }
    void FetchProduct(const std::vector<std::string>&) { Answer("OnGalaxyStoreFetched", ""); }
    void InitiatePurchase(const std::string& id, const std::string&) { Answer("OnGalaxyStorePurchased", id); }
    void ConsumeProduct(const std::string& id, const std::string&) { Answer("OnGalaxyStoreConsumed", id); }

    static void Answer(const char* message, const std::string& id) {
        constexpr int storeUnavailable = 9200;
        const std::string item = id.empty() ? "" : fmt::format(R"({{"mItemId":{}}})", Json::Write(id));
        Native::SendMessage(
            Native::HostObject, message,
            fmt::format(R"({{"errorInfo":{{"errorCode":{},"errorString":"","extraString":""}},"results":[{}]}})",
                        storeUnavailable, item));
    }
};

const RegisterNativeClass<GalaxyStoreBillingHelper> registeredGalaxyStoreBillingHelper(
    "com.quintarel.plugin.galaxystore.GalaxyStoreBillingHelper");

}

}
