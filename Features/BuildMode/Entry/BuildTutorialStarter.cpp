/*
 * Opens the lesson for the next level of a building. The building table gives the name of a
 * template, and that one name finds both the blueprint file and the row in the tutorial table.
 * FindFault checks that both exist, and StartBuildTutorialModeAsync then uses them without a check
 * of its own, so a caller has to ask FindFault first.
 */
#include "Features/BuildMode/Entry/BuildTutorialStarter.h"

#include "Base/Types/KeySets.h"
#include "Data/Structures/BlueprintLoader.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Blueprints/TutorialBuildResultApplier.h"
#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"
#include "Features/BuildMode/Editing/Session/BuildModeOptions.h"
#include "Features/BuildMode/Entry/BuildPlanStarter.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

const std::string& BuildTutorialStarter::TemplateOf(const SegmentRecord& segmentRecord) const {
    // The lesson belongs to the level being built and not to the one reached: a building at level
    // 0 takes its template from the row for level 1.
    return _buildingTable[BuildingLevelKey{segmentRecord.BuildingKey, segmentRecord.Level + 1}].TutorialTemplate;
}

std::optional<std::string> BuildTutorialStarter::FindFault(const SegmentRecord& segmentRecord) const {
    const std::string& name = TemplateOf(segmentRecord);
    // The file is checked before the table, so when both are missing only the missing file is
    // reported.
    if (!_blueprintLoader.CheckBuildingTutorialExists(name)) {
        return "튜토리얼 파일을 찾을 수 없습니다. 건물을 완성할 수 없습니다. (" + name + ")";
    }
    if (!_buildTutorialTable.ContainsKey(name)) {
        return "BlockEdit_Tutorial.json 에 키값이 정의되어있지 않습니다: " + name;
    }
    return {};
}

Task<> BuildTutorialStarter::StartBuildTutorialModeAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                                         StructureModel structure, int step,
                                                         std::function<void(Container& mode)> bind) {
    const std::string& name = TemplateOf(*segmentRecord);
    BuildPlan plan{.Blueprint = _blueprintLoader.LoadTutorialBlueprint(name),
                   .Structure = std::move(structure),
                   .Step = step,
                   .Settings = *_tutorialModeSettings,
                   .FirstQuest = _dragGuideSettings.BuildTutorialModeProgressQuest};
    // The record is copied here, since the lambda still reads its Guid and BuildingKey.
    return _buildPlanStarter.StartAsync(GameModeKeys::BuildTutorialMode, segmentRecord, std::move(plan),
                                        [&](Container& mode) {
                                            mode.BindValue(_buildTutorialTable[name]);
                                            mode.BindInterfacesSingle<TutorialBuildResultApplier>().WithArguments(
                                                segmentRecord->Guid, segmentRecord->BuildingKey);
                                            mode.BindInterfacesSingle<UnlimitedBlockInventory>();
                                            // The default is an empty function, and calling that
                                            // would throw.
                                            if (bind) bind(mode);
                                            // Asked after the caller's bindings, so that his
                                            // options win and the hint bot is disabled only when
                                            // he bound none. Whatever is added below this line is
                                            // skipped when he did.
                                            if (mode.HasBinding<BuildModeOptions>()) return;
                                            mode.BindValue(BuildModeOptions::DisableHintBot);
                                        });
}

}
