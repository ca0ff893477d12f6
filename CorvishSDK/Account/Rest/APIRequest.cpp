#include "CorvishSDK/Account/Rest/APIRequest.h"

#include "CorvishSDK/Account/Rest/HttpManager.h"
#include "CorvishSDK/Account/Rest/LogContext.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "Engine/Core/Base64.h"
#include "Engine/Platform/Device.h"

namespace Nimb::CorvishSDK {

void BaseResponse::Describe(Record<BaseResponse>& record) { record.Fields<&BaseResponse::code>(); }

namespace APIRequest {

namespace {

std::string ToBase64(const std::string& text) {
    return Base64::Encode({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

Dictionary<std::string, std::string> MakeHeaders() {
    return {{"X-API-Key", QuintarelConfig::Get().apiKey},
            {"X-Bundle-Id", ApplicationInfo::BundleId()},
            {"X-SDK-Version", Version::String},
            {"X-Env", ToStringForGateway(QuintarelConfig::GetEnvironment())},
            {"X-App-Build", ToBase64(NativeDeviceInfo::GetBuildNumber())},
            {"X-App-Version", ToBase64(ApplicationInfo::Version())},
            {"X-LocaleOnGame", ToBase64(GetISOCode(GameLanguageManager::CurrentLanguage()))},
            {"X-Location-Country", ToBase64(GameLanguageManager::CountryCode())},
            {"X-Os-Name", ToBase64(ApplicationInfo::Os)},
            {"X-Os-Version", ToBase64(Device::OperatingSystem())},
            {"X-Platform", ToBase64(LoginData::LinkStatus().ToString())},
            {"X-Timezone", ToBase64(NativeDeviceInfo::GetCurrentTimeZoneInIANA())}};
}

// The service reads the context as the first member.
std::string WithLogContext(const std::string& json) {
    const std::size_t start = json.find('{') + 1;
    const bool isEmpty = json.find_first_not_of(" \n", start) == json.rfind('}');
    return json.substr(0, start) + "\"lc\":" + Json::Write(LogContext::Make()) + (isEmpty ? "" : ",") +
           json.substr(start);
}

constexpr int timeoutSeconds = 20;

}

Task<Answer> SendAsync(std::string path, std::string json) {
    HttpAnswer answer = co_await HttpManager::PostAsync(ServerEndPoint::Reception() + "/v3" + path, MakeHeaders(),
                                                        WithLogContext(json), timeoutSeconds);
    BaseResponse head{.code = ResponseCode::HttpError, .httpStateCode = answer.Status};
    if (head.httpSuccess()) head.code = ResponseCode::Success;
    co_return Answer{head, std::move(answer.Body)};
}

void ReportUnreadable(const std::string& reason) {
    Log::E("[HttpManager][After Deserialization] Response Is null! " + reason);
}

}

}
