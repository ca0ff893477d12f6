/*
 * Fills the price on a purchase button and the percentage badge that goes with it. A
 * PurchasePriceModel decides the amount text, its colour, the icon and the original price, while
 * the badge turns a kind and a number into a state and a text. Icon and original price may be left
 * out of a layout, but the amount text is used without a check.
 */
#include "Framework/Widgets/Prices/UIPurchasePriceElement.h"

#include "Base/Interface/Texts.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/Groups.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<UIPurchasePriceElement> registeredUIPurchasePriceElement;
const RegisterComponent<UIPriceBadgeElement> registeredUIPriceBadgeElement;

// The values are state indices, so they keep the order of the states in Describe, from None at 0
// to Profit at 2.
enum class PriceBadgeState { None, Discount, Profit };
}

void UIPurchasePriceElement::LoadContents(const PurchasePriceModel& price, PriceIcon icon) {
    _amountText->Set(GetAmountText(price), price.IsEnough());
    if (_currencyIcon) {
        // A model without a Price hides the icon even when Shown is asked for, and no sprite is
        // loaded then.
        const bool hasIcon = price.Price && icon == PriceIcon::Shown;
        if (hasIcon) _currencyIcon->Sprite = _itemIcons->Load(price.Price->Type);
        _currencyIcon->Owner().SetActive(hasIcon);
    }
    if (!_discountOriginText) return;
    // Also hides an original price left from an earlier model when the new one has none.
    _discountOriginText->Owner().SetActive(price.OriginalPriceValue.has_value());
    if (price.OriginalPriceValue) _discountOriginText->Text = ToStringInCommaStyle(*price.OriginalPriceValue);
}

std::string UIPurchasePriceElement::GetAmountText(const PurchasePriceModel& price) const {
    using PriceType = PurchasePriceModel::PriceType;
    // Amounts get separators, so 1300 becomes "1,300", whereas a cash price is shown just as the
    // model spells it. The first two types read Price unchecked and need it set.
    switch (price.Type) {
        case PriceType::Currency:
        case PriceType::FunctionalItem: return ToStringInCommaStyle(price.Price->Amount);
        case PriceType::Advertisement:
        case PriceType::Free: return (*_textRepo)[CashShopTextKeys::Free];
        case PriceType::Cash: return price.CashPrice;
    }
    throw ArgumentOutOfRangeException("PriceType: " + LogText(price.Type));
}

void UIPurchasePriceElement::LoadContents(const std::string& text) {
    if (_currencyIcon) _currencyIcon->Owner().SetActive(false);
    // A bare text has no amount to compare, so it takes the colour for enough.
    _amountText->Set(text, true);
}

void UIPurchasePriceElement::Describe(ComponentRecord<UIPurchasePriceElement>& record) {
    using Self = UIPurchasePriceElement;
    record.Fields<&Self::_currencyIcon, &Self::_amountText>();
    record.Field<&Self::_discountOriginText>().With(Label{""});
    record.Injects<&Self::_textRepo, &Self::_itemIcons>();
}

void UIPriceBadgeElement::LoadContents(ViewType type, int valuePercent) {
    // Any type but Discount is shown as Profit.
    const auto state = type == ViewType::Discount ? PriceBadgeState::Discount : PriceBadgeState::Profit;
    _fsmController->SetStateWithoutTransition(static_cast<int>(state));
    _textGroup->SetText(std::to_string(valuePercent) + "%");
}

void UIPriceBadgeElement::LoadContentsNotUse() {
    // The text keeps its last percentage; the None state lists no part that would show it.
    _fsmController->SetStateWithoutTransition(static_cast<int>(PriceBadgeState::None));
}

void UIPriceBadgeElement::Describe(ComponentRecord<UIPriceBadgeElement>& record) {
    using Self = UIPriceBadgeElement;
    record.Field<&Self::_fsmController>().With(
        States{{{"None", {}}, {"Discount", {"_textGroup"}}, {"Profit", {"_textGroup"}}}});
    record.Fields<&Self::_textGroup>();
}

}
