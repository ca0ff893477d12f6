#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "Base/Records/StructureModel.h"
#include "Engine/Injection/Argument.h"
#include "Features/BuildMode/Entry/Fwd.h"

namespace Nimb::Data {
class BlueprintLoader;
class BuildTutorialTable;
struct BuildTutorialModeSettings;
struct FirstStepDragGuideSettings;
}

namespace Nimb::Game {

class BuildPlanStarter;

// Opens the lesson by which the player builds a home, a house or a shop.
class BuildTutorialStarter : public Object {
public:
    BuildTutorialStarter(BuildPlanStarter& buildPlanStarter, const BuildingTable& buildingTable,
                         const BuildTutorialTable& buildTutorialTable, const BlueprintLoader& blueprintLoader,
                         Named<BuildTutorialModeSettings, "TutorialMode"> tutorialModeSettings,
                         const FirstStepDragGuideSettings& dragGuideSettings)
        : _buildPlanStarter(buildPlanStarter),
          _buildingTable(buildingTable),
          _buildTutorialTable(buildTutorialTable),
          _blueprintLoader(blueprintLoader),
          _tutorialModeSettings(tutorialModeSettings),
          _dragGuideSettings(dragGuideSettings) {}

    // What is wrong with the data of the building's next level, or nothing.
    std::optional<std::string> FindFault(const SegmentRecord& segmentRecord) const;
    // Ends when the mode has started. The structure is what stands already. The caller may bind services of his own.
    Task<> StartBuildTutorialModeAsync(std::shared_ptr<SegmentRecord> segmentRecord, StructureModel structure, int step,
                                       std::function<void(Container& mode)> bind = {});

private:
    const std::string& TemplateOf(const SegmentRecord& segmentRecord) const;

    BuildPlanStarter& _buildPlanStarter;
    const BuildingTable& _buildingTable;
    const BuildTutorialTable& _buildTutorialTable;
    const BlueprintLoader& _blueprintLoader;
    const Named<BuildTutorialModeSettings, "TutorialMode"> _tutorialModeSettings;
    const FirstStepDragGuideSettings& _dragGuideSettings;
};

}
