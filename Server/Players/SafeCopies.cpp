#include "Server/Players/SafeCopies.h"

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "Data/Preferences/Sqlite.h"
#include "Data/Preferences/SqliteFiles.h"
#include "Engine/Core/Log.h"

namespace Nimb::Server::SafeCopies {

namespace fs = std::filesystem;

using Data::SqliteConnection, Data::SqliteStatement;

namespace {

fs::path CopyOf(const fs::path& file) { return file.string() + ".copy"; }

// The first row, or null where there is none, or damage.
template <class... Values>
std::optional<SqliteStatement> Try(SqliteConnection& file, const std::string& sql, const Values&... values) {
    try {
        SqliteStatement statement = file.Prepare(sql, values...);
        if (statement.Step()) return statement;
    } catch (const Data::SqliteException& error) {
        if (!error.IsDamage() && !error.IsMismatch()) throw;
    }
    return std::nullopt;
}

// A start that was cut short may leave a file without tables. So does a log that is lost: in the first minutes of play,
// it alone holds them all.
bool IsThere(const fs::path& path) {
    if (!fs::exists(path) || fs::is_empty(path)) return false;
    SqliteConnection file(path);
    const auto tables = Try(file, "SELECT count(*) FROM sqlite_schema");
    return !tables || tables->GetInteger(0) > 0;
}

std::vector<std::string> TablesOf(SqliteConnection& file) {
    std::vector<std::string> names;
    auto table = file.Prepare("SELECT name FROM main.sqlite_schema WHERE type = 'table'");
    while (table.Step()) names.push_back(table.GetText(0));
    return names;
}

bool MakesSense(SqliteConnection& file, const std::string& table, const Check& check) {
    auto row = file.Prepare("SELECT * FROM " + table);
    while (row.Step()) {
        if (!check(table, row)) return false;
    }
    return true;
}

bool IsSound(const fs::path& path, const Check& check) {
    if (!IsThere(path)) return false;
    try {
        SqliteConnection file(path);
        // A quick check would not see that an index leads nowhere.
        return file.ReadText("PRAGMA integrity_check(1)") == "ok" &&
               std::ranges::all_of(TablesOf(file), [&](const auto& table) { return MakesSense(file, table, check); });
    } catch (const Data::SqliteException& error) {
        if (error.IsDamage() || error.IsMismatch()) return false;
        throw;
    }
}

void VisitSpared(SqliteConnection& file, const std::string& table,
                 const std::function<void(std::int64_t id, const SqliteStatement& row)>& visit) {
    // Behind rows that are lost there may be others.
    constexpr int longestGap = 1'000;
    std::int64_t id = 0;
    for (int missed = 0; missed < longestGap; ++missed) {
        const auto next = Try(file, "SELECT min(rowid) FROM " + table + " WHERE rowid > ?", id);
        if (next && next->GetInteger(0) <= id) return;
        id = next ? next->GetInteger(0) : id + 1;
        const auto row = Try(file, "SELECT * FROM " + table + " WHERE rowid = ?", id);
        if (!row) continue;
        visit(id, *row);
        missed = 0;
    }
}

bool IsWhole(SqliteConnection& file, const std::string& table, const Check& check) {
    const auto fault = Try(file, "PRAGMA integrity_check(" + table + ")");
    return fault && fault->GetText(0) == "ok" && MakesSense(file, table, check);
}

// All rows that can still be read take the place of those in the copy.
void TakeSpared(const fs::path& damaged, const fs::path& copy, const Check& check) {
    // A connection that has met damage writes nothing sound any more.
    SqliteConnection source(damaged), target(copy);
    // Otherwise SQLite reads nothing of a file that was cut off.
    for (auto* file : {&source, &target}) file->Execute("PRAGMA writable_schema = ON");
    Try(target, "ATTACH ? AS damaged", std::string_view(damaged.native()));
    if (!Try(target, "SELECT 1 FROM damaged.sqlite_schema")) return;
    target.Execute("BEGIN");
    if (TablesOf(target).empty()) {
        VisitSpared(source, "sqlite_schema", [&](std::int64_t, const SqliteStatement& entry) {
            if (entry.GetText(4).starts_with("CREATE TABLE")) Try(target, entry.GetText(4));
        });
    }
    for (const std::string& table : TablesOf(target)) {
        const std::string rows = " INTO main." + table + " SELECT * FROM damaged." + table;
        if (IsWhole(source, table, check)) {
            // What was deleted since the copy does not come back.
            target.Execute("DELETE FROM main." + table);
            target.Execute("INSERT" + rows);
            continue;
        }
        VisitSpared(source, table, [&](std::int64_t id, const SqliteStatement& row) {
            Try(target, (check(table, row) ? "INSERT OR REPLACE" : "INSERT OR IGNORE") + rows + " WHERE rowid = ?", id);
        });
    }
    target.Execute("COMMIT");
}

void Copy(const fs::path& file) {
    const fs::path unfinished = CopyOf(file).string() + ".new";
    Data::SqliteFiles::Remove(unfinished);
    try {
        SqliteConnection(file).Execute("VACUUM INTO ?", std::string_view(unfinished.native()));
    } catch (...) {
        // It may have taken all that was left of the disk.
        Data::SqliteFiles::Remove(unfinished);
        throw;
    }
    fs::rename(unfinished, CopyOf(file));
}

}

bool Restore(const fs::path& file, const Check& check) {
    const fs::path copy = CopyOf(file);
    // Rows that make no sense stay as long as there are no better ones.
    if (IsSound(file, check) || (IsSound(file, &IsAny) && !IsSound(copy, check))) return false;
    if (!IsThere(file) && !IsThere(copy)) return false;
    Log::Error(file.string() + " is damaged or lost. Its copy takes its place, with all that can still be read.");
    if (!IsSound(copy, &IsAny)) Data::SqliteFiles::Remove(copy);
    if (IsThere(file)) TakeSpared(file, copy, check);
    // A log that is left alone would be written into the copy.
    IsThere(file) ? Data::SqliteFiles::PutAside(file) : Data::SqliteFiles::Remove(file);
    if (IsThere(copy)) fs::rename(copy, file);
    return true;
}

void Keep(const fs::path& file) {
    RunLogged([&] { Copy(file); });
}

void Remove(const fs::path& file) { fs::remove(CopyOf(file)); }

}
