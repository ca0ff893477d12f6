/*
 * Stores each picture as a PNG file whose name is the hash in decimal digits, and finds the hashes
 * again by reading the names in the folder. Reading and writing run on a worker, while listing and
 * deleting run on the caller's thread. The folder is made by GetSavedPortraitList, so that has to
 * be called before the first write.
 */
#include "World/StreetLife/Portraits/PipoPortraitIO.h"

#include <charconv>

#include "Engine/Platform/Paths.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

namespace {

std::filesystem::path FileOf(int looksHash) {
    return PipoPortraitIO::PortraitPath() / (std::to_string(looksHash) + ".png");
}

std::optional<int> HashOf(const std::filesystem::path& file) {
    const std::string name = file.stem().string();
    int hash = 0;
    const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), hash);
    // The whole name must be a number: "-57.png" gives -57, while "12a.png" and the unfinished
    // "12.png.part" are passed over.
    const bool isHash = error == std::errc() && end == name.data() + name.size() && file.extension() == ".png";
    return isHash ? std::optional(hash) : std::nullopt;
}

}

std::filesystem::path PipoPortraitIO::PortraitPath() { return Paths::PersistentData() / "Portraits"; }

std::set<int> PipoPortraitIO::GetSavedPortraitList() {
    // Iterating over a folder that does not exist would throw, as on the first start.
    std::filesystem::create_directories(PortraitPath());
    std::set<int> hashes;
    for (const auto& entry : std::filesystem::directory_iterator(PortraitPath())) {
        if (const auto hash = HashOf(entry.path())) hashes.insert(*hash);
    }
    return hashes;
}

Task<Image> PipoPortraitIO::ReadAsync(int looksHash) {
    return RunOnWorker([file = FileOf(looksHash)] { return ReadImageFile(file); });
}

Task<> PipoPortraitIO::WriteAsync(int looksHash, Image picture) {
    return RunOnWorker(std::function<void()>([file = FileOf(looksHash), picture = std::move(picture)] {
        // A picture that was only written in part would be taken for a whole one ever after.
        const std::filesystem::path unfinished = file.string() + ".part";
        WritePngFile(picture, unfinished);
        std::filesystem::rename(unfinished, file);
    }));
}

void PipoPortraitIO::DeleteAllSavedTextures() {
    // Goes by the hashes, so files with other names stay in the folder.
    for (const int hash : GetSavedPortraitList()) std::filesystem::remove(FileOf(hash));
}

}
