#pragma once

#include <filesystem>

// Of the files that hold the server's players.
namespace Nimb::Server::SafeCopies {

// A file that is damaged or lost gives way to its copy, or to nothing where that is no better. True if so.
bool Restore(const std::filesystem::path& file);
// In place of the one before. Players can do without it, such as on a full disk.
void Keep(const std::filesystem::path& file);
void Remove(const std::filesystem::path& file);

}
