#pragma once

#include <filesystem>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/AssetLocation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

class AssetFiles;
class WebManifest;

// The message holds "Key=<key>,".
struct InvalidKeyException : Exception {
    InvalidKeyException(std::string_view key, const std::type_info& type);
};

// Finds assets by address or label and loads them, each one once. They stay until they were released as often as they
// were loaded and the unused ones are unloaded. No call fails at once: its task does, with an InvalidKeyException for
// an unknown key and an IoException for content that cannot be had.
class AssetCatalog : public Object {
public:
    // That of the program.
    static AssetCatalog& Instance();
    // What the program cannot do without, such as the sign for a missing picture. The addresses are paths.
    static AssetCatalog& BuiltIn();
    AssetCatalog();
    ~AssetCatalog() override;

    // Asked in this order: what came from the web, then as they were added.
    std::vector<std::shared_ptr<const IAssetLocator>> Locators() const;
    void AddLocator(std::shared_ptr<const IAssetLocator> locator);
    // A folder with a manifest.json. Throws an IoException without one.
    void AddFolder(const std::filesystem::path& folder);

    // The type may be Texture2D, Sprite, Mesh, SceneObject for templates, and all others that have an AssetKind.
    template <class T>
    Task<T*> LoadAsync(std::string key) {
        co_return dynamic_cast<T*>(co_await LoadAsync(std::move(key), typeid(T)));
    }
    // Holds up the program until it is there. A failure is logged and gives null.
    template <class T>
    T* Load(std::string_view key) {
        return dynamic_cast<T*>(Load(key, typeid(T)));
    }
    // The same, but a key that is unknown or of another type is no error.
    template <class T>
    T* Find(std::string_view key) {
        const auto location = Locate(key, typeid(T));
        return location ? dynamic_cast<T*>(Load(location, typeid(T))) : nullptr;
    }
    Task<EngineObject*> LoadAsync(std::string key, const std::type_info& type);
    Task<EngineObject*> LoadAsync(std::shared_ptr<const AssetLocation> location, const std::type_info& type);
    EngineObject* Load(std::string_view key, const std::type_info& type);
    EngineObject* Load(const std::shared_ptr<const AssetLocation>& location, const std::type_info& type);

    void Release(const EngineObject& asset);
    Task<> UnloadUnusedAsync();

    // By address or label, of every type. Empty for an unknown key.
    Task<AssetLocations> FindLocationsAsync(std::string key);
    // Whether the file can be read as that type.
    static bool CanLoad(const AssetLocation& location, const std::type_info& type);

    // What the locations and their bundles need that is not on this device yet, in bytes.
    Task<std::int64_t> DownloadSizeAsync(AssetLocations locations);
    Task<> DownloadDependenciesAsync(std::string key);
    // Of a bundle, or the one that an asset lies in; null for an asset outside of bundles, which is only brought here.
    // Stays loaded.
    Task<AssetBundle*> LoadBundleAsync(std::shared_ptr<const AssetLocation> location);
    // In place of the present scene, with all that its key needs on this device first.
    Task<> LoadSceneAsync(std::string key);

    // Reads the manifest that came from the web last. May be repeated, and happens by itself before the first load.
    Task<> InitializeAsync();
    // The ids of the manifests that have a newer version. Empty without a web address.
    Task<std::vector<std::string>> CheckForUpdatesAsync();
    Task<> UpdateAsync();
    // Changes every id before it is loaded from. Web content has ids that begin with "Remote.LoadPath".
    void SetTransformId(TransformId transform);
    // Where web content comes from. No address while there is none.
    std::string RemoteLoadPath() const;
    // Holds what came from the web. May be deleted before the first use.
    static std::filesystem::path DownloadFolder();

private:
    struct Entry;

    std::shared_ptr<const AssetLocation> Locate(std::string_view key, const std::type_info& type) const;
    std::shared_ptr<Entry> EntryOf(const std::shared_ptr<const AssetLocation>& location, const std::type_info& type);
    Task<EngineObject*> RunLoadAsync(std::shared_ptr<Entry> entry);
    Task<> FetchAsync(AssetLocations locations);
    void Make(Entry& entry, const MakeAsset& make);
    void ReleaseNeeds(Entry& entry);
    void Forget(const Entry& entry);

    std::vector<std::shared_ptr<const IAssetLocator>> _locators;
    Owned<AssetFiles> _files;
    Owned<WebManifest> _web;
    std::unordered_map<std::string, std::shared_ptr<Entry>> _entries;
    // All their files are on this device, which is not looked up for each of their assets.
    std::set<std::shared_ptr<const AssetLocation>> _bundlesHere;
    std::unordered_map<std::shared_ptr<const AssetLocation>, Owned<AssetBundle>> _bundles;
};

}
