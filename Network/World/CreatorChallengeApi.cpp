/*
 * Sends the two steps of the creator challenge, choosing a theme and building the attraction, and
 * turns the answers into transactions. The building step reuses the segment request of
 * VillageManagementApi and combines what the caller changed, roads and site tiles, with what the
 * server sends back, the segment and the block pieces. Parts that are not set add no command.
 */
#include "Network/World/CreatorChallengeApi.h"

#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/CreatorCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<BuildCreatorChallengeBuildingApiResult> CreatorChallengeApi::BuildCreatorChallengeBuildingAsync(
    VillageGuid villageGuid, BuildingKey buildingKey, SegmentPlacement placement, ChangedTiles tiles) {
    // This request wraps an ordinary build request. The flag below is what marks the building as
    // one for the challenge.
    Protocol::ProtoBuildAttractionReq request;
    *request.mutable_buildsegmentreq() =
        VillageManagementApi::CreateBuildSegmentReq(villageGuid, buildingKey, placement, tiles);
    request.set_buildingforcreatorchallenge(true);
    return Send(*_sender, Rpcs::BuildAttraction, request,
                [tiles](const std::shared_ptr<const Protocol::ProtoBuildAttractionRes>& response) {
                    // A reference into the answer. The lambda receives a shared_ptr instead of a
                    // plain reference so that the segment command can become a further owner of
                    // it.
                    const auto& built = response->buildsegmentres();
                    CommandList commands;
                    if (tiles.Roads) commands.Add<EditVillageRoadCommand>(*tiles.Roads);
                    // The command shares the answer that its segment is part of.
                    if (built.has_segment())
                        commands.Add<AddSegmentCommand>(
                            std::shared_ptr<const Protocol::ProtoSegment>(response, &built.segment()));
                    if (tiles.SiteTiles) commands.Add<EditVillageSiteTileCommand>(*tiles.SiteTiles);
                    // Stands after AddSegmentCommand because it names the same segment by its
                    // guid.
                    if (built.has_segment()) commands.Add<StartCreatorChallengeCommand>(GetGuid(built.segment()));
                    if (built.has_blockpieceupdateres()) {
                        UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::BlockPiece,
                                                                   built.blockpieceupdateres(), true);
                    }
                    return Transaction(TransactionType::ConstructBuilding, std::move(commands));
                });
}

Task<SelectCreatorChallengeThemeApiResult> CreatorChallengeApi::SelectCreatorChallengeThemeAsync(
    CreatorChallengeThemeKey themeKey) {
    Protocol::ProtoSelectCreatorChallengeThemeReq request;
    request.set_themekey(themeKey.ToString());
    // The answer has no content, so the theme that goes into the model is the captured one that
    // was asked for.
    return Send(*_sender, Rpcs::SelectCreatorChallengeTheme, request, [themeKey] {
        return Transaction::Of<SetCreatorChallengeThemeCommand>(TransactionType::SelectCreatorChallengeTheme, themeKey);
    });
}

}
