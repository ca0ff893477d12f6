/*
 * Takes what the device's plugins and the engine report and passes it to the parts of the SDK that
 * wait for it. Events of the program's life go through Tell to the general listeners, login
 * results to the Google listeners, and store answers, once read from JSON, to the one billing
 * listener. Taps on notifications and opened links go on to their own modules. Listeners are held
 * as plain pointers that this object does not own, so each must be removed before it is destroyed.
 */
#include "CorvishSDK/Core/QuintarelGameObject.h"

#include "CorvishSDK/Core/BillingListener.h"
#include "CorvishSDK/Core/DeepLinks.h"
#include "CorvishSDK/Core/MaskSecrets.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "Engine/Core/Text.h"
#include "Engine/Frame/Application.h"
#include "Engine/Native/HostObject.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

// The common frame of the billing answers, where only the type of extra differs: lists of products
// and purchases, a single purchase, or a product's id as text.
template <class Extra>
struct StoreAnswer {
    bool success = false;
    int result = 0;
    Extra extra{};

    static void Describe(Record<StoreAnswer>& record) {
        using Self = StoreAnswer;
        record.Field("success", &Self::success);
        record.Field("result", &Self::result);
        record.Field("extra", &Self::extra);
    }
};

struct IAPInformation {
    std::vector<ProductDetails> productDetails;
    std::vector<Purchase> purchases;

    static void Describe(Record<IAPInformation>& record) {
        using Self = IAPInformation;
        record.Fields<&Self::productDetails, &Self::purchases>();
    }
};

using FetchProductResponse = StoreAnswer<IAPInformation>;
using PurchaseResponse = StoreAnswer<Purchase>;
// With the product's id.
using ConsumeResponse = StoreAnswer<std::string>;

struct AppsflyerLinkAttribution {
    std::string link;

    static void Describe(Record<AppsflyerLinkAttribution>& record) { record.Fields<&AppsflyerLinkAttribution::link>(); }
};

}

const std::string& QuintarelGameObject::GameObjectName() { return Native::HostObject; }

void QuintarelGameObject::OnAwake() {
    // Both handlers capture this object, so their subscriptions are kept in its own member. They
    // are made before the listeners hear of OnAwake.
    _subscriptions += Application::OnFocusChanged().Subscribe([this](bool hasFocus) {
        Tell([&](IQuintarelGameObjectListener& listener) { listener.NotifyApplicationFocus(hasFocus); });
    });
    _subscriptions += Application::OnPause().Subscribe([this](bool isPaused) { HandlePause(isPaused); });
    Tell([](IQuintarelGameObjectListener& listener) { listener.OnAwake(); });
}

void QuintarelGameObject::OnStart() {
    Tell([](IQuintarelGameObjectListener& listener) { listener.OnStart(); });
    // Set only after the listeners' OnStart has returned, so what they do there still runs before
    // this mark.
    IsInitialized = true;
}

void QuintarelGameObject::OnUpdate() {
    Tell([](IQuintarelGameObjectListener& listener) { listener.OnUpdate(); });
}

void QuintarelGameObject::HandlePause(bool isPaused) {
    Tell([&](IQuintarelGameObjectListener& listener) { listener.NotifyApplicationPause(isPaused); });
    // The device's plugin is told after the listeners, so they have finished their own handling by
    // then.
    Native::Class("com.quintarel.plugin.base.CurrentActivity").Call("onApplicationPause", isPaused);
}

void QuintarelGameObject::OnGoogleLoginFinished(std::string answer) {
    Log::L("OnGoogleLoginFinished");
    std::vector<std::string> parts = Split(answer, ':');
    // The answer has the form "token:id". With no colon or more than one, as in "a:b:c" with its
    // three parts, both values become empty, and the listeners are still called so that the login
    // does not stay open.
    if (parts.size() != 2) parts = {"", ""};
    // The loop runs over a copy, so a listener may remove itself while it is being told.
    for (IGoogleEventListener* listener : std::vector(_googleEventListeners)) {
        listener->OnGoogleLoginFinished(parts[0], parts[1]);
    }
}

void QuintarelGameObject::OnGoogleLoginCancel(std::string statusCode) {
    // A status that is not a number becomes 0, and the listeners still learn that the login
    // failed.
    const int status = ParseInt(statusCode).value_or(0);
    for (IGoogleEventListener* listener : std::vector(_googleEventListeners)) listener->OnGoogleLoginError(status);
}

void QuintarelGameObject::OnIAPInitialized(std::string json) {
    Log::L("gameObject iap initialized!!\n" + MaskSecrets(json));
    // An answer that arrives while no billing listener is set is dropped, not kept for later.
    // SetIAPListener therefore has to come before the store is started, and the same holds for the
    // other billing handlers below.
    if (!_iapListener) return;
    const auto answer = Json::Read<FetchProductResponse>(json);
    _iapListener->OnInitializedFinished(answer.success, answer.result, answer.extra.productDetails,
                                        answer.extra.purchases);
}

void QuintarelGameObject::OnFetchProduct(std::string json) {
    if (!_iapListener) return;
    // The same shape as the answer to the initialization, so both fill product details and
    // purchases alike.
    const auto answer = Json::Read<FetchProductResponse>(json);
    _iapListener->OnFetchFinished(answer.success, answer.result, answer.extra.productDetails, answer.extra.purchases);
}

void QuintarelGameObject::OnPurchaseFinished(std::string json) {
    if (!_iapListener) return;
    const auto answer = Json::Read<PurchaseResponse>(json);
    _iapListener->OnPurchaseFinished(answer.success, answer.result, answer.extra);
}

void QuintarelGameObject::OnSubscribeFinished(std::string json) {
    if (!_iapListener) return;
    // A subscription is answered with a single Purchase, just like a one-time product. Only the
    // listener's method tells them apart.
    const auto answer = Json::Read<PurchaseResponse>(json);
    _iapListener->OnSubscribeFinished(answer.success, answer.result, answer.extra);
}

void QuintarelGameObject::OnPurchaseConsumeProduct(std::string json) {
    if (!_iapListener) return;
    const auto answer = Json::Read<ConsumeResponse>(json);
    _iapListener->OnPurchaseConsumeProductFinished(answer.success, answer.result, answer.extra);
}

void QuintarelGameObject::OnPurchaseAcknowledgeProduct(std::string json) {
    if (!_iapListener) return;
    // As with consuming, extra is the product's id and not the purchase.
    const auto answer = Json::Read<ConsumeResponse>(json);
    _iapListener->OnAcknowledgeProductFinished(answer.success, answer.result, answer.extra);
}

// Joins the path that the launch data takes, so those who subscribed with SubscribeOnClicked hear
// of taps during the run as well.
void QuintarelGameObject::OnPushClicked(std::string json) { PushNotificationManager::OnPushClicked(json); }

void QuintarelGameObject::OnAppsflyerAppOpenAttribution(std::string json) {
    Log::L("OnAppsflyerAppOpenAttribution " + json);
    CustomLinkHandler::Parse(Json::Read<AppsflyerLinkAttribution>(json).link);
}

void QuintarelGameObject::Describe(ComponentRecord<QuintarelGameObject>& record) {
    using Self = QuintarelGameObject;
    // A new handler for plugins must be added to this list too, since this class calls none of
    // them itself.
    record.Operations<&Self::OnGoogleLoginFinished, &Self::OnGoogleLoginCancel, &Self::OnIAPInitialized,
                      &Self::OnFetchProduct, &Self::OnPurchaseFinished, &Self::OnSubscribeFinished,
                      &Self::OnPurchaseConsumeProduct, &Self::OnPurchaseAcknowledgeProduct, &Self::OnStoreAnswer,
                      &Self::OnPushClicked, &Self::OnTermsResponse, &Self::OnConfigurationChanged,
                      &Self::OnAppsflyerAppOpenAttribution, &Self::ReviewRequestFailed>();
}

}
