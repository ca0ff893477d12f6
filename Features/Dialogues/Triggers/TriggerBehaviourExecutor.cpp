/*
 * Carries out one behaviour by its type and tells listeners before and after. ExecuteAsync wraps
 * the call in two events, RunAsync handles the types that take time and waits for them, and Run
 * does the rest at once. The returned task therefore ends when a guide, dialogue or popup is
 * through, but right away for logs, locks and scene objects. The caller relies on this to play
 * behaviours one by one.
 */
#include "Features/Dialogues/Triggers/TriggerBehaviourExecutor.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Format.h"
#include "Features/Dialogues/Guides/ContentsGuideOpener.h"
#include "Features/Dialogues/Guides/DragGuideManager.h"
#include "Features/Dialogues/Guides/MessageGuideOpener.h"
#include "Features/Dialogues/Player/TriggerBehaviourDialogueInterruptionHandler.h"
#include "Features/Dialogues/Triggers/CloseUIAndGoToRoamingModeService.h"
#include "Features/Dialogues/Triggers/StoreReviewPopupOpener.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Analytics/Events/FunnelLogger.h"
#include "Game/Quests/Features/FeatureLockManager.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger triggerBehaviourLogger("TriggerBehaviourExecutor");
}

Task<> TriggerBehaviourExecutor::ExecuteAsync(TriggerBehaviour behaviour, IsNeeded isNeeded) {
    _events.OnBeforeExecuteTriggerBehaviour(behaviour);
    // A missing target becomes an empty string, as some types do without one. If this step throws,
    // the event below is not raised.
    co_await RunAsync(behaviour.Type, behaviour.TargetId.value_or(""), std::move(isNeeded));
    _events.OnAfterExecuteTriggerBehaviour(behaviour);
}

// Takes the target by value because the coroutine may still use it after a wait, when the caller's
// string could be gone.
Task<> TriggerBehaviourExecutor::RunAsync(TriggerBehaviourType type, std::string target, IsNeeded isNeeded) {
    switch (type) {
        using enum TriggerBehaviourType;
        case PlayDialogue:
            // Does not play the dialogue directly: it queues it among the interruptions and waits
            // until its turn has come and ended.
            co_return co_await _screens.Interruptions.ReserveAndWaitUntilCompleteAsync(
                InterruptionType::TriggerBehaviourDialogue, std::make_shared<TriggerBehaviourDialogueArgument>(target));
        // The one type that receives isNeeded, so only a touch guide can give up while it waits.
        case ShowTouchGuide: co_return co_await _guides.Touch.OpenAsync(target, std::move(isNeeded));
        case ShowDragGuide: co_return co_await _guides.Drag.RunAsync(target);
        case ShowMessageGuide: co_return co_await _guides.Message.OpenAsync(target);
        case ShowTemplatePopup: co_await _screens.Popups.OpenAsync(target); break;
        case ShowContentsGuide_CloseEndOnly:
            // The last argument is what sets the two contents guides apart: false here, true for
            // the one that any page may close.
            co_return co_await _guides.Contents.OpenAsync(ContentsGuideKey(target), false);
        case ShowContentsGuide_CloseAnyPage:
            co_return co_await _guides.Contents.OpenAsync(ContentsGuideKey(target), true);
        case CloseUIAndGoToRoamingMode: co_return co_await _screens.RoamingMode.ExecuteAsync();
        // Types without a wait go on to Run, and so do unknown ones, which are reported there.
        default: Run(type, target);
    }
}

void TriggerBehaviourExecutor::Run(TriggerBehaviourType type, const std::string& target) {
    using Framework::SceneObjectModType;
    switch (type) {
        using enum TriggerBehaviourType;
        // Works as a pair with the next case: Add puts the change on the object with this id, and
        // Remove takes the same kind off again.
        case SceneObjectMod_Apply_Deactivate: return _objects.Add(target, {SceneObjectModType::Deactivate});
        case SceneObjectMod_Erase_Deactivate: return _objects.Remove(target, SceneObjectModType::Deactivate);
        case ShowStoreReviewPopup:
            // Reserves without waiting, unlike dialogues. The behaviour counts as done before the
            // player has answered, and the next one may start.
            return _screens.Interruptions.Reserve(InterruptionType::OneShot,
                                                  std::make_shared<StoreReviewPopupOpener>(_screens.Questions));
        case FunnelLog: return _funnel.Log(FunnelLogKey(target));
        case AppsFlyerLog: return AppsFlyersLogger::Log(target);
        case TemporaryUnlock: return _features.TemporaryUnlock(ManagedFeatureKey(target));
        default:
            // An unknown type is logged and not thrown, so the task still completes. The daemon
            // then goes on with the row and sets its flag as if the behaviour had worked.
            triggerBehaviourLogger.Error(
                FormatText("Behavior Type이 잘못 입력되었습니다. : {0}({1})", EnumName(type), target));
    }
}

}
