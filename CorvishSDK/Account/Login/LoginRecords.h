#pragma once

#include <optional>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Login/TermsRecords.h"
#include "CorvishSDK/Account/Rest/BaseResponse.h"
#include "CorvishSDK/Core/ABTestGroup.h"
#include "CorvishSDK/Core/LinkStatus.h"
#include "CorvishSDK/Core/LoginSession.h"
#include "CorvishSDK/Core/RemoteConfigManager.h"

// What goes to the account service for a login, and what comes back.
namespace Nimb::CorvishSDK {

// Filled with what the device says at the time.
struct LoginBaseRequest {
    LoginBaseRequest();

    std::string device_id, device_type, push_token, timezone, lang, fallback_country_code;
    std::string agree_ad_day_push, agree_ad_night_push;
    std::vector<TermsContentResponse> terms_updates;
    // Of a queue before the service that is not in use.
    std::string admission_token, admission_id;

    static void Describe(Record<LoginBaseRequest>& record);
};

struct GuestLoginRequest : LoginBaseRequest {
    // Empty for a new guest.
    std::string guest_secret;

    static void Describe(Record<GuestLoginRequest>& record);
};

struct LoginRefreshRequest : LoginBaseRequest {
    std::string mid, refresh_token;

    static void Describe(Record<LoginRefreshRequest>& record);
};

struct RefreshRequest {
    std::string mid, refresh_token, device_id;

    static void Describe(Record<RefreshRequest>& record);
};

struct LogoutRequest {
    LogoutRequest();

    std::string trelm_access_token, push_token, device_id;

    static void Describe(Record<LogoutRequest>& record);
};

struct ClientSettingRequest {
    ClientSettingRequest();

    std::string trelm_access_token, timezone, lang, agree_ad_day_push, agree_ad_night_push;
    // Of notifications.
    std::string token;

    static void Describe(Record<ClientSettingRequest>& record);
};

struct LoginResponse : BaseResponse {
    std::string refresh_token, game_access_token, trelm_access_token;
    CorvishSDK::Member member;
    LinkStatus link_status;
    // By which a guest finds the account again.
    std::string guest_secret;
    bool fb_token_invalid = false;
    std::string fallback_email;
    // The login made the account.
    bool is_join = false;
    // For a registration that follows.
    std::string login_type, token;
    // The other account of a conflict, with its token for the game.
    CorvishSDK::Member duplicate_game;
    std::string duplicate_token;
    std::vector<ABTestGroup> abtest_groups;
    std::vector<RemoteConfig> remote_configs;
    std::string terms_type, terms_region;
    std::vector<TermsContent> terms_contents;

    static LoginResponse Of(ResponseCode code);
    // For logs, without what is secret.
    std::string ToString() const;
    static void Describe(Record<LoginResponse>& record);
};

// The account page says that a way to log in was added or removed.
struct AccountChangeResponse {
    // Absent when the page sent none.
    std::optional<LinkStatus> link_status;
    // Such as "link" and "google".
    std::string type, target;
    std::string refresh_token;

    static void Describe(Record<AccountChangeResponse>& record);
};

std::string_view ToServiceText(bool value);

}
