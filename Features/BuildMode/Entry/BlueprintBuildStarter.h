#pragma once

#include <memory>

#include "Engine/Injection/Argument.h"
#include "Features/BuildMode/Entry/Fwd.h"

namespace Nimb::Data {
struct BuildTutorialModeSettings;
struct FirstStepDragGuideSettings;
}

namespace Nimb::Network {
struct IBuildBlueprintApi;
}

namespace Nimb::Game {

class BuildPlanStarter;

// Opens an attraction that the player builds after a blueprint that he has bought.
class BlueprintBuildStarter : public Object {
public:
    BlueprintBuildStarter(BuildPlanStarter& buildPlanStarter, Network::IBuildBlueprintApi& api,
                          const BlueprintBuildModeRecordSet& records,
                          Named<BuildTutorialModeSettings, "BlueprintBuildMode"> settings,
                          const FirstStepDragGuideSettings& dragGuideSettings)
        : _buildPlanStarter(buildPlanStarter),
          _api(api),
          _records(records),
          _settings(settings),
          _dragGuideSettings(dragGuideSettings) {}

    // Ends when the mode has started. False when there is no blueprint for it.
    Task<bool> TryStartBlueprintBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord);

private:
    BuildPlanStarter& _buildPlanStarter;
    Network::IBuildBlueprintApi& _api;
    const BlueprintBuildModeRecordSet& _records;
    const Named<BuildTutorialModeSettings, "BlueprintBuildMode"> _settings;
    const FirstStepDragGuideSettings& _dragGuideSettings;
};

}
