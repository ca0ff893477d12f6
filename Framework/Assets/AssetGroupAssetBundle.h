#pragma once

#include <string>
#include <type_traits>

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Sprite.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework {

// Stands in the catalog for a group of assets.
class AssetGroupPlaceholder : public Asset {
public:
    static void Describe(Record<AssetGroupPlaceholder>&) {}
};

struct AssetGroupAssetBundleLoadException : Exception {
    using Exception::Exception;
};

// A group of assets that came together and stays loaded. Each is a file by the name of its address, with the ending of
// its kind. Copies are the same group.
class AssetGroupAssetBundle {
public:
    explicit AssetGroupAssetBundle(AssetBundle& assetBundle) : _assetBundle(assetBundle) {}

    template <class T>
    static std::string FilenameOf(const std::string& address) {
        if constexpr (std::is_base_of_v<Texture, T> || std::is_same_v<Sprite, T>) {
            return address + ".png";
        } else if constexpr (std::is_same_v<SceneObject, T>) {
            return address + ".prefab";
        } else {
            return address + ".asset";
        }
    }

    bool ContainsFilename(const std::string& filename) const { return _assetBundle->Contains(filename); }
    // Null when there is none.
    template <class T>
    T* TryLoadByFilename(const std::string& filename) const {
        return _assetBundle->Load<T>(filename);
    }
    // Throws a KeyNotFoundException with the name when there is none.
    template <class T>
    T& LoadByFilename(const std::string& filename) const {
        if (T* found = TryLoadByFilename<T>(filename)) return *found;
        throw KeyNotFoundException(filename);
    }
    // Null when there is none.
    template <class T>
    Task<T*> LoadByFilenameAsync(std::string filename) const {
        return _assetBundle->LoadAsync<T>(std::move(filename));
    }

    template <class T>
    bool Contains(const std::string& address) const {
        return ContainsFilename(FilenameOf<T>(address));
    }
    template <class T>
    T* TryLoad(const std::string& address) const {
        return TryLoadByFilename<T>(FilenameOf<T>(address));
    }
    template <class T>
    T& Load(const std::string& address) const {
        return LoadByFilename<T>(FilenameOf<T>(address));
    }
    template <class T>
    Task<T*> LoadAsync(const std::string& address) const {
        return LoadByFilenameAsync<T>(FilenameOf<T>(address));
    }

    // What is missing is logged, and the other one comes in its place.
    template <class T>
    T& Load(const std::string& address, const std::string& fallbackAddress) const {
        if (T* found = TryLoad<T>(address)) return *found;
        LogMissing(address);
        return Load<T>(fallbackAddress);
    }
    template <class T>
    Task<T*> LoadAsync(const std::string& address, const std::string& fallbackAddress) const {
        if (Contains<T>(address)) return LoadAsync<T>(address);
        LogMissing(address);
        return Task<T*>::FromResult(&Load<T>(fallbackAddress));
    }

    // A copy of the template that keeps its place under the parent.
    SceneObject& Instantiate(const std::string& address, Transform& parent) const;

private:
    static void LogMissing(const std::string& address);

    Handle<AssetBundle> _assetBundle;
};

}
