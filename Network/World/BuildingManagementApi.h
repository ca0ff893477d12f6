/*
 * Declares the server calls that activate, save, renovate and collect from buildings, once as an
 * interface and once as the class that passes its sender on to Api. Each call gives back a Task,
 * and its result type shows how failures are typed: SendResult names only the response, while
 * TrySendResult pairs it with an enum of server errors for that call. The two free functions at
 * the end hand their commands back through a list that the caller owns.
 */
#pragma once

#include <span>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Data {

// Only references to these types are used below, so declaring their names is enough; code that
// calls their members must include the full headers.
class BuildingTable;
class ReplacementBlockTable;
class BuildingInfo;

}

namespace Nimb::Network {

using ActivateBuildingApiResult = SendResult<Protocol::ProtoActivateBuildingRes>;
using StartRenovateAttractionSegmentApiResult = SendResult<Protocol::ProtoStartRenovateAttractionSegmentRes>;
using CollectResidenceApiResult = SendResult<Protocol::ProtoCollectResidenceRes>;
using ChangeSignatureSegmentApiResult = SendResult<Protocol::Empty>;
using UpdateAttractionMannequinInfoApiResult = SendResult<Protocol::ProtoUpdateAttractionMannequinInfoRes>;

// Scoped enums do not convert into each other, so this one and
// CompleteRenovateAttractionSegmentError stay distinct types although their single enumerator has
// the same name.
enum class ActivateOriginalAttractionError { SVR_ERROR_52002_MEMBERSHIP_BLOCK_EXPIRED };
using ActivateOriginalAttractionApiResult =
    TrySendResult<Protocol::ProtoActivateOriginalAttractionBuildingRes, ActivateOriginalAttractionError>;

enum class CompleteRenovateAttractionSegmentError { SVR_ERROR_52002_MEMBERSHIP_BLOCK_EXPIRED };
using CompleteRenovateAttractionSegmentApiResult =
    TrySendResult<Protocol::ProtoCompleteRenovateAttractionSegmentRes, CompleteRenovateAttractionSegmentError>;

// Serves both saves through the aliases below, so an enumerator added or removed here changes what
// callers of either one have to handle.
enum class TemporarySaveAttractionBuildBlockInfoError {
    SVR_ERROR_10009_INVALID_PARAMETER,
    SVR_ERROR_51202_NOT_ENOUGH_ITEM,
    SVR_ERROR_52002_MEMBERSHIP_BLOCK_EXPIRED,
    SVR_ERROR_52501_INVALID_BLOCK_POSITION,
    SVR_ERROR_52504_BLOCK_NOTHING_HAS_CHANGED,
    SVR_ERROR_52707_BLUEPRINT_BUILD_MODE_HELP_REQUEST_COUNT_EXCEED,
};
using TemporarySaveAttractionBuildBlockInfoApiResult =
    TrySendResult<Protocol::ProtoTemporarySaveAttractionBuildBlockInfoRes, TemporarySaveAttractionBuildBlockInfoError>;
// Both requests are one to the server.
using HelpSaveAttractionBuildBlockInfoError = TemporarySaveAttractionBuildBlockInfoError;
using HelpSaveAttractionBuildBlockInfoApiResult = TemporarySaveAttractionBuildBlockInfoApiResult;

// Changes one building of the player's village.
struct IBuildingManagementApi {
    virtual ~IBuildingManagementApi() = default;
    virtual Task<ActivateBuildingApiResult> ActivateBuildingAsync(SegmentGuid segmentGuid) = 0;
    // A refused name is a success that changes nothing. The same holds for a renovation.
    virtual Task<ActivateOriginalAttractionApiResult> ActivateOriginalAttractionAsync(
        SegmentGuid segmentGuid, std::string name, NimbLanguage language, BuildingBlueprint blueprint,
        std::vector<BlockPackageKey> blockPackages) = 0;
    // The arguments are taken by value: a task may outlive the statement that started it, and
    // references to temporaries would dangle by then.
    virtual Task<TemporarySaveAttractionBuildBlockInfoApiResult> TemporarySaveAttractionBuildBlockInfoAsync(
        SegmentGuid segmentGuid, StructureModel structure) = 0;
    // Its result type is only another name for that of the temporary save, so one handler fits
    // both, but two overloads that differ only in these names would clash.
    virtual Task<HelpSaveAttractionBuildBlockInfoApiResult> HelpSaveAttractionBuildBlockInfoAsync(
        SegmentGuid segmentGuid, StructureModel structure) = 0;
    virtual Task<StartRenovateAttractionSegmentApiResult> StartRenovateAttractionSegmentAsync(
        SegmentGuid segmentGuid) = 0;
    // The original blocks take the place of their replacements in the blueprint that is sent.
    virtual Task<CompleteRenovateAttractionSegmentApiResult> CompleteRenovateAttractionSegmentAsync(
        BuildingKey buildingKey, SegmentGuid segmentGuid, StructureModel structure, BuildingBlueprint blueprint,
        std::string newAttractionName, NimbLanguage language, bool isOriginMaker) = 0;
    // Takes no SegmentGuid, unlike the other calls here, so a caller cannot narrow it to one
    // building.
    virtual Task<CollectResidenceApiResult> CollectResidenceAsync() = 0;
    // The response is Protocol::Empty, so success brings no data and the caller must remember
    // which segment it asked for.
    virtual Task<ChangeSignatureSegmentApiResult> ChangeSignatureSegmentAsync(SegmentGuid segmentGuid) = 0;
    virtual Task<UpdateAttractionMannequinInfoApiResult> UpdateAttractionMannequinInfoAsync(
        SegmentGuid segmentGuid, std::vector<PipoMannequinState> mannequinStates,
        std::vector<PerkKey> ejectedPipos) = 0;
};

class BuildingManagementApi : public Api, public IBuildingManagementApi {
public:
    using Interfaces = Types<IBuildingManagementApi>;
    // Both tables are bound by reference and not copied, so they must outlive this object and the
    // calls still running on it.
    BuildingManagementApi(ISender& sender, const BuildingTable& buildingTable,
                          const ReplacementBlockTable& replacementBlockTable)
        : Api(sender), _buildingTable(buildingTable), _replacementBlockTable(replacementBlockTable) {}

    Task<ActivateBuildingApiResult> ActivateBuildingAsync(SegmentGuid segmentGuid) override;
    Task<ActivateOriginalAttractionApiResult> ActivateOriginalAttractionAsync(
        SegmentGuid segmentGuid, std::string name, NimbLanguage language, BuildingBlueprint blueprint,
        std::vector<BlockPackageKey> blockPackages) override;
    Task<TemporarySaveAttractionBuildBlockInfoApiResult> TemporarySaveAttractionBuildBlockInfoAsync(
        SegmentGuid segmentGuid, StructureModel structure) override;
    Task<HelpSaveAttractionBuildBlockInfoApiResult> HelpSaveAttractionBuildBlockInfoAsync(
        SegmentGuid segmentGuid, StructureModel structure) override;
    Task<StartRenovateAttractionSegmentApiResult> StartRenovateAttractionSegmentAsync(SegmentGuid segmentGuid) override;
    Task<CompleteRenovateAttractionSegmentApiResult> CompleteRenovateAttractionSegmentAsync(
        BuildingKey buildingKey, SegmentGuid segmentGuid, StructureModel structure, BuildingBlueprint blueprint,
        std::string newAttractionName, NimbLanguage language, bool isOriginMaker) override;
    Task<CollectResidenceApiResult> CollectResidenceAsync() override;
    Task<ChangeSignatureSegmentApiResult> ChangeSignatureSegmentAsync(SegmentGuid segmentGuid) override;
    Task<UpdateAttractionMannequinInfoApiResult> UpdateAttractionMannequinInfoAsync(
        SegmentGuid segmentGuid, std::vector<PipoMannequinState> mannequinStates,
        std::vector<PerkKey> ejectedPipos) override;

private:
    // A scoped enum in place of a bool makes a call to SaveAsync spell out whether help is meant,
    // and no plain integer converts to it.
    enum class Help { Without, With };
    // Returns the very type that both public saves return, so either can pass the task on without
    // converting it.
    Task<TemporarySaveAttractionBuildBlockInfoApiResult> SaveAsync(SegmentGuid segmentGuid, StructureModel structure,
                                                                   Help help);

    const BuildingTable& _buildingTable;
    const ReplacementBlockTable& _replacementBlockTable;
};

// What comes with a finished building, whichever way it was built.
namespace BuildingManagementApiUtils {

// Throws an ArgumentOutOfRangeException for a building that was removed.
void AddUpdateSegmentStateCommandsForActivation(const Protocol::ProtoSegment& segment, CommandList& commands);
// Takes the BuildingInfo itself rather than a key, so the caller has to look the building up
// first.
void AddHappinessCommandsForActivation(const BuildingInfo& buildingInfo, CommandList& commands);

}

}
