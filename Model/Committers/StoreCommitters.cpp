/*
 * Commits store commands: the cash shop with its memberships, the buy counts of item stores, and
 * the pass. The classes are declared and registered first, and their methods follow below. Cash
 * shop commands are split into purchases and memberships and joined into one list. Both buy count
 * commands pass through one helper, which decides whether a store is counted at all.
 */
#include <iterator>

#include "Data/Tables/Shops/ItemStoreTables.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/ItemStoreBuyCountRecord.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Transactions/Commands/StoreCommands.h"

namespace Nimb::Model {

namespace {

class CashShopCommandCommitter : public Object, public ICommandCommitter {
public:
    CashShopCommandCommitter(CashShopScriptRecord& script, CashShopPurchaseRecord& purchases,
                             MembershipRecord& memberships, LiteMembershipRecord& liteMemberships)
        : _script(script), _purchases(purchases), _memberships(memberships), _liteMemberships(liteMemberships) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    std::vector<CommitMethod> IteratePurchaseMethods();
    std::vector<CommitMethod> IterateMembershipMethods();

    CashShopScriptRecord& _script;
    CashShopPurchaseRecord& _purchases;
    MembershipRecord& _memberships;
    LiteMembershipRecord& _liteMemberships;
};

class ItemStoreCommandCommitter : public Object, public ICommandCommitter {
public:
    ItemStoreCommandCommitter(ItemStoreBuyCountRecord& buyCounts, const ItemStoreTable& stores)
        : _buyCounts(buyCounts), _stores(stores) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    // The common end of both buy count commands. It takes the absolute count, so a caller with a
    // difference must add the present count first. Stores whose count never resets are left out
    // here, which keeps the rule the same for both commands.
    void Store(ItemStoreKey store, ItemStoreSalePoolKey pool, int count);

    ItemStoreBuyCountRecord& _buyCounts;
    const ItemStoreTable& _stores;
};

class VeskPassCommandCommitter : public Object, public ICommandCommitter {
public:
    explicit VeskPassCommandCommitter(VeskPassRecord& pass) : _pass(pass) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    VeskPassRecord& _pass;
};

// Registration needs only the class definitions above. The method bodies can follow after the
// unnamed namespace closes, because they are still within the namespace that encloses it.
const RegisterCommitter<CashShopCommandCommitter> registeredCashShopCommitter;
const RegisterCommitter<ItemStoreCommandCommitter> registeredItemStoreCommitter;
const RegisterCommitter<VeskPassCommandCommitter> registeredVeskPassCommitter;

}

std::vector<CommitMethod> CashShopCommandCommitter::IterateCommitMethods() {
    std::vector<CommitMethod> methods = IteratePurchaseMethods();
    // Appends the membership methods by moving them out of the temporary list, so that the
    // registry sees one committer with one list.
    std::ranges::move(IterateMembershipMethods(), std::back_inserter(methods));
    return methods;
}

std::vector<CommitMethod> CashShopCommandCommitter::IteratePurchaseMethods() {
    // The script and the first purchase info come through pointers that are dereferenced without a
    // test, so those commands must carry them. The package and periodic commands hold their infos
    // directly.
    return {
        BuildCommitMethod(
            [this](const UpdateCashShopScriptCommand& command) { _script.UpdateScript(*command.CashShopScript); }),
        BuildCommitMethod([this](const UpdateCashShopPurchaseInfoCommand& command) {
            _purchases.UpdatePurchaseInfo(*command.PurchaseInfo);
        }),
        BuildCommitMethod([this](const UpdatePackagePurchaseInfoCommand& command) {
            // One command can cover several packages. Packages that it does not list are not
            // updated.
            for (const auto& [key, info] : command.PurchaseInfos) _purchases.UpdatePurchaseInfo(key, info);
        }),
        BuildCommitMethod([this](const ClearPackageRecentPurchaseCountCommand& command) {
            for (const MerchandiseKey key : command.PackageKeys) {
                // This is a copy, so changing it does nothing until it is written back below.
                // Going through the whole info resets the recent count to 0 and keeps the other
                // fields of the package as they were.
                PackagePurchaseInfo info = _purchases.GetPackagePurchaseInfo(key);
                info.RecentPurchaseCount = 0;
                _purchases.UpdatePurchaseInfo(key, info);
            }
        }),
        BuildCommitMethod([this](const UpdatePeriodicPurchaseInfoCommand& command) {
            _purchases.UpdatePurchaseInfo(command.MerchandiseKey, command.PurchaseInfo);
        }),
        BuildCommitMethod([this](const ResetAllCashShopPurchaseInfoCommand&) { _purchases.Clear(); }),
    };
}

std::vector<CommitMethod> CashShopCommandCommitter::IterateMembershipMethods() {
    // The three commands with a Proto need it to be set, because it is dereferenced here. Clearing
    // and setting a duration concern the lite membership of a single key, and the duration is
    // given by its start and its end.
    return {
        BuildCommitMethod([this](const UpdateMembershipInfoCommand& command) { _memberships.Update(*command.Proto); }),
        BuildCommitMethod(
            [this](const UpdateMembershipPurchaseInfoCommand& command) { _memberships.Update(*command.Proto); }),
        BuildCommitMethod([this](const UpdateLiteMembershipPurchaseInfoCommand& command) {
            _liteMemberships.Update(*command.Proto);
        }),
        BuildCommitMethod(
            [this](const ClearLiteMembershipPurchaseInfoCommand& command) { _liteMemberships.Clear(command.Key); }),
        BuildCommitMethod([this](const UpdateLiteMembershipDurationCommand& command) {
            _liteMemberships.SetDuration(command.Key, command.StartTime, command.ExpireTime);
        }),
    };
}

std::vector<CommitMethod> ItemStoreCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const UpdateItemStoreBuyCountCommand& command) {
            // Takes the count as it is, replacing the former one.
            Store(command.ItemStoreKey, command.ItemStoreSalePoolKey, command.Count);
        }),
        BuildCommitMethod([this](const IncreaseItemStoreBuyCountCommand& command) {
            // The names refer to the command's own fields through a tuple of references, so
            // nothing is copied. The command outlives this call, and with it the references.
            const auto& [store, pool, delta] =
                std::tie(command.ItemStoreKey, command.ItemStoreSalePoolKey, command.Delta);
            // Turns the difference into an absolute count. With 3 bought before and a delta of 2,
            // Store gets 5.
            Store(store, pool, _buyCounts.GetCount(store, pool) + delta);
        }),
    };
}

void ItemStoreCommandCommitter::Store(ItemStoreKey store, ItemStoreSalePoolKey pool, int count) {
    // Purchases that never reset are not counted.
    if (_stores[store].PurchasableCountReset.Type == PurchasableCountResetType::None) return;
    _buyCounts.Update(store, pool, count);
}

std::vector<CommitMethod> VeskPassCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const ActivatedPaidVeskPassCommand&) { _pass.IsActivatedPaidVeskPass = true; }),
        BuildCommitMethod([this](const UpdateVeskPassInfoCommand& command) { _pass.Update(command.VeskPassRecord); }),
        BuildCommitMethod([this](const UpdateVeskPassExpCommand& command) { _pass.VeskPassExp = command.VeskPassExp; }),
        BuildCommitMethod([this](const UpdateReceivedRewardLevelCommand& command) {
            // Both levels go in together, so the command must carry the free and the special one
            // even if just one of them moved.
            _pass.UpdateReceivedRewardLevel(command.ReceivedFreeRewardLevel, command.ReceivedSpecialRewardLevel);
        }),
    };
}

}
