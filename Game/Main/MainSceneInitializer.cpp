/*
 * Runs the start of the main scene as one chain of coroutines. Initialize takes the interruption
 * lock and hides the interface, plays the first entry if the village has no home yet, and then
 * enters the village, either through the first landing or straight into the village mode. Quests
 * are activated alongside. Subscriptions carry the loading screen and the black cover from step to
 * step, and whoever holds one decides when it ends. After awaits the token is checked, since the
 * component may have been destroyed meanwhile.
 */
#include "Game/Main/MainSceneInitializer.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Looks/Overlays/FullScreenBlackManager.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/Scenes/SceneTransitioner.h"
#include "Game/Analytics/ContentsPlay/MypoCustomizationLogContext.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/FirstSteps.h"
#include "Game/Openers/Hud.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Game/Quests/QuestProceedArgs.h"
#include "Game/Quests/QuestSystem.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Streaming/HouseWatch.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger mainSceneLogger("MainSceneInitializer");
}

// A home at level zero counts as missing too, so a record alone does not end the first steps.
bool MainSceneInitializer::IsHomeMissing() const { return !_segments->Home || _segments->Home->Level == Level::Zero; }

// Without a global interface there is nothing to undo, and the subscription is empty. Otherwise
// the key copied into it names the same owner as SetAll did, so only this component's hold is
// released.
Subscription MainSceneInitializer::HideInterface() {
    if (!_globalUI) return {};
    _globalUI->SetAll(*this, false);
    // The scene may end before this does.
    return Subscription([globalUI = Handle(_globalUI.target), key = FlagOwner(*this)] {
        if (globalUI) globalUI->UnsetAll(key);
    });
}

Subscription MainSceneInitializer::CoverWorld() {
    _fullScreenBlack->SetBackground(Framework::Fading::None);
    return Subscription([black = Handle(_fullScreenBlack)] {
        if (black) black->UnsetBackground(Framework::Fading::None);
    });
}

// The shared pointers keep both holds alive inside the returned subscription. Releasing it ends
// the loading flag first and then the black.
Subscription MainSceneInitializer::CoverLoadingWorld() {
    const auto loading = std::make_shared<Framework::LoadingFlagScope>(*_loadingFlag);
    const auto cover = std::make_shared<Subscription>(CoverWorld());
    return Subscription([loading, cover] {
        loading->Dispose();
        cover->Dispose();
    });
}

void MainSceneInitializer::OnAwake() { _loadingScreen = Framework::SceneTransitioner::Hold(); }

// The inner block ends the lock and the hiding before the next frame is awaited, and only then is
// the owner destroyed. As they are locals, an exception releases them too.
Task<> MainSceneInitializer::Initialize(CancellationToken token) {
    {
        const Subscription quiet = _interruptionLock->BeginForceLockScope(*this);
        const Subscription hidden = HideInterface();
        // Moved out of the field, so the screen is now bound to this run and goes with it if a
        // step throws.
        Subscription loadingScreen = std::move(_loadingScreen);
        if (IsHomeMissing() && BootingPrefs::IsFirstEntryLongTakeEnabled() && _firstEntry) {
            loadingScreen.Dispose();
            // The black is put up right after the loading screen is released and is handed to the
            // first entry. A failure there is logged, and the village is entered all the same.
            co_await TryAsync(_firstEntry->RunAsync(CoverWorld()), token);
        }
        co_await EnterVillageAsync(std::move(loadingScreen), token);
        token.ThrowIfRequested();
    }
    co_await NextFrame();
    if (IsAlive()) Destroy(&Owner());
}

// Cancellation is checked before the error is logged, so a scene that ends during the first steps
// leaves by exception and is not reported as a failure. The result is true only if nothing was
// thrown.
Task<bool> MainSceneInitializer::TryAsync(Task<> firstSteps, CancellationToken token) {
    std::exception_ptr error;
    try {
        co_await firstSteps;
    } catch (...) {
        error = std::current_exception();
    }
    token.ThrowIfRequested();
    if (error) mainSceneLogger.Exception(error);
    co_return !error;
}

Task<> MainSceneInitializer::EnterVillageAsync(Subscription loadingScreen, CancellationToken token) {
    // Asked again here, after the first entry has run, and fixed before the world loads. What
    // loading changes in the records does not alter the choice.
    const bool landsFirst = IsHomeMissing() && BootingPrefs::IsTutorialEnabled() && _firstLanding;
    Subscription cover = landsFirst ? CoverLoadingWorld() : Subscription();
    co_await _worldManager->EnterRoamingAsync();
    token.ThrowIfRequested();
    if (landsFirst) {
        loadingScreen.Dispose();
        // The first quest begins during the landing.
        TryActivateQuestsAsync();
        // The landing now owns the cover. If it fails, the village mode is started in the ordinary
        // way.
        if (!co_await TryAsync(_firstLanding->RunAsync(std::move(cover)), token)) co_await StartMyVillageAsync(token);
        co_return;
    }
    _forceQuittedContentsLogService->TryWrite();
    co_await StartMyVillageAsync(token);
    // Begun before the wait for houses and awaited after the loading screen has gone, so slow
    // quests do not hold the screen.
    const Task<> quests = TryActivateQuestsAsync();
    constexpr double patience = 6;
    co_await _houses->WaitForHouses(patience);
    loadingScreen.Dispose();
    co_await quests;
}

Task<> MainSceneInitializer::StartMyVillageAsync(CancellationToken token) {
    // Does nothing if a mode is already set, so a landing that got that far before it failed does
    // not have its mode started twice.
    if (!_roamingStartService || !_myVillageModeStarter || _myVillageModeStarter->CurrentGameModeKey()) co_return;
    const SceneObject* activity = co_await _myVillageModeStarter->LoadActivityTemplateAsync();
    token.ThrowIfRequested();
    co_await _roamingStartService->StartAsync_MyVillage(*activity, false);
    token.ThrowIfRequested();
}

Task<> MainSceneInitializer::TryActivateQuestsAsync() {
    try {
        // Whatever is thrown ends in the log, which is why the landing can start this without
        // awaiting it.
        co_await ReserveInitialQuestActivationAsync();
    } catch (...) {
        mainSceneLogger.Exception(std::current_exception());
    }
}

Task<> MainSceneInitializer::ReserveInitialQuestActivationAsync() {
    // It may also have failed to start, or there is none.
    co_await WaitWhile([this] { return IsAlive() && _questSystem->IsInitialState() && _questSystem->IsStarting(); },
                       _cancellation.Token());
    if (const QuestProgressModel* quest = _questSystem->TryGetProgressModelEvenIfNotActivated()) {
        // With a handler the activation is only reserved as an interruption. Without one nobody
        // would take up the reservation, so the quest is activated directly.
        if (_interruptionManager->HasHandler(InterruptionType::QuestProceed)) {
            _interruptionManager->Reserve(
                InterruptionType::QuestProceed,
                std::make_shared<QuestProceedArgs>(std::nullopt, quest->QuestKey, QuestActivationType::Initialize));
        } else {
            _questSystem->ActivateQuest();
        }
    }
    co_await _unlockService->UnlockFeaturesForCompletedQuestsAsync();
    co_await _unlockService->UnlockFeaturesForLevel(_user->Level);
    // Sent after both unlocks, so listeners find the features of completed quests and of the level
    // already open.
    _gameEventBus->AfterManagedFeatureInit();
}

void MainSceneInitializer::Describe(ComponentRecord<MainSceneInitializer>& record) {
    using Self = MainSceneInitializer;
    // A pointer field left out of this list keeps its null default, and most are used unchecked.
    record.Injects<&Self::_interruptionLock, &Self::_interruptionManager, &Self::_user, &Self::_segments,
                   &Self::_questSystem, &Self::_unlockService, &Self::_gameEventBus,
                   &Self::_forceQuittedContentsLogService, &Self::_worldManager, &Self::_houses,
                   &Self::_fullScreenBlack, &Self::_loadingFlag, &Self::_firstEntry, &Self::_firstLanding,
                   &Self::_globalUI, &Self::_myVillageModeStarter, &Self::_roamingStartService>();
}

namespace {
// Constructing this static object registers the component.
const RegisterComponent<MainSceneInitializer> registeredMainSceneInitializer;
}

}
