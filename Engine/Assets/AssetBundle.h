#pragma once

#include "Engine/Assets/AssetLocation.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Engine {

// A group of files that come together. They are read when they are asked for, by their name within the bundle: address
// and extension, such as "error_cube.prefab".
class AssetBundle : public Asset {
public:
    AssetBundle(AssetCatalog& catalog, std::shared_ptr<const AssetLocation> location);

    bool Contains(std::string_view fileName) const { return Find(fileName) != nullptr; }
    // Null when there is no such file or it holds another type.
    template <class T>
    T* Load(std::string_view fileName) {
        return dynamic_cast<T*>(Load(fileName, typeid(T)));
    }
    template <class T>
    Task<T*> LoadAsync(std::string fileName) {
        co_return dynamic_cast<T*>(co_await LoadAsync(std::move(fileName), typeid(T)));
    }

private:
    const std::shared_ptr<const AssetLocation>* Find(std::string_view fileName) const;
    EngineObject* Load(std::string_view fileName, const std::type_info& type);
    Task<EngineObject*> LoadAsync(std::string fileName, const std::type_info& type);

    AssetCatalog& _catalog;
    std::shared_ptr<const AssetLocation> _location;
};

}
