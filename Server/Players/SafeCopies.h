#pragma once

#include <filesystem>

// Each start of the server keeps a copy of the files that hold its players.
namespace Nimb::Server::SafeCopies {

// A file that is damaged or lost gives way to its copy, or to nothing where that is no better. True if so.
bool Restore(const std::filesystem::path& file);
void Remove(const std::filesystem::path& file);

}
