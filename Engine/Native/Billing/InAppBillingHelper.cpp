#include <fmt/format.h>

#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Records/Json.h"

namespace Nimb::Engine {

namespace {

// There is no store here. Every request is answered as by a phone without one.
class InAppBillingHelper : public NativeObject {
public:
    InAppBillingHelper() {
        Method("Initialize", &InAppBillingHelper::Initialize);
        Method("FetchProduct", &InAppBillingHelper::FetchProduct);
        Method("InitiatePurchase", &InAppBillingHelper::InitiatePurchase);
        Method("InitiateSubscribe", &InAppBillingHelper::InitiateSubscribe);
        Method("consumeProduct", &InAppBillingHelper::ConsumeProduct);
        Method("acknowledgeProduct", &InAppBillingHelper::AcknowledgeProduct);
        Method("isInAppStoreGooglePlayAvailable", &InAppBillingHelper::IsAvailable);
    }

private:
    // The store's own codes.
    static constexpr int serviceUnavailable = 2;
    static constexpr int billingUnavailable = 3;

    bool IsAvailable() { return false; }
    void Initialize(const std::vector<std::string>&) { AnswerWithoutProducts("OnIAPInitialized"); }
    void FetchProduct(const std::vector<std::string>&) { AnswerWithoutProducts("OnFetchProduct"); }
    void InitiatePurchase(const std::string& id, const std::string&) { AnswerPurchase("OnPurchaseFinished", id); }
    void InitiateSubscribe(const std::string& id, const std::string&, const std::string&) {
        AnswerPurchase("OnSubscribeFinished", id);
    }
    void ConsumeProduct(const std::string& id, const std::string&) {
        Answer("OnPurchaseConsumeProduct", serviceUnavailable, Json::Write(id));
    }
    void AcknowledgeProduct(const std::string& id, const std::string&) {
        Answer("OnPurchaseAcknowledgeProduct", serviceUnavailable, Json::Write(id));
    }

    static void AnswerWithoutProducts(const char* message) {
        Answer(message, billingUnavailable, R"({"productDetails":[],"purchases":[]})");
    }
    static void AnswerPurchase(const char* message, const std::string& id) {
        Answer(message, billingUnavailable, fmt::format(R"({{"productId":{}}})", Json::Write(id)));
    }
    static void Answer(const char* message, int result, const std::string& extra) {
        Native::SendMessage(Native::HostObject, message,
                            fmt::format(R"({{"success":false,"result":{},"extra":{}}})", result, extra));
    }
};

const RegisterNativeClass<InAppBillingHelper> registeredInAppBillingHelper(
    "com.quintarel.plugin.billing.InAppBillingHelper");

}

}
