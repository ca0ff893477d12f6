/*
 * Decides whether a guide entry can lead to the shop and, if so, gives the action that opens it.
 * Each TryGetAction checks the feature lock first and then looks for the goods; an empty result
 * means that there is nothing to offer. Groups are focused directly, while the other two kinds
 * search the tabs and leave the match to Sells.
 */
#include "Features/Shop/CashShop/Entrances/CashShopGuides.h"

#include <algorithm>

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Features/Shop/Offers/CashShopPanelNewDotService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/System/IFeatureLock.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

TextKey AcquisitionGuideActionProvider_CashShopGroup::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_CashShopGroup;
}
TextKey AcquisitionGuideActionProvider_CashShopPeriodic::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_CashShopPeriodic;
}
TextKey AcquisitionGuideActionProvider_CashShopMembership::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_CashShopMembership;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_CashShopGroup::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    const MerchandiseGroupKey group(entry.Value);
    if (_featureLock.IsLocked(FeatureType::CashShop) || !_repo.GetGroupAvailability(group).IsAvailable()) return {};
    const MerchandiseKey package = _repo.GetPackageKeyToDisplay(group);
    // An available group is not enough: the package that it would display has to be available too.
    if (!_repo.GetPackageAvailability(package).IsAvailable()) return {};
    // The keys are copied, so the action does not need the entry any more, but it does need the
    // provider. The package stays the one found now, even if the group displays another by the
    // time of the click.
    return [this, group, package] {
        _newDots.ResolveNewDot(package);
        return _opener.OpenAndFocusAsync(group, VisitCashShopSource::AcquisitionGuide);
    };
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_CashShopTab::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    if (_featureLock.IsLocked(FeatureType::CashShop)) return {};
    const auto& tabs = *_script.CashShopTabInfoTable;
    // The first match in table order wins if several tabs sell it.
    const auto tab = std::ranges::find_if(tabs, [&](const CashShopTabInfo& info) { return Sells(info, entry.Value); });
    if (tab == tabs.end()) return {};
    // Copies the key, so the action keeps no iterator into the table. WaitForEnd is there because
    // the action hands on no panel.
    return [this, key = tab->Key] { return WaitForEnd(_opener.OpenAsync(VisitCashShopSource::AcquisitionGuide, key)); };
}

bool AcquisitionGuideActionProvider_CashShopPeriodic::Sells(const CashShopTabInfo& tab, const std::string& key) const {
    return std::ranges::find(tab.MerchandisePeriodic, MerchandiseKey(key)) != tab.MerchandisePeriodic.end();
}
bool AcquisitionGuideActionProvider_CashShopMembership::Sells(const CashShopTabInfo& tab,
                                                              const std::string& key) const {
    // A membership that the tab does not display at present gives no match, and so no action.
    return _repo.GetMembershipToDisplay(tab) == MerchandiseMembershipKey(key);
}

}
