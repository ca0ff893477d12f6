#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "CorvishSDK/Core/Fwd.h"
#include "Engine/Core/DateTime.h"

namespace Nimb::CorvishSDK {

// An account of the maker.
struct Member {
    std::string mid, name, pic, email;

    static void Describe(Record<Member>& record);
};

namespace Jwt {

// What a service access token says of itself. Only the time of its end is used, in seconds since 1970.
struct JWTPayload {
    std::string iss, aud, sub;
    std::int64_t exp = 0;
    std::string iat, jti, mid, name, pic, email;

    static void Describe(Record<JWTPayload>& record);
};

std::optional<JWTPayload> DecodePayload(std::string_view token);

}

// The right to speak for an account, until it expires.
class LoginSession {
public:
    const std::string& GameAccessToken() const { return _gameAccessToken; }
    const std::string& TrelmAccessToken() const { return _trelmAccessToken; }
    const std::string& RefreshToken() const { return _refreshToken; }
    const CorvishSDK::Member& Member() const { return _member; }
    bool IsExpired() const { return DateTime::UtcNow() > _expiredDate; }
    // Changes with every login and logout, so that late answers can be told from those that belong to it.
    int Number() const { return _number; }

    void Set(std::string gameAccessToken, std::string trelmAccessToken, std::string refreshToken,
             CorvishSDK::Member member);
    // The account and its refresh token stay.
    void RefreshSet(std::string gameAccessToken, std::string trelmAccessToken);
    void RefreshTokenSet(std::string newToken) { _refreshToken = std::move(newToken); }
    // The other account of a conflict is known by these two alone.
    void SetConflict(std::string mid, std::string gameAccessToken);
    void Clear();

private:
    void SetupExpiredTime();

    std::string _gameAccessToken, _trelmAccessToken, _refreshToken;
    DateTime _expiredDate = DateTime::UtcNow();
    CorvishSDK::Member _member;
    int _number = 0;
};

}
