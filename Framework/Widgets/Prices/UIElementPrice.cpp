/*
 * Shows a price as an icon and an amount, and colours the amount by whether the player can pay.
 * LoadContents does this in three steps, and ShowIcon and SetEnoughState can also run without the
 * others. Texts and icons that a screen lacks are passed over. PriceLook builds the plain version
 * for default screens.
 */
#include "Framework/Widgets/Prices/UIElementPrice.h"

#include "Base/Interface/PriceText.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Widgets/Currencies/UISeasonCurrencyPresenter.h"
#include "Framework/Widgets/UICommonSettings.h"

namespace Nimb::Framework {

// An icon with an amount beside it.
class PriceLook {
public:
    static Component& Make(const PartPlan& plan) {
        HorizontalLayoutGroup& row = Controls::AddRow(plan.Name, plan.Parent);
        row.ChildAlignment = Alignment::MiddleCenter;
        row.Spacing = Theme::Current().SmallSpace;
        auto& price = row.Owner().AddComponent<UIElementPrice>();
        // Icon and text are added in the order in which the row lays them out.
        price._currencyIcon = Controls::AddImage("Icon", row.GetTransform(), Color::White);
        price._currencyIcon->PreserveAspect = true;
        Controls::SetPreferredSize(*price._currencyIcon, IconSize, IconSize);
        price._amountText = Controls::AddText("Amount", row.GetTransform(), "", Controls::TextRole::Large);
        return price;
    }

private:
    static constexpr float IconSize = 48;
};

namespace {
const RegisterComponent<UIElementPrice> registeredUIElementPrice;
const RegisterPartLook<UIElementPrice> lookOfUIElementPrice({PartPlace::Text, &PriceLook::Make});
}

void UIElementPrice::LoadContents(Sprite* icon, const Price& price, Affordable affordable) {
    ShowIcon(icon, price.Type);
    if (_amountText) SetText(_amountText, price);
    SetEnoughState(affordable);
}

void UIElementPrice::ShowIcon(Sprite* icon, const ItemKey& item) {
    const auto season = item.TryCast<SeasonCurrencyKey>();
    // The season icon steps in only when the caller gives no icon, the item is a season currency
    // and the screen has such a part. The ordinary icon is then left as it was.
    if (!icon && _seasonCurrencyIcon && season) return _seasonCurrencyIcon->LoadContents(season);
    // The repository is asked only when no icon was given, which spares the caller the wait for
    // loading.
    if (_currencyIcon) _currencyIcon->Sprite = icon ? icon : _itemIcons->Load(item);
}

void UIElementPrice::SetEnoughState(Affordable affordable) {
    // With the flag off, the text keeps the colour that the screen gave it. Anything but Yes
    // counts as not enough.
    if (_controlColor) SetColor(affordable == Affordable::Yes);
}

void UIElementPrice::SetColor(bool isEnough) {
    if (_amountText) _amountText->Color = ColorOf(isEnough);
}

void UIElementPrice::Describe(ComponentRecord<UIElementPrice>& record) {
    using Self = UIElementPrice;
    record.Fields<&Self::_currencyIcon, &Self::_amountText>();
    // It would stand beside the icon of other currencies.
    record.Field<&Self::_seasonCurrencyIcon>().With(LeftOut{});
    record.Fields<&Self::_controlColor>();
    // These three names are written out because the members themselves have no underscore.
    record.Field("_enoughColor", &Self::EnoughColor);
    record.Field("_overrideNotEnoughColor", &Self::OverrideNotEnoughColor);
    record.Field("_notEnoughColor", &Self::NotEnoughColor);
    record.Field<&Self::_commonSettings>().With(LeftOut{});
    record.Injects<&Self::_itemIcons>();
}

}
