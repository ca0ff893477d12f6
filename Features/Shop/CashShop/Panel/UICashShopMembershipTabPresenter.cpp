/*
 * Fills the membership tab with either a trial or a normal membership, the latter with a lite one
 * beside it if that is visible. Which membership it is gets asked of the availability repo each
 * time and is not kept. Updates from the repo lead to Refresh, which redraws the cells or, when
 * there is nothing left to show, lets the panel move to another tab.
 */
#include "Features/Shop/CashShop/Panel/UICashShopMembershipTabPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Features/Shop/CashShop/Memberships/UICashShopLiteMembershipCellPresenter.h"
#include "Features/Shop/CashShop/Memberships/UICashShopMembershipCellPresenter.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopMembershipTabPresenter> registeredUICashShopMembershipTabPresenter;
}

void UICashShopMembershipTabPresenter::Construct(MerchandiseAvailabilityRepo& availabilities) {
    // Set here and not through Injects, because the subscriptions below need the repo at once.
    // They capture this, so OnDestroy has to dispose of them.
    _availabilityRepo = &availabilities;
    _subscriptions += availabilities.OnMembershipUpdate.Subscribe([this](auto) { Refresh(); });
    _subscriptions += availabilities.OnLiteMembershipUpdate.Subscribe([this](auto) { Refresh(); });
}

void UICashShopMembershipTabPresenter::Refresh() {
    // Updates also arrive while another tab is open. A hidden tab can skip them, as the panel
    // calls UpdateGroupCells when it is selected.
    if (!Owner().IsActiveInHierarchy()) return;
    if (ShouldShowTab()) return UpdateGroupCells();
    // The panel sorts its tabs again, finds that this one no longer belongs to them, and changes
    // to the first that does.
    GetComponentInParent<UICashShopPanelPresenter>()->RefreshCurrentTab();
}

std::optional<MerchandiseMembershipKey> UICashShopMembershipTabPresenter::Displayed() const {
    return _availabilityRepo->GetMembershipToDisplay(TabInfo());
}

TextKey UICashShopMembershipTabPresenter::Name() const { return MembershipTextKeys::Membership; }

bool UICashShopMembershipTabPresenter::ShouldOrderedBelow() const {
    const auto key = Displayed();
    // Keeps the empty key from being dereferenced. The panel drops tabs without contents before it
    // sorts, so this answer does not move a visible tab.
    if (!key) return true;
    const MembershipKey membership = (*_cashShopScriptRecord->MerchandiseMembershipTable)[*key].MembershipKey;
    // Depends on the present time, so the answer can change without a purchase when the benefit
    // runs out.
    return _membershipRecord->GetPurchaseInfo(membership).IsBenefitAvailable(ClockUtils::Now(*_clock));
}

void UICashShopMembershipTabPresenter::UpdateGroupCells() {
    const auto key = Displayed();
    if (!key) return;
    const MerchandiseMembershipInfo& membership = (*_cashShopScriptRecord->MerchandiseMembershipTable)[*key];
    // The negation gives state 0 for a trial and state 1 for any other membership.
    _trialSimpleFSMController->SetStateWithoutTransition(!membership.IsTrial);
    // Returns before ShowLiteMembership, so the lite cell is neither loaded nor switched here.
    if (membership.IsTrial) return _cashShopMembershipTrialCellPresenter->LoadContents(membership);
    _cashShopMembershipCellPresenter->LoadContents(membership);
    ShowLiteMembership();
}

void UICashShopMembershipTabPresenter::ShowLiteMembership() {
    // Just the first row of the table is offered. If the table is empty, the check against the end
    // stops the lookup of its key.
    const auto first = _liteMemberships->begin();
    const bool isShown =
        first != _liteMemberships->end() && _availabilityRepo->GetLiteMembershipAvailability(first->Key).IsVisible();
    _cashShopLiteMembershipCellPresenter->Owner().SetActive(isShown);
    if (isShown) _cashShopLiteMembershipCellPresenter->LoadContents(*first);
}

void UICashShopMembershipTabPresenter::Describe(ComponentRecord<UICashShopMembershipTabPresenter>& record) {
    using Self = UICashShopMembershipTabPresenter;
    record.Fields<&Self::_cashShopMembershipCellPresenter, &Self::_cashShopMembershipTrialCellPresenter,
                  &Self::_cashShopLiteMembershipCellPresenter, &Self::_trialSimpleFSMController>();
    record.Injects<&Self::_cashShopScriptRecord, &Self::_liteMemberships, &Self::_membershipRecord, &Self::_clock>();
    record.Construct(&Self::Construct);
}

}
