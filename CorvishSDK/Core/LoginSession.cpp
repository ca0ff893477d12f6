/*
 * Keeps the tokens of an account and works out from the service token when the session ends. Both
 * a login and a refresh go through RefreshSet, which decodes the middle part of the token and sets
 * the date that IsExpired compares with the clock.
 */
#include "CorvishSDK/Core/LoginSession.h"

#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/RemoteLoggingManager.h"
#include "Engine/Core/Base64.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace Jwt {

namespace {

// Numbers come as numbers or as texts, depending on who issued the token.
struct AnyTextForm {
    // A text is taken by its content and anything else as it stands in the JSON, so 42 and "42"
    // both give the text 42.
    static void Read(JsonReader& reader, std::string& value) {
        value = reader.Kind() == JsonKind::Text ? reader.ReadText() : std::string(reader.ReadRaw());
    }
    static void Write(JsonWriter& writer, const std::string& value) { writer.WriteText(value); }
};

}

void JWTPayload::Describe(Record<JWTPayload>& record) {
    using Self = JWTPayload;
    record.Field<&Self::iss>().As<AnyTextForm>();
    record.Field<&Self::aud>().As<AnyTextForm>();
    record.Field<&Self::sub>().As<AnyTextForm>();
    // The one field that is read as a number, because the end of the session is calculated from
    // it.
    record.Fields<&Self::exp>();
    record.Field<&Self::iat>().As<AnyTextForm>();
    record.Field<&Self::jti>().As<AnyTextForm>();
    record.Field<&Self::mid>().As<AnyTextForm>();
    record.Field<&Self::name>().As<AnyTextForm>();
    record.Field<&Self::pic>().As<AnyTextForm>();
    record.Field<&Self::email>().As<AnyTextForm>();
}

std::optional<JWTPayload> DecodePayload(std::string_view token) {
    const std::vector<std::string> parts = Split(token, '.');
    // A token consists of header, payload and signature with dots between them.
    if (parts.size() != 3) return std::nullopt;
    // Tokens use the Base64 alphabet for URLs and leave out the padding. Both are turned back for
    // the decoder: a part of 6 characters gets two "=" and has 8.
    std::string text = Replace(Replace(parts[1], "-", "+"), "_", "/");
    while (text.size() % 4 != 0) text += '=';
    try {
        const std::vector<std::uint8_t> bytes = Base64::Decode(text);
        return Json::Read<JWTPayload>(std::string(bytes.begin(), bytes.end()));
    } catch (const Exception&) {
        // Bad Base64 and bad JSON look the same to the caller as a wrong number of parts.
        return std::nullopt;
    }
}

}

void Member::Describe(Record<Member>& record) {
    using Self = Member;
    record.Fields<&Self::mid, &Self::name, &Self::pic, &Self::email>();
}

void LoginSession::Set(std::string gameAccessToken, std::string trelmAccessToken, std::string refreshToken,
                       CorvishSDK::Member member) {
    // A new login gets a new number, while RefreshSet called alone goes on with the old one.
    ++_number;
    _refreshToken = std::move(refreshToken);
    _member = std::move(member);
    RefreshSet(std::move(gameAccessToken), std::move(trelmAccessToken));
}

void LoginSession::RefreshSet(std::string gameAccessToken, std::string trelmAccessToken) {
    _gameAccessToken = std::move(gameAccessToken);
    _trelmAccessToken = std::move(trelmAccessToken);
    SetupExpiredTime();
}

// Leaves the end date and the number alone, so IsExpired does not reflect the token that is set
// here.
void LoginSession::SetConflict(std::string mid, std::string gameAccessToken) {
    _member.mid = std::move(mid);
    _gameAccessToken = std::move(gameAccessToken);
}

void LoginSession::Clear() {
    RemoteLoggingManager::LogAPITrace("Login", "LoginSession.Clear()");
    // The number has to survive the reset. It would otherwise fall back to 0, and a late answer
    // could match a later login with the same number. After 3 comes 4.
    const int number = _number + 1;
    *this = LoginSession();
    _number = number;
}

void LoginSession::SetupExpiredTime() {
    const auto payload = Jwt::DecodePayload(_trelmAccessToken);
    // The new tokens are already stored at this point, and the end date stays as it was.
    if (!payload) return Log::E("[LoginSession] Invalid JWT payload");
    // Within the years that a date can show, whatever the token says.
    constexpr std::int64_t latest = 253'402'300'799;
    // Limited before the multiplication, so that the milliseconds cannot overflow. 1'700'000'000
    // gives 2023-11-14 22:13:20, and a negative time gives the start of 1970.
    _expiredDate =
        DateTime::FromMilliseconds(std::clamp<std::int64_t>(payload->exp, 0, latest) * 1000, DateTimeKind::Utc);
    Log::L("RefreshExpiredTime: " + _expiredDate.ToString("yyyy-MM-dd HH:mm:ss"));
}

}
