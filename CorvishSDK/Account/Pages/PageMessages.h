#pragma once

#include <optional>
#include <string>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Core/ResponseCode.h"

namespace Nimb::CorvishSDK {

// What an account page asks of the game. The payload is JSON of its own.
struct CorvishRequest {
    int requestId = 0;
    std::string action, payload;

    // Nothing for a text that is no request.
    static std::optional<CorvishRequest> Read(const std::string& message);
    static void Describe(Record<CorvishRequest>& record);
};

// Answers a request in the page. The data is a script's value.
void CallResponseJS(int requestId, const std::string& error, const std::string& data);
void AnswerFailure(int requestId, ResponseCode code, const std::string& message);
// Signs in with the service that an action such as "account/google_token" names, and gives the page the result. False
// for other actions.
bool AnswerTokenRequest(const CorvishRequest& request, const std::function<void(LoginPlatform)>& onSignedIn);

}
