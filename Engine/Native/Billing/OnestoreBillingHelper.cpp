#include <fmt/format.h>

#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"

namespace Nimb::Engine {

namespace {

// Answers each request as if the store were closed.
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
    void Initialize(const std::vector<std::string>&) { Answer("initialize"); }
    void FetchProduct(const std::vector<std::string>&) { Answer("fetch"); }
    void InitiatePurchase(const std::string&, const std::string&) { Answer("purchase"); }
    void ConsumeProduct(const std::string&) { Answer("consume"); }

    static void Answer(const char* request) {
        Native::SendMessage(Native::HostObject, "OnStoreAnswer",
                            fmt::format(R"({{"request":"{}","code":12}})", request));
    }
};

const RegisterNativeClass<OnestoreBillingHelper> registeredOnestoreBillingHelper(
    "com.quintarel.plugin.onestore.OnestoreBillingHelper");

}

}
