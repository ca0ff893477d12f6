#pragma once

#include <filesystem>

#include "Data/Structures/Fwd.h"

namespace Nimb::Data::StructureInstaller {

// All that reads buildings, villages and stories from the folder of the game data. Needs the tables.
void InstallBindings(Container& container, const std::filesystem::path& dataRoot);

}
