#pragma once

#include <filesystem>
#include <mutex>
#include <optional>
#include <string>

#include "Data/Preferences/Sqlite.h"

namespace Nimb::Server {

// Players who come back by an e-mail address and a password. May be used from several threads.
class EmailAccounts {
public:
    explicit EmailAccounts(const std::filesystem::path& file);

    // The player's id, if the password is right.
    std::optional<std::string> Find(const std::string& email, const std::string& password);
    // False when somebody has the address, or the player has one already.
    bool Add(const std::string& email, const std::string& password, const std::string& mid);
    // False when the other player has an address already.
    bool Move(const std::string& mid, const std::string& otherMid);
    void Remove(const std::string& mid);
    // Empty for a guest.
    std::string EmailOf(const std::string& mid);

private:
    std::mutex _mutex;
    Data::SqliteConnection _file;
};

}
