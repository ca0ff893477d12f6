/*
 * Sends the requests for starting and finishing work on sites and restricted areas and for
 * unlocking site groups. Each method fills a request from its key and hands the sender a function
 * that turns the response into a Transaction. The helpers at the top build those transactions, and
 * the order in which they add commands is the order in which the transaction holds them.
 */
#include "Network/World/SiteApis.h"

#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// One template serves sites and areas because both responses have the same robot and item fields;
// only the transaction type differs.
template <class TResponse>
Transaction CreateStarted(TransactionType type, const TResponse& response, UtcTime requestTime) {
    CommandList commands;
    // Without a robot in the response no command for it is added, and the item update still
    // follows.
    if (response.has_cleanrobot()) commands.Add<StartWorkCleanRobotCommand>(response.cleanrobot());
    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
    return Transaction(type, std::move(commands));
}

Transaction CreateFinished(VillageSiteIndex siteIndex, const Protocol::ProtoFinishWorkResourceSiteRes& response,
                           UtcTime requestTime) {
    // An unset message reads as its defaults in protobuf, so a response without clean info counts
    // as a collection, not as the final cleaning.
    const bool isCleaned = response.sitecleaninfo().iscleaned();
    CommandList commands;
    if (response.has_sitecleaninfo()) commands.Add<UpdateCleanSiteCommand>(response.sitecleaninfo());
    AddItemUpdate(commands, response, FireUIChangeSignalFlag::GreenEssence, requestTime);
    commands.Add<IncreaseCollectingResourcePropCommand>(siteIndex);
    // The visit that cleans the site raises only the collecting count above. Every other visit
    // raises both, so an ordinary collection yields the two Increase commands and the cleaning one
    // yields the first alone.
    if (!isCleaned) commands.Add<IncreaseAccumulatedResourcePropCommand>(siteIndex);
    commands.Add<FinishWorkCleanRobotCommand>(CleanRobotGuid(response.cleanrobotid()));
    return Transaction(
        isCleaned ? TransactionType::FinishWorkResourceSite_Clean : TransactionType::FinishWorkResourceSite_Collect,
        std::move(commands));
}

Transaction CreateFinished(RestrictAreaKey areaKey, const Protocol::ProtoFinishWorkRestrictAreaRes& response,
                           UtcTime requestTime) {
    CommandList commands;
    // The area is finished with all its sites at once, so each owned site gets its own update. An
    // empty list adds none.
    for (const int site : response.ownedsiteindexes()) {
        commands.Add<UpdateCleanSiteCommand>(VillageSiteIndex(site), 0, true);
    }
    AddItemUpdate(commands, response, FireUIChangeSignalFlag::GreenEssence, requestTime);
    // An area has no separate collecting visits, so both counts rise without a condition, unlike
    // those of a site.
    commands.Add<IncreaseCollectingRestrictCorePropCommand>(areaKey);
    commands.Add<IncreaseAccumulatedRestrictCorePropCommand>(areaKey);
    commands.Add<FinishWorkCleanRobotCommand>(CleanRobotGuid(response.cleanrobotid()));
    return Transaction(TransactionType::FinishWorkRestrictArea, std::move(commands));
}

}

Task<StartWorkResourceSiteApiResult> SiteCleanApi::StartWorkResourceSiteAsync(VillageSiteIndex siteIndex) {
    Protocol::ProtoStartWorkResourceSiteReq request;
    request.set_siteindex(siteIndex.GetValue());
    return Send(*_sender, Rpcs::StartWorkResourceSite, request,
                [](const Protocol::ProtoStartWorkResourceSiteRes& response, UtcTime requestTime) {
                    return CreateStarted(TransactionType::StartWorkResourceSite, response, requestTime);
                });
}

Task<FinishWorkResourceSiteApiResult> SiteCleanApi::FinishWorkResourceSiteAsync(VillageSiteIndex siteIndex) {
    Protocol::ProtoFinishWorkResourceSiteReq request;
    request.set_siteindex(siteIndex.GetValue());
    // TrySend hands the listed server error back as a value in the result, so the caller can react
    // to a full inventory without catching an exception.
    return TrySend<FinishWorkResourceSiteError>(
        *_sender, Rpcs::FinishWorkResourceSite, request,
        [siteIndex](const Protocol::ProtoFinishWorkResourceSiteRes& response, UtcTime requestTime) {
            return CreateFinished(siteIndex, response, requestTime);
        });
}

Task<StartWorkRestrictAreaApiResult> SiteCleanApi::StartWorkRestrictAreaAsync(RestrictAreaKey areaKey) {
    Protocol::ProtoStartWorkRestrictAreaReq request;
    request.set_restrictareakey(areaKey.GetValue());
    return Send(*_sender, Rpcs::StartWorkRestrictArea, request,
                [](const Protocol::ProtoStartWorkRestrictAreaRes& response, UtcTime requestTime) {
                    return CreateStarted(TransactionType::StartWorkRestrictArea, response, requestTime);
                });
}

Task<FinishWorkRestrictAreaApiResult> SiteCleanApi::FinishWorkRestrictAreaAsync(RestrictAreaKey areaKey) {
    Protocol::ProtoFinishWorkRestrictAreaReq request;
    request.set_restrictareakey(areaKey.GetValue());
    return Send(*_sender, Rpcs::FinishWorkRestrictArea, request,
                [areaKey](const Protocol::ProtoFinishWorkRestrictAreaRes& response, UtcTime requestTime) {
                    return CreateFinished(areaKey, response, requestTime);
                });
}

Task<UnlockSiteGroupApiResult> SiteGroupApi::UnlockSiteGroupAsync(SiteGroupIndex siteGroupIndex) {
    Protocol::ProtoUnlockSiteGroupReq request;
    request.set_sitegroupindex(siteGroupIndex.GetValue());
    // The response is empty, so the command is built from the index that was asked for.
    return Send(*_sender, Rpcs::UnlockSiteGroup, request, [siteGroupIndex] {
        return Transaction::Of<UnlockSiteGroupCommand>(TransactionType::UnlockSiteGroup, siteGroupIndex);
    });
}

}
