/*
 * Declares the cell that shows one membership and handles the clicks on it. LoadContents hands it
 * the membership, the private helpers take the purchase info and the PurchaseState derived from
 * it, and the click handlers have no arguments, so they depend on what the cell keeps. The
 * membership tab holds two of these cells, one for a trial and one for the rest, and loads the one
 * that fits.
 */
#pragma once

#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Model {
struct VariousUrlCollectionConfig;
}

namespace Nimb::Game {

class MembershipAccumulatedPaymentRewardPopupOpener;
class UICashShopMembershipNextRewardPresenter;
class UICashShopPurchaseButton;

// A membership for money or to try, how it stands with the player, and what he gets when he stays. Its tab loads it
// again whenever something changes.
class UICashShopMembershipCellPresenter : public Component {
public:
    // Without explicit numbers NeverOrdered is 0 and NeedPlayCondition is 4, so a value put in the
    // middle shifts those behind it.
    enum class PurchaseState { NeverOrdered, Renewed, OrderedBefore, Ending, NeedPlayCondition };

    void LoadContents(const MerchandiseMembershipInfo& merchandiseMembershipInfo);
    void HandleOnClickPurchase();
    void HandleOnClickOpenOrderCountRewardPopup();
    void HandleOnClickSubscriptionWithdrawalInfo();
    static void Describe(ComponentRecord<UICashShopMembershipCellPresenter>& record);

private:
    MembershipPurchaseInfo GetPurchaseInfo() const;
    PurchaseState GetPurchaseState(const MembershipPurchaseInfo& purchase) const;
    void ShowTimeLeft(const MembershipPurchaseInfo& purchase, PurchaseState state) const;
    void ShowPayments(std::int64_t orderCount) const;

    Handle<Framework::SimpleFSMController> _purchaseStateFSMController;
    Handle<Framework::UIElementTimer> _expireTimeLeftTimer;
    Handle<UIText> _orderCountText, _nextOrderCountText;
    Handle<UICashShopPurchaseButton> _cashShopPurchaseButton;
    Handle<UICashShopMembershipNextRewardPresenter> _nextRewardPresenter;
    // An ISO 8601 duration, in which P7D means seven days.
    std::string _fallbackIntroductoryPeriod = "P7D";
    // These pointers start as null and have to be set before a method uses them.
    const MembershipRecord* _membershipRecord = nullptr;
    const MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;
    SubscriptionPurchaseFlow* _purchases = nullptr;
    MembershipAccumulatedPaymentRewardPopupOpener* _rewardPopupOpener = nullptr;
    CashShopLoggingContextProvider* _loggingContexts = nullptr;
    const VariousUrlCollectionConfig* _variousUrlCollectionConfig = nullptr;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;
    Framework::Alert* _alert = nullptr;

    MerchandiseMembershipInfo _merchandiseMembershipInfo;
};

}
