#pragma once

#include <filesystem>
#include <unordered_map>

#include "Engine/Assets/AssetLocation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

// Brings files from the web onto this device, where they stay under the names of their hashes, and reads all files.
class AssetFiles : public Object {
public:
    static std::filesystem::path DownloadFolder();

    // The path or web address.
    std::string Resolve(const AssetLocation& location) const;
    static bool IsWebAddress(std::string_view id);
    // Whether it can be read without the web.
    bool IsHere(const AssetLocation& file) const;

    // All at once. The first failure is an IoException.
    Task<> FetchAsync(AssetLocations files);
    void Fetch(const AssetLocations& files);

    // To be called on any thread. Throws an IoException for a missing or damaged file.
    std::function<std::string()> Reader(const AssetLocation& file) const;

    TransformId Transform;

private:
    Task<> DownloadAsync(std::shared_ptr<const AssetLocation> file);
    // Of the files on their way.
    std::unordered_map<std::string, Task<>> _downloads;
};

}
