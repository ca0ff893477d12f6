/*
 * Maps the names of a bundle's files to their locations once, at construction, and passes each
 * load on to the catalog, which keeps the assets and counts their uses.
 */
#include "Engine/Assets/AssetBundle.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Engine {

AssetBundle::AssetBundle(AssetCatalog& catalog, std::shared_ptr<const AssetLocation> location)
    : Asset(location->Address), _catalog(catalog), _location(std::move(location)) {
    for (const auto& file : _location->Contents) {
        // Cuts off the bundle's id and one separator: "ui" and "ui/error_cube.prefab" give
        // "error_cube.prefab".
        _files[file->InternalId.substr(_location->InternalId.size() + 1)] = file;
    }
}

EngineObject* AssetBundle::Load(const std::string& fileName, const std::type_info& type) {
    const auto file = _files.find(fileName);
    const bool isThere = file != _files.end() && AssetCatalog::CanLoad(*file->second, type);
    return isThere ? _catalog.Load(file->second, type) : nullptr;
}

Task<EngineObject*> AssetBundle::LoadAsync(std::string fileName, const std::type_info& type) {
    const auto file = _files.find(fileName);
    if (file == _files.end()) co_return nullptr;
    // Asked first, because the catalog takes a location without checking that the type fits.
    if (!AssetCatalog::CanLoad(*file->second, type)) {
        throw InvalidCastException(fileName + " cannot be read as a " + TypeName(type) + ".");
    }
    co_return co_await _catalog.LoadAsync(file->second, type);
}

}
