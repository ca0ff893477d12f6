/*
 * Declares the requests for filling attractions with special blocks and for giving such blocks to
 * others. An owner fills from his own items, or looks up which attractions have gifts waiting and
 * receives them; a giver asks which attractions of a player can take a gift and then sends one
 * block. FillSpecialBlockApi adds one thing to the common Api base, a reference to the table of
 * replacement blocks.
 */
#pragma once

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Data {

// A declaration is enough here because the class below holds just a reference to the table.
class ReplacementBlockTable;

}

namespace Nimb::Network {

using FillSpecialBlockToAttractionApiResult = SendResult<Protocol::ProtoFillSpecialBlockToAttractionRes>;
using GetGiftStackedAttractionInfosApiResult = SendResult<Protocol::ProtoGetGiftStackedAttractionInfosRes>;
using ReceiveSpecialBlockGiftApiResult = SendResult<Protocol::Empty>;
using CompleteAttractionByFillSpecialBlockApiResult =
    SendResult<Protocol::ProtoCompleteAttractionByFillSpecialBlockRes>;
using GetSendingGiftAvailableAttractionsApiResult = SendResult<Protocol::ProtoGetSendingGiftAvailableAttractionsRes>;

// Refusals of a gift that a caller should expect, because others may fill the same attraction in
// the meantime. The values follow the position, 0 and 1; the server's number is only in the name.
enum class SendSpecialBlockGiftError {
    SVR_ERROR_54701_ENOUGH_BLOCK,
    SVR_ERROR_54702_ALREADY_FILLED_COMPLETE_ATTRACTION,
};
using SendSpecialBlockGiftApiResult = TrySendResult<Protocol::ProtoSendSpecialBlockGiftRes, SendSpecialBlockGiftError>;

// Replacement blocks of an attraction give way to the special blocks that they stand for. The owner has these, or gets
// them from others.
struct IFillSpecialBlockApi {
    // With their places in the attraction.
    using Blocks = std::vector<IndexedBlockNode>;

    virtual ~IFillSpecialBlockApi() = default;
    // Each block goes in with its index, and the whole list is applied to the model in one command
    // once the server has answered.
    virtual Task<FillSpecialBlockToAttractionApiResult> FillSpecialBlockToAttractionAsync(SegmentGuid segmentGuid,
                                                                                          Blocks blocks) = 0;
    virtual Task<GetGiftStackedAttractionInfosApiResult> GetGiftStackedAttractionInfosAsync() = 0;
    // The one call here that hands over the bare answer. It changes nothing in the model.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetAttractionAlterBlockInfosRes>>
    GetAttractionAlterBlockInfosAsync(SegmentGuid segmentGuid) = 0;
    // Like filling, but the blocks come from gifts. Pass one entry for each block, even for equal
    // kinds, since the size of the list is what gets counted.
    virtual Task<ReceiveSpecialBlockGiftApiResult> ReceiveSpecialBlockGiftAsync(SegmentGuid segmentGuid,
                                                                                Blocks blocks) = 0;
    virtual Task<CompleteAttractionByFillSpecialBlockApiResult> CompleteAttractionByFillSpecialBlockAsync(
        SegmentGuid segmentGuid) = 0;
    // Sends a single block, so several gifts take several calls.
    virtual Task<SendSpecialBlockGiftApiResult> SendSpecialBlockGiftAsync(SegmentGuid segmentGuid,
                                                                          BlockKey blockKey) = 0;
    // Takes the player whose attractions are wanted. The result also updates how many gifts can
    // still be sent that day.
    virtual Task<GetSendingGiftAvailableAttractionsApiResult> GetSendingGiftAvailableAttractionsAsync(Mid mid) = 0;
};

class FillSpecialBlockApi : public Api, public IFillSpecialBlockApi {
public:
    using Interfaces = Types<IFillSpecialBlockApi>;
    // Not inherited from Api, since the table has to be passed as well.
    FillSpecialBlockApi(ISender& sender, const ReplacementBlockTable& replacementBlockTable)
        : Api(sender), _replacementBlockTable(replacementBlockTable) {}

    Task<FillSpecialBlockToAttractionApiResult> FillSpecialBlockToAttractionAsync(SegmentGuid segmentGuid,
                                                                                  Blocks blocks) override;
    Task<GetGiftStackedAttractionInfosApiResult> GetGiftStackedAttractionInfosAsync() override;
    Task<std::shared_ptr<const Protocol::ProtoGetAttractionAlterBlockInfosRes>> GetAttractionAlterBlockInfosAsync(
        SegmentGuid segmentGuid) override;
    Task<ReceiveSpecialBlockGiftApiResult> ReceiveSpecialBlockGiftAsync(SegmentGuid segmentGuid,
                                                                        Blocks blocks) override;
    Task<CompleteAttractionByFillSpecialBlockApiResult> CompleteAttractionByFillSpecialBlockAsync(
        SegmentGuid segmentGuid) override;
    Task<SendSpecialBlockGiftApiResult> SendSpecialBlockGiftAsync(SegmentGuid segmentGuid, BlockKey blockKey) override;
    Task<GetSendingGiftAvailableAttractionsApiResult> GetSendingGiftAvailableAttractionsAsync(Mid mid) override;

private:
    // Not owned. The table must outlive this object and any gift request that is still waiting for
    // its answer, because that request's lambda refers to the table directly.
    const ReplacementBlockTable& _replacementBlockTable;
};

}
