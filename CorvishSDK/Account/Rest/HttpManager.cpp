#include "CorvishSDK/Account/Rest/HttpManager.h"

#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/MaskSecrets.h"
#include "Engine/Core/Text.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::CorvishSDK {

namespace {

std::string HeaderText(const Dictionary<std::string, std::string>& headers) {
    std::vector<std::string> lines;
    for (const auto& [name, value] : headers) {
        lines.push_back("key: " + name + ", value: " + (IsSecretName(name) ? "***" : value));
    }
    return Join("\n", lines);
}

}

Task<HttpAnswer> HttpManager::PostAsync(std::string url, Dictionary<std::string, std::string> headers, std::string json,
                                        int timeoutSeconds) {
    Log::L("[HttpManager] BuildUri EndPoint : " + url);
    Log::L("[HttpManager] Build Header : " + HeaderText(headers));
    WebRequest request{.Url = url, .Method = "POST", .Body = std::move(json), .ContentType = "application/json"};
    request.Timeout = timeoutSeconds;
    // A longer answer is none of the account service.
    request.LargestSize = 8 * 1024 * 1024;
    for (const auto& [name, value] : headers)
        request.Headers.Set(name, Replace(Replace(value, "(", "&#40"), ")", "&#41"));

    const double start = Time::RealNow();
    const WebTransfer transfer(std::move(request));
    co_await transfer.WaitAsync();

    const int status = transfer.Status();
    Log::L("[HttpManager] Response EndPoint : " + url + " ResponseCode : " + std::to_string(status));
    Reports::Track(
        "httpRequest",
        {{"requestAPI", url}, {"responseCode", status}, {"processTime", static_cast<float>(Time::RealNow() - start)}});
    if (transfer.Result() == WebResult::Success && status == 200) {
        Log::L("[HttpManager] text: " + MaskSecrets(transfer.Body()));
        co_return HttpAnswer{status, transfer.Body()};
    }
    Log::E("[HttpManager] Response ErrorCode : " + std::to_string(status));
    // A good status without the whole answer counts as none.
    co_return HttpAnswer{status == 200 ? 0 : status, ""};
}

}
