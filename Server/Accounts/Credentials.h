#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Server/Fwd.h"

namespace Nimb::Server {

// Makes and knows the secrets of players. Each is a player's id with a seal that only the holder of the key can make,
// so that none has to be kept.
class Credentials {
public:
    explicit Credentials(std::string key) : _key(std::move(key)) {}
    static std::string NewKey();

    std::string GuestSecret(std::string_view mid) const { return Seal("guest", mid); }
    std::string RefreshToken(std::string_view mid) const { return Seal("refresh", mid); }
    std::string GuestRefreshToken(std::string_view mid) const { return Seal("visitor", mid); }
    std::string GameToken(std::string_view mid) const { return Seal("game", mid); }
    // A signed web token, which the client reads the end of its session from.
    std::string ServiceToken(std::string_view mid, std::int64_t expirySeconds) const;

    // The player of a service token that still holds.
    std::optional<std::string> PlayerOf(std::string_view serviceToken, std::int64_t nowSeconds) const;
    // The player who holds the secret, if it is sound.
    std::optional<std::string> GuestOf(std::string_view secret) const;
    bool IsRefreshToken(std::string_view mid, std::string_view token) const;
    bool IsGuestRefreshToken(std::string_view mid, std::string_view token) const;
    // Of what was paid in the store.
    std::string SignOrder(std::string_view order) const;
    bool IsOrder(std::string_view order, std::string_view signature) const;
    // Takes the whole header, "Bearer " and the token.
    bool IsGameToken(std::string_view mid, std::string_view authorization) const;

private:
    std::string Seal(std::string_view kind, std::string_view mid) const;

    std::string _key;
};

}
