#include "Framework/System/Scenes/SceneLoader.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Framework/System/Scenes/SceneTransitioner.h"

namespace Nimb::Framework {

Task<> SceneLoader::LoadSceneAsync(std::string sceneName, SceneTransition transition, Install extraBindings,
                                   Install extraBindingsLate) {
    const bool isCovered = transition == SceneTransition::Covered;
    const Handle<Scene> origin = Engine::Scenes::Active();
    if (isCovered) co_await SceneTransitioner::Instance().PlayForwardAsync(1);
    std::exception_ptr failure;
    try {
        co_await AssetCatalog::Instance().DownloadDependenciesAsync(sceneName);
        // The other scene would take the bindings.
        if (!origin || !Engine::Scenes::IsLoaded()) throw OperationCancelledException();
        // Also when there are none, so that those of an earlier load that failed are forgotten.
        Engine::Scenes::SetExtraBindings(std::move(extraBindings), std::move(extraBindingsLate));
        co_await AssetCatalog::Instance().LoadSceneAsync(std::move(sceneName));
    } catch (...) {
        failure = std::current_exception();
    }
    // The cover would lie over all that follows.
    if (isCovered) co_await SceneTransitioner::Instance().PlayBackwardAsync(1);
    if (failure) std::rethrow_exception(failure);
}

}
