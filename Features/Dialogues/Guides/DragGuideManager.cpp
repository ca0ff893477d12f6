/*
 * Shows the player a drag from one scene object to another until an event completes or aborts it.
 * RunAsync sets up a pointer, listens to play events and waits for the End task of its Run, which
 * the method End completes. One guide runs at a time, as a new one aborts the one before, even
 * while that is still being set up.
 */
#include "Features/Dialogues/Guides/DragGuideManager.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Features/Dialogues/Guides/GuideLocks.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Game/Previews/Widgets/UIDragGuidePresenter.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger dragGuideManagerLogger("DragGuideManager");
// For its last movement.
constexpr double timeToLeave = 5;

}

Task<> DragGuideManager::RunAsync(std::string key) {
    const DragGuideInfo* info = _dragGuideTable.TryGetValue(key);
    if (!info) co_return dragGuideManagerLogger.KeyNotFound(key);
    if (_run) End(*_run, "Abort");
    // The local pointer keeps this run alive and at hand, since _run may already belong to another
    // guide after the next await.
    const auto run = _run = std::make_shared<Run>(Run{*info, {}, {}});
    run->Pointer = co_await SetUpAsync(run->Info);
    // Runs when this coroutine ends, by whichever way, and leaves the pointer time for its closing
    // animation. It is declared before the event subscription and so destroyed after it, when no
    // event can reach the pointer any more.
    const Subscription gone([run] { Destroy(&run->Pointer->Owner(), timeToLeave); });
    // Only now, because the handler uses the pointer for drags without a check.
    const Subscription heard = _globalEventBus.OnPlayEvent.Subscribe(
        [run](PlayEventType eventType, const EventArguments& args) { HandleOnPlayEvent(*run, eventType, args); });
    // Another one may have taken its place already.
    if (run->End.IsCompleted()) run->Pointer->Owner().SetActive(false);
    co_await run->End.GetTask();
}

Task<UIDragGuidePresenter*> DragGuideManager::SetUpAsync(DragGuideInfo info) {
    // Held until the pointer is ready or the set-up fails, under an owner named after the guide.
    const Framework::InputIgnoreFlagScope settingUp(_inputIgnoreFlag, FlagOwner(info.Key));
    AssetCatalog& assets = AssetCatalog::Instance();
    const auto* original = co_await assets.LoadAsync<SceneObject>(info.PointerTemplate);
    const SceneObject* preview = nullptr;
    if (!info.DragPreviewTemplate.empty()) {
        preview = co_await assets.LoadAsync<SceneObject>(info.DragPreviewTemplate);
    }
    // One token serves both searches, so the second does not start with a patience of its own.
    const GuidePatience patience;
    const Handle<SceneObject> from = co_await GetSceneObjectAsync(info.PointFrom, patience.Token());
    const Handle<SceneObject> to = co_await GetSceneObjectAsync(info.PointTo, patience.Token());
    Transform &start = from->GetTransform(), &end = to->GetTransform();
    auto* pointer = Templates::Instantiate(*original, &_root, _diContainer).GetComponent<UIDragGuidePresenter>();
    // Null when the guide names no preview template.
    pointer->InstantiateDragPreview(preview);
    pointer->SetPath(start, end);
    co_return pointer;
}

Task<SceneObject*> DragGuideManager::GetSceneObjectAsync(std::string id, CancellationToken token) {
    SceneObject* found = _sceneObjectRegistry.TryGet(id);
    // The resolvers are asked only for an object that is not registered yet.
    return found ? Task<SceneObject*>::FromResult(found) : _sceneObjectResolverRegistry.GetAsync(id, token);
}

void DragGuideManager::HandleOnPlayEvent(Run& run, PlayEventType eventType, const EventArguments& args) {
    const auto ends = [&](const auto& trigger) { return trigger && trigger->Key == eventType; };
    if (eventType == PlayEventType::DragBegin || eventType == PlayEventType::DragEnd) {
        const std::string dragged = args ? args->ArgStr0.value_or("") : "";
        // Drags only move the animation, and only for the target of this guide. The trigger has
        // the name of the event type, such as "DragBegin".
        if (dragged == run.Info.DragTarget) run.Pointer->Animator->SetTrigger(EnumName(eventType));
    } else if (ends(run.Info.CompleteTrigger)) {
        End(run, "Complete");
    } else if (ends(run.Info.AbortTrigger)) {
        End(run, "Abort");
    }
}

void DragGuideManager::End(Run& run, const char* animation) {
    // The first end wins: an abort after completion changes nothing.
    if (run.End.IsCompleted()) return;
    if (run.Pointer) run.Pointer->Animator->SetTrigger(animation);
    // Comes after the animation trigger, because it lets RunAsync go on to the removal of the
    // pointer.
    run.End.SetResult();
}

}
