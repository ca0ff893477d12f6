/*
 * Answers the account calls of the client with JSON: login as a guest, renewal of tokens, login
 * and joining by e-mail, and deletion. Credentials says who a secret or token belongs to,
 * EmailAccounts ties an address to a player's id, and PlayerStore tells whether there is a
 * village. Successful logins all end in LoginAnswer, which issues a fresh set of tokens, while
 * refusals are a bare code. No session is stored here; what the client sends back is checked anew
 * on each call.
 */
#include "Server/Accounts/AccountService.h"

#include <fmt/format.h>

#include "Engine/Records/Json.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Accounts/EmailAccounts.h"
#include "Server/Payments/Receipts.h"
#include "Server/Payments/TestStore.h"
#include "Server/Players/Follows.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

namespace {

constexpr int wrongRefreshToken = 40004;
constexpr int wrongCredential = 40101;
constexpr int wrongEmail = 40106;
constexpr int mustDeleteGuestSecret = 40110;
// 30 days, which is 2,592,000 seconds.
constexpr std::int64_t sessionSeconds = 30 * 86400;

// Serves two calls: Login reads only the guest secret, Refresh only the id and the refresh token.
struct LoginRequest {
    std::string guest_secret;
    std::string mid;
    std::string refresh_token;

    static void Describe(Record<LoginRequest>& record) {
        using Self = LoginRequest;
        record.Fields<&Self::guest_secret, &Self::mid, &Self::refresh_token>();
    }
};

struct EmailRequest {
    std::string email, password;
    // Of whoever is logged in.
    std::string token;

    static void Describe(Record<EmailRequest>& record) {
        using Self = EmailRequest;
        record.Field("email", &Self::email);
        record.Field("password", &Self::password);
        record.Field("token", &Self::token);
    }
};

// Doubled braces are how fmt writes a single one, so 40101 gives {"code":40101}.
std::string CodeAnswer(int code) { return fmt::format(R"({{"code":{}}})", code); }

// Adds the quotation marks too, so the template must not have its own around the value. An address
// is typed by the player and may hold characters that need escaping.
std::string Quoted(const std::string& text) {
    JsonWriter writer;
    writer.WriteText(text);
    return writer.TakeText();
}

}

std::string AccountService::Login(std::string_view text) {
    const auto request = Json::Read<LoginRequest>(text);
    // An empty secret belongs to nobody, since a sound one has at least a dot and a seal. It
    // passes both checks and leads to a new player.
    if (const auto known = _credentials.GuestOf(request.guest_secret)) {
        // The secret was worth something as long as there was no password.
        return _emails.EmailOf(*known).empty() ? LoginAnswer(*known, "") : CodeAnswer(mustDeleteGuestSecret);
    }
    // Another server gave it. In exchange for a new one the player would lose the village there.
    if (!request.guest_secret.empty()) return CodeAnswer(wrongCredential);
    // Only here is a guest secret handed out. The other answers leave it empty.
    const std::string mid = _players.NewMid();
    return LoginAnswer(mid, _credentials.GuestSecret(mid));
}

std::string AccountService::Refresh(std::string_view text) {
    const auto request = Json::Read<LoginRequest>(text);
    // New guests may take their time before they have a village.
    if (_credentials.IsGuestRefreshToken(request.mid, request.refresh_token)) return LoginAnswer(request.mid, "");
    if (!_credentials.IsRefreshToken(request.mid, request.refresh_token)) return CodeAnswer(wrongRefreshToken);
    // Another device may have deleted the account, and this one may have bought something before it heard of it.
    const bool isGone = _players.Load(request.mid).empty() && _emails.EmailOf(request.mid).empty();
    // Gone means neither a village nor an address. Somebody who has joined but not yet saved a
    // village still has the address and is let in.
    if (isGone) _store.Forget(Receipts::NameOf(request.mid));
    return isGone ? CodeAnswer(wrongRefreshToken) : LoginAnswer(request.mid, "");
}

std::string AccountService::LoginByEmail(std::string_view text) {
    const auto request = Json::Read<EmailRequest>(text);
    const auto mid = _emails.Find(request.email, request.password);
    if (!mid) return CodeAnswer(wrongCredential);
    // The clock is divided by 1000 to compare with the expiry of the token, which is in seconds.
    // Without a valid token this is a plain login to the account.
    const auto guest = _credentials.PlayerOf(request.token, _clock().GetValue() / 1000);
    // When the two are connected, the player goes on under the guest's id, which now has the
    // address. Otherwise the account's own id is used and the guest's village is left as it is.
    return guest && TryConnect(*guest, *mid) ? LoginAnswer(*guest, "", true) : LoginAnswer(*mid, "");
}

// False when there is another village to choose from. The guest may also come back because the answer of Join got lost.
bool AccountService::TryConnect(const std::string& guest, const std::string& account) {
    // The order matters: equal ids succeed without a write, and an account with a village is never
    // moved. Move itself fails if the guest already has an address.
    return guest == account || (_players.Load(account).empty() && _emails.Move(account, guest));
}

std::string AccountService::Join(std::string_view text) {
    constexpr std::size_t shortestPassword = 8;
    const auto request = Json::Read<EmailRequest>(text);
    // The length is counted in bytes, so 7 are refused and 8 are enough.
    if (request.email.find('@') == std::string::npos || request.password.size() < shortestPassword) {
        return CodeAnswer(wrongEmail);
    }
    const auto guest = _credentials.PlayerOf(request.token, _clock().GetValue() / 1000);
    // Without a valid token, value_or compares the id with itself, so the right password is
    // enough. If the token is another player's, the call goes on to Add, which refuses the taken
    // address.
    const auto known = _emails.Find(request.email, request.password);
    // The first answer may have got lost.
    if (known && known == guest.value_or(*known)) return LoginAnswer(*known, "", true);
    // A guest keeps the id and with it the village. Anybody else gets a new id.
    const std::string mid = guest ? *guest : _players.NewMid();
    return _emails.Add(request.email, request.password, mid) ? LoginAnswer(mid, "", true) : CodeAnswer(wrongEmail);
}

std::string AccountService::Delete(std::string_view text) {
    const auto request = Json::Read<EmailRequest>(text);
    // The token alone decides who is deleted.
    const auto mid = _credentials.PlayerOf(request.token, _clock().GetValue() / 1000);
    if (!mid) return CodeAnswer(wrongCredential);
    _players.WriteTogether([&] { Forget(*mid); });
    return CodeAnswer(20000);
}

void AccountService::Forget(const std::string& mid) {
    // Follows are ended while the player is still in the store.
    Follows::EndAll(_players, mid);
    _players.Remove(mid);
    _emails.Remove(mid);
    _store.Forget(Receipts::NameOf(mid));
}

// Ids and tokens hold no characters that JSON would have to escape.
std::string AccountService::LoginAnswer(const std::string& mid, std::string_view guestSecret, bool isNew) const {
    // The address decides three things in the answer: the kind of refresh token, the e-mail field
    // and whether the player counts as a guest.
    const std::string email = _emails.EmailOf(mid);
    // Only the service token carries this end. The other tokens are made from the id alone.
    const std::int64_t expiry = _clock().GetValue() / 1000 + sessionSeconds;
    return fmt::format(R"({{"code":20000,"refresh_token":"{}","game_access_token":"{}","trelm_access_token":"{}",)"
                       R"("member":{{"mid":"{}","name":"","pic":"","email":{}}},"link_status":{{"guest":{}}},)"
                       R"("guest_secret":"{}","is_join":{}}})",
                       email.empty() ? _credentials.GuestRefreshToken(mid) : _credentials.RefreshToken(mid),
                       _credentials.GameToken(mid), _credentials.ServiceToken(mid, expiry), mid, Quoted(email),
                       email.empty(), guestSecret, isNew);
}

std::string AccountService::Metadata(const Addresses& addresses, std::int64_t maintenanceEndSeconds) {
    // The numbers let one address appear several times. The doubled braces around 0:HH:mm leave a
    // placeholder in the text that is sent. An end of 0 gives "ongoing":false. The addresses are
    // not escaped, so they must hold nothing that JSON would have to escape.
    return fmt::format(R"({{"code":20000,"game_endpoints":["api","{0}"],)"
                       R"("resource_endpoints":["data","{1}/data","asset","{1}/asset"],"resource_hash":"",)"
                       R"("country_code":"KR","is_in_review":false,"download_url":"","coupon_url":"{1}/coupon",)"
                       R"("maintenance":{{"ongoing":{2},"url":"","message":"The servers are being improved.",)"
                       R"("end_time":{3},"extra":"They are back at {{0:HH:mm}}."}},)"
                       R"("update":{{"type":"","ongoing":false,"download_url":"","market_available":false}}}})",
                       addresses.Game, addresses.Http, maintenanceEndSeconds > 0, maintenanceEndSeconds);
}

}
