/*
 * Buys blueprints, either from a player's listing or from a preset, and turns each reply into
 * commands for the new item, the block pieces and the purchase counters. The two listing methods
 * share CreatePurchase for the request and CreateBought for the reply, differing only in the
 * helper that sends. The preset purchase has its own request and handler but reuses the same small
 * Add functions.
 */
#include "Network/World/BlueprintApi.h"

#include "Model/Records/Blueprints/BlueprintTypes.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// Throws before anything is sent when the blueprint type has no referrer. The callers are plain
// functions, not coroutines, so the exception leaves the call itself and is not stored in the
// returned task.
Protocol::ProtoBuyBlueprintItemReq2 CreatePurchase(const BlueprintPurchase& purchase) {
    const auto referrer = ToBlueprintReferrer(purchase.BlueprintType);
    if (!referrer) throw InvalidOperationException("Blueprints of this type are not for sale.");
    Protocol::ProtoBuyBlueprintItemReq2 request;
    // Sent as bytes, unlike the category guid in the magazine request, which is sent as text.
    request.set_blueprintguidbytes(purchase.BlueprintGuid.ToByteString());
    request.set_grade(purchase.Grade);
    request.set_blueprintreferrer(*referrer);
    return request;
}

// A template because the listing and preset replies are separate message types with the same
// accessors. A reply without an item adds no command.
template <class TResponse>
void AddBoughtItem(CommandList& commands, const TResponse& response) {
    if (!response.has_blueprintitem()) return;
    commands.Add<AddBlueprintItemCommand>(response.blueprintitem(), response.blueprintinfo(),
                                          GetSource(response.blueprintinfo().blueprintsource()));
}

template <class TResponse>
void AddBlockPieces(CommandList& commands, const TResponse& response) {
    // Tests for presence first, since reading an unset message field would give a default message
    // and not an error.
    if (!response.has_blockpieceupdateres()) return;
    UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::BlockPiece, response.blockpieceupdateres(),
                                               true);
}

// One purchase raises three separate counters; both ways of buying call this so that they stay in
// step.
void AddPurchaseCounts(CommandList& commands) {
    commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::BlueprintBuyCount);
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BlueprintBuyCollecting);
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_BlueprintBuyCollecting);
}

void AddCategoryCount(CommandList& commands, const IBlueprintApi::CategoryKey& key) {
    // An unset key means that no magazine category gets credit for the purchase.
    if (key) commands.Add<IncreaseEventCollectingBuyBlueprintMagazineCategoryCommand>(*key);
}

// A reply that carries changed blueprint info yields an empty transaction: no item, no block
// pieces and no counts. Otherwise the item and pieces are added, and the counters follow only if
// the blueprint is not the player's own.
Transaction CreateBought(const BlueprintPurchase& purchase, const Protocol::ProtoBuyBlueprintItemRes2& response) {
    CommandList commands;
    if (!response.has_changedblueprintinfo()) {
        AddBoughtItem(commands, response);
        AddBlockPieces(commands, response);
        if (!purchase.IsMyBlueprint) {
            AddPurchaseCounts(commands);
            AddCategoryCount(commands, purchase.CategoryKey);
        }
    }
    return Transaction(TransactionType::CreateBlueprint, std::move(commands));
}

}

Task<BuyBlueprintItem2ApiResult> BlueprintApi::BuyBlueprintItem2Async(BlueprintPurchase purchase) {
    // The handler keeps its own copy of the purchase because it needs the category key and
    // ownership flag after this method has returned.
    return TrySend<BuyBlueprintItem2Error>(
        *_sender, Rpcs::BuyBlueprintItem2, CreatePurchase(purchase),
        [purchase](const Protocol::ProtoBuyBlueprintItemRes2& response) { return CreateBought(purchase, response); });
}

Task<BuyBlueprintItem2IndirectApiResult> BlueprintApi::BuyBlueprintItem2IndirectAsync(BlueprintPurchase purchase) {
    return TrySendIndirect(
        *_sender, Rpcs::BuyBlueprintItem2, CreatePurchase(purchase),
        [purchase](const Protocol::ProtoBuyBlueprintItemRes2& response) { return CreateBought(purchase, response); });
}

// Only the preset key is sent. The referrer and category key stay on the client and merely decide
// which counters go up when the reply comes.
Task<BuyBlueprintItemFromPresetApiResult> BlueprintApi::BuyBlueprintItemFromPresetAsync(
    BlueprintPresetKey key, Protocol::ProtoBlueprintReferrer referrer, CategoryKey categoryKey) {
    Protocol::ProtoBuyBlueprintItemFromPresetReq request;
    request.set_blueprintpresetkey(key.ToString());
    return TrySend<BuyBlueprintItemFromPresetError>(
        *_sender, Rpcs::BuyBlueprintItemFromPreset, request,
        [referrer, categoryKey](const Protocol::ProtoBuyBlueprintItemFromPresetRes& response) {
            CommandList commands;
            AddBoughtItem(commands, response);
            AddPurchaseCounts(commands);
            AddBlockPieces(commands, response);
            // At most one of these two counters is raised, on top of the general purchase counts;
            // any other referrer raises neither.
            if (referrer == Protocol::ProtoBlueprintReferrer::FromBlueprintBuyRecommend) {
                commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::PopularBlueprintBuyCount);
            } else if (referrer == Protocol::ProtoBlueprintReferrer::FromCustomizeDateRecommend) {
                commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::NewBlueprintBuyCount);
            }
            AddCategoryCount(commands, categoryKey);
            // Has its own transaction type, which sets a preset purchase apart from the
            // CreateBlueprint of a listing.
            return Transaction(TransactionType::CreateBlueprintForTutorial, std::move(commands));
        });
}

}
