/*
 * Finds a player's purchase record for a package by its text key, adding one when there is none,
 * and counts a purchase on it.
 */
#include "Server/Players/PackagePurchases.h"

#include <algorithm>

#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"

namespace Nimb::Server::PackagePurchases {

using Protocol::ProtoPackagePurchaseInfo;

// Even a mere look-up adds a record with a count of zero, so it needs a player who may be changed.
ProtoPackagePurchaseInfo& Of(Saves::Player& player, const MerchandiseKey& package) {
    auto& purchases = *player.mutable_packagepurchases();
    const auto found = std::ranges::find(purchases, package.Text(), &ProtoPackagePurchaseInfo::key);
    ProtoPackagePurchaseInfo& info = found == purchases.end() ? *purchases.Add() : *found;
    info.set_key(package.Text());
    return info;
}

ProtoPackagePurchaseInfo& Count(Caller& caller, const MerchandiseKey& package) {
    ProtoPackagePurchaseInfo& info = Of(caller.Player, package);
    info.set_recentpurchasecount(info.recentpurchasecount() + 1);
    info.set_lastpurchasetimemillisec(caller.Now.GetValue());
    info.set_haspurchasehistory(true);
    return info;
}

}
