/*
 * Sends the requests that put special blocks into attractions, by the owner's own items or by
 * gifts, and turns the answers into transactions. Requests are built from a segment's guid, with
 * blocks added by RequestWithBlocks where they are needed. The lambdas then mix two sources: what
 * the caller asked for, such as the blocks and their places, and what the server reports, such as
 * item updates and lists of attractions. Only receiving a gift needs the replacement table, to
 * find which original blocks were given.
 */
#include "Network/World/FillSpecialBlockApi.h"

#include <algorithm>

#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// Starts with the request for the segment and adds one entry for each block, in the given order.
// Index and block must stay paired, since the index says where in the attraction the block goes.
// An empty list gives a request without entries.
template <class TRequest>
TRequest RequestWithBlocks(SegmentGuid segmentGuid, const IFillSpecialBlockApi::Blocks& blocks) {
    auto request = RequestFor<TRequest>(segmentGuid);
    for (const IndexedBlockNode& block : blocks) {
        auto& info = *request.add_filledblockinfos();
        info.set_index(block.Index);
        *info.mutable_block() = Marshal(block.BlockNode);
    }
    return request;
}

// The strings hold guids as bytes, not as readable text, which is why FromByteString does the
// conversion. Order and duplicates are kept.
std::vector<SegmentGuid> ToSegmentGuids(const ProtoList<std::string>& guids) {
    std::vector<SegmentGuid> segments;
    for (const std::string& guid : guids) segments.push_back(SegmentGuid::FromByteString(guid));
    return segments;
}

// Adds up the consumed amounts over all updated special blocks. Two updates that consume 2 and 3
// give 5, and an answer without such updates gives 0.
int CountSpentSpecialBlocks(const Protocol::ProtoItemUpdateResult& update) {
    int count = 0;
    for (const auto& block : update.specialblockitemupdateresults()) count += block.consumeamount();
    return count;
}

// Each block once, in the order in which it is first named.
std::vector<BlockKey> Distinct(const std::vector<BlockKey>& keys) {
    std::vector<BlockKey> distinct;
    for (const BlockKey& key : keys) {
        // A linear search for each key keeps the first-seen order that a sorted set would lose.
        // Keys 7, 3, 7 become 7, 3. The cost grows with the square of the count, so this suits
        // short lists.
        if (std::ranges::find(distinct, key) == distinct.end()) distinct.push_back(key);
    }
    return distinct;
}

}

Task<FillSpecialBlockToAttractionApiResult> FillSpecialBlockApi::FillSpecialBlockToAttractionAsync(
    SegmentGuid segmentGuid, Blocks blocks) {
    // The lambda runs when the answer is there, after this method has returned, so it holds its
    // own copies of the guid and the blocks.
    return Send(
        *_sender, Rpcs::FillSpecialBlockToAttraction,
        RequestWithBlocks<Protocol::ProtoFillSpecialBlockToAttractionReq>(segmentGuid, blocks),
        [segmentGuid, blocks](const Protocol::ProtoFillSpecialBlockToAttractionRes& response, UtcTime requestTime) {
            CommandList commands;
            // The new structure comes from the blocks that were sent, not from the answer.
            commands.Add<PartiallyUpdateSegmentStructureCommand>(segmentGuid, blocks);
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            // Counts what the server says was consumed, not the number of blocks sent.
            commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::FillSpecialBlockCount,
                                                          CountSpentSpecialBlocks(response.itemupdateresult()));
            return Transaction(TransactionType::FillSpecialBlockToAttraction, std::move(commands));
        });
}

Task<GetGiftStackedAttractionInfosApiResult> FillSpecialBlockApi::GetGiftStackedAttractionInfosAsync() {
    return Send(*_sender, Rpcs::GetGiftStackedAttractionInfos, {},
                [](const Protocol::ProtoGetGiftStackedAttractionInfosRes& response) {
                    // The answer becomes a single command that carries the whole list, also when
                    // the list is empty.
                    return Transaction::Of<UpdateGiftStackedAttractionsCommand>(
                        TransactionType::GetGiftStackedAttractions, ToSegmentGuids(response.segmentguidbyteslist()));
                });
}

Task<std::shared_ptr<const Protocol::ProtoGetAttractionAlterBlockInfosRes>>
FillSpecialBlockApi::GetAttractionAlterBlockInfosAsync(SegmentGuid segmentGuid) {
    // Has no lambda, so the caller gets the protobuf answer itself and no transaction is made.
    return Send(*_sender, Rpcs::GetAttractionAlterBlockInfos,
                RequestFor<Protocol::ProtoGetAttractionAlterBlockInfosReq>(segmentGuid));
}

Task<ReceiveSpecialBlockGiftApiResult> FillSpecialBlockApi::ReceiveSpecialBlockGiftAsync(SegmentGuid segmentGuid,
                                                                                         Blocks blocks) {
    // The answer is empty, so the lambda takes no response and works out each command from the
    // blocks that were sent. The table is captured by reference and must still exist when the
    // answer comes.
    return Send(*_sender, Rpcs::ReceiveSpecialBlockGift,
                RequestWithBlocks<Protocol::ProtoReceiveSpecialBlockGiftReq>(segmentGuid, blocks),
                [&replacements = _replacementBlockTable, segmentGuid, blocks] {
                    std::vector<BlockKey> keys;
                    for (const auto& block : blocks) {
                        // Blocks are sent under the keys of their replacements or originals alike;
                        // from here on the commands need the original key. One key is added for
                        // each block, so duplicates stay in the list.
                        keys.push_back(replacements.GetOriginalBlockKey(block.BlockNode.BlockKey));
                    }
                    CommandList commands;
                    commands.Add<PartiallyUpdateSegmentStructureCommand>(segmentGuid, blocks);
                    // Unlocking needs each kind once, while the gift command below needs one key
                    // for each block. With original keys A, B, A this unlocks A and B, counts 3
                    // filled blocks and takes A, B, A off the gifts.
                    commands.Add<UnlockBlockCommand>(Distinct(keys));
                    // No item update comes with a gift, so the number of blocks stands in for the
                    // amount consumed.
                    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::FillSpecialBlockCount,
                                                                  static_cast<int>(blocks.size()));
                    commands.Add<DecreaseSpecialBlockGiftCommand>(segmentGuid, keys);
                    return Transaction(TransactionType::ReceiveSpecialBlockGift, std::move(commands));
                });
}

Task<CompleteAttractionByFillSpecialBlockApiResult> FillSpecialBlockApi::CompleteAttractionByFillSpecialBlockAsync(
    SegmentGuid segmentGuid) {
    using Response = Protocol::ProtoCompleteAttractionByFillSpecialBlockRes;
    return Send(*_sender, Rpcs::CompleteAttractionByFillSpecialBlock,
                RequestFor<Protocol::ProtoCompleteAttractionByFillSpecialBlockReq>(segmentGuid),
                [](const Response& response, UtcTime requestTime) {
                    CommandList commands;
                    // Only the item update is applied. The segment's structure is not touched by
                    // this transaction.
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
                    return Transaction(TransactionType::CompleteAttractionByFillSpecialBlock, std::move(commands));
                });
}

Task<SendSpecialBlockGiftApiResult> FillSpecialBlockApi::SendSpecialBlockGiftAsync(SegmentGuid segmentGuid,
                                                                                   BlockKey blockKey) {
    auto request = RequestFor<Protocol::ProtoSendSpecialBlockGiftReq>(segmentGuid);
    request.set_blockkey(blockKey.GetValue());
    // Uses TrySend with an error enum, unlike the other calls here, so that the caller can tell
    // the named refusals apart.
    return TrySend<SendSpecialBlockGiftError>(
        *_sender, Rpcs::SendSpecialBlockGift, request,
        [segmentGuid, blockKey](const Protocol::ProtoSendSpecialBlockGiftRes& response, UtcTime requestTime) {
            CommandList commands;
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
            // Books the gift under the segment and block that were asked for, since the answer is
            // used only for the items.
            commands.Add<IncreaseSpecialBlockGiftCommand>(segmentGuid, blockKey);
            commands.Add<DecreaseGiftAvailableCountCommand>();
            // One sent gift moves two counters, the accumulated one and the one for events, each
            // under its own PlayEventType.
            commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::SendSpecialBlockGiftCount);
            commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_SendSpecialBlockGiftCount);
            return Transaction(TransactionType::SendSpecialBlockGift, std::move(commands));
        });
}

Task<GetSendingGiftAvailableAttractionsApiResult> FillSpecialBlockApi::GetSendingGiftAvailableAttractionsAsync(
    Mid mid) {
    Protocol::ProtoGetSendingGiftAvailableAttractionsReq request;
    request.set_targetmid(mid.ToString());
    return Send(*_sender, Rpcs::GetSendingGiftAvailableAttractions, request,
                [](const Protocol::ProtoGetSendingGiftAvailableAttractionsRes& response) {
                    // The attractions and the day's remaining number of gifts come in one answer
                    // and go into one command, so the model gets both together.
                    return Transaction::Of<UpdateSendGiftAvailableAttractionsCommand>(
                        TransactionType::GetSendingGiftAvailableAttractions,
                        ToSegmentGuids(response.segmentguidbyteslist()),
                        response.dailyremainsendinggiftavailablecount());
                });
}

}
