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
    record.Field("device_id", &LoginBaseRequest::device_id);
    record.Field("device_type", &LoginBaseRequest::device_type);
    record.Field("push_token", &LoginBaseRequest::push_token);
    record.Field("timezone", &LoginBaseRequest::timezone);
    record.Field("lang", &LoginBaseRequest::lang);
    record.Field("fallback_country_code", &LoginBaseRequest::fallback_country_code);
    record.Field("agree_ad_day_push", &LoginBaseRequest::agree_ad_day_push);
    record.Field("agree_ad_night_push", &LoginBaseRequest::agree_ad_night_push);
    record.Field("terms_updates", &LoginBaseRequest::terms_updates);
    record.Field("admission_token", &LoginBaseRequest::admission_token);
    record.Field("admission_id", &LoginBaseRequest::admission_id);
}

void GuestLoginRequest::Describe(Record<GuestLoginRequest>& record) {
    record.Extends<LoginBaseRequest>();
    record.Field("guest_secret", &GuestLoginRequest::guest_secret);
}

void LoginRefreshRequest::Describe(Record<LoginRefreshRequest>& record) {
    record.Extends<LoginBaseRequest>();
    record.Field("mid", &LoginRefreshRequest::mid);
    record.Field("refresh_token", &LoginRefreshRequest::refresh_token);
}

void RefreshRequest::Describe(Record<RefreshRequest>& record) {
    record.Field("mid", &RefreshRequest::mid);
    record.Field("refresh_token", &RefreshRequest::refresh_token);
    record.Field("device_id", &RefreshRequest::device_id);
}

LogoutRequest::LogoutRequest()
    : trelm_access_token(LoginData::Session().TrelmAccessToken()),
      push_token(PushNotificationManager::GetPushToken()),
      device_id(DeviceId::Get()) {}

void LogoutRequest::Describe(Record<LogoutRequest>& record) {
    record.Field("trelm_access_token", &LogoutRequest::trelm_access_token);
    record.Field("push_token", &LogoutRequest::push_token);
    record.Field("device_id", &LogoutRequest::device_id);
}

ClientSettingRequest::ClientSettingRequest()
    : trelm_access_token(LoginData::Session().TrelmAccessToken()),
      timezone(NativeDeviceInfo::GetCurrentTimeZoneInIANA()),
      lang(GetISOCode(GameLanguageManager::CurrentLanguage())),
      agree_ad_day_push(ToServiceText(PushNotificationManager::AgreeAdDayPush())),
      agree_ad_night_push(ToServiceText(PushNotificationManager::AgreeAdNightPush())),
      token(PushNotificationManager::GetPushToken()) {}

void ClientSettingRequest::Describe(Record<ClientSettingRequest>& record) {
    record.Field("trelm_access_token", &ClientSettingRequest::trelm_access_token);
    record.Field("timezone", &ClientSettingRequest::timezone);
    record.Field("lang", &ClientSettingRequest::lang);
    record.Field("agree_ad_day_push", &ClientSettingRequest::agree_ad_day_push);
    record.Field("agree_ad_night_push", &ClientSettingRequest::agree_ad_night_push);
    record.Field("token", &ClientSettingRequest::token);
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
    record.Field("refresh_token", &LoginResponse::refresh_token);
    record.Field("game_access_token", &LoginResponse::game_access_token);
    record.Field("trelm_access_token", &LoginResponse::trelm_access_token);
    record.Field("member", &LoginResponse::member);
    record.Field("link_status", &LoginResponse::link_status);
    record.Field("guest_secret", &LoginResponse::guest_secret);
    record.Field("fb_token_invalid", &LoginResponse::fb_token_invalid);
    record.Field("fallback_email", &LoginResponse::fallback_email);
    record.Field("is_join", &LoginResponse::is_join);
    record.Field("login_type", &LoginResponse::login_type);
    record.Field("token", &LoginResponse::token);
    record.Field("duplicate_game", &LoginResponse::duplicate_game);
    record.Field("duplicate_token", &LoginResponse::duplicate_token);
    record.Field("abtest_groups", &LoginResponse::abtest_groups);
    record.Field("remote_configs", &LoginResponse::remote_configs);
    record.Field("terms_type", &LoginResponse::terms_type);
    record.Field("terms_region", &LoginResponse::terms_region);
    record.Field("terms_contents", &LoginResponse::terms_contents);
}

void AccountChangeResponse::Describe(Record<AccountChangeResponse>& record) {
    record.Field("link_status", &AccountChangeResponse::link_status);
    record.Field("type", &AccountChangeResponse::type);
    record.Field("target", &AccountChangeResponse::target);
    record.Field("refresh_token", &AccountChangeResponse::refresh_token);
}

}
