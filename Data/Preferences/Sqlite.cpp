/*
 * Wraps SQLite's C interface in owning objects and turns its error codes into a SqliteException. A
 * connection prepares statements; a statement has its parameters bound, is stepped, and has its
 * columns read while Step returns true. The handles sit in unique_ptrs whose deleters finalize or
 * close them, so they are released when an exception passes through, too.
 */
#include "Data/Preferences/Sqlite.h"

#include <sqlite3.h>

namespace Nimb::Data {

namespace {

// Long enough for another run of the game to end.
constexpr int busyMilliseconds = 2000;

[[noreturn]] void Fail(sqlite3* connection) {
    // Both calls describe the connection's most recent failure, so no other call may use the
    // connection in between.
    throw SqliteException(sqlite3_errmsg(connection), sqlite3_errcode(connection));
}

}

SqliteException SqliteException::Damage(const std::string& message) { return {message, SQLITE_CORRUPT}; }
bool SqliteException::IsDamage() const { return Code == SQLITE_CORRUPT || Code == SQLITE_NOTADB; }
bool SqliteException::IsMismatch() const { return Code == SQLITE_ERROR || Code == SQLITE_CONSTRAINT; }

SqliteStatement::SqliteStatement(sqlite3_stmt* statement) : _statement(statement) {}

void SqliteStatement::Finalize::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

void SqliteStatement::Check(int result) {
    if (result != SQLITE_OK) Fail(sqlite3_db_handle(_statement.get()));
}

void SqliteStatement::Bind(int parameter, std::int64_t value) {
    Check(sqlite3_bind_int64(_statement.get(), parameter, value));
}

void SqliteStatement::Bind(int parameter, std::string_view text) {
    // A null address would store no text instead of an empty one.
    const char* characters = text.empty() ? "" : text.data();
    Check(sqlite3_bind_text64(_statement.get(), parameter, characters, text.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
}

void SqliteStatement::Bind(int parameter, std::span<const std::uint8_t> bytes) {
    const void* start = bytes.empty() ? static_cast<const void*>("") : bytes.data();
    Check(sqlite3_bind_blob64(_statement.get(), parameter, start, bytes.size(), SQLITE_TRANSIENT));
}

bool SqliteStatement::Step() {
    const int result = sqlite3_step(_statement.get());
    if (result != SQLITE_ROW && result != SQLITE_DONE) Fail(sqlite3_db_handle(_statement.get()));
    return result == SQLITE_ROW;
}

std::int64_t SqliteStatement::GetInteger(int column) const { return sqlite3_column_int64(_statement.get(), column); }

std::string SqliteStatement::GetText(int column) const {
    const void* text = sqlite3_column_text(_statement.get(), column);
    // Has to follow the call above, which may convert the value to UTF-8; the size then counts the
    // converted bytes. Building the string with it keeps null characters inside the text.
    const int size = sqlite3_column_bytes(_statement.get(), column);
    return text ? std::string(static_cast<const char*>(text), static_cast<std::size_t>(size)) : std::string();
}

std::vector<std::uint8_t> SqliteStatement::GetBytes(int column) const {
    const auto* bytes = static_cast<const std::uint8_t*>(sqlite3_column_blob(_statement.get(), column));
    // An absent or empty blob gives a null address and a size of 0, which makes an empty range.
    return {bytes, bytes + sqlite3_column_bytes(_statement.get(), column)};
}

SqliteConnection::SqliteConnection(const std::filesystem::path& file) {
    sqlite3* connection = nullptr;
    const int flags = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_FULLMUTEX;
    const int result = sqlite3_open_v2(file.c_str(), &connection, flags, nullptr);
    // Takes ownership before the check, because SQLite usually hands out a connection even when
    // opening fails, and that one must be closed as well.
    _connection.reset(connection);
    if (result != SQLITE_OK) {
        throw SqliteException("Cannot open " + file.string() + ": " + sqlite3_errstr(result), result);
    }
    sqlite3_busy_timeout(connection, busyMilliseconds);
}

// With this variant, statements that outlive the connection object stay valid, and the close is
// completed when the last of them is finalized.
void SqliteConnection::Close::operator()(sqlite3* connection) const { sqlite3_close_v2(connection); }

SqliteStatement SqliteConnection::Prepare(const std::string& sql) {
    sqlite3_stmt* statement = nullptr;
    const int size = static_cast<int>(sql.size());
    if (sqlite3_prepare_v2(_connection.get(), sql.c_str(), size, &statement, nullptr) != SQLITE_OK) {
        Fail(_connection.get());
    }
    return SqliteStatement(statement);
}

void SqliteConnection::Execute(const std::string& sql) {
    SqliteStatement statement = Prepare(sql);
    // Runs to the end, since a statement that yields rows is not finished at the first one.
    while (statement.Step()) {
    }
}

std::string SqliteConnection::ReadText(const std::string& sql) {
    SqliteStatement statement = Prepare(sql);
    return statement.Step() ? statement.GetText(0) : std::string();
}

void SqliteConnection::TryRollback() {
    // Autocommit reads as 0 while a transaction is open. The result of the rollback is ignored, so
    // that the error the caller is handling is the one that gets reported.
    if (sqlite3_get_autocommit(_connection.get()) == 0) {
        sqlite3_exec(_connection.get(), "rollback", nullptr, nullptr, nullptr);
    }
}

void SqliteConnection::KeepLogOnClose() {
    sqlite3_db_config(_connection.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
}

}
