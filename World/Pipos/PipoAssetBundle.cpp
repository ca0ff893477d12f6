/*
 * Finds the textures, clips and templates that Pipos are built from. Loads that return at once ask
 * the asset group held by this bundle, while the Async forms ask the global catalog by address.
 * Cloths and parts that fail to load are logged and come back null, whereas methods that return a
 * reference let the exception through. Both cloth loaders first pass the name through
 * ExistingCloth.
 */
#include "World/Pipos/PipoAssetBundle.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Animation/AnimationClip.h"
#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger pipoAssetLogger{"PipoAssetBundle"};

// Assets are also found by their address alone, which lets them load in the background.
template <class T>
Task<T*> LoadByAddressAsync(std::string address) {
    // Catches an unknown address and nothing else; other failures reach whoever awaits the task.
    try {
        co_return co_await AssetCatalog::Instance().LoadAsync<T>(std::move(address));
    } catch (const InvalidKeyException&) {
        pipoAssetLogger.Exception(std::current_exception());
    }
    co_return nullptr;
}

// Catches any Exception of the engine, so one broken asset costs a part and not the whole Pipo.
// Callers must be ready for null.
template <class T>
T* LoadLogged(const AssetGroupAssetBundle& bundle, const std::string& address) {
    try {
        return &bundle.Load<T>(address);
    } catch (const Exception&) {
        pipoAssetLogger.Exception(std::current_exception());
        return nullptr;
    }
}

}

SceneObject& PipoAssetBundle::LoadSkeletonTemplate(const std::string& address) const {
    return AssetBundle.Load<SceneObject>(address);
}

// Swaps the last two characters for _H when the texture is missing: "Shirt_L" has 7 characters,
// the first 5 are kept, and "Shirt_H" results. The new name is not looked up here. A missing
// "Shirt_H" maps to itself, and the loader then reports it.
std::string PipoAssetBundle::ExistingCloth(const std::string& address) const {
    if (AssetBundle.Contains<Texture>(address)) return address;
    pipoAssetLogger.Error("주어진 파일을 찾을 수 없어 High 로 폴백합니다: " + address);
    if (address.size() < 2) throw ArgumentOutOfRangeException("Not the name of a cloth: " + address);
    return address.substr(0, address.size() - 2) + "_H";
}

Texture* PipoAssetBundle::LoadClothTexture(const std::string& address) const {
    return LoadLogged<Texture>(AssetBundle, ExistingCloth(address));
}
// Not a coroutine itself, so ExistingCloth runs during the call and its exception comes from the
// call, not from the task. The resulting name moves into the coroutine, which keeps it while
// loading.
Task<Texture*> PipoAssetBundle::LoadClothTextureAsync(std::string address) const {
    return LoadByAddressAsync<Texture>(ExistingCloth(address));
}

AnimationClip* PipoAssetBundle::LoadClip(const std::string& address) const {
    // Callers give the name without its extension: "Walk" is looked up as "Walk.anim".
    auto* clip = AssetBundle.TryLoadByFilename<AnimationClip>(address + ".anim");
    if (!clip) pipoAssetLogger.Error("주어진 파일을 찾을 수 없어 빈 클립을 리턴합니다.");
    return clip;
}

SceneObject* PipoAssetBundle::LoadPartTemplate(const std::string& address) const {
    return LoadLogged<SceneObject>(AssetBundle, address);
}
Task<SceneObject*> PipoAssetBundle::LoadPartTemplateAsync(std::string address) const {
    return LoadByAddressAsync<SceneObject>(std::move(address));
}
SceneObject& PipoAssetBundle::LoadAdditionalPartTemplate(const std::string& address) const {
    return AssetBundle.Load<SceneObject>(address);
}

INpcPortraitPresenter& PipoAssetBundle::InstantiatePortrait(const std::string& templateName, Transform& parent) {
    const SceneObject& portrait = AssetBundle.Instantiate(templateName, parent);
    // The presenter is a component of the new instance under parent, so the reference is good for
    // as long as that object lives.
    if (auto* presenter = portrait.GetComponent<INpcPortraitPresenter>()) return *presenter;
    throw MissingObjectException("The character has no portrait: " + templateName);
}

}
