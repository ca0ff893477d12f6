#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Framework/Assets/TypedAssetBundles.h"
#include "Framework/Widgets/Pipos/NpcPortraits.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

// All that Pipos are made of. What is missing is logged and null, but for skeletons, which throw a
// KeyNotFoundException.
class PipoAssetBundle : public TypedAssetBundle, public Object, public IPipoAssetBundle {
public:
    using Interfaces = Types<IPipoAssetBundle>;
    explicit PipoAssetBundle(AssetGroupAssetBundle assetBundle) : TypedAssetBundle(std::move(assetBundle)) {}

    SceneObject& LoadSkeletonTemplate(const std::string& address) const;
    SceneObject& LoadSkeletonForUI() const { return LoadSkeletonTemplate("PipoBase_UI"); }
    SceneObject& LoadPipoPhotoBooth() const { return LoadSkeletonTemplate("PipoPhotoBooth"); }
    // Small forms that are missing are replaced by the good ones.
    Texture* LoadClothTexture(const std::string& address) const;
    Task<Texture*> LoadClothTextureAsync(std::string address) const;
    AnimationClip* LoadClip(const std::string& address) const;
    SceneObject* LoadPartTemplate(const std::string& address) const;
    Task<SceneObject*> LoadPartTemplateAsync(std::string address) const;
    // Throws a KeyNotFoundException.
    SceneObject& LoadAdditionalPartTemplate(const std::string& address) const;

    INpcPortraitPresenter& InstantiatePortrait(const std::string& templateName, Transform& parent) override;

private:
    std::string ExistingCloth(const std::string& address) const;
};

}
