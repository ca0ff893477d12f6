/*
 * Loads a popup template, waits a frame and passes it to PopupStack, with the loading flag set and
 * interruptions held off. The variants share PrepareTemplateAsync and differ in the container or
 * overrides they pass on.
 */
#include "Framework/Screens/Popups/PopupOpener.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Framework {

Task<const SceneObject*> PopupOpener::PrepareTemplateAsync(std::string address) {
    const LoadingScope waiting{HoldInterruptions(), LoadingFlagScope(_loadingFlag)};
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address));
    co_await NextFrame();
    // The scene may have ended meanwhile.
    if (!IsAlive()) throw OperationCancelledException();
    co_return original;
}

Task<SceneObject*> PopupOpener::OpenAsync(std::string address) {
    // PrepareTemplateAsync lets go of its own hold when it returns. This one spans the opening
    // too, so no interruption slips in between.
    const Subscription uninterrupted = HoldInterruptions();
    const SceneObject* original = co_await PrepareTemplateAsync(std::move(address));
    co_return _popupStack.Open(*original);
}

Task<SceneObject*> PopupOpener::OpenAsync(std::string address, Container& container) {
    const Subscription uninterrupted = HoldInterruptions();
    const SceneObject* original = co_await PrepareTemplateAsync(std::move(address));
    // The caller's container can end during the load even while this opener lives, and the popup
    // would then have no services.
    if (!container.IsAlive()) throw OperationCancelledException();
    co_return _popupStack.Open(*original, container);
}

Task<SceneObject*> PopupOpener::Open_OverrideConfig(std::string address, PopupOverrides overrides) {
    const Subscription uninterrupted = HoldInterruptions();
    const SceneObject* original = co_await PrepareTemplateAsync(std::move(address));
    co_return _popupStack.Open_OverrideConfig(*original, overrides);
}

}
