#include "Server/Accounts/AccountService.h"

#include <fmt/format.h>

#include "Engine/Records/Json.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

namespace {

constexpr int wrongRefreshToken = 40004;
constexpr std::int64_t sessionSeconds = 30 * 86400;

struct LoginRequest {
    std::string guest_secret;
    std::string mid;
    std::string refresh_token;

    static void Describe(Record<LoginRequest>& record) {
        record.Field("guest_secret", &LoginRequest::guest_secret);
        record.Field("mid", &LoginRequest::mid);
        record.Field("refresh_token", &LoginRequest::refresh_token);
    }
};

}

std::string AccountService::Login(std::string_view text) {
    const auto request = Json::Read<LoginRequest>(text);
    if (const auto known = _credentials.GuestOf(request.guest_secret)) return LoginAnswer(*known, "");
    const std::string mid = _players.NewMid();
    return LoginAnswer(mid, _credentials.GuestSecret(mid));
}

std::string AccountService::Refresh(std::string_view text) {
    const auto request = Json::Read<LoginRequest>(text);
    if (_credentials.IsRefreshToken(request.mid, request.refresh_token)) return LoginAnswer(request.mid, "");
    return fmt::format(R"({{"code":{}}})", wrongRefreshToken);
}

// Ids and tokens hold no characters that JSON would have to escape.
std::string AccountService::LoginAnswer(const std::string& mid, std::string_view guestSecret) const {
    const std::int64_t expiry = _clock().GetValue() / 1000 + sessionSeconds;
    return fmt::format(R"({{"code":20000,"refresh_token":"{}","game_access_token":"{}","trelm_access_token":"{}",)"
                       R"("member":{{"mid":"{}","name":"","pic":"","email":""}},"link_status":{{"guest":true}},)"
                       R"("guest_secret":"{}"}})",
                       _credentials.RefreshToken(mid), _credentials.GameToken(mid),
                       _credentials.ServiceToken(mid, expiry), mid, guestSecret);
}

std::string AccountService::Metadata(const Addresses& addresses) {
    return fmt::format(R"({{"code":20000,"game_endpoints":["api","{0}"],)"
                       R"("resource_endpoints":["data","{1}/data","asset","{1}/asset"],"resource_hash":"",)"
                       R"("country_code":"KR","is_in_review":false,"download_url":"","coupon_url":"{1}/coupon",)"
                       R"("maintenance":{{"ongoing":false,"url":"","message":"","end_time":0,"extra":""}},)"
                       R"("update":{{"type":"","ongoing":false,"download_url":"","market_available":false}}}})",
                       addresses.Game, addresses.Http);
}

}
