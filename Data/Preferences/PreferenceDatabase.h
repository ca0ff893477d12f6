#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Data/Preferences/Sqlite.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Data {

// The file in which an account keeps its small records. Whatever is committed survives the end of the process.
class PreferenceDatabase : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    // Writes within the outermost scope are committed together when it ends, also when it ends by an error: there is no
    // way back. Throws a SqliteException when that fails; if another error is on its way, it logs it.
    class [[nodiscard]] ScopedPreferenceTransaction {
    public:
        explicit ScopedPreferenceTransaction(PreferenceDatabase& database);
        ~ScopedPreferenceTransaction() noexcept(false);
        ScopedPreferenceTransaction(const ScopedPreferenceTransaction&) = delete;
        ScopedPreferenceTransaction& operator=(const ScopedPreferenceTransaction&) = delete;

    private:
        PreferenceDatabase& _database;
        int _errorsBefore;
    };

    // Throws an ArgumentException for a name that would lead out of the folder.
    static std::filesystem::path CreateTablePath(std::string_view fileName);
    static void TryDeleteDatabase(std::string_view fileName);

    // A damaged file is put aside, so that the game can start. Throws a SqliteException when there can be no file.
    explicit PreferenceDatabase(std::string_view fileName);

    ScopedPreferenceTransaction BeginTransactionScope() { return ScopedPreferenceTransaction(*this); }
    // Throws an InvalidOperationException after the disposal.
    SqliteConnection& Connection();
    void Dispose() override;

    // In the order in which they were opened.
    const std::vector<EntryTable*>& Tables() const { return _tables; }

private:
    friend class EntryTable;
    void Commit();

    std::optional<SqliteConnection> _connection;
    int _openScopes = 0;
    std::vector<EntryTable*> _tables;
};

}
