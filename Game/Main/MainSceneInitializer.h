#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Main/Fwd.h"

namespace Nimb::Framework {
class FullScreenBlackManager;
struct ILoadingFlag;
}

namespace Nimb::Game {

class ForceQuittedContentsLogService;
class HouseWatch;
class ManagedFeatureUnlockService;
class QuestSystem;
class WorldManager;
struct IFirstEntry;
struct IFirstLanding;
struct IGlobalUIActiveStackCollection;
struct IMyVillageModeStarter;
struct IVillageRoamingStartService;

// Brings the player from the loading screen into the game, and goes. Nothing interrupts it, and the interface is hidden
// until it is over, whatever fails on the way. The loading screen stays until there is a village to see.
class MainSceneInitializer : public Component {
public:
    // It would be gone at the start already.
    void OnAwake() override;
    void OnStart() override { Initialize(_cancellation.Token()); }
    void OnDestroy() override { _cancellation.CancelAndDispose(); }
    static void Describe(ComponentRecord<MainSceneInitializer>& record);

private:
    Task<> Initialize(CancellationToken token);
    Task<> EnterVillageAsync(Subscription loadingScreen, CancellationToken token);
    // False when that failed. It comes again at the next start, and must not keep the player out of the village.
    Task<bool> TryAsync(Task<> firstSteps, CancellationToken token);
    Task<> StartMyVillageAsync(CancellationToken token);
    // A quest that fails must not keep the player out of the game.
    Task<> TryActivateQuestsAsync();
    Task<> ReserveInitialQuestActivationAsync();
    bool IsHomeMissing() const;
    Subscription HideInterface();
    // With black, behind the panels.
    Subscription CoverWorld();
    // And says that the player has to wait.
    Subscription CoverLoadingWorld();

    CancellationSource _cancellation;
    Subscription _loadingScreen;
    InterruptionLock* _interruptionLock = nullptr;
    InterruptionManager* _interruptionManager = nullptr;
    const UserRecord* _user = nullptr;
    const SegmentRecordSet* _segments = nullptr;
    QuestSystem* _questSystem = nullptr;
    ManagedFeatureUnlockService* _unlockService = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    ForceQuittedContentsLogService* _forceQuittedContentsLogService = nullptr;
    WorldManager* _worldManager = nullptr;
    HouseWatch* _houses = nullptr;
    Framework::FullScreenBlackManager* _fullScreenBlack = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    Optional<IFirstEntry> _firstEntry;
    Optional<IFirstLanding> _firstLanding;
    Optional<IGlobalUIActiveStackCollection> _globalUI;
    Optional<IMyVillageModeStarter> _myVillageModeStarter;
    Optional<IVillageRoamingStartService> _roamingStartService;
};

}
