/*
 * Opens an account's SQLite file, checks it and switches it to a write-ahead log; a damaged file
 * is put aside and a fresh one opened in its place. Transaction scopes share one counter in the
 * database: the first sends the begin, inner ones just count, and the last to end commits. After
 * Dispose, new scopes do nothing and Connection throws.
 */
#include "Data/Preferences/PreferenceDatabase.h"

#include <exception>

#include "Data/Preferences/SqliteFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Data {

namespace {

// The log of writes keeps the file whole when the process or the device dies at any moment.
void ChooseJournal(SqliteConnection& connection) {
    connection.ReadText("pragma journal_mode = wal");
    connection.Execute("pragma synchronous = normal");
}

// Throws a SqliteException that says so when the file is damaged.
void CheckContent(SqliteConnection& connection) {
    const std::string result = connection.ReadText("pragma quick_check(1)");
    if (result != "ok") throw SqliteException::Damage(result);
}

SqliteConnection OpenSound(const std::filesystem::path& file) {
    SqliteConnection connection(file);
    try {
        CheckContent(connection);
        ChooseJournal(connection);
    } catch (const SqliteException&) {
        // Closing the last connection would otherwise copy the log into the file and delete it,
        // changing what is to be put aside or tried again.
        connection.KeepLogOnClose();
        throw;
    }
    return connection;
}

SqliteConnection Open(const std::filesystem::path& file) {
    try {
        return OpenSound(file);
    } catch (const SqliteException& error) {
        if (!error.IsDamage()) throw;
        Log::Error("The preferences in " + file.string() + " are damaged and begin anew: " + error.Message());
    }
    SqliteFiles::PutAside(file);
    return OpenSound(file);
}

}

using Transaction = PreferenceDatabase::ScopedPreferenceTransaction;

Transaction::ScopedPreferenceTransaction(PreferenceDatabase& database)
    : _database(database), _errorsBefore(std::uncaught_exceptions()) {
    if (!_database._connection) return;
    if (_database._openScopes == 0) _database._connection->Execute("begin transaction");
    ++_database._openScopes;
}

Transaction::~ScopedPreferenceTransaction() noexcept(false) {
    if (!_database._connection || --_database._openScopes > 0) return;
    // Compares counts instead of testing for zero, as a scope may itself be opened during
    // unwinding: 1 before and 1 now is a normal end, whose failure may be thrown, while with 0
    // before and 1 now a second exception would end the process.
    if (std::uncaught_exceptions() > _errorsBefore) {
        RunLogged([this] { _database.Commit(); });
    } else {
        _database.Commit();
    }
}

std::filesystem::path PreferenceDatabase::CreateTablePath(std::string_view fileName) {
    // The length of 3 takes the null character into the set; without it the text would end before
    // that character.
    if (fileName.empty() || fileName.find_first_of(std::string_view("/\\\0", 3)) != std::string_view::npos) {
        throw ArgumentException("No name for a file: " + std::string(fileName));
    }
    return Paths::PersistentData() / (std::string(fileName) + ".sqlite");
}

void PreferenceDatabase::TryDeleteDatabase(std::string_view fileName) {
    SqliteFiles::Remove(CreateTablePath(fileName));
}

PreferenceDatabase::PreferenceDatabase(std::string_view fileName) : _connection(Open(CreateTablePath(fileName))) {}

SqliteConnection& PreferenceDatabase::Connection() {
    if (!_connection) throw InvalidOperationException("The preferences are closed.");
    return *_connection;
}

void PreferenceDatabase::Dispose() { _connection.reset(); }

void PreferenceDatabase::Commit() {
    try {
        _connection->Execute("commit");
    } catch (const SqliteException&) {
        // A failed commit can leave the transaction open, and the next begin would then fail.
        _connection->TryRollback();
        throw;
    }
}

}
