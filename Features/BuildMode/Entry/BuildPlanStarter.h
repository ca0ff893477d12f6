#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Records/QuestKeys.h"
#include "Features/BuildMode/Entry/Fwd.h"

namespace Nimb::Data {
class QuestGroupTable;
struct BuildTutorialModeSettings;
}

namespace Nimb::Game {

struct BuildPlan {
    BuildingBlueprint Blueprint;
    // What stands already, and the step to go on with.
    StructureModel Structure;
    int Step = 0;
    const BuildTutorialModeSettings& Settings;
    // Players who are at this quest are shown how to drag a block. Without one, all are.
    std::optional<QuestNameKey> FirstQuest;
};

// Opens build mode on a building that follows a plan.
class BuildPlanStarter : public Object {
public:
    BuildPlanStarter(BuildModeStarter& buildModeStarter, const QuestGroupTable& questGroups,
                     const QuestRecordSet& quests)
        : _buildModeStarter(buildModeStarter), _questGroups(questGroups), _quests(quests) {}

    // Ends when the mode has started. The caller binds who tells the server.
    Task<> StartAsync(const GameModeKey& gameModeKey, std::shared_ptr<SegmentRecord> segmentRecord, BuildPlan plan,
                      const std::function<void(Container& mode)>& bind);

private:
    BuildModeStarter& _buildModeStarter;
    const QuestGroupTable& _questGroups;
    const QuestRecordSet& _quests;
};

}
