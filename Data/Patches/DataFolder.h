#pragma once

#include <filesystem>
#include <string_view>

#include "Data/Patches/Fwd.h"

namespace Nimb::Data {

// What archives and lists may name within the game data: nothing above it, and not all of it.
bool IsInnerPath(std::string_view path);

// The game data on this device, and beside it a whole newer stage that waits to be merged into it. A merge that was cut
// short at any place is completed by the next one.
class DataFolder {
public:
    DataFolder(std::filesystem::path root, std::filesystem::path stage)
        : _root(std::move(root)), _stage(std::move(stage)) {}

    const std::filesystem::path& Root() const { return _root; }
    const std::filesystem::path& Stage() const { return _stage; }
    bool Exists() const { return std::filesystem::exists(_root); }

    // Nothing happens without a stage.
    void TryMergeStageDirectory() const;
    // Whether all files are there that the data lists.
    bool ValidateFileList() const;

private:
    void RemoveObsoleteFiles() const;

    std::filesystem::path _root;
    std::filesystem::path _stage;
};

// Moves all files, and leaves the folders behind.
void MoveByOverride(const std::filesystem::path& from, const std::filesystem::path& to);

}
