/*
 * Declares the starter of the player's own village for those who switch modes through
 * IMyVillageModeStarter. A caller either loads the activity template first and passes it to Start,
 * or lets StartAsync do both. The collaborators held by reference have to outlive the starter; the
 * two Optional ones may be absent, and their chores are then skipped.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

// The player's own village, where the game begins.
class MyVillageModeStarter : public Object, public IMyVillageModeStarter {
public:
    using Interfaces = Types<IMyVillageModeStarter>;

    MyVillageModeStarter(const VillageRecord& villageRecord, GameModeManager& gameModeManager,
                         const RoamingModeCameraHandlerProvider& cameraHandlerProvider,
                         const GameBgmPlayer& gameBgmPlayer, SessionDataStore& sessionDataStore,
                         Optional<IAnnouncementPopupOpener> announcements,
                         Optional<IUnreadMailStatusUpdater> unreadMailStatusUpdater)
        : _villageRecord(villageRecord),
          _gameModeManager(gameModeManager),
          _cameraHandlerProvider(cameraHandlerProvider),
          _gameBgmPlayer(gameBgmPlayer),
          _sessionDataStore(sessionDataStore),
          _announcements(announcements),
          _unreadMailStatusUpdater(unreadMailStatusUpdater) {}

    std::optional<GameModeKey> CurrentGameModeKey() const override;
    // Lets a caller do the waiting ahead, so that Start can switch within one call.
    Task<const SceneObject*> LoadActivityTemplateAsync() override;
    void Start(const SceneObject& activityTemplate, bool focus) override;
    // The key counts only when focus is true; without one the camera goes to the signature
    // building.
    Task<> StartAsync(bool focus, CancellationToken token, std::optional<BuildingKey> focusBuildingKey) override;

private:
    // Logged, as whoever asks for it has lost sight of where the player is.
    bool IsThereAlready() const;
    void StartWith(const SceneObject& activityTemplate, bool focus, std::optional<BuildingKey> focusBuildingKey);
    void Focus(std::optional<BuildingKey> focusBuildingKey) const;
    void AfterStartGameMode();

    const VillageRecord& _villageRecord;
    GameModeManager& _gameModeManager;
    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
    const GameBgmPlayer& _gameBgmPlayer;
    SessionDataStore& _sessionDataStore;
    const Optional<IAnnouncementPopupOpener> _announcements;
    const Optional<IUnreadMailStatusUpdater> _unreadMailStatusUpdater;
};

}
