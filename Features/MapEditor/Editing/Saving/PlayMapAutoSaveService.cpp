/*
 * Keeps a copy of the edited map in a registry while changes are unsaved, and offers it back when
 * the service is next built for that map. Editor signals set the time of the first unsaved change;
 * Tick, a pause of the application or Dispose then writes the map. While the offer is open nothing
 * is written, so the old copy survives until the player has answered. DeleteSavedPlayMap closes
 * the cycle by dropping the copy and marking the map as saved.
 */
#include "Features/MapEditor/Editing/Saving/PlayMapAutoSaveService.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/AutoSaves.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Frame/Application.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

namespace {

constexpr Seconds autoSaveInterval(60);

}

// Without Info there is no guid to store under, so nothing is subscribed and nothing is offered.
// The subscriptions come before the offer because Restore relies on them to mark the restored map
// as unsaved.
PlayMapAutoSaveService::PlayMapAutoSaveService(const Services& services) : _services(services) {
    if (!_services.Info) return;
    const auto change = [this](const auto&) { HandleChange(); };
    SignalBus& signals = _services.Signals;
    _subscriptions += signals.Subscribe<RefreshRulesSignal>(change);
    _subscriptions += signals.Subscribe<AfterUpdateInstanceSignal>(change);
    _subscriptions += signals.Subscribe<AfterUpdateSceneSignal>(change);
    _subscriptions += signals.Subscribe<AfterUpdateRuleSignal>(change);
    _subscriptions += signals.Subscribe<AfterUpdateSettingSignal>(change);
    _subscriptions += signals.Subscribe<AfterUpdateStockSignal>(change);
    _subscriptions += Application::OnPause().Subscribe([this](bool isPaused) {
        if (isPaused && _firstUnsavedChange) ForceSavePlayMap();
    });
    const auto saved = _services.Registry.TryGet(_services.Info->PlayMapGuid, _services.PlayMap.Serialize());
    if (saved) _offer = OfferAsync(*saved);
}

void PlayMapAutoSaveService::HandleChange() {
    if (_services.Log) _services.Log->SetEdited(true);
    _services.State.SetSaved(false);
    // Only the first change sets the time, so steady editing cannot put the save off: with changes
    // at 0 and 50 seconds, the map is written at 60 with both in it.
    if (!_firstUnsavedChange) _firstUnsavedChange = ClockUtils::Now(_services.Clock);
}

void PlayMapAutoSaveService::Tick() {
    if (!_firstUnsavedChange) return;
    if (ClockUtils::Now(_services.Clock) - *_firstUnsavedChange >= autoSaveInterval) ForceSavePlayMap();
}

void PlayMapAutoSaveService::ForceSavePlayMap() {
    // It would take the place of the one that the player may still want.
    if (!_offer.IsCompleted()) return;
    // Cleared only past the check above, so a change made during the offer keeps its time and a
    // later Tick tries again.
    _firstUnsavedChange.reset();
    if (_services.Info) _services.Registry.TrySave(_services.Info->PlayMapGuid, _services.PlayMap.Serialize());
}

void PlayMapAutoSaveService::DeleteSavedPlayMap() {
    _firstUnsavedChange.reset();
    if (!_services.Info) return;
    _services.Registry.Delete(_services.Info->PlayMapGuid);
    _services.State.SetSaved(true);
}

Task<> PlayMapAutoSaveService::OfferAsync(PlayMapPacked saved) {
    auto answer = CommonPopupResult::Cancel;
    // It would be lost with the next one, so the player has to decide.
    while (answer == CommonPopupResult::Cancel) {
        answer = co_await _services.Popups.Open(BuildModeTextKeys::RestoreAutosavedTitle)
                     .ShowDescription(BuildModeTextKeys::RestoreAutosavedDesc)
                     .ShowActionButtonWithClose(TermTextKeys::Yes, TermTextKeys::No)
                     .WaitWithCancelAsync();
    }
    if (answer == CommonPopupResult::Action1) {
        Restore(saved);
    } else {
        DeleteSavedPlayMap();
    }
}

// Into the same map, since all have a hold of it.
void PlayMapAutoSaveService::Restore(const PlayMapPacked& saved) {
    _services.Signals.Fire<UnSelectInstanceSignal>();
    _services.PlayMap = PlayMapEdited(saved, _services.Properties);
    _services.Scenes.ForceRefreshScene(0);
    // The subscription made in the constructor turns this into HandleChange, so the restored map
    // counts as unsaved and is due for writing a minute later.
    _services.Signals.Fire<AfterUpdateSceneSignal>();
}

// The editor may end without asking the player.
void PlayMapAutoSaveService::Dispose() {
    _subscriptions.Dispose();
    if (_firstUnsavedChange) ForceSavePlayMap();
}

}
