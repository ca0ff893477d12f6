/*
 * Loads scenes and keeps track of whether a load is under way. The splash and the title are loaded
 * directly by name, while "Main" goes through SceneLoader with its bindings and transition. If
 * that fails for a reason other than cancellation, the exception is logged and the title is loaded
 * in its place.
 */
#include "Framework/System/Scenes/GameSceneLoader.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"
#include "Engine/Tweens/Tween.h"
#include "Framework/System/Scenes/SceneTransitioner.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger gameSceneLogger("GameSceneLoader");
}

void GameSceneLoader::StartSplash() { LoadAsync("Splash"); }
void GameSceneLoader::LoadTitle() { LoadAsync("Title"); }

Task<> GameSceneLoader::LoadAsync(std::string name) {
    _isLoading = true;
    co_await Engine::Scenes::LoadAsync(name);
    _isLoading = false;
}

Task<> GameSceneLoader::LoadMainAsync(Install extraBindings, SceneTransition transition) {
    _isLoading = true;
    try {
        co_await SceneLoader::LoadSceneAsync("Main", transition, std::move(extraBindings));
        _isLoading = false;
        co_return;
    } catch (const OperationCancelledException&) {
        // The app restarts.
        co_return;
    } catch (...) {
        Log::Exception(std::current_exception());
    }
    // Set before the title loads, so that TakeFailure already tells of it when the title asks.
    _hasFailed = true;
    co_await LoadAsync("Title");
    if (transition == SceneTransition::Covered) co_await SceneTransitioner::Instance().PlayBackwardAsync(1);
}

void GameSceneLoader::RestartApp() {
    gameSceneLogger.Error("BootingScene을 이용할 수 없습니다.");
    // First, so that nothing that waits for a tween loads another scene.
    StartSplash();
    Tweens::KillAll();
}

}
