#pragma once

#include <unordered_map>

#include "Engine/Assets/AssetLocation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

// A group of files that come together. They are read when they are asked for, by their name within the bundle: address
// and extension, such as "error_cube.prefab".
class AssetBundle : public Asset {
public:
    AssetBundle(AssetCatalog& catalog, std::shared_ptr<const AssetLocation> location);

    bool Contains(const std::string& fileName) const { return _files.contains(fileName); }
    // Null when there is no such file or it holds another type.
    template <class T>
    T* Load(const std::string& fileName) {
        return dynamic_cast<T*>(Load(fileName, typeid(T)));
    }
    // Null when there is no such file. Throws an InvalidCastException when it holds another type.
    template <class T>
    Task<T*> LoadAsync(std::string fileName) {
        co_return dynamic_cast<T*>(co_await LoadAsync(std::move(fileName), typeid(T)));
    }

private:
    EngineObject* Load(const std::string& fileName, const std::type_info& type);
    Task<EngineObject*> LoadAsync(std::string fileName, const std::type_info& type);

    AssetCatalog& _catalog;
    std::shared_ptr<const AssetLocation> _location;
    std::unordered_map<std::string, std::shared_ptr<const AssetLocation>> _files;
};

}
