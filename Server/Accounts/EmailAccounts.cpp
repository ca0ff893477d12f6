/*
 * Keeps one row for each account in SQLite, with the address, the player's id, a salt and the hash
 * of the password. Passwords themselves are not stored; Find hashes the given one with the kept
 * salt and compares. Every method after the constructor holds the mutex for its whole run, and Add
 * and Move leave it to the table's constraints to refuse duplicates.
 */
#include "Server/Accounts/EmailAccounts.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Server {

namespace {

using PasswordBytes = std::vector<std::uint8_t>;

// Slow on purpose, to make guessing costly. The rounds are not stored with the hash, so another
// number here would make every kept password fail.
PasswordBytes HashPassword(const std::string& password, const PasswordBytes& salt) {
    constexpr int rounds = 100'000;
    PasswordBytes hash(32);
    PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()), salt.data(), static_cast<int>(salt.size()),
                      rounds, EVP_sha256(), static_cast<int>(hash.size()), hash.data());
    return hash;
}

// A salt for each account gives equal passwords different hashes.
PasswordBytes NewSalt() {
    PasswordBytes salt(16);
    if (RAND_bytes(salt.data(), static_cast<int>(salt.size())) != 1) {
        throw Engine::Exception("The system gives no random numbers.");
    }
    return salt;
}

// Capitals and surrounding spaces make no difference. Both Find and Add have to go through this,
// or an account would not be found again.
std::string CleanEmail(const std::string& email) { return Engine::ToLower(Engine::Trim(email)); }

}

EmailAccounts::EmailAccounts(const std::filesystem::path& file) : _file(file) {
    // UNIQUE on the id allows a player one address, which Add and Move rely on.
    _file.Execute("CREATE TABLE IF NOT EXISTS account (email TEXT PRIMARY KEY, mid TEXT UNIQUE, salt BLOB, hash BLOB)");
}

std::optional<std::string> EmailAccounts::Find(const std::string& email, const std::string& password) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT mid, salt, hash FROM account WHERE email = ?", CleanEmail(email));
    if (!statement.Step()) return std::nullopt;
    // The numbers follow the columns of the SELECT: 0 is the id, 1 the salt, 2 the hash.
    const PasswordBytes hash = HashPassword(password, statement.GetBytes(1));
    const PasswordBytes kept = statement.GetBytes(2);
    const bool isRight = kept.size() == hash.size() && CRYPTO_memcmp(kept.data(), hash.data(), hash.size()) == 0;
    return isRight ? std::optional(statement.GetText(0)) : std::nullopt;
}

bool EmailAccounts::Add(const std::string& email, const std::string& password, const std::string& mid) {
    const std::lock_guard lock(_mutex);
    const PasswordBytes salt = NewSalt();
    // A conflict on address or id writes nothing and raises no error. RETURNING gives a row only
    // after an insert, so Step tells whether it happened.
    auto statement = _file.Prepare("INSERT OR IGNORE INTO account VALUES (?, ?, ?, ?) RETURNING 1", CleanEmail(email),
                                   mid, salt, HashPassword(password, salt));
    return statement.Step();
}

bool EmailAccounts::Move(const std::string& mid, const std::string& otherMid) {
    const std::lock_guard lock(_mutex);
    // Only the id changes, so the address and password stay valid. It is also false when the first
    // player has no account.
    return _file.Prepare("UPDATE OR IGNORE account SET mid = ? WHERE mid = ? RETURNING 1", otherMid, mid).Step();
}

void EmailAccounts::Remove(const std::string& mid) {
    const std::lock_guard lock(_mutex);
    _file.Execute("DELETE FROM account WHERE mid = ?", mid);
}

std::string EmailAccounts::EmailOf(const std::string& mid) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT email FROM account WHERE mid = ?", mid);
    return statement.Step() ? statement.GetText(0) : "";
}

}
