#pragma once

#include <string>
#include <string_view>

#include "Server/Calls/GameCalls.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// The addresses that the client is sent to.
struct Addresses {
    std::string Http;
    std::string Game;
};

// Logs guests in, and tells the client where everything is. Takes and gives JSON.
class AccountService {
public:
    AccountService(PlayerStore& players, EmailAccounts& emails, TestStore& store, const Credentials& credentials,
                   ServerClock clock)
        : _players(players), _emails(emails), _store(store), _credentials(credentials), _clock(std::move(clock)) {}

    std::string Login(std::string_view request);
    // For both ways to renew tokens.
    std::string Refresh(std::string_view request);

    // For the account page. A guest who is logged in keeps the village, unless the account has one already.
    std::string LoginByEmail(std::string_view request);
    std::string Join(std::string_view request);
    std::string Delete(std::string_view request);
    // With all that the player owns. The address is free again.
    void Forget(const std::string& mid);

    // The maintenance ends at that time. 0 is none.
    static std::string Metadata(const Addresses& addresses, std::int64_t maintenanceEndSeconds);

private:
    bool TryConnect(const std::string& guest, const std::string& account);
    std::string LoginAnswer(const std::string& mid, std::string_view guestSecret, bool isNew = false) const;

    PlayerStore& _players;
    EmailAccounts& _emails;
    TestStore& _store;
    const Credentials& _credentials;
    const ServerClock _clock;
};

}
