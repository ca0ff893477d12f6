#pragma once

#include <cstdint>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/ResponseCode.h"

namespace Nimb::CorvishSDK {

// What all answers of the account service begin with.
struct BaseResponse {
    // Of the service, or HttpError or ResponseIsEmpty when there is no answer of its own.
    ResponseCode code = ResponseCode::Unknown;
    // 0 when nobody answered.
    std::int64_t httpStateCode = 0;

    bool success() const { return IsSuccess(code); }
    // The service reports its own errors in good answers. Anything else never reached it.
    bool httpSuccess() const { return httpStateCode == 200; }

    static void Describe(Record<BaseResponse>& record);
};

}
