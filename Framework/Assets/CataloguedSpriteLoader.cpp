/*
 * Loads a sprite by its address and turns a failure into a log line and the error sprite, so those
 * who wait for it see no exception from the catalog.
 */
#include "Framework/Assets/CataloguedSpriteLoader.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger spriteLoaderLogger{"CataloguedSpriteLoader"};
}

Task<Sprite*> CataloguedSpriteLoader::ExecuteAsync(std::string key) {
    try {
        co_return co_await AssetCatalog::Instance().LoadAsync<Sprite>(key);
    } catch (const Exception&) {
        spriteLoaderLogger.ResourceNotExists(key);
    }
    // The loader may have ended during the wait, and GetErrorIcon fills one of its members.
    co_return IsAlive() ? GetErrorIcon() : nullptr;
}

Sprite* CataloguedSpriteLoader::GetErrorIcon() {
    if (!_errorIcon) _errorIcon = AssetCatalog::BuiltIn().Load<Sprite>(_errorIconPath);
    return _errorIcon.Get();
}

}
