#pragma once

#include <span>

#include "CorvishSDK/Core/StoreReasons.h"

namespace Nimb::Billing {

// What a number means that a store ends a request with. Anything that is not said is unknown.
struct StoreCode {
    int Code = 0;
    // For the store's start and its products.
    InitializeFailureReason Initialize = InitializeFailureReason::UnknownFailed;
    PurchaseFailureReason Purchase = PurchaseFailureReason::Unknown;
    ConsumeFailureReason Consume = ConsumeFailureReason::Unknown;
    AcknowledgeFailureReason Acknowledge = AcknowledgeFailureReason::Unknown;
};

namespace StoreCodes {

StoreCode GooglePlay(int code);
StoreCode OneStore(int code);
StoreCode GalaxyStore(int code);

}

}
