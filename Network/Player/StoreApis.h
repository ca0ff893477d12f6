/*
 * Declares four small APIs, for item stores, the inventory, time currencies and the season
 * currency. Each is an interface with one class that implements it over the shared Api base. The
 * methods return SendResult types, each tied to the response of its own request.
 */
#pragma once

#include <optional>

#include "Base/Records/ItemKey.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Player/Fwd.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

using GetLimitedBuyLogListByStoreApiResult = SendResult<Protocol::ProtoGetLimitedBuyLogListByStoreRes>;
using BuyItemFromStoreApiResult = SendResult<Protocol::ProtoBuyItemFromStoreRes>;
using SellItemApiResult = SendResult<Protocol::ProtoSellItemRes>;
using DeleteBlueprintItemApiResult = SendResult<Protocol::Empty>;
using GetTimeCurrencyPurchaseCountApiResult = SendResult<Protocol::ProtoGetTimeCurrencyPurchaseCountRes>;
using BuyTimeCurrencyApiResult = SendResult<Protocol::ProtoBuyTimeCurrencyRes>;
using GetSeasonCurrencyApiResult = SendResult<Protocol::ProtoGetSeasonBlockMileageRes>;

// One line of a purchase. The item and the count go to the server; the store says under which key
// the purchase is counted locally.
struct StoreOrder {
    ItemStoreKey Store;
    ItemStoreSalePoolKey Item;
    // Serves both as the amount in the request and as the step by which the buy count rises.
    int Count;
};

struct IItemStoreApi {
    virtual ~IItemStoreApi() = default;
    // How often the player has bought what is limited.
    virtual Task<GetLimitedBuyLogListByStoreApiResult> GetLimitedBuyLogListByStoreAsync(ItemStoreKey key) = 0;
    // The orders go out in one request and may name different stores, as each carries its own.
    virtual Task<BuyItemFromStoreApiResult> BuyItemFromStoreAsync(std::vector<StoreOrder> orders) = 0;
};

class ItemStoreApi : public Api, public IItemStoreApi {
public:
    using Interfaces = Types<IItemStoreApi>;
    using Api::Api;

    Task<GetLimitedBuyLogListByStoreApiResult> GetLimitedBuyLogListByStoreAsync(ItemStoreKey key) override;
    Task<BuyItemFromStoreApiResult> BuyItemFromStoreAsync(std::vector<StoreOrder> orders) override;
};

struct IInventoryApi {
    virtual ~IInventoryApi() = default;
    // For block pieces. Throws an ArgumentOutOfRangeException for anything but functional items.
    virtual Task<SellItemApiResult> SellItemAsync(ItemKey key, int amount) = 0;
    // Removes the item without adding anything for it, unlike SellItemAsync.
    virtual Task<DeleteBlueprintItemApiResult> DeleteBlueprintItemAsync(BlueprintItemGuid guid) = 0;
};

class InventoryApi : public Api, public IInventoryApi {
public:
    using Interfaces = Types<IInventoryApi>;
    using Api::Api;

    // The key is tried as a functional item before anything is sent.
    Task<SellItemApiResult> SellItemAsync(ItemKey key, int amount) override;
    Task<DeleteBlueprintItemApiResult> DeleteBlueprintItemAsync(BlueprintItemGuid guid) override;
};

// What comes back with time, and can be bought meanwhile.
struct ITimeCurrencyApi {
    virtual ~ITimeCurrencyApi() = default;
    // Gives the counts to start from, which purchases then raise by currency and pay kind.
    virtual Task<GetTimeCurrencyPurchaseCountApiResult> GetTimeCurrencyPurchaseCountAsync() = 0;
    // The context names an advertisement that the player has watched for it.
    virtual Task<BuyTimeCurrencyApiResult> BuyTimeCurrencyAsync(TimeCurrencyPayKind payKind, TimeCurrencyType type,
                                                                std::optional<std::string> adContextId) = 0;
};

class TimeCurrencyApi : public Api, public ITimeCurrencyApi {
public:
    using Interfaces = Types<ITimeCurrencyApi>;
    using Api::Api;

    Task<GetTimeCurrencyPurchaseCountApiResult> GetTimeCurrencyPurchaseCountAsync() override;
    // The pay kind is needed after the answer too, since it is part of what the purchase is
    // counted under.
    Task<BuyTimeCurrencyApiResult> BuyTimeCurrencyAsync(TimeCurrencyPayKind payKind, TimeCurrencyType type,
                                                        std::optional<std::string> adContextId) override;
};

struct ISeasonCurrencyApi {
    virtual ~ISeasonCurrencyApi() = default;
    // Replaces what is known of the season currency, so it also serves to refresh it.
    virtual Task<GetSeasonCurrencyApiResult> GetSeasonCurrencyAsync() = 0;
};

// Like the three classes above, it adds no fields and takes its constructors from Api.
class SeasonCurrencyApi : public Api, public ISeasonCurrencyApi {
public:
    using Interfaces = Types<ISeasonCurrencyApi>;
    using Api::Api;

    Task<GetSeasonCurrencyApiResult> GetSeasonCurrencyAsync() override;
};

}
