#pragma once

#include "Engine/Assets/AssetFiles.h"
#include "Engine/Assets/AssetFolder.h"

namespace Nimb::Engine {

// The manifest of the content that comes from the web. The server has it as manifest.json, with its hash beside it as
// manifest.hash; the one that came last is kept on this device.
class WebManifest : public Object {
public:
    explicit WebManifest(AssetFiles& files) : _files(files) {}

    // Null while there is none, or no web address to load from.
    std::shared_ptr<const AssetFolder> Folder();
    // Looks again at what is on this device.
    void Reload();
    // Its id when the server has another one. Throws an IoException when the server does not tell.
    Task<std::vector<std::string>> CheckForUpdatesAsync();
    // Throws an IoException and keeps the present one when the new one is not sound.
    Task<> UpdateAsync();

private:
    Task<std::string> DownloadAsync(std::string id, std::int64_t largestSize) const;
    void Use(const std::string& text);
    void RemoveOldFiles() const;

    AssetFiles& _files;
    std::shared_ptr<const AssetFolder> _folder;
    // Of the text that the folder was made from.
    std::string _hash;
    bool _isLoaded = false;
};

}
