/*
 * Turns a BuildPlan into bindings for the mode and decides whether the player is shown how to drag
 * a block, then leaves the start itself to BuildModeStarter.
 */
#include "Features/BuildMode/Entry/BuildPlanStarter.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Entry/BuildModeStarter.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Quests/QuestRecordSet.h"

namespace Nimb::Game {

namespace {

// Before that, nobody has ever dragged a block.
bool IsFirstHome(const SegmentRecord& segment) {
    return segment.BuildingKey == BuildingKeys::Home && segment.Level == Level::Zero;
}

}

Task<> BuildPlanStarter::StartAsync(const GameModeKey& gameModeKey, std::shared_ptr<SegmentRecord> segmentRecord,
                                    BuildPlan plan, const std::function<void(Container& mode)>& bind) {
    // A home at level 0 shows the guide whatever the quest. At level 1 it does so only when the
    // plan names no quest or that quest is in progress.
    const bool showsDrag = IsFirstHome(*segmentRecord) || !plan.FirstQuest ||
                           _quests.IsOnProgress(_questGroups.ToQuestKey(*plan.FirstQuest));
    return _buildModeStarter.StartAsync(gameModeKey, std::move(segmentRecord), plan.Structure, [&](Container& mode) {
        // Moved out of the plan, so this lambda can run only once.
        mode.BindValue(std::move(plan.Blueprint));
        // Not moved: BuildModeStarter::StartAsync refers to this same structure and sums its
        // prices after the lambda returns.
        mode.BindValue(plan.Structure);
        mode.BindValue(plan.Step).WithId("TutorialStepIndex");
        mode.BindValue(BuildTutorialModeSettings(plan.Settings));
        mode.BindValue(showsDrag).WithId("UseFirstStepDragGuide");
        bind(mode);
    });
}

}
