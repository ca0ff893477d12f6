#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "Server/Fwd.h"

namespace Nimb::Server {

// The game's data files by their path, such as "Tables/Flag_ContentsUnlock.json".
using FileTree = std::map<std::string, std::string>;

std::string ReadFile(const std::filesystem::path& path);
// All files below a folder.
FileTree ReadTree(const std::filesystem::path& folder);
// Adds what the client needs and nobody has to write: empty tables, buildings, the land, and the list of all files. The
// address is that of the server's pages.
FileTree CompleteFiles(FileTree files, const std::string& pages = "");

// Adds the catalogue of the cash shop, which clients get with each login.
FileTree AddCatalogue(FileTree files, const std::filesystem::path& folder);

// The data files as the client downloads them.
struct PatchData {
    std::string Version;
    // By the names that the client asks for.
    std::map<std::string, std::string> Files;
};

PatchData Pack(const FileTree& tree);

}
