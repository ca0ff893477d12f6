/*
 * Decides which one dot a package, a tab or the whole shop wears, and notes what the player has
 * seen. The checks build on each other: packages and the membership give dots, First picks the
 * leading one for the tab, and then again across the tabs. Resolving enters keys in the registry,
 * or for advertisements in a set of this object, and OnResolved tells listeners to check again.
 */
#include "Features/Shop/Offers/CashShopPanelNewDotService.h"

#include <algorithm>

#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"

namespace Nimb::Game {

namespace {

// The values of the dots are in the order in which they come before each other, but for none.
CashShopDot First(CashShopDot one, CashShopDot other) {
    // None has the lowest value and would win every min. Here max gives the other dot, or None if
    // both are None.
    if (one == CashShopDot::None || other == CashShopDot::None) return std::max(one, other);
    // Green is 1, New is 2 and Advertisement is 3, so New and Green together give Green.
    return std::min(one, other);
}

}

CashShopPanelNewDotService::CashShopPanelNewDotService(const CashShopScriptRecord& script,
                                                       const MerchandiseAvailabilityRepo& repo,
                                                       const MembershipRecord& memberships,
                                                       MerchandiseRegistry& registry)
    : _script(script), _repo(repo), _memberships(memberships), _registry(registry) {
    // For a new player, nothing is new.
    if (_registry.Any()) return;
    // An empty registry is taken for a new player: what is shown now is entered as seen, and only
    // what appears later can be New. OnResolved reaches nobody yet, as the object is still being
    // built.
    for (const CashShopTabInfo& tab : *_script.CashShopTabInfoTable) ResolveNewDots(tab);
}

std::vector<MerchandiseKey> CashShopPanelNewDotService::ShownPackages(const CashShopTabInfo& tab) const {
    std::vector<MerchandiseKey> packages;
    for (const MerchandiseGroupKey& group : tab.MerchandiseGroup) {
        // A group adds at most one key, that of the package it displays, so its other packages
        // give no dot to the tab.
        if (_repo.GetGroupAvailability(group).IsAvailable()) packages.push_back(_repo.GetPackageKeyToDisplay(group));
    }
    return packages;
}

CashShopDot CashShopPanelNewDotService::CheckDot(MerchandiseKey key) const {
    // The order of the tests matters. What cannot be had wears nothing, even if it is free, and
    // the price comes before the registry, so a free package stays Green although ResolveNewDots
    // enters it.
    if (!_repo.GetPackageAvailability(key).IsAvailable()) return CashShopDot::None;
    const CashShopPriceType price = (*_script.MerchandisePackageTable)[key].PriceType;
    if (price == CashShopPriceType::Free) return CashShopDot::Green;
    if (price == CashShopPriceType::Advertisement) return CashShopDot::Advertisement;
    return _registry.Contains(key) ? CashShopDot::None : CashShopDot::New;
}

CashShopDot CashShopPanelNewDotService::CheckMembershipDot(const CashShopTabInfo& tab) const {
    const auto key = _repo.GetMembershipToDisplay(tab);
    if (!key) return CashShopDot::None;
    const MerchandiseMembershipInfo& membership = (*_script.MerchandiseMembershipTable)[*key];
    // Only a membership without a trial goes by the registry. A trial is Green while it is
    // available and no purchase of that membership is recorded, however often it was looked at.
    if (!membership.IsTrial) return _registry.Contains(*key) ? CashShopDot::None : CashShopDot::New;
    const bool canTry = _repo.GetMembershipAvailability(*key) == MerchandiseMembershipAvailability::Available &&
                        !_memberships.ContainsPurchaseInfo(membership.MembershipKey);
    return canTry ? CashShopDot::Green : CashShopDot::None;
}

CashShopDot CashShopPanelNewDotService::CheckDot(const CashShopTabInfo& tab) const {
    CashShopDot dot = CheckMembershipDot(tab);
    for (const MerchandiseKey& package : ShownPackages(tab)) dot = First(dot, CheckDot(package));
    return dot;
}

CashShopDot CashShopPanelNewDotService::CheckGlobalDot() const {
    CashShopDot dot = CashShopDot::None;
    for (const CashShopTabInfo& tab : *_script.CashShopTabInfoTable) dot = First(dot, CheckDot(tab));
    // Advertisement is left here only if no tab has Green or New. Once seen it is dropped for the
    // shop as a whole, while CheckDot for the tab still gives it.
    return dot == CashShopDot::Advertisement && HasSeenAdvertisement() ? CashShopDot::None : dot;
}

// The first one counts for all.
bool CashShopPanelNewDotService::HasSeenAdvertisement() const {
    for (const CashShopTabInfo& tab : *_script.CashShopTabInfoTable) {
        for (const MerchandiseKey& package : ShownPackages(tab)) {
            // Returns at the first advertisement in the order of tabs and groups. If A comes
            // before B and only A was seen, the answer is true.
            if (CheckDot(package) == CashShopDot::Advertisement) return _advertisementRegistry.contains(package);
        }
    }
    return false;
}

bool CashShopPanelNewDotService::ResolveNewDotWithoutNotify(MerchandiseKey key) {
    if ((*_script.MerchandisePackageTable)[key].PriceType == CashShopPriceType::Advertisement) {
        // The second part of the result is true only when the key was not in the set before.
        return _advertisementRegistry.insert(key).second;
    }
    if (_registry.Contains(key)) return false;
    _registry.Add(key);
    return true;
}

void CashShopPanelNewDotService::ResolveNewDot(MerchandiseKey key) {
    // Stays quiet when the key was known already, so listeners do not check again for nothing.
    if (ResolveNewDotWithoutNotify(key)) OnResolved();
}

void CashShopPanelNewDotService::ResolveNewDots(const CashShopTabInfo& tab) {
    for (const MerchandiseKey& package : ShownPackages(tab)) ResolveNewDotWithoutNotify(package);
    const auto membership = _repo.GetMembershipToDisplay(tab);
    if (membership && !_registry.Contains(*membership)) _registry.Add(*membership);
    // Raised once, after all keys are entered, and even if none of them was new.
    OnResolved();
}

}
