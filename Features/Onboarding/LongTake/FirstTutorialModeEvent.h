/*
 * Declares the event that takes the player through building one house and its completion popup. It
 * keeps no state of its own between runs: RunAsync passes the site's record along, and the village
 * holds whatever lasts.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Data {
class BlueprintLoader;
class BuildTutorialTable;
struct BuildTutorialModeSettings;
}

namespace Nimb::Game {

class BuildPlanStarter;
struct IBuildCompleteFlow;

// The player puts up a building of the first village.
class FirstTutorialModeEvent : public Object {
public:
    // Groups the tables and settings that a build plan is made from, to keep the constructor
    // short.
    struct Plans {
        Named<BuildTutorialModeSettings, "TutorialMode"> Settings;
        const BuildingTable& Buildings;
        const BuildTutorialTable& Tutorials;
        const BlueprintLoader& Blueprints;
    };

    FirstTutorialModeEvent(const Plans& plans, FirstEntryVillage& village, BuildPlanStarter& buildPlanStarter,
                           GameModeManager& gameModeManager, IBuildCompleteFlow& buildCompleteFlow)
        : _plans(plans),
          _village(village),
          _buildPlanStarter(buildPlanStarter),
          _gameModeManager(gameModeManager),
          _buildCompleteFlow(buildCompleteFlow) {}

    // Ends when the player has seen the finished building. Cancelled when he leaves the village before.
    Task<> RunAsync(BuildingKey buildingKey);

private:
    // Returns normally only when the lesson was finished; otherwise it throws
    // OperationCancelledException.
    Task<> BuildAsync(std::shared_ptr<Model::SegmentRecord> building) const;

    // A copy of the struct, but its members still refer to the tables, which must outlive this
    // object.
    const Plans _plans;
    FirstEntryVillage& _village;
    BuildPlanStarter& _buildPlanStarter;
    GameModeManager& _gameModeManager;
    IBuildCompleteFlow& _buildCompleteFlow;
};

}
