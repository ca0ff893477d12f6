#pragma once

#include <optional>

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// Ways home.
namespace Nimb::Game {

struct IMyVillageModeStarter {
    virtual ~IMyVillageModeStarter() = default;
    // Empty between two modes.
    virtual std::optional<GameModeKey> CurrentGameModeKey() const = 0;
    virtual Task<const SceneObject*> LoadActivityTemplateAsync() = 0;
    virtual void Start(const SceneObject& activityTemplate, bool focus) = 0;
    // Focuses that building if the player has it, else the signature building.
    virtual Task<> StartAsync(bool focus, CancellationToken token, std::optional<BuildingKey> focusBuildingKey) = 0;
};

// The home button: shows the signature building, and brings the player home first if he is elsewhere.
struct IGoToMySignatureBuildingService {
    virtual ~IGoToMySignatureBuildingService() = default;
    virtual Task<> GoAsync(float duration) = 0;
};

// What comes up when the player is home.
struct IAnnouncementPopupOpener {
    virtual ~IAnnouncementPopupOpener() = default;
    // Once a day.
    virtual void OpenDaily() = 0;
};
struct IUnreadMailStatusUpdater {
    virtual ~IUnreadMailStatusUpdater() = default;
    virtual void Refresh() = 0;
};

}
