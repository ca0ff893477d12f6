/*
 * Sends the three magazine requests: the category list, one page of a category's blueprints and a
 * search by name. The two list calls give Send a handler that turns the reply into a transaction
 * of model commands, while the search gives none and hands back the reply message alone.
 */
#include "Network/World/BlueprintMagazineApi.h"

#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<GetCustomMagazineCategoryListApiResult> BlueprintMagazineApi::GetCustomMagazineCategoryListAsync(
    UtcTime lastUpdateTime) {
    Protocol::ProtoGetCustomMagazineCategoryListReq request;
    // The value goes out unscaled, so UtcTime has to hold the milliseconds that the field name
    // asks for.
    request.set_lastupdatetimemillisec(lastUpdateTime.GetValue());
    return Send(*_sender, Rpcs::GetCustomMagazineCategoryList, request,
                [](const Protocol::ProtoGetCustomMagazineCategoryListRes& response) {
                    // Stays empty when needupdate is false; the transaction is still returned,
                    // just with no commands in it.
                    CommandList commands;
                    if (response.needupdate()) {
                        commands.Add<UpdateCustomMagazineCategoryInfoCommand>(response.categories());
                    }
                    return Transaction(TransactionType::CustomMagazineCategoryList, std::move(commands));
                });
}

Task<GetCustomMagazineBlueprintListApiResult> BlueprintMagazineApi::GetCustomMagazineBlueprintListAsync(
    Guid categoryGuid, int categoryVersion, int startIndex, int count) {
    Protocol::ProtoGetCustomMagazineBlueprintListReq request;
    request.set_categoryguid(categoryGuid.ToString());
    request.set_categoryversion(categoryVersion);
    // A start index of 20 with a count of 10 is sent as offset 20 and count 10.
    request.set_offset(startIndex);
    request.set_count(count);
    return Send(*_sender, Rpcs::GetCustomMagazineBlueprintList, request,
                [](const Protocol::ProtoGetCustomMagazineBlueprintListRes& response) {
                    return Transaction::Of<AddStructureModelRecordCommand>(TransactionType::CustomMagazineBlueprintList,
                                                                           response.blueprints());
                });
}

Task<std::shared_ptr<const Protocol::ProtoSearchBlueprintByNameRes>> BlueprintMagazineApi::SearchBlueprintByNameAsync(
    std::string searchKeyword) {
    Protocol::ProtoSearchBlueprintByNameReq request;
    request.set_searchkeyword(searchKeyword);
    // With no handler there is no transaction, so found blueprints are not stored in the model
    // here.
    return Send(*_sender, Rpcs::SearchBlueprintByName, request);
}

}
