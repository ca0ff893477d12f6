/*
 * Declares the requests behind the trade with blueprints: buying, claiming rewards, browsing,
 * liking, renaming and taking off sale. Callers depend on IBlueprintApi, and BlueprintApi carries
 * it out with the sender it inherits from Api. The return type shows what a caller has to handle:
 * an Answer is the bare response, while a TrySendResult comes with an enum of expected errors.
 * Those enums stand next to the results they belong to, so a new error case goes there and to the
 * callers that switch on it.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/BuildingType.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

// A buyer has to expect both: a full inventory, and a blueprint that went off sale after it was
// shown.
enum class BuyBlueprintItem2Error {
    SVR_ERROR_52704_BLUEPRINT_INVENTORY_IS_FULL,
    SVR_ERROR_52706_BLUEPRINT_NOT_ON_SALE_STATE,
};
using BuyBlueprintItem2ApiResult = TrySendResult<Protocol::ProtoBuyBlueprintItemRes2, BuyBlueprintItem2Error>;
using BuyBlueprintItem2IndirectApiResult = TrySendIndirectResult<Protocol::ProtoBuyBlueprintItemRes2>;

// Only the full inventory is a case here; the sale state is not one for presets.
enum class BuyBlueprintItemFromPresetError { SVR_ERROR_52704_BLUEPRINT_INVENTORY_IS_FULL };
using BuyBlueprintItemFromPresetApiResult =
    TrySendResult<Protocol::ProtoBuyBlueprintItemFromPresetRes, BuyBlueprintItemFromPresetError>;

// An empty pool is an error of its own and not a page without entries.
enum class GetBlueprintMagazineListError { SVR_ERROR_52710_EMPTY_RECOMMEND_BLUEPRINT_POOL };
using GetBlueprintMagazineListApiResult =
    TrySendResult<Protocol::ProtoGetBlueprintRankListRes2, GetBlueprintMagazineListError>;

// Rewards still waiting block the removal, so they have to be claimed before deleting.
enum class DeleteBlueprintFromSaleListError { SVR_ERROR_52716_HAS_RECEIVABLE_BLUEPRINT_REWARD };
using DeleteBlueprintFromSaleListApiResult = TrySendResult<Protocol::Empty, DeleteBlueprintFromSaleListError>;

// A repeated like is refused by the server; LikeBlueprintAsync itself does not check for it.
enum class LikeBlueprintError {
    SVR_ERROR_52706_BLUEPRINT_NOT_ON_SALE_STATE,
    SVR_ERROR_52712_CANT_LIKE_BLUEPRINT_ONE_MORE,
};
using LikeBlueprintApiResult = TrySendResult<Protocol::Empty, LikeBlueprintError>;

using IsExistReceivableBlueprintRewardIndirectApiResult =
    TrySendIndirectResponse<Protocol::ProtoIsExistReceivableBlueprintRewardRes>;
using ReceiveBlueprintRewardApiResult = SendResult<Protocol::ProtoReceiveBlueprintRewardRes>;
using ReceiveAllBlueprintRewardApiResult = SendResult<Protocol::ProtoReceiveAllBlueprintRewardRes>;
using UpdateBlueprintNameApiResult = SendResult<Protocol::ProtoUpdateBlueprintNameRes>;

// What a player buys by the way to a blueprint.
struct BlueprintPurchase {
    // The type is qualified because the member takes its name: inside this struct, BlueprintGuid
    // means the member.
    Base::BlueprintGuid BlueprintGuid;
    // As it was shown to the player.
    int Grade = 0;
    // Starts as false, so the caller has to set it for the player's own blueprints.
    bool IsMyBlueprint = false;
    // Starts as the enum's zero value. Fill it before buying, because the purchase calls throw for
    // a type that cannot be bought.
    Model::BlueprintType BlueprintType{};
    std::optional<BlueprintMagazineCategoryKey> CategoryKey;
};

// The trade with blueprints.
struct IBlueprintApi : ISaleBlueprintApi {
    // For calls that make no transaction. The response is shared and const, so several holders may
    // keep it but none may change it through this pointer.
    template <class T>
    using Answer = Task<std::shared_ptr<const T>>;
    using CategoryKey = std::optional<BlueprintMagazineCategoryKey>;

    virtual Answer<Protocol::ProtoGetBlueprintBuyerListRes> GetBlueprintBuyerListAsync(BlueprintGuid guid) = 0;
    // Buys nothing when the blueprint has changed meanwhile; the answer then tells what it is now. Both throw an
    // InvalidOperationException for a type that cannot be bought.
    virtual Task<BuyBlueprintItem2ApiResult> BuyBlueprintItem2Async(BlueprintPurchase purchase) = 0;
    // Takes the same purchase as the direct call, but its result type names no expected errors.
    virtual Task<BuyBlueprintItem2IndirectApiResult> BuyBlueprintItem2IndirectAsync(BlueprintPurchase purchase) = 0;
    // The preset key stands in place of a BlueprintPurchase, so the caller passes neither a grade
    // nor a blueprint GUID.
    virtual Task<BuyBlueprintItemFromPresetApiResult> BuyBlueprintItemFromPresetAsync(
        BlueprintPresetKey key, Protocol::ProtoBlueprintReferrer referrer, CategoryKey categoryKey) = 0;
    // Asks only whether there is a reward; GetReceivableBlueprintRewardListAsync brings the list
    // itself.
    virtual Task<IsExistReceivableBlueprintRewardIndirectApiResult> IsExistReceivableBlueprintRewardIndirectAsync() = 0;
    virtual Answer<Protocol::ProtoGetReceivableBlueprintRewardListRes> GetReceivableBlueprintRewardListAsync() = 0;
    // One reward is named by its type and its blueprint together. The transaction that comes with
    // the answer updates the creator's experience and, if the answer has it, the credit.
    virtual Task<ReceiveBlueprintRewardApiResult> ReceiveBlueprintRewardAsync(BlueprintRewardType type,
                                                                              BlueprintGuid guid) = 0;
    virtual Task<ReceiveAllBlueprintRewardApiResult> ReceiveAllBlueprintRewardAsync() = 0;
    // The page behind the last order id; empty for the first one.
    virtual Task<GetBlueprintMagazineListApiResult> GetBlueprintMagazineListAsync(
        Protocol::ProtoBlueprintReferrer referrer, int rowCount, std::string lastOrderId) = 0;
    // The page behind the cursor; the nil GUID for the first one.
    virtual Answer<Protocol::ProtoGetOnSaleBlueprintInfoListByOwnerRes> GetOnSaleBlueprintInfoListByOwnerAsync(
        Mid ownerMid, BlueprintGuid cursor, int rowCount) = 0;
    // An empty list is sent all the same, so leave the call out when there is nothing to ask.
    virtual Answer<Protocol::ProtoGetBlueprintInfoListByGuidRes> GetBlueprintInfoListByGuidAsync(
        std::vector<BlueprintGuid> guids) = 0;
    virtual Answer<Protocol::ProtoGetTotalBlueprintItemListRes> GetTotalBlueprintItemListAsync() = 0;
    // On success the transaction names all the given GUIDs, since the answer does not say which
    // ones were deleted.
    virtual Task<DeleteBlueprintFromSaleListApiResult> DeleteBlueprintFromSaleListAsync(
        std::vector<BlueprintGuid> guids) = 0;
    // The category may be empty: the like still counts, but neither the request nor the
    // achievement gets one.
    virtual Task<LikeBlueprintApiResult> LikeBlueprintAsync(BlueprintGuid guid, CategoryKey categoryKey) = 0;
    // A refused name is a success that changes nothing.
    virtual Task<UpdateBlueprintNameApiResult> UpdateBlueprintNameAsync(BlueprintGuid guid, std::string name) = 0;
};

// Interfaces lists the base ISaleBlueprintApi next to IBlueprintApi, so that the class is offered
// under both.
class BlueprintApi : public Api, public IBlueprintApi {
public:
    using Interfaces = Types<IBlueprintApi, ISaleBlueprintApi>;
    using Api::Api;

    Answer<Protocol::ProtoGetBlueprintBuyerListRes> GetBlueprintBuyerListAsync(BlueprintGuid guid) override;
    Task<BuyBlueprintItem2ApiResult> BuyBlueprintItem2Async(BlueprintPurchase purchase) override;
    Task<BuyBlueprintItem2IndirectApiResult> BuyBlueprintItem2IndirectAsync(BlueprintPurchase purchase) override;
    Task<BuyBlueprintItemFromPresetApiResult> BuyBlueprintItemFromPresetAsync(BlueprintPresetKey key,
                                                                              Protocol::ProtoBlueprintReferrer referrer,
                                                                              CategoryKey categoryKey) override;
    Task<IsExistReceivableBlueprintRewardIndirectApiResult> IsExistReceivableBlueprintRewardIndirectAsync() override;
    Answer<Protocol::ProtoGetReceivableBlueprintRewardListRes> GetReceivableBlueprintRewardListAsync() override;
    Task<ReceiveBlueprintRewardApiResult> ReceiveBlueprintRewardAsync(BlueprintRewardType type,
                                                                      BlueprintGuid guid) override;
    Task<ReceiveAllBlueprintRewardApiResult> ReceiveAllBlueprintRewardAsync() override;
    Task<GetBlueprintMagazineListApiResult> GetBlueprintMagazineListAsync(Protocol::ProtoBlueprintReferrer referrer,
                                                                          int rowCount,
                                                                          std::string lastOrderId) override;
    Answer<Protocol::ProtoGetOnSaleBlueprintInfoListByOwnerRes> GetOnSaleBlueprintInfoListByOwnerAsync(
        Mid ownerMid, BlueprintGuid cursor, int rowCount) override;
    Answer<Protocol::ProtoGetBlueprintInfoListByGuidRes> GetBlueprintInfoListByGuidAsync(
        std::vector<BlueprintGuid> guids) override;
    Answer<Protocol::ProtoGetTotalBlueprintItemListRes> GetTotalBlueprintItemListAsync() override;
    // Comes from ISaleBlueprintApi, like RefreshSaleBlueprintListAsync below; IBlueprintApi does
    // not declare the two again.
    Answer<Protocol::ProtoGetSaleBlueprintListRes> GetSaleBlueprintList2Async(Mid mid) override;
    Task<DeleteBlueprintFromSaleListApiResult> DeleteBlueprintFromSaleListAsync(
        std::vector<BlueprintGuid> guids) override;
    Task<LikeBlueprintApiResult> LikeBlueprintAsync(BlueprintGuid guid, CategoryKey categoryKey) override;
    Answer<Protocol::ProtoRefreshSaleBlueprintListRes> RefreshSaleBlueprintListAsync(UtcTime lastRequestTime) override;
    Task<UpdateBlueprintNameApiResult> UpdateBlueprintNameAsync(BlueprintGuid guid, std::string name) override;
};

}
