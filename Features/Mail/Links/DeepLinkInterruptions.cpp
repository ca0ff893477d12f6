/*
 * Turns each link into a reservation and plays it when its turn comes. The daemon hears of links
 * and, unless the feature is locked, reserves them with the InterruptionManager as a
 * DeepLinkArgument. The handler keeps that argument in OnReserved, which must run before
 * PlayAsync, as PlayAsync reads the link from it. PlayAsync then goes from check to check, and the
 * first one that fails ends the link.
 */
#include "Features/Mail/Links/DeepLinkInterruptions.h"

#include <algorithm>

#include "Base/Types/FeatureType.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/Mail/Links/DeepLinkVisits.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

using Data::DeepLinkTextKeys;

DeepLinkInterruptionReserveDaemon::DeepLinkInterruptionReserveDaemon(InterruptionManager& interruptions,
                                                                     IDeepLinkListener& listener,
                                                                     const Framework::IFeatureLock& featureLock,
                                                                     CommonPopupOpener& popups)
    : _interruptions(interruptions), _featureLock(featureLock), _popups(popups) {
    // The callback captures this, so the subscription is kept in _links and Dispose ends it. An
    // empty link is passed over.
    _links = listener.Subscribe([this](const std::optional<DeepLinkParam>& link) {
        // A link with an unknown action must not keep the scene from starting.
        if (link) RunLogged([&] { HandleOnDeepLink(*link); });
    });
}

void DeepLinkInterruptionReserveDaemon::HandleOnDeepLink(const DeepLinkParam& link) {
    if (_featureLock.IsLocked(FeatureType::DeepLink)) {
        _popups.OpenOkPopupAsync(DeepLinkTextKeys::AlertFeatureLockedTitle, DeepLinkTextKeys::AlertFeatureLocked);
        return;
    }
    // The argument is built before Reserve is called, so an exception from converting the action
    // leaves nothing reserved.
    _interruptions.Reserve(InterruptionType::DeepLink,
                           std::make_shared<DeepLinkArgument>(DeepLinkParameter(link.Action, link.Value)));
}

void DeepLinkInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // The cast gives null for an argument of another type. Throwing at once shows the mistake here
    // and not as a null pointer in PlayAsync.
    _argument = std::dynamic_pointer_cast<const DeepLinkArgument>(argument);
    if (!_argument) throw InvalidCastException("The reservation has no link.");
}

Task<> DeepLinkInterruptionHandler::PlayAsync() {
    // A copy, so the link stays the same through all the waits below even if another reservation
    // replaces _argument.
    const auto [type, args] = _argument->Link;
    if (_gameModes.CurrentGameModeKey() == GameModeKeys::MultiPlay) {
        co_return co_await _popups.OpenOkPopupAsync(DeepLinkTextKeys::FailedOpenDeepLinkWhileMultiPlayTitle,
                                                    DeepLinkTextKeys::FailedOpenDeepLinkWhileMultiPlayDesc);
    }
    IDeepLinkAction& action = **std::ranges::find(_actions, type, &IDeepLinkAction::ActionType);
    if (!co_await action.ValidateDeepLink(args)) co_return co_await _visits.TellFailureAsync();
    // The player is asked before any editor is closed, so a refusal leaves his work as it was.
    // Both refusals end silently, while a link that fails validation is answered with a popup.
    if (!co_await action.AskWillExecuteAsync() || !co_await LeaveEditorsAsync()) co_return;
    // Comes after the last check that can stop the link, so listeners do not hear of links that
    // were declined.
    _gameEventBus.OnBeforeInterruptionPlay(InterruptionType::DeepLink);
    co_await action.ExecuteAsync(args);
}

Task<bool> DeepLinkInterruptionHandler::LeaveEditorsAsync() {
    if (!co_await TrySaveAndExitBuildMode()) co_return false;
    const auto& editor = _gameEventBus.OnBeforeDeepLinkExecute;
    // Without listeners there is nobody to ask, which counts as consent.
    co_return !editor.HasListeners() || co_await editor();
}

Task<bool> DeepLinkInterruptionHandler::TrySaveAndExitBuildMode() {
    const GameModeEnvironmentPointer mode = _gameModes.CurrentGameModeEnvironment();
    // No mode, no activity and no editor within it all mean that there is nothing to save, so the
    // answer is true at once.
    SceneObject* activity = mode ? mode->GetActivity() : nullptr;
    auto* editor = activity ? activity->GetComponentInChildren<IBuildModePromptExitHandler>() : nullptr;
    return editor ? editor->AskSaveAndExitAsync() : Task<bool>::FromResult(true);
}

}
