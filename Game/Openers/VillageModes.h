#pragma once

#include <functional>
#include <optional>

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"
#include "Model/Records/Cities/CityRatingProfileModel.h"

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

// A visit whose village the player is asked about.
struct ICityRatingVillageModeStarter {
    virtual ~ICityRatingVillageModeStarter() = default;
    // Of the villages in a round, that at the index.
    virtual Task<> StartAsync(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles, int profileIndex,
                              CancellationToken token) = 0;
};

// The home button: shows the signature building, and brings the player home first if he is elsewhere.
struct IGoToMySignatureBuildingService {
    virtual ~IGoToMySignatureBuildingService() = default;
    virtual Task<> GoAsync(float duration) = 0;
};

// Whether panels and popups are closed on the way.
enum class ResetUI { No, Yes };

// Takes the player to somebody's village at once, behind a cover.
struct IImmediatelyVillageVisitService {
    virtual ~IImmediatelyVillageVisitService() = default;
    // False when the other one cannot be visited, which the player is told.
    virtual Task<bool> CheckAndGoAsync(Mid mid, WorldId worldId, std::function<void()> onFaded, ResetUI resetUI) = 0;
};

// What comes up when the player is home.
struct IAnnouncementPopupOpener {
    virtual ~IAnnouncementPopupOpener() = default;
    // Once a day.
    virtual void OpenDaily() = 0;
    // Says so when there is nothing to read.
    virtual Task<> OpenAsync() = 0;
};
struct IUnreadMailStatusUpdater {
    virtual ~IUnreadMailStatusUpdater() = default;
    virtual void Refresh() = 0;
    // There is a reward in the mailbox for sure, without asking the server.
    virtual void ForceSetReward() = 0;
};

}
