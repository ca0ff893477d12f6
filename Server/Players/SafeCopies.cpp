#include "Server/Players/SafeCopies.h"

#include <optional>
#include <string>

#include "Data/Preferences/Sqlite.h"
#include "Data/Preferences/SqliteFiles.h"
#include "Engine/Core/Log.h"

namespace Nimb::Server::SafeCopies {

namespace fs = std::filesystem;

namespace {

fs::path CopyOf(const fs::path& file) { return file.string() + ".copy"; }

// A start that was cut short may leave an empty file.
bool IsThere(const fs::path& file) { return fs::exists(file) && !fs::is_empty(file); }

bool IsSound(const fs::path& file) {
    if (!IsThere(file)) return false;
    try {
        // A quick check would not see that an index leads nowhere.
        return Data::SqliteConnection(file).ReadText("PRAGMA integrity_check(1)") == "ok";
    } catch (const Data::SqliteException& error) {
        if (error.IsDamage()) return false;
        throw;
    }
}

// Null where there is nothing, or damage. Tables whose description is damaged are unknown.
template <class... Values>
std::optional<Data::SqliteStatement> TryRead(Data::SqliteConnection& file, const std::string& sql,
                                             const Values&... values) {
    try {
        Data::SqliteStatement statement = file.Prepare(sql, values...);
        if (statement.Step()) return statement;
    } catch (const Data::SqliteException& error) {
        if (!error.IsDamage() && !error.IsMismatch()) throw;
    }
    return std::nullopt;
}

// All rows that can still be read take the place of older ones.
void TakeSpared(const fs::path& damaged, const fs::path& mended) {
    // Behind rows that are lost there may be others.
    constexpr int longestGap = 10'000;
    // A connection that has met damage writes nothing sound any more.
    Data::SqliteConnection source(damaged), target(mended);
    // Otherwise SQLite reads nothing of a file that was cut off.
    for (auto* file : {&source, &target}) file->Execute("PRAGMA writable_schema = ON");
    auto table =
        TryRead(source, "SELECT name, sql FROM sqlite_schema WHERE type = 'table' AND name NOT LIKE 'sqlite%'");
    if (!table) return;
    target.Execute("ATTACH ? AS damaged", std::string_view(damaged.native()));
    target.Execute("BEGIN");
    do {
        const std::string name = table->GetText(0);
        if (!TryRead(target, "SELECT 1 FROM main.sqlite_schema WHERE name = ?", name))
            TryRead(target, table->GetText(1));
        std::int64_t row = 0;
        for (int missed = 0; missed < longestGap; ++missed) {
            const auto next = TryRead(source, "SELECT min(rowid) FROM " + name + " WHERE rowid > ?", row);
            if (next && next->GetInteger(0) <= row) break;
            row = next ? next->GetInteger(0) : row + 1;
            if (!next || !TryRead(source, "SELECT * FROM " + name + " WHERE rowid = ?", row)) continue;
            missed = 0;
            target.Execute(
                "INSERT OR REPLACE INTO main." + name + " SELECT * FROM damaged." + name + " WHERE rowid = ?", row);
        }
    } while (table->Step());
    target.Execute("COMMIT");
}

void Copy(const fs::path& file) {
    const fs::path unfinished = CopyOf(file).string() + ".new";
    Data::SqliteFiles::Remove(unfinished);
    try {
        Data::SqliteConnection(file).Execute("VACUUM INTO ?", std::string_view(unfinished.native()));
    } catch (...) {
        // It may have taken all that was left of the disk.
        Data::SqliteFiles::Remove(unfinished);
        throw;
    }
    fs::rename(unfinished, CopyOf(file));
}

}

bool Restore(const fs::path& file, const Check& check) {
    const fs::path copy = CopyOf(file), mended = file.string() + ".mended";
    const auto isGood = [&](const fs::path& one) { return IsSound(one) && (!check || check(one)); };
    if (isGood(file) || (IsSound(file) && !isGood(copy))) return false;
    if (!IsThere(file) && !IsThere(copy)) return false;
    Log::Error(file.string() + " is damaged or lost. Its copy takes its place, with all that can still be read.");
    Data::SqliteFiles::Remove(mended);
    try {
        if (IsSound(copy)) fs::copy_file(copy, mended);
        if (IsThere(file)) TakeSpared(file, mended);
    } catch (...) {
        // On a full disk. All stays as it is until there is room.
        Data::SqliteFiles::Remove(mended);
        throw;
    }
    const fs::path& best = isGood(mended) || !IsSound(copy) ? mended : copy;
    const bool isAnyLeft = IsSound(best);
    // A log that is left alone would be written into what comes now.
    IsThere(file) ? Data::SqliteFiles::PutAside(file) : Data::SqliteFiles::Remove(file);
    if (isAnyLeft) fs::rename(best, file);
    Data::SqliteFiles::Remove(mended);
    return true;
}

void Keep(const fs::path& file) {
    RunLogged([&] { Copy(file); });
}

void Remove(const fs::path& file) { fs::remove(CopyOf(file)); }

}
