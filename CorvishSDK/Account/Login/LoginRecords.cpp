#include "CorvishSDK/Account/Login/LoginRecords.h"

#include "CorvishSDK/Account/Login/Terms.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

std::string_view ToServiceText(bool value) { return value ? "true" : "false"; }

LoginBaseRequest::LoginBaseRequest()
    : device_id(DeviceId::Get()),
      device_type(DevicePlatform::String),
      push_token(PushNotificationManager::GetPushToken()),
      timezone(NativeDeviceInfo::GetCurrentTimeZoneInIANA()),
      lang(GetISOCode(GameLanguageManager::CurrentLanguage())),
      fallback_country_code(NativeDeviceInfo::GetCountryISOCode()),
      agree_ad_day_push(ToServiceText(PushNotificationManager::AgreeAdDayPush())),
      agree_ad_night_push(ToServiceText(PushNotificationManager::AgreeAdNightPush())) {
    if (Terms::MustDeviceDependencyTermsWhenLogin()) terms_updates = Terms::GetDeviceDependencyTermsFromLocalDisk();
}

void LoginBaseRequest::Describe(Record<LoginBaseRequest>& record) {
    using Self = LoginBaseRequest;
    record.Fields<&Self::device_id, &Self::device_type, &Self::push_token, &Self::timezone, &Self::lang,
                  &Self::fallback_country_code, &Self::agree_ad_day_push, &Self::agree_ad_night_push,
                  &Self::terms_updates, &Self::admission_token, &Self::admission_id>();
}

void GuestLoginRequest::Describe(Record<GuestLoginRequest>& record) {
    record.Extends<LoginBaseRequest>();
    record.Fields<&GuestLoginRequest::guest_secret>();
}

void LoginRefreshRequest::Describe(Record<LoginRefreshRequest>& record) {
    using Self = LoginRefreshRequest;
    record.Extends<LoginBaseRequest>();
    record.Fields<&Self::mid, &Self::refresh_token>();
}

void RefreshRequest::Describe(Record<RefreshRequest>& record) {
    using Self = RefreshRequest;
    record.Fields<&Self::mid, &Self::refresh_token, &Self::device_id>();
}

LogoutRequest::LogoutRequest()
    : trelm_access_token(LoginData::Session().TrelmAccessToken()),
      push_token(PushNotificationManager::GetPushToken()),
      device_id(DeviceId::Get()) {}

void LogoutRequest::Describe(Record<LogoutRequest>& record) {
    using Self = LogoutRequest;
    record.Fields<&Self::trelm_access_token, &Self::push_token, &Self::device_id>();
}

ClientSettingRequest::ClientSettingRequest()
    : trelm_access_token(LoginData::Session().TrelmAccessToken()),
      timezone(NativeDeviceInfo::GetCurrentTimeZoneInIANA()),
      lang(GetISOCode(GameLanguageManager::CurrentLanguage())),
      agree_ad_day_push(ToServiceText(PushNotificationManager::AgreeAdDayPush())),
      agree_ad_night_push(ToServiceText(PushNotificationManager::AgreeAdNightPush())),
      token(PushNotificationManager::GetPushToken()) {}

void ClientSettingRequest::Describe(Record<ClientSettingRequest>& record) {
    using Self = ClientSettingRequest;
    record.Fields<&Self::trelm_access_token, &Self::timezone, &Self::lang, &Self::agree_ad_day_push,
                  &Self::agree_ad_night_push, &Self::token>();
}

LoginResponse LoginResponse::Of(ResponseCode code) {
    LoginResponse response;
    response.code = code;
    return response;
}

std::string LoginResponse::ToString() const {
    return "code: " + NameOf(code) + ", mid: " + member.mid + ", is_join: " + std::string(ToServiceText(is_join));
}

void LoginResponse::Describe(Record<LoginResponse>& record) {
    using Self = LoginResponse;
    record.Extends<BaseResponse>();
    record
        .Fields<&Self::refresh_token, &Self::game_access_token, &Self::trelm_access_token, &Self::member,
                &Self::link_status, &Self::guest_secret, &Self::fb_token_invalid, &Self::fallback_email, &Self::is_join,
                &Self::login_type, &Self::token, &Self::duplicate_game, &Self::duplicate_token, &Self::abtest_groups,
                &Self::remote_configs, &Self::terms_type, &Self::terms_region, &Self::terms_contents>();
}

void AccountChangeResponse::Describe(Record<AccountChangeResponse>& record) {
    using Self = AccountChangeResponse;
    record.Fields<&Self::link_status, &Self::type, &Self::target, &Self::refresh_token>();
}

}
