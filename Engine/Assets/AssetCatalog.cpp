/*
 * Turns keys into locations, locations into entries and entries into finished assets. A key goes
 * through the locators to the first location that fits the type; its files are brought here and
 * read, and Make builds the asset, loading what it refers to by the blocking path. Waiting and
 * blocking loads share the entries, so either may finish what the other began. Loads count uses
 * up, Release counts them down, and only UnloadUnusedAsync drops finished assets.
 */
#include "Engine/Assets/AssetCatalog.h"

#include <fmt/format.h>

#include <algorithm>
#include <fstream>
#include <set>

#include "Engine/Assets/AssetFiles.h"
#include "Engine/Assets/AssetFolder.h"
#include "Engine/Assets/WebManifest.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

// An asset that is loaded or on its way.
struct AssetCatalog::Entry {
    std::string Key;
    std::shared_ptr<const AssetLocation> Location;
    // The kind that was asked for, which differs from the location's own when it reads that one
    // through AlsoReads.
    const AssetKind* Kind;
    LoadedAsset Asset = nullptr;
    // How often it was loaded and not released.
    int Uses = 0;
    // Those that it refers to.
    std::vector<EngineObject*> Needs = {};
    std::optional<Task<EngineObject*>> Loading = {};
    // Set while Make runs, to notice an asset that comes round to itself through its needs.
    bool IsBeingMade = false;
};

namespace {

// With the files of the bundles that come with them, each one once, except for bundles that are there already.
AssetLocations FilesOf(const AssetLocations& locations, const std::set<std::shared_ptr<const AssetLocation>>& there) {
    AssetLocations files;
    std::set<std::string_view> known;
    const auto add = [&](const std::shared_ptr<const AssetLocation>& file) {
        if (known.insert(file->InternalId).second) files.push_back(file);
    };
    for (const auto& location : locations) {
        std::ranges::for_each(location->Contents, add);
        for (const auto& bundle : location->Dependencies) {
            if (!there.contains(bundle)) std::ranges::for_each(bundle->Contents, add);
        }
        // A bundle has no kind and is no file itself; an asset without an id has nothing to fetch.
        if (location->Kind && !location->InternalId.empty()) add(location);
    }
    return files;
}

std::string NameOf(const AssetLocation& location) { return std::filesystem::path(location.Address).filename(); }

}

InvalidKeyException::InvalidKeyException(std::string_view key, const std::type_info& type)
    : Exception(fmt::format("There is no such asset. Key={}, Type={}", key, TypeName(type))) {}

AssetCatalog& AssetCatalog::Instance() {
    // Stays to the end, because scenes and flows let go of assets until then.
    static auto& catalog = *new AssetCatalog();
    return catalog;
}

AssetCatalog& AssetCatalog::BuiltIn() {
    static auto& catalog = *new AssetCatalog();
    return catalog;
}

// The web manifest works on the files, so they come first, here and in the order of the members.
AssetCatalog::AssetCatalog() : _files(MakeOwned<AssetFiles>()), _web(MakeOwned<WebManifest>(*_files)) {}
AssetCatalog::~AssetCatalog() = default;

std::vector<std::shared_ptr<const IAssetLocator>> AssetCatalog::Locators() const {
    std::vector<std::shared_ptr<const IAssetLocator>> locators = _locators;
    // In front, so Locate takes web content over an added folder that knows the same key.
    if (const auto web = _web->Folder()) locators.insert(locators.begin(), web);
    return locators;
}

void AssetCatalog::AddLocator(std::shared_ptr<const IAssetLocator> locator) { _locators.push_back(std::move(locator)); }

void AssetCatalog::AddFolder(const std::filesystem::path& folder) {
    std::ifstream stream(folder / "manifest.json", std::ios::binary);
    const std::string manifest{std::istreambuf_iterator<char>(stream), {}};
    if (!stream) throw IoException("There is no manifest.json in " + folder.string());
    AddLocator(std::make_shared<AssetFolder>(folder.string(), manifest, AssetOrigin::Device));
}

bool AssetCatalog::CanLoad(const AssetLocation& location, const std::type_info& type) {
    // Arguments of animation events may be any asset.
    if (type == typeid(Object)) return location.Kind != nullptr;
    const AssetKind* kind = AssetKind::Find(type);
    return kind && location.Kind && (kind == location.Kind || kind->AlsoReads == location.Kind->Name);
}

std::shared_ptr<const AssetLocation> AssetCatalog::Locate(std::string_view key, const std::type_info& type) const {
    for (const auto& locator : Locators()) {
        for (const auto& location : locator->Locate(key, &type)) {
            if (CanLoad(*location, type)) return location;
        }
    }
    return nullptr;
}

// Needs a location that CanLoad accepts, as the kind is used unchecked. Asked for as an Object, an
// asset shares the entry of its own kind; read as another kind it gets a second one. The hash is
// in the key, so a changed file at the same address gets a new entry.
std::shared_ptr<AssetCatalog::Entry> AssetCatalog::EntryOf(const std::shared_ptr<const AssetLocation>& location,
                                                           const std::type_info& type) {
    const AssetKind* kind = type == typeid(Object) ? location->Kind : AssetKind::Find(type);
    std::string key = fmt::format("{}|{}|{}|{}", kind->Name, location->Address, location->InternalId, location->Hash);
    std::shared_ptr<Entry>& entry = _entries[key];
    if (!entry) entry.reset(new Entry{std::move(key), location, kind});
    return entry;
}

Task<EngineObject*> AssetCatalog::LoadAsync(std::string key, const std::type_info& type) {
    const auto location = Locate(key, type);
    if (!location) throw InvalidKeyException(key, type);
    co_return co_await LoadAsync(location, type);
}

Task<EngineObject*> AssetCatalog::LoadAsync(std::shared_ptr<const AssetLocation> location, const std::type_info& type) {
    const std::shared_ptr<Entry> entry = EntryOf(location, type);
    if (!entry->Asset) {
        if (!entry->Loading) entry->Loading = RunLoadAsync(entry);
        // Waits on a copy, because the load clears Loading when it ends.
        co_await Task(*entry->Loading);
    }
    // Counted per caller and after the wait: two that share one load make 2 and owe two releases,
    // and a failed load counts nothing.
    ++entry->Uses;
    co_return entry->Asset.get();
}

Task<EngineObject*> AssetCatalog::RunLoadAsync(std::shared_ptr<Entry> entry) {
    // Also when all flows end at once. The next game would wait for this one.
    const Subscription end([entry] { entry->Loading.reset(); });
    std::exception_ptr error;
    try {
        co_await FetchAsync({entry->Location});
        // The reader is made before the worker starts and holds what it needs, so the worker
        // touches neither the catalog nor the entry.
        const std::function<MakeAsset()> read = [kind = entry->Kind, content = _files->Reader(*entry->Location)] {
            return kind->Read(content());
        };
        const MakeAsset make = entry->Location->Make ? entry->Location->Make : co_await RunOnWorker(read);
        // Somebody may have been in more of a hurry.
        if (!entry->Asset) Make(*entry, make);
    } catch (...) {
        error = std::current_exception();
    }
    // An error no longer matters if a blocking load has made the asset meanwhile. Otherwise the
    // entry goes, so that the next load starts afresh.
    if (!entry->Asset) {
        Forget(*entry);
        std::rethrow_exception(error);
    }
    co_return entry->Asset.get();
}

EngineObject* AssetCatalog::Load(std::string_view key, const std::type_info& type) {
    if (const auto location = Locate(key, type)) return Load(location, type);
    Log::Error(InvalidKeyException(key, type).Message());
    return nullptr;
}

EngineObject* AssetCatalog::Load(const std::shared_ptr<const AssetLocation>& location, const std::type_info& type) {
    const std::shared_ptr<Entry> entry = EntryOf(location, type);
    RunLogged([&] {
        if (entry->Asset) return;
        _files->Fetch(FilesOf({location}, _bundlesHere));
        // Noted only after the fetch, which throws on failure; bundles noted too early would be
        // skipped by later fetches.
        _bundlesHere.insert(location->Dependencies.begin(), location->Dependencies.end());
        Make(*entry, location->Make ? location->Make : entry->Kind->Read(_files->Reader(*location)()));
    });
    if (!entry->Asset) {
        // A waiting load still needs its entry and forgets it by itself on failure. One being made
        // belongs to a Make further up: if A needs B and B needs A, the inner load of A ends here
        // with null while the outer one goes on.
        if (!entry->Loading && !entry->IsBeingMade) Forget(*entry);
        return nullptr;
    }
    ++entry->Uses;
    return entry->Asset.get();
}

Task<> AssetCatalog::FetchAsync(AssetLocations locations) {
    co_await _files->FetchAsync(FilesOf(locations, _bundlesHere));
    for (const auto& location : locations) {
        _bundlesHere.insert(location->Dependencies.begin(), location->Dependencies.end());
    }
}

void AssetCatalog::Make(Entry& entry, const MakeAsset& make) {
    // Thrown before the flag is touched, so the outer Make keeps its own.
    if (entry.IsBeingMade) throw InvalidOperationException(entry.Location->Address + " refers to itself.");
    entry.IsBeingMade = true;
    // Each need is loaded as for any caller, adding a use that ReleaseNeeds gives back. One that
    // is asked for twice is listed twice.
    const auto find = [&](std::string_view key, const WantedObject& wanted) {
        EngineObject* needed = Load(key, wanted.Type);
        if (needed) entry.Needs.push_back(needed);
        return needed;
    };
    try {
        entry.Asset = make(find);
        entry.Asset->Name = NameOf(*entry.Location);
    } catch (...) {
        entry.IsBeingMade = false;
        ReleaseNeeds(entry);
        throw;
    }
    entry.IsBeingMade = false;
}

void AssetCatalog::ReleaseNeeds(Entry& entry) {
    // Empties the list first, so a second call does nothing: after a failed Make, Forget comes
    // here again.
    for (const EngineObject* needed : std::exchange(entry.Needs, {})) Release(*needed);
}

void AssetCatalog::Forget(const Entry& entry) {
    // Holds the entry beyond its removal from the map, as its needs are still to be released.
    const std::shared_ptr<Entry> forgotten = _entries.extract(entry.Key).mapped();
    ReleaseNeeds(*forgotten);
}

// Only counts down, never below 0, and leaves the asset loaded. An object that is not from here
// matches no entry.
void AssetCatalog::Release(const EngineObject& asset) {
    for (const auto& [key, entry] : _entries) {
        if (entry->Asset.get() == &asset && entry->Uses > 0) --entry->Uses;
    }
}

Task<> AssetCatalog::UnloadUnusedAsync() {
    // Searches anew each round, since Forget changes the map. With a prefab at 0 uses that needs a
    // texture at 1, the first round drops the prefab and brings the texture to 0, and the second
    // drops the texture.
    while (true) {
        // Each one may have been the last to need others.
        const auto unused = std::ranges::find_if(
            _entries, [](const auto& entry) { return entry.second->Asset && entry.second->Uses == 0; });
        if (unused == _entries.end()) co_return;
        Forget(*unused->second);
    }
}

Task<AssetLocations> AssetCatalog::FindLocationsAsync(std::string key) {
    AssetLocations all;
    for (const auto& locator : Locators()) {
        const AssetLocations found = locator->Locate(key, nullptr);
        all.insert(all.end(), found.begin(), found.end());
    }
    co_return all;
}

Task<std::int64_t> AssetCatalog::DownloadSizeAsync(AssetLocations locations) {
    std::int64_t size = 0;
    // No bundle is taken as here, so each file is looked up. Of two web files with 300 and 500
    // bytes, the first being here, this gives 500.
    for (const auto& file : FilesOf(locations, {})) size += _files->IsHere(*file) ? 0 : file->Size;
    co_return size;
}

Task<> AssetCatalog::DownloadDependenciesAsync(std::string key) {
    const AssetLocations locations = co_await FindLocationsAsync(key);
    // Scenes are built by the program and need no files of their own.
    if (locations.empty() && !Scenes::Exists(key)) throw InvalidKeyException(key, typeid(Scene));
    co_await FetchAsync(locations);
}

Task<AssetBundle*> AssetCatalog::LoadBundleAsync(std::shared_ptr<const AssetLocation> location) {
    co_await FetchAsync({location});
    // A kind marks an asset, whose first dependency must be the bundle that it lies in.
    if (location->Kind) location = location->Dependencies.empty() ? nullptr : location->Dependencies.front();
    if (!location) co_return nullptr;
    Owned<AssetBundle>& bundle = _bundles[location];
    if (!bundle) bundle = MakeOwned<AssetBundle>(*this, location);
    co_return bundle.get();
}

Task<> AssetCatalog::LoadSceneAsync(std::string key) {
    // An unknown key or a failed download throws here, before the change of scene begins.
    co_await DownloadDependenciesAsync(key);
    co_await Scenes::LoadAsync(key);
}

Task<> AssetCatalog::InitializeAsync() {
    _web->Reload();
    co_return;
}

Task<std::vector<std::string>> AssetCatalog::CheckForUpdatesAsync() { return _web->CheckForUpdatesAsync(); }
Task<> AssetCatalog::UpdateAsync() { return _web->UpdateAsync(); }
void AssetCatalog::SetTransformId(TransformId transform) { _files->Transform = std::move(transform); }
std::string AssetCatalog::RemoteLoadPath() const { return _files->Resolve({.InternalId = "Remote.LoadPath"}); }
std::filesystem::path AssetCatalog::DownloadFolder() { return AssetFiles::DownloadFolder(); }

}
