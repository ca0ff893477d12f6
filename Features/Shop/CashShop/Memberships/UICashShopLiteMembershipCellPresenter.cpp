/*
 * Shows a membership that runs for a set number of days and handles its purchase. Loading takes
 * the availability from the repo and passes it to the button and to the state that tells an active
 * membership from the rest. A click asks the repo again and then either starts the purchase flow,
 * explains why it cannot, or throws.
 */
#include "Features/Shop/CashShop/Memberships/UICashShopLiteMembershipCellPresenter.h"

#include "Base/Types/Value.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/Shop/CashShop/Cards/UICashShopPurchaseButton.h"
#include "Features/Shop/CashShop/Purchases/SubscriptionPurchaseFlow.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopLiteMembershipCellPresenter> registeredUICashShopLiteMembershipCellPresenter;
}

void UICashShopLiteMembershipCellPresenter::LoadContents(const MerchandiseLiteMembershipInfo& info) {
    // Kept for the click, which needs both the key and the whole record for the purchase.
    _info = info;
    const auto availability = _availabilityRepo->GetLiteMembershipAvailability(info.Key);
    _purchaseButton->LoadContents(info, availability);
    // Only Activated sets this state; all other kinds of availability share the other one, and the
    // button tells them apart.
    _isActivatedSimpleFSMController->SetStateWithoutTransition(availability.Availability ==
                                                               MerchandiseLiteMembershipAvailabilityType::Activated);
    // Title and active text take the same number of days, so a product of 7 days puts 7 into both
    // formats.
    const auto describe = [&](const TextKey& key) { return TextRepoUtils::Format(*_textRepo, key, info.DurationDays); };
    _titleWithDuration->Text = describe(MembershipTextKeys::LiteMembershipTitleFormat);
    _activatedTextWithDuration->Text = describe(MembershipTextKeys::LiteMembershipActiveFormat);
}

void UICashShopLiteMembershipCellPresenter::HandleOnClickPurchase() {
    // Read anew, because the availability may have changed since the cell was loaded.
    const auto type = _availabilityRepo->GetLiteMembershipAvailability(_info.Key).Availability;
    switch (type) {
        using enum MerchandiseLiteMembershipAvailabilityType;
        case Available: _purchases->JoinAsync(_info); return;
        case Activated: return _alert->Pop(CashShopTextKeys::AlreadyPurchased);
        case NeedWaitForReset: return _alert->Pop(CashShopTextKeys::PreparingToRestockAlert);
        case NeedPlayCondition:
        case Closed: break;
    }
    // Reached for NeedPlayCondition and Closed, for which the button is not meant to be clickable,
    // and for values outside the enum. The number of the type goes into the error.
    ThrowOutOfRange("인 경우 라이트 멤버십 구매버튼을 누를 수 있어서는 안됩니다.", static_cast<int>(type));
}

void UICashShopLiteMembershipCellPresenter::Describe(ComponentRecord<UICashShopLiteMembershipCellPresenter>& record) {
    using Self = UICashShopLiteMembershipCellPresenter;
    record.Fields<&Self::_isActivatedSimpleFSMController, &Self::_titleWithDuration, &Self::_activatedTextWithDuration,
                  &Self::_purchaseButton>();
    record.Operations<&Self::HandleOnClickPurchase>();
    record.Injects<&Self::_availabilityRepo, &Self::_purchases, &Self::_textRepo, &Self::_alert>();
}

}
