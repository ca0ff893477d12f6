/*
 * Answers the engine's requests for sprite atlases by loading them from the asset catalog, for as
 * long as one shared subscription is active.
 */
#include "Framework/System/Performance/SpriteAtlasLoadDaemon.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger spriteAtlasLoadDaemonLogger("SpriteAtlasLoadDaemon");

Subscription& Active() {
    static Subscription subscription;
    return subscription;
}

}

void SpriteAtlasLoadDaemon::Start() {
    // A second subscription would answer each request twice.
    if (!Active()) Active() = SpriteAtlas::OnRequested().Subscribe(&RequestAtlas);
}

void SpriteAtlasLoadDaemon::Stop() { Active().Dispose(); }

void SpriteAtlasLoadDaemon::RequestAtlas(const std::string& assetName, const SpriteAtlas::Answer& callback) {
    // The name and the callback are captured by copy, because the load may end after the caller's
    // references are gone.
    AssetCatalog::Instance().LoadAsync<SpriteAtlas>(assetName).ContinueWith(
        [assetName, callback](const Task<SpriteAtlas*>& load) {
            if (!load.Error()) return callback(load.GetResult());
            spriteAtlasLoadDaemonLogger.ResourceNotExists(assetName);
            callback(nullptr);
        });
}

}
