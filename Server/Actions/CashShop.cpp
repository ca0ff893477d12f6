/*
 * Hands out the shop's tables, reports what a player has bought, activates offers that wait for a
 * trigger, and sells packages for anything but cash. Purchase counts, purchase times and
 * activation flags lie in the player's save and go stale as time passes. So the listing of all
 * groups and each purchase first bring them up to date with StartPeriod and UpdateActivation. A
 * purchase then goes through the checks of the offer and of the count, the payment, the rewards
 * and the counting, in that order.
 */
#include <algorithm>

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Tables/Shops/PackageBlocks.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/PackagePurchases.h"

// Packages for currencies of the game, for an advertisement and for nothing. Some come one after the other.
namespace Nimb::Server {

using namespace Protocol;
using Data::MerchandiseGroupInfo, Data::MerchandisePackageInfo;

namespace {

constexpr std::size_t advertisementIdLength = 16;

void TellCatalogue(Caller& caller, const std::string& knownVersion, ProtoGetCashShopScriptRes& answer) {
    const auto table = [&](const std::string& name) { return caller.Rules.File("Tables/CashShop_" + name + ".json"); };
    ProtoCashShopScript& script = *answer.mutable_cashshopscript();
    script.set_tabinfojsonstr(table("TabInfo"));
    script.set_merchandisegroupjsonstr(table("MerchandiseGroup"));
    script.set_merchandisepackagejsonstr(table("MerchandisePackage"));
    script.set_merchandiseperiodicjsonstr(table("MerchandisePeriodic"));
    script.set_merchandisemembershipjsonstr(table("MerchandiseMembership"));
    // The version is a hash over the five tables, so it has to be set after them. The tables go
    // out even to a client that already has them, and needupdate tells whether they differ.
    script.set_version(std::to_string(std::hash<std::string>()(script.SerializeAsString())));
    answer.set_needupdate(script.version() != knownVersion);
}

// Sold out means that the count has reached its limit, or that the rewards would bring nothing
// beyond what is unlocked. With a limit of 3, counts of 0 to 2 go on to the second test and 3 ends
// at the first. A package without a limit has just the second test.
bool IsSoldOut(Caller& caller, const MerchandiseKey& package) {
    const MerchandisePackageInfo& info = caller.Rules.Get<Data::MerchandisePackageTable>()[package];
    const auto limit = info.PurchasableCount;
    if (limit && PackagePurchases::Of(caller.Player, package).recentpurchasecount() >= *limit) return true;
    const Belongings belongings(caller);
    return Data::PackageBlocks::BringNothing(info.RewardItems,
                                             [&](BlockKey block) { return belongings.IsUnlocked(block); });
}

// Hours run from the purchase that has used up the last package, for the whole group.
void StartPeriod(Caller& caller, const MerchandiseGroupInfo& group) {
    const auto& reset = group.PurchasableCountResetInfo;
    // Dynamic periods measure every package from the purchase of the last one, others measure each
    // from its own. If A was bought at 10:00 and the last package B at 12:00, both run from 12:00.
    const bool isInHours = reset.Type == Data::PurchasableCountResetType::Dynamic;
    // Needs a group with at least one package, as back() of an empty list is undefined.
    const MerchandiseKey& last = group.PackageKey.back();
    const bool isLimited = caller.Rules.Get<Data::MerchandisePackageTable>()[last].PurchasableCount.has_value();
    // The time of a purchase stays when its count begins anew, and would end the next period at once.
    const bool isUsedUp =
        PackagePurchases::Of(caller.Player, last).recentpurchasecount() > 0 && (!isLimited || IsSoldOut(caller, last));
    // Until the last package is used up the hours have not begun, and all counts stay. One
    // purchase uses up a last package that has no limit.
    if (isInHours && !isUsedUp) return;
    const std::int64_t end = PackagePurchases::Of(caller.Player, last).lastpurchasetimemillisec();
    for (const MerchandiseKey& package : group.PackageKey) {
        ProtoPackagePurchaseInfo& info = PackagePurchases::Of(caller.Player, package);
        const std::int64_t bought = isInHours ? end : info.lastpurchasetimemillisec();
        if (Deeds::IsCountedAnew(reset, bought, caller.Now)) info.set_recentpurchasecount(0);
    }
}

// Some offers only last for hours after the player did something.
void UpdateActivation(Caller& caller, const MerchandiseGroupInfo& group) {
    for (const MerchandiseKey& package : group.PackageKey) {
        ProtoPackagePurchaseInfo& info = PackagePurchases::Of(caller.Player, package);
        // With 24 hours from 10:00, the offer ends at 10:00 on the next day, that moment excluded.
        // The flag is saved and CheckOffer reads it as it stands, so this has to run before.
        const UtcTime end = UtcTime(info.activatedstarttimemillisec()).AddHours(group.AvailableHourAfterActivated);
        info.set_isactivated(info.activatedstarttimemillisec() != 0 && caller.Now < end);
    }
}

void ListOffersBought(Caller& caller, ProtoGetCashShopPurchaseInfoRes& answer) {
    // Both steps write into the save, so the copies for the answer are taken after the loop.
    for (const MerchandiseGroupInfo& group : caller.Rules.Get<Data::MerchandiseGroupTable>()) {
        StartPeriod(caller, group);
        UpdateActivation(caller, group);
    }
    *answer.mutable_packagepurchaseinfos() = caller.Player.packagepurchases();
    *answer.mutable_periodicpurchaseinfos() = caller.Player.payments().deals();
}

// The client knows when its player may have an offer. Each comes once.
void Activate(Caller& caller, const ProtoActivateMerchandisePackageReq& request,
              ProtoActivateMerchandisePackageRes& answer) {
    const auto* group =
        caller.Rules.Get<Data::MerchandiseGroupTable>().TryGetValue(MerchandiseGroupKey(request.groupkey()));
    // A start below 1 is refused, since 0 marks a package that was never activated.
    if (!group || !group->ActivateTriggerCondition || request.activatedstarttimemillisec() < 1) throw Refusal();
    // A client whose clock is ahead gets the present time, so that its offer does not last longer
    // than the hours of the group.
    const std::int64_t start = std::min(request.activatedstarttimemillisec(), caller.Now.GetValue());
    for (const MerchandiseKey& package : group->PackageKey) {
        ProtoPackagePurchaseInfo& info = PackagePurchases::Of(caller.Player, package);
        // The first start stays, so asking again does not prolong the offer.
        if (info.activatedstarttimemillisec() == 0) info.set_activatedstarttimemillisec(start);
    }
    UpdateActivation(caller, *group);
    for (const MerchandiseKey& package : group->PackageKey) {
        *answer.add_packagepurchaseinfo() = PackagePurchases::Of(caller.Player, package);
    }
}

const MerchandiseGroupInfo& GroupOf(const GameRules& rules, const MerchandiseKey& package) {
    // Takes the first group that lists the package and returns a reference into the table. A
    // package that is in no group is refused.
    for (const MerchandiseGroupInfo& group : rules.Get<Data::MerchandiseGroupTable>()) {
        if (std::ranges::find(group.PackageKey, package) != group.PackageKey.end()) return group;
    }
    throw Refusal();
}

bool IsMember(const Caller& caller) {
    return std::ranges::any_of(caller.Player.payments().memberships(), [&](const auto& membership) {
        // The moment of expiry still counts as membership.
        return caller.Now.GetValue() <= membership.benefitexpiretime();
    });
}

constexpr const char* notOffered = "SVR_ERROR_53803_NOT_IN_AVAILABLE_TERM_NOW";

void CheckOffer(Caller& caller, const MerchandiseGroupInfo& group, const MerchandiseKey& package) {
    const auto term = group.FixedAvailableTerm.TryGetFromTo();
    if (term && !term->Contains(caller.Now)) throw Refusal(notOffered);
    // The flag is the one that UpdateActivation has just written.
    if (group.ActivateTriggerCondition && !PackagePurchases::Of(caller.Player, package).isactivated()) {
        throw Refusal("SVR_ERROR_53804_NOT_IN_ACTIVATED_TERM_NOW");
    }
    if (group.IsMembershipOnly && !IsMember(caller)) throw Refusal(notOffered);
}

void CheckCount(Caller& caller, const MerchandiseGroupInfo& group, const MerchandiseKey& package) {
    // The group comes from GroupOf for the same package, so the search finds it.
    const auto step = std::ranges::find(group.PackageKey, package);
    if (step != group.PackageKey.begin()) {
        const MerchandiseKey& previous = *std::prev(step);
        const bool isLimited = caller.Rules.Get<Data::MerchandisePackageTable>()[previous].PurchasableCount.has_value();
        // Looks one step back and no further. If A may be bought twice and B follows it, B is
        // refused after one purchase of A, unless A would bring nothing new. A previous package
        // without a limit blocks nothing.
        if (isLimited && !IsSoldOut(caller, previous)) throw Refusal("SVR_ERROR_53818_NOT_BUY_ALL_PREV_STEP_PACKAGE");
    }
    if (IsSoldOut(caller, package)) throw Refusal("SVR_ERROR_53802_EXCEED_PURCHASABLE_COUNT");
}

void Pay(Belongings& belongings, const MerchandisePackageInfo& package, const std::string& advertisement) {
    using enum Data::CashShopPriceType;
    if (package.PriceType == Currency) belongings.Pay(package.PriceItems);
    const bool hasWatched = advertisement.size() == advertisementIdLength;
    // A price in currency never gets refused here, so nothing has been paid when this throws.
    if (package.PriceType == Cash || (package.PriceType == Advertisement && !hasWatched)) throw Refusal();
}

void BuyOffer(Caller& caller, const ProtoBuyMerchandiseByCurrencyReq& request,
              ProtoBuyMerchandiseByCurrencyRes& answer) {
    const MerchandiseKey key(request.key());
    const auto* package = caller.Rules.Get<Data::MerchandisePackageTable>().TryGetValue(key);
    if (!package || request.merchandisekind() != PACKAGE) throw Refusal();
    const MerchandiseGroupInfo& group = GroupOf(caller.Rules, key);
    // Has to come before CheckCount, which would otherwise refuse by counts of a period that is
    // over.
    StartPeriod(caller, group);
    UpdateActivation(caller, group);
    CheckOffer(caller, group, key);
    CheckCount(caller, group, key);

    // Price and rewards go through the same Belongings, so that the answer lists the changes of
    // both.
    Belongings belongings(caller);
    Pay(belongings, *package, request.adcontextid());
    belongings.Receive(package->RewardItems);
    *answer.mutable_packagepurchaseinfo() = PackagePurchases::Count(caller, key);
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

void AddCashShop(CallTable& calls) {
    calls.On(Rpcs::GetCashShopScript, [](Caller& caller, const auto& request, auto& answer) {
        TellCatalogue(caller, request.currentversion(), answer);
    });
    calls.On(Rpcs::GetCashShopPurchaseInfo,
             [](Caller& caller, const auto&, auto& answer) { ListOffersBought(caller, answer); });
    calls.On(Rpcs::ActivateMerchandisePackage, Activate);
    calls.On(Rpcs::BuyMerchandiseByCurrency, BuyOffer);
}

const RegisterCalls registeredCashShop(&AddCashShop);

}

}
