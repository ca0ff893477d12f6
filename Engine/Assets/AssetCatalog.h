#pragma once

#include <filesystem>
#include <unordered_map>

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/AssetLocation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

// The message holds "Key=<key>,".
struct InvalidKeyException : Exception {
    InvalidKeyException(std::string_view key, const std::type_info& type);
};

// Finds assets by address or label and loads them, each one once. They stay until they were released as often as they
// were loaded and the unused ones are unloaded. Nothing fails at the call: tasks do.
class AssetCatalog : public Object {
public:
    // That of the program. Others serve tests and what is built into the program.
    static AssetCatalog& Instance();

    // Asked in this order. What came from the web goes first.
    std::vector<std::shared_ptr<const IAssetLocator>> Locators() const;
    void AddLocator(std::shared_ptr<const IAssetLocator> locator);
    // A folder with a manifest.json.
    void AddFolder(const std::filesystem::path& folder);

    // The type may be Texture2D, Sprite, Mesh, SceneObject for templates, and whatever has an AssetKind.
    template <class T>
    Task<T*> LoadAsync(std::string key) {
        co_return dynamic_cast<T*>(co_await LoadAsync(std::move(key), typeid(T)));
    }
    // Holds up the program until it is there. A failure is logged and gives null.
    template <class T>
    T* Load(std::string_view key) {
        return dynamic_cast<T*>(Load(key, typeid(T)));
    }
    void Release(const EngineObject& asset);
    Task<> UnloadUnusedAsync();

    // By address or label, of every type. Empty for an unknown key.
    Task<AssetLocations> FindLocationsAsync(std::string key);
    // Whether the file can be read as that type.
    static bool CanLoad(const AssetLocation& location, const std::type_info& type);

    // What the locations need that is not on this device yet, in bytes.
    Task<std::int64_t> DownloadSizeAsync(AssetLocations locations);
    Task<> DownloadDependenciesAsync(std::string key);
    // Of a bundle, or the one that an asset lies in. Stays loaded.
    Task<AssetBundle*> LoadBundleAsync(std::shared_ptr<const AssetLocation> location);
    // In place of the present scene, with the bundles of that key on this device first.
    Task<> LoadSceneAsync(std::string key);

    // Reads the manifest that came from the web last. May be repeated.
    Task<> InitializeAsync();
    // The manifests of which there is a newer one.
    Task<std::vector<std::string>> CheckForUpdatesAsync();
    Task<> UpdateAsync();
    // Applied to every id when it is loaded. Web content lies under "Remote.LoadPath", to be replaced by its address.
    std::function<std::string(const AssetLocation&)> TransformId;
    // Holds what came from the web. May be deleted before the first use.
    static std::filesystem::path DownloadFolder();
};

}
