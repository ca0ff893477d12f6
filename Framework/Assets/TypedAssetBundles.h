#pragma once

#include "Framework/Assets/AssetGroupAssetBundle.h"

// The groups of the main scene by what they hold. Load throws a KeyNotFoundException for what is missing.
namespace Nimb::Framework {

class TypedAssetBundle {
public:
    explicit TypedAssetBundle(AssetGroupAssetBundle assetBundle) : AssetBundle(std::move(assetBundle)) {}

    const AssetGroupAssetBundle AssetBundle;
};

class BlockAssetBundle : public TypedAssetBundle {
public:
    using TypedAssetBundle::TypedAssetBundle;

    SceneObject* TryLoad(const std::string& name) const { return AssetBundle.TryLoad<SceneObject>(name); }
    SceneObject& Load(const std::string& name) const { return AssetBundle.Load<SceneObject>(name); }
    Task<SceneObject*> LoadAsync(const std::string& name) const { return AssetBundle.LoadAsync<SceneObject>(name); }
    // Shown where a block's own looks are missing.
    SceneObject& LoadErrorBlock() const { return Load("error_cube"); }
};

class BuildingTemplateAssetBundle : public TypedAssetBundle {
public:
    using TypedAssetBundle::TypedAssetBundle;

    SceneObject& Load(const std::string& address, const std::string& fallbackAddress) const {
        return AssetBundle.Load<SceneObject>(address, fallbackAddress);
    }
};

class CameraConfigAssetBundle : public TypedAssetBundle {
public:
    using TypedAssetBundle::TypedAssetBundle;

    // T is the type of the limits, which the camera's module brings.
    template <class T>
    T& Load(const std::string& address) const {
        return AssetBundle.Load<T>(address);
    }
};

class SiteDecoBlueprintAssetBundle : public TypedAssetBundle {
public:
    using TypedAssetBundle::TypedAssetBundle;

    bool ContainsBlueprint(const std::string& address, std::string& filename) const {
        filename = address + ".asset";
        return AssetBundle.ContainsFilename(filename);
    }
    // T is the type of the blueprints, which the land's module brings.
    template <class T>
    T& Load(const std::string& filename) const {
        return AssetBundle.LoadByFilename<T>(filename);
    }
};

class DialoguePlayerAssetBundle : public TypedAssetBundle {
public:
    using TypedAssetBundle::TypedAssetBundle;

    SceneObject& Load(const std::string& address) const { return AssetBundle.Load<SceneObject>(address); }
    Task<SceneObject*> LoadAsync(const std::string& address) const {
        return AssetBundle.LoadAsync<SceneObject>(address);
    }
};

class DialogueSpriteAssetBundle : public TypedAssetBundle {
public:
    using TypedAssetBundle::TypedAssetBundle;

    Sprite* TryLoad(const std::string& address) const { return AssetBundle.TryLoad<Sprite>(address); }
};

}
