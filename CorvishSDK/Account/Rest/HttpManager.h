#pragma once

#include <string>

#include "CorvishSDK/Account/Fwd.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::CorvishSDK {

struct HttpAnswer {
    // 0 when nobody answered.
    int Status = 0;
    std::string Body;
};

namespace HttpManager {

// Sends one text of JSON. The log names the headers, but not the secrets in them.
Task<HttpAnswer> PostAsync(std::string url, Dictionary<std::string, std::string> headers, std::string json,
                           int timeoutSeconds);

}

}
