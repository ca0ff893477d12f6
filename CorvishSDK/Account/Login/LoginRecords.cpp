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
    record.Field<&LoginBaseRequest::device_id>();
    record.Field<&LoginBaseRequest::device_type>();
    record.Field<&LoginBaseRequest::push_token>();
    record.Field<&LoginBaseRequest::timezone>();
    record.Field<&LoginBaseRequest::lang>();
    record.Field<&LoginBaseRequest::fallback_country_code>();
    record.Field<&LoginBaseRequest::agree_ad_day_push>();
    record.Field<&LoginBaseRequest::agree_ad_night_push>();
    record.Field<&LoginBaseRequest::terms_updates>();
    record.Field<&LoginBaseRequest::admission_token>();
    record.Field<&LoginBaseRequest::admission_id>();
}

void GuestLoginRequest::Describe(Record<GuestLoginRequest>& record) {
    record.Extends<LoginBaseRequest>();
    record.Field<&GuestLoginRequest::guest_secret>();
}

void LoginRefreshRequest::Describe(Record<LoginRefreshRequest>& record) {
    record.Extends<LoginBaseRequest>();
    record.Field<&LoginRefreshRequest::mid>();
    record.Field<&LoginRefreshRequest::refresh_token>();
}

void RefreshRequest::Describe(Record<RefreshRequest>& record) {
    record.Field<&RefreshRequest::mid>();
    record.Field<&RefreshRequest::refresh_token>();
    record.Field<&RefreshRequest::device_id>();
}

LogoutRequest::LogoutRequest()
    : trelm_access_token(LoginData::Session().TrelmAccessToken()),
      push_token(PushNotificationManager::GetPushToken()),
      device_id(DeviceId::Get()) {}

void LogoutRequest::Describe(Record<LogoutRequest>& record) {
    record.Field<&LogoutRequest::trelm_access_token>();
    record.Field<&LogoutRequest::push_token>();
    record.Field<&LogoutRequest::device_id>();
}

ClientSettingRequest::ClientSettingRequest()
    : trelm_access_token(LoginData::Session().TrelmAccessToken()),
      timezone(NativeDeviceInfo::GetCurrentTimeZoneInIANA()),
      lang(GetISOCode(GameLanguageManager::CurrentLanguage())),
      agree_ad_day_push(ToServiceText(PushNotificationManager::AgreeAdDayPush())),
      agree_ad_night_push(ToServiceText(PushNotificationManager::AgreeAdNightPush())),
      token(PushNotificationManager::GetPushToken()) {}

void ClientSettingRequest::Describe(Record<ClientSettingRequest>& record) {
    record.Field<&ClientSettingRequest::trelm_access_token>();
    record.Field<&ClientSettingRequest::timezone>();
    record.Field<&ClientSettingRequest::lang>();
    record.Field<&ClientSettingRequest::agree_ad_day_push>();
    record.Field<&ClientSettingRequest::agree_ad_night_push>();
    record.Field<&ClientSettingRequest::token>();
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
    record.Extends<BaseResponse>();
    record.Field<&LoginResponse::refresh_token>();
    record.Field<&LoginResponse::game_access_token>();
    record.Field<&LoginResponse::trelm_access_token>();
    record.Field<&LoginResponse::member>();
    record.Field<&LoginResponse::link_status>();
    record.Field<&LoginResponse::guest_secret>();
    record.Field<&LoginResponse::fb_token_invalid>();
    record.Field<&LoginResponse::fallback_email>();
    record.Field<&LoginResponse::is_join>();
    record.Field<&LoginResponse::login_type>();
    record.Field<&LoginResponse::token>();
    record.Field<&LoginResponse::duplicate_game>();
    record.Field<&LoginResponse::duplicate_token>();
    record.Field<&LoginResponse::abtest_groups>();
    record.Field<&LoginResponse::remote_configs>();
    record.Field<&LoginResponse::terms_type>();
    record.Field<&LoginResponse::terms_region>();
    record.Field<&LoginResponse::terms_contents>();
}

void AccountChangeResponse::Describe(Record<AccountChangeResponse>& record) {
    record.Field<&AccountChangeResponse::link_status>();
    record.Field<&AccountChangeResponse::type>();
    record.Field<&AccountChangeResponse::target>();
    record.Field<&AccountChangeResponse::refresh_token>();
}

}
