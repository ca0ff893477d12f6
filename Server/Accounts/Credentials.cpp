/*
 * Makes tokens by signing a player's id with one key, and checks them by making the same token
 * again and comparing. Seal serves the tokens that are only an id and a signature, while
 * ServiceToken builds a JSON Web Token that also has an end. Nothing is looked up, so a token
 * stays valid as long as the key does, apart from the service token. Another key makes all of them
 * void at once.
 */
#include "Server/Accounts/Credentials.h"

#include <fmt/format.h>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <array>

#include "Engine/Core/Base64.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::Server {

namespace {

constexpr std::size_t keySize = 32;

// Base64 in the form that fits into addresses: no padding, and - and _ in place of + and /. 32
// bytes give 43 characters.
std::string ForWeb(std::span<const std::uint8_t> bytes) {
    std::string text = Base64::Encode(bytes);
    text.erase(text.find_last_not_of('=') + 1);
    return Replace(Replace(text, "+", "-"), "/", "_");
}

std::string ForWeb(std::string_view text) {
    return ForWeb({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

// HMAC with SHA-256. The buffer has room for the longest digest, so only the 32 bytes reported in
// size are used. The key goes in as the characters it consists of, without decoding.
std::string Sign(const std::string& key, std::string_view text) {
    std::array<std::uint8_t, EVP_MAX_MD_SIZE> signature{};
    unsigned size = 0;
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), reinterpret_cast<const std::uint8_t*>(text.data()),
         text.size(), signature.data(), &size);
    return ForWeb({signature.data(), size});
}

struct TokenClaims {
    std::int64_t Expiry = 0;
    std::string Mid;

    static void Describe(Record<TokenClaims>& record) {
        using Self = TokenClaims;
        record.Field("exp", &Self::Expiry);
        record.Field("mid", &Self::Mid);
    }
};

// Takes as long for a near miss as for any other.
bool AreSame(std::string_view left, std::string_view right) {
    // The lengths come first because CRYPTO_memcmp reads the same number of bytes from both.
    return left.size() == right.size() && CRYPTO_memcmp(left.data(), right.data(), left.size()) == 0;
}

}

std::string Credentials::NewKey() {
    std::array<std::uint8_t, keySize> bytes{};
    // Throws, since the bytes would otherwise still be zero.
    if (RAND_bytes(bytes.data(), keySize) != 1) throw Exception("The system gives no random numbers.");
    return ForWeb(bytes);
}

std::string Credentials::Seal(std::string_view kind, std::string_view mid) const {
    // The kind is signed but not written into the token. A refresh token therefore fails as a game
    // token, though both begin with the same id.
    return fmt::format("{}.{}", mid, Sign(_key, fmt::format("{} {}", kind, mid)));
}

std::string Credentials::ServiceToken(std::string_view mid, std::int64_t expirySeconds) const {
    // The id goes in unescaped, so it must hold no quotation marks or backslashes.
    const std::string payload = fmt::format(R"({{"exp":{},"mid":"{}"}})", expirySeconds, mid);
    const std::string token = ForWeb(R"({"alg":"HS256","typ":"JWT"})") + "." + ForWeb(payload);
    return token + "." + Sign(_key, token);
}

std::optional<std::string> Credentials::PlayerOf(std::string_view serviceToken, std::int64_t nowSeconds) const {
    const std::vector<std::string> parts = Split(serviceToken, '.');
    // The signature is checked before the payload is decoded, so only text signed with this key
    // gets to the parser.
    if (parts.size() != 3 || !AreSame(Sign(_key, parts[0] + "." + parts[1]), parts[2])) return std::nullopt;
    std::string payload = Replace(Replace(parts[1], "-", "+"), "_", "/");
    // Puts back the padding that ForWeb took off: 43 characters get one =, 44 get none thanks to
    // the outer remainder.
    payload.append((4 - payload.size() % 4) % 4, '=');
    const auto bytes = Base64::Decode(payload);
    const auto claims = Json::Read<TokenClaims>(std::string(bytes.begin(), bytes.end()));
    // A token is already over in the second of its expiry.
    return claims.Expiry > nowSeconds ? std::optional(claims.Mid) : std::nullopt;
}

std::optional<std::string> Credentials::GuestOf(std::string_view secret) const {
    // Without a dot the whole text counts as the id, and the comparison then fails.
    std::string mid(secret.substr(0, secret.find('.')));
    return AreSame(GuestSecret(mid), secret) ? std::optional(std::move(mid)) : std::nullopt;
}

// The word in front keeps these signatures apart from those of Seal, as long as no kind there is
// called "order".
std::string Credentials::SignOrder(std::string_view order) const { return Sign(_key, fmt::format("order {}", order)); }

bool Credentials::IsOrder(std::string_view order, std::string_view signature) const {
    return AreSame(SignOrder(order), signature);
}

bool Credentials::IsRefreshToken(std::string_view mid, std::string_view token) const {
    return AreSame(RefreshToken(mid), token);
}

bool Credentials::IsGuestRefreshToken(std::string_view mid, std::string_view token) const {
    return AreSame(GuestRefreshToken(mid), token);
}

bool Credentials::IsGameToken(std::string_view mid, std::string_view authorization) const {
    return AreSame("Bearer " + GameToken(mid), authorization);
}

}
