/*
 * Loads panel templates by address from the asset catalogue and, when pushing, hands them to the
 * stack once loaded, holding a loading scope until each coroutine ends.
 */
#include "Framework/Screens/Panels/PanelOpener.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Framework {

Task<SceneObject*> PanelOpener::LoadAsync(std::string address) {
    const LoadingScope waiting = Wait();
    co_return co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address));
}

Task<SceneObject*> PanelOpener::PushAsync(std::string address) {
    const LoadingScope waiting = Wait();
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address));
    // The scene may have ended meanwhile.
    if (!IsAlive()) throw OperationCancelledException();
    co_return &Push(*original);
}

Task<SceneObject*> PanelOpener::PushAsync(std::string address, Container& container) {
    const LoadingScope waiting = Wait();
    // The container belongs to someone else, so a handle is kept across the wait to tell
    // afterwards whether it still exists.
    const Handle services(container);
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address));
    if (!IsAlive() || !services) throw OperationCancelledException();
    co_return &Push(*original, *services);
}

}
