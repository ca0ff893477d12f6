#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "Data/Preferences/Fwd.h"

// Of the files that hold the server's players.
namespace Nimb::Server::SafeCopies {

// Whether what stands in a row makes sense. SQLite does not see all damage.
using Check = std::function<bool(const std::string& table, const Data::SqliteStatement& row)>;

inline bool IsAny(const std::string&, const Data::SqliteStatement&) { return true; }
// A file that is damaged or lost gives way to its copy, which first takes all that the damage has spared. True if so.
bool Restore(const std::filesystem::path& file, const Check& check = &IsAny);
// In place of the one before. Players can do without it, such as on a full disk.
void Keep(const std::filesystem::path& file);
void Remove(const std::filesystem::path& file);

}
