/*
 * Loads a transition by its address, puts a copy under the given layer and lets it play around the
 * work. If loading fails, the error is logged and the work runs uncovered; if it is cancelled, the
 * cancellation is passed on and the work does not run.
 */
#include "Game/Previews/Transitions/UITransitionPlayer.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

Task<> UITransitionPlayer::PlayAsync(std::string address, CoveredWork work) {
    return PlayAsync(std::move(address), _uiLayerManager[Framework::UILayerType::UITransition], std::move(work));
}

Task<> UITransitionPlayer::PlayAsync(std::string address, RectTransform& parent, CoveredWork work) {
    UITransitionBehaviour* transition = nullptr;
    try {
        transition = co_await LoadAsync(std::move(address), parent);
    } catch (const OperationCancelledException&) {
        throw;
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
    if (transition) {
        // Outside the try block, so an error from playing cannot lead to the work being run a
        // second time.
        co_await transition->Play(std::move(work));
    } else {
        co_await work();
    }
}

Task<UITransitionBehaviour*> UITransitionPlayer::LoadAsync(std::string address, RectTransform& parent) const {
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(address);
    // The scene may have ended meanwhile.
    if (!IsAlive() || !parent.IsAlive()) throw OperationCancelledException();
    // Asked of the original, before anything is instantiated, so a wrong asset leaves no copy on
    // the layer.
    if (!original->GetComponentInChildren<UITransitionBehaviour>(Inactive::Included)) {
        throw InvalidOperationException("There is no transition in " + address);
    }
    SceneObject& copy = Templates::Instantiate(*original, &parent, _container);
    co_return copy.GetComponentInChildren<UITransitionBehaviour>(Inactive::Included);
}

namespace {

const Framework::RegisterMainScenePart registeredTransitions("Transitions", [](Container& container) {
    container.BindFactory<UITransitionPlayer>([](Container& services) {
        return MakeOwned<UITransitionPlayer>(services, services.Resolve<Framework::UILayerManager>());
    });
});

}

}
