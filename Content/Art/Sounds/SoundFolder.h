#pragma once

#include <filesystem>

namespace Nimb::Content {

// Writes every sound of the game, and the bank that names them.
void WriteSoundFolder(const std::filesystem::path& folder);

}
