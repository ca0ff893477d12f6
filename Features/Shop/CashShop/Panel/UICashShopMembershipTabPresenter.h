/*
 * Declares the shop tab for memberships. Displayed decides which one is shown, and visibility,
 * order and contents of the tab all rest on its answer, so they agree with each other as long as
 * the repo's answer stays the same.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/CashShop/Panel/CashShopTabPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

class UICashShopLiteMembershipCellPresenter;
class UICashShopMembershipCellPresenter;

// The membership that the player can have, and beside it a shorter one for crystals. One to try stands alone.
class UICashShopMembershipTabPresenter : public CashShopTabPresenter {
public:
    TextKey Name() const override;
    bool ShouldShowTab() const override { return Displayed().has_value(); }
    bool ShouldOrderedBelow() const override;
    void UpdateGroupCells() override;

    // Has to run before the panel asks for anything, since Displayed reads the repo that is set
    // here.
    void Construct(MerchandiseAvailabilityRepo& availabilities);
    // The subscribed callbacks hold a bare pointer to this tab and must not outlive it.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UICashShopMembershipTabPresenter>& record);

private:
    std::optional<MerchandiseMembershipKey> Displayed() const;
    void Refresh();
    void ShowLiteMembership();

    // Two cells of the same class with separate layouts; an update loads one of them.
    Handle<UICashShopMembershipCellPresenter> _cashShopMembershipCellPresenter, _cashShopMembershipTrialCellPresenter;
    Handle<UICashShopLiteMembershipCellPresenter> _cashShopLiteMembershipCellPresenter;
    // Its states are the membership to try, and all others.
    Handle<Framework::SimpleFSMController> _trialSimpleFSMController;
    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;
    const MerchandiseLiteMembershipTable* _liteMemberships = nullptr;
    const MembershipRecord* _membershipRecord = nullptr;
    // Comes through Construct, unlike the pointers above it, which Describe lists as injected.
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;
    const IClock* _clock = nullptr;

    Subscriptions _subscriptions;
};

}
