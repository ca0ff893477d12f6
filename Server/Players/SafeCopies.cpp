#include "Server/Players/SafeCopies.h"

#include <string>

#include "Data/Preferences/Sqlite.h"
#include "Engine/Core/Log.h"

namespace Nimb::Server::SafeCopies {

namespace fs = std::filesystem;

namespace {

fs::path CopyOf(const fs::path& file) { return file.string() + ".copy"; }

bool IsSound(const fs::path& file) {
    try {
        Data::SqliteConnection connection(file);
        connection.KeepLogOnClose();
        return connection.ReadText("PRAGMA quick_check(1)") == "ok";
    } catch (const Data::SqliteException& error) {
        if (error.IsDamage()) return false;
        throw;
    }
}

void Keep(const fs::path& file) {
    const fs::path unfinished = CopyOf(file).string() + ".new";
    fs::remove(unfinished);
    Data::SqliteConnection(file).Execute("VACUUM INTO ?", std::string_view(unfinished.native()));
    fs::rename(unfinished, CopyOf(file));
}

void PutAside(const fs::path& file) {
    // The log of writes belongs to the file.
    for (const char* part : {"", "-wal", "-shm"}) {
        if (fs::exists(file.string() + part)) fs::rename(file.string() + part, file.string() + ".damaged" + part);
    }
}

}

bool Restore(const fs::path& file) {
    const bool isThere = fs::exists(file) && !fs::is_empty(file);
    if (isThere && IsSound(file)) {
        // Players can do without a copy, such as on a full disk.
        RunLogged([&] { Keep(file); });
        return false;
    }
    if (!fs::exists(CopyOf(file))) return false;
    Log::Error(file.string() + " is damaged. Its copy takes its place.");
    PutAside(file);
    fs::copy_file(CopyOf(file), file);
    return true;
}

void Remove(const fs::path& file) { fs::remove(CopyOf(file)); }

}
