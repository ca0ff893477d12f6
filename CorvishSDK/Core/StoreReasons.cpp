#include "CorvishSDK/Core/StoreReasons.h"

#include <algorithm>
#include <array>

namespace Nimb::CorvishSDK {

namespace {

template <class Reason>
struct ReasonText {
    Reason Value;
    std::string_view Text;
};

template <class Reason, std::size_t Size>
std::string_view FindText(const std::array<ReasonText<Reason>, Size>& texts, Reason reason) {
    const auto found = std::ranges::find(texts, reason, &ReasonText<Reason>::Value);
    return found == texts.end() ? "unknown" : found->Text;
}

}

std::string_view ToCamelCase(InitializeFailureReason reason) {
    using enum InitializeFailureReason;
    static constexpr auto texts = std::to_array<ReasonText<InitializeFailureReason>>({
        {PurchasingUnavailable, "purchasingUnavailable"},
        {NoProductsAvailable, "noProductsAvailable"},
        {AppNotKnown, "appNotKnown"},
        {ListenerNotRegistered, "listenerNotRegistered"},
        {ServiceUnavailable, "ServiceUnavailable"},
        {UnknownFailed, "UnknownFailed"},
        {AlreadyInitialize, "AlreadyInitialize"},
        {Timeout, "timeout"},
        {NetworkDisconnected, "networkDisconnected"},
        {FailedGooglePlayStoreServiceBind, "cannot bind google play billing service"},
        {OnestoreOK, "onestoreOk"},
        {OnestoreMaintenance, "onestoreMaintenance"},
        {OnestoreDeveloperError, "onestoreDeveloperError"},
        {OnestoreNeedLogin, "onestoreNeedLogin"},
        {OnestoreNeedUpdate, "onestoreNeedUpdate"},
        {GalaxystoreOk, "galaxystoreOk"},
        {GalaxyTestMode, "galaxyTestMode"},
        {GalaxyTestFailMode, "galaxyTestFailMode"},
        {GalaxyIapNeedUpgrade, "galaxyIapNeedUpgrade"},
    });
    return FindText(texts, reason);
}

std::string_view ToCamelCase(PurchaseFailureReason reason) {
    using enum PurchaseFailureReason;
    static constexpr auto texts = std::to_array<ReasonText<PurchaseFailureReason>>({
        {PurchasingUnavailable, "purchasingUnavailable"},
        {ExistingPurchasePending, "existingPurchasePending"},
        {ProductUnavailable, "productUnavailable"},
        {SignatureInvalid, "signatureInvalid"},
        {UserCancelled, "userCancelled"},
        {PaymentDeclined, "paymentDeclined"},
        {DuplicateTransaction, "duplicateTransaction"},
        {NotCompletedTransaction, "notCompletedTransaction"},
        {NotInitialized, "notInitialized"},
        {TransactionRemained, "transactionRemained"},
        {ServiceUnavailable, "ServiceUnavailable"},
        {CannotFindProductID, "CannotFindProductID"},
        {NetworkDisconnected, "networkDisconnected"},
        {GooglePlayPendingState, "GooglePlay PurchaseState is PENDING"},
        {SubscriptionUnsupported, "SubscriptionUnsupported"},
        {AlreadySubscribed, "alreadySubscribed"},
        {OnestoreOK, "onestoreOk"},
        {OnestoreMaintenance, "onestoreMaintenance"},
        {OnestoreDeveloperError, "onestoreDeveloperError"},
        {OnestoreNeedLogin, "onestoreNeedLogin"},
        {OnestoreNeedUpdate, "onestoreNeedUpdate"},
        {OnestoreLoginSucceeded, "onestoreLoginSucceeded"},
        {GalaxystoreOk, "galaxystoreOk"},
        {GalaxyTestMode, "galaxyTestMode"},
        {GalaxyTestFailMode, "galaxyTestFailMode"},
        {GalaxyIapNeedUpgrade, "galaxyIapNeedUpgrade"},
        {GalaxyNotReceiveResult, "galaxyNotReceiveResult"},
    });
    return FindText(texts, reason);
}

std::string_view ToCamelCase(ConsumeFailureReason reason) {
    using enum ConsumeFailureReason;
    static constexpr auto texts = std::to_array<ReasonText<ConsumeFailureReason>>({
        {TransactionNotExist, "transactionNotExist"},
        {InvalidProductID, "invalidProductID"},
        {ProductNotExist, "productNotExist"},
        {ServiceUnavailable, "serviceUnavailable"},
        {NetworkDisconnected, "networkDisconnected"},
        {NotConsumable, "notConsumableProduct"},
        {OnestoreOK, "onestoreOk"},
        {OnestoreMaintenance, "onestoreMaintenance"},
        {OnestoreDeveloperError, "onestoreDeveloperError"},
        {OnestoreNeedLogin, "onestoreNeedLogin"},
        {OnestoreNeedUpdate, "onestoreNeedUpdate"},
        {OnestoreLoginSucceeded, "onestoreLoginSucceeded"},
        {GalaxystoreOk, "galaxystoreOk"},
        {GalaxyTestMode, "galaxyTestMode"},
        {GalaxyTestFailMode, "galaxyTestFailMode"},
        {GalaxyIapNeedUpgrade, "galaxyIapNeedUpgrade"},
        {GalaxyUnAuthorizedUser, "galaxyUnAuthorizedUser"},
        {GalaxyAlreadyConsumed, "galaxyAlreadyConsumed"},
    });
    return FindText(texts, reason);
}

std::string_view ToCamelCase(AcknowledgeFailureReason reason) {
    using enum AcknowledgeFailureReason;
    static constexpr auto texts = std::to_array<ReasonText<AcknowledgeFailureReason>>({
        {ServiceUnavailable, "serviceUnavailable"},
        {NotInitialized, "notInitialized"},
        {TransactionNotExist, "transactionNotExist"},
        {ProductNotExist, "productNotExist"},
        {InvalidProductType, "invalidProductType"},
        {AlreadyAcknowledged, "alreadyAcknowledged"},
    });
    return FindText(texts, reason);
}

}
