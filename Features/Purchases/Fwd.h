#pragma once

#include "CorvishSDK/Core/Fwd.h"
#include "Game/Interruptions/Fwd.h"
#include "Game/Rules/Fwd.h"
#include "Network/Player/Fwd.h"

namespace Nimb::Network {
struct StorePurchase;
}

// The store of the device, whichever it is. It only knows the game by the listener.
namespace Nimb::Billing {

using namespace CorvishSDK;

class BillingManager;
enum class ProductType;
struct GoogleOfferDetail;
struct IBillingListener;
struct IBillingProvider;
struct IStoreListener;
struct PriceInfo;
struct Product;
struct ProductDefinition;
struct Subscription;

}

// What is sold for money. The store of the device takes the payment, the game server checks the receipt and gives the
// goods, and only then the store forgets the purchase.
namespace Nimb::Game {

struct IInAppPurchaseHandler;
struct IInAppPurchaseService;
struct IInAppSubscriptionHandler;
struct InAppPurchaseContext;
struct InAppPurchaseResultInfo;
struct PurchaseHandleResult;
struct SubscriptionBillingInfo;
struct SubscriptionHandleResult;

}
