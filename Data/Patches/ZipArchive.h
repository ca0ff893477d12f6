#pragma once

#include <filesystem>

#include "Data/Patches/Fwd.h"

namespace Nimb::Data {

// Writes all entries with their paths, over files that are there. An archive that names anything outside of the folder,
// holds links or is damaged throws an IoException.
void ExtractZip(const std::filesystem::path& archive, const std::filesystem::path& folder);

}
