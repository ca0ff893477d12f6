/*
 * Describes changes in the cash shop, memberships, item stores and the season pass. Script,
 * purchase info and membership commands keep the server's message by shared pointer, and the
 * others hold their own values. Updates bring new state, while the reset and clear commands only
 * say what to forget. AppContextDirtyAttribute marks the commands for memberships and the pass
 * that concern the app context, and the pass info and experience also concern Account conditions.
 */
#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"
#include "Model/Records/Wire/ProtoList.h"
#include "Model/Transactions/Command.h"

// The cash shop, memberships, item stores and the season pass. What is large shares the answer that it came with.
namespace Nimb::Model {

// Shares ownership of the answer, so the script stays valid for as long as the command or another
// owner holds it. Being const, it is the same for all who read it.
struct UpdateCashShopScriptCommand : ICommand {
    explicit UpdateCashShopScriptCommand(std::shared_ptr<const Protocol::ProtoGetCashShopScriptRes> script)
        : CashShopScript(std::move(script)) {}
    std::shared_ptr<const Protocol::ProtoGetCashShopScriptRes> CashShopScript;
};

struct UpdateCashShopPurchaseInfoCommand : ICommand {
    explicit UpdateCashShopPurchaseInfoCommand(std::shared_ptr<const Protocol::ProtoGetCashShopPurchaseInfoRes> info)
        : PurchaseInfo(std::move(info)) {}
    std::shared_ptr<const Protocol::ProtoGetCashShopPurchaseInfoRes> PurchaseInfo;
};

// Serves for one package and for many, so receivers can go through PurchaseInfos in both cases.
// Only the constructor from a single message reports a purchase; the others leave HasPurchased
// false.
struct UpdatePackagePurchaseInfoCommand : ICommand {
    using Info = std::pair<MerchandiseKey, PackagePurchaseInfo>;

    // After a purchase.
    explicit UpdatePackagePurchaseInfoCommand(const Protocol::ProtoPackagePurchaseInfo& message);
    explicit UpdatePackagePurchaseInfoCommand(const ProtoList<Protocol::ProtoPackagePurchaseInfo>& messages);
    // For entries that are already converted. The vector is moved in and not merged, so a key may
    // occur twice if the caller put it there.
    explicit UpdatePackagePurchaseInfoCommand(std::vector<Info> infos) : PurchaseInfos(std::move(infos)) {}
    // The outer braces make the vector and the inner ones its only entry. Although it holds one
    // package, this does not count as a purchase, unlike the constructor from a message.
    UpdatePackagePurchaseInfoCommand(MerchandiseKey key, const PackagePurchaseInfo& info)
        : PurchaseInfos{{key, info}} {}
    std::vector<Info> PurchaseInfos;
    // Tells a purchase just made from a state that was merely loaded.
    bool HasPurchased = false;
};

// The packages can be bought again.
struct ClearPackageRecentPurchaseCountCommand : ICommand {
    // Only the named packages are meant, so an empty vector clears none.
    explicit ClearPackageRecentPurchaseCountCommand(std::vector<MerchandiseKey> keys) : PackageKeys(std::move(keys)) {}
    std::vector<MerchandiseKey> PackageKeys;
};

struct UpdatePeriodicPurchaseInfoCommand : ICommand {
    // Takes the key from the message and passes on to the constructor below, so the fields are set
    // in one place.
    explicit UpdatePeriodicPurchaseInfoCommand(const Protocol::ProtoPeriodicPurchaseInfo& message);
    UpdatePeriodicPurchaseInfoCommand(Base::MerchandiseKey key, const PeriodicPurchaseInfo& info)
        : MerchandiseKey(key), PurchaseInfo(info) {}
    Base::MerchandiseKey MerchandiseKey;
    PeriodicPurchaseInfo PurchaseInfo;
};

// Needs no keys because it concerns all purchase info, unlike
// ClearPackageRecentPurchaseCountCommand, which names its packages.
struct ResetAllCashShopPurchaseInfoCommand : ICommand {};

struct UpdateMembershipInfoCommand : ICommand, AppContextDirtyAttribute {
    // {answer, &answer->gamesubscriptioninfolist()}
    using Infos = std::shared_ptr<const ProtoList<Protocol::ProtoGameSubscriptionInfo>>;

    // The pointer is made as in the example above: it points at the list but owns the whole
    // answer. A pointer that owned only the list would be wrong, since the list is a part of the
    // answer and cannot be deleted alone.
    explicit UpdateMembershipInfoCommand(Infos infos) : Proto(std::move(infos)) {}
    Infos Proto;
};

// For a single subscription, where UpdateMembershipInfoCommand brings the list.
struct UpdateMembershipPurchaseInfoCommand : ICommand, AppContextDirtyAttribute {
    explicit UpdateMembershipPurchaseInfoCommand(std::shared_ptr<const Protocol::ProtoGameSubscriptionInfo> info)
        : Proto(std::move(info)) {}
    std::shared_ptr<const Protocol::ProtoGameSubscriptionInfo> Proto;
};

struct UpdateLiteMembershipPurchaseInfoCommand : ICommand {
    explicit UpdateLiteMembershipPurchaseInfoCommand(std::shared_ptr<const Protocol::ProtoMembershipLiteInfo> info)
        : Proto(std::move(info)) {}
    // Available only while Proto is set, as the key is kept in the message and not in a field.
    MerchandiseLiteMembershipKey Key() const;
    std::shared_ptr<const Protocol::ProtoMembershipLiteInfo> Proto;
};

// Needs only the key, since nothing of the old purchase has to be known to clear it.
struct ClearLiteMembershipPurchaseInfoCommand : ICommand {
    explicit ClearLiteMembershipPurchaseInfoCommand(MerchandiseLiteMembershipKey key) : Key(key) {}
    MerchandiseLiteMembershipKey Key;
};

struct UpdateLiteMembershipDurationCommand : ICommand {
    // Both times have the same type, so a swapped call still compiles: the start comes first. The
    // constructor does not check that the end lies after it.
    UpdateLiteMembershipDurationCommand(MerchandiseLiteMembershipKey key, UtcTime startTime, UtcTime expireTime)
        : Key(key), StartTime(startTime), ExpireTime(expireTime) {}
    MerchandiseLiteMembershipKey Key;
    UtcTime StartTime, ExpireTime;
};

// Sets the count of one sale pool in one store; both keys are needed to name it. Count is the
// total, so it replaces the old one.
struct UpdateItemStoreBuyCountCommand : ICommand {
    UpdateItemStoreBuyCountCommand(Base::ItemStoreKey store, Base::ItemStoreSalePoolKey pool, int count)
        : ItemStoreKey(store), ItemStoreSalePoolKey(pool), Count(count) {}
    Base::ItemStoreKey ItemStoreKey;
    Base::ItemStoreSalePoolKey ItemStoreSalePoolKey;
    int Count;
};

struct IncreaseItemStoreBuyCountCommand : ICommand {
    IncreaseItemStoreBuyCountCommand(Base::ItemStoreKey store, Base::ItemStoreSalePoolKey pool, int delta)
        : ItemStoreKey(store), ItemStoreSalePoolKey(pool), Delta(delta) {}
    Base::ItemStoreKey ItemStoreKey;
    Base::ItemStoreSalePoolKey ItemStoreSalePoolKey;
    // What was just bought, not the total. After 2 purchases, buying 3 more is Delta 3 here but
    // Count 5 in UpdateItemStoreBuyCountCommand.
    int Delta;
};

// Tells only that the paid pass is active. Levels and experience have commands of their own.
struct ActivatedPaidVeskPassCommand : ICommand, AppContextDirtyAttribute {};

// Brings the whole record of the pass. For experience alone, UpdateVeskPassExpCommand is enough
// and has the same attributes.
struct UpdateVeskPassInfoCommand : ICommand,
                                   AppContextDirtyAttribute,
                                   CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UpdateVeskPassInfoCommand(const Model::VeskPassRecord& record) : VeskPassRecord(record) {}
    Model::VeskPassRecord VeskPassRecord;
};

struct UpdateVeskPassExpCommand : ICommand,
                                  AppContextDirtyAttribute,
                                  CommandPlayConditionDirtyAttribute<PlayConditionTypeKind::Account> {
    explicit UpdateVeskPassExpCommand(Base::VeskPassExp exp) : VeskPassExp(exp) {}
    // The experience as it is after the change, not the gain.
    Base::VeskPassExp VeskPassExp;
};

struct UpdateReceivedRewardLevelCommand : ICommand {
    // The free level comes first and the special one second. Both are of type Level, so the
    // compiler does not notice a swap. Each call sets both, even if only one of them moved.
    UpdateReceivedRewardLevelCommand(Level receivedFreeRewardLevel, Level receivedSpecialRewardLevel)
        : ReceivedFreeRewardLevel(receivedFreeRewardLevel), ReceivedSpecialRewardLevel(receivedSpecialRewardLevel) {}
    Level ReceivedFreeRewardLevel, ReceivedSpecialRewardLevel;
};

}
