/*
 * Declares two pairs of interface and implementation: one for building after a blueprint, one for
 * the building tutorial. Methods that change something yield a SendResult and update the model
 * through a transaction, while the Get methods yield the bare reply as a shared constant message.
 * The implementations keep no progress between calls; they hold just the sender of Api and
 * references to data tables.
 */
#pragma once

#include "Base/Records/StructureModel.h"
#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Data {

// Forward declarations are enough here because the classes below keep references only; the code
// that looks something up includes the full table headers.
class BuildingTable;
class ReplacementBlockTable;

}

namespace Nimb::Network {

using CompleteBlueprintBuildModeApiResult = SendResult<Protocol::ProtoCompleteBlueprintBuildModeRes>;
using SkipBlueprintBuildModeApiResult = SendResult<Protocol::ProtoSkipBlueprintBuildModeRes>;
using StepClearBlockEditTutorialApiResult = SendResult<Protocol::ProtoStepClearBlockEditTutorialRes>;
using TemporarySaveBlockEditTutorialApiResult = SendResult<Protocol::Empty>;
using SkipBlockEditTutorialApiResult = SendResult<Protocol::ProtoSkipBlockEditTutorialRes>;

// Building after a blueprint, step by step.
struct IBuildBlueprintApi {
    // WithHelp sets the help flag in the request and adds a help skip count once the reply is
    // handled. Plain does neither, and both finish the building in the same way.
    enum class Skip { Plain, WithHelp };

    virtual ~IBuildBlueprintApi() = default;
    // The blocks are replacements for special ones that the player lacks. Throws a KeyNotFoundException for any other.
    virtual Task<CompleteBlueprintBuildModeApiResult> CompleteBlueprintBuildModeAsync(
        SegmentGuid segmentGuid, std::vector<BlockNode> replacementBlocks) = 0;
    // Takes no segment, unlike the detail query below, and leaves the model as it is.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeInfoListRes>>
    GetBlueprintBuildModeInfoListAsync() = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeDetailInfoRes>>
    GetBlueprintBuildModeDetailInfoAsync(SegmentGuid segmentGuid) = 0;
    // Here they are the special blocks themselves.
    virtual Task<SkipBlueprintBuildModeApiResult> SkipBlueprintBuildModeAsync(
        SegmentGuid segmentGuid, std::vector<BlockNode> missingSpecialBlocks, Skip skip) = 0;
};

// Needs two tables: one to find the happiness that a finished building supplies, one to turn
// replacement blocks back into the originals.
class BuildBlueprintApi : public Api, public IBuildBlueprintApi {
public:
    using Interfaces = Types<IBuildBlueprintApi>;
    // Both tables are kept by reference, so they must outlive this object and also the requests it
    // has started.
    BuildBlueprintApi(ISender& sender, const BuildingTable& buildingTable,
                      const ReplacementBlockTable& replacementBlockTable)
        : Api(sender), _buildingTable(buildingTable), _replacementBlockTable(replacementBlockTable) {}

    Task<CompleteBlueprintBuildModeApiResult> CompleteBlueprintBuildModeAsync(
        SegmentGuid segmentGuid, std::vector<BlockNode> replacementBlocks) override;
    Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeInfoListRes>> GetBlueprintBuildModeInfoListAsync()
        override;
    Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeDetailInfoRes>> GetBlueprintBuildModeDetailInfoAsync(
        SegmentGuid segmentGuid) override;
    Task<SkipBlueprintBuildModeApiResult> SkipBlueprintBuildModeAsync(SegmentGuid segmentGuid,
                                                                      std::vector<BlockNode> missingSpecialBlocks,
                                                                      Skip skip) override;

private:
    // Reply handlers capture this table by reference and look up the building of the returned
    // segment in it.
    const BuildingTable& _buildingTable;
    // Used only when completing a build; skipping receives the original special blocks and has
    // nothing to translate.
    const ReplacementBlockTable& _replacementBlockTable;
};

// The first buildings of a player are built under guidance.
struct IBuildTutorialApi {
    virtual ~IBuildTutorialApi() = default;
    // The result may be an ordinary cleared step or, if the reply says that the tutorial is
    // complete, an activated building. Callers should read this from the reply and not conclude it
    // from the step they passed.
    virtual Task<StepClearBlockEditTutorialApiResult> StepClearBlockEditTutorialAsync(BuildingKey buildingKey,
                                                                                      SegmentGuid segmentGuid,
                                                                                      int step) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetBlockEditTutorialInfoListRes>>
    GetBlockEditTutorialInfoListAsync() = 0;
    // Identified by building key alone, as there may be several steps but one tutorial record per
    // reply.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetBlockEditTutorialDetailRes>> GetBlockEditTutorialDetailAsync(
        BuildingKey buildingKey) = 0;
    // The building key and structure are sent. The segment guid is used locally, to store the same
    // structure once the save has succeeded, so it has to belong to the building that the key
    // names.
    virtual Task<TemporarySaveBlockEditTutorialApiResult> TemporarySaveBlockEditTutorialAsync(
        BuildingKey buildingKey, StructureModel structure, SegmentGuid segmentGuid) = 0;
    // Ends in the same transaction types as clearing a step, with the segment, items and tutorial
    // state taken from the reply.
    virtual Task<SkipBlockEditTutorialApiResult> SkipBlockEditTutorialAsync(BuildingKey buildingKey,
                                                                            SegmentGuid segmentGuid) = 0;
};

// Does without the replacement table of BuildBlueprintApi, since no tutorial method translates
// blocks.
class BuildTutorialApi : public Api, public IBuildTutorialApi {
public:
    using Interfaces = Types<IBuildTutorialApi>;
    BuildTutorialApi(ISender& sender, const BuildingTable& buildingTable)
        : Api(sender), _buildingTable(buildingTable) {}

    Task<StepClearBlockEditTutorialApiResult> StepClearBlockEditTutorialAsync(BuildingKey buildingKey,
                                                                              SegmentGuid segmentGuid,
                                                                              int step) override;
    Task<std::shared_ptr<const Protocol::ProtoGetBlockEditTutorialInfoListRes>> GetBlockEditTutorialInfoListAsync()
        override;
    Task<std::shared_ptr<const Protocol::ProtoGetBlockEditTutorialDetailRes>> GetBlockEditTutorialDetailAsync(
        BuildingKey buildingKey) override;
    Task<TemporarySaveBlockEditTutorialApiResult> TemporarySaveBlockEditTutorialAsync(BuildingKey buildingKey,
                                                                                      StructureModel structure,
                                                                                      SegmentGuid segmentGuid) override;
    Task<SkipBlockEditTutorialApiResult> SkipBlockEditTutorialAsync(BuildingKey buildingKey,
                                                                    SegmentGuid segmentGuid) override;

private:
    // Must outlive pending requests, whose handlers use it to find the happiness of the tutorial
    // building.
    const BuildingTable& _buildingTable;
};

}
