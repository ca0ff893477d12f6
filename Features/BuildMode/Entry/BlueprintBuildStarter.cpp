/*
 * Starts blueprint building after two questions, first to the local records and then to the
 * server; a no to either returns false with nothing started, and otherwise the server's blueprint
 * and step go as a BuildPlan to BuildPlanStarter.
 */
#include "Features/BuildMode/Entry/BlueprintBuildStarter.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Injection/Container.h"
#include "Features/BuildMode/Blueprints/BlueprintBuildActivityInventory.h"
#include "Features/BuildMode/Blueprints/BlueprintBuildResultApplier.h"
#include "Features/BuildMode/Entry/BuildPlanStarter.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

Task<bool> BlueprintBuildStarter::TryStartBlueprintBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    // Copied out now, since the record is moved into StartAsync below and the bindings still need
    // its id.
    const SegmentGuid guid = segmentRecord->Guid;
    // A building without a record here costs no request.
    if (!_records.ContainsKey(guid)) co_return false;
    const auto detail = co_await _api.GetBlueprintBuildModeDetailInfoAsync(guid);
    if (!detail->useblueprint()) co_return false;
    BuildPlan plan{.Blueprint = Model::Unmarshal(detail->blueprint()),
                   .Structure = segmentRecord->Structure.value_or(StructureModel()),
                   .Step = detail->currentstep(),
                   .Settings = *_settings,
                   .FirstQuest = _dragGuideSettings.BlueprintBuildModeProgressQuest};
    // Awaited here, so that guid, which the lambda holds by reference, lives until the mode has
    // started.
    co_await _buildPlanStarter.StartAsync(
        GameModeKeys::BlueprintBuildMode, std::move(segmentRecord), std::move(plan), [&](Container& mode) {
            mode.BindInterfacesSingle<BlueprintBuildResultApplier>().WithArguments(guid);
            mode.BindInterfacesSingle<GameModePlugIn_BuildAttractionLog>().WithArguments(guid);
        });
    co_return true;
}

}
