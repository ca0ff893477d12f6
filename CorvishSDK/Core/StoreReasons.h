#pragma once

#include <string_view>

// Why the device's store did not do what it was asked. The number of a store that is not the phone's own begins with
// the store's place.
namespace Nimb::CorvishSDK {

enum class InitializeFailureReason {
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
    ListenerNotRegistered,
    ServiceUnavailable,
    UnknownFailed,
    RestoreFailed,
    AlreadyInitialize = 10001,
    Timeout,
    NetworkDisconnected,
    FailedGooglePlayStoreServiceBind,
    OnestoreOK = 20000,
    OnestoreMaintenance,
    OnestoreDeveloperError,
    OnestoreNeedLogin,
    OnestoreNeedUpdate,
    OnestoreRetryInit,
    GalaxystoreOk = 30000,
    GalaxyTestMode,
    GalaxyTestFailMode,
    GalaxyIapNeedUpgrade,
};

enum class PurchaseFailureReason {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
    NotCompletedTransaction,
    NotInitialized,
    TransactionRemained,
    ServiceUnavailable,
    CannotFindProductID,
    NetworkDisconnected,
    GooglePlayPendingState,
    SubscriptionUnsupported,
    InvalidProductType,
    AlreadySubscribed = 100,
    InvalidOfferToken,
    InvalidOS = 200,
    NeededRestore,
    OnestoreOK = 20000,
    OnestoreMaintenance,
    OnestoreDeveloperError,
    OnestoreNeedLogin,
    OnestoreNeedUpdate,
    OnestoreLoginSucceeded,
    GalaxystoreOk = 30000,
    GalaxyTestMode,
    GalaxyTestFailMode,
    GalaxyIapNeedUpgrade,
    GalaxyNotReceiveResult,
};

enum class ConsumeFailureReason {
    TransactionNotExist,
    InvalidProductID,
    ProductNotExist,
    Unknown,
    ServiceUnavailable,
    NotInitialized,
    NetworkDisconnected,
    NotConsumable,
    OnestoreOK = 20000,
    OnestoreMaintenance,
    OnestoreDeveloperError,
    OnestoreNeedLogin,
    OnestoreNeedUpdate,
    OnestoreLoginSucceeded,
    GalaxystoreOk = 30000,
    GalaxyTestMode,
    GalaxyTestFailMode,
    GalaxyIapNeedUpgrade,
    GalaxyUnAuthorizedUser,
    GalaxyAlreadyConsumed,
};

enum class AcknowledgeFailureReason {
    ServiceUnavailable,
    NotInitialized,
    TransactionNotExist,
    ProductNotExist,
    InvalidProductType,
    AlreadyAcknowledged,
    Unknown,
};

// As events name them.
std::string_view ToCamelCase(InitializeFailureReason reason);
std::string_view ToCamelCase(PurchaseFailureReason reason);
std::string_view ToCamelCase(ConsumeFailureReason reason);
std::string_view ToCamelCase(AcknowledgeFailureReason reason);

}
