/*
 * Shows one package of a group as a card and starts its purchase. LoadContents subscribes to
 * changes and calls HandleGroupUpdate, which asks the availabilities which package to display. The
 * picture, name and preset are drawn anew only when that package changes, while the description
 * and the availability are drawn on each update. A tap asks for the availability again and then
 * buys, opens the details, explains the refusal or refreshes. The methods share _groupInfo and
 * _currentPackageInfo, so these must be set before anything is drawn from them.
 */
#include "Features/Shop/CashShop/Cards/UICashShopPackageCellPresenter.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Numbers/Vectors.h"
#include "Base/Types/Constants.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Data/Tables/Shops/PackageBlocks.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/HastyTapFilter.h"
#include "Features/Shop/CashShop/Cards/FullButtonPresetApplier.h"
#include "Features/Shop/CashShop/Cards/UICashShopPurchaseButton.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/Details/CashShopDetailPopupOpener.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Features/Shop/Offers/CashShopImageRepo.h"
#include "Features/Shop/Offers/CashShopPanelNewDotService.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Openers/Shops.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/IMembershipChecker.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopPackageCellPresenter> registeredUICashShopPackageCellPresenter;

// Free crystals that come along with those which are paid for.
int CountBonus(const RewardItems& rewards) {
    // Amounts are assigned and not added up, so if a currency were listed twice, its last entry
    // would count.
    int paid = 0, free = 0;
    for (const auto& [currency, amount] : rewards.CurrencyItems()) {
        if (currency == ItemCurrencyType::PaidCrystal) paid = amount;
        if (currency == ItemCurrencyType::FreeCrystal) free = amount;
    }
    // With 100 paid and 20 free crystals the bonus is 20. With 20 free ones alone it is 0, because
    // then they are the goods themselves.
    return paid > 0 ? free : 0;
}

}

void UICashShopPackageCellPresenter::LoadContents(const MerchandiseGroupInfo& groupInfo) {
    // HandleGroupUpdate and the callback below compare and look up by this group, so it is set
    // first.
    _groupInfo = groupInfo;
    _subscriptions += _services->Availabilities.OnGroupUpdate.Subscribe([this](MerchandiseGroupKey group) {
        if (group == _groupInfo.GroupKey) HandleGroupUpdate();
    });
    _subscriptions += _services->NewDots.OnResolved.Subscribe([this] { UpdateDots(); });
    HandleGroupUpdate();
    // This comes after HandleGroupUpdate, because only then does _currentPackageInfo hold the
    // package that the player sees.
    _services->LoggingContexts.Context().ViewProduct(_currentPackageInfo.Key, SeenAgain::Left);
}

void UICashShopPackageCellPresenter::HandleGroupUpdate() {
    const MerchandiseKey next = _services->Availabilities.GetPackageKeyToDisplay(_groupInfo.GroupKey);
    // An update that leaves the same package on the card does not load its picture again.
    if (next != _currentPackageInfo.Key) ShowPackage((*_services->Script.MerchandisePackageTable)[next]);
    // This runs even for the same package, because the player may have unlocked some of its blocks
    // since.
    ShowDescription();
    UpdateAvailability();
}

void UICashShopPackageCellPresenter::ShowPackage(const MerchandisePackageInfo& package) {
    // HasDetails, ShowSeason and ShowBonus read this field, so it must be stored before they run.
    _currentPackageInfo = package;
    _image->SetSpriteAsync(_services->Images.GetAsync(package.PackageImage.Get()), Framework::Placeholder::Shown);
    _name->Text = package.Name.GetText(_services->Texts);
    // The number of the label type is used as the index of the state, so the states of the
    // controller must keep the order of the enum.
    _labelController->SetStateWithoutTransition(static_cast<int>(package.LabelType));
    _buttonPresetApplier->Apply(package.PackagePreset);
    ShowSeason();
    ShowBonus();
    // The first tap shows details or pays at once.
    GetComponent<HastyTapFilter>()->SetEnabled(!HasDetails());
    // Whoever touches the picture does not mean to pay. For money, the store asks first.
    const bool paysAtOnce = !HasDetails() && package.PriceType == CashShopPriceType::Currency;
    // A package sold for currency without details turns off the button of the whole card and turns
    // on the one over the price. With details, or with another type of price, the whole card can
    // be tapped.
    GetComponent<Button>()->SetEnabled(!paysAtOnce);
    _payButtonGO->SetActive(paysAtOnce);
}

// Whoever has some of the blocks pays for the others alone, and should know how many they are.
void UICashShopPackageCellPresenter::ShowDescription() const {
    const RewardItems& rewards = _currentPackageInfo.RewardItems;
    const int all = static_cast<int>(rewards.NormalBlocks().size());
    const int fresh =
        PackageBlocks::CountNew(rewards, [this](BlockKey block) { return _services->Blocks.IsUnlocked(block); });
    // With 5 blocks of which 2 are new, the text gets 2 and 5. With 0 or 5 new ones the package's
    // own description stays, as it does for a package without blocks, where both counts are 0.
    _desc->Text = fresh == 0 || fresh == all
                      ? _currentPackageInfo.Desc.GetText(_services->Texts)
                      : TextRepoUtils::Format(_services->Texts, CashShopTextKeys::NewBlocks, fresh, all);
}

void UICashShopPackageCellPresenter::ShowSeason() const {
    const auto key = _currentPackageInfo.SeasonKey;
    // A package without a season and one whose season is not in the table both end up with a null
    // pointer, which hides the badge.
    const SeasonInfo* season = key ? _services->Seasons.TryGetValue(*key) : nullptr;
    _seasonBadgeImage->Owner().SetActive(season != nullptr);
    if (season) _seasonBadgeImage->SetCataloguedSpriteAsync(season->BadgeIcon, Framework::Placeholder::Shown);
}

void UICashShopPackageCellPresenter::ShowBonus() const {
    const bool isCurrency = _currentPackageInfo.PackageType == PackageType::Currency;
    const int bonus = isCurrency ? CountBonus(_currentPackageInfo.RewardItems) : 0;
    _bonusGO->SetActive(bonus > 0);
    // The text is set even for a bonus of 0, when its object has just been hidden.
    _bonusAmountText->Text = fmt::format("+{}", bonus);
}

void UICashShopPackageCellPresenter::UpdateAvailability() {
    const auto availability = _services->Availabilities.GetPackageAvailability(_currentPackageInfo.Key);
    UpdateDots();
    _cashShopPurchaseButton->LoadContents(_groupInfo, _currentPackageInfo, availability, TimeLimitBadge::WhenItMatters);
    // An offer whose period has ended is not dimmed, because a tap on it still does something: it
    // refreshes the tab.
    const bool isOver = availability.Availability == MerchandiseAvailabilityType::AvailablePeriodEnded;
    _dimmedController->SetStateWithoutTransition(!availability.IsAvailable() && !isOver);
    ShowMembership();

    const auto& steps = _groupInfo.PackageKey;
    const PackageType type = _currentPackageInfo.PackageType;
    // Steps are numbered only in groups of several packages, and never for advertisements or
    // currency.
    const bool hasSteps = steps.size() > 1 && type != PackageType::Advertisement && type != PackageType::Currency;
    _stepGO->SetActive(hasSteps && availability.IsAvailable());
    // Players count from one: the third key of the group has index 2 and is shown as step 3.
    const auto step = std::ranges::find(steps, _currentPackageInfo.Key) - steps.begin() + 1;
    _stepText->Text = fmt::format(Base::Const::Text::StepFormat, step);
}

void UICashShopPackageCellPresenter::ShowMembership() const {
    _membershipIconGO->SetActive(_groupInfo.IsMembershipOnly);
    _membershipCoverController->Owner().SetActive(_groupInfo.IsMembershipOnly);
    // For other groups the cover is hidden, so its state does not matter and the membership is not
    // checked.
    if (!_groupInfo.IsMembershipOnly) return;
    _membershipCoverController->SetStateWithoutTransition(
        _services->MembershipChecker.CanPurchaseMembershipOnlyPackage());
}

// Runs when dots are resolved and when the availability is updated. The dot has a single value, so
// at most one of the two objects is seen.
void UICashShopPackageCellPresenter::UpdateDots() const {
    const CashShopDot dot = _services->NewDots.CheckDot(_currentPackageInfo.Key);
    _newDotGO->SetActive(dot == CashShopDot::New);
    _greenDotGO->SetActive(dot == CashShopDot::Green);
}

void UICashShopPackageCellPresenter::OnClickPurchase() {
    // A tap resolves the dot of the package even if the package turns out not to be for sale.
    _services->NewDots.ResolveNewDot(_currentPackageInfo.Key);
    // The availability is asked for again instead of using what was drawn, because time may have
    // run out or a purchase may have gone through since.
    switch (_services->Availabilities.GetPackageAvailability(_currentPackageInfo.Key).Availability) {
        using enum MerchandiseAvailabilityType;
        case Available: return Buy();
        case NeedMembership:
            _services->Guides.ExecuteOrErrorAlertAsync(_services->Memberships.MembershipOnlyPackageAcquisitionGuide,
                                                       MembershipTextKeys::MembershipPackageNotAvailable);
            return;
        case NeedWaitForReset: return _services->Alert.Pop(CashShopTextKeys::PreparingToRestockAlert);
        case Closed: return _services->Alert.Pop(CashShopTextKeys::AlreadyPurchased);
        case AvailablePeriodEnded:
            _services->Alert.Pop(CashShopTextKeys::RefreshExpiredPackage);
            // When an offer is over, the whole tab is refreshed and not just this card.
            return GetComponentInParent<UICashShopPanelPresenter>()->RefreshCurrentTab();
        case NeedWaitForOpen:
        case NeedPlayCondition:
        // No alert is shown for these three. The card asks again which package of the group to
        // display and redraws its state.
        case PrevPackageNotPurchased: return HandleGroupUpdate();
    }
}

// The panel is looked up only for packages that have a type of popup. Such a card must sit below a
// UICashShopPanelPresenter, since the result is used without a null check.
bool UICashShopPackageCellPresenter::HasDetails() const {
    return _currentPackageInfo.DetailPopupType != DetailPopupType::None &&
           GetComponentInParent<UICashShopPanelPresenter>()->ShowsDetails();
}

// HasDetails decides here as it does in ShowPackage, so the buttons that are enabled match what a
// tap does. Change the two together.
void UICashShopPackageCellPresenter::Buy() {
    if (HasDetails()) {
        _services->DetailPopups.OpenAsync(_groupInfo, _currentPackageInfo, StepButtons::Shown);
    } else {
        _services->Purchases.BuyAsync(_currentPackageInfo, XY(_image->GetTransform().Position()));
    }
}

void UICashShopPackageCellPresenter::Describe(ComponentRecord<UICashShopPackageCellPresenter>& record) {
    using Self = UICashShopPackageCellPresenter;
    record.Fields<&Self::_image, &Self::_name, &Self::_desc, &Self::_labelController, &Self::_cashShopPurchaseButton,
                  &Self::_seasonBadgeImage, &Self::_stepGO, &Self::_stepText, &Self::_bonusGO, &Self::_bonusAmountText,
                  &Self::_newDotGO, &Self::_greenDotGO, &Self::_dimmedController, &Self::_buttonPresetApplier,
                  &Self::_membershipIconGO, &Self::_membershipCoverController, &Self::_payButtonGO>();
    record.Operations<&Self::OnClickPurchase>();
    // The services arrive as one pointer that is null until it is injected, so LoadContents must
    // not be called before that.
    record.Injects<&Self::_services>();
}

}
