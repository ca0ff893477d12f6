#pragma once

#include <filesystem>
#include <functional>

// Of the files that hold the server's players.
namespace Nimb::Server::SafeCopies {

// Whether what stands in a file that SQLite finds sound makes sense, too.
using Check = std::function<bool(const std::filesystem::path& file)>;

// A file that is damaged or lost gives way to its copy, or to nothing where that is no better. True if so. All that the
// damage has spared is kept. What does not pass the check gives way only to what does.
bool Restore(const std::filesystem::path& file, const Check& check = {});
// In place of the one before. Players can do without it, such as on a full disk.
void Keep(const std::filesystem::path& file);
void Remove(const std::filesystem::path& file);

}
