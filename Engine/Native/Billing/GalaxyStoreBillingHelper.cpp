/*
 * Offers the native bridge a billing class that sells nothing. The constructor binds the method
 * names, and each request is answered at once by a message to the host object rather than by a
 * return value. Only the availability and the instance are returned directly.
 */
#include <fmt/format.h>

#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"

namespace Nimb::Engine {

namespace {

// Answers each request as if the store were closed.
class GalaxyStoreBillingHelper : public NativeObject {
public:
    // Callers find the methods by these texts, which differ from the C++ names in places, so they
    // must stay as they are.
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
    // Hands out this very object, which therefore has to be owned by a shared pointer.
    NativeReference GetInstance(const NativeReference&) { return shared_from_this(); }
    bool IsAvailable() { return false; }
    void SetOperationMode(int) {}
    void GetProductList(const std::vector<std::string>&) { Answer("initialize"); }
    void FetchProduct(const std::vector<std::string>&) { Answer("fetch"); }
    void InitiatePurchase(const std::string&, const std::string&) { Answer("purchase"); }
    void ConsumeProduct(const std::string&, const std::string&) { Answer("consume"); }

    // The request is inserted without escaping, so it must be a plain word. Doubled braces print
    // as single ones: "fetch" gives {"request":"fetch","code":9200}.
    static void Answer(const char* request) {
        Native::SendMessage(Native::HostObject, "OnStoreAnswer",
                            fmt::format(R"({{"request":"{}","code":9200}})", request));
    }
};

const RegisterNativeClass<GalaxyStoreBillingHelper> registeredGalaxyStoreBillingHelper(
    "com.quintarel.plugin.galaxystore.GalaxyStoreBillingHelper");

}

}
