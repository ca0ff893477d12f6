/*
 * Merges a stage into the game data and checks the data against its own list of files. A merge
 * deletes what the stage lists as removed, then moves its files over, and deletes the stage last,
 * so a stage that still exists marks a merge to be finished. Where there is no data yet, the stage
 * is renamed to take its place.
 */
#include "Data/Patches/DataFolder.h"

#include <fstream>

#include "Base/Types/DebugLogger.h"
#include "Data/Patches/TextLines.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

namespace fs = std::filesystem;

namespace {

constexpr DebugLogger dataFolderLogger("Syncer");

std::vector<std::string> ReadLines(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw IoException("Cannot read " + file.string());
    return ToLines({std::istreambuf_iterator<char>(stream), {}});
}

// Makes room for a folder where a file has been, and the other way round.
void RemoveOtherKind(const fs::path& path, fs::file_type type) {
    // The status is that of a link itself, not of its target, so a link counts as another kind and
    // is removed.
    const fs::file_type present = fs::symlink_status(path).type();
    if (present != fs::file_type::not_found && present != type) fs::remove_all(path);
}

}

bool IsInnerPath(std::string_view path) {
    // Dots are resolved first: "a/../b" becomes "b" and passes, while "a/../../b" becomes "../b"
    // and "a/.." becomes ".", which both fail.
    const fs::path normal = fs::path(path).lexically_normal();
    return !normal.empty() && normal != "." && normal.is_relative() && *normal.begin() != "..";
}

void DataFolder::TryMergeStageDirectory() const {
    if (!fs::exists(_stage)) return;
    if (!Exists()) {
        // A rename does not create the folder above its target.
        fs::create_directories(_root.parent_path());
        fs::rename(_stage, _root);
        return;
    }
    RemoveObsoleteFiles();
    MoveByOverride(_stage, _root);
    fs::remove_all(_stage);
}

void DataFolder::RemoveObsoleteFiles() const {
    const fs::path list = _stage / "Removed.txt";
    if (!fs::exists(list)) return;
    for (const std::string& line : ReadLines(list)) {
        if (IsInnerPath(line)) fs::remove_all(_root / line);
    }
    // The list must be gone before files are moved, or a repeated merge could delete files that
    // the stage has just brought. Until then it can be run through again, since remove_all accepts
    // paths that no longer exist.
    fs::remove(list);
}

void MoveByOverride(const fs::path& from, const fs::path& to) {
    RemoveOtherKind(to, fs::file_type::directory);
    fs::create_directories(to);
    // Its own list, because moving files changes the folder that is read.
    const std::vector<fs::directory_entry> entries{fs::directory_iterator(from), {}};
    for (const fs::directory_entry& entry : entries) {
        const fs::path target = to / entry.path().filename();
        if (entry.is_directory()) {
            MoveByOverride(entry, target);
        } else {
            RemoveOtherKind(target, fs::file_type::regular);
            fs::rename(entry, target);
        }
    }
}

bool DataFolder::ValidateFileList() const {
    const fs::path list = _root / "Contents.txt";
    if (!fs::exists(list)) return false;
    for (const std::string& line : ReadLines(list)) {
        // An empty line ends the list, and what follows is not checked.
        if (line.empty()) return true;
        if (fs::is_regular_file(_root / line)) continue;
        dataFolderLogger.Error("컨텐츠 리스트의 파일을 찾을 수 없습니다 : " + line);
        return false;
    }
    return true;
}

}
