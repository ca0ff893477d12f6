/*
 * Deletes or renames a SQLite file together with its side files, by appending each known ending to
 * the path in turn.
 */
#include "Data/Preferences/SqliteFiles.h"

namespace Nimb::Data::SqliteFiles {

namespace {

// The main file stands first: without it, SQLite ignores the others.
constexpr const char* endings[] = {"", "-wal", "-shm", "-journal"};

}

void Remove(const std::filesystem::path& file) {
    for (const char* ending : endings) std::filesystem::remove(file.string() + ending);
}

void PutAside(const std::filesystem::path& file) {
    const std::filesystem::path aside = file.string() + ".damaged";
    // Without this, a log kept from earlier damage could stand beside the newly kept main file.
    Remove(aside);
    for (const char* ending : endings) {
        const std::filesystem::path part = file.string() + ending;
        if (std::filesystem::exists(part)) std::filesystem::rename(part, aside.string() + ending);
    }
}

}
