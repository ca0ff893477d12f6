#include "Server/Players/SafeCopies.h"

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
        return Data::SqliteConnection(file).ReadText("PRAGMA quick_check(1)") == "ok";
    } catch (const Data::SqliteException& error) {
        if (error.IsDamage()) return false;
        throw;
    }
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
    const fs::path copy = CopyOf(file);
    if (IsSound(file) && (!check || check(file) || !IsSound(copy) || !check(copy))) return false;
    if (!IsThere(file) && !IsThere(copy)) return false;
    Log::Error(file.string() + " is damaged or lost. Its copy takes its place, if that is sound.");
    // A log that is left alone would be written into the copy.
    IsThere(file) ? Data::SqliteFiles::PutAside(file) : Data::SqliteFiles::Remove(file);
    if (IsSound(copy)) fs::rename(copy, file);
    return true;
}

void Keep(const fs::path& file) {
    RunLogged([&] { Copy(file); });
}

void Remove(const fs::path& file) { fs::remove(CopyOf(file)); }

}
