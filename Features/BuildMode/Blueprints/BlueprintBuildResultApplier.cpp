/*
 * Carries the outcome of building from a blueprint to the server and commits the answers through
 * the transactor. Steps short of the last one only touch the local record. A skip first sorts the
 * special blocks that are not yet placed into those the stock covers and those it lacks. Both
 * kinds of save share one path, which fires its signals only on success.
 */
#include "Features/BuildMode/Blueprints/BlueprintBuildResultApplier.h"

#include <unordered_set>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Records/Blueprints/BuildModeRecords.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildingManagementApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Skip = Network::IBuildBlueprintApi::Skip;

// Linear in the substeps: at a price of 3 each, 4 substeps cost 12, and none cost nothing.
Crystal BlueprintBuildResultApplier::CalculateSkipPrice(int substepCount) const {
    return _services.Settings.SkipCrystalPricePerSubstep * substepCount;
}

Task<ItemUpdateCommitResult> BlueprintBuildResultApplier::StepClear(int stepIndex, bool complete,
                                                                    std::vector<BlockNode> replacementBlocks) {
    // The record is written in either case, before any request. An unfinished step then returns an
    // empty result without reaching the server.
    BlueprintBuildModeRecord& record = _services.Records[_segmentGuid];
    record.Step = stepIndex;
    record.IsComplete = complete;
    record.TotalStep = _services.Blueprint.Count();
    if (!complete) co_return ItemUpdateCommitResult();
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor,
        _services.BlueprintApi.CompleteBlueprintBuildModeAsync(_segmentGuid, std::move(replacementBlocks)));
    _services.Signals.Fire(BlockPurchaseClearSignal());
    co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
}

// Walks the whole plan and keeps the special blocks that the built structure does not hold yet,
// dealing out the stock in plan order.
BlueprintBuildResultApplier::SpecialBlocks BlueprintBuildResultApplier::FindSpecialBlocks(
    const StructureModel& built) const {
    std::unordered_set<BlockNode> placed;
    for (const BlockNode& block : built) placed.insert(_services.ReplacementBlocks.GetOriginalBlockNode(block));
    SpecialBlocks blocks;
    for (const BlockNode& block : _services.Blueprint.GetStructure()) {
        if (!_services.Blocks[block.BlockKey].IsSpecialBlock() || placed.contains(block)) continue;
        // Find gives null for a kind not met before, which counts as 0. With a stock of 2 and
        // three open places of one kind, the count goes to 1, then 2, and the third place fails 2
        // < 2 and becomes missing.
        const int* used = blocks.Used.Find(block.BlockKey);
        if ((used ? *used : 0) < _services.SpecialBlocks[block.BlockKey]) {
            ++blocks.Used[block.BlockKey];
        } else {
            blocks.Missing.push_back(block);
        }
    }
    return blocks;
}

Task<IBlueprintBuildResultApplier::SkipResult> BlueprintBuildResultApplier::SkipAsync(StructureModel built, Skip skip) {
    // The server is sent the missing blocks alone; the used counts go back to the caller with the
    // result.
    const SpecialBlocks blocks = FindSpecialBlocks(built);
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.BlueprintApi.SkipBlueprintBuildModeAsync(_segmentGuid, blocks.Missing, skip));
    co_return SkipResult(ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits), blocks.Used);
}

Task<IBlueprintBuildResultApplier::SkipResult> BlueprintBuildResultApplier::SkipBuildTutorial(
    StructureModel originalStructure) {
    return SkipAsync(std::move(originalStructure), Skip::Plain);
}
Task<IBlueprintBuildResultApplier::SkipResult> BlueprintBuildResultApplier::HelpSkipBuildTutorial(
    StructureModel originalStructure) {
    return SkipAsync(std::move(originalStructure), Skip::WithHelp);
}

// The structure is taken by value because it is needed again after the await, when a reference to
// the caller's object might no longer hold.
template <class Result>
Task<bool> BlueprintBuildResultApplier::SaveAsync(Task<Result> request, StructureModel structure) {
    const auto [answer, commits] = co_await CommitAsync(_services.Transactor, request);
    // A failed request leaves before either signal, so listeners hear neither of cleared purchases
    // nor of a saved segment.
    if (answer.Failed()) co_return false;
    _services.Signals.Fire(BlockPurchaseClearSignal());
    _services.Signals.Fire(Framework::SuccessSaveSegmentSignal{structure});
    co_return true;
}

Task<bool> BlueprintBuildResultApplier::TemporarySaveBuildTutorial(StructureModel structure) {
    return SaveAsync(_services.BuildingApi.TemporarySaveAttractionBuildBlockInfoAsync(_segmentGuid, structure),
                     structure);
}
Task<bool> BlueprintBuildResultApplier::HelpSaveBuildTutorial(StructureModel structure) {
    return SaveAsync(_services.BuildingApi.HelpSaveAttractionBuildBlockInfoAsync(_segmentGuid, structure), structure);
}

}
