#include "CorvishSDK/Account/Login/IdpStatus.h"

#include <algorithm>
#include <array>

#include "CorvishSDK/Account/Rest/APIRequest.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/RemoteConfigManager.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Text.h"

namespace Nimb::CorvishSDK {

namespace IdpStatus {

namespace {

constexpr const char* remoteConfigKey = "disable-idp";
constexpr std::array allPlatforms = {LoginPlatform::Google,   LoginPlatform::GooglePlay, LoginPlatform::Apple,
                                     LoginPlatform::Facebook, LoginPlatform::Steam,      LoginPlatform::Corvish};

}

std::string GetDisableIdpListString() {
    try {
        std::string list = ToLower(RemoteConfigManager::GetString(remoteConfigKey));
        std::erase_if(list, [](char character) { return IsBlank(std::string_view(&character, 1)); });
        return list;
    } catch (const Exception&) {
        return "";
    }
}

std::vector<LoginPlatform> GetDisableIdpList() {
    std::vector<LoginPlatform> platforms;
    for (const std::string& name : Split(Replace(GetDisableIdpListString(), "gpgs", "googleplay"), ',')) {
        const auto platform = ParseEnum<LoginPlatform>(name, LetterCase::Ignored);
        if (platform && *platform != LoginPlatform::None) platforms.push_back(*platform);
    }
    return platforms;
}

std::vector<LoginPlatform> GetEnableIdpList() {
    const std::vector<LoginPlatform> disabled = GetDisableIdpList();
    std::vector<LoginPlatform> platforms(allPlatforms.begin(), allPlatforms.end());
    std::erase_if(platforms,
                  [&](LoginPlatform platform) { return std::ranges::find(disabled, platform) != disabled.end(); });
    return platforms;
}

}

namespace PrevAccountInfo {

namespace {

struct PrevAccountInfoRequest {
    std::string device_id = QuintarelId::Get();

    static void Describe(Record<PrevAccountInfoRequest>& record) {
        record.Fields<&PrevAccountInfoRequest::device_id>();
    }
};

struct PrevAccountInfoResponse : BaseResponse {
    std::string login_type, email;

    static void Describe(Record<PrevAccountInfoResponse>& record) {
        using Self = PrevAccountInfoResponse;
        record.Extends<BaseResponse>();
        record.Fields<&Self::login_type, &Self::email>();
    }
};

}

void GetPrevAccountInfo(std::function<void(const std::string& loginType, const std::string& email)> received) {
    APIRequest::RunAsync<PrevAccountInfoResponse>("/deviceidp", PrevAccountInfoRequest())
        .ContinueWith([received](const Task<PrevAccountInfoResponse>& ended) {
            const PrevAccountInfoResponse response = ended.GetResult();
            Log::L("Prev AccountInfo Callback, Response Code : " + std::string(ReasonForHuman(response.code)));
            if (response.success()) received(response.login_type, response.email);
        });
}

}

}
