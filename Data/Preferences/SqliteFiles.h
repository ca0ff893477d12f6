#pragma once

#include <filesystem>

#include "Data/Preferences/Fwd.h"

// Files of SQLite, each with the logs of writes beside it that belong to it. None of them may be open.
namespace Nimb::Data::SqliteFiles {

void Remove(const std::filesystem::path& file);
// For whoever wants to look. It takes the place of what was damaged before.
void PutAside(const std::filesystem::path& file);

}
